/*
 * Plays the window with the player's bag and worn equipment against a simulated server: wearing,
 * repairing, selling and using things, and changing class. Gestures go in through the player;
 * results are read from the model by cell() and slot(), from the texts on the stage and from the
 * requests that the server received. A single tap opens a thing's pop-up and a double tap wears or
 * uses it, so the waits in select() and doubleTap() are part of the gesture. The tests rely on the
 * cells and amounts of one sample player, so a change to him reaches several of them.
 */
#include "modules/copy/CopyModule.h"
#include "modules/role/RoleModule.h"
#include "modules/scene/SceneModule.h"
#include "support/OnlineWorld.h"

using namespace game;
using sandbox::Fault;

namespace {

/// The sample player: level 25, with a worn helm, armour, axe and wings, and 25 things in a bag of 30 cells.
struct RoleTest : OnlineWorld {
    // The module is registered here but opened by open(), so a test can script the server's
    // answers in between.
    RoleTest() {
        setPlayer({{"level", 25}, {"max_exp", 9000}});
        loadAtlases({"biggerHero0", "biggerHero1", "modulesUI3", "modulesUI5"});
        ModuleManager::registerModule<SceneModule>();
        role = ModuleManager::registerModule<RoleModule>();
    }
    void open() {
        ModuleManager::openByClass<RoleModule>();
        player.wait(1);
    }
    RoleModel& model() const { return *static_cast<RoleModel*>(role->model()); }
    RoleView& view() const { return *static_cast<RoleView*>(role->view()); }

    /// A single tap counts once no second one can follow.
    void select(std::string_view what) {
        player.tap(what);
        player.wait(0.8);
    }
    // The two taps follow each other without a wait, since a long enough pause between them would
    // make two single taps.
    void doubleTap(std::string_view what) {
        player.tap(what);
        player.tap(what);
        player.wait(0.3);
    }
    void turnPage() {
        player.swipe({900, 400}, {600, 400});
        player.wait(0.8);
    }
    /// Toasts go at the next touch.
    void dismiss() {
        player.tapAt(5, 5);
        player.wait(0.3);
    }
    std::string cell(int index) const { return nameOf(model().allItemCollection()->get(index)); }
    std::string slot(int equipType) const { return nameOf(model().getEquip(equipType)); }
    // An item_id of 0 stands for an empty cell and gives "". The count is added from two on: a
    // stack of 17 reads "Dull Sigil x17", a single helm just "Crow Helm".
    static std::string nameOf(const Value& place) {
        const auto item = place.as<RoleItemData>();
        return item->item_id == 0 ? "" : item->item_name + (item->num > 1 ? " x" + std::to_string(item->num) : "");
    }

    RoleModule* role = nullptr;
};

TEST_F(RoleTest, EquipmentIsPutOnAndTakenOff) {
    open();
    player.savePicture("role");
    EXPECT_EQ(slot(1), "Visored Helm");
    EXPECT_TRUE(player.sees("27 / 30"));
    EXPECT_TRUE(player.sees("4200 / 9000"));

    // What was worn lies where the new piece was.
    ASSERT_EQ(cell(3), "Crow Helm");
    doubleTap("Crow Helm");
    EXPECT_EQ(slot(1), "Crow Helm");
    EXPECT_EQ(cell(3), "Visored Helm");
    EXPECT_TRUE(player.sees("Soldier DEF +0"));
    player.savePicture("role-gain");

    select("Crow Helm");
    player.savePicture("role-equip");
    player.tap("Remove");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Remove"));
    EXPECT_EQ(slot(1), "");
    // The bag held 27 things in cells 0 to 26, so the helm goes to cell 27, the first free one,
    // and the count rises to 28.
    EXPECT_EQ(cell(27), "Crow Helm");
    EXPECT_TRUE(player.sees("Player HP -42"));
    EXPECT_TRUE(player.sees("28 / 30"));
    player.savePicture("role-loss");

    // The cell was empty before, and takes taps now.
    turnPage();
    player.tap("Crow Helm");
    player.wait(0.8);
    EXPECT_TRUE(player.sees("Equip"));
    player.tap("Exit");
    player.wait(0.3);

    // The same order comes back from the server.
    ModuleManager::closeAllModule();
    open();
    EXPECT_EQ(cell(3), "Visored Helm");
    EXPECT_EQ(cell(27), "Crow Helm");
}

TEST_F(RoleTest, TheServerDecidesAboutEquipment) {
    open();
    // Too good for level 25.
    doubleTap("Heron Wings");
    EXPECT_TRUE(player.sees("You need to reach Lvl.35"));
    EXPECT_EQ(slot(5), "Kite Wings");
    dismiss();

    sandbox.misbehave(RoleCmd::SET_UP_ITEM, Fault::Late);
    select("Crow Helm");
    player.tap("Equip");
    player.wait(1);
    // Nothing is changed in advance: the old helm stays on until the server's answer arrives.
    EXPECT_EQ(slot(1), "Visored Helm");
    sandbox.release();
    player.wait(0.5);
    EXPECT_EQ(slot(1), "Crow Helm");

    // Nothing comes back: the player can go on after the wait, and what is shown is still true.
    sandbox.misbehave(RoleCmd::SET_DOWN_ITEM, Fault::Silent);
    select("Crow Helm");
    player.tap("Remove");
    player.wait(21);
    EXPECT_EQ(slot(1), "Crow Helm");
    // The fault swallowed one request, so the same gesture succeeds the second time.
    select("Crow Helm");
    player.tap("Remove");
    player.wait(0.5);
    EXPECT_EQ(slot(1), "");

    // An answer about a piece that is not there any more: the bag is asked for again.
    sandbox.forgetReceived();
    const Value agreed = Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}})}});
    sandbox.answer(RoleCmd::SET_UP_ITEM, agreed);
    // The request goes round the window, because no tap could name a tid that the bag does not
    // contain. The received requests were forgotten just before, so the count of 1 below stems
    // from this answer.
    model().request("setUpEquip", Value::dictionary({{"tid", 999}, {"equip_type", 1}}));
    player.wait(0.5);
    EXPECT_EQ(asked(RoleCmd::OPEN_USER_BAG_ITEM), 1);

    // What was open over the window does not come back with it.
    select("Tin Hat");
    ModuleManager::closeAllModule();
    open();
    EXPECT_FALSE(player.sees("Exit"));
    // The selection has to be reset as well as the pop-up closed; -1 means that no cell is
    // selected.
    EXPECT_EQ(view().roleItemCanvas()->listAllItem()->selectedIndex(), -1);
}

