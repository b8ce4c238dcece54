/*
 * Plays the pet window as a player would, against a simulated server, and checks the outcome on
 * the stage, in the model's list, and in the server's own state and the requests it received. A
 * test typically opens a tab, taps or drags things by name, and waits, since animations and
 * answers need time. Scripted answers and faults have to be set before the action that sends the
 * request, and a late answer stays away until release(). The helpers for the view, the model and
 * the list go through the pointer that open() stores, so open() has to come first.
 */
#include "modules/pet/PetModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

using sandbox::Fault;

/// The pet window of the sample player. His pets go by the numbers that the server gives them: "pet1" fights, "pet2" is
/// at its top level, "pet3" is a moth.
struct PetTest : OnlineWorld {
    PetTest() {
        loadAtlases({"modulesUI3", "modulesUI4", "rooms"});
        DataManager::userData->level = 40;
    }

    // The values are handed to setTabIndex() as they are, so their order has to match the order of
    // the tabs in the view.
    enum Tab { Shop, Info, Rebirth, Skills };
    // Stores the module before turning the tab, because turnTo() reaches the view through pets.
    // Until then pets is null, and view(), model() and places() would dereference it.
    void open(Tab tab = Shop) {
        pets = ModuleManager::openByClass<PetModule>(false);
        player.wait(0.5);
        turnTo(tab);
    }
    void turnTo(Tab tab) {
        view().setTabIndex(tab);
        player.wait(0.5);
    }
    void go(const char* what) {
        player.tap(what);
        player.wait(0.5);
    }
    /// Toasts go at a touch, which would be a tap at the same time.
    void dismiss() { player.wait(2); }
    // Looks in the server's state, not in the client's model. A pet that was merged away comes
    // back as a null value.
    Value pet(int id) { return sandbox.state().find("pets.owned", "id", id); }
    PetModel& model() { return *static_cast<PetModel*>(pets->model()); }
    PetView& view() { return *static_cast<PetView*>(pets->view()); }
    // Writes the list down in the order of its cells: a pet as its id, an elixir stack as its
    // negated count, empty cells left out. Pet 1, two elixirs and pet 4 give "1 -2 4"; a stack
    // with nothing left gives "0".
    std::string places() {
        std::string ids;
        for (const Value& place : model().allItemCollection->items())
            if (const auto pet = place.as<PetInfoData>(); !pet->isEmpty())
                ids += (ids.empty() ? "" : " ") + std::to_string(pet->is_pet ? pet->id : -pet->num);
        return ids;
    }

    PetModule* pets = nullptr;
};

Value entry(int id, bool isPet, int num = 0, bool isOn = false) {
    return Value::dictionary({{"id", id}, {"pid", 1001 + id}, {"is_pet", isPet}, {"num", num}, {"is_on", isOn}});
}

TEST_F(PetTest, TheListHasRoomForWhatATabShows) {
    open();
    const auto list = [](int count) {
        std::vector<Value> entries;
        for (int id = 1; id <= count; ++id)
            entries.push_back(entry(id, true));
        return Value::array(std::move(entries));
    };
    // Room grows in steps of 25 and does not shrink again: 26 pets need 50 cells, and 3 pets after
    // them still have 50. The last case therefore depends on the one before it.
    for (const auto& [count, room] : {std::pair(0, 25), {25, 25}, {26, 50}, {3, 50}}) {
        model().changeItemData(list(count));
        EXPECT_EQ(model().allItemCollection->length(), room) << count << " pets";
        EXPECT_EQ(model().firstPet() != nullptr, count > 0);
    }
    // Pet 4 has is_on set, and that decides the selection: it stands in cell 1 when pets alone are
    // listed, and in cell 2 once the elixirs come between. The stack with a count of 0 gets no
    // cell either time.
    const Value mixed = Value::array({entry(1, true), entry(0, false, 2), entry(0, false, 0), entry(4, true, 0, true)});
    model().changeItemData(mixed);
    EXPECT_EQ(places(), "1 4");
    EXPECT_EQ(model().selectedPetIndex, 1);
    model().open_type = PetModel::Listed::PetsAndElixirs;
    model().changeItemData(mixed);
    EXPECT_EQ(places(), "1 -2 4");
    EXPECT_EQ(model().selectedPetIndex, 2);
}

