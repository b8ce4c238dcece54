/*
 * Turns a text of layers parted by "|" into one SVG document. drawLayers() cuts off a layer at a
 * time; drawLayer() reads its arguments, wraps it in a placed group and goes on with a recipe,
 * which is again a text of layers, or with a template that LineScript runs line by line. Template
 * lines can lead back into drawLayers() and drawTemplate(), so drawing is one recursion that
 * appends to a single markup string, with layerCount and depth shared across it.
 */
#include "Drawing.h"

namespace art {

namespace {

// Cuts the first layer off the front. A "|" inside braces or quotes does not part layers: "a v={p
// || q} | b" gives "a v={p || q} " and leaves " b".
std::string_view takeLayer(std::string_view& layers) {
    int depth = 0;
    bool quoted = false;
    size_t at = 0;
    for (; at < layers.size(); ++at) {
        const char c = layers[at];
        depth += c == '{' ? 1 : c == '}' ? -1 : 0;
        quoted ^= c == '"';
        if (c == '|' && depth == 0 && !quoted)
            break;
    }
    const std::string_view layer = layers.substr(0, at);
    // The last layer has no "|" after it, so at + 1 would lie beyond the end of the view.
    layers.remove_prefix(std::min(at + 1, layers.size()));
    return layer;
}

// Moves the box's centre to the origin before turning and scaling, so both happen about its
// middle. A box at 10, 20 of 40 by 20 gives translate(30 30) and, innermost, translate(-20 -10).
std::string placement(const Scope& box) {
    const double width = box.find("w").number(), height = box.find("h").number();
    const double scale = (box.find("scale").isSet() ? box.find("scale").number() : 1);
    const double turn = box.find("turn").isSet() ? box.find("turn").number() : 0;
    const double flip = box.find("flip").isTrue() ? -1 : 1;
    const Value alpha = box.find("alpha");
    std::string group = "<g transform=\"translate(" + Value(box.find("x").number() + width / 2).text() + " " +
                        Value(box.find("y").number() + height / 2).text() + ")";
    if (turn != 0)
        group += " rotate(" + Value(turn).text() + ")";
    // A flip negates the horizontal factor alone, which mirrors left and right.
    if (scale != 1 || flip != 1)
        group += " scale(" + Value(scale * flip).text() + " " + Value(scale).text() + ")";
    group += " translate(" + Value(-width / 2).text() + " " + Value(-height / 2).text() + ")\"";
    if (alpha.isSet())
        group += " opacity=\"" + alpha.text() + "\"";
    return group + ">";
}

}

std::string Drawing::document(std::string_view layers, double width, double height, const Scope& scope) {
    layerCount = 0;
    const std::string w = Value(width).text(), h = Value(height).text();
    std::string markup =
        "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" width=\"" + w +
        "\" height=\"" + h + "\" viewBox=\"0 0 " + w + " " + h + "\" preserveAspectRatio=\"none\">\n";
    drawLayers(layers, width, height, scope, markup);
    return markup + "</svg>\n";
}

void Drawing::drawLayers(std::string_view layers, double width, double height, const Scope& scope,
                         std::string& markup) {
    while (!layers.empty())
        drawLayer(takeLayer(layers), width, height, scope, markup);
}

void Drawing::drawLayer(std::string_view layer, double width, double height, const Scope& scope, std::string& markup) {
    // The name may itself be an expression. Taking it off leaves just the key=value words in
    // layer; a blank layer has no name and draws nothing.
    const std::string name = interpolate(takeWord(layer), scope, icons);
    if (name.empty())
        return;
    if (++depth > 20)
        throw ArtError("'" + name + "' draws itself");

    // Built on the palette, not on the caller's scope: a layer gets the caller's values through
    // its arguments.
    Scope arguments(palette);
    for (const char* corner : {"x", "y"})
        arguments.set(corner, 0.0);
    for (const char* unset : {"scale", "turn", "flip", "alpha"})
        arguments.set(unset, Value());
    arguments.set("w", width);
    arguments.set("h", height);
    // Comes after the defaults so that given arguments replace them; without w and h a layer fills
    // the surrounding box.
    readArguments(layer, scope, arguments);

    markup += placement(arguments);
    // A recipe hides a template of the same name. Its layers are placed within this layer's own
    // box and read its arguments.
    if (auto recipe = recipes.find(name); recipe != recipes.end())
        drawLayers(recipe->second, arguments.find("w").number(), arguments.find("h").number(), arguments, markup);
    else
        drawTemplate(name, "l" + std::to_string(++layerCount) + "-", arguments, markup);
    markup += "</g>\n";
    --depth;
}

// Splits at the first "=", so a value may contain more of them. Values are worked out in scope and
// stored in arguments; where both are the same scope, later words see earlier ones.
void Drawing::readArguments(std::string_view words, const Scope& scope, Scope& arguments) const {
    while (!words.empty()) {
        const std::string word = takeWord(words);
        const size_t equals = word.find('=');
        if (equals == std::string::npos)
            throw ArtError("'" + word + "' is no key=value");
        arguments.set(word.substr(0, equals), interpolate(word.substr(equals + 1), scope, icons));
    }
}

// Width and height are read before the first line runs, so a later %set of w leaves the box handed
// to %use as it was.
void Drawing::drawTemplate(const std::string& name, const std::string& prefix, Scope& names, std::string& markup) {
    const double width = names.find("w").number(), height = names.find("h").number();
    auto drawLine = [&](const std::string& line, Scope& scope) {
        std::string_view rest = line;
        if (line.starts_with("%default ")) {
            takeWord(rest);
            const std::string argument = takeWord(rest);
            if (!scope.find(argument).isSet())
                scope.set(argument, evaluate(rest, scope, icons));
            return;
        }
        if (line.starts_with("%use ")) {
            takeWord(rest);
            drawLayers(rest, width, height, scope, markup);
            return;
        }
        if (line.starts_with("%part ")) {
            takeWord(rest);
            const std::string part = interpolate(takeWord(rest), scope, icons);
            // A part gets a scope on top of this one but the same prefix, so its ids match those
            // of the file that calls it.
            Scope own(&scope);
            readArguments(rest, scope, own);
            drawTemplate(part, prefix, own, markup);
            return;
        }
        if (line.starts_with("%take ")) {
            takeWord(rest);
            // The pairs go into the current scope itself, where the lines that follow can use
            // them.
            readArguments(evaluate(rest, scope, icons).text(), scope, scope);
            return;
        }
        // "@" is replaced before expressions are, so one that comes out of a value stays. With
        // prefix "l3-", id="@glow" becomes id="l3-glow".
        std::string marked;
        for (char c : line)
            marked += c == '@' ? prefix : std::string(1, c);
        markup += interpolate(marked, scope, icons) + "\n";
    };
    LineScript(source(name), icons, data, drawLine).run(names);
}

// Reads a template once and keeps it. A std::map leaves its elements in place, so the reference
// stays valid while nested templates add others.
const SourceText& Drawing::source(const std::string& name) {
    auto found = sources.find(name);
    if (found == sources.end()) {
        const auto file = templates / (name + ".svg");
        if (!exists(file))
            throw ArtError("there is no template or recipe '" + name + "'");
        found = sources.emplace(name, SourceText::read(file)).first;
    }
    return found->second;
}

}
