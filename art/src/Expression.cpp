/*
 * Evaluates the expressions that stand in braces in templates. interpolate() copies a line and
 * hands the text of each pair of braces to evaluate(), which runs a Parser over it. The parser
 * computes while it reads: each precedence level is a method that calls the next tighter one, from
 * choice() down to primary(), and no tree is built. Operands and branches whose value is not
 * needed are therefore evaluated too. Names come from the Scope, and calls go to the functions
 * table, except icon(), which needs the icon set.
 */
#include "Expression.h"

#include "Files.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <cmath>
#include <cstdio>
#include <functional>
#include <numbers>
#include <sstream>
#include <vector>

namespace art {

namespace {

using Arguments = std::vector<Value>;
using Colour = std::array<double, 3>;

// Takes #rrggbb or #rgb and throws on other lengths. A short digit counts twice, which is a factor
// of 17: #f80 gives 255, 136, 0.
Colour parseColour(const std::string& text) {
    unsigned red = 0, green = 0, blue = 0;
    if (text.size() == 7 && std::sscanf(text.c_str(), "#%2x%2x%2x", &red, &green, &blue) == 3)
        return {double(red), double(green), double(blue)};
    if (text.size() == 4 && std::sscanf(text.c_str(), "#%1x%1x%1x", &red, &green, &blue) == 3)
        return {red * 17.0, green * 17.0, blue * 17.0};
    throw ArtError("'" + text + "' is no colour");
}

// Moves each channel by share of the way, so 0 gives from and 1 gives to. Half way from #000000 to
// #ffffff is 127.5, rounded to 128, hence #808080. The clamp keeps a share outside 0 to 1 within
// two hex digits per channel.
Value mix(const std::string& from, const std::string& to, double share) {
    const Colour a = parseColour(from), b = parseColour(to);
    char text[8];
    auto channel = [&](int i) { return int(std::clamp(std::lround(a[i] + (b[i] - a[i]) * share), 0l, 255l)); };
    std::snprintf(text, sizeof text, "#%02x%02x%02x", channel(0), channel(1), channel(2));
    return std::string(text);
}

/** The same number in [0, 1) for the same arguments on every machine, so that pictures do not change by chance. */
double chance(const Arguments& arguments) {
    std::uint64_t state = 0x9e3779b97f4a7c15ull;
    // The "/" after each argument marks where it ends, so that 1, 23 and 12, 3 do not feed in the
    // same bytes.
    for (const Value& argument : arguments)
        for (unsigned char byte : argument.text() + "/") {
            state = (state ^ byte) * 0xbf58476d1ce4e5b9ull;
            state ^= state >> 31;
        }
    state = (state ^ (state >> 30)) * 0x94d049bb133111ebull;
    // Keeps the top 53 bits, as many as a double holds exactly, so the division cannot round up to
    // 1.
    return double((state ^ (state >> 31)) >> 11) / double(1ull << 53);
}

// Splits at any run of white space, so the list has no empty words and a blank text gives an empty
// list.
std::vector<std::string> words(const std::string& text) {
    std::istringstream stream(text);
    std::vector<std::string> list;
    for (std::string word; stream >> word;)
        list.push_back(word);
    return list;
}

// The index wraps round in both directions: of three words, 4 takes the second and -1 the last.
// choose() relies on this, as it passes an index of up to a million.
Value pick(const Arguments& arguments) {
    const auto list = words(arguments.at(1).text());
    // The remainder below would otherwise divide by zero.
    if (list.empty())
        throw ArtError("pick() got an empty list");
    const long count = long(list.size());
    const long index = long(std::floor(arguments.at(0).number()));
    return list[size_t(((index % count) + count) % count)];
}

/** find(key, 'key=value other=value', fallback): the small maps in which tables name exceptions. */
Value find(const Arguments& arguments) {
    const std::string wanted = arguments.at(0).text() + "=";
    for (const std::string& word : words(arguments.at(1).text()))
        if (word.starts_with(wanted))
            return word.substr(wanted.size());
    return arguments.size() > 2 ? arguments[2] : Value();
}

/** row(key, lines, fallback): what the line that begins with this key says. */
Value row(const Arguments& arguments) {
    // The space ends the key as "=" does in find(), but here the rest of the line is returned
    // whole, spaces included. It suits the text that a %map block stores, one pair to a line.
    const std::string wanted = arguments.at(0).text() + " ";
    std::istringstream lines(arguments.at(1).text());
    for (std::string line; std::getline(lines, line);)
        if (line.starts_with(wanted))
            return line.substr(wanted.size());
    return arguments.size() > 2 ? arguments[2] : Value();
}

// Makes text fit for element content and for attributes in double quotes. Each character is looked
// at once, so the "&" of an inserted entity is not escaped again.
Value escapeMarkup(const std::string& text) {
    std::string safe;
    for (char c : text)
        safe += c == '&' ? "&amp;" : c == '<' ? "&lt;" : c == '"' ? "&quot;" : std::string(1, c);
    return safe;
}

// Fills up with zeros on the left: pad(7, 3) gives 007. A text that is already long enough is
// returned uncut.
Value padded(const Arguments& arguments) {
    std::string text = arguments.at(0).text();
    const size_t width = size_t(arguments.at(1).number());
    return text.size() < width ? std::string(width - text.size(), '0') + text : text;
}

constexpr double radians = std::numbers::pi / 180;

// The functions by the name that an expression calls. They read arguments with at(), which throws
// when one is missing; tests such as starts() give 1 or 0, and sin() and cos() take degrees.
const std::map<std::string, std::function<Value(const Arguments&)>> functions = {
    {"light", [](auto& a) { return mix(a.at(0).text(), "#ffffff", a.at(1).number()); }},
    {"dark", [](auto& a) { return mix(a.at(0).text(), "#05030f", a.at(1).number()); }},
    {"mix", [](auto& a) { return mix(a.at(0).text(), a.at(1).text(), a.at(2).number()); }},
    {"chance", [](auto& a) { return chance(a); }},
    {"between",
     [](auto& a) {
         // The arguments from the third on are the key for chance(): between(10, 20, name) lies
         // from 10 up to 20 and stays the same for the same name.
         const double low = a.at(0).number();
         return low + (a.at(1).number() - low) * chance({a.begin() + 2, a.end()});
     }},
    {"choose", [](auto& a) { return pick({std::floor(chance({a.at(0)}) * 1e6), a.at(1)}); }},
    {"pick", pick},
    {"find", find},
    {"row", row},
    {"split",
     [](auto& a) {
         // Turns the separator into spaces, so that the result can serve as a list for pick() or a
         // loop: split('a,b', ',') gives "a b". Just the first character of the second argument
         // counts.
         std::string text = a.at(0).text();
         std::replace(text.begin(), text.end(), a.at(1).text().at(0), ' ');
         return Value(text);
     }},
    {"pad", padded},
    {"text", [](auto& a) { return escapeMarkup(a.at(0).text()); }},
    {"sin", [](auto& a) { return std::sin(a.at(0).number() * radians); }},
    {"cos", [](auto& a) { return std::cos(a.at(0).number() * radians); }},
    {"abs", [](auto& a) { return std::abs(a.at(0).number()); }},
    {"floor", [](auto& a) { return std::floor(a.at(0).number()); }},
    {"sqrt", [](auto& a) { return std::sqrt(a.at(0).number()); }},
    {"min", [](auto& a) { return std::min(a.at(0).number(), a.at(1).number()); }},
    {"max", [](auto& a) { return std::max(a.at(0).number(), a.at(1).number()); }},
    {"length", [](auto& a) { return double(a.at(0).text().size()); }},
    {"hasDigit", [](auto& a) { return double(a.at(0).text().find_first_of("0123456789") != std::string::npos); }},
    {"starts", [](auto& a) { return double(a.at(0).text().starts_with(a.at(1).text())); }},
};

// Reads one expression from left to right, with at as the next unread character. It is not reset,
// so a parser serves for a single parse(), and the source text must outlive it.
class Parser {
public:
    Parser(std::string_view source, const Scope& scope, const IconSet& icons)
        : source(source), scope(scope), icons(icons) {}

