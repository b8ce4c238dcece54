/*
 * Shows tips for items, pets and cards from the sample tables and checks, through the player,
 * which texts are on the screen and what a tap does. Each test hands a record to a static show
 * call, waits for the tip to appear and then looks for labels. Some show a second tip without
 * ending the first, so they also check that nothing of the earlier one is left over.
 */
#include "support/SampleWorld.h"
#include "ui/tips/CardTip.h"
#include "ui/tips/ItemTip.h"

using namespace game;

namespace {

struct TipsTest : SampleWorld {
    // Goes through the whole table and copies each match over the one before, so the last matching
    // item decides. Without a match only the enchantment is set.
    static Ref<EquipData> equipment(int type, int enchantment) {
        auto equip = make<EquipData>();
        for (const Ref<ItemData> item : DataManager::tables.itemMap)
            if (item->item_type == 0 && item->equip_type == type)
                equip->copy(*item);
        equip->intensifyLv = enchantment;
        return equip;
    }
};

TEST_F(TipsTest, TheOperationGetsTheRecordAndEndsTheTip) {
    const Ref<EquipData> helm = equipment(1, 3);
    helm->h_baoji = helm->hp = helm->s_baoji = helm->s_gedang = 5;
    Value received;
    ItemTip::show(helm, Callback<const Value&>([&](const Value& item) { received = item; }), "Wear it");
    player.wait(0.1);
    player.savePicture("equipment tip");
    // The 3 is the enchantment given to the helm above.
    EXPECT_TRUE(player.sees("3/"));
    player.tap("Wear it");
    EXPECT_EQ(received, Value(helm));
    EXPECT_FALSE(player.sees("Stats"));
}

TEST_F(TipsTest, TheLastButtonsDoNotStay) {
    const Value item = DataManager::getItemByID(1111001);
    ItemTip::show(item, {}, ItemTip::NO_BUTTONS);
    player.wait(0.1);
    EXPECT_FALSE(player.sees("Exit"));
    // Without buttons, a tap near the corner of the screen has to end the tip.
    player.tapAt(5, 5);
    EXPECT_FALSE(player.sees("Stats"));
    // Shown with the default buttons, so Exit must be back although the tip before had none.
    ItemTip::show(item);
    player.wait(0.1);
    player.tap("Exit");
    EXPECT_FALSE(player.sees("Stats"));
}

TEST_F(TipsTest, OnlyWingsWearOut) {
    const Ref<EquipData> wings = equipment(ItemData::WINGS, 0);
    wings->durable = 30;
    ItemTip::show(wings);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Durability：30"));
    player.savePicture("wings tip");
    // Read before the next tip takes over. Without the durability line "Stats" moves up, which
    // means a smaller y.
    const double below = player.find("Stats")->localToGlobal({}).y;
    ItemTip::show(equipment(1, 0));
    player.wait(0.1);
    EXPECT_FALSE(player.sees("Durability"));
    EXPECT_LT(player.find("Stats")->localToGlobal({}).y, below);
}

TEST_F(TipsTest, WingsOfWhichNothingIsKnownAreNotBroken) {
    for (const bool isOwned : {false, true}) {
        const auto wings = make<RoleItemData>();
        wings->copy(*equipment(ItemData::WINGS, 0));
        // Only this id differs between the two rounds: the durability of 0 is shown for id 7 and
        // left out for id 0.
        wings->tid = isOwned ? 7 : 0;
        ItemTip::show(wings);
        player.wait(0.1);
        EXPECT_EQ(player.sees("Durability：0"), isOwned);
    }
}

TEST_F(TipsTest, OnlyOwnedItemsAreCounted) {
    Ref<ItemData> known;
    for (const Ref<ItemData> item : DataManager::tables.itemMap)
        if (item->item_type == 1)
            known = item;
    // Needs at least one item of type 1 in the table, since the copy below dereferences what the
    // loop found.
    const auto owned = make<RoleItemData>();
    owned->copy(*known);
    owned->num = 12;
    ItemTip::show(owned);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Quantity：12"));
    player.savePicture("item tip");
    ItemTip::show(known);
    player.wait(0.1);
    EXPECT_FALSE(player.sees("Quantity"));
}

TEST_F(TipsTest, ShowsPets) {
    PetTip::show(DataManager::getPetByID(1002));
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Talent Ability"));
    player.savePicture("pet tip");
}

TEST_F(TipsTest, ACardTellsItsRank) {
    for (const auto& [heroType, rank] : std::map<int, std::string>{
             {1, ""}, {50, "/Elite"}, {100, ""}, {300, "/Hero"}, {600, "/Elite"}, {1200, "/Hero"}}) {
        // Changing a clone keeps the hero type of the table's own card as it is.
        const auto card = clone(DataManager::getCardByID(1));
        card->hero_type = heroType;
        CardTip::show(card);
        player.wait(0.02);
        // Compares whole texts. A search for a part would accept "Human Soldier/Elite" for type 1,
        // which must have no rank.
        EXPECT_TRUE(std::ranges::count(player.texts(), "Human Soldier" + rank)) << heroType;
    }
    player.tapAt(5, 5);
    EXPECT_FALSE(player.sees("Ability"));
}

}