// A base skill is looked up in two lists, and skill_info wins over used_skills. Skill 1 stands in
// both and gets level 4 with status 0, skill 2 stands in used_skills alone and gets level 5 with
// status 2, and skill 3, found in neither, falls back to level 1 with status 1.
TEST_F(PetTest, ASkillIsKnownForgottenOrStillToCome) {
    const auto skill = [](int id, int lv) { return Value::dictionary({{"id", id}, {"lv", lv}}); };
    const auto pet = PetInfoData::read(Value::dictionary({{"base_skills", Value::array({1, 2, 3})},
                                                          {"skill_info", Value::array({skill(1, 4)})},
                                                          {"used_skills", Value::array({skill(1, 9), skill(2, 5)})}}));
    std::string shown;
    for (const auto& base : pet->base_skills)
        shown += std::to_string(base->lv) + "/" + std::to_string(base->status) + " ";
    EXPECT_EQ(shown, "4/0 5/2 1/1 ");
}

TEST_F(PetTest, WhatHatchesIsSeen) {
    open();
    player.savePicture("pet-shop");
    EXPECT_TRUE(player.sees("3/5"));
    player.tap("adoptPet");
    player.wait(0.1);
    EXPECT_FALSE(isEnabled("adoptPet"));
    ASSERT_TRUE(player.waitFor("Puddle Duckling", 5));
    player.wait(2);
    player.savePicture("pet-adopted");
    EXPECT_TRUE(isEnabled("adoptPet"));
    EXPECT_FALSE(pet(10).isNull());

    // Twice at once costs once, and the third egg holds a sausage.
    go("adoptPet");
    player.wait(4);
    // The count is taken before the two touches, so the check does not depend on how many eggs
    // were asked for earlier. The second touch goes by position, x 168 and y 604, and follows
    // without a wait.
    const std::size_t eggs = asked(PetCmd::GET_PET);
    player.tap("adoptPet");
    player.tapAt(32 + 30 + 106, 64 + 70 + 470);
    player.wait(4);
    EXPECT_EQ(asked(PetCmd::GET_PET), eggs + 1);
    player.savePicture("pet-adopted-item");
    EXPECT_FALSE(player.sees("Name:"));
}

TEST_F(PetTest, AnEggThatNeverComesLetsThePlayerGo) {
    open();
    sandbox.answer(PetCmd::GET_PET, sandbox::refusal("The hen is on holiday."));
    player.tap("Adopt a Rare Pet");
    EXPECT_TRUE(player.waitFor("The hen is on holiday.", 2));
    dismiss();
    EXPECT_TRUE(isEnabled("Adopt a Rare Pet"));

    sandbox.misbehave(PetCmd::GET_PET, Fault::Late);
    player.tap("adoptPet");
    // The answer is held back and not released in this test. After 21 seconds the client has
    // stopped waiting, so the button works again and the tab can be left.
    player.wait(21);
    EXPECT_TRUE(isEnabled("adoptPet"));
    turnTo(Info);
    EXPECT_TRUE(player.sees("Pocket Gryphon"));
}

TEST_F(PetTest, AStateThatWasAskedForBeforeLeavesTheResult) {
    open();
    sandbox.misbehave(PetCmd::PET_STORE_INFO, Fault::Late);
    player.tap("adoptPet");
    ASSERT_TRUE(player.waitFor("Puddle Duckling", 5));
    player.wait(1);
    // The shop's state arrives while the hatched pet is on show. It must not put the next egg in
    // its place; that is left to the player's tap on Collect.
    sandbox.release();
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Puddle Duckling"));
    go("Collect");
    EXPECT_FALSE(player.sees("Puddle Duckling")) << "the next egg is there";
}

TEST_F(PetTest, AFullChestOpensByItself) {
    // Four of five, set before the window opens. One adoption fills the chest: the client asks for
    // the box without a tap, the server goes back to 0, and the window ends at "0/5".
    sandbox.state().set("pets.chest", 4);
    open();
    go("petBox");
    player.savePicture("pet-chest");
    EXPECT_TRUE(player.sees("Random Legendary Pet Shard"));
    player.tap("close");
    player.tap("Adopt a Rare Pet");
    ASSERT_TRUE(player.waitFor("You have received", 5));
    EXPECT_EQ(asked(PetCmd::GET_PET_BOX), 1u);
    EXPECT_EQ(sandbox.state().get("pets.chest").toInt(), 0);
    player.tapAt(5, 5);
    player.wait(5);
    EXPECT_TRUE(player.sees("0/5"));
    EXPECT_TRUE(player.sees("Name:")) << "the chest does not hide the pet";
}

