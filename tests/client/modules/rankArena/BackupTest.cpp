#include "core/SoundManager.h"
#include "modules/rankArena/RankArenaModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

using sandbox::Fault;
using sandbox::head;

Value list(std::initializer_list<std::pair<int, int>> soldiers) {
    std::vector<Value> rows;
    for (const auto& [card, isHired] : soldiers)
        rows.push_back(Value::dictionary({{"cid", card}, {"flag", isHired}}));
    return Value::array(rows);
}

struct BackupTest : OnlineWorld {
    BackupTest() {
        loadAtlases({"hero", "effect", "modulesUI3"});
        SoundManager::init(0, 0);
        answerFormation({{"p2", 2}, {"max", 3}});
    }
    ~BackupTest() override { ModuleManager::removeAll(); }

    /// Soldiers 1, 2, 3 and 71 are hired, 17 is not. The formation differs from an empty one by this.
    void answerFormation(const std::map<std::string, int>& changes, int need = 1500, const char* currency = "s") {
        Value formation = Value::dictionary({{"p1", 0}, {"p2", 0}, {"p3", 0}, {"p4", 0}, {"max", 1}});
        for (const auto& [name, value] : changes)
            formation.asDictionary()->set(name, value);
        formation.asDictionary()->set("card_list", list({{1, 1}, {2, 1}, {17, 0}, {3, 1}, {71, 1}, {424242, 1}}));
        const Value hero = Value::dictionary({{"career_id", 51}, {"nickname", "Marlow"}, {"hp", 340}});
        sandbox.answer("4-52", Value::dictionary({{"actionResult", head(2)},
                                                  {"soldierDedendListVO", formation},
                                                  {"userInfoVO", hero},
                                                  {"item_id", 0},
                                                  {"need", need},
                                                  {"need_type", currency}}));
    }
    void open() {
        arena = ModuleManager::openByClass<RankArenaModule>(false);
        player.wait(0.5);
        static_cast<RankArenaView*>(arena->view())->openBackup();
        player.wait(1);
    }

    RankArenaModule* arena = nullptr;
};

/// The formation that the program wants to have now, square by square.
std::string asked(const sandbox::Sandbox& sandbox) {
    const Value formation = sandbox.received("4-56").back();
    std::string squares;
    for (const char* const square : {"p1", "p2", "p3", "p4"})
        squares += std::to_string(formation[square].toInt()) + " ";
    return squares;
}

TEST_F(BackupTest, SoldiersAreDraggedOntoTheFieldAndOffIt) {
    open();
    player.savePicture("backup-formation");
    EXPECT_EQ(sandbox.received("4-52").size(), 1u);
    EXPECT_TRUE(player.sees("Backup:1/3"));
    EXPECT_TRUE(player.sees("soldier2"));

    player.press("Rally II");
    player.wait(0.5);
    player.savePicture("backup-drag");
    EXPECT_LT(player.find("square1")->alpha(), 0.4) << "free squares invite";
    EXPECT_EQ(player.find("square2")->alpha(), 0.5);
    player.release();
    EXPECT_EQ(player.find("square1")->alpha(), 0.5);
    player.wait(0.5);
    player.tap("close");
    const auto middle = [this](const char* what) {
        const DisplayObject* const object = player.find(what);
        return object->boundsIn(object->stage()).center();
    };
    player.swipe(middle("Rally II"), middle("soldier2"));
    EXPECT_TRUE(sandbox.received("4-56").empty()) << "one who falls beside the squares, or on a comrade, stays";

    sandbox.answer("4-56", head(2));
    player.drag("Rally II", "square3");
    player.wait(1);
    player.savePicture("backup-placed");
    EXPECT_EQ(asked(sandbox), "0 2 3 0 ");
    EXPECT_TRUE(player.sees("Backup:2/3"));
    EXPECT_TRUE(player.sees("soldier3"));

    for (const char* const card : {"Rally II", "Spite I"})
        player.swipe(middle(card), middle("square1"));
    EXPECT_EQ(sandbox.received("4-56").size(), 1u) << "he is there already, and the other is not hired";

    player.swipe(middle("soldier2"), middle("square4"));
    player.wait(0.5);
    EXPECT_EQ(asked(sandbox), "0 0 3 0 ") << "wherever he is dropped, he goes";
    player.tap("soldier3");
    player.wait(0.5);
    EXPECT_EQ(asked(sandbox), "0 0 0 0 ");
    EXPECT_TRUE(player.sees("Backup:0/3"));
    player.drag("Rally II", "square1");
    player.wait(0.5);
    EXPECT_EQ(asked(sandbox), "3 0 0 0 ") << "who has left can come back";
}

