/*
 * Draws the exchange of stars for cards as one row for each chapter, with that chapter's cards
 * side by side. An exchange climbs in two steps: the card's cell tells its cid, and the row adds
 * the chapter's id and sends both on. The flag of an offer decides whether the card and price are
 * seen, what the button says and whether it works.
 */
#include "modules/map/stars/SetStarItemRenderer.h"

#include "data/DataManager.h"
#include "engine/lists/LinearLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

void SetStarCardItemRenderer::initialize() {
    _card = put(*this, make<TapCardItemRenderer>(), 0, 0);
    _card->addEventListener(ControlsEvent::TAP, this, [this](const Value& card) {
        // After a scroll it is no tap.
        if (touchId() >= 0 && !card.isNull())
            CardTip::show(card);
    });
    _price = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), 0, 148);
    _star = putPicture(*this, "map/big-star", "modulesUI", 0, 146);
    _star->setSize(28, 28);
    // The offer is read at the tap, as the cell may hold another one by then.
    const auto exchange = [this] { dispatchEventWith("exchange", data().as<ChangeCardInfoVO>()->cid); };
    _btnExchange = putButton(*this, CustomButton::YELLOW40, {}, {this, exchange});
    _btnExchange->setWidth(width());
    _btnExchange->setY(178);
    setQuickHitArea(false);
}

void SetStarCardItemRenderer::commitData() {
    const auto offer = data().as<ChangeCardInfoVO>();
    if (!offer)
        return;
    const bool isHidden = offer->flag == ChangeCardInfoVO::Hidden;
    // A hidden offer gets an empty value, which the tap handler above checks for, so no tip opens.
    _card->setData(isHidden ? Value() : Value(DataManager::getCardByID(offer->cid)));
    _price->setVisible(!isHidden);
    _star->setVisible(!isHidden);
    _price->setText(text("map_starCost") + std::to_string(offer->p));
    _price->validate();
    // Price and star are centred as a pair: a price 60 wide, a gap of 4 and the star's 28 make 92.
    // The price is validated before this because its width depends on the new text.
    _price->setX(centered(width(), _price->width() + _star->width() + 4));
    _star->setX(_price->x() + _price->width() + 4);
    _btnExchange->setLabel(text("map_starState" + std::to_string(offer->flag)));
    // In any other state the label still tells why, but the button does nothing.
    _btnExchange->setEnabled(offer->flag == ChangeCardInfoVO::Available);
}

void SetStarItemRenderer::initialize() {
    _chapter = put(*this, make<CustomLabel>(CustomLabel::FONT32_BOLD), 10, 84);
    _cards = putList<SetStarCardItemRenderer>(*this, make<HorizontalLayout>(30), {120, 4, width() - 120, 222});
    _cards->setScrollBarDisplay(ScrollBarDisplay::None);
    // The list makes its cells itself, so the row listens to each one as it is added.
    _cards->addEventListener("cellAdded", this, [this](const Ref<ListCell>& cell) {
        cell->addEventListener("exchange", this, [this](std::int32_t card) {
            // Taken from the row's data when the event comes, so it is right even after the row
            // was given another chapter.
            const std::int32_t chapter = data().as<MapChangeListVO>()->map_id;
            dispatchEventWith("exchange", true, Value::dictionary({{"map_id", chapter}, {"cid", card}}));
        });
    });
    const Ref<Image> line = putPicture(*this, "collect/line", "modulesUI", 0, height() - 6);
    line->setWidth(width());
    setQuickHitArea(false);
}

void SetStarItemRenderer::commitData() {
    const auto offers = data().as<MapChangeListVO>();
    if (!offers)
        return;
    const Ref<WorldMapData> chapter = DataManager::getWorldMapByID(offers->map_id);
    // A chapter that the tables do not know leaves the prefix alone.
    _chapter->setText(text("map_NO.") + (chapter ? chapter->setStarName : ""));
    _cards->setDataProvider(make<Collection>(offers->card_list));
}

}
