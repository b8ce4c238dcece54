#pragma once

#include "ui/rewards/Currency.h"

namespace game {

/// Gathers what the player has received, for a reward list. What no table knows is left out.
struct ReceivedGoods {
    std::vector<Value> goods;
    CurrencyAmounts amounts;

    /// The codes are those of used items and claimed rewards.
    void add(const BaseAwardData& award);
    void addCard(std::int32_t id, std::int32_t copies = 1);
    void addItem(std::int32_t id, std::int32_t count);
    /// In the reward list of the whole game.
    void show() const;
};

}
