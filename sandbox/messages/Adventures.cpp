#include "sandbox/messages/Adventures.h"

#include "sandbox/messages/Messages.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

/// The reply itself stands in `replies/`.
Value tellNews(World& world, const Value&) {
    std::vector<Value>& flags = world.state.list("player.adventure_flag");
    flags.at(0) = adventures::hasCaravanNews(world) ? 1 : 0;
    flags.at(1) = adventures::hasSkyCityTries(world) ? 1 : 0;
    flags.at(3) = adventures::hasStarResults(world) ? 1 : 0;
    flags.at(4) = adventures::hasFishNews(world) ? 1 : 0;
    return {};
}

}

const Handlers adventureMessages = {{AdventureCmd::GET_ADV_TYPE, tellNews}};

}