TEST_F(PetTest, BowlsAreRefreshedTakenAndOpened) {
    open();
    // Turns a place in the grid into a point on the stage: the bowls lie 141 apart across and 105
    // down, starting at 608, 228. Column 2 in row 2 is thus touched at 890, 438.
    const auto tapBowl = [this](int column, int row) {
        player.tapAt(32 + 30 + 476 + 70 + 141 * column, 64 + 70 + 44 + 50 + 105 * row);
        player.wait(0.5);
    };
    tapBowl(0, 0);
    player.savePicture("pet-bowl");
    ASSERT_TRUE(player.sees("Take"));
    player.tap("refreshBowl");
    player.wait(0.2);
    EXPECT_FALSE(isEnabled("Take"));
    EXPECT_FALSE(isEnabled("adoptPet"));
    player.wait(3);
    EXPECT_TRUE(isEnabled("Take"));
    EXPECT_TRUE(isEnabled("adoptPet"));
    EXPECT_EQ(sandbox.state().get("pets.bowls.0.food").toInt(), 1111327);

    // The state after a refresh is lost: the pop-up can be left all the same.
    sandbox.misbehave(PetCmd::PET_STORE_INFO, Fault::Late);
    player.tap("refreshBowl");
    player.wait(21);
    EXPECT_TRUE(isEnabled("Take"));
    sandbox.release();
    player.wait(0.5);
    player.tap("Take");
    player.wait(0.2);
    // Where the button was lies a locked bowl.
    player.tapAt(32 + 30 + 476 + 70 + 141 * 2, 64 + 70 + 44 + 50 + 105 * 2);
    // An ordinary touch on this bowl asks whether to open it, as the next step shows. So soon
    // after Take, the touch must not get through to it.
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Open this bowl"));
    EXPECT_FALSE(player.sees("Take"));
    EXPECT_EQ(sandbox.state().get("pets.bowls.0.type").toInt(), PetFoodTrayData::EMPTY);

    tapBowl(2, 2);
    EXPECT_TRUE(player.sees("Open this bowl for 50"));
    go("OK");
    EXPECT_EQ(last(PetCmd::ADD_FOOD_NUM)["food_order_id"].toInt(), 6) << "they open one after the other";

    go("One-tap Switch Lobster");
    player.savePicture("pet-lobster");
    go("OK");
    EXPECT_FALSE(isEnabled("One-tap Switch Lobster"));
}

TEST_F(PetTest, OnePetGoesIntoBattle) {
    open(Info);
    player.savePicture("pet-info");
    EXPECT_TRUE(player.sees("Pocket Gryphon"));
    EXPECT_TRUE(isEnabled("Retreat"));
    go("pet3");
    EXPECT_TRUE(player.sees("Lantern Moth"));
    go("Combat");
    EXPECT_EQ(sandbox.state().get("pets.on").toInt(), 3);
    EXPECT_TRUE(isEnabled("Retreat"));

    sandbox.answer(PetCmd::SET_PET_UP, sandbox::refusal("It is asleep."));
    go("Retreat");
    EXPECT_TRUE(isEnabled("Retreat")) << "there may be no other pet to choose";
    dismiss();
    go("pet2");
    EXPECT_FALSE(isEnabled("Merge"));
    go("Feed");
    EXPECT_TRUE(player.sees("Pet level maxed"));
}

