/*
 * Runs a text line by line. run() walks a range, and runLine() deals with one line or one whole
 * block and returns the index to go on from; blocks call run() again on their inner lines. %set,
 * %if, %for and %map are handled here, while other lines go to the handler. Blocks are not parsed
 * beforehand: endOf() looks for the matching %end whenever one is reached.
 */
#include "LineScript.h"

#include "Files.h"

#include <sstream>

namespace art {

namespace {

std::string_view trimmed(std::string_view text) {
    while (!text.empty() && (text.front() == ' ' || text.front() == '\t'))
        text.remove_prefix(1);
    while (!text.empty() && (text.back() == ' ' || text.back() == '\t' || text.back() == '\r'))
        text.remove_suffix(1);
    return text;
}

// The lines that need an %end; endOf() counts nesting by them.
bool opens(std::string_view line) {
    return line.starts_with("%for ") || line.starts_with("%if ") || line.starts_with("%map ");
}

}

SourceText SourceText::read(const std::filesystem::path& file) {
    SourceText source{file.filename().string(), {}};
    std::istringstream stream(readFile(file));
    // Blank lines are kept, so that an index plus one is the line number in the file.
    for (std::string line; std::getline(stream, line);)
        source.lines.emplace_back(trimmed(line));
    return source;
}

// A space ends the word outside quotes and braces. Quotes outside braces are dropped: t="a b" c={x
// + 1} gives "t=a b", then "c={x + 1}". The line is left at its next word.
std::string takeWord(std::string_view& line) {
    line = trimmed(line);
    std::string word;
    bool quoted = false;
    int depth = 0;
    size_t at = 0;
    for (; at < line.size(); ++at) {
        const char c = line[at];
        if (c == '"' && depth == 0) {
            quoted = !quoted;
            continue;
        }
        depth += c == '{' ? 1 : c == '}' ? -1 : 0;
        if (c == ' ' && !quoted && depth == 0)
            break;
        word += c;
    }
    line = trimmed(line.substr(at));
    return word;
}

void LineScript::run(size_t from, size_t to, Scope& scope) {
    for (size_t index = from; index < to;) {
        try {
            index = runLine(index, scope);
        } catch (const ArtError& error) {
            // A template's error carries the table line that asked for it in front; blocks add their first line once.
            const std::string message = error.what();
            if (message.starts_with(source.name + ":"))
                throw;
            throw ArtError(source.name + ":" + std::to_string(index + 1) + ": " + message);
        }
    }
}

size_t LineScript::runLine(size_t index, Scope& scope) {
    const std::string& line = source.lines[index];
    // A comment needs the space after "#"; without it the line goes to the handler.
    if (line.empty() || line.starts_with("# "))
        return index + 1;
    if (line.starts_with("%set ")) {
        std::string_view rest = std::string_view(line).substr(5);
        const std::string name = takeWord(rest);
        scope.set(name, evaluate(rest, scope, icons));
        return index + 1;
    }
    if (!opens(line)) {
        handler(line, scope);
        return index + 1;
    }
    size_t alternative = 0;
    const size_t end = endOf(index, alternative);
    if (line.starts_with("%map ")) {
        std::string pairs;
        // The lines are stored as they stand, without evaluation, one to a line for row() or as
        // words for find().
        for (size_t pair = index + 1; pair < end; ++pair)
            if (!source.lines[pair].starts_with("# "))
                pairs += source.lines[pair] + "\n";
        scope.set(line.substr(5), pairs);
        return end + 1;
    }
    if (line.starts_with("%for ")) {
        repeat(line.substr(5), index + 1, end, scope);
        return end + 1;
    }
    // The branch shares the surrounding scope, so names set in it stay known after %end. Without
    // an %else, alternative equals end and the second test fails.
    if (evaluate(std::string_view(line).substr(4), scope, icons).isTrue())
        run(index + 1, alternative, scope);
    else if (alternative < end)
        run(alternative + 1, end, scope);
    return end + 1;
}

// The opening line itself raises depth to 1, so an %else of an inner block, at depth 2 or more, is
// passed over.
size_t LineScript::endOf(size_t opening, size_t& alternative) const {
    int depth = 0;
    alternative = 0;
    for (size_t index = opening; index < source.lines.size(); ++index) {
        const std::string& line = source.lines[index];
        if (opens(line))
            ++depth;
        if (line == "%else" && depth == 1)
            alternative = index;
        if (line == "%end" && --depth == 0) {
            // 0 can mean "no %else", since an %else stands after the opening line and so has a
            // higher index.
            alternative = alternative ? alternative : index;
            return index;
        }
    }
    throw ArtError("this block has no %end");
}

void LineScript::repeat(const std::string& head, size_t from, size_t to, Scope& scope) {
    std::string_view rest = head;
    const std::string name = takeWord(rest);
    if (takeWord(rest) != "in")
        throw ArtError("a loop reads '%for name in …'");
    // Expressions are replaced before the form of the list is examined, so a bound may be
    // computed, as in 1..{n}.
    const std::string list = interpolate(rest, scope, icons);

    // "items.xml/item" splits into the file "items.xml" and the element "item". Each pass gets a
    // new scope on top of the outer one, with the row's values under names such as name.id.
    if (const size_t slash = list.find(".xml/"); slash != std::string::npos) {
        for (const auto& row : data.rows(list.substr(0, slash + 4), list.substr(slash + 5))) {
            Scope inner(&scope);
            for (const auto& [attribute, value] : row)
                inner.set(name + "." + attribute, value);
            run(from, to, inner);
        }
        return;
    }
    if (const size_t dots = list.find(".."); dots != std::string::npos) {
        const long last = std::stol(list.substr(dots + 2));
        // stol stops at the first dot, so "1..3" starts at 1. Both ends are included, and "3..1"
        // runs no pass.
        for (long number = std::stol(list); number <= last; ++number) {
            Scope inner(&scope);
            inner.set(name, double(number));
            run(from, to, inner);
        }
        return;
    }
    std::istringstream words(list);
    for (std::string word; words >> word;) {
        Scope inner(&scope);
        inner.set(name, word);
        run(from, to, inner);
    }
}

}
