/*
 * Exercises the backup soldiers' window, reached through the rank arena: placing and removing by
 * dragging, buying positions, hiring and upgrading. The fixture prepares the server's formation
 * before open() asks for it. Tests then compare three things: the window, the formation kept by
 * the server, and the requests sent. Much of it checks that the window changes only once the
 * server has agreed, whether it refuses, answers late or not at all.
 */
#include "modules/cardSet/CardSetModule.h"
#include "modules/rankArena/RankArenaModule.h"
#include "support/BattleWorld.h"

using namespace game;

namespace {

using sandbox::Fault;
using sandbox::head;

/// The window of the backup soldiers. Of four positions three are bought, and the Bridge Archer stands on the second
/// square.
struct BackupTest : BattleWorld {
    BackupTest() : BattleWorld({"modulesUI3"}) {
        ModuleManager::registerModule<CardSetModule>();
        sandbox.state().set("defence.positions", 3);
        // One entry for each square, counted from the left, with 0 for a free one: 71 at index 1
        // stands on "square2".
        sandbox.state().set("defence.placed", Value::array({0, 71, 0, 0}));
    }

    void open() {
        arena = ModuleManager::openByClass<RankArenaModule>(false);
        player.wait(0.5);
        // The view's own event opens the window directly, without the way through the defence that
        // a later test takes.
        arena->view()->dispatchEventWith("openBackup");
        player.wait(1);
    }
    // Gives the centre in stage coordinates, which is what swipe() takes; squares and cards have
    // different parents, so local positions would not compare.
    Point middle(const char* what) {
        const DisplayObject* const object = player.find(what);
        return object->boundsIn(object->stage()).center();
    }
    /// Who stands on each square, as the server has it.
    std::string formation() {
        std::string squares;
        for (std::size_t i = 0; i < 4; ++i)
            squares += sandbox.state().get("defence.placed")[i].toText() + " ";
        return squares;
    }

