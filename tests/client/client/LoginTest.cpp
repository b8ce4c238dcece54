/*
 * Drives the login screen from sign-up to entry into the game, while a sandbox plays both the web
 * pages and the game server, and checks refusals, late answers and lost lines. The tests act
 * through taps and keys; entersGame() then compares the number of entries the server has received.
 * That number runs on when start() opens the client again within a test, until forgetReceived()
 * clears it. start() keeps what the device has stored, so names and accounts outlast it. Faults
 * and answers have to be set up before the tap that sends the request.
 */
#include "core/GameConfig.h"
#include "core/ModuleManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "engine/controls/Keyboard.h"
#include "platform/AccountStore.h"
#include "platform/PlatformManager.h"
#include "support/PlayedGame.h"

using namespace game;

namespace {

struct LoginTest : PlayedGame {
    using PlayedGame::PlayedGame;

    // Selects what is in the field before typing, so the text replaces it. Forms keep what was
    // typed, and without this a second try would be added to the first.
    void fill(const char* field, const char* text) {
        player->tap(field);
        Keyboard::key(Keyboard::Key::SelectAll);
        player->type(text);
    }
    // Fills in the form without sending it, so that a test can look at it or correct it first.
    void fillSignUp(const char* name, const char* password, const char* confirmed) {
        fill("login_account", name);
        fill("login_password", password);
        fill("login_confirmPassword", confirmed);
        fill("login_email", "marlow@sandbox.invalid");
    }
    // Opens the form just when it is not there yet, as after a refusal it still is.
    void signIn(const char* name) {
        if (!player->sees("login_password"))
            player->tap("account");
        player->wait(0.3);
        fill("login_account", name);
        fill("login_password", "lantern");
        player->tap("OK");
    }
    /// How often the game was entered.
    bool entersGame(std::size_t times = 1) {
        // Waits up to 600 times 0.02, twelve seconds, until the server has received so many
        // entries.
        for (int i = 0; i < 600 && sandbox.received(LoginCmd::ENTER_GAME).size() < times; ++i)
            player->wait(0.02);
        // Leaves time for the answer, and for an entry too many, which the exact comparison below
        // would catch.
        player->wait(0.2);
        // An entry that was received but not answered leaves userData empty at a first login, and
        // then this is false. After a lost line the old data is still there, so the number alone
        // decides.
        return sandbox.received(LoginCmd::ENTER_GAME).size() == times && DataManager::userData;
    }
};

struct NewPlayerTest : LoginTest {
    NewPlayerTest() : LoginTest({.application = application, .isNewPlayer = true}) {}
};

TEST_F(NewPlayerTest, OneTapAndANameLeadIntoTheGame) {
    EXPECT_TRUE(player->sees("[Lantern Hill]"));
    player->savePicture("login");
    player->tap("channel");
    player->wait(0.3);
    player->savePicture("login-servers");
    player->tap("Old Harbour");
    EXPECT_TRUE(player->sees("[Old Harbour]"));

    player->tap("play");
    ASSERT_TRUE(player->waitFor("random"));
    player->wait(0.5);
    player->savePicture("create-character");
    player->tap("Female");
    player->tap("random");
    player->savePicture("create-character-female");
    player->tap("name");
    // Two letters, so the name is refused for its length.
    player->type("Yo");
    player->tap("join");
    EXPECT_TRUE(player->sees("Character name must be 6-20 characters"));
    player->savePicture("create-character-refused");
    pass(3);
    player->tap("name");
    // Typed without selecting, so it is added to what stands there: "Yo" and "landa" make
    // "Yolanda", seven characters and long enough.
    player->type("landa");
    player->tap("join");
    ASSERT_TRUE(entersGame());
    EXPECT_EQ(sandbox.received(LoginCmd::CREATE_CHARACTER).back()["userName"].toText(), "Yolanda");
    EXPECT_EQ(sandbox.received(LoginCmd::CREATE_CHARACTER).back()["sex_id"].toInt(), 0);
    EXPECT_EQ(DataManager::userData->playerName, "Yolanda");
    EXPECT_EQ(ModuleManager::getModuleByName("login"), nullptr);
}

TEST_F(NewPlayerTest, ARefusedEntryLeadsBackToTheLoginScreen) {
    player->tap("play");
    ASSERT_TRUE(player->waitFor("join"));
    player->wait(0.5);
    // The server has the character by now but turns the entry down, so the second try may go in
    // without creating another.
    sandbox.misbehave(LoginCmd::ENTER_GAME, sandbox::Fault::Status);
    player->tap("join");
    ASSERT_TRUE(player->waitFor("Login error!"));
    pass(3);
    player->savePicture("login-entry-refused");
    player->tap("play");
    // Two, because the refused entry was received as well.
    EXPECT_TRUE(entersGame(2));
}

TEST_F(NewPlayerTest, ACharacterIsThereEvenIfTheAnswerIsLost) {
    player->tap("play");
    ASSERT_TRUE(player->waitFor("join"));
    player->wait(0.5);
    // The server creates the character but its answer is held back.
    sandbox.misbehave(LoginCmd::CREATE_CHARACTER, sandbox::Fault::Late);
    player->tap("join");
    // Longer than the client waits for the answer. It then has to enter with the character that is
    // there instead of asking for a second one.
    pass(21);
    ASSERT_TRUE(entersGame()) << "and not a second one asked for in vain";
    EXPECT_EQ(sandbox.received(LoginCmd::CREATE_CHARACTER).size(), 1u);
}

TEST_F(NewPlayerTest, EverythingFitsAFlatPhone) {
    // Opens the client again on a stage as wide and low as a phone held sideways.
    start(1136, 640);
    player->savePicture("login-phone");
    player->tap("account");
    player->wait(0.3);
    player->tap("Sign Up");
    player->savePicture("login-phone-form");
    const Rectangle stage{0, 0, 1136, 640};
    for (const char* part : {"login_account", "login_email", "Sign Up"}) {
        const Rectangle area = player->find(part)->boundsIn(&client->application().stage());
        // Compares heights alone: a part that reaches over the upper or lower edge loses some of
        // its height in the intersection.
        EXPECT_EQ(area.intersection(stage).height, area.height) << part;
    }
}

TEST_F(LoginTest, AnAccountSignsUpAndInAndAWrongPasswordIsTold) {
    player->tap("account");
    player->wait(0.3);
    player->savePicture("login-form");
    player->tap("OK");
    EXPECT_TRUE(player->sees("Section cannot be blank"));
    // Lets the message go away, so that the next check does not find the old one.
    pass(3);
    fill("login_account", "nobody");
    fill("login_password", "nothing");
    player->tap("OK");
    EXPECT_TRUE(player->waitFor("User does not exist"));
    pass(3);
    player->tap("close");
    player->tap("account");
    player->wait(0.3);
    player->tap("OK");
    EXPECT_TRUE(player->waitFor("User does not exist")) << "the form keeps what was typed";
    pass(3);
    player->tap("Sign Up");
    fillSignUp("marlow", "lantern", "lamp");
    player->savePicture("login-sign-up");
    player->tap("Sign Up");
    EXPECT_TRUE(player->sees("PW does not match"));
    pass(3);
    fill("login_confirmPassword", "lantern");
    player->tap("Sign Up");
    ASSERT_TRUE(entersGame());
    EXPECT_EQ(AccountStore::text("username") + AccountStore::text("password"), "marlowlantern");
    // The store gives the password back, but no file on the device may contain it as it was typed.
    for (const auto& file : files::list(device.path()))
        EXPECT_EQ(files::read(file)->find("lantern"), std::string::npos) << file << " tells the password";

    // A desktop forgets the password, so the form asks for it.
    start();
    EXPECT_TRUE(player->sees("Welcome! marlow"));
    player->tap("play");
    fill("login_password", "lamp");
    player->tap("OK");
    EXPECT_TRUE(player->waitFor("do not match"));
    // The notice that covers the screen during a request must be gone, or he could not correct the
    // password.
    EXPECT_FALSE(player->sees("please wait"));
    player->savePicture("login-wrong-password");
    pass(3);
    fill("login_password", "lantern");
    player->tap("OK");
    EXPECT_TRUE(entersGame(2));
    EXPECT_EQ(AccountStore::text("password"), "lantern");

    // Developers ask the game server itself.
    isDeveloper = true;
    start();
    player->tap("play");
    fill("login_password", "lantern");
    player->tap("OK");
    EXPECT_TRUE(entersGame(3));
    // The earlier sign-ins went through the web pages, so this one LOGIN comes from the
    // developer's.
    EXPECT_EQ(sandbox.received(LoginCmd::LOGIN).size(), 1u);
}

TEST_F(LoginTest, AKeyboardAloneFillsInTheForm) {
    // Tab and Enter both lead on to the next field, so the four texts below land in name,
    // password, confirmation and address without a tap.
    const auto press = [](Keyboard::Key key) { Keyboard::key(key); };
    player->tap("account");
    player->wait(0.3);
    player->tap("Sign Up");
    player->type("marlow");
    press(Keyboard::Key::Tab);
    player->type("lantern");
    press(Keyboard::Key::Enter);
    player->type("lantern");
    press(Keyboard::Key::Tab);
    player->type("marlow@sandbox.invalid");
    player->savePicture("login-typed");
    press(Keyboard::Key::Enter);
    press(Keyboard::Key::Enter);
    ASSERT_TRUE(entersGame());
    EXPECT_EQ(AccountStore::text("username") + AccountStore::text("password"), "marlowlantern");

    start();
    player->tap("play");
    player->wait(0.3);
    // Typed without a tap on the field: the form that "play" opens has to put the cursor into the
    // password by itself.
    player->type("lantern");
    press(Keyboard::Key::Enter);
    EXPECT_TRUE(entersGame(2));
}

TEST_F(LoginTest, AGuestGetsANameAndKeepsTheAccount) {
    player->tap("play");
    ASSERT_TRUE(entersGame());
    // Remembered to show at the end that the new name was bound to the same account and did not
    // get one of its own.
    const std::string guest = PlatformManager::userId;

    start();
    EXPECT_TRUE(player->sees("Welcome! Guest"));
    player->tap("account");
    player->wait(0.3);
    player->savePicture("login-guest");
    player->tap("OK");
    fillSignUp("marlow", "lantern", "lantern");
    player->tap("Sign Up");
    ASSERT_TRUE(player->waitFor("Binding success!"));
    player->savePicture("login-bound");
    player->tap("OK");
    EXPECT_TRUE(player->sees("Welcome! marlow"));
    // Long enough for a request left over from the binding to run out and report itself.
    pass(20);
    EXPECT_FALSE(player->sees("Unable to connect"));
    player->tap("play");
    EXPECT_TRUE(entersGame(2));
    EXPECT_EQ(PlatformManager::userId, guest);
}

TEST_F(LoginTest, WhoLeftTheGuestAccountIsWarnedOnceAndCanGoBack) {
    // Puts the situation together by hand: a name is signed in under the id 5, and the device's
    // guest account is another one.
    PlatformManager::userId = "5";
    AccountStore::setUser("marlow", "lantern");
    AccountStore::set("isFirstGuestLogin", false);
    PlatformManager::accounts().checkGuestAccount();
    ASSERT_TRUE(player->waitFor("You have not yet created an account"));
    player->savePicture("guest-warning");
    player->tap("Continue");
    player->tap("OK");
    // The client ends itself and asks to be started again. The test does that with start(), after
    // it has seen that the guest's id is back and the name and password are gone.
    EXPECT_EQ(client->run(), SystemKit::RESTART);
    EXPECT_EQ(AccountStore::text("userId"), "1001");
    EXPECT_EQ(AccountStore::text("username") + AccountStore::text("password"), "");

    start();
    EXPECT_TRUE(player->sees("Welcome! Guest"));
    PlatformManager::userId = "5";
    // The same situation as before, but this time the warning has been given already.
    PlatformManager::accounts().checkGuestAccount();
    pass(2);
    EXPECT_FALSE(player->sees("You have not yet created an account"));
}

TEST_F(LoginTest, RefusalsLeaveThePlayerOnTheLoginScreen) {
    const std::string gameLogin = "/api/vexaappstore/ioslogin.php";
    // Each row replaces the answer of one page and names the message for it. Web pages of a hot
    // spot and error texts of a server are among them, since neither may pass for an answer of the
    // login.
    const struct {
        std::string path;
        sandbox::WebReply reply;
        const char* message;
    } refusals[] = {
        {"/mobile/openlogin", {"-1"}, "Parameters can not be empty!"},
        {"/mobile/openlogin", {"-77"}, "Unknown error."},
        {"/mobile/openlogin", {"<html>"}, "Unable to connect."},
        {"/mobile/openlogin", {"", 500}, "Unable to connect."},
        {gameLogin, {"fail:0:Closed until 12:30."}, "Closed until 12:30."},
        {gameLogin, {"", 0}, "Unable to connect."},
        {gameLogin, {"<html>Log in to the hot spot!</html>"}, "Unable to connect."},
        {gameLogin, {"Error in line 12: no database: none"}, "Unable to connect."},
        {gameLogin, {"Warning: no database: in line 12"}, "Unable to connect."},
        {gameLogin, {"ok:0"}, "Login error!"},
        {gameLogin, {"ok:3:1:a:a:1:0:1:0:0:"}, "Cannot log in!"},
    };
    for (const auto& refusal : refusals) {
        // The first page works unless the row replaces its answer in the next line, so this order
        // matters. The rows for the second page get that far only because of it.
        sandbox.answerWeb("/mobile/openlogin", {"1001"});
        sandbox.answerWeb(refusal.path, refusal.reply);
        player->tap("play");
        EXPECT_TRUE(player->waitFor(refusal.message)) << refusal.path << " " << refusal.reply.body;
        EXPECT_FALSE(player->sees("please wait")) << refusal.message;
        // Neighbouring rows expect the same message. Without this pause the old one would still be
        // on the screen and answer for the next.
        pass(3);
    }
    EXPECT_TRUE(sandbox.received(LoginCmd::ENTER_GAME).empty());
}

TEST_F(LoginTest, WhoWasGivenUpOnASlowLineDoesNotEnterForTheNextPlayer) {
    const std::string accounts = "/mobile/login";
    const std::string gameLogin = "/api/vexaappstore/ioslogin.php";
    const std::string game = "the game itself";
    // A login asks three places in turn, and each round holds back the answer of one of them.
    for (const std::string& slow : {accounts, gameLogin, game}) {
        start();
        // The rounds share one sandbox, so the entries of the last one are dropped and
        // entersGame() can count from one.
        sandbox.forgetReceived();
        sandbox.answerWeb(accounts, {.body = "1001", .isLate = slow == accounts});
        sandbox.answerWeb(gameLogin, {.body = "ok:2:7:anna:anna:1001:0:1:0:0:", .isLate = slow == gameLogin});
        if (slow == game)
            sandbox.misbehave(LoginCmd::ENTER_GAME, sandbox::Fault::Late);
        signIn("anna");
        player->wait(1);
        // Longer than the client waits, so the first player's login is given up while her answer
        // is still held.
        pass(25);

        // The second player is refused at first. So nobody is logged in when the late answer
        // arrives, and it would show if it let someone in.
        sandbox.answerWeb(accounts, {"-4"});
        signIn("bert");
        ASSERT_TRUE(player->waitFor("do not match")) << slow;
        // Now the first player's answer comes, after she was given up.
        sandbox.release();
        player->wait(1);
        EXPECT_FALSE(DataManager::userData) << slow;

        // In the round where the game itself is slow, the first player's entry was received. It
        // must not count for the second.
        sandbox.forgetReceived();
        sandbox.answerWeb(accounts, {"1002"});
        sandbox.answerWeb(gameLogin, {"ok:2:8:bert:bert:1002:0:1:0:0:"});
        pass(3);
        signIn("bert");
        ASSERT_TRUE(entersGame()) << slow;
        EXPECT_EQ(sandbox.received(LoginCmd::ENTER_GAME).back()["p_name"].toText(), "bert");
        EXPECT_EQ(PlatformManager::userId, "1002");
    }
}

TEST_F(LoginTest, WhatComesLateForAGuestIsNotStoredForTheNextPlayer) {
    const std::string gameLogin = "/api/vexaappstore/ioslogin.php";
    // Two answers about the guest are held back, and the game turns him away, so he is on the
    // login screen while they are still to come.
    sandbox.answerWeb("/mobile/getinfobyid", {.body = R"({"username": "Vexa1001"})", .isLate = true});
    sandbox.answerWeb("/mobile/openaccountreset2", {.body = "1001", .isLate = true});
    sandbox.answerWeb(gameLogin, {"fail:0:Closed until 12:30."});
    player->tap("play");
    ASSERT_TRUE(player->waitFor("Closed until 12:30."));
    pass(3);
    player->tap("account");
    player->wait(0.3);
    player->tap("OK");
    fillSignUp("anna", "lantern", "lantern");
    player->tap("Sign Up");
    player->wait(0.3);
    // Long enough for the sign-up of the second name to be given up as well.
    pass(18);

    sandbox.answerWeb("/mobile/getinfobyid", {R"({"username": "bert"})"});
    sandbox.answerWeb("/mobile/login", {"1002"});
    sandbox.answerWeb(gameLogin, {"ok:2:8:bert:bert:1002:0:1:0:0:"});
    player->tap("close");
    player->tap("account");
    player->wait(0.3);
    player->tap("Cancel");
    signIn("bert");
    ASSERT_TRUE(entersGame());
    // The guest's answers arrive when another player is in the game. Neither his id nor his name
    // may overwrite hers or his who plays now.
    sandbox.release();
    player->wait(0.5);
    EXPECT_EQ(PlatformManager::userId, "1002");
    // Both values are checked in one string: the name, and 0 for an account that is no guest's.
    EXPECT_EQ(AccountStore::text("username") + AccountStore::text("guest"), "bert0");
}

TEST_F(LoginTest, WhoSignsUpTwiceOnASlowLineHasOneAccount) {
    player->tap("account");
    player->wait(0.3);
    player->tap("Sign Up");
    // The account is made, but the player does not hear of it in time and taps again.
    sandbox.answerWeb("/mobile/signup", {.body = "1001", .isLate = true});
    sandbox.answerWeb("/api/vexaappstore/ioslogin.php", {"ok:2:7:marlow:marlow:1001:0:1:0:0:"});
    fillSignUp("marlow", "lantern", "lantern");
    player->tap("Sign Up");
    player->wait(0.3);
    pass(18);
    // The second request gets a number that is no account's id. The way in is the first answer,
    // which is released below.
    sandbox.answerWeb("/mobile/signup", {"-3"});
    player->tap("Sign Up");
    player->wait(1);
    sandbox.release();
    EXPECT_TRUE(entersGame());
    EXPECT_EQ(AccountStore::text("username"), "marlow");
}

TEST_F(LoginTest, WhoTapsAgainOnASlowLineEntersWithTheFirstAnswer) {
    const std::string gameLogin = "/api/vexaappstore/ioslogin.php";
    sandbox.answerWeb(gameLogin, {.body = "ok:2:7:guest:guest:1001:0:1:0:0:", .isLate = true});
    player->tap("play");
    player->wait(1);
    pass(18);
    // The second tap is turned away, and still the first answer, when it comes at last, has to
    // lead into the game, and just once.
    sandbox.answerWeb(gameLogin, {"fail:0:Closed until 12:30."});
    player->tap("play");
    player->wait(1);
    sandbox.release();
    EXPECT_TRUE(entersGame());
}

TEST_F(LoginTest, ANewVersionIsOfferedAndAForcedOneEndsTheWay) {
    sandbox.state().set("login.b_new_version", 1);
    sandbox.state().set("login.updateUrl", "127.0.0.1:81/new\r\n\n");
    player->tap("play");
    ASSERT_TRUE(player->waitFor("Update now?"));
    player->savePicture("login-update-offered");
    player->tap("OK");
    EXPECT_EQ(pages, std::vector<std::string>{"http://127.0.0.1:81/new"});
    // Opening the page does not log him in, so he taps "play" again and is asked again; this time
    // he declines.
    player->tap("play");
    ASSERT_TRUE(player->waitFor("Update now?"));
    player->tap("Cancel");
    EXPECT_TRUE(entersGame());

    sandbox.state().set("login.b_force_update", 1);
    start();
    player->tap("play");
    ASSERT_TRUE(player->waitFor("Download new"));
    player->savePicture("login-update-forced");
    player->tap("Download new");
    EXPECT_EQ(pages, std::vector<std::string>(2, "http://127.0.0.1:81/new"));
    // Still the one entry from before the restart: the forced version let nobody in.
    EXPECT_EQ(sandbox.received(LoginCmd::ENTER_GAME).size(), 1u);
}

TEST_F(LoginTest, AnotherServerGetsAConnectionOfItsOwn) {
    sandbox::Sandbox other({.application = application});
    // The first server turns him away, but by then the client has dealt with it. The next login
    // must not go on over that connection.
    sandbox.state().set("login.status", 3);
    player->tap("play");
    ASSERT_TRUE(player->waitFor("Cannot log in!"));
    pass(3);
    // The port is changed on a copy, which then takes the place of the old data.
    const auto channel = clone(PlatformManager::channelData);
    channel->port = other.port();
    PlatformManager::channelData = channel;
    sandbox.state().set("login.status", 2);
    player->tap("play");
    // entersGame() asks the fixture's own sandbox, so the entries of the other one are counted
    // here.
    for (int i = 0; i < 600 && other.received(LoginCmd::ENTER_GAME).empty(); ++i)
        player->wait(0.02);
    EXPECT_EQ(other.received(LoginCmd::ENTER_GAME).size(), 1u);
    EXPECT_TRUE(sandbox.received(LoginCmd::ENTER_GAME).empty());
}

TEST_F(LoginTest, ALostLineComesBackAndTheGameIsEnteredAgain) {
    player->tap("play");
    ASSERT_TRUE(entersGame());
    // Counts the event with which the client takes up a battle after a new line.
    int resumed = 0;
    PlatformManager::line().addEventListener("ResumeBattle", EventCallback([&] { ++resumed; }));

    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Connection lost, please reconnect!"));
    player->savePicture("connection-lost");
    // Changed while the line is down: the new value below shows that the player's data was fetched
    // again.
    sandbox.state().set("player.gold", 77);
    player->tap("Reconnect");
    EXPECT_TRUE(entersGame(2));
    EXPECT_EQ(DataManager::userData->gold, 77);
    EXPECT_EQ(resumed, 0);

    // Here just the client believes in a battle. It announces the event once and then learns from
    // the entry that there is none.
    BattleInfoData::current().isUnderWay = true;
    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    player->tap("Reconnect");
    EXPECT_TRUE(entersGame(3));
    EXPECT_EQ(resumed, 1);
    EXPECT_EQ(DataManager::reConectFight_flag, 0) << "the server holds no battle";
    // Put back by hand, so that the next part depends on the server's flag alone.
    BattleInfoData::current().isUnderWay = false;

    // Now it is the other way round: the server has a flag set and the client knows of no battle.
    sandbox.state().set("player.fight_flag", 2);
    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    player->tap("Reconnect");
    EXPECT_TRUE(entersGame(4));
    EXPECT_EQ(resumed, 2) << "the answer to the player's last challenge may have been lost";
}

TEST_F(LoginTest, AReplyThatIsNoPlayerDoesNotReplaceTheOneWhoPlays) {
    player->tap("play");
    ASSERT_TRUE(entersGame());
    const std::int32_t garnets = DataManager::userData->gold;
    // An answer that carries a result and a message but no player. It has to leave the data of the
    // running game as it is.
    sandbox.answer(LoginCmd::ENTER_GAME, Value::dictionary({{"result", 0}, {"msg", "Full."}}));
    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    player->tap("Reconnect");
    EXPECT_TRUE(entersGame(2));
    EXPECT_EQ(DataManager::userData->gold, garnets);
    EXPECT_TRUE(player->waitFor("Reconnect")) << "he can try again";
}

TEST_F(LoginTest, WithoutAnAnswerTheLoginScreenCanBeUsedAgain) {
    sandbox.misbehave(LoginCmd::ENTER_GAME, sandbox::Fault::Silent);
    player->tap("play");
    // The entry is received, but without an answer there is no userData, and so this is false.
    EXPECT_FALSE(entersGame());
    EXPECT_TRUE(player->waitFor("Connecting", 1));
    // The player reads why.
    player->wait(22);
    EXPECT_FALSE(player->sees("Connecting"));
    player->tap("play");
    // The entry without an answer counts as the first.
    EXPECT_TRUE(entersGame(2));
}

TEST_F(LoginTest, WithoutAnAnswerToTheReentryThePlayerCanTryAgain) {
    player->tap("play");
    ASSERT_TRUE(entersGame());
    sandbox.misbehave(LoginCmd::ENTER_GAME, sandbox::Fault::Silent);
    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    player->tap("Reconnect");
    // True although this entry gets no answer: the server has received two, and userData is still
    // there from before.
    EXPECT_TRUE(entersGame(2));
    EXPECT_TRUE(player->waitFor("Connecting", 1));
    // The client has to give up waiting by itself and offer the way back, for which it gets up to
    // 30 seconds.
    ASSERT_TRUE(player->waitFor("Connection lost, please reconnect!", 30));
    player->tap("Reconnect");
    EXPECT_TRUE(entersGame(3));
    EXPECT_FALSE(player->sees("Connecting"));
}

TEST_F(LoginTest, ThreeAttemptsInTenSecondStepsEndWithTheNetworkAlert) {
    player->tap("play");
    ASSERT_TRUE(entersGame());
    // Nobody answers there any more.
    GameConfig::port = 1;
    // The line is cut after the port has been changed, so the attempts that follow all go where
    // nobody answers.
    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    player->tap("Reconnect");
    pass(1);
    EXPECT_TRUE(player->sees("Reconnecting"));
    player->savePicture("reconnecting");
    // Three attempts of ten seconds make thirty. After 1 + 27 = 28 seconds the alert must not be
    // there yet, and after 4 more, at 32, it must.
    pass(27);
    EXPECT_FALSE(player->sees("Abnormal network"));
    pass(4);
    EXPECT_TRUE(player->sees("Abnormal network"));
    player->savePicture("connection-given-up");
    player->tap("OK");
    EXPECT_TRUE(client->application().isExiting());
}

TEST_F(LoginTest, AServerListThatFailsIsFetchedAgainEverMoreSlowly) {
    const std::string list = "/list/" + GameConfig::os + "/1.0.0/channel.xml";
    sandbox.answerWeb(list, {"<html><body>Log in to the hot spot!</body></html>"});
    // The client has been started once by the fixture, and what it fetched then must not be
    // counted.
    sandbox.forgetReceived();
    start();
    // The pauses add up to 8 seconds, so the fifth request falls within these ten, and the next
    // one does not.
    pass(10);
    EXPECT_EQ(sandbox.webRequests(list).size(), 5u) << "at once, and after 0, 1, 2 and 5 seconds";
    // Breaks off within a tag, so it is no list either. Until one comes, "play" can just ask for
    // patience.
    sandbox.answerWeb(list, {"<list><channel"});
    player->tap("play");
    EXPECT_TRUE(player->sees("Loading, please wait..."));
    sandbox.answerWeb(list, {"<list><channel id='1' name='Late Harbour'/></list>"});
    pass(8);
    EXPECT_TRUE(player->waitFor("[Late Harbour]", 2));
}

TEST_F(LoginTest, AServerListThatComesAfterOrDuringALoginCounts) {
    const std::string list = "/list/" + GameConfig::os + "/1.0.0/channel.xml";
    player->tap("play");
    ASSERT_TRUE(entersGame());
    // The list fails from here on. The client can still log in, since it was in the game once
    // before the restart.
    sandbox.answerWeb(list, {"", 500});
    start();
    sandbox.misbehave(LoginCmd::ENTER_GAME, sandbox::Fault::Status);
    player->tap("play");
    ASSERT_TRUE(player->waitFor("Login error!"));
    sandbox.answerWeb(list, {"<list><channel id='1' name='Late Harbour'/></list>"});
    // Time enough for one of the slower tries to fetch the list, now that it is there.
    pass(12);
    EXPECT_TRUE(player->waitFor("[Late Harbour]", 2));

    sandbox.state().set("login.b_new_version", 1);
    sandbox.answerWeb(list, {"", 500});
    start();
    player->tap("play");
    // The question holds the login open, and the list arrives in the middle of it.
    ASSERT_TRUE(player->waitFor("Update now?"));
    sandbox.answerWeb(list, {"<list><channel id='2' name='Lantern Hill' isVip='7'/></list>"});
    pass(12);
    player->tap("Cancel");
    // The third entry: the first login, the refused one, and this.
    ASSERT_TRUE(entersGame(3));
    // The value stands just in the list that came during the question, so the login must have gone
    // on with the new data.
    EXPECT_EQ(PlatformManager::channelData->isVip, 7);
}

TEST_F(LoginTest, ALineThatComesBackBeforeALoginTellsNobodyThePassword) {
    const std::string gameLogin = "/api/vexaappstore/ioslogin.php";
    // Two logins that end before the game is entered, one turned away by its status and one by a
    // message.
    for (const char* reply : {"ok:3:1:a:a:1:0:1:0:0:", "fail:0:Closed until 12:30."}) {
        sandbox.answerWeb(gameLogin, {reply});
        player->tap("play");
        // The first letter tells the two replies apart, "ok" from "fail", and so the message to
        // wait for.
        ASSERT_TRUE(player->waitFor(reply[0] == 'o' ? "Cannot log in!" : "Closed until"));
        pass(3);
    }
    sandbox.disconnect();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    player->tap("Reconnect");
    player->wait(1);
    // On a new line a client that is in the game logs in again by itself. Here nobody was in, so
    // nothing of the kind may be sent.
    EXPECT_TRUE(sandbox.received(LoginCmd::LOGIN).empty());
    player->tap("play");
    EXPECT_TRUE(player->waitFor("Closed until")) << "he can try again";
}

}
