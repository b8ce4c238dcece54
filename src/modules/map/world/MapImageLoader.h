#pragma once

#include "data/records/World.h"
#include "engine/display/HitMask.h"

namespace game {

/// What lies over a chapter that is painted on the map: its highlight, seen under the finger, or mist and a lock while
/// it cannot be entered.
class MapImageLoader : public Image {
public:
    explicit MapImageLoader(Ref<WorldMapData> chapter);

    /// Holds the pictures of a page of the world.
    static std::string atlas(std::int32_t page) { return page < 2 ? "worldMap" : "worldMap2"; }

    std::int32_t chapterId() const { return _chapter->id; }
    /// Whether a touch there, in stage coordinates, enters the chapter.
    bool isHit(Point position) const;

private:
    const Ref<WorldMapData> _chapter;
    /// Null for a chapter that cannot be entered.
    Ref<HitMask> _mask;
};

}
