#pragma once

#include "Drawing.h"

#include <cmath>
#include <deque>
#include <string>
#include <unordered_set>
#include <vector>

namespace art {

struct Picture {
    std::string name;
    int width = 0, height = 0;
    /** Stretched or measured pictures keep their transparent rims. */
    bool keepsRim = false;
    std::string svg;
};

/** Whole pixels that a length takes; the last may reach beyond it. */
inline int pixelsFor(int length, double scale) {
    return int(std::ceil(length * scale));
}

/** Digits and letters drawn on a grid inside one picture; the description is written from where their ink stands. */
struct BitmapFont {
    std::string file, picture;
    int size = 0, columns = 0, cellWidth = 0, cellHeight = 0, firstCode = 0, lastCode = 0;
};

/** Pictures that leave the tool together: an atlas, an embedded sheet, or a single loose file. */
struct Sheet {
    enum class Kind { atlas, embedded, file };

    Kind kind = Kind::atlas;
    std::string path;
    bool keepsRims = false;
    /** Pixels drawn for each unit of a picture's size. */
    double scale = 1;
    /** What does not fit goes on in further atlases, named by number. */
    bool spills = false;
    /** Compressed to less than half the size of others: for what moves, glows or lies behind. */
    bool isSoft = false;
    std::vector<Picture> pictures;
    std::vector<BitmapFont> fonts;
    std::unordered_set<std::string> names;
};

/** Reads every table and draws up what is to be made; nothing is painted yet. */
class ArtPlan {
public:
    ArtPlan(const std::filesystem::path& source, const IconSet& icons, DataFiles& data);

    const std::deque<Sheet>& sheets() const { return allSheets; }

private:
    void readTable(const std::filesystem::path& file, Scope& scope);
    void readLine(const std::string& line, Scope& scope);
    void readPicture(std::string_view line, const Scope& scope);
    void readFont(std::string_view line, const Scope& scope);
    Sheet& open(Sheet::Kind kind, const std::string& path, bool isSharp = true);

    const IconSet& icons;
    DataFiles& data;
    Drawing drawing;
    Scope palette;
    std::deque<Sheet> allSheets;
    Sheet* current = nullptr;
    std::string folder;
    bool isFolderSharp = false;
};

}