    RankArenaModule* arena = nullptr;
};

TEST_F(BackupTest, SoldiersAreDraggedOntoTheFieldAndOffIt) {
    open();
    player.savePicture("backup-formation");
    EXPECT_EQ(asked(CardSetCmd::OPEN_SOLDIER_LIST), 1u);
    EXPECT_TRUE(player.sees("Backup:1/3"));

    player.press("Spite");
    player.wait(0.5);
    player.savePicture("backup-drag");
    // The square under the Bridge Archer keeps its 0.5 because it is taken; free ones change only
    // while a card is held and return to 0.5 on release.
    EXPECT_LT(player.find("square1")->alpha(), 0.4) << "free squares invite";
    EXPECT_EQ(player.find("square2")->alpha(), 0.5);
    player.release();
    EXPECT_EQ(player.find("square1")->alpha(), 0.5);
    player.wait(0.5);
    player.tap("close");
    // Square 2 is occupied, so this drop is turned down by the client itself and no request goes
    // out.
    player.swipe(middle("Spite"), middle("soldier2"));
    EXPECT_TRUE(sandbox.received(CardSetCmd::SAVE_BATTLE_SOLDIER).empty())
        << "one who falls beside the squares, or on a comrade, stays";

    player.drag("Spite", "square3");
    player.wait(1);
    player.savePicture("backup-placed");
    // Spite's 417 appears at index 2, which is the third square, and the count rises from 1 to 2
    // of 3.
    EXPECT_EQ(formation(), "0 71 417 0 ");
    EXPECT_TRUE(player.sees("Backup:2/3"));
    EXPECT_TRUE(player.sees("soldier3"));
    // The third card is nobody's yet.
    player.swipe(middle("Spite"), middle("square1"));
    player.swipe({600, 585}, middle("square1"));
    EXPECT_EQ(asked(CardSetCmd::SAVE_BATTLE_SOLDIER), 1u) << "he is there already, and the other is not hired";

    // Dragging a placed soldier to another square does not move him: index 1 becomes 0 and index 3
    // stays 0.
    player.swipe(middle("soldier2"), middle("square4"));
    player.wait(0.5);
    EXPECT_EQ(formation(), "0 0 417 0 ") << "wherever he is dropped, he goes";
    // A plain tap takes a soldier off as well, without any dragging.
    player.tap("soldier3");
    player.wait(0.5);
    EXPECT_EQ(formation(), "0 0 0 0 ");
    EXPECT_TRUE(player.sees("Backup:0/3"));
    player.drag("Spite", "square1");
    player.wait(0.5);
    EXPECT_EQ(formation(), "417 0 0 0 ") << "who has left can come back";

    EXPECT_FALSE(player.sees("Feast I"));
    for (int page = 0; page < 3; ++page) {
        player.tapAt(887, 585);
        player.wait(0.5);
    }
    player.savePicture("backup-last-page");
    EXPECT_TRUE(player.sees("Feast I")) << "and nothing comes after the last page";
}

TEST_F(BackupTest, TheFormationStaysUntilTheServerAgrees) {
    open();
    // The soldier must still be fully opaque, not merely present. The ASSERT guards the find()
    // after it, and since it returns from the lambda only, the test goes on with the next case.
    const auto expectNoChange = [this](const char* when) {
        EXPECT_TRUE(player.sees("Backup:1/3")) << when;
        ASSERT_TRUE(player.sees("soldier2")) << when;
        EXPECT_EQ(player.find("soldier2")->alpha(), 1) << when;
        EXPECT_FALSE(player.sees("soldier3")) << when;
    };
    sandbox.answer(CardSetCmd::SAVE_BATTLE_SOLDIER, head(0, "The barracks are closed."));
    // Tries both directions, putting Spite on a free square and taking the archer off by dropping
    // him on the label. Neither may leave a trace after the refusal.
    for (const auto& [what, where] : {std::pair("Spite", "square3"), {"soldier2", "Backup:"}}) {
        player.drag(what, where);
        player.wait(0.3);
        EXPECT_TRUE(player.sees("The barracks are closed."));
        expectNoChange("after a refusal");
        player.wait(4);
    }
    sandbox.answer(CardSetCmd::SAVE_BATTLE_SOLDIER, head(2));
    for (const Fault fault : {Fault::Status, Fault::Silent}) {
        sandbox.misbehave(CardSetCmd::SAVE_BATTLE_SOLDIER, fault);
        player.drag("soldier2", "Backup:");
        // Long enough for the client to give up waiting, after which the soldier must stand where
        // he stood.
        player.wait(21);
        expectNoChange("without an answer");
    }
    sandbox.misbehave(CardSetCmd::SAVE_BATTLE_SOLDIER, Fault::Late);
    player.drag("soldier2", "Backup:");
    player.wait(1);
    EXPECT_TRUE(player.sees("Backup:1/3"));
    // The same request is now answered with consent, and only this makes the soldier leave.
    sandbox.release();
    player.wait(0.3);
    EXPECT_FALSE(player.sees("soldier2"));
}

TEST_F(BackupTest, RoomForMoreSoldiersIsBought) {
    sandbox.state().set("defence.positions", 1);
    open();
    // From one position to four takes three purchases, each with its own price; after the last the
    // button is gone.
    for (const char* const price : {"1.5k", "20k", "200"}) {
        player.tap("addPosition");
        player.wait(0.3);
        player.savePicture(std::string("backup-price-") + price);
        EXPECT_TRUE(player.sees(price));
        player.tap("Buy");
        player.wait(0.5);
    }
    EXPECT_TRUE(player.sees("Backup:1/4"));
    EXPECT_FALSE(player.sees("addPosition"));
}

TEST_F(BackupTest, SoldiersAreHiredAndUpgraded) {
    sandbox.state().set("player.medal", 400);
    open();
    player.tap("Upgrade");
    player.wait(1);
    player.savePicture("backup-upgrade");
    // Shows what the window last asked the price of: the soldier's cid, then the type, 1 for
    // hiring and 2 for upgrading. This reveals the selection without looking at the cards.
    const auto askedCost = [this] {
        const Value cost = last(CardSetCmd::GET_HIRE_CONSUME);
        return cost["cid"].toText() + " " + cost["type"].toText();
    };
    EXPECT_EQ(askedCost(), "1 2") << "the first soldier is hired";
    EXPECT_TRUE(player.sees("Upgraded"));
    EXPECT_TRUE(player.sees("16000"));
    EXPECT_TRUE(player.sees("50"));

    // The Orchard Archer.
    player.tapAt(422, 200);
    player.wait(0.5);
    player.savePicture("backup-hire");
    EXPECT_EQ(askedCost(), "208 1");
    EXPECT_TRUE(player.sees("5000"));
    EXPECT_FALSE(player.sees("16000"));
    player.tap("Hire");
    player.wait(1);
    EXPECT_TRUE(player.sees("signs with a flourish"));
    // Hiring changes the type from 1 to 2 for the same cid, so the window has asked for a new
    // price by itself.
    EXPECT_EQ(askedCost(), "208 2") << "he is selected again, and can be upgraded now";
    player.wait(3);

    // Each upgrade replaces the soldier by the next cid, 208 to 209 to 210, and the selection
    // follows. 210 is the last, so no further price is offered.
    for (const int next : {209, 210}) {
        player.tap("pay");
        player.wait(4);
        EXPECT_EQ(askedCost(), std::to_string(next) + " 2");
    }
    player.savePicture("backup-best");
    EXPECT_TRUE(player.sees("Max level reached"));
    EXPECT_FALSE(player.sees("Upgraded"));
}

TEST_F(BackupTest, AnUpgradedSoldierStaysSelectedWhereverHisNewCardStands) {
    const auto hired = [](int cid) { return Value::dictionary({{"cid", cid}, {"flag", 1}}); };
    // Here the upgrade leads from 846 to 837, a lower cid, so the new card need not stand where
    // the old one did. The price request for 837 shows that the selection went along.
    sandbox.state().set("defence.soldiers", Value::array({hired(845), hired(846)}));
    sandbox.state().set("player.medal", 400);
    open();
    player.tap("Upgrade");
    player.wait(1);
    player.tapAt(296, 200);
    player.wait(0.5);
    ASSERT_EQ(last(CardSetCmd::GET_HIRE_CONSUME)["cid"].toInt(), 846);
    player.tap("pay");
    player.wait(1);
    EXPECT_EQ(last(CardSetCmd::GET_HIRE_CONSUME)["cid"].toInt(), 837);
}

TEST_F(BackupTest, WithoutAPriceNobodyIsUpgraded) {
    open();
    // Has to come before the tap on Upgrade, because opening that page already asks for the price.
    sandbox.misbehave(CardSetCmd::GET_HIRE_CONSUME, Fault::Status);
    player.tap("Upgrade");
    player.wait(1);
    player.savePicture("backup-unknown");
    player.tap("pay");
    EXPECT_TRUE(sandbox.received(CardSetCmd::UP_HIRE_SOLDIER).empty());
}

TEST_F(BackupTest, OpensFromTheDefenceAndLeadsBackToIt) {
    arena = ModuleManager::openByClass<RankArenaModule>(false);
    arena->view()->dispatchEventWith("openDefence");
    player.wait(0.5);
    player.tap("Backup");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Backup:1/3"));
    // The defence was listed on the way in; forgetting that leaves only the request made by
    // closing the window.
    sandbox.forgetReceived();
    player.tap("close");
    player.wait(0.5);
    player.savePicture("backup-closed");
    EXPECT_FALSE(player.sees("Backup:1/3"));
    EXPECT_EQ(asked(CardSetCmd::OPEN_DEFEND_LIST), 1u) << "the defence is up to date";

    // With the list refused, the window has to fall back on what it got when it was open before.
    sandbox.misbehave(CardSetCmd::OPEN_SOLDIER_LIST, Fault::Refuse);
    open();
    EXPECT_TRUE(player.sees("soldier2")) << "what is known is shown again";

    // The window disappears while the soldier is held, so the release comes after its squares are
    // gone and must not count as dropping him outside.
    player.press("soldier2");
    ModuleManager::closeAllModule();
    player.release();
    EXPECT_TRUE(sandbox.received(CardSetCmd::SAVE_BATTLE_SOLDIER).empty())
        << "a window that is taken away takes nobody off";
}

}
