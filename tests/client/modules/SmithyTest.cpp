/*
 * Tests the smithy's two tabs, enchanting and crafting, and its shop for stones. A test sets the
 * server's bag with own(), opens a tab and moves things to the bench with double taps. The server
 * then crafts or enchants itself, or gives an answer prepared by the test. The client judges
 * success by comparing the piece that comes back with what lay on the bench, so a prepared answer
 * chooses the outcome through its item and level. Requests are counted as well, because the lists
 * are filled from the server's answers.
 */
#include "modules/scene/SceneModule.h"
#include "modules/smithy/SmithyModule.h"
#include "support/OnlineWorld.h"
#include "ui/loading/LoadServiceBar.h"

using namespace game;
using sandbox::Fault;

namespace {

struct SmithyTest : OnlineWorld {
    // The scene and the smithy are registered for each test, but the smithy's window stays closed
    // until open(), so that own() can set the bag first.
    SmithyTest() {
        loadAtlases({"effect", "rooms"});
        ModuleManager::registerModule<SceneModule>();
        smithy = ModuleManager::registerModule<SmithyModule>();
    }
    void open(int tab = 0) {
        ModuleManager::openByClass<SmithyModule>();
        view().setTabIndex(tab);
        player.wait(1);
    }
    // The casts are unchecked. They hold because the constructor registers this very module.
    SmithyView& view() const { return *static_cast<SmithyView*>(smithy->view()); }
    SmithyModel& model() const { return *static_cast<SmithyModel*>(smithy->model()); }
    // The pause after each pair keeps two double taps from running into each other. With `times`
    // 3, three stones are laid down one after another.
    void doubleTap(std::string_view what, int times = 1) {
        for (int i = 0; i < times; ++i) {
            player.tap(what);
            player.tap(what);
            player.wait(0.2);
        }
    }
    /// What the player owns: stacks of five stones, and single pieces at an enchant level.
    void own(const std::vector<std::pair<int, int>>& things) {
        // Numbers the pieces from 1 in the order given, because the size is read before the piece
        // is added. Tests rely on this where an answer names a piece by its tid. The new bag
        // replaces the old one whole.
        std::vector<Value> bag;
        for (const auto& [item, level] : things)
            bag.push_back(Value::dictionary({{"tid", static_cast<int>(bag.size()) + 1},
                                             {"item_id", item},
                                             {"num", DataManager::getItemByID(item)->item_type == 0 ? 1 : 5},
                                             {"is_on", 0},
                                             {"intensifyLv", level},
                                             {"durable", 0}}));
        sandbox.state().set("bag", Value::array(std::move(bag)));
    }
    static std::string nameOf(const Ref<Collection>& list, int index) {
        // An empty cell holds a piece with item_id 0 and gives an empty text. The index must lie
        // within the list.
        const auto piece = list->get(index).as<EquipData>();
        return piece->item_id == 0 ? "" : piece->item_name + " x" + std::to_string(piece->num);
    }
    /// The server answers a request with one piece.
    void answer(MessageType type, int tid, int item, int level) {
        // The result is 1 even where a test wants a failure: the failure lies in the piece, for
        // example when its level has not risen.
        const Value piece = Value::dictionary({{"tid", tid}, {"item_id", item}, {"intensifyLv", level}, {"num", 1}});
        sandbox.answer(type, Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}})},
                                                {"itemInfoArray", Value::array({piece})}}));
    }
    bool reads(std::initializer_list<const char*> texts) const {
        return std::ranges::all_of(texts, [this](const char* text) { return player.sees(text); });
    }
    // Taps in the corner to send a message or window away, and waits until it is gone.
    void dismiss() {
        player.tapAt(5, 5);
        player.wait(0.4);
    }

    SmithyModule* smithy = nullptr;
};

// Crafting leads upwards through these: Soup Pots become a Tin Hat, and Dull Sigils a Bright
// Sigil.
constexpr int soupPot = 1111001;
constexpr int tinHat = 1111002;
constexpr int lionHelm = 1111005;
constexpr int dullSigil = 1111057;
constexpr int brightSigil = 1111058;
constexpr int clearSigil = 1111059;

