/*
 * Fights on the floors of the tower to compare the guards and to see that the cards drawn after a
 * victory are paid exactly once. A floor is prepared in the state, begun by message and then
 * decided at once, after which the tests read the battle's report or the pushes. Time passes only
 * as heartbeats, so the tests can wait minutes without sleeping.
 */
#include "AskedWorld.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Bag.h"

#include <functional>

using namespace engine;
using namespace game;

namespace {

struct TowerTest : AskedWorld {
    /// The first of the enemy's soldiers to join on this floor, always from the same three cards.
    Value guardOf(int floor) {
        constexpr int upstairs = 205002;
        constexpr int soldier = 415;
        // The same enemies are set for whichever floor is asked for, so two guards differ by the
        // floor alone. The ticket and the cleared climb let the fight begin again after an earlier
        // one.
        world.state.set("tower.enemies", upstairs);
        world.state.set("tower.floor", floor);
        world.state.set("tower.tickets", 1);
        world.state.set("tower.isClimbing", 0);
        EXPECT_EQ(ask(TowerCmd::FIGHT_TOWER_NPC, R"({"floor_id": )" + std::to_string(floor) + '}')["result"].toInt(),
                  1);
        ask(BattleCmd::LOAD_END);
        ask(BattleCmd::USER_SHUFFLE, R"({"a2": false})");
        world.battle->decide();
        // The last report belongs to the battle just decided. A guard is found by action 0, which
        // is joining, and by a negative userid, which marks the enemy's side.
        for (const sandbox::Message& message : world.reports.back().messages)
            if (message.type == BattlePushCmd::BATTLE_ACTION)
                for (const Value& event : message.value["list"].asArray()->items)
                    if (const Value& unit = event["ak_list"][0];
                        unit["action"].toInt() == 0 && unit["id"].toInt() == soldier && unit["userid"].toInt() < 0)
                        return unit;
        ADD_FAILURE() << "nobody came";
        return {};
    }
    void win(int floor) {
        world.state.set("player.hp", 9000);
        guardOf(floor);
        // The battle ends in decide() and not in an ask(), so its pushes have to be fetched here
        // for the tests to see them.
        pushes = world.takePushes();
    }
    // One heartbeat stands for four seconds, rounded up: wait(25) sends 7 of them and wait(60)
    // sends 15.
    void wait(int seconds) {
        for (int i = 0; i < seconds; i += 4)
            ask(LoginCmd::HEARTBEAT);
    }
    /// They lie among the cards of the fifth floor, where all of the player's are free.
    int sigils() { return sandbox::bag::count(world, 1111057); }
};

TEST_F(TowerTest, GuardsAreStrongerOnHigherFloors) {
    const Value below = guardOf(1);
    const Value above = guardOf(50);
    EXPECT_GE(above["hp"].toInt(), 3 * below["hp"].toInt());
    EXPECT_GE(above["ak_demage"].toInt(), 3 * below["ak_demage"].toInt());
}

TEST_F(TowerTest, WhoeverReadsTheResultForLongStillDraws) {
    win(5);
    const auto roll = std::ranges::find(pushes, CopyCmd::CARD_ROLL_ACTION, &sandbox::Message::type);
    // Stops the test here, since the next line reads through the iterator.
    ASSERT_NE(roll, pushes.end());
    // Copied now because the next ask() replaces the pushes into which the iterator points.
    const std::string key = roll->value["awardKey"].toText();
    ask(LoginCmd::ENTER_GAME);
    wait(5 * 60);
    ask(TowerCmd::OPEN_BABELTOWER);
    wait(25);
    for (const char* const card : {"1", "2", "3"})
        EXPECT_EQ(ask(CopyCmd::COPY_OPEN_FREE_CARD, R"({"x_id": )" + std::string(card) + R"(, "x_pos": )" + card +
                                                        R"(, "x_key": ")" + key + "\"}")["result"]
                      .toInt(),
                  1);
    // The local name hides the method, hence the this->.
    const int sigils = this->sigils();
    wait(60);
    EXPECT_EQ(this->sigils(), sigils) << "nothing comes twice";
}

TEST_F(TowerTest, WhoeverDoesNotDrawGetsWhatIsHisOnce) {
    // Each way leaves the result without drawing a card. Winning floor 6 adds no sigil of its own,
    // as they lie among the cards of the fifth.
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"the draw is over", [this] { ask(TowerCmd::OPEN_BABELTOWER); }},
        {"the line was lost over the result",
         [this] {
             ask(LoginCmd::ENTER_GAME);
             ask(TowerCmd::OPEN_BABELTOWER);
         }},
        {"the next floor is won", [this] { win(6); }}};
    for (const auto& [way, goOn] : ways) {
        // Counted anew for each way, because all of them share one world and the sigils add up.
        const int before = sigils();
        win(5);
        goOn();
        wait(60);
        EXPECT_EQ(sigils(), before + 1) << way;
    }
}

}
