/*
 * Counts how often the player mines in a day, turns that count into a bonus percentage, and ranks
 * him against rivals whose counts are worked out from their place. `count` raises the tally and
 * adds packs for the tiers it crosses, `bonus` and `tell` read it, and `open` turns the packs into
 * gifts. They reach the tally through `shifts`, which first clears it on a new day, while packs
 * that were not opened stay.
 */
#include "sandbox/messages/LevyRace.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rivals.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace levyRace {

namespace {

constexpr int mostBonus = 150;
constexpr int rows = 10;

/// How often the player has mined today.
int shifts(World& world) {
    if (isNextDay(world.state, "levy_race.day"))
        world.state.set("levy_race.count", 0);
    return world.state.number("levy_race.count");
}

// Five percent for each time, up to the limit: 12 times give 60, and from 30 times on it stays at
// 150.
int bonusOf(int count) {
    return std::min(mostBonus, 5 * count);
}

/// So much is certain: the others mine, too, and the best of them the most.
int countOf(int place) {
    // Place 0 has 64 and place 9 still has 10, so with ten rows no rival falls to zero or below.
    return 64 - 6 * place;
}

Value standing(const std::string& name, int count) {
    return Value::dictionary({{"nickname", name}, {"col_pro", count}, {"add", bonusOf(count)}});
}

Value tell(World& world, const Value&) {
    const int own = shifts(world);
    std::vector<Value> ranking = {standing(world.state.get("player.playerName").text(), own)};
    for (int place = 0; place < rows; ++place)
        ranking.push_back(
            standing(rivals::find(world, rivals::ids()[static_cast<std::size_t>(7 * place)]).name, countOf(place)));
    // Being stable, the sort leaves the player, who was put in first, ahead of a rival with the
    // same count: with 40 he is fifth, before the rival of place 4.
    std::ranges::stable_sort(ranking, std::greater<>(), [](const Value& row) { return row["col_pro"].toInt(); });
    // Eleven rows were gathered, so the last one drops out. Below 10 that is the player himself,
    // and his numbers then stand only in `userdata`.
    ranking.resize(rows);
    return Value::dictionary({{"actionResult", head(granted)},
                              {"all_rank", Value::array(std::move(ranking))},
                              {"coll_pro", world.state.get("levy_race.tiers")},
                              {"userdata", Value::dictionary({{"col_pro", own},
                                                              {"u_add", bonusOf(own)},
                                                              {"package", world.state.get("levy_race.packs")}})}});
}

/// All packs at once.
Value open(World& world, const Value&) {
    const int packs = world.state.number("levy_race.packs");
    if (packs == 0)
        return refusal("You have no pack. You have a shovel, though.");
    std::vector<Value> found;
    for (int pack = 0; pack < packs; ++pack)
        for (const Value& gift : listOf(world.state.next("levy_race.contents")))
            found.push_back(gift);
    world.state.set("levy_race.packs", 0);
    gifts::give(world, found);
    return Value::dictionary({{"actionResult", head(granted)}, {"returnItemVO", Value::array(std::move(found))}});
}

}

int bonus(World& world) {
    return bonusOf(shifts(world));
}

void count(World& world, int times) {
    // Taken before the sum is raised, so that only tiers crossed just now bring packs. From 8,
    // five more times reach 13: a tier at 10 counts, one at 8 had its turn before.
    const int before = shifts(world);
    world.state.add("levy_race.count", times);
    for (const Value& tier : world.state.list("levy_race.tiers"))
        if (tier["count"].toInt() > before && tier["count"].toInt() <= before + times)
            world.state.add("levy_race.packs", tier["num"].toInt());
}

}

const Handlers levyRaceMessages = {{LevyActivityCmd::OPEN_COLL_COUNT, levyRace::tell},
                                   {LevyActivityCmd::OPEN_COLL_PACKAGE, levyRace::open}};

}
