#pragma once

#include "LineScript.h"

#include <map>
#include <string>

namespace art {

/**
 * Turns "template key=value … | template key=value …" into one SVG document.
 *
 * A template is a file templates/<name>.svg of SVG markup for a box of {w} by {h}; "@" in it becomes a prefix that
 * keeps its ids apart from those of other layers. "%default name expression" gives an argument's value when the caller
 * sets none, and "%use template key=value …" draws another template at that place. "%part template key=value …" goes on
 * in another file, which sees every name and id of this one, and "%take expression" sets the key=value pairs of a text:
 * figures are put together so. Every layer also takes x, y, w, h
 * (its box within the picture), turn, scale, flip and alpha.
 */
class Drawing {
public:
    Drawing(std::filesystem::path templates, const IconSet& icons, DataFiles& data)
        : templates(std::move(templates)), icons(icons), data(data) {}

    std::string document(std::string_view layers, double width, double height, const Scope& scope);
    void addRecipe(const std::string& name, const std::string& layers) { recipes[name] = layers; }
    void setPalette(const Scope* names) { palette = names; }

private:
    void drawLayers(std::string_view layers, double width, double height, const Scope& scope, std::string& markup);
    void drawLayer(std::string_view layer, double width, double height, const Scope& scope, std::string& markup);
    void drawTemplate(const std::string& name, const std::string& prefix, Scope& names, std::string& markup);
    void readArguments(std::string_view words, const Scope& scope, Scope& arguments) const;
    const SourceText& source(const std::string& name);

    std::filesystem::path templates;
    const IconSet& icons;
    DataFiles& data;
    const Scope* palette = nullptr;
    std::map<std::string, SourceText> sources;
    std::map<std::string, std::string> recipes;
    int layerCount = 0;
    int depth = 0;
};

}
