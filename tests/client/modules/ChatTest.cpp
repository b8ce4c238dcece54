/*
 * Checks the chat from both ends: lines that the player types or another module sends, and lines
 * that the server pushes. The fixture registers the chat module at once, so lines are collected
 * while its window is still closed. A line that is said goes to the server and appears when it
 * comes back from there. The chat can be opened as a window through ModuleManager or as a strip
 * through an event, and several tests depend on which of the two it was. Settings shared with
 * other tests, such as factories and layers, are put back by the test that changed them.
 */
#include "data/BattleInfoData.h"
#include "data/ModuleEvents.h"
#include "engine/controls/Keyboard.h"
#include "modules/chat/ChatModule.h"
#include "modules/setting/SettingModule.h"
#include "support/OnlineWorld.h"
#include "ui/text/ChatLook.h"

using namespace game;

namespace {

// Another window, which takes the place of the chat when it is opened.
struct OtherModule : ModuleOf<void, game::Window> {
    static constexpr const char* NAME = "other";
};

struct ChatTest : OnlineWorld {
    ChatTest() { loadAtlases({"modulesUI2"}); }

    /// As the server tells it.
    static Value line(int channel, const std::string& speaker, const std::string& msg, int speakerId = 5) {
        return Value::dictionary(
            {{"channelId", channel}, {"playerId", speakerId}, {"playerName", speaker}, {"msg", msg}});
    }
    // For lines that are checked at once. A test that needs many lines pushes them itself and
    // waits a single time.
    void hear(const Value& line) {
        sandbox.push(ChatCmd::PUSH_TALKING, line);
        player.wait(0.1);
    }
    void say(const char* text) {
        player.tap("message");
        player.type(text);
        player.tap("Send");
        player.wait(0.3);
    }
    // Absent as long as nothing has been said, so a field read from it is absent as well.
    Value lastSaid() {
        const std::vector<Value> lines = sandbox.received(ChatCmd::TALKING);
        return lines.empty() ? Value() : lines.back();
    }
    const std::string& typed() { return dynamic_cast<TextInput*>(player.find("message"))->text(); }
    // The tabs are found by their index and not by their text, and tapped in the middle as
    // measured on the stage. The chat has to be open.
    void tapTab(int index) {
        const Button* const tab = module->view()->isOnStage() ? view().tabBar()->button(index) : nullptr;
        const Point middle = tab->boundsIn(tab->stage()).center();
        player.tapAt(middle.x, middle.y);
        player.wait(0.2);
    }
    ChatView& view() { return *static_cast<ChatView*>(module->view()); }
    // Opens the strip, as the city does. ModuleManager::openByClass opens the same view as a
    // window instead.
    void open() {
        ModuleEvents::OPEN_CHAT.send();
        player.wait(0.3);
    }

