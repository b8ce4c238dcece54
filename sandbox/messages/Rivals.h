#pragma once

#include "sandbox/battle/BattleSetup.h"

/// The other players on the ladder of the ranked arena. Each is made from his number alone, the same one every time, so
/// nothing is stored of them but where they stand. The names come from the lists in `sample/ranked-arena.json`.
namespace sandbox::rivals {

constexpr int count = 240;

struct Rival {
    int id = 0;
    std::string name;
    int career = 0;
    int sex = 0;
    int level = 1;
    int winRate = 0;
    /// The wings worn; 0 for none.
    int wings = 0;
};

/// Everybody in the order in which they began.
std::vector<engine::Value> ids();
bool isOne(const engine::Value& id);
Rival find(World& world, const engine::Value& id);
/// Who goes by this name; null for nobody.
engine::Value named(World& world, std::string_view name);

/// A full deck of his own class as {cid, num}, with more stars the higher he has come. Always the same one.
engine::Value deckOf(World& world, const Rival& rival);
Participant fighter(World& world, const Rival& rival);

}
