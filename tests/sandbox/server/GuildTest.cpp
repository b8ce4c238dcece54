/*
 * Checks what belonging to a guild changes for the player: techs that raise rewards and prowess,
 * gifts to techs, the depot of a founded legion and the cap on gathered score. Most tests join a
 * family from the state and then set tech levels or scores directly, so that one request or
 * contribution reaches the case in question.
 */
#include "sandbox/messages/Guild.h"

#include "AskedWorld.h"
#include "sandbox/messages/Bag.h"

using namespace engine;
using namespace game;

namespace guild = sandbox::guild;

namespace {

struct GuildTest : AskedWorld {
    void join() { guild::join(world, world.state.get("guild.families.8"), guild::Member); }
    // Looks in the player's own guild, so join has to come first; what it returns is the entry in
    // the state, and setting it changes the world.
    Dictionary& tech(guild::Tech id) { return *world.state.find("guild.own.techs", "tid", static_cast<int>(id)); }
};

TEST_F(GuildTest, TechsHelpTheMembers) {
    const auto sweep = [this] {
        return ask(MapCmd::PRE_FAST_BATTLE, R"({"hero_order_id": 162001, "type_army": 1})")["quickRewardListVO"];
    };
    // Measured before joining, as the base for the comparisons below.
    const Value alone = sweep();
    const sandbox::bag::Prowess own = sandbox::bag::prowess(world);
    join();
    for (const guild::Tech id : {guild::Attack, guild::Defence, guild::Silver, guild::Experience})
        tech(id).set("lv", 10);
    // Level 10 gives 15 percent more, rounded down: 33 silver become 37, since 3795 / 100 drops
    // the rest.
    EXPECT_EQ(sweep()["silver"].toInt(), alone["silver"].toInt() * 115 / 100);
    EXPECT_EQ(sweep()["exp"].toInt(), alone["exp"].toInt() * 115 / 100);
    const sandbox::bag::Prowess helped = sandbox::bag::prowess(world);
    EXPECT_EQ(helped.health, own.health + 6);
    EXPECT_EQ(helped.heroCritical, own.heroCritical + 6);
    EXPECT_EQ(helped.soldierCritical, own.soldierCritical + 6);
    EXPECT_EQ(helped.soldierDefence, own.soldierDefence + 6);
}

TEST_F(GuildTest, WhatIsGivenStaysAlsoWhenTheGiverLeaves) {
    join();
    const int need = guild::techScoreForLevel(5);
    tech(guild::Silver).set("lv", 5);
    // The gift fills the missing 50 and carries 150 over into level 6, so it is worth 200 in all.
    tech(guild::Silver).set("cur", need - 50);
    EXPECT_NE(ask(CorpsCmd::FAMILY_DEVOTE_TECH, R"({"tid": 501, "type": 1})")["result"].toInt(), 0);
    EXPECT_EQ(tech(guild::Silver).get("lv").toInt(), 6);
    EXPECT_EQ(tech(guild::Silver).get("cur").toInt(), 150) << "what the level did not need";

    ask(CorpsCmd::GET_OUT_FAMILY);
    EXPECT_FALSE(guild::own(world));
    // The level belongs to the family and is found again on return, but leaving does not win a
    // second gift on the same day.
    join();
    EXPECT_EQ(tech(guild::Silver).get("lv").toInt(), 6);
    EXPECT_EQ(ask(CorpsCmd::FAMILY_DEVOTE_TECH, R"({"tid": 501, "type": 1})")["result"].toInt(), 0)
        << "once a day all the same";
}

TEST_F(GuildTest, OnlyTheFirstLegionFindsAFullDepot) {
    world.state.set("player.silver", 200000);
    const auto depot = [this](const char* name) {
        EXPECT_NE(ask(CorpsCmd::CREATE_CORPS,
                      json::write(Value::dictionary({{"family_name", name}})))["actionResult"]["result"]
                      .toInt(),
                  0);
        // Counted before leaving, while the legion is still the player's own.
        const std::size_t size = ask(CorpsCmd::FAMILY_DEPOT)["itemListVO"].size();
        ask(CorpsCmd::GET_OUT_FAMILY);
        return size;
    };
    EXPECT_GT(depot("Two Socks"), 0u);
    EXPECT_EQ(depot("Three Socks"), 0u);
}

TEST_F(GuildTest, NothingIsGatheredBeyondTheLastLevel) {
    guild::join(world, world.state.get("guild.families.2"), guild::Member);
    const auto shown = [this](const char* field) {
        return sandbox::valueAt(ask(CorpsCmd::FAMILY_GET_TECHS), field).toInt();
    };
    ASSERT_EQ(shown("familyVO.level"), 10);
    // States of older versions hold more.
    world.state.set("guild.own.score", 42666);
    guild::contribute(world, tech(guild::Silver), 10);
    // Even a score already far above the limit is brought down to it by the next contribution, so
    // the bar shows full and not overfull.
    EXPECT_EQ(shown("familyVO.allscore"), shown("max_exp"));
}

}