TEST_F(RoleTest, WingsAreRepaired) {
    open();
    // Keeps hold of the item object itself, so the check after the repair passes only if the item
    // is changed in place and not replaced by a new one.
    const Ref<RoleItemData> broken = model().allItemCollection()->get(5).as<RoleItemData>();
    ASSERT_EQ(broken->durable, 0);
    select("Kite Wings");
    player.savePicture("role-wings");
    player.tap("Fortify");
    player.wait(0.3);
    player.savePicture("role-repair");
    player.tap("+30 Durability");
    player.tap("OK");
    player.wait(0.5);
    EXPECT_EQ(broken->durable, 30);
    EXPECT_EQ(sandbox.received(RoleCmd::CHARGE_ITEM_TIME).back()["charge_type"].toInt(), 2);
    EXPECT_TRUE(player.sees("As good as almost new."));
    EXPECT_FALSE(player.sees("Fortify"));
    // The price has left the purse in the window's head, too.
    EXPECT_TRUE(player.sees("1480"));
}

TEST_F(RoleTest, ItemsAreSold) {
    open();
    select("Dull Sigil");
    player.tap("Sell");
    player.wait(0.3);
    player.savePicture("role-sell");
    // The field starts at 1 and typing appends to it, so a 9 makes 19, which is more than the
    // stack has. After Max the whole stack of 12 goes, and cell 10 is empty.
    player.tap("quantity");
    player.type("9");
    player.tapAt(5, 5);
    // 19 of 12.
    player.tap("Sell");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Invalid number"));
    dismiss();
    player.tap("Max");
    player.tap("Sell");
    player.wait(0.5);
    EXPECT_EQ(sandbox.received(RoleCmd::SELL_ONE_ITEM).back()["num"].toInt(), 12);
    EXPECT_EQ(cell(10), "");
    EXPECT_TRUE(player.sees("26 / 30"));
    EXPECT_TRUE(player.sees("250600"));

    // Some of them were sold meanwhile, then something else has come to lie in the same cell.
    const auto thing = model().allItemCollection()->get(0).as<RoleItemData>();
    // The pop-up is built by hand, and the item is changed on the client alone. The tid tells
    // whether it is still the same thing: with the same tid and 7 left, the typed 19 is cut down
    // to 7; with another tid the amount starts again at 1.
    const auto confirm = make<RoleSellItemConfirm>();
    confirm->setData(thing);
    LayerManager::window()->addChild(confirm);
    player.tap("quantity");
    player.type("9");
    player.tapAt(5, 5);
    thing->num = 7;
    confirm->setData(thing);
    EXPECT_EQ(dynamic_cast<TextInput&>(*player.find("quantity")).text(), "7");
    thing->tid += 1000;
    confirm->setData(thing);
    player.wait(0.1);
    EXPECT_EQ(dynamic_cast<TextInput&>(*player.find("quantity")).text(), "1");
    confirm->removeFromParent();

    // Sorting closes the gap that the sale left in cell 10.
    player.tap("Sort");
    player.wait(0.5);
    EXPECT_NE(cell(10), "");
}

