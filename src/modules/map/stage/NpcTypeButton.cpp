/*
 * Dresses one tab for its difficulty: the name and icon follow the difficulty's number and whether
 * it is open, and a small text names the level still needed. The label exists from construction,
 * so setData may come before initialize.
 */
#include "modules/map/stage/NpcTypeButton.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/render/OutlineFilter.h"
#include "ui/controls/Centering.h"

namespace game {

namespace {

Ref<Texture> picture(const std::string& name) {
    return getTexture("map/level" + name, "modulesUI");
}

}

NpcTypeButton::NpcTypeButton() {
    setSize(150, 50);
    setSkin(picture("-button-default-skin"));
    setSkin(picture("-button-selected-skin"), ButtonState::SelectedUp);
}

void NpcTypeButton::initialize() {
    _level->setTextFormat(15, 0xFF0000, {.bold = true});
    _level->setFilter(make<OutlineFilter>(1.5, 0xFFFFFF));
    _level->setTouchable(false);
    addChild(_level);
}

void NpcTypeButton::setData(const Ref<ArmyLevelTypeData>& difficulty, std::int32_t level) {
    _data = difficulty;
    setName(text("map_type" + std::to_string(difficulty->army_type_level)));
    const bool isOpen = difficulty->is_open != 0;
    setIcon(picture(std::to_string(difficulty->army_type_level) + (isOpen ? "-icon" : "-closed-icon")));
    // With a need of 40, a player at 30 reads 40, while one at 45 reads nothing, as the level is
    // not what keeps it closed.
    const bool isLevelMissing = !isOpen && DataManager::userData->level < level;
    _level->setText(isLevelMissing ? text("map_lv") + std::to_string(level) : "");
    centerAcross(*_level, width());
    _level->setY(2);
    setIconPosition(IconPosition::Manual);
    // The icon moves down to make room for the level above it.
    setIconOffset(20, isLevelMissing ? 14 : 8);
}

}
