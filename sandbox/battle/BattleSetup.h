#pragma once

#include "sandbox/battle/Script.h"

#include <functional>

namespace sandbox {

/// Gives the player what he has won, and makes the message that tells him.
using Reward = std::function<Message(World& world, bool hasWon)>;

/// What a feature says about the battle that it starts.
struct BattleSetup {
    /// Tells clients the kind of battle: "BTMAP_" for the campaign, "BTROOM_", "BTDUBLROOM_", "BTFUBEN_",
    /// "BTSTOREBOX_", "BTBOSS_" or "BTTOWER_". A number of its own is added.
    std::string key = "BTMAP_";
    /// Scene that a resumed battle has; the one of a new battle is the client's choice.
    int background = 0;
    int rows = 3;
    std::vector<Participant> attackers;
    std::vector<Participant> defenders;
    Reward reward;
    /// The player record's `fight_flag` while the battle lasts: to which room a returning player belongs.
    int fightFlag = 2;
    /// Seconds for each turn; 0 for no clock.
    int countDown = 60;
    bool offersShuffle = true;
    /// Talks are shown as battleStory.xml has them.
    bool hasStory = false;
    /// Battles differ all the same: the number in the key is added to this, too.
    unsigned seed = 0;
    std::optional<Script> script;
};

/// The signed-in player with his current deck, or with another one.
Participant playerFighter(World& world);
Participant playerFighter(World& world, const engine::Dictionary& deck);
/// The enemy of a campaign stage at a difficulty from 1 to 3.
Participant stageFighter(World& world, int stage, int difficulty);
/// The cards of a deck one by one, from entries {cid, num}.
std::vector<Card> readDeck(World& world, const engine::Value& cards);
/// A pet of pet.xml as other people have them, with a few skills; none for 0.
Pet readPet(World& world, int kind);

/// A battle as the files of `battles/` describe it. Its `friends` and `enemies` are those of stages, who may have
/// another `name` and `health` and look like another `card`.
BattleSetup readBattle(World& world, const engine::Value& description);
/// The one in the file of that name.
BattleSetup readBattle(World& world, const std::string& name);

}
