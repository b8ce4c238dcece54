#pragma once

#include "core/ResourceManager.h"
#include "engine/display/SlicedImage.h"

namespace game {

/// The frame of everything that lies in the aquarium's window.
inline void putFishGround(Container& parent, const Rectangle& area) {
    const Ref<Texture> texture = getTexture("fish/bg", "modulesUI4");
    const auto ground = make<SlicedImage>(SlicedTexture::grid(texture, {20, 10, 20, 10}));
    ground->setSize(area.width, area.height);
    ground->setPosition(area.x, area.y);
    parent.addChild(ground);
}

}
