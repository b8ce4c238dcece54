/*
 * Plays the encounter arena from the hall through rooms, matching and battles, against a local
 * server that keeps state of its own. Control comes from three sides: taps send requests,
 * heartbeats let the server act by itself, and tell() pushes a room action straight to the client.
 * The checks compare what has to agree afterwards: the room in the arena model, the shared user
 * and battle data, the requests sent and the stage. joinMerrily() opens the arena itself, while
 * makeRoom() expects it to be open.
 */
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "engine/controls/Keyboard.h"
#include "modules/arena/ArenaModule.h"
#include "modules/copy/CopyModule.h"
#include "support/BattleWorld.h"

using namespace game;

namespace {

/// Owns a room of the hall, and sits in its first place.
constexpr int merrily = 70301;

/// The encounter arena, with the local server behind it. Something happens there at each heartbeat.
struct EncounterTest : BattleWorld {
    EncounterTest() : BattleWorld({"modulesUI2", "modulesUI3"}) {
        // Invitations can lead out of the arena into a copy, which needs this module.
        ModuleManager::registerModule<CopyModule>();
        module = ModuleManager::registerModule<ArenaModule>();
        DataManager::isMultiuser = 1;
    }

    static int self() { return DataManager::userData->id; }
    // Arguments that an action does not use stay 0. For LEFT, pos is the place given up and
    // posTarget the place of the new owner: 1 and 2 say that the owner has gone and the guest in
    // place 2 takes over.
    void tell(int action, int userId = 0, int pos = 0, int posTarget = 0) {
        sandbox.push(
            ArenaCmd::ARENA_PUSH_ACTION,
            Value::dictionary({{"action", action}, {"userId", userId}, {"pos", pos}, {"posTarget", posTarget}}));
        player.wait(0.3);
    }
    void open() {
        ModuleManager::openByView(module->view(), false);
        player.wait(0.5);
    }
    /// The text is there, and nothing more is waited for.
    bool waitFor(const char* text) {
        const bool isThere = player.waitFor(text);
        player.wait(0.3);
        return isThere;
    }
    /// As a guest.
    void joinMerrily() {
        open();
        player.tap("Merrily Oakes");
        EXPECT_TRUE(waitUntil([this] { return room().isEntered(); }));
        player.wait(0.3);
    }
    // Skips the entry window by sending the event with the choices in it, for a room of one
    // against one.
    void makeRoom() {
        ModuleEvents::MAKE_ARENA_ROOM.send(
            Value::dictionary({{"room_name", ""}, {"room_pass", ""}, {"mode", 0}, {"match", 1}}));
        EXPECT_TRUE(waitFor("Begin"));
    }
    Room& room() { return *static_cast<ArenaModel*>(module->model())->room(); }