TEST_F(RoleTest, TheBagGrows) {
    open();
    turnPage();
    player.savePicture("role-locked");
    // Any locked cell will do; an open one says nothing.
    player.tapAt(750, 290);
    player.wait(0.8);
    EXPECT_FALSE(player.sees("Cancel"));
    // A purchase adds five cells, from 30 to 35, and the next one costs 99 instead of 75. Cancel
    // must not send anything, hence the single EXPAND_BAG at the end.
    player.tapAt(920, 455);
    player.wait(0.8);
    EXPECT_TRUE(player.sees("for 75 Garnets?"));
    player.tap("OK");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Five more pockets."));
    EXPECT_TRUE(player.sees("27 / 35"));
    dismiss();
    player.tapAt(920, 455);
    player.wait(0.8);
    EXPECT_TRUE(player.sees("for 99 Garnets?"));
    player.tap("Cancel");
    player.wait(0.3);
    EXPECT_EQ(asked(RoleCmd::EXPAND_BAG), 1);

    // The answer to another expansion was lost with the line.
    DataManager::userData->bag_num = 40;
    // The request alone has to bring the new size into the open window, without closing it first.
    model().request("openRole");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("27 / 40"));
}

TEST_F(RoleTest, ItemsAreUsed) {
    open();
    select("Recruit Parcel");
    player.savePicture("role-parcel");
    player.tap("Use all");
    player.wait(0.5);
    player.savePicture("role-reward");
    EXPECT_TRUE(player.sees("You have received"));
    // The reward joins the stack that is already there: 12 sigils and 5 more make 17 in cell 10.
    // The used parcels leave cell 17 empty.
    EXPECT_EQ(cell(10), "Dull Sigil x17");
    EXPECT_EQ(cell(17), "");
    dismiss();

    // A map leads to its cave, and stays until the server takes it.
    ModuleManager::registerModule<CopyModule>();
    doubleTap("Uncommon Treasure Map");
    EXPECT_EQ(cell(18), "Uncommon Treasure Map x2");
    EXPECT_FALSE(view().isOnStage());
    ASSERT_EQ(asked(CopyCmd::COPY_MAKE_ROOM), 1);
    EXPECT_EQ(sandbox.received(CopyCmd::COPY_MAKE_ROOM).back()["copy_id"].toInt(), 171004);
}

TEST_F(RoleTest, RewardsOfAUsedItem) {
    open();
    // The answer has to be in place before the tap. Forgetting the received requests makes a later
    // count cover this one use.
    const auto use = [this](std::vector<Value> rows) {
        sandbox.answer(RoleCmd::USED_ITEM, Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}})},
                                                              {"returnItemVO", Value::array(std::move(rows))}}));
        sandbox.forgetReceived();
        doubleTap("Parcel of Silver");
        player.wait(0.3);
    };
    const auto row = [](const char* type, int id, int num, int tid = 0) {
        return Value::dictionary({{"type", type}, {"id", id}, {"num", num}, {"tid", tid}});
    };
    // Two of a kind add up; what nobody knows is left out.
    use({row("g", 0, 10), row("G", 0, 5), row("card", 99999999, 1), row("g", 0, 20), row("start", 0, 4)});
    // The two "g" rows make 10 + 20 = 30. The 5 of the "G" row are not added, so the type is
    // matched by its case.
    EXPECT_TRUE(player.sees("×30"));
    EXPECT_TRUE(player.sees("×4"));
    dismiss();

    // New wings come without their durability, so the bag is asked for again.
    use({row("item", 1111081, 1, 77), row("CANGB", 0, 0, 88888), row("g", 0, 30)});
    EXPECT_EQ(asked(RoleCmd::OPEN_USER_BAG_ITEM), 1);
    EXPECT_FALSE(player.sees("×30"));
    EXPECT_TRUE(player.sees("still too much for you"));
}

