/*
 * Drives the settings window against the sandbox server: switches, web pages, customer service,
 * signing up, sharing and the micro blog. Most tests call open(), tap what a player would tap, and
 * then compare the screen with what the server received or what was stored. restart() leaves the
 * game, loads the stored settings and enters again, which shows what outlasts a session. Server
 * answers take time, so tests wait for a text or a condition before they check the result.
 */
#include "core/SoundManager.h"
#include "data/DataManager.h"
#include "engine/controls/Keyboard.h"
#include "modules/setting/SettingModule.h"
#include "platform/AccountStore.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

struct SettingTest : OnlineWorld {
    // Both are shared by the whole process. The micro blog test switches the debugger on and the
    // switch test turns sounds off, and neither may reach the next test.
    ~SettingTest() override {
        GameConfig::isDebugger = false;
        SoundManager::reset();
    }
    // Registers the module first and shows its view in a second step. Some tests need the module
    // without its window, or show the same view again later.
    void open() {
        module = ModuleManager::registerModule<SettingModule>();
        player.wait(0.3);
        ModuleManager::openByView(module->view());
        player.wait(0.5);
    }
    /// Stores and shows everything anew, as the next start does.
    void restart() {
        // The stored settings are loaded between leaving and entering, so the new session starts
        // from what was saved and not from what was still in memory.
        leave();
        DataManager::settingData->load();
        enter();
        open();
    }
    // Finds the label and climbs through its parents until it meets the check box around it. The
    // result is also false if the label is not on the screen or no check box surrounds it.
    bool isOn(const char* label) {
        DisplayObject* part = player.find(label);
        while (part && !dynamic_cast<CheckBox*>(part))
            part = part->parent();
        return part && static_cast<CheckBox*>(part)->isSelected();
    }

    Ref<SettingModule> module;
};

TEST_F(SettingTest, SwitchesCountAtOnceAndAfterARestart) {
    open();
    player.savePicture("settings-guest");
    int told = 0;
    // Remembers the flag that the view announces. Rejecting requests is announced as 2, and the
    // request that allows them again later carries invite_flag 1.
    module->view()->addEventListener("upSettingData",
                                     EventCallback([&](Event&, const Value& flag) { told = flag.toInt(); }));
    // These three start switched on and "Reject requests" starts switched off, so one tap on each
    // reverses all four.
    for (const char* label : {"Battle grid", "Music", "Sound FX"}) {
        EXPECT_TRUE(isOn(label)) << label;
        player.tap(label);
    }
    EXPECT_EQ(SoundManager::isMusic(), 0);
    EXPECT_FALSE(isOn("Reject requests"));
    player.tap("Reject requests");
    // Unlike the others this switch goes through the server, so its event has to be waited for.
    EXPECT_TRUE(waitUntil([&] { return told == 2; }));
    EXPECT_EQ(sandbox.received(SettingCmd::SET_INVITE).size(), 1u) << "the server's reply is no tap";

    player.tap("close");
    EXPECT_FALSE(player.sees("Music"));

    restart();
    // Each switch must come back as it was left, the three off and the fourth on.
    for (const char* label : {"Battle grid", "Music", "Sound FX"})
        EXPECT_FALSE(isOn(label)) << label;
    EXPECT_TRUE(isOn("Reject requests"));
    player.tap("Reject requests");
    EXPECT_TRUE(waitUntil([&] { return last(SettingCmd::SET_INVITE)["invite_flag"].toInt() == 1; }));
    player.tap("Music");
    // Sound follows the tap at once, without another restart.
    EXPECT_EQ(SoundManager::isMusic(), 1);
}

TEST_F(SettingTest, PagesOpenAndSupportLearnsWhoAsks) {
    // The name holds characters that have a meaning in a web address. In the support page's
    // address the space must become %20, the & %26 and the # %23, or the name would end early.
    DataManager::userData->playerName = "Ann & Co #1";
    open();
    player.tap("Assistant");
    player.tap("Support");
    player.tap("Password");
    player.wait(0.3);
    player.savePicture("settings-password");
    // Cancelling the first question opens no page. The second one is confirmed, so "account"
    // appears once in the list below.
    player.tap("Cancel");
    player.tap("Password");
    player.wait(0.3);
    player.tap("OK");
    // The module's own event opens the same page as the button, which is why "assistant" stands at
    // both ends of the list. The list is compared as a whole, so an extra page or another order
    // fails.
    module->dispatchEventWith("ShowAssistant");
    const std::string web = "http://" + sandbox.webHost() + "/pages/";
    EXPECT_EQ(pages, (std::vector<std::string>{web + "assistant",
                                               web + "support?game=Sigilfall&userid=" + PlatformManager::userId +
                                                   "&server=S1&role=Ann%20%26%20Co%20%231",
                                               web + "account", web + "assistant"}));
}

TEST_F(SettingTest, TheCustomerServiceSaysHowToReachIt) {
    open();
    // Sent as an event of the view and not by a tap. The text comes with the server's answer, so
    // it is waited for.
    module->view()->dispatchEventWith("OpenServiceRequest");
    EXPECT_TRUE(player.waitFor("Put it under the third stone from the left."));
    player.savePicture("settings-contacts");
}

