/*
 * Draws one pet skill as a cell: the icon, the name fitted below it, and the rounds still to wait
 * on a dark plate in the icon's lower right corner. The icon lookup is static, so the detail box
 * shares it.
 */
#include "modules/battle/field/BattlePetSkillItemRenderer.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double iconSize = 72;

}

Ref<Texture> BattlePetSkillItemRenderer::icon(const Value& skill) {
    const Ref<SkillData> record = DataManager::tables.petSkillMap.find(skill["id"].toInt());
    return record ? getTexture("pet/skill-" + record->icon, "modulesUI4") : nullptr;
}

void BattlePetSkillItemRenderer::initialize() {
    _icon = put(*this, make<Image>(), 0, 0);
    _name = putLabel(*this, {18}, {}, 0, iconSize);
    _name->setMarkup(true);
    _waitGround = put(*this, make<Quad>(1, 1, 0x000000), 0, 0);
    _waitGround->setAlpha(0.7);
    _wait = putLabel(*this, {16, 0xFFFFFF, {.bold = true}}, {}, 0, 0);
}

void BattlePetSkillItemRenderer::commitData() {
    const Ref<SkillData> skill = DataManager::tables.petSkillMap.find(data()["id"].toInt());
    _icon->setTexture(icon(data()));
    _name->setText(skill ? skill->name : "");
    shrinkToFit(*_name, iconSize);
    // The drawn width counts here, since shrinkToFit works through the scale: a name 90 wide at
    // scale 0.8 takes 72 and starts at 0.
    _name->setX(centered(iconSize, _name->width() * _name->scaleX()));

    const int rounds = data()["round"].toInt();
    _wait->setVisible(rounds > 0);
    _waitGround->setVisible(rounds > 0);
    _wait->setText(text("battle-round") + std::to_string(rounds));
    _wait->validate();
    // A label of 40 by 18 goes to 27, 49 and so ends 5 short of both icon edges. The plate sticks
    // out by 1 on each side of it.
    _wait->setPosition(iconSize - 5 - _wait->width(), iconSize - 5 - _wait->height());
    _waitGround->setPosition(_wait->x() - 1, _wait->y() - 1);
    _waitGround->setSize(_wait->width() + 2, _wait->height() + 2);
}

}
