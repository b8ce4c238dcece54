#include "engine/controls/Keyboard.h"
#include "modules/mail/MailModule.h"
#include "support/OnlineWorld.h"
#include "ui/loading/LoadServiceBar.h"

using namespace game;

namespace {

using sandbox::Fault;

/// A letter as the server keeps it.
struct Post {
    // The tests fill these fields by position, so their order matters: {"B", true, 2, 50, 0, true}
    // is a read letter with an attachment of kind 2, number 50, already accepted.
    const char* title;
    bool isRead = false;
    int kind = 0;
    int num = 0;
    int thing = 0;
    bool isAccepted = false;
    int status = 0;
    const char* text = "";
};

struct MailTest : OnlineWorld {
    MailTest() {
        loadAtlases({"modulesUI2"});
        // The city has to be registered and listened to before the mail module exists, as the mark
        // is sent without the window being opened.
        ModuleManager::setFactories({{"scene", &ModuleManager::create<City>}});
        ModuleManager::registerModule("scene")->addEventListener(
            "UpdateNavition", EventCallback([this](Event&, const Value& mark) { badge = mark["flag"].toInt(); }));
    }

    void setPost(std::initializer_list<Post> post) {
        std::vector<Value> letters;
        // Ids follow the order given, starting at 100, because the size is taken before the letter
        // is added.
        for (const Post& one : post)
            letters.push_back(Value::dictionary({{"id", 100 + static_cast<int>(letters.size())},
                                                 {"src_name", std::string("From ") + one.title},
                                                 {"mtitle", one.title},
                                                 {"mtype", one.isRead ? 1 : 0},
                                                 {"text", one.text},
                                                 {"status", one.status},
                                                 {"attachment_type", one.kind},
                                                 {"attachment_value", one.thing},
                                                 {"attachment_num", one.num},
                                                 {"attachment_status", one.isAccepted ? 1 : 0}}));
        sandbox.state().set("mail.letters", Value::array(std::move(letters)));
    }
    void open() {
        module = ModuleManager::openByClass<MailModule>(false);
        player.wait(0.6);
    }
    /// Closes the window, which forgets nothing but the letter on screen.
    void openAgain() {
        player.tap("close");
        player.wait(0.3);
        open();
    }
    // Takes the order from the model, not from the screen, and puts a space after each title, the
    // last one included. It needs a module that open has set.
    std::string titles() {
        std::string titles;
        for (const Value& letter : static_cast<MailModel*>(module->model())->mailList()->items())
            titles += letter.as<MailInfoData>()->mtitle + ' ';
        return titles;
    }
    void choose(const char* title) {
        player.tap(title);
        player.wait(0.4);
    }

