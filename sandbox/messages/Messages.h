#pragma once

#include "sandbox/World.h"

namespace sandbox {

/// Answers one message type. It may change the state, and returns the reply, or nothing when the reply stands in
/// `replies/`.
using Handler = engine::Value (*)(World& world, const engine::Value& request);
using Handlers = std::map<MessageType, Handler>;
/// Stands in a table for what `replies/` answers alone.
constexpr Handler inReplies = nullptr;

/// One table for each group of features, in the file of the same name. Each is named here and in `Messages.cpp`.
extern const Handlers entryMessages;
extern const Handlers cityMessages;
extern const Handlers dailyChestMessages;
extern const Handlers deckMessages;
extern const Handlers academyMessages;
extern const Handlers activityMessages;
extern const Handlers alchemyMessages;
extern const Handlers awakeningMessages;
extern const Handlers luckShopMessages;
extern const Handlers forgeMessages;
extern const Handlers battleMessages;
extern const Handlers campaignMessages;
extern const Handlers peopleMessages;
extern const Handlers mailMessages;
extern const Handlers petMessages;
extern const Handlers petShopMessages;
extern const Handlers taskMessages;
extern const Handlers achievementMessages;
extern const Handlers roomMessages;
extern const Handlers dungeonMessages;
extern const Handlers arenaMessages;
extern const Handlers arenaStandingMessages;
extern const Handlers arenaRewardMessages;
extern const Handlers drawMessages;
extern const Handlers towerMessages;
extern const Handlers rankedArenaMessages;
extern const Handlers defenceMessages;
extern const Handlers leaderboardMessages;
extern const Handlers bagMessages;
extern const Handlers cardPackMessages;
extern const Handlers shopTabMessages;
extern const Handlers vipMessages;
extern const Handlers smithyMessages;
extern const Handlers guildMessages;
extern const Handlers guildWarMessages;
extern const Handlers guildSupplyMessages;
extern const Handlers lotteryMessages;
extern const Handlers loginRewardMessages;
extern const Handlers silverMineMessages;
extern const Handlers levyRaceMessages;
extern const Handlers sapphireRaceMessages;
extern const Handlers loveLetterMessages;
extern const Handlers wishingWellMessages;
extern const Handlers gemMineMessages;
extern const Handlers treasureHuntMessages;
extern const Handlers tokenRankingMessages;
extern const Handlers elixirMessages;
extern const Handlers tallyMessages;
extern const Handlers adventureMessages;
extern const Handlers caravanMessages;
extern const Handlers skyCityMessages;
extern const Handlers starMessages;
extern const Handlers aquariumMessages;

/// What answers this type; null when no function does.
Handler handlerOf(MessageType type);

}
