/*
 * Gathers the message tables of all groups into one and looks up the function that answers a
 * message. The groups are joined at the first lookup, and a type that two of them claim ends that
 * lookup with an exception. A new group has to be entered in the list below, or its messages find
 * no handler.
 */
#include "sandbox/messages/Messages.h"

#include <stdexcept>

namespace sandbox {

namespace {

/// Two answers to one message would be a slip that nobody hears of.
Handlers allHandlers() {
    // Each entry is copied from its group. `emplace` doesn't overwrite, so its second result tells
    // whether the type was already taken by an earlier group.
    Handlers all;
    // clang-format off
    for (const Handlers* const group : {
             &academyMessages,
             &achievementMessages,
             &activityMessages,
             &adventureMessages,
             &alchemyMessages,
             &aquariumMessages,
             &arenaMessages,
             &arenaRewardMessages,
             &arenaStandingMessages,
             &awakeningMessages,
             &bagMessages,
             &battleMessages,
             &campaignMessages,
             &caravanMessages,
             &cardPackMessages,
             &cityMessages,
             &dailyChestMessages,
             &deckMessages,
             &defenceMessages,
             &drawMessages,
             &dungeonMessages,
             &elixirMessages,
             &entryMessages,
             &forgeMessages,
             &gemMineMessages,
             &guildMessages,
             &guildSupplyMessages,
             &guildWarMessages,
             &leaderboardMessages,
             &levyRaceMessages,
             &loginRewardMessages,
             &lotteryMessages,
             &loveLetterMessages,
             &luckShopMessages,
             &mailMessages,
             &peopleMessages,
             &petMessages,
             &petShopMessages,
             &rankedArenaMessages,
             &roomMessages,
             &sapphireRaceMessages,
             &shopTabMessages,
             &silverMineMessages,
             &skyCityMessages,
             &smithyMessages,
             &starMessages,
             &tallyMessages,
             &taskMessages,
             &tokenRankingMessages,
             &towerMessages,
             &treasureHuntMessages,
             &vipMessages,
             &wishingWellMessages,
         })
        // clang-format on
        for (const auto& [type, handler] : *group)
            if (!all.emplace(type, handler).second)
                throw std::logic_error("Two functions answer " + type.text());
    return all;
}

}

Handler handlerOf(MessageType type) {
    // Built at the first call and kept. A global table could be filled before the groups from
    // other sources exist, as their order of construction is not fixed; for the same reason this
    // must not be called while globals are still being set up.
    static const Handlers all = allHandlers();
    const auto found = all.find(type);
    // Null means that nobody answers this type, so the caller has to check before calling.
    return found == all.end() ? nullptr : found->second;
}

}
