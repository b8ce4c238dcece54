/*
 * Plays the friends window with its three tabs against the sandbox server: friends, applicants and
 * suggested players. Tests set the lists in the server's state, open a tab and compare the names
 * in the model's collections, the requests received and the buttons. open() registers the module
 * that the other helpers use, so it has to come first. Answers that refuse or come late show when
 * the client may change its own lists.
 */
#include "modules/chat/ChatModule.h"
#include "modules/friendShip/FriendShipModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

struct FriendShipTest : OnlineWorld {
    FriendShipTest() {
        loadAtlases({"modulesUI2"});
        // Lets the chat window be created by its name when a friend is to be talked to. The table
        // is static, so the destructor empties it.
        ModuleManager::setFactories({{"chat", &ModuleManager::create<ChatModule>}});
    }
    ~FriendShipTest() override { ModuleManager::setFactories({}); }

    // Most fields follow from the arguments: level 10 gives a fight_var of 1000, and an offline
    // player has the state 2, not 0. A have_seen of 1 marks someone who has already been asked.
    static Value person(int id, const char* name, int level, bool isOnline, int haveSeen = 0) {
        return Value::dictionary({{"user_id", id},
                                  {"nick_name", name},
                                  {"level", level},
                                  {"career_id", 52},
                                  {"fight_var", 100 * level},
                                  {"online_state", isOnline ? 1 : 2},
                                  {"sex", id % 2},
                                  {"have_seen", haveSeen}});
    }
    void open(int tab = 0) {
        module = ModuleManager::registerModule<FriendShipModule>();
        player.wait(0.3);
        ModuleManager::openByView(module->view(), false);
        player.wait(0.3);
        choose(tab);
    }
    // Taps the middle of the tab's button as it lies on the stage, so the test does not depend on
    // fixed coordinates.
    void choose(int tab) {
        const Button* const button = static_cast<FriendShipView*>(module->view())->tabBar()->button(tab);
        const Point middle = button->boundsIn(button->stage()).center();
        player.tapAt(middle.x, middle.y);
        player.wait(0.4);
    }
    FriendShipModel& model() { return *static_cast<FriendShipModel*>(module->model()); }
    // Keeps the order of the collection and ends each name with a blank, so one comparison covers
    // both the members and their order.
    static std::string names(const Ref<Collection>& people) {
        std::string names;
        for (const Value& entry : people->items())
            names += entry.as<FriendShipFriendVO>()->nick_name + ' ';
        return names;
    }
    // Changes the server's side; the window sees it when it loads the list again.
    void setFriends(std::vector<Value> people) {
        sandbox.state().set("friends.friend_list", Value::array(std::move(people)));
    }

    Ref<FriendShipModule> module;
};

TEST_F(FriendShipTest, FriendsAreListedAndTalkedTo) {
    setFriends({person(1, "Ann", 10, true), person(2, "Bo", 40, false), person(3, "Cy", 30, true)});
    open();
    player.savePicture("friends");
    // Those online come first, so Bo is last despite the highest level. Among the others Cy with
    // level 30 precedes Ann with 10.
    EXPECT_EQ(names(model().friendListCollection()), "Cy Ann Bo ");
    EXPECT_TRUE(player.sees("3/30"));
    EXPECT_FALSE(isEnabled("PM")) << "the last row is offline";
    player.tap("Train");
    player.wait(0.1);
    EXPECT_FALSE(player.sees("Coming soon!"));

    setFriends({person(1, "Ann", 10, true)});
    // Leaving the tab and coming back loads the shortened list, in which Ann's is the one PM
    // button.
    choose(1);
    choose(0);
    player.tap("PM");
    player.wait(0.3);
    player.savePicture("friends-talk");
    EXPECT_TRUE(player.sees("Send to Ann："));
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("chat"));
}

TEST_F(FriendShipTest, AFriendLeavesOnlyWhenTheServerAgrees) {
    setFriends({person(1, "Ann", 10, true)});
    open();
    // Goes through the whole dialog once and closes it with the given button.
    const auto remove = [this](const char* answer) {
        player.tap("remove");
        player.wait(0.3);
        player.savePicture("friends-remove");
        EXPECT_TRUE(player.sees("unfriend Ann?"));
        player.tap(answer);
        player.wait(0.5);
    };
    remove("Cancel");
    EXPECT_TRUE(sandbox.received(FriendShipCmd::DEL_FRIEND).empty());
    // Result 0 is a refusal whose message is shown to the player. Ann and the count must stay, so
    // the client may not remove her on its own.
    sandbox.answer(FriendShipCmd::DEL_FRIEND,
                   Value::dictionary({{"result", 0}, {"msg", "Ann holds on to your sleeve."}}));
    remove("OK");
    EXPECT_TRUE(player.sees("holds on"));
    EXPECT_EQ(names(model().friendListCollection()), "Ann ");
    EXPECT_TRUE(player.sees("1/30"));
    sandbox.answer(FriendShipCmd::DEL_FRIEND, Value::dictionary({{"result", 1}}));
    player.wait(3);
    remove("OK");
    EXPECT_TRUE(player.sees("Delete successful"));
    EXPECT_EQ(names(model().friendListCollection()), "");
    EXPECT_TRUE(player.sees("0/30"));
}

