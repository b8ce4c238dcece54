/*
 * Turns rows of the data tables into cards and tells what a card can do. A skill card takes its
 * one ability and its aim from the active_skill row with the card's own id; a soldier gets an
 * ability for each id in its list of skills. Battle code then asks for abilities by their op,
 * through find and power.
 */
#include "sandbox/battle/Cards.h"

#include "engine/base/Strings.h"

#include <algorithm>
#include <stdexcept>

using namespace engine;

namespace sandbox {

namespace {

constexpr int firstClass = 51;

Aim readAim(const XmlElement& row) {
    // An area of "3,1" is three columns wide and one row high; fewer than two parts make at()
    // throw.
    const auto area = split(row.attribute("area"), ",");
    // Target 1 means enemies alone, 2 friends alone, and other numbers both.
    const int target = row.leadingInt("target");
    return {.columns = Value(area.at(0)).toInt(),
            .rows = Value(area.at(1)).toInt(),
            .hitsEnemies = target != 2,
            .hitsFriends = target != 1,
            .isForHeroes = row.leadingInt("target_type") == 2};
}

}

Ability readAbility(World& world, const std::string& file, int id) {
    const XmlElement row = world.row(file, id);
    return {id, row.attribute("op"), row.leadingInt("power"), row.leadingInt("rounds")};
}

std::pair<int, int> Aim::corner(int column, int row) const {
    // As the player sees it: areas over the whole field stand still, the large square lies around the finger.
    constexpr int wholeWidth = 10;
    constexpr int wholeHeight = 4;
    // An area of 10 by 4 starts at {1, 0} whatever cell is chosen; one of 10 by 1 chosen in row 2
    // starts at {1, 2}.
    if (columns >= wholeWidth)
        return {1, rows >= wholeHeight ? 0 : row};
    // Choosing {5, 2} gives {4, 1}. The corner may lie off the field: row 0 gives -1.
    if (columns == 3 && rows == 3)
        return {column - 1, row - 1};
    return {column, row};
}

// The pointer leads into this card's own list and is valid as long as that list is unchanged.
const Ability* Card::find(std::string_view op) const {
    const auto found = std::ranges::find(abilities, op, &Ability::op);
    return found == abilities.end() ? nullptr : &*found;
}

// A missing ability counts as 0, so that callers can add the result without asking first.
int Card::power(std::string_view op) const {
    const Ability* const ability = find(op);
    return ability ? ability->power : 0;
}

Card readCard(World& world, int id) {
    const XmlElement row = world.row("card", id);
    if (!row)
        throw std::invalid_argument("there is no card " + std::to_string(id));
    Card card{.id = id,
              .quality = row.leadingInt("lv"),
              .wait = row.leadingInt("round"),
              .health = row.leadingInt("hp"),
              .attack = row.leadingInt("damage"),
              .canShoot = row.leadingInt("damage_type") > 1,
              .canStandOnWalls = row.leadingInt("sub_career") == 1,
              .isSkill = row.leadingInt("career") >= firstClass};
    if (card.isSkill) {
        card.abilities = {readAbility(world, "active_skill", id)};
        card.aim = readAim(world.row("active_skill", id));
    } else {
        for (const std::string& skill : split(row.attribute("skills"), ","))
            if (!skill.empty())
                card.abilities.push_back(readAbility(world, "skill", Value(skill).toInt()));
    }
    return card;
}

}
