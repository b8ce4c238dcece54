/*
 * Draws one page of five floors. `initialize` creates a plate and a label for each floor, and
 * `commitData` fills them again whenever the list gives the page another record, so nothing may be
 * left over from the previous one.
 */
#include "modules/tower/parts/TowerFloorItemRenderer.h"

#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr int boss = TowerFloorItemData::FLOORS - 1;

Ref<Texture> plateOf(int floor, bool isBeaten) {
    const std::string name = floor == boss ? "tower/boss" : "tower/floor";
    return getTexture(isBeaten ? name + "-beaten" : name, "modulesUI4");
}

// The steps go from right to left and upwards: floor 0 is centred at (305, 283), floor 1 at (125,
// 224) and floor 4, the boss, at (305, 47).
Point centerOf(int floor) {
    return {floor % 2 == 0 ? 305.0 : 125.0, 283 - 59.0 * floor};
}

}

void TowerFloorItemRenderer::initialize() {
    BaseListItemRenderer::initialize();
    putPicture(*this, "tower/wall", "modulesUI4");
    for (int i = 0; i <= boss; ++i) {
        const Ref<Texture> plate = plateOf(i, false);
        _floors[i].plate = make<Image>(plate);
        addChild(_floors[i].plate);
        _floors[i].label = make<CustomLabel>();
        _floors[i].label->setTextFormat(18, 0xFFFFFF, {.bold = true, .align = TextAlign::Center, .leading = -2});
        addChild(_floors[i].label);
    }
}

void TowerFloorItemRenderer::commitData() {
    const auto part = data().as<TowerFloorItemData>();
    if (!part)
        return;
    for (int i = 0; i <= boss; ++i) {
        // Beaten floors are counted from below: with `floorClearNum` 2, steps 0 and 1 are beaten.
        // In part 2, step 3 carries the number 2 * 5 + 3 + 1 = 14.
        const bool isBeaten = i < part->floorClearNum;
        const int number = part->floorPart * TowerFloorItemData::FLOORS + i + 1;
        std::string caption = text("tower_floorName", number);
        if (i == boss)
            caption = text("tower_boss") + '\n' + caption;
        if (isBeaten)
            caption += '\n' + text("tower_cleared");
        const auto& [plate, label] = _floors[i];
        plate->setTexture(plateOf(i, isBeaten));
        label->setText(caption);
        // The caption has one to three lines, so the label must be measured before its size is
        // used for centring.
        label->validate();
        const Point center = centerOf(i);
        plate->setPosition(center.x - plate->width() / 2, center.y - plate->height() / 2);
        label->setPosition(center.x - label->width() / 2, center.y - label->height() / 2);
    }
}

}