TEST_F(SmithyTest, EachTabAsksWhenItIsShown) {
    open();
    player.savePicture("smithy");
    // Opening the window and choosing the first tab together ask just once, and the second tab
    // asks nothing until it is shown.
    EXPECT_EQ(asked(SmithyCmd::SMITHY_OPEN_STRENGTHEN), 1);
    EXPECT_EQ(asked(SmithyCmd::SMITHY_OPEN_MIX), 0);
    view().setTabIndex(1);
    player.wait(0.5);
    player.savePicture("smithy-craft");
    EXPECT_EQ(asked(SmithyCmd::SMITHY_OPEN_MIX), 1);
    view().setTabIndex(0);
    player.wait(0.5);
    // Coming back to a tab asks again, so its list does not stay as it was when it was left.
    EXPECT_EQ(asked(SmithyCmd::SMITHY_OPEN_STRENGTHEN), 2);

    // The guide points at these places.
    const List& equips = *view().strengthenView()->lstEquips();
    const Rectangle first = equips.cellAt(0)->boundsIn(&equips);
    EXPECT_EQ(first, (Rectangle{10, 0, 82, 82}));
}

TEST_F(SmithyTest, EquipmentIsEnchanted) {
    own({{tinHat, 0}, {soupPot, 2}, {dullSigil, 0}, {clearSigil, 0}});
    open();
    // A stone needs a piece to work on, so without equipment it is refused.
    doubleTap("Dull Sigil");
    EXPECT_TRUE(player.sees("Add equipment!"));
    dismiss();
    // A single tap opens the tip, and "Add" there does the same as a double tap.
    player.tap("Tin Hat");
    player.wait(0.8);
    player.savePicture("smithy-tip");
    player.tap("Add");
    player.wait(0.3);
    // Equipment alone is not enough; the button waits for a stone.
    EXPECT_FALSE(view().strengthenView()->btnStrengthen()->isEnabled());

    // Each stone counts in whole percent.
    doubleTap("Dull Sigil", 3);
    // Three stones at 33% each make 99.00%.
    EXPECT_TRUE(reads({"99.00%", "0.00%"}));
    // The bonus is 30% of what the stones give: 0.3 × 99 = 29.70. The sum of 128.70 is shown as
    // 100%, and with that reached another stone is refused.
    player.tap("*130%");
    player.wait(0.2);
    EXPECT_TRUE(reads({"99.00%", "29.70%", "100%"}));
    player.savePicture("smithy-ready");
    doubleTap("Clear Sigil");
    EXPECT_TRUE(player.sees("100% reached"));
    dismiss();

    // Everything stays where it is until the server agrees.
    CustomButton& enchant = *view().strengthenView()->btnStrengthen();
    // A refused request must leave the stones and the chance on the bench, so the player can try
    // again.
    sandbox.misbehave(SmithyCmd::SMITHY_START_STRENGTHEN, Fault::Refuse);
    player.tap("enchant");
    player.wait(0.5);
    dismiss();
    EXPECT_TRUE(player.sees("99.00%"));
    // Piece 1 comes back at level 1. It went in at 0, so this is a success.
    answer(SmithyCmd::SMITHY_START_STRENGTHEN, 1, tinHat, 1);
    player.tap("enchant");
    player.wait(0.3);
    player.savePicture("smithy-success");
    const Value sent = sandbox.received(SmithyCmd::SMITHY_START_STRENGTHEN).back();
    // The equipment is named by its number in the bag, but the stone by its item id. gold_up tells
    // that the bonus was paid for.
    EXPECT_EQ(sent["eid"].toInt(), 1);
    EXPECT_EQ(sent["sid3"].toInt(), dullSigil);
    EXPECT_EQ(sent["gold_up"].toInt(), 1);
    EXPECT_TRUE(reads({"+1", "↑"}));
    EXPECT_FALSE(player.sees("99.00%"));
    EXPECT_FALSE(enchant.isEnabled());
    // Three of the five stones are used up.
    EXPECT_EQ(nameOf(model().lcStrengthenMaterialCollection(), 0), "Dull Sigil x2");
    player.wait(2.5);

    // The same level again is a failure.
    doubleTap("Dull Sigil");
    // The prepared answer still says level 1, which the hat has by now, so this try counts as
    // failed.
    player.tap("enchant");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Enchant failed!"));
    dismiss();

    // Another piece takes the place, and all that lay there goes back.
    doubleTap("Clear Sigil");
    doubleTap("Soup Pot");
    // The hat goes back to the first cell, and the pot's cell is empty because the pot lies on the
    // bench. The stone that was on the bench has joined its stack again, which makes five.
    EXPECT_EQ(nameOf(model().lcStrengthenEquipsCollection(), 0), "Tin Hat x1");
    EXPECT_EQ(nameOf(model().lcStrengthenEquipsCollection(), 1), "");
    EXPECT_EQ(nameOf(model().lcStrengthenMaterialCollection(), 1), "Clear Sigil x5");

    // The answer comes when the bench is empty: the server is asked what is true.
    sandbox.forgetReceived();
    model().dispatchEventWith("strengthenEquipResult", make<EquipData>());
    player.wait(0.5);
    EXPECT_EQ(asked(SmithyCmd::SMITHY_OPEN_STRENGTHEN), 1);
}