TEST_F(FriendShipTest, ApplicantsAreAnsweredOneByOneOrTogether) {
    // A bare module that stands for the scene, there to receive the event.
    struct City : ModuleOf<void, View> {};
    ModuleManager::setFactories({{"scene", &ModuleManager::create<City>}});
    bool isCityTold = false;
    // The listener is in place before the friends module is registered, so it also hears what is
    // sent at the start.
    ModuleManager::registerModule("scene")->view()->addEventListener("setNavitionData",
                                                                     EventCallback([&] { isCityTold = true; }));
    open();
    EXPECT_TRUE(isCityTold);
    EXPECT_TRUE(player.sees("applicantsWait"));
    choose(1);
    player.savePicture("friends-applicants");
    // Looking at the applicants takes the mark away, even though none of them has been answered
    // yet.
    EXPECT_FALSE(player.sees("applicantsWait"));
    EXPECT_EQ(names(model().applyListCollection()), "Hob Nettlewick Sister Quill Gus ");
    const int friends = model().friendShipNumData().cur_num;
    // The lowest row is the last one.
    static_cast<FriendShipView*>(module->view())
        ->dispatchEventWith("friendShipProcRequest", Value::dictionary({{"user_id", 70202}, {"proc_flag", 2}}));
    player.wait(0.4);
    // Flag 2 turns the applicant down, so the number of friends stays the same.
    EXPECT_EQ(model().friendShipNumData().cur_num, friends);
    player.wait(3);
    player.tap("Hob Nettlewick");
    // Leaves room for exactly one more. Of the two applicants still there "All OK" takes one, and
    // Gus stays on the list.
    sandbox.state().set("friends.most", friends + 1);
    player.tap("All OK");
    player.wait(0.4);
    player.savePicture("friends-accepted");
    EXPECT_EQ(names(model().applyListCollection()), "Gus ");
    EXPECT_EQ(model().friendShipNumData().cur_num, friends + 1);
    player.wait(3);
    player.tap("All Reject");
    player.wait(0.4);
    EXPECT_EQ(names(model().applyListCollection()), "");
    player.wait(3);
    choose(2);
    ASSERT_TRUE(player.sees("Refresh"));
    EXPECT_FALSE(isEnabled("Refresh")) << "there is no room for more";
    player.savePicture("friends-full");
}

TEST_F(FriendShipTest, SuggestedPlayersAreAskedOnce) {
    // Dot is already marked as asked and offline, Eve is neither.
    sandbox.state().set("friends.invite_list",
                        Value::array({person(8, "Dot", 5, false, 1), person(9, "Eve", 9, true)}));
    open(2);
    player.savePicture("friends-suggestions");
    const auto canAsk = [this] {
        // Entry 0 is Eve, since she is online and so comes before Dot.
        return model().inviteListCollection()->get(0).as<FriendShipFriendVO>()->have_seen == 0;
    };
    const auto ask = [this] {
        const DisplayObject* const name = player.find("Eve");
        // Taps in the row of Eve's name, 380 to the right of the screen's middle, where the button
        // of that row lies.
        player.tapAt(width / 2 + 380, name->boundsIn(name->stage()).center().y);
        player.wait(0.3);
    };
    sandbox.misbehave(FriendShipCmd::ADD_FRIEND, sandbox::Fault::Refuse);
    ask();
    EXPECT_EQ(sandbox.received(FriendShipCmd::ADD_FRIEND).back()["user_id"].toInt(), 9);
    EXPECT_TRUE(canAsk()) << "after a refusal the player may try again";
    player.wait(3);
    sandbox.misbehave(FriendShipCmd::ADD_FRIEND, sandbox::Fault::Late);
    ask();
    player.savePicture("friends-late");
    // Marked as asked while the answer is still on its way, which keeps a second tap from sending
    // the request again.
    EXPECT_FALSE(canAsk());
    sandbox.release();
    player.wait(3);
    EXPECT_FALSE(canAsk());
    ask();
    // The refused request and the late one; the third tap has sent nothing.
    EXPECT_EQ(sandbox.received(FriendShipCmd::ADD_FRIEND).size(), 2u);

    player.tap("Refresh");
    player.wait(0.4);
    EXPECT_EQ(names(model().inviteListCollection()), "Aunt Hemlock Crispin Tallow Nib ");
    player.tap("Add All");
    player.wait(0.4);
    // Asking everyone empties the list, so "Add All" has nobody left, while "Refresh" can still
    // bring new names.
    EXPECT_EQ(names(model().inviteListCollection()), "");
    EXPECT_FALSE(isEnabled("Add All"));
    EXPECT_TRUE(isEnabled("Refresh"));
}

TEST_F(FriendShipTest, OthersAreFoundByName) {
    open();
    player.tap("Add friend");
    player.wait(0.3);
    player.savePicture("friends-find");
    // An empty field cannot be sent off.
    EXPECT_FALSE(isEnabled("OK"));
    player.type("Nobody");
    player.savePicture("friends-find-typed");
    // Enter does the work of the OK button and also closes the dialog, as the missing input field
    // shows.
    Keyboard::key(Keyboard::Key::Enter);
    player.wait(0.4);
    EXPECT_TRUE(player.sees("Nobody here goes by that name."));
    EXPECT_FALSE(player.sees("playerName"));
    player.wait(3);
    player.tap("Add friend");
    player.wait(0.3);
    // As a lost line does.
    ModuleManager::closeAllModule();
    // The dialog must go together with the window that opened it and not stay behind on the
    // screen.
    EXPECT_FALSE(player.sees("playerName"));
}

}
