/*
 * Plays the dungeons from the hall through the room and the battle to the card draw, against a
 * local server inside the test. Taps and module events make the client send its commands; pushes,
 * faults and changes to the sandbox's state decide what comes back. Tests that need a room wait
 * for waitForRoom before they read its data. The checks then compare three sides: the room's
 * model, what the player sees and which commands the server received.
 */
#include "core/LayerManager.h"
#include "data/ModuleEvents.h"
#include "modules/chat/ChatModule.h"
#include "modules/copy/CopyModule.h"
#include "modules/copy/choice/CopyDropRender.h"
#include "support/BattleWorld.h"
#include "ui/controls/Parts.h"

using namespace game;

namespace {

/// The dungeons, with the local server behind them. Its people act at each heartbeat.
struct DungeonTest : BattleWorld {
    DungeonTest() : BattleWorld({"modulesUI3"}, {{"chat", &ModuleManager::create<ChatModule>}}) {
        // The module is registered here and not in the list above, so that its pointer is at hand
        // for the view and the model.
        module = ModuleManager::registerModule<CopyModule>();
    }

    void open() {
        ModuleManager::openByView(module->view(), false);
        player.wait(0.5);
    }
    /// The room is there, and so are those who can be invited.
    bool waitForRoom() {
        // The result is kept while a little more time passes, so that callers can assert on it and
        // then find the room's screen filled.
        const bool isEntered = waitUntil([this] { return room().isEntered(); });
        player.wait(0.3);
        return isEntered;
    }
    // Each invitation comes from the same user id, 70102, so a second call shows what happens when
    // one player invites again.
    void invite(int roomId, int copyId) {
        sandbox.push(
            CopyCmd::INVITE_ACTION,
            Value::dictionary(
                {{"userId", 70102}, {"userName", "Tam"}, {"roomId", roomId}, {"roomPass", ""}, {"roomCode", copyId}}));
        player.wait(0.3);
    }
    // Searches the part and everything below it for an image with this texture. A part that isn't
    // visible ends the search in its branch, so a picture inside a hidden container doesn't count.
    static bool shows(const DisplayObject& part, const Ref<Texture>& picture) {
        const auto* const image = dynamic_cast<const Image*>(&part);
        const auto* const parent = dynamic_cast<const Container*>(&part);
        const auto isWithin = [&](const Ref<DisplayObject>& child) { return shows(*child, picture); };
        return part.isVisible() && ((image && image->texture() == picture) ||
                                    (parent && std::ranges::any_of(parent->children(), isWithin)));
    }
    // The cast is unchecked and relies on the module being the CopyModule that the constructor
    // registered.
    Room& room() { return *static_cast<CopyModel*>(module->model())->room(); }

