#include "sandbox/messages/Guild.h"

#include "AskedWorld.h"
#include "sandbox/messages/Bag.h"

using namespace engine;
using namespace game;

namespace guild = sandbox::guild;

namespace {

struct GuildTest : AskedWorld {
    void join() { guild::join(world, world.state.get("guild.families.8"), guild::Member); }
    Dictionary& tech(guild::Tech id) { return *world.state.find("guild.own.techs", "tid", static_cast<int>(id)); }
};

TEST_F(GuildTest, TechsHelpTheMembers) {
    const auto sweep = [this] {
        return ask(MapCmd::PRE_FAST_BATTLE, R"({"hero_order_id": 162001, "type_army": 1})")["quickRewardListVO"];
    };
    const Value alone = sweep();
    const sandbox::bag::Prowess own = sandbox::bag::prowess(world);
    join();
    for (const guild::Tech id : {guild::Attack, guild::Defence, guild::Silver, guild::Experience})
        tech(id).set("lv", 10);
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
    tech(guild::Silver).set("cur", need - 50);
    EXPECT_NE(ask(CorpsCmd::FAMILY_DEVOTE_TECH, R"({"tid": 501, "type": 1})")["result"].toInt(), 0);
    EXPECT_EQ(tech(guild::Silver).get("lv").toInt(), 6);
    EXPECT_EQ(tech(guild::Silver).get("cur").toInt(), 150) << "what the level did not need";

    ask(CorpsCmd::GET_OUT_FAMILY);
    EXPECT_FALSE(guild::own(world));
    join();
    EXPECT_EQ(tech(guild::Silver).get("lv").toInt(), 6);
    EXPECT_EQ(ask(CorpsCmd::FAMILY_DEVOTE_TECH, R"({"tid": 501, "type": 1})")["result"].toInt(), 0)
        << "once a day all the same";
}

}
