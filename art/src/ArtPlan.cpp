/*
 * Turns the .table files into a list of sheets whose pictures already hold their finished SVG. The
 * common tables are read first, straight into the palette; every other table gets a scope of its
 * own on top of it. In readLine(), commands starting with % choose the sheet or folder for the
 * picture lines that follow, held in current and folder, and all other lines go to readPicture().
 * A font line is rewritten as a picture line and takes the same path.
 */
#include "ArtPlan.h"

#include <algorithm>

namespace art {

namespace {

/** "62x40" as its two numbers; either may be an expression that is already worked out. */
std::pair<int, int> parseSize(const std::string& text) {
    const size_t cross = text.find('x');
    if (cross == std::string::npos)
        throw ArtError("'" + text + "' is no size like 62x40");
    // The first x divides the text and fractions are cut off: "62x40" gives 62 and 40.
    const int width = int(Value(text.substr(0, cross)).number()), height = int(Value(text.substr(cross + 1)).number());
    if (width < 1 || height < 1 || width > 4096 || height > 4096)
        throw ArtError("'" + text + "' is no size that a picture can have");
    return {width, height};
}

}

ArtPlan::ArtPlan(const std::filesystem::path& source, const IconSet& icons, DataFiles& data)
    : icons(icons), data(data), drawing(source / "templates", icons, data) {
    drawing.setPalette(&palette);
    std::vector<std::filesystem::path> tables;
    for (const auto& entry : std::filesystem::directory_iterator(source / "tables"))
        if (entry.path().extension() == ".table")
            tables.push_back(entry.path());
    std::sort(tables.begin(), tables.end());
    // A directory is listed in no fixed order, so the tables are sorted; the stable partition
    // keeps that order within both groups.
    const auto others = std::stable_partition(tables.begin(), tables.end(), [](const auto& table) {
        return table.filename().string().starts_with("common");
    });
    for (auto table = tables.begin(); table != others; ++table)
        readTable(*table, palette);
    for (auto table = others; table != tables.end(); ++table) {
        Scope scope(&palette);
        readTable(*table, scope);
    }
}

void ArtPlan::readTable(const std::filesystem::path& file, Scope& scope) {
    current = nullptr;
    folder.clear();
    const SourceText source = SourceText::read(file);
    LineScript(source, icons, data, [this](const std::string& line, Scope& names) {
        readLine(line, names);
    }).run(scope);
}

void ArtPlan::readLine(const std::string& line, Scope& scope) {
    std::string_view rest = line;
    if (!line.starts_with('%'))
        return readPicture(rest, scope);

    const std::string command = takeWord(rest);
    if (command == "%recipe") {
        const std::string name = takeWord(rest);
        return drawing.addRecipe(name, std::string(rest.substr(rest.starts_with(':') ? 1 : 0)));
    }
    if (command == "%font")
        return readFont(rest, scope);
    const std::string path = interpolate(takeWord(rest), scope, icons);
    // Recipes and fonts have returned by now, so they leave an open folder as it is; any other
    // command closes it.
    folder.clear();
    if (command == "%files") {
        folder = path;
        isFolderSharp = takeWord(rest) == "sharp";
        return;
    }
    if (command != "%atlas" && command != "%sheet")
        throw ArtError("there is no " + command);
    current = &open(command == "%atlas" ? Sheet::Kind::atlas : Sheet::Kind::embedded, path);
    // Flags are only switched on, also when the sheet was opened before. spill and soft hold for
    // the whole sheet, keep only for pictures read from here on.
    while (!rest.empty()) {
        const std::string flag = takeWord(rest);
        if (flag != "keep" && flag != "spill" && flag != "soft")
            throw ArtError("an atlas cannot be '" + flag + "'");
        (flag == "keep" ? current->keepsRims : flag == "spill" ? current->spills : current->isSoft) = true;
    }
}

// A path that is known keeps the kind and scale of its first opening. Sheets live in a deque,
// whose references outlast emplace_back(), so current stays valid while others are added.
Sheet& ArtPlan::open(Sheet::Kind kind, const std::string& path, bool isSharp) {
    for (Sheet& sheet : allSheets)
        if (sheet.path == path)
            return sheet;
    // With a sharpness of 2, a 62x40 picture is painted at 124x80; a folder not marked sharp stays
    // at 1.
    const Value sharpness = isSharp ? palette.find("sharpness") : Value();
    return allSheets.emplace_back(
        Sheet{.kind = kind, .path = path, .scale = sharpness.isSet() ? sharpness.number() : 1});
}

void ArtPlan::readPicture(std::string_view line, const Scope& scope) {
    if (!current && folder.empty())
        throw ArtError("a picture needs an atlas, sheet or folder above it");
    Picture picture;
    picture.name = interpolate(takeWord(line), scope, icons);
    std::tie(picture.width, picture.height) = parseSize(interpolate(takeWord(line), scope, icons));
    std::string flag = takeWord(line);
    if (flag == "keep") {
        picture.keepsRim = true;
        flag = takeWord(line);
    }
    if (flag != ":")
        throw ArtError("a picture reads 'name 62x40 : template key=value'");

    // An open folder goes before current, and each picture in it gets a sheet of its own. A name
    // already taken ends the call before anything is drawn.
    Sheet& sheet = folder.empty() ? *current : open(Sheet::Kind::file, folder + "/" + picture.name, isFolderSharp);
    // A line of its own stands before the family that also covers it, and wins.
    if (!sheet.names.insert(picture.name).second)
        return;
    picture.keepsRim |= sheet.keepsRims;
    Scope names(&scope);
    names.set("name", picture.name);
    names.set("W", double(picture.width));
    names.set("H", double(picture.height));
    picture.svg = drawing.document(line, picture.width, picture.height, names);
    sheet.pictures.push_back(std::move(picture));
}

void ArtPlan::readFont(std::string_view line, const Scope& scope) {
    if (!current)
        throw ArtError("a font needs an atlas above it");
    BitmapFont font;
    font.file = takeWord(line);
    font.picture = takeWord(line);
    for (int* number : {&font.size, &font.columns, &font.cellWidth, &font.cellHeight, &font.firstCode, &font.lastCode})
        *number = int(Value(takeWord(line)).number());
    // With codes 48 to 57 in 4 columns, 9 / 4 + 1 gives 3 rows.
    const int rows = (font.lastCode - font.firstCode) / font.columns + 1;
    const std::string grid = " size=" + std::to_string(font.size) + " columns=" + std::to_string(font.columns) +
                             " cellWidth=" + std::to_string(font.cellWidth) +
                             " cellHeight=" + std::to_string(font.cellHeight) +
                             " first=" + std::to_string(font.firstCode) + " last=" + std::to_string(font.lastCode);
    // The rest of the line must begin with the colon that readPicture() expects; the grid's
    // measures follow it as further keys. keep stops the rims from being cut, so a glyph's place
    // in the grid is also its place in the region.
    readPicture(font.picture + " " + std::to_string(font.columns * font.cellWidth) + "x" +
                    std::to_string(rows * font.cellHeight) + " keep " + std::string(line) + grid,
                scope);
    current->fonts.push_back(std::move(font));
}

}
