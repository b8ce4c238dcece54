/*
 * Tests the forge's model, view and controller directly, without a module around them. The fixture
 * joins the three by hand, and show() puts the view on the stage. Each test first prepares the
 * server's bag or a fault, then drags a card in, taps Forge and checks the question, the garnets
 * and the stacks that remain.
 */
#include "data/DataManager.h"
#include "modules/alchemy/assignSmelting/AssignSmeltingController.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

constexpr int ironFilings = 1111061;
constexpr int spiritThread = 1111062;
constexpr int heartCoal = 1111063;

/// The forge, which no window shows yet, alone on the screen.
struct ForgeTest : OnlineWorld {
    ForgeTest() {
        loadAtlases({"modulesUI3", "effect"});
        DataManager::userData->level = 30;
        // The model is initialized before the view settles on it, and the controller comes last
        // because it needs both. The destructor takes them down in the opposite order.
        model->initialize();
        view->settle(model.get());
        controller->settle(view.get(), model.get());
    }
    ~ForgeTest() override {
        view->removeFromParent(true);
        controller->dispose();
        model->dispose();
    }
    // Not part of the constructor, so that a test can set stacks and faults before the view
    // appears.
    void show() {
        CustomPopUpManager::stage()->addChild(view);
        player.wait(0.5);
    }
    /// Drags a listed card of the first row into the forge.
    void put(int index) {
        // The cards lie 124 apart: index 0 is gripped at 533, index 1 at 657.
        player.swipe({533.0 + 124 * index, 136}, {200, 200});
        player.wait(0.3);
    }
    int owned(const char* what) { return sandbox.state().get(what).toInt(); }
    /// In the bag that the hero's window shows.
    Dictionary* stack(int item) { return sandbox.state().find("bag", "item_id", item); }
    // The stack must already be in the bag; a missing one is a null pointer.
    void hold(int item, int count) { stack(item)->set("num", count); }

    const Ref<AssignSmeltingModel> model = make<AssignSmeltingModel>();
    const Ref<AssignSmeltingView> view = make<AssignSmeltingView>();
    const Ref<AssignSmeltingController> controller = make<AssignSmeltingController>();
};

TEST_F(ForgeTest, GarnetsStandInForMissingMaterials) {
    // One coal and two threads are missing, and fifteen filings.
    hold(ironFilings, 35);
    hold(spiritThread, 8);
    show();
    player.savePicture("forge");
    put(0);
    player.savePicture("forge-short");
    // Without "Max materials" the short materials bring up no question.
    player.tap("Forge");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("proceed?"));
    player.tap("Max materials");
    player.tap("Forge");
    player.wait(0.3);
    player.savePicture("forge-question");
    EXPECT_TRUE(player.sees("Requires 23 Garnets"));
    const int garnets = owned("player.gold");
    player.tap("OK");
    player.wait(0.6);
    player.savePicture("forge-done");
    EXPECT_TRUE(player.sees("Obtain deck【Desk General】X1"));
    // The price is compared in the server's state, so it was charged there and not just shown.
    EXPECT_EQ(owned("player.gold"), garnets - 23);
}

TEST_F(ForgeTest, NobodyPaysForWhatIsThere) {
    hold(heartCoal, 2);
    show();
    put(0);
    player.tap("Forge");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Forge 【Desk General】?"));
    player.tap("OK");
    player.wait(0.5);
    // The request must not ask for missing materials to be filled up with garnets.
    EXPECT_EQ(sandbox.received(SmeltingCmd::SPECIAL_MELTING_LIST).back()["is_full"].toInt(), 0);
    // The card takes 50 filings, the 35 and the missing fifteen of the test above, so 340 become
    // 290.
    EXPECT_EQ(stack(ironFilings)->get("num").toInt(), 290);
    // Both coals are used up, and an empty stack leaves the bag altogether.
    EXPECT_FALSE(stack(heartCoal));
}

TEST_F(ForgeTest, WithoutAnAnswerThereIsNothingToChoose) {
    // The list of cards is refused, so the drag finds nothing to take and Forge has nothing to ask
    // about.
    sandbox.misbehave(SmeltingCmd::GET_SPECIAL_MELTING_LIST, sandbox::Fault::Refuse);
    show();
    player.savePicture("forge-refused");
    put(0);
    player.tap("Forge");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("OK"));
}

}