    CopyModule* module = nullptr;
};

TEST_F(DungeonTest, AWholeDungeonIsPlayedWithAPartner) {
    open();
    player.tap("Create");
    player.wait(0.5);
    player.tap("OK");
    ASSERT_TRUE(waitForRoom());
    EXPECT_EQ(DataManager::userData->room_flag, 1);
    // Copied before the switch, because the room's data shows the new dungeon afterwards.
    const std::int32_t first = room().data()->copyId;
    player.tap("Switch");
    player.wait(0.5);
    // The edge of the one before.
    player.tapAt(90, 300);
    player.tap("OK");
    EXPECT_TRUE(player.waitFor("Dungeon exchange successful!"));
    EXPECT_EQ(room().data()->copyId, first - 1);
    player.wait(2);

    // The partner comes and gets ready in these heartbeats; the fight is begun only once he counts
    // as ready.
    beat(2);
    EXPECT_EQ(room().readyCount(), 1);
    player.tap("Begin");
    ASSERT_NO_FATAL_FAILURE(waitForFight());
    player.tap("manualOrAuto");
    // Lets up to 300 seconds of play pass in steps of 0.1 and stops as soon as the battle module
    // is gone. A battle that doesn't end fails the checks below instead of hanging the test.
    for (int i = 0; i < 3000 && ModuleManager::getModuleByName("battle"); ++i)
        player.wait(0.1);
    EXPECT_EQ(room().ownEntry()->curActiveNum, 1);
    player.wait(12);
    player.tap("card3");
    EXPECT_TRUE(player.waitFor("Marlow"));
    player.wait(22);
    // The first close leaves the draw and shows the room again; the second one leaves the room for
    // the hall.
    player.tap("close");
    player.wait(0.2);
    EXPECT_EQ(room().data()->state, 0);
    player.tap("close");
    ASSERT_TRUE(player.waitFor("Quick Join"));
    EXPECT_EQ(DataManager::userData->room_flag, 0);
}

TEST_F(DungeonTest, ATreasureMapLeadsOnWhenTheDaysRunsAreUsedUp) {
    open();
    sandbox.state().set("dungeons.runs", 6);
    // The hall was opened before the runs were changed, so it is closed and opened anew to work
    // with the new count.
    ModuleManager::closeAllModule();
    ModuleManager::openByView(module->view(), false);
    ModuleEvents::MAKE_DUNGEON_ROOM.send(Value::dictionary({{"copy_id", 171004}, {"room_pass", ""}}));
    ASSERT_TRUE(waitForRoom());
    // The hall's notice goes by itself.
    player.wait(3);
    player.tap("Begin");
    ASSERT_NO_FATAL_FAILURE(waitForFight());
}

TEST_F(DungeonTest, ADropThatIsAPictureHasNoFrame) {
    const auto drop = put(*LayerManager::window(), make<CopyDropItemRender>(), 400, 300);
    // Both entries go through the same renderer, so the second one also shows that the picture of
    // the first is taken away and the frame comes back.
    for (const auto& [entry, isPicture] : {std::pair("exp|img", true), std::pair("5000|S", false)}) {
        drop->setData(entry);
        player.wait(0.1);
        player.savePicture(isPicture ? "dungeon-drop-picture" : "dungeon-drop-silver");
        EXPECT_EQ(shows(*drop, getTexture("copy/exp", "modulesUI")), isPicture) << entry;
        EXPECT_EQ(shows(*drop, getTexture("unlock-bg", "items")), !isPicture) << entry;
    }
}

TEST_F(DungeonTest, ANewLevelOpensItsDungeonInTheChoice) {
    open();
    // The low level comes first: the second pass has to replace the lock that the first one
    // showed.
    for (const int level : {7, 60}) {
        const bool isOpen = level == 60;
        setPlayer({{"level", level}});
        player.tap("Create");
        player.wait(0.5);
        EXPECT_EQ(shows(*module->view(), getTexture("copy/lock-icon", "modulesUI")), !isOpen);
        EXPECT_EQ(player.sees("×5000"), isOpen) << "what it gives";
        player.tap("Return");
    }
}

TEST_F(DungeonTest, WhoIsRefusedOrNotAnsweredCanTryAgain) {
    open();
    for (const sandbox::Fault fault : {sandbox::Fault::Refuse, sandbox::Fault::Status, sandbox::Fault::Silent}) {
        sandbox.misbehave(CopyCmd::COPY_JOIN_ROOM, fault);
        player.tap("Tam");
        // Long enough for a request without any answer to be given up, which the silent fault
        // needs before the next tap can count.
        player.wait(23);
        EXPECT_TRUE(player.sees("Quick Join"));
        EXPECT_FALSE(room().isEntered());
    }
    sandbox.misbehave(CopyCmd::COPY_JOIN_ROOM, sandbox::Fault::Late);
    player.tap("Tam");
    player.wait(23);
    // The answer comes after the wait but with the hall still open, so it still leads into the
    // room.
    sandbox.release();
    ASSERT_TRUE(waitForRoom());

    for (const sandbox::Fault fault : {sandbox::Fault::Refuse, sandbox::Fault::Silent}) {
        sandbox.misbehave(CopyCmd::COPY_ROOM_READY, fault);
        player.tap("action");
        player.wait(23);
        EXPECT_EQ(room().data()->state, 0);
    }
    player.tap("action");
    player.wait(0.2);
    // Getting ready already sets the scene of the coming battle; taking it back further down has
    // to clear it to 0.
    EXPECT_EQ(BattleInfoData::current().sceneID, 3104);
    player.tap("close");
    EXPECT_TRUE(player.waitFor("You're already Ready!"));
    player.wait(2);
    player.tap("action");
    player.wait(0.2);
    EXPECT_EQ(BattleInfoData::current().sceneID, 0) << "the next battle is another one";
}

TEST_F(DungeonTest, ARoomThatHasBegunMeanwhileIsShownSo) {
    open();
    // Other rooms in the hall may be fighting too, so the texts are counted and compared with the
    // number before.
    const auto begun = [this] { return std::ranges::count(player.texts(), "Battling"); };
    const auto before = begun();
    // Changes the server alone. The hall's list still offers the room as open when it is tapped.
    sandbox.state().find("dungeons.rooms", "owner", 70102)->set("isFighting", true);
    player.tap("Tam");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("They have begun without you."));
    EXPECT_EQ(begun(), before + 1);
}

