/*
 * Plays the city as a user would, against a sandbox that takes the server's part. Tests change the
 * sandbox's state, push messages or cut the line, and then look at what the screen shows. enter()
 * starts the game and brings the player into the city; calling it again within a test stands for a
 * new start of the program or another screen size. Some tests only save pictures of a state that
 * is hard to check by code.
 */
#include "core/CustomPopUpManager.h"
#include "core/ModuleManager.h"
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "engine/storage/KeyValueStore.h"
#include "modules/battle/BattleModel.h"
#include "modules/scene/SceneView.h"
#include "support/PlayedGame.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/shop/TradePopup.h"
#include "ui/windows/Shield.h"

using namespace game;

namespace {

/// A player who has come to the city and closed the news.
struct CityTest : PlayedGame {
    void enter(int width, int height) {
        start(width, height);
        player->tap("play");
        // The scene module exists once the city has been reached. After 6000 waits of 0.02, 120 in
        // all, the loop gives up and the assertion below fails.
        for (int i = 0; i < 6000 && !ModuleManager::getModuleByName("scene"); ++i)
            player->wait(0.02);
        ASSERT_NE(ModuleManager::getModuleByName("scene"), nullptr);
        player->wait(0.5);
        ModuleManager::closeAllModule();
    }
};

TEST_F(CityTest, LooksInvitingOnEveryScreen) {
    sandbox.state().set("player.glisten_flag", 1);
    for (const auto& [width, height] : {std::pair(960, 640), std::pair(1136, 640), std::pair(1024, 768)}) {
        enter(width, height);
        pass(5);
        auto* const city = static_cast<SceneView*>(ModuleManager::getViewByName("scene"));
        city->centerBroadCastPanel()->addMsgToArray("The harbour is lit until the last candle complains");
        const auto line = make<ChatContentData>();
        line->playerName = "Yolanda";
        line->msg = "Who brings the soup tonight?";
        dynamic_cast<SceneChatPanel&>(*city->childByName(CityKeys::chat)).setData(line);
        player->wait(3.5);
        EXPECT_FALSE(player->sees("--:--")) << "the server tells the time";
        player->savePicture("city-" + std::to_string(width) + "x" + std::to_string(height));
    }
}

TEST_F(CityTest, GoingBackClosesWhatIsOpenOrAsksWhetherToLeave) {
    enter(960, 640);
    ModuleManager::openByName("setting");
    player->wait(0.5);
    // The first press closes the window, the second finds nothing open and asks whether to leave,
    // and the third takes the question away again.
    player->pressBack();
    player->wait(0.5);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    EXPECT_FALSE(player->sees("Exit?"));
    player->pressBack();
    player->wait(0.1);
    EXPECT_TRUE(player->sees("Exit?"));
    player->pressBack();
    EXPECT_FALSE(player->sees("Exit?"));

    // Pop-ups without a close button, and whatever a tap closes.
    for (const auto& open : {+[] { RewardListTip::show({}, {.silver = 5}); },
                             +[] { CustomAlert::choose(*CustomPopUpManager::stage(), "Really?", {}, "Yes", "Never"); },
                             +[] { CustomPopUpManager::addDimmed(make<TradePopup>()); }}) {
        // The plus signs turn the three lambdas into function pointers of one type, which the
        // braced list needs.
        open();
        player->wait(1);
        EXPECT_TRUE(CustomPopUpManager::hasPopUps(CustomPopUpManager::stage()));
        player->pressBack();
        EXPECT_FALSE(CustomPopUpManager::hasPopUps(CustomPopUpManager::stage()));
    }
    // None of the presses so far may have been taken for a wish to leave.
    EXPECT_FALSE(client->application().isExiting());

    const auto shield = make<Shield>();
    CustomPopUpManager::addPopUp(shield, nullptr, true);
    // The shield has to swallow the key and also stay where it is, though the same key closes
    // other pop-ups.
    player->pressBack();
    EXPECT_FALSE(player->sees("Exit?")) << "something runs that cannot be interrupted";
    EXPECT_TRUE(shield->isOnStage());
    // Back does not close it, so the test takes it down itself; only then can the key reach the
    // city again and bring up the question.
    shield->removeFromParent();

    player->pressBack();
    player->tap("OK");
    EXPECT_TRUE(client->application().isExiting());
}

TEST_F(CityTest, GoingBackLeavesTheResultOfABattleAndAReplay) {
    enter(960, 640);
    // The text is only waited for, as a sign that the result or the replay is up; leaving is done
    // with the back key. The city's question must not appear, and the battle module must be gone.
    const auto leave = [this](const char* exit) {
        ASSERT_TRUE(player->waitFor(exit));
        player->pressBack();
        // A replay first ends what it is showing.
        player->wait(3);
        EXPECT_FALSE(player->sees("Exit?")) << exit;
        EXPECT_EQ(ModuleManager::getModuleByName("battle"), nullptr) << exit;
    };
    ModuleManager::registerModule("battle");
    sandbox.startBattle("toll-bridge");
    ASSERT_TRUE(player->waitFor("manualOrAuto"));
    // The button does not have to come, so the wait is short and the test goes on either way.
    if (player->waitFor("Cancel", 3))
        player->tap("Cancel");
    // Has to be read while the battle is there, because the replay asks for it by this key after
    // the module has gone.
    const std::string key = static_cast<BattleModel*>(ModuleManager::getModelByName("battle"))->battleKey;
    sandbox.push(BattlePushCmd::BATTLE_SURRENDER, Value::dictionary({{"win_side", 2}, {"sn_battle", 99}}));
    leave("OK");
    // leave() has just made sure that the module is gone, so the replay needs it registered anew.
    ModuleManager::registerModule("battle");
    ModuleEvents::REPORT.send(key);
    leave("Finish");
}

TEST_F(CityTest, IsUpToDateAfterAPauseAndAfterALostLine) {
    enter(960, 640);
    // Changed in the sandbox without a push, so the game can only learn of it by asking when the
    // player returns.
    sandbox.state().set("player.order", 33);
    player->leaveAndReturn();
    EXPECT_TRUE(player->waitFor("33/200"));
    // Exactly one request: a return must not ask twice.
    EXPECT_EQ(sandbox.received(MapCmd::UPDATE_ORDER).size(), 1u);

    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    // Changed while the line is cut, so 777 can only show up if the game fetches its data again
    // after reconnecting. The push of 888 then shows that the new line delivers messages too.
    sandbox.state().set("player.activity_flag", 777);
    player->tap("Reconnect");
    EXPECT_TRUE(player->waitFor("777"));
    sandbox.push(
        SceneCmd::UPDATE_USER_INFO,
        Value::dictionary({{"list", Value::array({Value::dictionary({{"type", "activity_flag"}, {"value", 888}})})}}));
    EXPECT_TRUE(player->waitFor("888"));
}

TEST_F(CityTest, ShowsWhatAPurchaseOfTheLastTimeHasBrought) {
    enter(960, 640);
    const int garnets = DataManager::userData->gold;
    // The program ended before anybody had looked at the receipt.
    const char* const receipt = R"({"productId": "2", "receipt": {"signedData": "{\"orderId\": \"late.2\"}"}})";
    // Puts a receipt where unfinished purchases are kept; the second enter() then starts the game
    // with it waiting.
    KeyValueStore::open("purchase")
        ->set("pending", Value::dictionary({{"late", Value::dictionary({{"receipt", receipt}})}}));
    enter(960, 640);
    // The purchase must bring 2 * 300 = 600 on top of what the player had before the new start.
    EXPECT_TRUE(player->waitFor(std::to_string(garnets + 2 * 300)));
    EXPECT_EQ(DataManager::userData->vip_lv, sandbox.state().get("player.vip_lv").toInt());
}

TEST_F(CityTest, PeopleTalkAndBecomeFriends) {
    sandbox.state().get("friends.friend_list").asArray()->items.resize(1);
    enter(1024, 768);
    player->tap(CityKeys::chat);
    player->tap("message");
    player->type("Hello?");
    player->tap("Send");
    EXPECT_TRUE(player->waitFor(sandbox.state().get("chat.answers")[0].toText(), 12));
    player->savePicture("city-chat");
    player->tap("close");
    player->wait(0.3);
    player->savePicture("city-chat-line");

    player->tap("arrow-right");
    player->wait(0.5);
    player->savePicture("city-applicants");
    // The request gets no answer at all. The pictures show the window while it waits, after 3, and
    // once 25 more have passed.
    sandbox.misbehave(FriendShipCmd::GET_INFO, sandbox::Fault::Silent);
    player->tap(CityKeys::friends);
    player->wait(3);
    player->savePicture("city-friends-waiting");
    player->wait(25);
    player->savePicture("city-friends-unanswered");
    EXPECT_TRUE(player->sees("Odile Brackwater")) << "the lists of the start are still there";
    player->tap("PM");
    EXPECT_TRUE(player->waitFor("Send to"));
}

}
