#pragma once

#include "sandbox/World.h"

/// Shops that take one currency for everything.
namespace sandbox::shop {

struct Currency {
    /// Where the state has what the player owns of it.
    const char* balance;
    const char* name;
};
constexpr Currency honour = {"player.sum_score", "honor"};
constexpr Currency medals = {"player.medal", "medals"};
constexpr Currency garnets = {"player.gold", "garnets"};
constexpr Currency sapphires = {"player.gold_ticket", "sapphires"};
constexpr Currency tokens = {"tower.tokens", "tokens"};

/// Sells as many as the request wants and replies to it. The offer is {shop_type, item_id, need_money}, with a type of
/// 1 for cards, and `need_lv` where that matters; null when there is none.
engine::Value sell(World& world, const engine::Value& offer, const engine::Value& request, const Currency& currency,
                   std::string_view thanks);

}
