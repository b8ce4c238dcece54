/*
 * Turns the common shop cell into an offer for medals, with its own price line and a cover for
 * secret goods. The state `open` decides everything in `commitData`: 0 is secret, 1 can be bought,
 * and other values are shown grey.
 */
#include "modules/arena/rewards/BadgeShopItemRenderer.h"

#include "core/FilterManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/text/Amount.h"

namespace game {

void BadgeShopItemRenderer::initialize() {
    ShopItemRenderer::initialize();
    // The y of 0 is provisional; `commitData` sets it for each offer.
    _price = put(*_casMain, make<AddImageLabel>(AddImageLabel::IMAGE_TILED_AND_TEXT_CENTER), _clGoodsName->x(), 0);
    _price->setTextFormat(textFormat(20));

    _secret = make<Container>();
    _ftcCardItem->addChild(_secret);
    // Lies exactly where the grey background of the goods does, and the question mark is centred
    // on it.
    const Ref<Image> back = putPicture(*_secret, "default", "cardParts", _imgGrayBg->x(), _imgGrayBg->y());
    centerIn(*putPicture(*_secret, "sky/unknow", "modulesUI3"), back->bounds());
}

void BadgeShopItemRenderer::commitData() {
    ShopItemRenderer::commitData();
    const Ref<TowerShopItemData> offer = dataVO();
    if (!offer)
        return;
    const bool isSecret = offer->open == 0;
    const bool isForSale = offer->open == 1;
    _secret->setVisible(isSecret);
    // A tip would tell what is hidden.
    _ftcCardItem->setTouchable(!isSecret);
    _ftcCardItem->setFilter(isSecret || isForSale ? nullptr : FilterManager::disabledFilter());
    _price->setText(text("arena_bageXiaoHao") + "#!M# " +
                    (isSecret ? "???" : formatAmount(offer->need_money, shopPrice)));
    // A required level takes a line at 78, so name and price move up to make room for it.
    const bool needsLevel = offer->need_lv > 0;
    _clGoodsName->setY(needsLevel ? 4 : 12);
    _price->setY(needsLevel ? 48 : 66);
    _lblNeedLv->setY(78);
    _btnGoodsBuy->setY(106);
    _btnGoodsBuy->setLabel(text("arena_duihuan"));
    _btnGoodsBuy->setEnabled(isForSale);
}

}