    Value parse() {
        Value value = choice();
        skipSpace();
        // A complete expression with something behind it, such as "w 3", is an error rather than
        // being cut short.
        if (at != source.size())
            fail("is not understood at '" + std::string(source.substr(at)) + "'");
        return value;
    }

private:
    [[noreturn]] void fail(const std::string& why) const { throw ArtError("{" + std::string(source) + "} " + why); }

    void skipSpace() {
        while (at < source.size() && std::isspace(static_cast<unsigned char>(source[at])))
            ++at;
    }

    // Moves past the token just when it comes next. This is a plain prefix test, so a caller must
    // try a longer token before a shorter one that begins it.
    bool accept(std::string_view token) {
        skipSpace();
        if (!source.substr(at).starts_with(token))
            return false;
        at += token.size();
        return true;
    }

    void expect(std::string_view token) {
        if (!accept(token))
            fail("lacks '" + std::string(token) + "'");
    }

    Value choice() {
        Value value = fallback();
        if (!accept("?"))
            return value;
        const Value whenTrue = choice();
        expect(":");
        const Value whenFalse = choice();
        return value.isTrue() ? whenTrue : whenFalse;
    }

    Value fallback() {
        Value value = either();
        while (accept("??")) {
            const Value other = either();
            if (!value.isSet())
                value = other;
        }
        return value;
    }

    Value either() {
        Value value = both();
        while (accept("||")) {
            // Read into a variable first: inside the || below it would be skipped when the left
            // side is true, and its text would be left unread. both() does the same.
            const Value other = both();
            value = double(value.isTrue() || other.isTrue());
        }
        return value;
    }

    Value both() {
        Value value = comparison();
        while (accept("&&")) {
            const Value other = comparison();
            value = double(value.isTrue() && other.isTrue());
        }
        return value;
    }

