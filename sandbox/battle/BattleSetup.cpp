/*
 * Builds the fighters and the setup of a battle from the data tables, the player's state and JSON
 * descriptions. The signed-in player comes from the state and his deck, enemies from a row of
 * npcInfo, and both end in readCard for their cards. A described battle joins the two: the player
 * leads the attackers, and stage enemies with some traits replaced fill up both sides. The
 * finished setup is plain data apart from the reward callback and the script, which act later,
 * while the battle runs.
 */
#include "sandbox/battle/BattleSetup.h"

#include "engine/base/Strings.h"
#include "engine/formats/Json.h"
#include "engine/storage/Files.h"
#include "sandbox/Home.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Pets.h"

#include <algorithm>
#include <stdexcept>

using namespace engine;

namespace sandbox {

namespace {

/// Those of other people's pets.
constexpr std::array petSkills = {30001, 30002, 30003};

}

std::vector<Card> readDeck(World& world, const Value& cards) {
    std::vector<Card> deck;
    // An entry {cid: 7, num: 3} becomes three equal cards in a row. The card is read once for each
    // entry, even if num is 0, so an unknown cid throws in any case.
    for (const Value& entry : listOf(cards))
        deck.insert(deck.end(), static_cast<std::size_t>(entry["num"].toInt()), readCard(world, entry["cid"].toInt()));
    return deck;
}

Pet readPet(World& world, int kind) {
    // Kind 0 stands for no pet and must return before the table is asked for a row.
    if (kind == 0)
        return {};
    const XmlElement row = world.row("pet", kind);
    Pet pet{.kind = kind,
            .name = row.attribute("pet_name"),
            .level = row.leadingInt("lv"),
            .attack = row.leadingInt("pet_baseatk"),
            .critical = row.leadingInt("pet_cri"),
            .talent = readAbility(world, "petSkill", row.leadingInt("inborn_skill"))};
    // The fixed skills are added to the list, while the inborn one stays apart as the talent.
    for (const int skill : petSkills)
        pet.skills.push_back(readAbility(world, "petSkill", skill));
    return pet;
}

Participant playerFighter(World& world) {
    return playerFighter(world, decks::current(world));
}

Participant playerFighter(World& world, const Dictionary& deck) {
    const Value& player = world.state.get("player");
    const std::string career = player["career_id"].toText();
    const bag::Prowess prowess = bag::prowess(world);
    // The look joins career and sex: "2" and "1" give "2-1". Health and the critical and defence
    // values are those that bag::prowess works out, not fields of the player record.
    return {.id = player["id"].toInt(),
            .name = player["playerName"].toText(),
            .level = player["level"].toInt(),
            .career = career,
            .look = career + '-' + player["sex"].toText(),
            .wings = bag::wings(world),
            .health = prowess.health,
            .heroCritical = prowess.heroCritical,
            .soldierCritical = prowess.soldierCritical,
            .soldierDefence = prowess.soldierDefence,
            .pet = pets::fighter(world),
            .deck = readDeck(world, decks::usable(world, deck.get("kit_card")))};
}

Participant stageFighter(World& world, int stage, int difficulty) {
    const XmlElement row = world.row("npcInfo", stage);
    // The difficulty picks the columns: 2 reads army2, tepylevel_2 and foe_hp2.
    const std::string number = std::to_string(difficulty);
    std::vector<Card> army;
    for (const std::string& id : split(row.attribute(("army" + number).c_str()), ","))
        army.push_back(readCard(world, Value(id).toInt()));
    // Members are initialised in the order written, so the look is taken from the first card
    // before the army is moved into the deck.
    return {.id = -1,
            .name = row.attribute("foe"),
            .level = row.leadingInt(("tepylevel_" + number).c_str()),
            .look = world.row("card", army.front().id).attribute("res"),
            .health = row.leadingInt(("foe_hp" + number).c_str()),
            .deck = std::move(army)};
}

namespace {

/// The enemy of a stage, or whoever stands in for him.
Participant readFighter(World& world, const Value& row) {
    // The stage gives a complete fighter first. The pet is then replaced in any case, but name,
    // look and health change only where the row has a value.
    Participant fighter = stageFighter(world, row["stage"].toInt(), row["difficulty"].toInt());
    fighter.pet = readPet(world, row["pet"].toInt());
    if (!row["name"].isNull())
        fighter.name = row["name"].text();
    if (!row["card"].isNull())
        fighter.look = world.row("card", row["card"].toInt()).attribute("res");
    if (!row["health"].isNull())
        fighter.health = row["health"].toInt();
    return fighter;
}

}

BattleSetup readBattle(World& world, const std::string& name) {
    const auto file = home() / "battles" / (name + ".json");
    const auto description = files::read(file);
    if (!description)
        throw std::runtime_error("there is no battle " + name);
    return readBattle(world, json::parse(*description));
}

BattleSetup readBattle(World& world, const Value& description) {
    BattleSetup setup{.key = description["key"].text(),
                      .background = description["background"].toInt(),
                      .rows = description["rows"].toInt(),
                      .attackers = {playerFighter(world)},
                      .hasStory = description["story"].toBool()};
    // The callback keeps a Value of its own, because it runs when the battle ends and the
    // description may be gone by then.
    if (const Value& reward = description["reward"]; !reward.isNull())
        setup.reward = [reward](World& to, bool hasWon) {
            // Filled once, so that the player is told of the same value that he is given.
            const Value value = to.fill(reward[hasWon ? "won" : "lost"]);
            to.giveReward(value);
            return Message{MessageType(reward["message"].text()), value};
        };
    // One counter serves both sides, which keeps the ids distinct: one friend and two enemies get
    // -1, -2 and -3. They replace the -1 that each has from stageFighter.
    int id = 0;
    for (const auto& [field, side] : {std::pair("friends", &setup.attackers), {"enemies", &setup.defenders}})
        for (const Value& row : listOf(description[field])) {
            side->push_back(readFighter(world, row));
            side->back().id = --id;
        }
    if (const Value& script = description["script"]; !script.isNull()) {
        // A scripted battle has neither clock nor shuffle, so its first turn starts as soon as the
        // client has shown the field.
        setup.script.emplace(world, script);
        setup.countDown = 0;
        setup.offersShuffle = false;
    }
    return setup;
}

}
