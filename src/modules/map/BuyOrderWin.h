#pragma once

#include "core/SharedObjects.h"
#include "ui/shop/TradePopup.h"

namespace game {

/// Buys stamina, 20 at a time, at a price that rises with each purchase. The city and the campaign open the same one;
/// its requests go through the campaign's model.
class BuyOrderWin : public TradePopup {
public:
    /// The number of the text that says why it is open.
    enum class Reason { Wanted = 0, TooLow = 1 };

    static BuyOrderWin& instance() { return SharedObjects::get<BuyOrderWin>(); }
    void open(Reason reason = Reason::Wanted);
    /// Shows what the next purchase costs after so many.
    void setData(std::int32_t purchases);
    void close() { removeFromParent(); }

protected:
    void draw() override;
    void buy() override;

private:
    void ask();

    Reason _reason = Reason::Wanted;
    /// Empty until the server has told the purchases.
    std::string _price;
};

}