// One row: the helm's enchant level, the stone's id, the name by which it is tapped, and the text
// that must follow.
struct StoneCase {
    int level;
    int stone;
    const char* name;
    const char* shown;
};

TEST_F(SmithyTest, StonesHaveTheirLevels) {
    for (const StoneCase& one : {StoneCase{1, brightSigil, "Bright Sigil", "45.00%"},
                                 {4, dullSigil, "Dull Sigil", "Requires a higher level"},
                                 {24, brightSigil, "Bright Sigil", "start talking"}}) {
        // The bag is set while the window is closed. Closing it at the end of each round makes the
        // next opening ask for the new one.
        own({{lionHelm, one.level}, {one.stone, 0}});
        open();
        doubleTap("Lion Helm");
        doubleTap(one.name);
        EXPECT_TRUE(player.sees(one.shown)) << one.level;
        dismiss();
        ModuleManager::closeAllModule();
    }
}

TEST_F(SmithyTest, StonesAreBought) {
    own({{tinHat, 0}});
    open();
    player.tap("Buy Materials");
    player.wait(0.5);
    // Nothing is chosen yet, so buying is answered with a request to choose.
    player.tap("buy");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Select Enchant Stone."));
    dismiss();
    player.tap("Clear Sigil");
    player.wait(0.2);
    player.tap("Buy 10");
    player.wait(0.2);
    EXPECT_TRUE(reads({"150", "80%"}));
    player.savePicture("smithy-shop");
    player.tap("buy");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Success!"));
    // The 150 shown for ten stones have been paid out of 1500.
    EXPECT_EQ(DataManager::userData->gold, 1350);
    // The purchase makes the tab ask again, and that brings the ten stones into the material list.
    EXPECT_EQ(asked(SmithyCmd::SMITHY_OPEN_STRENGTHEN), 2);
    EXPECT_EQ(nameOf(model().lcStrengthenMaterialCollection(), 0), "Clear Sigil x10");
    dismiss();

    player.tap("close");
    player.tap("Buy Materials");
    player.wait(0.5);
    // The text belongs to a part inside the cell, so this climbs through the parents to the cell,
    // which knows whether it is chosen. The choice must outlast closing the shop.
    DisplayObject* part = player.find("Clear Sigil");
    while (part && !dynamic_cast<ListCell*>(part))
        part = part->parent();
    ASSERT_TRUE(part);
    EXPECT_TRUE(static_cast<ListCell*>(part)->isSelected()) << "it is what would be bought";
}

