#pragma once

#include "ui/rewards/Currency.h"

namespace game {

/// Of rewards that are told by number.
enum class RewardKind { Silver = 1, Card, Item, Medals };

/// Gathers what the player has received, for a reward list. What no table knows is left out.
struct ReceivedGoods {
    std::vector<Value> goods;
    CurrencyAmounts amounts;

    /// A reward as tables and messages list it.
    void add(const BaseAwardData& award);
    /// What a used item or a quest has given. The server has codes of its own for that.
    void addGranted(const BaseAwardData& award);
    /// A reward that is told by number. Only cards and items have an id.
    void add(RewardKind kind, std::int32_t id, std::int32_t count);
    void addCard(std::int32_t id, std::int32_t copies = 1);
    void addItem(std::int32_t id, std::int32_t count);
    void addPet(std::int32_t id);
    /// In the reward list of the whole game.
    void show() const;
};

}