TEST_F(RoleTest, ACardIsChosen) {
    open();
    turnPage();
    doubleTap("Letter to Elves");
    player.wait(0.5);
    player.savePicture("role-cards");
    EXPECT_EQ(asked(RoleCmd::USED_ITEM), 0);
    // The number on offer is kept to show that pickCardSet() filters without losing cards: set 3
    // leaves none, and set 0 brings back as many as before.
    const int offered = model().allApCardCollection()->length();
    ASSERT_GT(offered, 1);
    model().pickCardSet(3);
    EXPECT_EQ(model().allApCardCollection()->length(), 0);
    model().pickCardSet(0);
    EXPECT_EQ(model().allApCardCollection()->length(), offered);
    player.wait(0.3);

    // A refusal leaves the choice open.
    sandbox.misbehave(RoleCmd::USED_ITEM, Fault::Refuse);
    player.tap("Exchange");
    player.wait(0.3);
    player.savePicture("role-cards-confirm");
    player.tap("OK");
    player.wait(0.5);
    dismiss();
    // The confirmation is still open after the refusal, so a second OK sends the request again,
    // and this time it goes through.
    player.tap("OK");
    player.wait(0.5);
    EXPECT_EQ(asked(RoleCmd::USED_ITEM), 2);
    EXPECT_TRUE(player.sees("You have received"));
    dismiss();
    EXPECT_FALSE(player.sees("Exchange"));
    // The name has no count behind it, so exactly one letter is left in the cell.
    EXPECT_EQ(cell(20), "Letter to Elves");
}

TEST_F(RoleTest, TheClassIsChanged) {
    open();
    doubleTap("Class Change Gem");
    player.savePicture("role-class");
    EXPECT_TRUE(player.sees("Sees the battle")) << "the player's own class is passed over";
    player.tap("Mage");
    player.tap("Confirm");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Class Change GemX1"));
    player.tap("OK");
    player.wait(0.5);
    EXPECT_EQ(DataManager::userData->career_id, 53);
    EXPECT_TRUE(player.sees("Mage"));
    EXPECT_FALSE(player.sees("Confirm"));
    EXPECT_FALSE(player.sees("Class Change Gem"));
    player.savePicture("role-mage");

    // Without a gem it costs garnets.
    player.tap("Change");
    player.wait(0.3);
    player.tap("Warrior");
    player.tap("Confirm");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("199 Garnets"));
    player.tap("OK");
    player.wait(0.5);
    // The purse held 1500 garnets, and 1500 - 199 leaves 1301.
    EXPECT_TRUE(player.sees("1301"));

    // The guide's players pay nothing and are not asked.
    sandbox.state().set("player.is_newer", 0);
    view().showChangeProgressPopup();
    player.tap("Priest");
    player.tap("Confirm");
    player.wait(0.5);
    // No OK was tapped this time: Confirm alone has to carry the change through.
    EXPECT_EQ(DataManager::userData->career_id, 54);
}

TEST_F(RoleTest, OddRowsLeaveNoHoles) {
    std::vector<Value> rows;
    // The tid is the row's position counted from 1, as the size is read before the row is added.
    // No two rows share one.
    const auto add = [&](int item, bool isWorn = false) {
        rows.push_back(Value::dictionary(
            {{"tid", static_cast<int>(rows.size()) + 1}, {"item_id", item}, {"num", 1}, {"is_on", isWorn ? 1 : 0}}));
    };
    add(1111057);
    add(1111057, true);
    add(5);
    add(1111002);
    while (rows.size() < 90)
        add(1111058);
    sandbox.answer(RoleCmd::OPEN_USER_BAG_ITEM,
                   Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}})},
                                      {"itemInfoArray", Value::array(std::move(rows))},
                                      {"userInfo", Value::dictionary({{"exp", 29}, {"max_exp", 100}})}}));
    open();
    EXPECT_EQ(cell(0), "Dull Sigil");
    EXPECT_EQ(cell(1), "");
    // The hat is the fourth row but lies in cell 2, so just one of the two odd rows before it has
    // taken a cell.
    EXPECT_EQ(cell(2), "Tin Hat");
    // Ninety rows are more than the bag takes. The count ends at 80, and with no free cell left
    // getEmptyItemData() returns null.
    EXPECT_EQ(model().usedBagNum(), 80);
    EXPECT_TRUE(player.sees("29%"));
    EXPECT_EQ(model().getEmptyItemData(), nullptr);
}

struct ExperienceCase {
    int exp, maxExp;
    const char* shown;
};

TEST_F(RoleTest, ExperienceInPercent) {
    const auto panel = make<RoleInfoCanvas>();
    application->stage().addChild(panel);
    // The percentage is cut, not rounded: 150 of 400 is 37.5 and shows as 37%. More than the
    // maximum stops at 100%. A maximum of 0 cannot be divided by, so 0 of 0 gives 0% and 7 of 0
    // gives 100%.
    for (const ExperienceCase& level :
         {ExperienceCase{150, 400, "37%"}, {500, 400, "100%"}, {0, 0, "0%"}, {7, 0, "100%"}}) {
        const auto user = make<RoleUserData>();
        user->exp = level.exp;
        user->max_exp = level.maxExp;
        panel->setUserData(user);
        player.wait(0.1);
        EXPECT_TRUE(player.sees(level.shown)) << level.exp << " of " << level.maxExp;
    }
    // The panel was put on the stage directly, without a window that would take it away, so the
    // test removes it itself.
    panel->removeFromParent();
}

}
