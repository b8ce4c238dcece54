#pragma once

#include "core/ResourceManager.h"
#include "data/records/Cards.h"
#include "engine/display/Image.h"

namespace game {

/// The number of a card's frame: that of its race, 0 for skill cards, 9 for awakened heroes.
inline std::string cardFrame(const CardData& card) {
    if (card.isSkill)
        return "0";
    return card.hero_type > 500 ? "9" : card.career;
}

/// The flag of a class, 51 to 54; null for what is no class.
inline Ref<Texture> classFlag(std::int32_t career) {
    return career > 50 ? ResourceManager::instance().findTexture("flag" + std::to_string(career), "cardParts")
                       : nullptr;
}

/// Shows another picture in its own size.
inline void showPicture(Image& image, Ref<Texture> texture) {
    image.setTexture(std::move(texture));
    image.readjustSize();
}

}