    struct City : ModuleOf<void, View> {};
    // Null until open has run.
    Module* module = nullptr;
    /// What the city was told last.
    int badge = 0;
};

TEST_F(MailTest, TheCityTellsOfPostBeforeTheWindowIsOpened) {
    const struct {
        const char* what;
        std::initializer_list<Post> post;
        int badge;
    } cases[] = {
        {"nothing", {}, 0},
        {"all done", {{"A", true}, {"B", true, 2, 50, 0, true}}, 0},
        {"a parcel first", {{"A", true, 2, 50}, {"B"}}, 1},
        {"news first", {{"A"}, {"B", true, 2, 50}}, 3},
    };
    for (const auto& [what, post, expected] : cases) {
        // Cleared so that the mark of the case before cannot pass for this one.
        badge = 0;
        setPost(post);
        ModuleManager::registerModule<MailModule>();
        player.wait(0.5);
        EXPECT_EQ(badge, expected) << what;
        // Without this the next case would not start from a new module and its letters.
        ModuleManager::removeModule<MailModule>();
    }
}

TEST_F(MailTest, EachLetterIsOpenedOnce) {
    // The text holds a backslash and an n as two characters, which the window has to turn into a
    // line break.
    setPost(
        {{"Alpha", false, 0, 0, 0, false, 0, "Dear friend,\\nhow are you?"}, {"Beta", true}, {"Gamma", true, 2, 50}});
    open();
    player.savePicture("mail");
    // Unread letters come first, then read ones with a parcel still to be had, then the rest.
    EXPECT_EQ(titles(), "Alpha Gamma Beta ");
    EXPECT_TRUE(player.sees("3/100"));
    EXPECT_FALSE(player.sees("Delete"));
    sandbox.misbehave(MailCmd::OPEN_MAIL, Fault::Late);
    choose("Alpha");
    EXPECT_TRUE(player.sees("Dear friend,\nhow are you?"));
    // The list is told anew while the letter is still being opened.
    sandbox.state().set("mail.letters.0.mtype", 0);
    module->model()->request("getMailListRequest");
    player.wait(0.4);
    EXPECT_EQ(asked(MailCmd::OPEN_MAIL), 1u);
    sandbox.release();
    player.wait(0.4);
    choose("Gamma");
    choose("Alpha");
    player.savePicture("mail-read");
    EXPECT_EQ(asked(MailCmd::OPEN_MAIL), 1u);
    EXPECT_EQ(titles(), "Alpha Gamma Beta ") << "it keeps its place while it is read";
    // Now it counts as read on the server too, and after reopening it falls behind Gamma, which
    // still has its parcel.
    sandbox.state().set("mail.letters.0.mtype", 1);
    openAgain();
    EXPECT_EQ(titles(), "Gamma Alpha Beta ");
    // Alpha was chosen in the first place of the list; Gamma now stands there and is the one
    // shown.
    EXPECT_TRUE(player.sees("From Gamma")) << "the place is remembered, and not the letter";
}

TEST_F(MailTest, AttachmentsAreShownByKind) {
    constexpr struct {
        Post post;
        const char* shown;
        const char* tip;
    } cases[] = {
        {{"Silver", true, 2, 5000}, "5000", nullptr},           {{"Coins", true, 3, 500}, "Arena Coin:500", nullptr},
        {{"Item", true, 7, 3, 1111058}, " x3", "Bright Sigil"}, {{"Card", true, 8, 2, 829}, " x2", "Ability"},
        {{"Pet", true, 11, 1, 1002}, " x1", "Lantern Moth"},    {{"Riddle", true, 99, 7}, "7", nullptr},
        {{"Lost", true, 7, 4, 5}, "Items:4", nullptr},
    };
    for (const auto& [post, shown, tip] : cases) {
        setPost({post});
        open();
        choose(post.title);
        player.savePicture(std::string("mail-") + post.title);
        EXPECT_TRUE(player.sees(shown)) << post.title;
        EXPECT_TRUE(isEnabled("Accept")) << post.title;
        // A letter cannot be deleted while its attachment has not been accepted.
        EXPECT_FALSE(isEnabled("Delete")) << post.title;
        if (tip) {
            // The picture of the attachment has no text to tap, so it is hit 40 to the left of its
            // count, at the same height.
            const Rectangle count = player.find(shown)->boundsIn(player.find(shown)->stage());
            player.tapAt(count.x - 40, count.center().y);
            player.wait(0.4);
            player.savePicture(std::string("mail-tip-") + post.title);
            EXPECT_TRUE(player.sees(tip)) << post.title;
            player.tapAt(3, 3);
            player.wait(0.4);
        }
        player.tap("close");
        player.wait(0.3);
    }
}

TEST_F(MailTest, AnAcceptedParcelIsTheOneThatWasAskedFor) {
    setPost({{"Alpha", true, 2, 50}, {"Beta", true, 5, 10}});
    open();
    choose("Alpha");
    sandbox.misbehave(MailCmd::GET_MAIL_REWARD, Fault::Late);
    player.tap("Accept");
    player.wait(0.2);
    // Other messages take the waiting box away.
    LoadServiceBar::instance().hide();
    // Beta is on screen when the answer for Alpha arrives. The answer must mark Alpha as accepted
    // and leave Beta's button alone.
    choose("Beta");
    sandbox.release();
    player.wait(0.4);
    EXPECT_TRUE(isEnabled("Accept")) << "this one is still to be had";
    choose("Alpha");
    EXPECT_FALSE(isEnabled("Accept"));
    // The refusal holds for one request: the first tap leaves both letters in place, the second
    // removes Alpha and shows Beta.
    sandbox.misbehave(MailCmd::DELETE_MAIL, Fault::Refuse);
    player.tap("Delete");
    player.wait(3);
    EXPECT_EQ(titles(), "Alpha Beta ");
    player.tap("Delete");
    player.wait(0.6);
    EXPECT_EQ(titles(), "Beta ");
    EXPECT_TRUE(player.sees("From Beta"));
    EXPECT_TRUE(player.sees("1/100"));
    // Beta's own parcel has to be accepted first, or its Delete would stay disabled.
    player.tap("Accept");
    player.wait(0.4);
    player.tap("Delete");
    player.wait(0.6);
    EXPECT_TRUE(player.sees("0/100"));
    EXPECT_FALSE(player.sees("Delete"));
    EXPECT_TRUE(player.sees("Reply"));
}

TEST_F(MailTest, AQuickSecondTapDeletesNoOtherLetter) {
    setPost({{"Alpha", true}, {"Beta", true}});
    open();
    choose("Alpha");
    player.tap("Delete");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("From Beta"));
    // Beta has already moved into view, 0.3 seconds after the first tap, yet this tap must not
    // delete it.
    player.tap("Delete");
    player.wait(0.6);
    EXPECT_EQ(titles(), "Beta ");
}

