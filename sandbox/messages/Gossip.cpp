/*
 * Invents log lines about rivals and keeps them in the state under the event's name. Reading a log
 * fills it up to 34 lines first, and adding to it cuts it at 40.
 */
#include "sandbox/messages/Gossip.h"

#include "engine/base/Strings.h"
#include "sandbox/messages/Rivals.h"

#include <algorithm>

using namespace engine;

namespace sandbox::gossip {

namespace {

constexpr std::size_t longest = 40;
// Must not exceed longest: add() would cut the log below this length again, and the loop in log()
// would not end.
constexpr std::size_t past = 34;

Value somebody(World& world) {
    // Has no divisor in common with their number, so that everybody gets a turn.
    constexpr std::size_t stride = 37;
    const auto turn = static_cast<std::size_t>(world.state.add("turns.gossip", 1));
    return rivals::find(world, rivals::ids()[turn * stride % rivals::count]).name;
}

}

void add(World& world, const std::string& event) {
    const std::string saying = world.state.next(event + ".sayings").text();
    std::vector<Value>& lines = world.state.list(event + ".log");
    // The two names come from consecutive turns, so they belong to different rivals.
    lines.insert(lines.begin(), fillPlaceholders(saying, {somebody(world), somebody(world)}));
    lines.resize(std::min(lines.size(), longest));
}

const std::vector<Value>& log(World& world, const char* event) {
    const std::vector<Value>& lines = world.state.list(std::string(event) + ".log");
    while (lines.size() < past)
        add(world, event);
    return lines;
}

}
