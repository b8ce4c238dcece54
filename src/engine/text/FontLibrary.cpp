#include "engine/text/FontLibrary.h"

#include <map>

namespace engine {

namespace {

struct Part {
    const char* file;
    double embolden = 0;
    bool lettersOnly = false;
};

struct Family {
    std::string_view name;
    std::vector<Part> regular;
    std::vector<Part> bold;
};

/// The regular strokes of the other faces are thin beside the Latin ones and on a phone at night.
constexpr double addedWeight = 0.014;

/// Cabin gives the letters a friendly voice. Its digits differ in width, so that counters would tremble, and its 0
/// could be an O.
const Family families[] = {
    {FontLibrary::defaultFace,
     {{"Cabin-Medium.otf", 0, true}, {"NotoSansSC-Regular.otf", addedWeight}},
     {{"Cabin-Bold.otf", 0, true}, {"NotoSansSC-Bold.otf"}}},
    {FontLibrary::inputFace, {{"NotoSansSC-Regular.otf", addedWeight}}, {{"NotoSansSC-Bold.otf"}}},
};

/// Players name themselves in any language and with any sign, so these stand behind every family.
const std::vector<Part> lastResorts = {{"NotoColorEmoji.ttf"}, {"DejaVuSans.ttf", addedWeight}};
const std::vector<Part> boldLastResorts = {{"NotoColorEmoji.ttf"}, {"DejaVuSans-Bold.ttf"}};

struct Library {
    std::string directory = "assets/fonts";
    double contentScale = 1;
    std::map<std::string, FontFace, std::less<>> faces;
    /// By family, bold and italic.
    std::map<std::tuple<const Family*, bool, bool>, Font> fonts;

    Font makeFont(const Family& family, bool bold, bool italic) {
        std::vector<Font::Source> sources;
        for (const auto& parts : {bold ? family.bold : family.regular, bold ? boldLastResorts : lastResorts}) {
            for (const Part& part : parts) {
                const FontFace& face = faces.try_emplace(part.file, directory + "/" + part.file).first->second;
                sources.push_back({&face, {part.embolden, italic}, part.lettersOnly});
            }
        }
        return Font(std::move(sources));
    }
};

Library& library() {
    static Library& library = *new Library;
    return library;
}

}

void FontLibrary::setDirectory(std::string directory) {
    library().directory = std::move(directory);
}

void FontLibrary::setContentScale(double scale) {
    library().contentScale = scale;
}

double FontLibrary::contentScale() {
    return library().contentScale;
}

const Font& FontLibrary::find(std::string_view face, bool bold, bool italic) {
    const auto named = std::ranges::find(families, face, &Family::name);
    const Family& family = named != std::end(families) ? *named : families[0];
    auto& fonts = library().fonts;
    const std::tuple key(&family, bold, italic);
    const auto known = fonts.find(key);
    return known != fonts.end() ? known->second
                                : fonts.emplace(key, library().makeFont(family, bold, italic)).first->second;
}

}