TEST_F(PetTest, APetIsFed) {
    open(Info);
    go("pet5");
    go("Feed");
    player.savePicture("pet-feeding");
    EXPECT_TRUE(player.sees("Own Food"));
    go("Level Up Bonus");
    player.savePicture("pet-bonuses");
    EXPECT_TRUE(player.sees("Level Up Bonus List"));
    player.tap("closeBonuses");
    player.tap("Feed 10x");
    ASSERT_TRUE(player.waitFor("reached Lvl. 4", 2));
    player.savePicture("pet-fed");
    dismiss();
    EXPECT_TRUE(player.sees("10/50"));
    // Ten meals travel in one request, with their number in feed_time.
    EXPECT_EQ(last(PetCmd::PET_FEED)["feed_time"].toInt(), 10);
    player.tap("close");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Lvl. 4"));

    // The window belongs to its tab.
    sandbox.misbehave(PetCmd::GET_PET_FEED_INFO, Fault::Late);
    player.tap("Feed");
    player.wait(21);
    turnTo(Skills);
    // The answer comes after the wait has run out and on another tab. Opening the feeding window
    // now would lay it over the skills.
    sandbox.release();
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Own Food"));
}

TEST_F(PetTest, AllFoodsStandThereThoughOneIsOwnedTwice) {
    open(Info);
    const Value biscuits = Value::dictionary({{"item_id", petFoods[0]}, {"tid", 1}, {"num", 5}});
    // One food comes in two rows and the others are not in the answer. The window still has to
    // name each of petFoods, so the doubled row must not push another food out.
    sandbox.answer(PetCmd::GET_PET_FEED_INFO, Value::dictionary({{"food_list", Value::array({biscuits, biscuits})},
                                                                 {"pet_info", entry(3, true)}}));
    go("pet3");
    go("Feed");
    for (const std::int32_t food : petFoods)
        EXPECT_TRUE(player.sees(DataManager::getItemByID(food)->item_name));
}

TEST_F(PetTest, TwoPetsBecomeOne) {
    open(Info);
    go("pet3");
    go("Merge");
    EXPECT_TRUE(player.sees("Target Pet"));
    player.drag("pet3", "petToMerge");
    EXPECT_TRUE(player.waitFor("Target pet cannot be merged", 1));
    dismiss();
    player.drag("pet4", "petToMerge");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("ATK +"));
    player.wait(1.2);
    player.savePicture("pet-merge");

    // The preview of another pet does not come: the first one's would be a lie.
    sandbox.answer(PetCmd::GET_PET_CHANGE, sandbox::refusal("The crystal ball is foggy."));
    player.drag("pet6", "petToMerge");
    player.wait(0.5);
    EXPECT_FALSE(player.sees("ATK +"));
    dismiss();

    sandbox.answer(PetCmd::PET_INHERITANCE, sandbox::refusal("They are not on speaking terms."));
    go("Begin Merging");
    player.savePicture("pet-merge-question");
    go("OK");
    // The full second is waited out here, so a success that shows up a little late is caught too.
    EXPECT_FALSE(player.waitFor("Merge Success", 1));
    EXPECT_FALSE(pet(6).isNull());
}

TEST_F(PetTest, AMergeEndsWithTheKeptPetGrown) {
    open(Info);
    go("pet3");
    go("Merge");
    player.drag("pet4", "petToMerge");
    player.wait(0.5);
    go("Begin Merging");
    player.tap("OK");
    EXPECT_TRUE(player.waitFor("Merge Success", 2));
    player.savePicture("pet-merged");
    EXPECT_TRUE(pet(4).isNull());
    // The search is for a bare digit, so it relies on no other id or count in the list containing
    // a 4.
    EXPECT_EQ(places().find('4'), std::string::npos);
    // The level is read from the server after the merge, so the window is compared with the server
    // and no fixed number is needed.
    const std::string level = "Lvl. " + pet(3)["level"].toText();
    EXPECT_TRUE(player.sees(level));
    dismiss();
    go("Exit");
    EXPECT_TRUE(player.sees("Pocket Gryphon")) << "the pet on battle is chosen again";
}

