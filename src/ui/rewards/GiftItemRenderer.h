#pragma once

#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/tips/ItemTip.h"

namespace game {

/// A reward with its full amount. An item's tip has a button to close it.
class GiftItemRenderer : public BaseAwardItemRenderer {
protected:
    std::string countText(std::int32_t num) const override { return "×" + std::to_string(num); }
    void onClickItemHandler() override {
        if (isTapped())
            ItemTip::show(item->data());
    }
};

}
