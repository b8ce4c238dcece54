#pragma once

#include "sandbox/World.h"

/// The guilds, in the state's "guild". Its "families" are all there are, the strongest first: {family_id, family_name,
/// huid, level, max_player, outside_desc, members}, where the members are the ids of all but the player, and the first
/// of them leads unless the player does. "own" is what only members know of the player's: {family_id, inner_desc,
/// score, techs, depot, log, applicants, invited, gifts}; null while he is in none. One that he has left keeps it as
/// its "own".
namespace sandbox::guild {

enum Place { Leader = 1, Deputy = 2, Member = 3 };
enum Tech { Shop = 101, Emblem = 201, Attack = 301, Defence = 401, Silver = 501, Experience = 601 };

/// Somebody who can be in a guild: a rival or a friend.
struct Person {
    int id = 0;
    std::string name;
    int career = 0;
    int sex = 0;
    int level = 1;
};
Person person(World& world, const engine::Value& id);

/// The player's; null while he is in none.
engine::Dictionary* own(World& world);
void join(World& world, const engine::Value& family, Place place);
/// Its members as clients are told of them, by rank. The player is among them.
engine::Value members(World& world);
bool isOfficer(World& world);
/// What a level of the guild, or of one of its techs, needs to become the next one.
int scoreForLevel(int level);
int techScoreForLevel(int level);
/// What is told of the whole guild, wherever it is shown.
engine::Value describe(World& world, const engine::Value& family);

int techLevel(World& world, int tech);
/// What a tech adds for the player, who may be in no guild: points, of which attack and defence have two kinds, or a
/// percentage.
int bonus(World& world, Tech tech, std::size_t kind = 0);
/// So much silver or experience, with what that tech adds.
int raised(World& world, Tech tech, int amount);
/// Brings a tech, and with it the guild, so much further.
void contribute(World& world, engine::Dictionary& tech, int amount);

/// The refusal for whoever asks what only members may know.
engine::Value notAMember();
/// A reply with these fields and a head that says yes.
engine::Value agreed(std::initializer_list<std::pair<std::string_view, engine::Value>> fields = {});
/// Another number below `count` each time.
int chance(World& world, int count);

}

namespace sandbox {

/// Called every few seconds: applications are answered, new people come, and members donate.
void letGuildsLive(World& world);

}