TEST_F(DungeonTest, WhoHasGivenUpWaitingSitsInNoRoom) {
    open();
    for (const char* const way : {"Create", "Tam"}) {
        // Names no command, since creating and joining send different ones.
        sandbox.misbehave(sandbox::Fault::Late);
        player.tap(way);
        player.wait(0.5);
        // Only creating asks for a dungeon first; a tap on a player's room joins at once.
        if (player.sees("OK"))
            player.tap("OK");
        player.wait(0.3);
        // The module has to be closed before the answer is released. The client then learns of a
        // room that nobody waits for and must leave it, once.
        ModuleManager::closeAllModule();
        sandbox.forgetReceived();
        sandbox.release();
        player.wait(0.5);
        EXPECT_FALSE(room().isEntered()) << way;
        EXPECT_EQ(asked(CopyCmd::COPY_LEFT_ROOM), 1u) << way;
        open();
    }
}

TEST_F(DungeonTest, ABattleThatIsOverLocksNobodyInHisRoom) {
    open();
    player.tap("Tam");
    ASSERT_TRUE(waitForRoom());
    ModuleManager::registerModule("battle");
    ModuleEvents::RELOAD.send();
    ModuleEvents::RESUME_DUNGEON_BATTLE.send();
    // Marks the room as fighting at once; as no battle follows, the mark has to be gone half a
    // second later.
    room().resumeBattle();
    EXPECT_EQ(room().data()->state, 1);
    player.wait(0.5);
    EXPECT_EQ(room().data()->state, 0);
}

TEST_F(DungeonTest, OnlyWhoJoinsARoomFindsItFighting) {
    open();
    // The flag says that a battle is on, yet a room just created starts with state 0.
    DataManager::userData->fight_flag = 3;
    player.tap("Create");
    player.wait(0.5);
    player.tap("OK");
    ASSERT_TRUE(waitForRoom());
    EXPECT_EQ(room().data()->state, 0);
    player.tap("close");
    ASSERT_TRUE(player.waitFor("Quick Join"));

    // Set again before joining, so that this half doesn't depend on what the first room did to the
    // flag.
    DataManager::userData->fight_flag = 3;
    player.wait(0.5);
    player.tap("Tam");
    ASSERT_TRUE(waitForRoom());
    EXPECT_EQ(room().data()->state, 1);
}

TEST_F(DungeonTest, WhoIsPutOutIsBackInTheHallWithoutAsking) {
    open();
    player.tap("Tam");
    ASSERT_TRUE(waitForRoom());
    // Being ready sets the battle's scene, which gives the check for 0 below something to prove.
    player.tap("action");
    player.wait(0.2);
    sandbox.push(CopyCmd::COPY_PUSH_ACTION,
                 Value::dictionary({{"action", 302}, {"userId", 70001}, {"pos", 2}, {"posTarget", 0}}));
    ASSERT_TRUE(player.waitFor("Quick Join"));
    EXPECT_EQ(DataManager::userData->room_flag, 0);
    EXPECT_EQ(BattleInfoData::current().sceneID, 0);
    // The server has already put the player out, so the client must not ask to leave as well.
    EXPECT_TRUE(sandbox.received(CopyCmd::COPY_LEFT_ROOM).empty());
}

TEST_F(DungeonTest, ABattleThatLoadsKeepsItsSettingsWhenTheRoomIsLeft) {
    open();
    player.tap("Create");
    player.wait(0.5);
    player.tap("OK");
    ASSERT_TRUE(waitForRoom());
    beat(2);
    player.tap("Begin");
    const BattleInfoData& battle = BattleInfoData::current();
    // Catches the moment when the battle is on its way but hasn't started, which the next check
    // makes sure of.
    ASSERT_TRUE(waitUntil([&] { return battle.isUnderWay; }));
    ASSERT_FALSE(battle.isInBattle);
    // A copy is needed, as battle is a reference: comparing it with itself would prove nothing.
    // The check against 0 rules out two cleared values.
    const std::int32_t scene = battle.sceneID;
    static_cast<CopyModel*>(module->model())->leaveRoom();
    EXPECT_NE(scene, 0);
    EXPECT_EQ(battle.sceneID, scene);
    EXPECT_TRUE(battle.isUnderWay) << "or a lost line would not interrupt it";
}

TEST_F(DungeonTest, ALostLineLeavesTheRoomInSilence) {
    open();
    player.tap("Tam");
    ASSERT_TRUE(waitForRoom());
    // Opening the hall and joining sent commands of their own, which must not count in the last
    // check.
    sandbox.forgetReceived();
    SocketManager::reConnectAction();
    player.wait(0.5);
    EXPECT_FALSE(room().isEntered());
    EXPECT_FALSE(module->view()->isOnStage());
    EXPECT_TRUE(sandbox.received(CopyCmd::COPY_LEFT_ROOM).empty() && sandbox.received(CopyCmd::COPY_OPEN_HALL).empty());
}

