/*
 * Fills one status entry of the tip and stacks the description under the title; setData changes
 * the contents and asks for a redraw, and draw measures them.
 */
#include "modules/battle/field/BattleBuffTipItemRenderer.h"

namespace game {

void BattleBuffTipItemRenderer::initialize() {
    _icon->setPosition(3, 3);
    addChild(_icon);
    _title->setX(30);
    addChild(_title);
    _desc->setWordWrap(true);
    _desc->setWidth(250);
    addChild(_desc);
}

void BattleBuffTipItemRenderer::setData(const BuffData& buff) {
    // 98 rounds are still given as a number; from 99 on a fixed text without a count takes its
    // place.
    const std::string rounds =
        buff.lessRound < 99 ? text("battle-shengyu", Value(buff.lessRound)) : text("battle-guanghuan");
    _icon->setTexture(getTexture("buff-" + buff.res, "battle"));
    _title->setText(buff.name + "  " + rounds);
    _desc->setText(buff.desc);
    invalidate(Invalid::Data);
}

void BattleBuffTipItemRenderer::draw() {
    _title->validate();
    _desc->validate();
    // Both labels must be validated by now, since the title's height places the description and
    // the two together make the entry's height.
    _desc->setY(_title->height());
    setMeasuredSize(250, _desc->y() + _desc->height());
}

}
