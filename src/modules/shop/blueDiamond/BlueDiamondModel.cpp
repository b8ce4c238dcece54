/*
 * Fills the sapphire tab's offers straight from the reply. Opening and buying are the base's
 * requests, sent with this tab's own messages.
 */
#include "modules/shop/blueDiamond/BlueDiamondModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"

namespace game {

void BlueDiamondModel::initialize() {
    addService("open", CardSetCmd::BLUE_OPEN_SHOP, &BlueDiamondModel::onOffers);
    addService("buy", CardSetCmd::BLUE_BUY_SHOP, &BlueDiamondModel::onBought, {.once = "open"});
}

void BlueDiamondModel::onOffers(const Value& reply) {
    // The balance passed along is the one that BlueDiamondView shows.
    allShopItemCollection()->fill(reply["shopListVO"], DataManager::userData->gold_ticket);
}

}