TEST_F(DungeonTest, AnInvitationLeadsOutOfACaveIntoTheRoom) {
    ModuleManager::openByView(module->view(), false);
    ModuleEvents::MAKE_DUNGEON_ROOM.send(Value::dictionary({{"copy_id", 171008}, {"room_pass", ""}}));
    ASSERT_TRUE(waitForRoom());
    invite(1, 170001);
    EXPECT_FALSE(player.sees("invitations")) << "busy";

    ModuleEvents::TAKE_INVITATIONS.send();
    invite(4100, 170007);
    player.tap("invitations");
    player.wait(0.2);
    // Takes the pop-up away without its own button, so the sliding names have to stop by
    // themselves. A time above 0 until the next change means that nothing is moving.
    CustomPopUpManager::removePopUpsOf(LayerManager::window());
    player.wait(0.2);
    EXPECT_GT(UpdateManager::instance().timeToNextChange(), 0) << "nobody sees the long names slide";
    player.tap("invitations");
    player.wait(0.2);
    EXPECT_EQ(UpdateManager::instance().timeToNextChange(), 0);
    player.tap("Accept");
    EXPECT_TRUE(waitUntil([this] { return room().data()->roomId == 4100; }));
    player.wait(0.3);
    EXPECT_TRUE(player.sees("action"));
    EXPECT_FALSE(player.sees("invitations")) << "one from each player";
}

TEST_F(DungeonTest, AnInvitationCoversNothingThatIsOpen) {
    open();
    invite(4100, 170007);
    EXPECT_TRUE(player.sees("invitations")) << "over the screen";
    player.savePicture("invitation-screen");

    // The screen's own pop-up lies in the screen.
    player.tap("Create");
    player.wait(0.5);
    player.savePicture("invitation-popup");
    EXPECT_FALSE(player.sees("invitations"));
    // Arrives while the pop-up is open: a new invitation must not bring the button back either,
    // only the end of the pop-up does.
    invite(4101, 170007);
    EXPECT_FALSE(player.sees("invitations"));
    player.tap("Return");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("invitations"));

    const auto window = make<Quad>(GameConfig::gameWidth, GameConfig::gameHeight);
    CustomPopUpManager::addDimmed(window, LayerManager::window());
    invite(4102, 170007);
    int taps = 0;
    window->addEventListener("touch", EventCallback([&] { ++taps; }));
    const Ref<DisplayObject> button(player.find("invitations"));
    // The button can still be found under the window, so its middle is tapped by position to see
    // which of the two gets the touch.
    const Point middle = button->localToGlobal({button->width() / 2, button->height() / 2});
    player.tapAt(middle.x, middle.y);
    EXPECT_GT(taps, 0) << "a window lies over it";
}

TEST_F(DungeonTest, TheChatMakesRoomForTheDraw) {
    open();
    // From the room, and from the strip of a battle.
    for (const auto& openChat :
         std::vector<std::function<void()>>{[this] { player.tap("chat"); }, [] { ModuleEvents::OPEN_CHAT.send(); }}) {
        openChat();
        player.wait(0.3);
        ASSERT_TRUE(ModuleManager::getViewByName("chat")->isOnStage());
        ModuleEvents::DRAW_CARDS.send();
        player.wait(0.3);
        EXPECT_FALSE(ModuleManager::getViewByName("chat")->isOnStage());
        player.tap("close");
        EXPECT_TRUE(player.sees("Quick Join"));
    }
}

TEST_F(DungeonTest, OthersCallForTheDrawWithoutARoom) {
    const Value reward = Value::dictionary({{"id", 5}, {"type", 2}, {"cardId", 17}, {"userName", "Marlow"}});
    sandbox.push(
        CopyCmd::CARD_ROLL_ACTION,
        Value::dictionary(
            {{"openTime", 5}, {"freeTimes", 1}, {"awardKey", "tower"}, {"unitRolls", Value::array({reward})}}));
    player.wait(0.2);
    // No room was entered, so the draw rests on the pushed rewards alone and its request carries
    // room 0. Closing it must not send a leave command.
    ModuleEvents::DRAW_CARDS.send();
    player.wait(11.5);
    player.tap("card3");
    player.wait(0.2);
    ASSERT_EQ(sandbox.received(CopyCmd::COPY_OPEN_FREE_CARD).size(), 1u);
    EXPECT_EQ(sandbox.received(CopyCmd::COPY_OPEN_FREE_CARD).back()["room_id"], Value(0));
    EXPECT_EQ(sandbox.received(CopyCmd::COPY_OPEN_FREE_CARD).back()["x_id"], Value(5));
    player.wait(12);
    player.tap("close");
    player.wait(0.2);
    EXPECT_TRUE(sandbox.received(CopyCmd::COPY_LEFT_ROOM).empty());
}

}
