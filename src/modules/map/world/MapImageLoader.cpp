/*
 * Chooses the picture that lies over a chapter and tests touches against its painted shape.
 * Whether the chapter is open is settled once, in the constructor: an open one starts hidden and
 * gets a mask, a closed one is visible and has none. A new level therefore shows only after
 * WorldMapWin has built its chapters again.
 */
#include "modules/map/world/MapImageLoader.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/formats/ByteView.h"

namespace game {

namespace {

/// Where a touch on the chapter counts. Decoded once.
Ref<HitMask> maskOf(const std::string& name) {
    static std::map<std::string, Ref<HitMask>> masks;
    // The null entry goes in before the file is read, so a picture that cannot be read or decoded
    // is tried once and stays null.
    const auto [known, isNew] = masks.try_emplace(name);
    if (!isNew)
        return known->second;
    const auto file = files::read(files::directories().application / ("assets/embed/map/" + name + ".png"));
    if (const auto picture = file ? Bitmap::decode(ByteView(*file)) : std::nullopt)
        known->second = make<HitMask>(*picture);
    return known->second;
}

}

MapImageLoader::MapImageLoader(Ref<WorldMapData> chapter) : _chapter(std::move(chapter)) {
    const bool isOpen = _chapter->open_type != 0 && DataManager::userData->level >= _chapter->open_level;
    setTexture(getTexture((isOpen ? "over_" : "lock_") + _chapter->res, atlas(_chapter->index)));
    setPosition(_chapter->x, _chapter->y);
    setTouchable(false);
    setVisible(!isOpen);
    if (isOpen)
        _mask = maskOf(_chapter->res);
}

bool MapImageLoader::isHit(Point position) const {
    if (!_mask || !texture())
        return false;
    const Point place = globalToLocal(position);
    // The mask takes fractions of the picture: 30 across a texture 120 wide is 0.25.
    return _mask->contains({place.x / texture()->width(), place.y / texture()->height()});
}

}
