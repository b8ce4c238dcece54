/*
 * Builds the panel that shows a card beside its next stage and turns experience figures into a
 * bar, a deduction and a price. The tap handlers read the card back from the boxes, so there is no
 * separate field for it. Hints are shown until showExp() replaces them with the bar and the cost,
 * and cleanCardBoxData() brings them back. setMainCardData() alone changes the boxes but leaves
 * the figures as they were.
 */
#include "modules/alchemy/evolution/EvolutionMainCardCanvas.h"

#include "data/CardItems.h"
#include "data/DataManager.h"
#include "engine/render/OutlineFilter.h"
#include "modules/alchemy/cards/PoolLine.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

// Wraps a card for a box. A null card still yields a slot, so emptying a box means giving it a
// slot without a card.
Ref<EvolutionCardVO> slotWith(const Ref<CardItemData>& card) {
    const auto slot = make<EvolutionCardVO>();
    slot->cardData = card;
    slot->isShowExp = false;
    return slot;
}

/// The card of the next stage; null at the end of the line.
Ref<CardItemData> nextStage(int id) {
    // Both a missing row and a next_cid of 0 or less end the line.
    const Ref<CardEvoGropressData> row = DataManager::getCardEvoGropressByID(id);
    return row && row->next_cid > 0 ? createCardItem(row->next_cid) : nullptr;
}

Ref<CardItemData> cardIn(const EvolutionItemRenderer& box) {
    const auto slot = box.data().as<EvolutionCardVO>();
    return slot ? slot->cardData : nullptr;
}

}

EvolutionMainCardCanvas::EvolutionMainCardCanvas() {
    setSize(450, 562);
}

void EvolutionMainCardCanvas::initialize() {
    putPicture(*this, "laboratory", "rooms");
    const auto addLine = [this](Container& parent, double y, std::uint32_t color) {
        const auto line = put(parent, make<CustomLabel>(), 0, y);
        line->setTextFormat(18, color, {.align = TextAlign::Center});
        line->setWidth(width());
        line->setTouchable(false);
        return line;
    };
    putPicture(*this, "jinhua/exp-icon", "scene", 110, 2);
    _lblPool = put(*this, make<CustomLabel>(CustomLabel::FONT20), 156, 10);
    _lblPool->setMarkup(true);
    _lblDeduction = addLine(*this, 40, 0xFF0000);
    _lblDeduction->setFilter(make<OutlineFilter>(1.5, 0xFFFFFF));
    addLine(*this, 66, 0xFFE4AB)->setText(text("smelt_xiaohaoTip"));

    _mainBox = addBox("smelt_dangqian", 76, {this, &EvolutionMainCardCanvas::onMainCardTapped});
    _nextBox = addBox("smelt_jinhuahou", 270, {this, [this] {
                                                   if (const Ref<CardItemData> card = cardIn(*_nextBox))
                                                       CardTip::show(card);
                                               }});
    putPicture(*this, "alchemy/arrow", "modulesUI", 195, 174);
    _lblChoose = addLine(*this, 294, 0xFFE4AB);
    _lblChoose->setText(text("smelt_xuanzeTip"));
    _bar = put(*this, make<EvolutionBar>(), centered(width(), EvolutionBar::barWidth), 286);

    const auto panel = put(*this, make<Panel>(Panel::PANEL_TWO), {0, 372, width(), 190});
    _lblTips = addLine(*panel, 28, 0xFFFFFF);
    _lblTips->setMarkup(true);
    _lblTips->setWordWrap(true);
    _lblTips->setX(20);
    _lblTips->setWidth(width() - 40);
    _lblTips->setText(text("smelt_jinhuaTips"));
    _lblCost = put(*panel, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), 0, 40);
    _lblCost->setTextFormat(textFormat(20));
    _btnEvolution = putButton(*panel, CustomButton::YELLOW48, text("smelt_kaishijinhua"),
                              {this, &EvolutionMainCardCanvas::onEvolve});
    _btnEvolution->setWidth(190);
    _btnEvolution->setPosition(130, 108);
    // Runs last because it touches the boxes, the labels, the bar and the button, which must exist
    // by then.
    cleanCardBoxData();
}

Ref<EvolutionItemRenderer> EvolutionMainCardCanvas::addBox(const char* title, double x, Callback<> onTap) {
    const auto box = put(*this, make<EvolutionItemRenderer>(text(title)), x, 94);
    box->setName(title);
    // The listener captures a plain pointer because the box itself holds it. Sliding off the box
    // before letting go cancels the tap.
    box->addEventListener(TouchEvent::type, [box = box.get(), onTap = std::move(onTap)](TouchEvent& event) {
        if (event.touch.phase == TouchPhase::Ended && box->isUnder(event.touch))
            onTap();
    });
    return box;
}

void EvolutionMainCardCanvas::setMainCardData(const Ref<CardItemData>& card) {
    // The number is cleared on a copy, so the card passed in keeps its count.
    const Ref<CardItemData> shown = clone(card);
    if (shown)
        shown->num = 0;
    _mainBox->setData(slotWith(shown));
    _nextBox->setData(slotWith(card ? nextStage(card->id) : nullptr));
}

void EvolutionMainCardCanvas::setInfoShown(bool shown) {
    _lblChoose->setVisible(!shown);
    _lblTips->setVisible(!shown);
    _bar->setVisible(shown);
    _lblCost->setVisible(shown);
}

void EvolutionMainCardCanvas::cleanCardBoxData() {
    setMainCardData(nullptr);
    setInfoShown(false);
    _lblDeduction->setVisible(false);
    _btnEvolution->setEnabled(false);
}

void EvolutionMainCardCanvas::showExp(const EvolutionInfoVO& info, int pool) {
    // With 300 of 1000 reached and a pool of 500, needed is 700 and added is 500: the cost is 500
    // times the price, and the button stays off because 500 is below 700. A card already past its
    // maximum needs 0, not a negative amount.
    const int needed = std::max(0, info.max_exp - info.exp);
    const int added = std::min(needed, pool);
    setInfoShown(true);
    _bar->show(info.exp, added, info.max_exp);
    nowExp(pool, added);
    const double price = info.expire.empty() ? 0 : info.expire.front()->need;
    _lblCost->setText(text("smelt_zongfeiyong") + Value(added * price).toText() + "#!S#");
    centerAcross(*_lblCost, width());
    _btnEvolution->setEnabled(pool >= needed);
}

void EvolutionMainCardCanvas::nowExp(int pool, int cost) {
    _lblPool->setText(poolLine(pool));
    _lblDeduction->setVisible(cost > 0);
    // showExp() passes a cost no greater than the pool, so there a cost above 0 also means a pool
    // above 0 to take the percentage of.
    if (cost > 0)
        _lblDeduction->setText(" - " + std::to_string(cost) + text("smelt_zongzhanliang") + ' ' + percent(cost, pool) +
                               "）");
}

void EvolutionMainCardCanvas::onMainCardTapped() {
    if (!cardIn(*_mainBox))
        return;
    dispatchEventWith("CleanMainCard", true);
    cleanCardBoxData();
}

void EvolutionMainCardCanvas::onEvolve() {
    const Ref<CardItemData> card = cardIn(*_mainBox);
    if (!card)
        return;
    // Switched off before the request goes out, so that a second tap cannot ask for another
    // evolution; the view switches it on again on news from the model.
    _btnEvolution->setEnabled(false);
    dispatchEventWith("EvolutionCardRequest", true, card->id);
}

}