TEST_F(MailTest, ALetterIsWrittenAndSentOnce) {
    // The status of the second letter is what takes its Reply button away.
    setPost({{"Alpha", true}, {"Office", true, 0, 0, 0, false, MailInfoData::NO_REPLY}});
    open();
    choose("Office");
    EXPECT_FALSE(player.sees("Reply"));
    choose("Alpha");
    player.tap("Reply");
    player.wait(0.4);
    // Works only for names that belong to a text input, since the cast is not checked.
    const auto field = [this](const char* name) { return static_cast<TextInput*>(player.find(name))->text(); };
    EXPECT_EQ(field("name"), "From Alpha");
    const auto write = [this](const char* name, const std::string& words) {
        player.tap(name);
        player.wait(0.1);
        player.type(words);
    };
    const auto send = [this] {
        player.tap("Send");
        player.wait(0.3);
    };
    // The subject is asked for before the content, so each attempt stops at the first field still
    // empty.
    send();
    EXPECT_TRUE(player.sees("Enter subject"));
    player.wait(3);
    write("title", "Twelve chars");
    // The subject takes ten characters, the space included, and drops the rest.
    EXPECT_EQ(field("title"), "Twelve cha");
    send();
    EXPECT_TRUE(player.sees("Enter content"));
    player.wait(3);
    write("content", "Hello there!");
    player.savePicture("mail-write");
    send();
    // The reply was addressed to "From Alpha", which the server does not know. What was written
    // must survive this, so that another name can be tried.
    EXPECT_TRUE(player.sees("Nobody here goes by that name."));
    player.wait(3);
    EXPECT_EQ(field("content"), "Hello there!");

    player.tap("Friends");
    player.wait(0.4);
    player.savePicture("mail-friends");
    player.tap("Tam");
    player.wait(0.4);
    EXPECT_EQ(field("name"), "Tam");
    sandbox.misbehave(MailCmd::SEND_NEW_MAIL, Fault::Late);
    send();
    // Other messages take the waiting box away.
    LoadServiceBar::instance().hide();
    // A second tap while the first letter is still under way must send nothing: the count of 2 is
    // the refused attempt and this one.
    send();
    EXPECT_EQ(asked(MailCmd::SEND_NEW_MAIL), 2u);
    EXPECT_EQ(last(MailCmd::SEND_NEW_MAIL)["name"].toText(), "Tam");
    sandbox.release();
    player.wait(0.4);
    EXPECT_FALSE(player.sees("content"));
    EXPECT_TRUE(player.sees("on its way"));

    player.wait(3);
    // A new letter starts blank, without the name or words of the one just sent.
    player.tap("Compose");
    player.wait(0.4);
    EXPECT_EQ(field("name"), "");
    EXPECT_EQ(field("content"), "");
}

}
