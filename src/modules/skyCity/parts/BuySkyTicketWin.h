#pragma once

#include "ui/shop/TradePopup.h"

namespace game {

/// Sells a revive to whoever has none left. It stays open until its owner knows that one was bought.
///
/// Event: "buyTicket".
class BuySkyTicketWin : public TradePopup {
public:
    void setData(std::int32_t price);

protected:
    void buy() override { dispatchEventWith("buyTicket"); }
};

}