TEST_F(SmithyTest, CopiesAreCrafted) {
    // The pieces get the numbers 1 to 6 in this order, so the second hat is 2 and the stack of
    // stones is 6, as the answers below need them.
    own({{tinHat, 0}, {tinHat, 2}, {tinHat, 0}, {lionHelm, 0}, {1111006, 0}, {dullSigil, 0}});
    open(1);
    doubleTap("Crown of Noon");
    EXPECT_TRUE(player.sees("Cannot craft"));
    dismiss();

    // One copy needs the others to be paid for: 33.3 + 99.
    doubleTap("Lion Helm");
    EXPECT_FALSE(player.sees("49.50%"));
    player.tap("Max materials");
    player.wait(0.2);
    EXPECT_TRUE(reads({"49.50%", "600"}));
    // The bonus is again 30% of the chance: 0.3 × 49.50 = 14.85, together 64.35%.
    player.tap("*130%");
    player.wait(0.2);
    EXPECT_TRUE(reads({"14.85%", "64.35%", "200"}));
    player.savePicture("smithy-craft-paid");

    // Another item sends it back to the first free cell, and switches both off.
    doubleTap("Tin Hat");
    EXPECT_EQ(nameOf(model().lcEquipsCollection(), 3), "Lion Helm x1");
    EXPECT_FALSE(player.sees("64.35%"));
    doubleTap("Tin Hat");
    // Two hats count 33.3% each. The bonus and the paid materials of the helm no longer take part.
    EXPECT_TRUE(player.sees("66.60%"));
    player.savePicture("smithy-craft-ready");

    // What comes back is the best copy: it did not work.
    answer(SmithyCmd::SMITHY_START_MIX, 2, tinHat, 2);
    player.tap("craft");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Crafting failed"));
    dismiss();
    EXPECT_FALSE(player.sees("66.60%"));

    // The same holds for stones, and a stone of the better kind is a success.
    doubleTap("Dull Sigil", 3);
    // Three stones give 75%, so each counts for 25%. Paying for missing copies is not offered for
    // stones.
    EXPECT_TRUE(player.sees("75.00%"));
    EXPECT_FALSE(player.sees("Max materials"));
    answer(SmithyCmd::SMITHY_START_MIX, 6, dullSigil, 0);
    player.tap("craft");
    player.wait(0.5);
    // For stones the request carries the item id and not the number in the bag, which would be 6.
    EXPECT_EQ(sandbox.received(SmithyCmd::SMITHY_START_MIX).back()["tid1"].toInt(), dullSigil);
    EXPECT_TRUE(player.sees("Crafting failed"));
    dismiss();
    // Three of five were laid down, which leaves two, and the one that came back makes three.
    EXPECT_EQ(nameOf(model().lcEquipsCollection(), 5), "Dull Sigil x3");
    doubleTap("Dull Sigil", 2);
    // The piece that comes back is of another kind than those laid down, so no failure may be
    // shown.
    answer(SmithyCmd::SMITHY_START_MIX, 7, brightSigil, 0);
    player.tap("craft");
    player.wait(0.5);
    player.savePicture("smithy-crafted");
    EXPECT_FALSE(player.sees("Crafting failed"));
}

TEST_F(SmithyTest, CopiesThatWereTakenBackTooLateAreGone) {
    own({{soupPot, 0}, {soupPot, 3}});
    open(1);
    doubleTap("Soup Pot", 2);
    // The server's answer waits until release(), which leaves time to change the bench.
    sandbox.misbehave(SmithyCmd::SMITHY_START_MIX, Fault::Late);
    player.tap("craft");
    // The loading bar is hidden by hand, so that the bench can be tapped while the answer is still
    // on its way.
    LoadServiceBar::instance().hide();
    const Point firstPlace{140, 275};
    // Two taps on the first place take one pot back into the list.
    for (int i = 0; i < 2; ++i)
        player.tapAt(firstPlace.x, firstPlace.y);
    player.wait(0.3);
    EXPECT_EQ(nameOf(model().lcEquipsCollection(), 0), "Soup Pot x1");
    // The server has used both pots. When its answer arrives, the pot that was taken back must
    // vanish from the list too, leaving just the new hat.
    sandbox.release();
    player.wait(0.5);
    EXPECT_EQ(nameOf(model().lcEquipsCollection(), 0), "Tin Hat x1");
    EXPECT_EQ(nameOf(model().lcEquipsCollection(), 1), "");
}

TEST_F(SmithyTest, TheLocalServerCraftsWhatIsCertain) {
    own({{soupPot, 0}, {soupPot, 3}});
    open(1);
    // No answer is prepared here, so the sandbox server does the crafting. Two pots give 100%,
    // which makes the result certain.
    doubleTap("Soup Pot", 2);
    EXPECT_TRUE(player.sees("100%"));
    player.tap("craft");
    player.wait(0.5);
    const Value& bag = sandbox.state().get("bag");
    // Stops the test if the number is wrong, because the lines below read the first piece.
    ASSERT_EQ(bag.size(), 1);
    EXPECT_EQ(bag[0]["item_id"].toInt(), tinHat);
    // The new piece keeps the higher of the two levels: 3 out of 0 and 3.
    EXPECT_EQ(bag[0]["intensifyLv"].toInt(), 3);
}

}
