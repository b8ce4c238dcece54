#pragma once

#include "ArtPlan.h"
#include "Image.h"

namespace art {

/** A picture as it stands in an atlas, and the frame that its cut-off rims leave around it. */
struct Region {
    std::string name;
    int x = 0, y = 0;
    /** A pixel that reaches beyond the picture's size counts for the part within. */
    double width = 0, height = 0;
    int frameX = 0, frameY = 0;
    double frameWidth = 0, frameHeight = 0;
};

struct Atlas {
    Image image;
    std::vector<Region> regions;
    double scale = 1;

    /** The description that the game reads beside the picture. */
    std::string description(const std::string& imageName) const;
};

/**
 * Packs pictures; images[i] is what pictures[i] looks like. Several atlases come back only when the sheet may spill,
 * otherwise too many pictures are an error.
 */
std::vector<Atlas> packAtlases(const Sheet& sheet, const std::vector<Image>& images);

/** The bitmap font's description in XML text form, measured from the ink of its drawn grid. */
std::string describeFont(const BitmapFont& font, const Image& grid, double scale);

}
