/*
 * Shows a shop offer with the chip it costs on the buy button, and announces a purchase with the
 * data that the shop window needs to confirm it.
 */
#include "modules/astrology/items/AstrologyShopItemRenderer.h"

#include "core/ResourceManager.h"
#include "modules/astrology/AstrologyRecords.h"

namespace game {

void AstrologyShopItemRenderer::commitData() {
    PricedItemRenderer::commitData();
    const auto offer = data().as<AstrologyItemData>();
    if (!offer)
        return;
    // The type is also the name of the picture: "piece2" loads "divination/piece2".
    const auto chip = make<Image>(getTexture("divination/" + offer->type, "modulesUI4"));
    chip->setSize(32, 32);
    btnGoodsBuy()->setIcon(chip);
}

/// The server knows an offer by its card. Only an item goes by its own number.
void AstrologyShopItemRenderer::confirmBuyItemHandler() {
    const auto offer = data().as<AstrologyItemData>();
    if (!offer)
        return;
    // ChipShopWin looks up the player's chips by "type", and later sends "item_id" to the server
    // as "cid".
    dispatchEventWith("confirmBuyItem", true,
                      Value::dictionary({{"item_id", offer->cardItemData ? offer->cardItemData->id : offer->item_id},
                                         {"shop_type", offer->shop_type},
                                         {"need_money", offer->need_money},
                                         {"type", offer->type},
                                         {"name", _clGoodsName->text()}}));
}

}
