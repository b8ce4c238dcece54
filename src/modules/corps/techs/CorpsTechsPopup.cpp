/*
 * Lists what a tech unlocks, one cell to an entry. setData() turns the table's text groups into
 * award records, and the cell's commitData() chooses by their type: "2" is a card, "3" an item,
 * and anything else a part of an emblem.
 */
#include "modules/corps/techs/CorpsTechsPopup.h"

#include "engine/lists/LinearLayout.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ItemTip.h"

namespace game {

void CorpsTechsCheckItemRenderer::initialize() {
    BaseAwardItemRenderer::initialize();
    // The part lies on top of the cell and must not take the touches meant for it.
    _badgePart->setTouchable(false);
    put(*this, _badgePart, 0, (height() - CorpsBadgeSetItemRenderer::SIDE) / 2);
}

void CorpsTechsCheckItemRenderer::commitData() {
    const Ref<BaseAwardData> unlock = dataVO();
    if (!unlock)
        return;
    const bool isCard = unlock->type == "2";
    const bool isItem = unlock->type == "3";
    // Set both ways on each commit, since the cell may have shown another kind before.
    _imgGrayBg->setVisible(isCard || isItem);
    _badgePart->setVisible(!isCard && !isItem);
    if (isCard)
        return showCard(DataManager::getCardByID(unlock->id));
    if (isItem)
        return showItem(DataManager::getItemByID(unlock->id));
    // An emblem part is drawn by _badgePart, so the award's own picture and ground are put away.
    showPicture(nullptr);
    _imgBg->setVisible(false);
    // Its number is that of the picture, too.
    _badgePart->setPicture(getTexture("ArmyGroup/" + std::to_string(unlock->id), "modulesUI5"));
}

void CorpsTechsCheckItemRenderer::onClickItemHandler() {
    if (isTapped())
        ItemTip::show(item->data());
}

void CorpsTechsPopup::initialize() {
    putLabel(*this, {24, 0x00FF00, {.align = TextAlign::Center}}, text("corps_shenjikaifang"), 0, 14, width());
    _list->setLayout(make<HorizontalLayout>(5, Align::Center));
    _list->setSelectable(false);
    _list->setScrollBarDisplay(ScrollBarDisplay::None);
    _list->setCellFactory([] { return make<CorpsTechsCheckItemRenderer>(); });
    put(*this, _list, 30, 58)->setSize(width() - 60, 146);
    const Ref<CustomButton> close = putCloseButton(*this, {this, [this] { removeFromParent(); }});
    close->setPosition(width() - close->width() - 6, 6);
}

// {"3", "1001"} becomes an item with the id 1001. Groups of fewer than two texts are skipped, and
// texts after the second are ignored. The list exists from construction on, so this may run before
// the window is first opened.
void CorpsTechsPopup::setData(const CorpsTechsData::Groups& unlocks) {
    std::vector<Ref<BaseAwardData>> rows;
    for (const std::vector<std::string>& group : unlocks)
        if (group.size() > 1) {
            rows.push_back(make<BaseAwardData>());
            rows.back()->type = group[0];
            rows.back()->id = Value(group[1]).toInt();
        }
    _list->setDataProvider(make<Collection>(rows));
}

}
