/*
 * Covers the life of pets: feeding, merging, rebirth, skills, fighting, and the bowls and eggs
 * they come with. The tests act through requests and compare the list of pets, the bag and the
 * player's money before and after. Whatever an action consumes has to be read beforehand, since an
 * offered pet disappears from the list. Refusals are tested as carefully as successes, because
 * they must not cost anything.
 */
#include "AskedWorld.h"
#include "sandbox/battle/BattleSetup.h"
#include "sandbox/messages/Bag.h"

using namespace engine;
using namespace game;

namespace {

// The bag knows it by this number, while a request to feed names it as item_tid 30.
constexpr int biscuit = 1111326;
constexpr int lobster = 1111328;
// Unlike the biscuit, it is named in requests by the same number as in the bag.
constexpr int elixir = 1111352;

/// Pets by the numbers that the sample gives them: 1 fights, 2 is at its top level, 5 to 9 are young.
struct PetsTest : AskedWorld {
    // Gives null when there is no such pet, which is how the tests see that one was used up. It
    // asks anew each time, so a value kept from earlier does not change.
    Value pet(int id) {
        const Value pets = ask(PetCmd::GET_PET_INFO);
        for (std::size_t i = 0; i < pets.size(); ++i)
            if (pets[i]["id"].toInt() == id)
                return pets[i];
        return {};
    }
    // Some replies have the result at the top and others inside actiontresult, so both are
    // accepted. The odd spelling belongs to the messages and has to stay.
    bool isGranted(MessageType type, const std::string& request) {
        const Value reply = ask(type, request);
        return (reply["actiontresult"].isNull() ? reply : reply["actiontresult"])["result"].toInt() != 0;
    }
    int held(int item) { return sandbox::bag::count(world, item); }
};

TEST_F(PetsTest, APetGrowsByWhatItEats) {
    const Value before = pet(5);
    ASSERT_EQ(before["level"].toInt(), 1);
    const int biscuits = held(biscuit);
    const Value change = ask(PetCmd::PET_FEED, R"({"pet_id": 5, "item_tid": 30, "feed_time": 10})")["change_info"];
    EXPECT_EQ(held(biscuit), biscuits - 10);
    const Value after = pet(5);
    // 20 and 30 for the first two levels, 40 for the third.
    EXPECT_EQ(after["level"].toInt(), 4);
    // The three levels take 20 + 30 + 40 = 90, and 10 remain towards the next.
    EXPECT_EQ(after["exp"].toInt(), 10);
    EXPECT_EQ(change["new_pet_lv"], after["level"]);
    // The change that the client is told has to match what the two lists show.
    EXPECT_EQ(change["ak_add"].toInt(), after["ak_damage"].toInt() - before["ak_damage"].toInt());

    // Asks for ten although fewer may be left; the request is granted with what there is. Once the
    // bag is empty, even a single one is refused.
    EXPECT_TRUE(isGranted(PetCmd::PET_FEED, R"({"pet_id": 5, "item_tid": 30, "feed_time": 10})"));
    EXPECT_EQ(held(biscuit), 0) << "it eats what is left";
    EXPECT_EQ(pet(5)["skill_info"].size(), 1u) << "the first skill comes with level 5";
    EXPECT_FALSE(isGranted(PetCmd::PET_FEED, R"({"pet_id": 5, "item_tid": 30, "feed_time": 1})"));
}

TEST_F(PetsTest, AMergeKeepsItsPromise) {
    // The preview has to be asked for while pet 4 still exists. The two requests name the pets
    // differently: oblation_obj and srpet_id are the one that is given away, obj_id and depet_id
    // the one that stays.
    const Value promise = ask(PetCmd::GET_PET_CHANGE, R"({"oblation_obj": 4, "obj_id": 3})");
    EXPECT_TRUE(isGranted(PetCmd::PET_INHERITANCE, R"({"srpet_id": 4, "depet_id": 3})"));
    EXPECT_TRUE(pet(4).isNull());
    EXPECT_EQ(pet(3)["level"], promise["new_pet_lv"]);
    EXPECT_EQ(pet(3)["exp"], promise["new_exp"]);
    EXPECT_EQ(pet(3)["skill_info"].size(), static_cast<std::size_t>(promise["new_skill_num"].toInt()));
}

TEST_F(PetsTest, ARebirthTakesTheOfferingsWhateverComesOfIt) {
    // Certain to fail, since nothing of this kind helps a pet of this quality; then certain to succeed.
    world.state.find("pets.owned", "id", 3)->set("bonus", 0);
    // The path goes by position and not by number: position 8 holds pet 9, the one offered below.
    world.state.set("pets.owned.8.pid", 1004);
    // Granted means that the attempt took place, not that it worked. The failure shows in the
    // unchanged kind, and it raises the chance of the next attempt by 5.
    EXPECT_TRUE(isGranted(PetCmd::PET_REINCARNATION, R"({"pet_id": 3, "oblation_obj": "9", "ghost_obj": ""})"));
    EXPECT_TRUE(pet(9).isNull());
    EXPECT_EQ(pet(3)["pid"].toInt(), 1002);
    EXPECT_EQ(pet(3)["ext_rein_rate"].toInt(), 5);

    // A bonus of 100 leaves nothing to chance. Success uses it up, so it is back at 0 afterwards.
    world.state.find("pets.owned", "id", 3)->set("bonus", 100);
    const int sapphires = world.state.number("player.gold_ticket");
    // Price and stock are read before the attempt, since the rebirth changes the pet and takes the
    // elixirs.
    const int price = pet(3)["rein_consume"].toInt();
    const int elixirs = held(elixir);
    EXPECT_TRUE(isGranted(PetCmd::PET_REINCARNATION,
                          R"({"pet_id": 3, "oblation_obj": "5,6", "ghost_obj": "1111352,1111352"})"));
    EXPECT_EQ(world.state.number("player.gold_ticket"), sapphires - price);
    EXPECT_EQ(held(elixir), elixirs - 2);
    EXPECT_TRUE(pet(5).isNull() && pet(6).isNull());
    EXPECT_EQ(pet(3)["quality"].toInt(), 4);
    EXPECT_EQ(pet(3)["level"].toInt(), 9) << "it keeps its experience";
    EXPECT_EQ(pet(3)["ext_rein_rate"].toInt(), 0);
}

TEST_F(PetsTest, NewSkillsWaitForThePlayersWord) {
    const Value before = pet(4)["skill_info"];
    const Value roll = ask(PetCmd::GET_PET_SKILL_REBUILD, R"({"obj_id": 4})");
    EXPECT_EQ(roll["new_skill_list"].size(), before.size());
    // Sets, so that the order in which skills are listed does not matter in the comparison.
    const auto skills = [this] {
        std::set<int> ids;
        // The variable hides the method of the same name, so this-> is needed to call it.
        const Value pet = this->pet(4);
        for (std::size_t i = 0; i < pet["skill_info"].size(); ++i)
            ids.insert(pet["skill_info"][i]["id"].toInt());
        return ids;
    };
    const std::set<int> old = skills();
    std::set<int> found;
    for (std::size_t i = 0; i < roll["new_skill_list"].size(); ++i)
        found.insert(roll["new_skill_list"][i].toInt());
    // A set drops repeated numbers, so equal sizes mean that no skill was rolled twice.
    EXPECT_EQ(found.size(), old.size());
    // The request names only the pet: the server has kept the roll and forgets it once it is
    // taken.
    EXPECT_TRUE(isGranted(PetCmd::PET_SKILL_REPLACE, R"({"pet_id": 4})"));
    EXPECT_EQ(skills(), found);
    EXPECT_FALSE(isGranted(PetCmd::PET_SKILL_REPLACE, R"({"pet_id": 4})")) << "they are taken once";

    const int garnets = world.state.number("player.gold");
    // A refused roll has to be free, which the garnets show.
    EXPECT_FALSE(isGranted(PetCmd::GET_PET_SKILL_REBUILD, R"({"obj_id": 2})")) << "it knows all that it can learn";
    EXPECT_EQ(world.state.number("player.gold"), garnets);
}

TEST_F(PetsTest, EveryPetKnowsOnlyWhatItsKindCanLearn) {
    for (int id = 1; id <= 9; ++id) {
        // Kept in a variable because the loops below walk through lists that belong to it.
        const Value known = pet(id);
        for (const char* const skills : {"skill_info", "used_skills"})
            for (const Value& skill : known[skills].asArray()->items)
                EXPECT_EQ(std::ranges::count(known["base_skills"].asArray()->items, skill["id"]), 1)
                    << known["name"].text() << " knows " << skill["id"].toInt();
    }
}

TEST_F(PetsTest, ThePetOnBattleFights) {
    EXPECT_EQ(sandbox::playerFighter(world).pet.kind, 1003);
    EXPECT_TRUE(isGranted(PetCmd::SET_PET_UP, R"({"pet_id": 4})"));
    const sandbox::Pet pet = sandbox::playerFighter(world).pet;
    EXPECT_EQ(pet.kind, 1008);
    EXPECT_EQ(pet.level, 25);
    EXPECT_EQ(pet.skills.size(), 5u);
    // The same request for a pet that is already on battle takes it down again, and kind 0 stands
    // for no pet.
    EXPECT_TRUE(isGranted(PetCmd::SET_PET_UP, R"({"pet_id": 4})"));
    EXPECT_EQ(sandbox::playerFighter(world).pet.kind, 0);
}

TEST_F(PetsTest, TheBowlsAndTheChestGiveWhatTheyHold) {
    const int supper = held(lobster);
    // Has to come before the bowls are emptied, as it changes what they hold; the price of 0 shows
    // that nothing is left to change.
    EXPECT_TRUE(isGranted(PetCmd::GET_SHRIMP, "{}"));
    EXPECT_EQ(ask(PetCmd::PET_STORE_INFO)["get_shrimp_consume"].toInt(), 0) << "there is nothing left to be changed";
    EXPECT_TRUE(isGranted(PetCmd::GET_ALL_FOOD, "{}"));
    EXPECT_EQ(held(lobster), supper + 5);
    EXPECT_FALSE(isGranted(PetCmd::GET_ALL_FOOD, "{}"));
    // Bowl 6 has to be added before food can be taken from it.
    EXPECT_TRUE(isGranted(PetCmd::ADD_FOOD_NUM, R"({"food_order_id": 6})"));
    EXPECT_TRUE(isGranted(PetCmd::GET_FOOD, R"({"food_order_id": 6})"));

    // The sample starts with 3 and the box opens at 5, so it stays closed before each of these two
    // eggs. Opening it sets the count back to 0.
    for (int chest = 3; chest < 5; ++chest) {
        EXPECT_FALSE(isGranted(PetCmd::GET_PET_BOX, "{}"));
        EXPECT_TRUE(isGranted(PetCmd::GET_PET, R"({"type": 2})"));
    }
    EXPECT_TRUE(isGranted(PetCmd::GET_PET_BOX, "{}"));
    EXPECT_EQ(ask(PetCmd::PET_STORE_INFO)["cur_box_time"].toInt(), 0);
}

TEST_F(PetsTest, WhoeverHasNoPetGetsOneForNothing) {
    world.state.set("pets.owned", Value::array({}));
    // Without silver the first egg can only come as a gift, and the second is refused.
    world.state.set("player.silver", 0);
    // This one would hold a sausage.
    world.state.set("turns.pets.silver_eggs", 2);
    const Value egg = ask(PetCmd::GET_PET, R"({"type": 1})")["show_obj"];
    EXPECT_TRUE(egg["is_pet"].toBool());
    const Value pets = ask(PetCmd::GET_PET_INFO);
    // Stops the test here if the list is empty, since its first entry is read next.
    ASSERT_GE(pets.size(), 1u);
    EXPECT_FALSE(pets[0]["is_on"].toBool());
    EXPECT_FALSE(isGranted(PetCmd::GET_PET, R"({"type": 1})")) << "the second one has its price";
}

TEST_F(PetsTest, NothingIsGivenForNothing) {
    // Without any money, whatever has a price has to be refused. The later cases break other
    // rules, such as an empty bowl or a pet at its top level.
    world.state.set("player.gold", 0);
    world.state.set("player.silver", 0);
    world.state.set("player.gold_ticket", 0);
    struct Case {
        const char* what;
        MessageType type;
        const char* request;
    };
    constexpr Case cases[] = {
        {"a silver egg", PetCmd::GET_PET, R"({"type": 1})"},
        {"a rare egg", PetCmd::GET_PET, R"({"type": 2})"},
        {"a better food", PetCmd::REFRESH_FOOD, R"({"food_order_id": 0})"},
        {"a bowl", PetCmd::ADD_FOOD_NUM, R"({"food_order_id": 6})"},
        {"lobster", PetCmd::GET_SHRIMP, "{}"},
        {"new skills", PetCmd::GET_PET_SKILL_REBUILD, R"({"obj_id": 4})"},
        {"a rebirth", PetCmd::PET_REINCARNATION, R"({"pet_id": 3, "oblation_obj": "5", "ghost_obj": ""})"},
        {"food out of an empty bowl", PetCmd::GET_FOOD, R"({"food_order_id": 3})"},
        {"food out of no bowl", PetCmd::GET_FOOD, R"({"food_order_id": -1})"},
        {"a finer food than lobster", PetCmd::REFRESH_FOOD, R"({"food_order_id": 2})"},
        {"a merge with itself", PetCmd::PET_INHERITANCE, R"({"srpet_id": 3, "depet_id": 3})"},
        {"a merge of the pet that fights", PetCmd::PET_INHERITANCE, R"({"srpet_id": 1, "depet_id": 3})"},
        {"a merge into a pet at its top level", PetCmd::PET_INHERITANCE, R"({"srpet_id": 3, "depet_id": 2})"},
        {"a skill beyond the pet's level", PetCmd::PET_SKILL_UP, R"({"pet_id": 3, "skill_id": 30016})"},
        {"somebody else's pet", PetCmd::SET_PET_UP, R"({"pet_id": 99})"},
    };
    // The cases share one world, so a request that was wrongly granted could also affect the ones
    // after it.
    for (const Case& one : cases)
        EXPECT_FALSE(isGranted(one.type, one.request)) << one.what;

    // Now the price can be paid, so the offering itself has to be the reason for each refusal: the
    // pet that fights, the pet to be reborn, one pet twice, nothing at all, five pets, or three
    // elixirs.
    world.state.set("player.gold_ticket", 1000);
    for (const char* const offering :
         {R"("oblation_obj": "1", "ghost_obj": "")", R"("oblation_obj": "3", "ghost_obj": "")",
          R"("oblation_obj": "5,5", "ghost_obj": "")", R"("oblation_obj": "", "ghost_obj": "")",
          R"("oblation_obj": "5,6,7,8,9", "ghost_obj": "")",
          R"("oblation_obj": "", "ghost_obj": "1111352,1111352,1111352")"})
        EXPECT_FALSE(isGranted(PetCmd::PET_REINCARNATION, std::string(R"({"pet_id": 3, )") + offering + "}"))
            << offering;
}

}
