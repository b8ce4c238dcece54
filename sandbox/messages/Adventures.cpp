/*
 * Renews the badges of the adventure window in `player.adventure_flag` when the client asks for
 * them, each from a level and a question whether there is news.
 */
#include "sandbox/messages/Adventures.h"

#include "data/FeatureLevels.h"
#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

/// The reply itself stands in `replies/`.
Value tellNews(World& world, const Value&) {
    adventures::mark(world);
    return {};
}

}

void adventures::mark(World& world) {
    // Place 2 has no entry here and keeps its value.
    const struct {
        std::size_t place;
        int level;
        bool (*hasNews)(World&);
    } entries[] = {
        {0, FeatureLevels::caravans, hasCaravanNews},
        {1, FeatureLevels::skyCity, hasSkyCityTries},
        {3, FeatureLevels::astrology, hasStarResults},
        {4, FeatureLevels::aquarium, hasFishNews},
    };
    // The level is tested first, so features out of reach are not even asked.
    for (const auto& [place, level, hasNews] : entries)
        world.state.list("player.adventure_flag").at(place) =
            world.state.number("player.level") >= level && hasNews(world) ? 1 : 0;
}

const Handlers adventureMessages = {{AdventureCmd::GET_ADV_TYPE, tellNews}};

}