    ArenaModule* module = nullptr;
};

TEST_F(EncounterTest, ARoomIsMadeAndLeft) {
    open();
    player.tap("Create");
    player.wait(0.3);
    player.tap("2V2");
    player.tap("OK");
    ASSERT_TRUE(waitFor("My Points:1214"));
    EXPECT_EQ(last(ArenaCmd::ARENA_MAKE_ROOM)["match"].toInt(), 2);
    EXPECT_EQ(DataManager::userData->room_flag, 2);

    player.tap("Begin");
    player.wait(0.3);
    tell(RoomAction::STARTED);
    player.wait(3);
    EXPECT_TRUE(player.sees("3"));
    player.tap("close");
    EXPECT_TRUE(player.waitFor("You're already matched or Ready!"));
    player.wait(2);
    // The yes to a cancel resets the scene at once, but the button changes with the WAITING push.
    sandbox.answer(ArenaCmd::ARENA_CANCEL_MATCH, Value::dictionary({{"result", 1}}));
    player.tap("Cancel");
    player.wait(0.3);
    EXPECT_EQ(BattleInfoData::current().sceneID, 0);
    EXPECT_TRUE(player.sees("Cancel")) << "until the server says so";
    tell(RoomAction::WAITING);
    EXPECT_TRUE(player.sees("Begin"));

    player.tap("close");
    EXPECT_TRUE(waitFor("Quick Join"));
    EXPECT_EQ(DataManager::userData->room_flag, 0);
}

TEST_F(EncounterTest, TheEntryWindowAsksForWhatWasChosen) {
    struct Case {
        const char* button;
        std::vector<const char*> taps;
        MessageType message;
        const char* request;
    };
    // Typing A-b1cd leaves Ab1c: the hyphen is dropped and the rest cut to four characters. A
    // second tap on hasPassword withdraws the code. Quick Join makes a room for one against one,
    // but asks to join one for 2V2.
    const Case cases[] = {
        {"Create", {"4V4"}, ArenaCmd::ARENA_MAKE_ROOM, "match 4"},
        {"Create", {"hasPassword", "password", "type"}, ArenaCmd::ARENA_MAKE_ROOM, "match 1 pass Ab1c"},
        {"Create", {"hasPassword", "password", "type", "hasPassword"}, ArenaCmd::ARENA_MAKE_ROOM, "match 1"},
        {"Quick Join", {}, ArenaCmd::ARENA_MAKE_ROOM, "match 1"},
        {"Quick Join", {"2V2"}, ArenaCmd::ARENA_JOIN_ROOM, "match 2 quick"},
    };
    open();
    for (const Case& one : cases) {
        player.tap(one.button);
        player.wait(0.3);
        // Copied into a string so that the comparison with "type" looks at the characters, not at
        // the pointers.
        for (const std::string tap : one.taps)
            if (tap == "type")
                player.type("A-b1cd");
            else
                player.tap(tap);
        // Who is typing stays at the keyboard.
        if (!Keyboard::key(Keyboard::Key::Enter))
            player.tap("OK");
        ASSERT_TRUE(waitUntil([this] { return room().isEntered(); }));
        const Value request = last(one.message);
        std::string text = "match " + request["match"].toText();
        if (!request["room_pass"].toText().empty())
            text += " pass " + request["room_pass"].toText();
        if (request["is_quick"].toInt() == 1)
            text += " quick";
        EXPECT_EQ(text, one.request) << one.button;
        player.wait(0.3);
        player.tap("close");
        ASSERT_TRUE(waitFor("Quick Join"));
    }

    player.tap("Create");
    player.wait(0.3);
    player.tap("hasPassword");
    player.tap("OK");
    EXPECT_TRUE(player.sees("Duel")) << "a code is missing";
}

TEST_F(EncounterTest, ALockedRoomOpensToItsCode) {
    open();
    player.tap("Aunt Hemlock");
    EXPECT_TRUE(player.waitFor("That is not the password."));
    player.wait(3);
    player.tap("Search");
    player.wait(0.3);
    player.tap("roomNumber");
    player.type("5031");
    player.tap("hasPassword");
    player.tap("password");
    player.type("soup");
    player.savePicture("arena-search");
    Keyboard::key(Keyboard::Key::Enter);
    EXPECT_TRUE(waitUntil([this] { return room().isEntered(); }));
}

TEST_F(EncounterTest, ARoomThatHasBegunMeanwhileIsShownSo) {
    open();
    // Other rooms may already be in battle, so the texts are counted before and after.
    const auto begun = [this] { return std::ranges::count(player.texts(), "Battling"); };
    const auto before = begun();
    // Changed behind the client's back: the hall on the stage does not show the battle until the
    // tap brings the news.
    sandbox.state().find("arena.rooms", "owner", merrily)->set("isFighting", true);
    player.tap("Merrily Oakes");
    player.wait(0.5);
    EXPECT_EQ(begun(), before + 1);
}

TEST_F(EncounterTest, AnswersThatComeTooLateSurpriseNobody) {
    open();
    // Fault::Late keeps the answer back until release().
    sandbox.misbehave(ArenaCmd::ARENA_JOIN_ROOM, sandbox::Fault::Late);
    player.tap("Merrily Oakes");
    // By now the client has stopped waiting, so the arena can be closed while the answer is still
    // held back.
    player.wait(21);
    player.tap("close");
    player.wait(0.3);
    sandbox.release();
    player.wait(0.5);
    EXPECT_FALSE(room().isEntered()) << "he has gone";
    EXPECT_EQ(asked(ArenaCmd::ARENA_LEFT_ROOM), 1u);

    joinMerrily();
    sandbox.misbehave(ArenaCmd::ARENA_ROOM_READY, sandbox::Fault::Late);
    player.tap("action");
    player.wait(0.3);
    // The guest is out of the room before the server's answer to his readiness arrives; that
    // answer must not bind him or set a scene again.
    tell(RoomAction::LEFT, self(), 2);
    sandbox.release();
    player.wait(0.3);
    EXPECT_TRUE(static_cast<ArenaModel*>(module->model())->isFreeToAct());
    EXPECT_EQ(BattleInfoData::current().sceneID, 0);

    makeRoom();
    sandbox.misbehave(ArenaCmd::ARENA_MATCH_ROOM, sandbox::Fault::Late);
    player.tap("Begin");
    player.wait(0.3);
    // The answer to Begin is not released here, so the battle has to start from the heartbeats
    // alone.
    beat(2);
    EXPECT_TRUE(waitUntil(isFighting)) << "the opponent was faster";
}

TEST_F(EncounterTest, AGuestGetsReadyAndInheritsTheRoom) {
    joinMerrily();
    EXPECT_EQ(last(ArenaCmd::ARENA_JOIN_ROOM)["room_id"].toInt(), 5003);
    player.tap("action");
    player.wait(0.3);
    EXPECT_EQ(BattleInfoData::current().sceneID, 3113);
    player.tap("action");
    player.wait(0.3);
    EXPECT_EQ(asked(ArenaCmd::ARENA_CANCEL_READY), 1u);
    EXPECT_EQ(BattleInfoData::current().sceneID, 0);

    sandbox.answer(ArenaCmd::ARENA_ROOM_CHANGE_POS, Value::dictionary({{"result", 1}}));
    // Makes the guest the owner, so his button reads Begin and place 1 is free to move to.
    tell(RoomAction::LEFT, merrily, 1, 2);
    EXPECT_TRUE(player.sees("Begin"));
    player.tapAt(180, 500);
    player.wait(0.3);
    EXPECT_EQ(last(ArenaCmd::ARENA_ROOM_CHANGE_POS)["pos"].toInt(), 1);

    player.tap("action");
    player.wait(0.3);
    tell(RoomAction::LEFT, self(), 2);
    EXPECT_TRUE(waitFor("Quick Join"));
    EXPECT_EQ(DataManager::userData->room_flag, 0);
    EXPECT_EQ(BattleInfoData::current().sceneID, 0) << "the next battle is another one";
    // The server has put him out itself, so no leave is sent.
    EXPECT_TRUE(sandbox.received(ArenaCmd::ARENA_LEFT_ROOM).empty());
}

TEST_F(EncounterTest, TheOwnerClosesPlaces) {
    open();
    player.tap("Create");
    player.wait(0.3);
    player.tap("2V2");
    player.tap("OK");
    ASSERT_TRUE(waitFor("Begin"));
    // The second tap falls on a place that is closed already and sends nothing.
    for (int i = 0; i < 2; ++i) {
        player.tap("closePos");
        player.wait(0.3);
    }
    EXPECT_EQ(asked(ArenaCmd::ARENA_ROOM_CLOSE_POS), 1u);
    EXPECT_TRUE(sandbox.received(ArenaCmd::ARENA_ROOM_OPEN_POS).empty()) << "its button does not open a place";
    EXPECT_TRUE(sandbox.received(ArenaCmd::ARENA_ROOM_CHANGE_POS).empty()) << "nor does the owner go there";
    player.tap("close");
    ASSERT_TRUE(waitFor("Quick Join"));

    joinMerrily();
    // Place 2 is the guest's own, the one that joinMerrily() gave him.
    tell(RoomAction::CLOSED, 0, 2);
    EXPECT_FALSE(room().isEntered()) << "it was the player's";
    EXPECT_TRUE(player.sees("Quick Join"));
}

TEST_F(EncounterTest, OneAgainstOneOpensAndClosesWithItsRoom) {
    // One against one has no hall: the arena shows the room alone and goes when the room goes.
    DataManager::isMultiuser = 0;
    open();
    EXPECT_FALSE(player.sees("Quick Join"));
    makeRoom();
    player.tapAt(400, 500);
    EXPECT_TRUE(player.waitFor("2v2 mode Coming soon!"));
    player.wait(2);
    player.tap("close");
    EXPECT_TRUE(waitUntil([this] { return !module->view()->isOnStage(); }));

    sandbox.misbehave(ArenaCmd::ARENA_MAKE_ROOM, sandbox::Fault::Refuse);
    open();
    ModuleEvents::MAKE_ARENA_ROOM.send(Value::dictionary({}));
    EXPECT_TRUE(waitUntil([this] { return !module->view()->isOnStage(); })) << "there is nothing to see";

    // Who has closed the arena before he leaves does not see it again.
    open();
    makeRoom();
    // The server's LEFT arrives with the arena off the stage; it empties the room without bringing
    // the view back.
    ModuleManager::closeAllModule();
    tell(RoomAction::LEFT, self(), 1);
    EXPECT_FALSE(room().isEntered());
    EXPECT_FALSE(module->view()->isOnStage());
}

TEST_F(EncounterTest, AWholeRoundIsFought) {
    DataManager::isMultiuser = 0;
    open();
    makeRoom();
    player.tap("Begin");
    player.wait(0.3);
    beat(2);
    ASSERT_NO_FATAL_FAILURE(waitForFight());
    ModuleManager::getModelByName("battle")->request("giveup");
    player.wait(8);
    player.tap("OK");
    player.wait(1);
    // One battle with a result takes one off the five.
    EXPECT_EQ(room().ownEntry()->curActiveNum, 4);
    EXPECT_TRUE(waitFor("Begin"));
    EXPECT_FALSE(player.sees("My Points:1214"));
}

TEST_F(EncounterTest, AnEndedBattleCountsAndAsksForTheRankingAgain) {
    open();
    makeRoom();
    // Plays a battle by its events alone, without one being fought. The closing WAITING push frees
    // the button for the next round.
    const auto fight = [this](const Value& result) {
        player.tap("action");
        player.wait(0.3);
        Module* const battle = ModuleManager::getModuleByName("battle");
        battle->dispatchEventWith("BattleStart");
        battle->dispatchEventWith("BattleFinish", result);
        tell(RoomAction::WAITING);
    };
    const std::size_t before = asked(ArenaCmd::ARENA_RANK_SHOW);
    fight({});
    EXPECT_EQ(room().ownEntry()->curActiveNum, 5);
    EXPECT_EQ(asked(ArenaCmd::ARENA_RANK_SHOW), before) << "there was no result";
    // Six results against a count of 5: it goes 4, 3, 2, 1, 0 and then stays at 0, while the
    // ranking is asked for after each of the six.
    for (const char* result : {"lose", "win", "win", "win", "lose", "win"})
        fight(result);
    EXPECT_EQ(room().ownEntry()->curActiveNum, 0);
    EXPECT_TRUE(player.sees("Ordeal Arena daily reward sent to your inbox"));
    EXPECT_EQ(asked(ArenaCmd::ARENA_RANK_SHOW), before + 6);
}

TEST_F(EncounterTest, InvitationsAreFollowedUnlessThePlayerIsBound) {
    const auto follow = [this](int copyId) {
        const auto invitation = make<RoomInviteVO>();
        invitation->roomId = 5003;
        // A code of 0 leads to an arena room, 170001 to the copy with that id.
        invitation->roomCode = copyId;
        ModuleEvents::FOLLOW_INVITATION.send(invitation);
        player.wait(0.5);
    };
    follow(0);
    EXPECT_EQ(last(ArenaCmd::ARENA_JOIN_ROOM)["room_id"].toInt(), 5003);
    EXPECT_EQ(last(ArenaCmd::ARENA_JOIN_ROOM)["is_quick"], Value(0));
    EXPECT_TRUE(player.sees("Ready"));

    player.tap("action");
    player.wait(0.3);
    follow(170001);
    EXPECT_TRUE(player.sees("You're already matched or Ready!"));
    EXPECT_TRUE(sandbox.received(CopyCmd::COPY_JOIN_ROOM).empty());

    player.wait(2);
    tell(RoomAction::WAITING);
    follow(170001);
    EXPECT_EQ(last(CopyCmd::COPY_JOIN_ROOM)["copy_id"].toInt(), 170001);
    EXPECT_FALSE(room().isEntered());
    EXPECT_FALSE(module->view()->isOnStage());
}

TEST_F(EncounterTest, ALostLineLeavesTheRoomInSilence) {
    joinMerrily();
    // Forgets the requests of joining, so that the checks below see what follows the reconnection.
    sandbox.forgetReceived();
    SocketManager::reConnectAction();
    player.wait(0.5);
    EXPECT_FALSE(room().isEntered());
    EXPECT_FALSE(module->view()->isOnStage());
    EXPECT_TRUE(sandbox.received(ArenaCmd::ARENA_LEFT_ROOM).empty());
    EXPECT_TRUE(sandbox.received(ArenaCmd::ARENA_OPEN_HALL).empty());
}

TEST_F(EncounterTest, WhoHasOnlyComeForTheRewardsLeavesWithoutThem) {
    DataManager::isMultiuser = 0;
    FeatureLinks::current().isArenaOpeningRewards = true;
    // No awards arrive, so the arena is left waiting for them and closes by itself once it gives
    // up.
    sandbox.misbehave(ArenaCmd::SPORT_AWARD, sandbox::Fault::Silent);
    open();
    ModuleEvents::MAKE_ARENA_ROOM.send(Value::dictionary({}));
    player.wait(0.5);
    EXPECT_TRUE(room().isEntered());
    EXPECT_TRUE(sandbox.received(ArenaCmd::ARENA_OPEN_HALL).empty());
    player.wait(21);
    EXPECT_FALSE(module->view()->isOnStage());

    // The room made meanwhile outlives the arena's closing and is there on the next opening.
    open();
    player.tap("Begin");
    player.wait(0.3);
    EXPECT_EQ(asked(ArenaCmd::ARENA_MATCH_ROOM), 1u);
}

}