TEST_F(PetTest, SkillsAreRaisedAndExchanged) {
    open(Skills);
    go("pet4");
    player.savePicture("pet-skills");
    player.tap("resetSkills");
    player.wait(0.3);
    player.savePicture("pet-skills-question");
    go("OK");
    ASSERT_EQ(asked(PetCmd::GET_PET_SKILL_REBUILD), 1u);
    ASSERT_TRUE(player.waitFor("Before Reset:", 5));
    player.wait(0.3);
    player.savePicture("pet-skills-choice");
    player.tap("Continue to reset");
    player.wait(0.3);
    EXPECT_EQ(asked(PetCmd::GET_PET_SKILL_REBUILD), 2u) << "without another question";
    ASSERT_TRUE(player.waitFor("Before Reset:", 5));
    go("Switch");
    EXPECT_EQ(last(PetCmd::PET_SKILL_REPLACE)["pet_id"].toInt(), 4);
    EXPECT_TRUE(pet(4)["rolled"].isNull());

    // Both lists are the same, since the price is what counts here: skill_rebuild_consume comes
    // with the answer and has to show on the tab even though the player cancels.
    const Value found = Value::array({30001, 30002});
    sandbox.answer(PetCmd::GET_PET_SKILL_REBUILD, Value::dictionary({{"actionResult", sandbox::head(1)},
                                                                     {"old_skill_list", found},
                                                                     {"new_skill_list", found},
                                                                     {"skill_rebuild_consume", 4711}}));
    player.tap("resetSkills");
    player.wait(0.3);
    player.tap("OK");
    ASSERT_TRUE(player.waitFor("Before Reset:", 5));
    go("Cancel");
    EXPECT_TRUE(player.sees("4711")) << "the next one has another price";

    sandbox.answer(PetCmd::GET_PET_SKILL_REBUILD, sandbox::refusal("It will not listen."));
    player.tap("Don’t show");
    player.tap("resetSkills");
    EXPECT_TRUE(player.waitFor("It will not listen.", 1)) << "the player does not want to be asked";
    dismiss();
    go("pet1");
    EXPECT_TRUE(player.sees("Lvl. 12"));
}

TEST_F(PetTest, SkillsStandInASquare) {
    open(Skills);
    // A skill takes up 73, and the last one in a row 1 less: 2 * 73 - 1 = 145, 3 * 73 - 1 = 218, 4
    // * 73 - 1 = 291, 5 * 73 - 1 = 364.
    for (const auto& [count, side] : {std::pair(4, 145), {9, 218}, {16, 291}, {25, 364}}) {
        std::vector<Value> skills;
        // There are 16 different ids, so from the 17th skill on they repeat: i = 16 gives 30001
        // again, and the largest grid also has to cope with duplicates.
        for (int i = 0; i < count; ++i)
            skills.emplace_back(30001 + i % 16);
        const Value pet = Value::dictionary({{"id", 77}, {"pid", 1004}, {"base_skills", Value::array(skills)}});
        view().petSkillView->setPet(PetInfoData::read(pet));
        player.wait(0.1);
        const DisplayObject* const grid = player.find("petSkills");
        EXPECT_EQ(grid->width(), side);
        EXPECT_EQ(grid->height(), side);
    }
    player.savePicture("pet-skills-25");
}

TEST_F(PetTest, NewSkillsThatWerePaidForWaitForThePlayer) {
    open(Skills);
    sandbox.misbehave(PetCmd::GET_PET_SKILL_REBUILD, Fault::Late);
    player.tap("resetSkills");
    player.wait(0.3);
    player.tap("OK");
    player.wait(21);
    turnTo(Info);
    // Unlike a late feeding window, this result is not dropped. It is kept back while another tab
    // is open and shown on the return to Skills.
    sandbox.release();
    player.wait(4);
    EXPECT_FALSE(player.sees("Before Reset:"));
    turnTo(Skills);
    EXPECT_TRUE(player.sees("Before Reset:"));
}

