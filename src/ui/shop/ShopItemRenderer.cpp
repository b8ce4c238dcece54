/*
 * Draws one offer as a row. `initialize` creates a cell for each kind of goods, stacked in the
 * same place, and `commitData` shows the one that fits the offer, so a row can be reused for
 * another kind. Taps on a cell lead to `showTip`. The button sends a bubbling event with the
 * offer's record and leaves the purchase to whoever listens above.
 */
#include "ui/shop/ShopItemRenderer.h"

#include "ui/controls/Centering.h"
#include "ui/text/Amount.h"
#include "ui/tips/CardTip.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

constexpr Rectangle pictureArea{0, 0, 110, 148};
constexpr double textLeft = 125;

}

ShopItemRenderer::ShopItemRenderer() {
    setSize(290, 160);
    setQuickHitArea(false);
}

void ShopItemRenderer::initialize() {
    _casMain = make<Canvas>();
    _casMain->setSize(width(), height());
    addChild(_casMain);
    // Needs `_casMain`, and runs before the labels are added so that the pictures lie beneath
    // them.
    addPictures();

    _clGoodsName = make<CustomLabel>(CustomLabel::FONT20);
    _clGoodsName->setWordWrap(true);
    _clGoodsName->setSize(158, 45);
    _clGoodsName->setX(textLeft);
    _casMain->addChild(_clGoodsName);
    _lblNeedLv = make<CustomLabel>(CustomLabel::FONT20);
    _lblNeedLv->setMarkup(true);
    _lblNeedLv->setPosition(textLeft, 70);
    _casMain->addChild(_lblNeedLv);
    _clGoodsCost = make<CustomLabel>(CustomLabel::FONT20);
    _clGoodsCost->setVisible(false);
    _casMain->addChild(_clGoodsCost);

    _btnGoodsBuy = make<CustomButton>(CustomButton::BLUE48);
    _btnGoodsBuy->setPosition(textLeft, 100);
    _btnGoodsBuy->setLabel(text("map_buy"));
    // The handler is virtual, so a subclass that overrides it gets the button's taps without
    // listening again.
    _btnGoodsBuy->addEventListener("triggered", this, &ShopItemRenderer::confirmBuyItemHandler);
    _casMain->addChild(_btnGoodsBuy);
}

void ShopItemRenderer::addPictures() {
    ResourceManager& assets = ResourceManager::instance();
    _ftcCardItem = make<Container>();
    _ftcCardItem->setPosition(10, 6);
    _casMain->addChild(_ftcCardItem);
    // Takes plain images and cells alike. The cast finds the cells, and those get the tap
    // listener; it has to sit on each cell because their "Tap" does not bubble. The images serve
    // as background.
    const auto add = [this](const auto& picture) {
        centerIn(*picture, pictureArea);
        _ftcCardItem->addChild(picture);
        if (dynamic_cast<BaseListItemRenderer*>(static_cast<DisplayObject*>(picture.get())))
            picture->addEventListener(ControlsEvent::TAP, this, &ShopItemRenderer::showTip);
        return picture;
    };
    _imgGrayBg = add(make<Image>(assets.getTexture("default", "cardParts")));
    _imgBg = add(make<Image>(assets.getTexture("unlock-bg", "items")));
    _cardItemRenderer = add(make<TapCardItemRenderer>());
    _equipItemRenderer = add(make<TapItemItemRenderer>());
    _petItemRenderer = add(make<TapPetItemRenderer>());
}

void ShopItemRenderer::commitData() {
    const Ref<TowerShopItemData> offer = dataVO();
    // Without an offer the kind is 0, which matches no `Kind`: the three cells are hidden and the
    // empty backgrounds remain. Texts and button then keep their last state.
    const int kind = offer ? offer->shop_type : 0;
    _cardItemRenderer->setVisible(kind == TowerShopItemData::CARD);
    _equipItemRenderer->setVisible(kind == TowerShopItemData::ITEM);
    _petItemRenderer->setVisible(kind == TowerShopItemData::PET);
    _imgGrayBg->setVisible(kind != TowerShopItemData::CARD);
    _imgBg->setVisible(kind != TowerShopItemData::CARD);
    if (!offer)
        return;

    // All three cells are set, also those that are hidden. `ShopOffers::fill` looks up just the
    // record that belongs to `shop_type`, so a reused row passes on null for the others instead of
    // keeping goods of an earlier offer.
    _cardItemRenderer->setData(offer->cardItemData);
    _equipItemRenderer->setData(offer->equipItemData);
    _petItemRenderer->setData(offer->petItemData);
    // Stays empty when the record of the goods is null, which also clears the name of an earlier
    // offer.
    std::string name;
    if (kind == TowerShopItemData::CARD && offer->cardItemData)
        name = offer->cardItemData->name;
    else if (kind == TowerShopItemData::ITEM && offer->equipItemData)
        name = offer->equipItemData->item_name;
    else if (kind == TowerShopItemData::PET && offer->petItemData)
        name = offer->petItemData->pet_name;
    _clGoodsName->setText(name);

    const bool needsLevel = offer->need_lv > 0;
    // The name moves up by 5 when the line with the required level is shown below it.
    _clGoodsName->setY(needsLevel ? 10 : 15);
    _lblNeedLv->setVisible(needsLevel);
    _lblNeedLv->setText(text("tower_daojuxianzhi") + formatRequiredLevel(offer->need_lv));
    // From here on the price replaces the "map_buy" label that `initialize` has set.
    _btnGoodsBuy->setLabel(formatAmount(offer->need_money, shopPrice));
}

void ShopItemRenderer::showTip() {
    // The cell reports a tap wherever the touch ends, so it cannot tell a tap from a scroll. The
    // row's own `touchId` decides: below 0 it no longer follows a touch, and no tip opens.
    const Ref<TowerShopItemData> offer = dataVO();
    // The touch may have scrolled the list.
    if (!offer || touchId() < 0)
        return;
    if (offer->shop_type == TowerShopItemData::CARD)
        CardTip::show(offer->cardItemData);
    else if (offer->shop_type == TowerShopItemData::ITEM)
        ItemTip::show(offer->equipItemData);
    else
        PetTip::show(offer->petItemData);
}

void ShopItemRenderer::confirmBuyItemHandler() {
    // The name is read from the label, so the purchase dialog repeats what the row shows, whatever
    // the kind.
    if (const Ref<TowerShopItemData> offer = dataVO())
        dispatchEventWith("confirmBuyItem", true,
                          Value::dictionary({{"item_id", offer->item_id},
                                             {"shop_type", offer->shop_type},
                                             {"need_money", offer->need_money},
                                             {"name", _clGoodsName->text()}}));
}

}