TEST_F(BackupTest, TheFormationStaysUntilTheServerAgrees) {
    open();
    const auto expectNoChange = [this](const char* when) {
        EXPECT_TRUE(player.sees("Backup:1/3")) << when;
        ASSERT_TRUE(player.sees("soldier2")) << when;
        EXPECT_EQ(player.find("soldier2")->alpha(), 1) << when;
        EXPECT_FALSE(player.sees("soldier3")) << when;
    };
    sandbox.answer("4-56", head(0, "The barracks are closed."));
    for (const auto& [what, where] : {std::pair("Rally II", "square3"), {"soldier2", "Backup:"}}) {
        player.drag(what, where);
        player.wait(0.3);
        EXPECT_TRUE(player.sees("The barracks are closed."));
        expectNoChange("after a refusal");
        player.wait(4);
    }
    sandbox.answer("4-56", head(2));
    for (const Fault fault : {Fault::Status, Fault::Silent}) {
        sandbox.misbehave("4-56", fault);
        player.drag("soldier2", "Backup:");
        player.wait(21);
        expectNoChange("without an answer");
    }
    sandbox.misbehave("4-56", Fault::Late);
    player.drag("soldier2", "Backup:");
    player.wait(1);
    EXPECT_TRUE(player.sees("Backup:1/3"));
    sandbox.release();
    player.wait(0.3);
    EXPECT_FALSE(player.sees("soldier2"));
}

TEST_F(BackupTest, RoomForMoreSoldiersIsBought) {
    const struct {
        int need;
        const char* currency;
        const char* price;
    } cases[] = {{1500, "s", "1.5k"}, {1000, "s", "1000"}, {5000, "g", "5000"}};
    for (const auto& [need, currency, price] : cases) {
        answerFormation({{"max", 3}}, need, currency);
        open();
        player.tap("addPosition");
        player.wait(0.3);
        EXPECT_TRUE(player.sees(price));
        player.tap("Exit");
        player.tap("close");
    }
    open();
    sandbox.answer("4-53", head(2));
    answerFormation({{"max", 4}});
    player.tap("addPosition");
    player.wait(0.3);
    player.savePicture("backup-purchase");
    player.tap("Buy");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Backup:0/4"));
    EXPECT_FALSE(player.sees("addPosition"));
}

TEST_F(BackupTest, SoldiersAreHiredAndUpgraded) {
    const auto soldiers = [this](int isHired, int upgraded) {
        sandbox.answer(
            "4-54",
            Value::dictionary(
                {{"actionResult", head(2)},
                 {"allSoldierListVO",
                  list({{72, 0}, {upgraded, 1}, {17, isHired}, {3, 1}, {71, 0}, {215, 1}, {955, 0}, {424242, 0}})}}));
    };
    const auto price = [](const char* currency, int amount) {
        return Value::dictionary({{"type", currency}, {"num", amount}});
    };
    const auto askedCost = [this] {
        const Value cost = sandbox.received("4-57").back();
        return std::to_string(cost["cid"].toInt()) + " " + std::to_string(cost["type"].toInt());
    };
    soldiers(0, 1);
    sandbox.answer("4-57", Value::dictionary({{"actionResult", head(2)},
                                              {"up_level", Value::array({price("S", 5000), price("H", 20)})},
                                              {"ncid", 2}}));
    open();
    player.tap("Upgrade");
    player.wait(1);
    player.savePicture("backup-upgrade");
    EXPECT_EQ(askedCost(), "1 2") << "the first soldier is hired";
    EXPECT_TRUE(player.sees("Upgraded"));
    EXPECT_TRUE(player.sees("5000"));

    player.tap("Spite I");
    player.wait(0.5);
    sandbox.answer("4-57",
                   Value::dictionary({{"actionResult", head(2)}, {"employ_list", Value::array({price("G", 77)})}}));
    player.tap("Keen II");
    player.wait(0.5);
    player.tap("Spite I");
    player.wait(0.5);
    player.savePicture("backup-hire");
    EXPECT_EQ(askedCost(), "17 1");
    EXPECT_TRUE(player.sees("77"));
    EXPECT_FALSE(player.sees("5000"));

    sandbox.answer("4-55", head(2, "Welcome, militia."));
    soldiers(1, 1);
    player.tap("Hire");
    player.wait(1);
    EXPECT_TRUE(player.sees("Welcome, militia."));
    EXPECT_EQ(sandbox.received("4-55").back()["type"].toInt(), 1);
    EXPECT_EQ(askedCost(), "17 2") << "he is selected again, and can be upgraded now";
    EXPECT_TRUE(player.sees("Max level reached"));
    player.savePicture("backup-best");
    player.wait(3);

    const Value upgrade =
        Value::dictionary({{"actionResult", head(2)}, {"up_level", Value::array({price("B", 9)})}, {"ncid", 72}});
    sandbox.answer("4-57", upgrade);
    player.tap("Nimble");
    player.wait(0.5);
    sandbox.answer("4-55", head(0, "The barber is out."));
    player.tap("pay");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("The barber is out."));
    player.wait(4);

    sandbox.misbehave("4-57", Fault::Status);
    player.tap("Hide I");
    player.wait(0.5);
    player.savePicture("backup-unknown");
    player.tap("pay");
    EXPECT_EQ(sandbox.received("4-55").size(), 2u) << "nobody knows what it would cost";
}

TEST_F(BackupTest, ClosingTellsTheDefenceThatItMayHaveChanged) {
    open();
    int told = 0;
    arena->view()->addEventListener("openDefendListRequest", EventCallback([&told] { ++told; }));
    player.tap("close");
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(player.sees("Backup:"));
}

}