TEST_F(PetTest, ARebirthTakesOfferings) {
    open(Rebirth);
    player.savePicture("pet-rebirth-empty");
    const auto lay = [this](const char* what) {
        player.drag(what, "rebirthBoard");
        player.wait(0.3);
    };
    struct Case {
        const char* what;
        const char* refusal;
    };
    // The first thing laid on the empty board is the pet to be reborn. Both of these are turned
    // away, so the board is still empty for pet 3.
    for (const Case& one : {Case{"pet4", "This is the best quality"}, Case{"pet1111352", "rebirth is not available"}}) {
        lay(one.what);
        EXPECT_TRUE(player.sees(one.refusal)) << one.what;
        dismiss();
    }
    lay("pet3");
    EXPECT_TRUE(player.sees("0.0%"));
    EXPECT_TRUE(player.sees("+10%"));
    lay("pet1");
    EXPECT_TRUE(player.sees("who aren’t in a battle"));
    dismiss();
    go("Offer");
    EXPECT_TRUE(player.sees("Please drag offerings!"));
    dismiss();
    lay("pet5");
    lay("pet7");
    lay("pet1111352");
    lay("pet1111352");
    // 11 and 27.5, and twice 30.
    EXPECT_TRUE(player.sees("98.5%"));
    // The bonus is 10%, but 98.5% leaves room for 1.5% up to 100%, and that is what is shown.
    EXPECT_TRUE(player.sees("+1.5%")) << "and not more than is sure";
    EXPECT_EQ(places().substr(places().size() - 2), " 0") << "both elixirs lie on the board";
    player.savePicture("pet-rebirth");
    // Tapping a laid offering takes it back: without one elixir, 98.5 - 30 = 68.5.
    go("offering3");
    EXPECT_TRUE(player.sees("68.5%"));
    lay("pet1111352");

    // The change goes straight into the server's record, so that the outcome does not hang on
    // chance.
    sandbox.state().find("pets.owned", "id", 3)->set("bonus", 100);
    player.tap("Offer");
    player.tap("Offer");
    ASSERT_TRUE(player.waitFor("Talent Ability", 3));
    player.wait(1);
    player.savePicture("pet-reborn");
    EXPECT_EQ(asked(PetCmd::PET_REINCARNATION), 1u);
    // Pets and elixirs travel in separate lists, and an elixir laid down twice is named twice.
    EXPECT_EQ(last(PetCmd::PET_REINCARNATION)["oblation_obj"].toText(), "5,7");
    EXPECT_EQ(last(PetCmd::PET_REINCARNATION)["ghost_obj"].toText(), "1111352,1111352");
    player.tapAt(5, 5);
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Drag pets that you want to rebirth"));
}

TEST_F(PetTest, AfterAFailedRebirthThePetStaysOnTheBoard) {
    open(Rebirth);
    // Lays pet 5 down and offers it. The second call can work only if the refused offering has
    // come back to the list.
    const auto offer = [this] {
        player.drag("pet5", "rebirthBoard");
        player.wait(0.3);
        player.tap("Offer");
    };
    player.drag("pet3", "rebirthBoard");
    player.wait(0.3);

    sandbox.answer(PetCmd::PET_REINCARNATION, sandbox::refusal("Not on a Tuesday."));
    offer();
    EXPECT_TRUE(player.waitFor("Not on a Tuesday.", 2));
    dismiss();
    EXPECT_TRUE(player.sees("Drag offerings")) << "the offering is back in the list, and can be laid down again";

    Value moth = sandbox.state().find("pets.owned", "id", 3);
    // Unlike the refusal, this failure brings the pet along. Its ext_rein_rate of 15 has to show
    // as "+15%" for the pet that is still on the board.
    sandbox.answer(PetCmd::PET_REINCARNATION,
                   Value::dictionary(
                       {{"actiontresult", sandbox::head(2, "There was smoke.")},
                        {"pet_list",
                         Value::array({Value::dictionary(
                             {{"id", 3}, {"pid", 1002}, {"is_pet", true}, {"quality", 3}, {"ext_rein_rate", 15}})})}}));
    offer();
    EXPECT_TRUE(player.waitFor("There was smoke.", 2));
    player.savePicture("pet-rebirth-failed");
    go("OK");
    EXPECT_TRUE(player.sees("+15%"));
}

TEST_F(PetTest, WithoutPetsThePlayerLearnsWhereTheyAre) {
    sandbox.state().set("pets.owned", Value::array({}));
    open();
    EXPECT_FALSE(player.sees("Adopt a Rare Pet")) << "the first one is for nothing";
    for (const Tab tab : {Info, Skills}) {
        turnTo(tab);
        EXPECT_TRUE(player.sees("You have no pets")) << "elixirs are no pets";
    }
    player.savePicture("pet-none");
    turnTo(Shop);
    player.tap("adoptPet");
    ASSERT_TRUE(player.waitFor("Puddle Duckling", 5));
    player.wait(1.5);
    turnTo(Info);
    // The new pet is chosen without a tap, and it is not in battle yet, as Combat is offered.
    EXPECT_TRUE(isEnabled("Combat"));
}

}