    // "==" and "!=" compare texts, the others numbers. "<=" is tried before "<", which would leave
    // the "=" behind. One comparison is read per level, so a < b < c is not understood.
    Value comparison() {
        const Value left = sum();
        if (accept("=="))
            return double(left.text() == sum().text());
        if (accept("!="))
            return double(left.text() != sum().text());
        if (accept("<="))
            return double(left.number() <= sum().number());
        if (accept(">="))
            return double(left.number() >= sum().number());
        if (accept("<"))
            return double(left.number() < sum().number());
        if (accept(">"))
            return double(left.number() > sum().number());
        return left;
    }

    // "~" joins texts and ranks with "+" and "-", from left to right: 1 + 2 ~ 'px' joins 3 and px,
    // while 'n' ~ 1 + 2 tries to add 2 to the text n1 and needs brackets.
    Value sum() {
        Value value = product();
        while (true) {
            if (accept("+"))
                value = value.number() + product().number();
            else if (accept("-"))
                value = value.number() - product().number();
            else if (accept("~"))
                value = value.text() + product().text();
            else
                return value;
        }
    }

    Value product() {
        Value value = unary();
        while (true) {
            if (accept("*"))
                value = value.number() * unary().number();
            else if (accept("/"))
                value = value.number() / unary().number();
            else if (accept("%"))
                value = std::fmod(value.number(), unary().number());
            else
                return value;
        }
    }

    Value unary() {
        if (accept("-"))
            return -unary().number();
        if (accept("!"))
            return double(!unary().isTrue());
        return primary();
    }

    Value primary() {
        skipSpace();
        if (accept("(")) {
            const Value value = choice();
            expect(")");
            return value;
        }
        if (accept("'")) {
            // There is no escape character, so a text ends at the next single quote and cannot
            // contain one.
            const size_t end = source.find('\'', at);
            if (end == std::string_view::npos)
                fail("has an open text");
            const std::string text(source.substr(at, end - at));
            at = end + 1;
            return text;
        }
        // The zero character stands for the end of the source; it matches none of the cases below
        // and ends in "lacks a value".
        const char first = at < source.size() ? source[at] : '\0';
        // The digits are merely collected here; parseColour() checks them once a function needs a
        // colour.
        if (first == '#')
            return std::string(take([](char c) { return c == '#' || std::isxdigit(static_cast<unsigned char>(c)); }));
        if (std::isdigit(static_cast<unsigned char>(first)) || first == '.')
            return Value(std::string(take([](char c) { return std::isdigit((unsigned char)c) || c == '.'; }))).number();
        if (!std::isalpha(static_cast<unsigned char>(first)) && first != '_')
            fail("lacks a value");
        // Dots belong to names because loops over data rows set names such as item.id.
        return named(std::string(take([](char c) { return std::isalnum((unsigned char)c) || c == '_' || c == '.'; })));
    }

    template <class Accepts>
    std::string_view take(Accepts accepts) {
        const size_t start = at;
        while (at < source.size() && accepts(source[at]))
            ++at;
        return source.substr(start, at - start);
    }

    // A name with "(" behind it is a call, otherwise it is looked up, and one that is not found
    // comes back unset for the callers to judge.
    Value named(const std::string& name) {
        if (!accept("("))
            return scope.find(name);
        Arguments arguments;
        while (!accept(")")) {
            if (!arguments.empty())
                expect(",");
            arguments.push_back(choice());
        }
        if (name == "icon")
            return silhouette(arguments);
        auto function = functions.find(name);
        if (function == functions.end())
            fail("calls the unknown function '" + name + "'");
        return function->second(arguments);
    }

    /** icon(name) takes the colour around it, icon(name, paint) is filled with that paint. */
    Value silhouette(const Arguments& arguments) const {
        // A copy, as the replacements below must not change the icon set's own text.
        std::string markup = icons.markup(arguments.at(0).text());
        constexpr std::string_view inherited = "currentColor";
        if (arguments.size() > 1)
            for (size_t found; (found = markup.find(inherited)) != std::string::npos;)
                markup.replace(found, inherited.size(), arguments[1].text());
        return markup;
    }

    std::string_view source;
    const Scope& scope;
    const IconSet& icons;
    size_t at = 0;
};

}

Value evaluate(std::string_view expression, const Scope& scope, const IconSet& icons) {
    return Parser(expression, scope, icons).parse();
}

// With w at 60, "r={w / 2}px" becomes "r=30px". An expression ends at the first "}", so it cannot
// contain one, and inserted values are not searched for further braces.
std::string interpolate(std::string_view line, const Scope& scope, const IconSet& icons) {
    std::string result;
    while (true) {
        const size_t open = line.find('{');
        if (open == std::string_view::npos)
            return result.append(line);
        const size_t close = line.find('}', open);
        if (close == std::string_view::npos)
            throw ArtError("'" + std::string(line) + "' has an open {");
        result.append(line.substr(0, open));
        const std::string_view expression = line.substr(open + 1, close - open - 1);
        const Value value = evaluate(expression, scope, icons);
        // evaluate() may return an unset value, but in a line it would vanish without a trace, so
        // it is an error here.
        if (!value.isSet())
            throw ArtError("nothing is known as {" + std::string(expression) + "}");
        result.append(value.text());
        line.remove_prefix(close + 1);
    }
}

}
