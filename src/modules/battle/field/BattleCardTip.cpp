/*
 * Adds to the card tip a line with the summoner on top and the unit's statuses at the bottom. show
 * hands the data to the one shared tip and marks it as changed, and commitData then fills in the
 * texts, the card and the status lines.
 */
#include "modules/battle/field/BattleCardTip.h"

#include "core/SharedObjects.h"
#include "ui/controls/Parts.h"

namespace game {

BattleCardTip& BattleCardTip::instance() {
    return SharedObjects::get<BattleCardTip>();
}

void BattleCardTip::show(const Ref<BattleTipData>& unit) {
    BattleCardTip& tip = instance();
    tip.setData(unit);
    // The same unit may have other statuses by now.
    tip.invalidate(Invalid::Data);
    tip.openAt(Side::Center);
}

void BattleCardTip::initialize() {
    CardTip::initialize();
    Container& column = _scrollContainerSkill->items();
    _lblSummoner = make<CustomLabel>(CustomLabel::FONT20);
    // Goes in front of what the column already holds, while the line and the heading are appended,
    // so that status lines added later come below them.
    column.addChildAt(_lblSummoner, 0);
    _imgBuffLine = putPicture(column, "copy/light-line", "modulesUI");
    _imgBuffLine->setSize(230, 3);
    _lblBuff = make<CustomLabel>(CustomLabel::FONT20);
    _lblBuff->setText(text("battle-zhuangtai"));
    column.addChild(_lblBuff);
}

void BattleCardTip::commitData() {
    const Ref<BattleTipData> unit = _data.as<BattleTipData>();
    if (!unit)
        return;
    _lblSummoner->setText(text("battle-zhaohuanzhe") + unit->userName);
    commitCardData(unit->card);
    showBuffs(unit->buffs);
    // The tip is shared, so it would otherwise keep the scroll position of the unit shown before.
    _scrollContainerSkill->setVerticalScrollPosition(0);
}

void BattleCardTip::showBuffs(const std::vector<Ref<BuffData>>& buffs) {
    _imgBuffLine->setVisible(!buffs.empty());
    _lblBuff->setVisible(!buffs.empty());
    // Runs to the longer of the two lists. With 2 statuses and 5 lines, the first 2 lines are
    // refilled and the other 3 taken out of the tip but kept; with 3 statuses and 1 line, 2 more
    // are made.
    for (std::size_t i = 0; i < std::max(buffs.size(), _lines.size()); ++i) {
        if (i == _lines.size())
            _lines.push_back(make<BattleBuffTipItemRenderer>());
        if (i >= buffs.size()) {
            _lines[i]->removeFromParent();
            continue;
        }
        _lines[i]->setData(*buffs[i]);
        // Lines are added in rising order behind those already there, so they stand in the order
        // of the statuses.
        if (!_lines[i]->parent())
            _scrollContainerSkill->items().addChild(_lines[i]);
    }
}

}
