/*
 * Turns away touches outside the stored part of a trimmed texture.
 */
#include "ui/buildings/SceneNavitionImage.h"

namespace game {

DisplayObject* SceneNavitionImage::hitTest(Point local) {
    if (!texture())
        return nullptr;
    const double scale = texture()->scale();
    const Rectangle& frame = texture()->frame();
    const Rectangle& region = texture()->region();
    // With a frame.x of -10 and a scale of 2, the stored part begins at 5.
    const Rectangle stored{-frame.x / scale, -frame.y / scale, region.width / scale, region.height / scale};
    return stored.contains(local) ? ImageLoader::hitTest(local) : nullptr;
}

}
