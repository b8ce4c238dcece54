/*
 * Fills the trade popup with the texts for buying a revive and appends the price to its label.
 */
#include "modules/skyCity/parts/BuySkyTicketWin.h"

namespace game {

void BuySkyTicketWin::setData(std::int32_t price) {
    show({.desc = text("skyCity_buyTicketDesc"),
          .price = text("skyCity_price") + std::to_string(price),
          .confirm = text("skyCity_confirmBuy"),
          .btnLabel = text("skyCity_queding"),
          .closeLabel = text("skyCity_quxiao")});
}

}
