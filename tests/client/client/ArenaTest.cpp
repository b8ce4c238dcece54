/*
 * Plays an arena battle whose connection is cut in the middle, and checks that the player gets
 * back into the battle and, after giving up, into the room it was started from.
 */
#include "core/ModuleManager.h"
#include "data/BattleInfoData.h"
#include "data/CityKeys.h"
#include "support/PlayedGame.h"

using namespace game;

namespace {

using ArenaTest = PlayedGame;

TEST_F(ArenaTest, ABattleThatALostLineCutsOffLeadsBackIntoTheRoom) {
    const auto waitForBattle = [this] {
        // Looks up to 600 times with a wait of 0.1 between, 60 in all; the result tells a battle
        // from a timeout.
        for (int i = 0; i < 600 && !BattleInfoData::current().isInBattle; ++i)
            player->wait(0.1);
        return BattleInfoData::current().isInBattle;
    };
    player->tap("play");
    ASSERT_TRUE(player->waitFor("Lantern Week", 60));
    player->wait(0.5);
    player->tap("close");
    // The day's reward waits behind the notices.
    player->wait(1);
    player->tap("close");
    player->wait(0.5);
    player->tap(CityKeys::arena);
    player->wait(1);
    // The right one of the two arenas.
    player->tapAt(740, 594);
    player->wait(1);
    player->tap("Create");
    player->wait(0.5);
    player->tap("OK");
    player->wait(1);
    player->tap("Begin");
    ASSERT_TRUE(waitForBattle());

    player->wait(3);
    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    player->tap("Reconnect");
    player->wait(1);
    ASSERT_TRUE(waitForBattle());
    player->wait(8);
    ModuleManager::getModelByName("battle")->request("giveup");
    ASSERT_TRUE(player->waitFor("OK"));
    player->wait(3);
    player->tap("OK");
    player->wait(1);
    // The button that started the battle belongs to the room, so seeing it again shows that the
    // player is back there.
    EXPECT_TRUE(player->sees("Begin"));
    EXPECT_TRUE(player->sees("My Points:1207"));
}

}
