#pragma once

#include "engine/base/Ref.h"
#include "engine/display/Geometry.h"
#include "engine/render/Bitmap.h"

namespace engine {

/// Where a picture is opaque enough to be touched. Made once from a decoded picture and shared by all its images.
class HitMask : public RefCounted {
public:
    /// A pixel counts from this alpha on.
    explicit HitMask(const Bitmap& bitmap, int leastAlpha = 1);

    /// The position is given in shares of the width and height.
    bool contains(Point share) const;

private:
    int _width;
    int _height;
    std::vector<bool> _opaque;
};

}
