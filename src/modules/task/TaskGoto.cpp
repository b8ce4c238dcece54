/*
 * Turns a task's link into an open screen. The part before "|" is looked up in a table of
 * destinations; where the entry has a prepare function, it gets the optional number after "|" and
 * runs before the module opens, mostly to leave settings in the shared FeatureLinks.
 */
#include "modules/task/TaskGoto.h"

#include "core/ModuleManager.h"
#include "data/FeatureLinks.h"
#include "engine/base/Strings.h"
#include "ui/hud/ScrollTip.h"

#include <algorithm>
#include <array>
#include <optional>

namespace game {

namespace {

using Argument = std::optional<std::int32_t>;

// Without a chapter the newest map is asked for and mapId keeps its former value.
void prepareMap(const Argument& chapter) {
    FeatureLinks& links = FeatureLinks::current();
    links.mapOpening = chapter ? FeatureLinks::MapOpening::Chapter : FeatureLinks::MapOpening::Newest;
    links.mapId = chapter.value_or(links.mapId);
}

// No number means 0, the choice; 3 and 4 both lead to the rewards. A negative number turns into a
// huge unsigned one, so it fails the range check like 5 does and leaves the setting alone.
void prepareArena(const Argument& mode) {
    using Opening = FeatureLinks::RankArenaOpening;
    constexpr std::array openings = {Opening::Choice, Opening::Ladder, Opening::Encounter, Opening::Rewards,
                                     Opening::Rewards};
    const auto number = static_cast<std::size_t>(mode.value_or(0));
    if (number < openings.size())
        FeatureLinks::current().rankArenaOpening = openings[number];
}

// A link without a number compares unequal to 2, so it also resets a flag left by an earlier link.
void prepareDecks(const Argument& mode) {
    constexpr int deckList = 2;
    FeatureLinks::current().isDeckListOpening = mode == deckList;
}

void prepareDungeons(const Argument&) {
    ScrollTip::instance().hide();
}

/// A screen that tasks lead to, and what is set before it opens.
struct Destination {
    std::string_view key;
    const char* module;
    void (*prepare)(const Argument& argument) = nullptr;
};
// Key and module name are separate because they can differ, as "cardSet" and "CardSet" do.
constexpr Destination destinations[] = {
    {"map", "map", prepareMap},
    {"role", "role"},
    {"amining", "amining"},
    {"shop", "shop"},
    {"rankArena", "rankArena", prepareArena},
    {"copy", "copy", prepareDungeons},
    {"alchemy", "alchemy"},
    {"smithy", "smithy"},
    {"cardSet", "CardSet", prepareDecks},
    {"mail", "mail"},
    {"setting", "setting"},
    {"chat", "chat"},
    {"tower", "tower"},
    {"task", "task"},
};

}

void TaskGoto::go(const std::string& link) {
    const std::vector<std::string> parts = split(link, "|");
    const auto destination = std::ranges::find(destinations, parts.front(), &Destination::key);
    if (destination == std::end(destinations))
        return;
    if (destination->prepare)
        destination->prepare(parts.size() > 1 ? Argument(Value(parts[1]).toInt()) : std::nullopt);
    ModuleManager::openByName(destination->module);
}

}