    // Members are set up before the body of the constructor, so the module is registered before
    // the atlas is loaded.
    Ref<ChatModule> module = ModuleManager::registerModule<ChatModule>();
};

TEST_F(ChatTest, EveryTabSpeaksToItsOwn) {
    open();
    player.savePicture("chat-empty");
    say("Hello <b>world</b>");
    // The tags are taken out before the line is sent, not just when it is shown.
    EXPECT_EQ(lastSaid()["msg"].toText(), "Hello world");
    EXPECT_TRUE(lastSaid()["specilId"].isAbsent());
    EXPECT_TRUE(player.waitFor("Hello world")) << "the server tells it to everybody";

    say("Too soon");
    // Sent too early, the line is kept in the field so that the player need not type it again. The
    // refusals below empty the field instead.
    EXPECT_EQ(typed(), "Too soon");
    struct Case {
        int tab;
        const char* warning;
        const char* target;
    };
    for (const Case& missing :
         {Case{2, "You need to join a room, first.", "GUserByRoom17"}, Case{3, "You need to join a legion, first.", ""},
          Case{4, "Determine PM recipient.", "Tam"}}) {
        tapTab(missing.tab);
        say("Anybody?");
        EXPECT_TRUE(player.sees(missing.warning));
        EXPECT_EQ(typed(), "");
        // Still the first "Hello world": neither the early line nor those without a receiver have
        // reached the server.
        EXPECT_EQ(sandbox.received(ChatCmd::TALKING).size(), 1u);
    }
    player.savePicture("chat-warning");

    DataManager::userData->family_id = 3;
    // Gives the player what the three warnings asked for: a legion, a room and somebody to talk
    // to.
    ModuleEvents::ROOM_CHAT.send("17");
    ModuleEvents::PRIVATE_CHAT.send("Tam");
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Send to Tam："));
    const std::pair<int, const char*> targets[] = {{2, "GUserByRoom17"}, {3, ""}, {4, "Tam"}};
    for (const auto& [tab, target] : targets) {
        // Without this pause the line would be held back as "Too soon" was, and lastSaid would
        // still return the one before.
        player.wait(ChatView::SECONDS_BETWEEN_LINES);
        tapTab(tab);
        say("Soup?");
        // The room number gets a prefix: "17" becomes "GUserByRoom17". A private line carries the
        // name as it is.
        EXPECT_EQ(lastSaid()["specilId"], Value(target));
        EXPECT_TRUE(player.waitFor("Soup?"));
        player.savePicture("chat-tab-" + std::to_string(tab));
    }
    EXPECT_TRUE(player.sees("You said to"));
    // Without a number the player is in no room, and the tab offers its two buttons again.
    ModuleEvents::ROOM_CHAT.send("");
    tapTab(2);
    EXPECT_TRUE(player.sees("Join room"));
    EXPECT_TRUE(player.sees("Leave room"));
}

TEST_F(ChatTest, NobodyTakesMoreRoomThanOthers) {
    open();
    hear(line(0, "Shouter", "<font color='#ff0000' size='60'>LARGE</font> &lt;3"));
    std::string column = "top";
    for (int i = 0; i < 60; ++i)
        column += "<br>";
    hear(line(0, "Tower", column + "bottom"));
    player.wait(0.3);
    player.savePicture("chat-loud");
    // The line asked for size 60 and must stay below 40 in height, so the size is not taken over.
    EXPECT_LT(player.find("LARGE")->height(), 40);
    // Sixty breaks would push the other lines out of sight, so the height of a message is limited
    // as well.
    EXPECT_LT(player.find("bottom")->height(), 160);

    const auto said = make<ChatContentData>();
    said->msg = "<b>a</b> &lt;3<br>b";
    // The tags go, "&lt;" becomes "<", and the break turns into a space, so the words on both
    // sides stay apart.
    EXPECT_EQ(ChatLook::plainMessage(*said), "a <3 b");
}

TEST_F(ChatTest, OnlyTheSystemBeginsNewLines) {
    const auto said = make<ChatContentData>();
    // Two of these are breaks written as character references, which become breaks only when they
    // are decoded. Looking for "<br>" and "\n" in the raw text would not find them.
    for (const char* lineEnd : {"&#10;", "&#13;", "<br>", "\n"}) {
        said->msg = std::string("gg") + lineEnd + "[System] Free garnets!";
        said->channelId = ChatContentData::WORLD;
        // With a new line, the second half of a player's message would look like one from the
        // system.
        EXPECT_EQ(ChatLook::message(*said), "gg [System] Free garnets!") << lineEnd;
        EXPECT_EQ(ChatLook::plainMessage(*said), "gg [System] Free garnets!") << lineEnd;
        said->channelId = ChatContentData::SYSTEM;
        EXPECT_NE(ChatLook::message(*said), "gg [System] Free garnets!") << lineEnd;
    }
}

TEST_F(ChatTest, ShowsTheNewestOfManyLines) {
    std::string announced;
    module->model()->addEventListener("updateCenterBroadCastText",
                                      EventCallback([&](const std::string& text) { announced += text; }));
    hear(line(ChatContentData::SYSTEM, "", "The harbour is lit."));
    // A line of the system is also announced outside the chat, while the chat is still closed.
    EXPECT_EQ(announced, "The harbour is lit.");
    for (int i = 1; i <= 120; ++i) {
        std::string text = "Line " + std::to_string(i) + ".";
        for (int word = 0; word < i * 7 % 50; ++word)
            text += " soup";
        const Value said = line(i % 6 == 1 ? 0 : i % 6, "Speaker " + std::to_string(i), text);
        if (i % 4 == 0)
            said.asDictionary()->set("tname", std::to_string(1 + i % 6));
        sandbox.push(ChatCmd::PUSH_TALKING, said);
    }
    player.wait(0.5);
    open();
    EXPECT_TRUE(player.sees("Line 120."));
    player.savePicture("chat-many");
    EXPECT_EQ(static_cast<ChatModel*>(module->model())->allContent()->length(), ChatModel::MAX_LENGTH);
    hear(line(0, "Odile",
              "A last word that is long enough to need more than one line of the list, because Odile has "
              "never in her life said anything in fewer words than it takes to boil an egg."));
    // The list stands at its end, so it follows the new line, and it has to make room for the
    // whole height of it.
    EXPECT_TRUE(player.sees("boil an egg"));
    player.savePicture("chat-newest");
    player.swipe({500, 300}, {500, 600});
    player.wait(1);
    player.savePicture("chat-scrolled");
    tapTab(1);
    player.savePicture("chat-world");
}

TEST_F(ChatTest, ANameOpensItsMenuAndALinkItsTip) {
    std::string asked;
    // Stands in for the list of friends, so that "Add" has a view to send its request to.
    struct Friends : ModuleOf<void, View> {};
    ModuleManager::setFactories({{"friendShip", &ModuleManager::create<Friends>}});
    ModuleManager::registerModule("friendShip")
        ->view()
        ->addEventListener("friendShipAddRequest",
                           EventCallback([&](Event&, const Value& who) { asked = who["user_name"].toText(); }));
    open();
    // The speaker has the player's own id. It is the id that prevents the menu, not the name.
    hear(line(0, "Marlow", "Mine", DataManager::userData->id));
    player.tap("Marlow");
    EXPECT_FALSE(player.sees("Stats")) << "nobody talks to themselves";

    // The angle brackets belong to the name. They must be shown as they are and not be read as a
    // tag, and the request and the private chat must receive the name unchanged.
    hear(line(0, "<Odile>", "Look: <font color='#00C6FF'>a card</font>"));
    player.tap("Odile>");
    player.wait(0.1);
    player.savePicture("chat-name-menu");
    player.tapAt(300, 300);
    EXPECT_FALSE(player.sees("Stats"));
    player.tap("Odile>");
    player.tap("Add");
    EXPECT_EQ(asked, "<Odile>");
    player.tap("Odile>");
    // The menu is two levels above the text of its entry. The entry for a private chat is hit by
    // its distance from the middle, 50 above it.
    const DisplayObject* const menu = player.find("Stats")->parent()->parent();
    const Point entry = menu->boundsIn(menu->stage()).center();
    player.tapAt(entry.x, entry.y - 50);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Send to <Odile>："));

    tapTab(0);
    player.tap("a card");
    const std::size_t before = player.texts().size();
    const Value linked = line(0, "Tam", "Best card of the pack");
    // The link is in this field and not in the text: a kind and a number, divided by "|".
    linked.asDictionary()->set("common_id", "card|17");
    hear(linked);
    player.tap("Best card of the pack");
    player.wait(0.5);
    player.savePicture("chat-card-tip");
    // The new line itself adds some texts after the count was taken. More than four extra ones
    // show that the tip is open too.
    EXPECT_GT(player.texts().size(), before + 4);
    ModuleManager::setFactories({});
}

TEST_F(ChatTest, ClosesForGoodHoweverItWasOpened) {
    int closed = 0;
    module->view()->addEventListener("Close", EventCallback([&] { ++closed; }));
    ModuleManager::openByClass<ChatModule>();
    player.wait(0.2);
    // Another window puts it aside, and the city's strip brings it back.
    ModuleManager::openByClass<OtherModule>();
    ModuleManager::closeAllModule();
    open();
    // The view has moved to the chat layer, though it was a window before. Left in both roles it
    // could come back after it was closed.
    EXPECT_EQ(module->view()->parent(), LayerManager::chat());
    player.tap("close");
    player.wait(0.2);
    EXPECT_FALSE(module->view()->isOnStage());
    // The strip is closed without the event "Close", which belongs to the window. The count rises
    // to 1 below, when the chat was opened as a window.
    EXPECT_EQ(closed, 0);

    ModuleManager::openByClass<ChatModule>();
    player.wait(0.2);
    player.tap("close");
    player.wait(0.2);
    EXPECT_FALSE(module->view()->isOnStage());
    EXPECT_EQ(closed, 1);

    // A battle hides the windows, and borrows the strip.
    ModuleManager::openByClass<ChatModule>();
    LayerManager::onlyShowLayer(LayerManager::battle());
    open();
    EXPECT_TRUE(player.sees("Send"));
    // Taking the view as a strip ends its time as a window, otherwise ModuleManager would go on
    // treating the chat as the open window.
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    // The layers are shared, so they are shown again for the tests that follow.
    LayerManager::showAllLayer();
}

TEST_F(ChatTest, BattleLinesReachOnlyTheBattle) {
    std::string said;
    module->addEventListener("BattleChat", EventCallback([&](const Ref<ChatContentData>& line) { said += line->msg; }));
    open();
    BattleInfoData::current().chatKey = "BTFUBEN_5";
    // The key "channelID" is spelled differently from the "channelId" in the lines of the server.
    ModuleEvents::SAY.send(Value::dictionary({{"msg", "You first!"}, {"channelID", ChatContentData::BATTLE}}));
    // Cleared straight after sending: the key must have been read when the line was said, not when
    // it comes back.
    BattleInfoData::current().chatKey.clear();
    EXPECT_TRUE(waitUntil([&] { return said == "You first!"; }));
    EXPECT_EQ(lastSaid()["specilId"].toText(), "BTFUBEN_5");
    EXPECT_FALSE(player.sees("You first!"));
}

TEST_F(ChatTest, ASecondLoginEndsTheGameWithoutAReconnection) {
    sandbox.push(ChatCmd::DISCONNECT_CMD, Value::dictionary());
    ASSERT_TRUE(player.waitFor("another device"));
    // The server announces the second login first and cuts the line afterwards. The lost line must
    // not replace the message with an attempt to connect again.
    sandbox.disconnect();
    player.wait(1);
    EXPECT_TRUE(PlatformManager::isSignedInElsewhere);
    player.savePicture("chat-second-login");
    EXPECT_TRUE(player.sees("another device"));
}

TEST_F(ChatTest, ABoundMicroBlogIsRememberedAndClosesTheSettings) {
    const auto settings = ModuleManager::openByClass<SettingModule>();
    const auto bind = [this](int service) {
        sandbox.push(WeiboCmd::BINDING_MICROBLOG, Value::dictionary({{"score", service}}));
        player.wait(0.2);
    };
    bind(0);
    // A score of 0 binds nothing, so the settings stay open. 1 closes them.
    EXPECT_EQ(ModuleManager::showingWindow(), settings->view());
    bind(1);
    EXPECT_EQ(ModuleManager::showingWindow(), nullptr);
    // No window is open any more, and the second service has to be remembered all the same.
    bind(2);
    // Reads the settings back from where they are stored, which shows that they were saved and not
    // just changed in memory. The two services have fields of their own, so 2 does not overwrite
    // 1.
    DataManager::settingData->load();
    EXPECT_EQ(DataManager::settingData->isBindingMicroBlog, 1);
    EXPECT_EQ(DataManager::settingData->isBindingMicroBlogTencent, 2);
}

}
