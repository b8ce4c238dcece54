/*
 * Builds the gift window once from what the model has gathered: background, glow, cards, items and
 * then the buttons. The glowing pictures lie in one container of their own, so a single blink
 * drives them all. A tap on a card or an item opens its tip. Nothing here is built anew later, so
 * the model must have filled its lists before.
 */
#include "modules/payReward/PayRewardView.h"

#include "core/ResourceManager.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/List.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/PayRewardItemItemRenderer.h"
#include "ui/rewards/TapCell.h"
#include "ui/tips/CardTip.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

constexpr double cardTop = 78;
constexpr double cardGap = 40;
constexpr std::size_t shownCards = 2;
constexpr double itemTop = 246;
constexpr double itemGap = 14;

}

void PayRewardView::initialize() {
    putPicture(*this, "pay-gift-bg", "scene");
    // Added before the cards and items, so the glow lies behind them although its pictures are put
    // in later.
    addChild(_shine);
    _blink->setOn(true);
    addCards();
    addItems();

    const Ref<CustomButton> collect = putButton(*this, CustomButton::RED48, text("payReward_getReward"),
                                                {this, [this] { dispatchEventWith("Collect"); }});
    const Ref<Image> worth = putPicture(*this, "pay/txt_jiazhi", "modulesUI2");
    constexpr double bottom = 372;
    // The picture ends 10 left of the middle and the button starts 10 right of it, which leaves 20
    // between them. The picture is centred on the button's height.
    worth->setPosition(width() / 2 - worth->width() - 10, bottom + centered(collect->height(), worth->height()));
    collect->setPosition(width() / 2 + 10, bottom);
    const Ref<CustomButton> close = putCloseButton(*this, {this, &PayRewardView::hideFirstPayView});
    close->setPosition(width() - 20 - close->width(), 14);
}

void PayRewardView::addShine(const char* picture, const Rectangle& area) {
    putPicture(*_shine, picture, "modulesUI2", area.x, area.y)->setSize(area.width, area.height);
}

void PayRewardView::addCards() {
    constexpr double faceWidth = BaseCardItemRenderer::faceWidth;
    constexpr double faceHeight = BaseCardItemRenderer::faceHeight;
    // The room is always reckoned for two cards and the gap of 40. A single card therefore stands
    // in the left place, not in the middle.
    double x = centered(width(), shownCards * faceWidth + cardGap);
    const std::vector<Ref<CardData>>& cards = model()->arrCard();
    // Further cards are not shown here, though they are still among the rewards.
    for (std::size_t i = 0; i < std::min(cards.size(), shownCards); ++i) {
        // The glow reaches 30 beyond the card on each side, hence 60 more in width and height.
        addShine("pay/pay_card_shine", {x - 30, cardTop - 30, faceWidth + 60, faceHeight + 60});
        const auto face = put(*this, make<TapCardItemRenderer>(), x, cardTop);
        face->setData(cards[i]);
        face->addEventListener(ControlsEvent::TAP, this, [](Event&, const Value& tapped) { CardTip::show(tapped); });
        x += faceWidth + cardGap;
    }
}

void PayRewardView::addItems() {
    constexpr double side = SlotItemRenderer::SIZE;
    const Ref<Collection>& items = model()->allPayRewardItemData();
    // The last item needs no gap after it: three items take 3 * side + 28. The list grows no wider
    // than 700 - 80 = 620.
    const double length = std::min(items->length() * (side + itemGap) - itemGap, width() - 80);
    const auto list = putList<PayRewardItemItemRenderer>(*this, make<HorizontalLayout>(itemGap),
                                                         {centered(width(), length), itemTop, length, side});
    list->addEventListener("itemTapped", this,
                           [](Event&, const Value& item) { ItemTip::show(item, {}, ItemTip::NO_BUTTONS); });
    list->setDataProvider(items);
    constexpr double glow = 16;
    // Only as wide as one item with its margin, so it lights the first one in the list.
    addShine("pay/pay_item_shine", {list->x() - glow, itemTop - glow, side + 2 * glow, side + 2 * glow});
}

}
