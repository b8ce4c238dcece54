#pragma once

#include "sandbox/World.h"

/// The draw after a victory in a dungeon or on a floor of the tower.
namespace sandbox::draw {

struct Winner {
    int id = 0;
    std::string name;
    /// Cards that he may turn up without paying.
    int freeDraws = 0;
};

/// Something that may lie under a card: of card.xml, or of item.xml with an amount.
engine::Value card(int id);
engine::Value item(int id, int amount = 1);
constexpr int silver = 1111118;
constexpr int garnets = 1111119;

/// Mixes the 21 cards of these rewards and tells the client. A feature does so from its battle's `reward`, since the
/// client has to know before the battle ends. `bonus` is the silver that was given for fighting as a team.
void mix(World& world, const std::vector<Winner>& winners, const std::vector<engine::Value>& rewards, int bonus = 0);

/// Called every few seconds: the others draw, and in the end everybody has what is his.
void letOthersDraw(World& world);

/// Where the player closes the battle's result himself, the draw is not under way until he has done so.
void wait(World& world);
void begin(World& world);
/// The player's partner has his cards, and is free for the next fight.
bool haveOthersDrawn(const World& world);

}
