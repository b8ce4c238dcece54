#include "AskedWorld.h"
#include "sandbox/battle/Match.h"

using namespace engine;
using namespace game;

namespace {

struct TowerTest : AskedWorld {
    /// The first of the enemy's soldiers to join on this floor, always from the same three cards.
    Value guardOf(int floor) {
        constexpr int upstairs = 205002;
        constexpr int soldier = 415;
        world.state.set("tower.enemies", upstairs);
        world.state.set("tower.floor", floor);
        world.state.set("tower.tickets", 1);
        world.state.set("tower.isClimbing", 0);
        EXPECT_EQ(ask(TowerCmd::FIGHT_TOWER_NPC, R"({"floor_id": )" + std::to_string(floor) + '}')["result"].toInt(),
                  1);
        ask(BattleCmd::LOAD_END);
        ask(BattleCmd::USER_SHUFFLE, R"({"a2": false})");
        world.battle->decide();
        for (const sandbox::Message& message : world.reports.back().messages)
            if (message.type == BattlePushCmd::BATTLE_ACTION)
                for (const Value& event : message.value["list"].asArray()->items)
                    if (const Value& unit = event["ak_list"][0];
                        unit["action"].toInt() == 0 && unit["id"].toInt() == soldier && unit["userid"].toInt() < 0)
                        return unit;
        ADD_FAILURE() << "nobody came";
        return {};
    }
};

TEST_F(TowerTest, GuardsAreStrongerOnHigherFloors) {
    const Value below = guardOf(1);
    const Value above = guardOf(50);
    EXPECT_GE(above["hp"].toInt(), 3 * below["hp"].toInt());
    EXPECT_GE(above["ak_demage"].toInt(), 3 * below["ak_demage"].toInt());
}

}