TEST_F(SettingTest, AGuestSignsUp) {
    // Selects what is in the field before typing, so the new text replaces the old one and is not
    // added to it.
    const auto fill = [this](const char* field, const char* text) {
        player.tap(field);
        Keyboard::key(Keyboard::Key::SelectAll);
        player.type(text);
    };
    // Waits up to two seconds for the message and then three more, so that the next refusal starts
    // on a clean screen. The result is kept from before the second wait.
    const auto refuses = [this](const char* message) {
        const bool isSeen = player.waitFor(message, 2);
        player.wait(3);
        return isSeen;
    };
    open();
    player.tap("signUp");
    // Everything is closed straight after the tap, before the form has had time to appear. It must
    // not turn up later on its own.
    ModuleManager::closeAllModule();
    player.wait(0.3);
    EXPECT_FALSE(player.sees("login_account")) << "the form stays over the city";
    ModuleManager::openByView(module->view());
    player.wait(0.5);
    player.tap("signUp");
    player.wait(0.3);
    player.savePicture("settings-sign-up");
    // The form is filled step by step, and each try meets the next check: first the empty fields,
    // then the missing e-mail, then a confirmation that does not match because it is still empty.
    player.tap("Sign Up");
    EXPECT_TRUE(refuses("Section cannot be blank"));
    fill("login_account", "marlow");
    fill("login_password", "lantern");
    player.tap("Sign Up");
    EXPECT_TRUE(refuses("E-mail cannot be blank"));
    fill("login_email", "marlow@sandbox.invalid");
    player.tap("Sign Up");
    EXPECT_TRUE(refuses("PW does not match"));
    fill("login_confirmPassword", "lantern");

    const std::string service = "/mobile/openaccountreset2";
    // None of the refused tries has reached the web service: the form is checked before anything
    // is sent.
    EXPECT_TRUE(sandbox.webRequests(service).empty());
    // The answer "-3" means that the name or e-mail is taken. The user's own id as the answer
    // means success.
    sandbox.answerWeb(service, {"-3"});
    player.tap("Sign Up");
    EXPECT_TRUE(refuses("The nickname or e-mail already exists."));
    sandbox.answerWeb(service, {PlatformManager::userId});
    player.tap("Sign Up");
    ASSERT_TRUE(player.waitFor("Binding success!"));
    player.savePicture("settings-signed-up");
    player.tap("OK");
    // Once signed up, the player is no longer a guest: the button is gone and the name is stored.
    EXPECT_FALSE(player.sees("signUp"));
    EXPECT_EQ(AccountStore::text("username"), "marlow");
}

TEST_F(SettingTest, AShareIsRewardedOnceAndAFailureIsNone) {
    // The module is registered without showing its window; sharing does not need it.
    module = ModuleManager::registerModule<SettingModule>();
    const Value post = Value::dictionary(
        {{"name", "Sigilfall"}, {"caption", "Play a hand with me!"}, {"description", "Just beat [Old Mill]!"}});
    // Shares and answers the question. An ASSERT inside a lambda leaves only the lambda, so the
    // test goes on with its own checks afterwards.
    const auto share = [&](const char* answer) {
        PlatformManager::sharing().share(post);
        ASSERT_TRUE(player.waitFor("Play a hand with me!"));
        player.savePicture("share-question");
        player.tap(answer);
        player.wait(1);
    };
    // A failure, a refusal by the player and another failure follow each other. None of them may
    // ask for the reward or use up shareState.
    system().social().setBroken(true);
    PlatformManager::sharing().share(post);
    player.wait(0.5);
    system().social().setBroken(false);
    share("Cancel");
    system().social().setBroken(true);
    PlatformManager::sharing().share(post);
    player.wait(0.5);
    system().social().setBroken(false);
    EXPECT_TRUE(sandbox.received(WeiboCmd::FACK_BOOK_REWARD).empty());
    EXPECT_EQ(DataManager::userData->shareState, 1);

    // The first successful share asks for the reward, shows the 500 and sets shareState from 1 to
    // 0. With 0 the next share merely says "Success!", and the number of requests stays at one.
    share("OK");
    EXPECT_EQ(last(WeiboCmd::FACK_BOOK_REWARD)["stype"].toInt(), 1);
    EXPECT_TRUE(player.sees("500"));
    player.savePicture("share-reward");
    EXPECT_EQ(DataManager::userData->shareState, 0);
    player.tapAt(5, 5);
    player.wait(0.5);
    share("OK");
    EXPECT_TRUE(player.sees("Success!"));
    EXPECT_EQ(sandbox.received(WeiboCmd::FACK_BOOK_REWARD).size(), 1u);
}

TEST_F(SettingTest, TheMicroBlogShowsOnlyWhereTheChannelHasOne) {
    // A stored binding alone does not show the button; the channel must have a blog too.
    DataManager::settingData->store("isBindingMicroBlog", 1);
    open();
    EXPECT_FALSE(player.sees("Unlink blog"));
    ModuleManager::closeAllModule();
    PlatformManager::channelData->isweibo = 1;
    GameConfig::isDebugger = true;
    restart();
    // The channel value is set once more after the restart. The window that restart() opened is
    // then closed and opened again, so that it is shown with the value on.
    PlatformManager::channelData->isweibo = 1;
    ModuleManager::closeAllModule();
    open();
    player.savePicture("settings-everything");
    player.tap("Unlink blog");
    // The text is the server's answer. After it the button offers the opposite, and the stored
    // binding is 0.
    EXPECT_TRUE(player.waitFor("Your accounts are strangers again."));
    EXPECT_TRUE(player.sees("Link blog"));
    EXPECT_EQ(DataManager::settingData->isBindingMicroBlog, 0);

    player.wait(3);
    player.tap("Log Replay");
    player.wait(0.3);
    player.tap("reportKey");
    player.type("4711");
    player.savePicture("settings-replay");
    std::string key;
    // "Report" must carry the key just as it was typed.
    module->view()->addEventListener("Report",
                                     EventCallback([&](Event&, const Value& value) { key = value.toText(); }));
    player.tap("OK");
    EXPECT_EQ(key, "4711");
}

}
