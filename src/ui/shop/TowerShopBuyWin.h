#pragma once

#include "ui/windows/QuantityPopup.h"

namespace game {

/// Asks how many the player wants to buy, from 1 to as many as can be paid. It stays open until its owner closes it or
/// the player leaves.
///
/// Event: "ConfirmOperate" with the offer's record and the count as `num`.
class TowerShopBuyWin : public QuantityPopup {
public:
    TowerShopBuyWin() : QuantityPopup("tower_operate") {}

    const Value& data() const { return _data; }
    /// The record of an offer, whose `name` is shown where it has one; another one starts again at 1.
    void setData(const Value& data);
    /// How much the player has of the shop's currency.
    void setPrice(std::int32_t price);

protected:
    void initialize() override;
    void draw() override;
    void onTapOperate() override;
    /// How many the player can pay.
    std::int32_t most() const override;
    /// What is bought for the number in the field, whatever the player has typed.
    std::int32_t count() const;

    Value _data;
    std::int32_t _price = 0;

private:
    void showTotal();
};

}
