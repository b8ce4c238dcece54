/*
 * Keeps the player's pets: feeding, merging, skills, rebirth, and the form in which a pet goes
 * into battle. A pet in the state stores little more than its kind, level, experience and skills;
 * attack, critical, skill slots and talent are worked out from the species and the level by
 * prowessAt whenever they are needed. Experience enters through grow, which raises the level and
 * teaches what the new level opens, and changeBy runs the same growth on a copy for previews.
 * Handlers refuse before they change anything, because nothing is rolled back. Skills a pet has
 * given up wait in `used` with their levels.
 */
#include "sandbox/messages/Pets.h"

#include "engine/base/Strings.h"
#include "sandbox/battle/BattleSetup.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <random>
#include <set>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

/// From the plainest to the finest.
constexpr std::array foods = {std::pair(1111326, 10), std::pair(1111327, 50), std::pair(1111328, 150)};
// Both ends belong to the row, which makes 16 skills.
constexpr int firstSkill = 30001;
constexpr int lastSkill = 30016;
constexpr int skillReset = 20;
// Pets and elixirs are counted together.
constexpr int mostOfferings = 4;
/// What a failed rebirth adds to the chance of the next one.
constexpr int consolation = 5;

struct Elixir {
    int item;
    /// Percent for a pet that is to have this quality.
    std::map<int, double> rates;
};
const Elixir elixirs[] = {{1111351, {{3, 12}, {4, 6.5}, {5, 3}}}, {1111352, {{3, 45}, {4, 30}, {5, 15.5}}}};

// Seeded once, at the first call, and shared by the skill rolls and the rebirths.
std::mt19937& random() {
    static std::mt19937 random{std::random_device()()};
    return random;
}

// The result is the pet's own dictionary, so a change to it changes the state. Null when the
// player owns no such pet.
Dictionary* find(World& world, const Value& id) {
    return world.state.find("pets.owned", "id", id);
}

XmlElement speciesOf(World& world, const Dictionary& pet) {
    return world.row("pet", pet.get("pid").toInt());
}

/// What a pet of this kind is worth at a level.
struct Prowess {
    int attack;
    int critical;
    // How many skills the pet may have, not which.
    int skills;
    int talent;
};
Prowess prowessAt(const XmlElement& species, int level) {
    // At level 12, with a base attack of 20, a base critical of 5 and at most 4 skills, this gives
    // attack 31, critical 6, 2 skills and talent 2. The divisions drop the remainder, so skills
    // come at multiples of 5, critical and talent at multiples of 10.
    return {.attack = species.leadingInt("pet_baseatk") + level - 1,
            .critical = species.leadingInt("pet_cri") + level / 10,
            .skills = std::min(level / 5, species.leadingInt("pet_skill_max")),
            .talent = 1 + level / 10};
}
Prowess prowessOf(World& world, const Dictionary& pet) {
    return prowessAt(speciesOf(world, pet), pet.get("level").toInt());
}

/// What it takes to reach a level from the one before.
int experienceFor(int level) {
    // Level 2 costs 20, level 3 another 30.
    return 10 * level;
}

/// Everything that a pet has ever learned from.
int wholeExperience(const Dictionary& pet) {
    int sum = pet.get("exp").toInt();
    // Starts at 2 because level 1 costs nothing. A pet at level 3 with 5 left over has learned
    // from 5 + 20 + 30 = 55. This is the reverse of grow, and both have to use the same costs.
    for (int level = 2; level <= pet.get("level").toInt(); ++level)
        sum += experienceFor(level);
    return sum;
}

/// Each kind begins at another place of the same row of skills.
std::vector<int> learnableSkills(const XmlElement& species) {
    std::vector<int> skills;
    // The remainder wraps the row around. A pet_id of 7 with three skills gives 30004, 30005 and
    // 30006; a pet_id of 3 begins at 30016 and goes on with 30001. The order matters, since
    // learnAll teaches from the front.
    for (int i = 0; i < species.leadingInt("pet_skill_max"); ++i)
        skills.push_back(firstSkill + (species.leadingInt("pet_id") * 5 + i) % (lastSkill - firstSkill + 1));
    return skills;
}

Value* findSkill(const Dictionary& pet, const char* list, int id) {
    // The list is the pet's own, so the pointer allows changes in place, but holds only until that
    // list grows or shrinks.
    std::vector<Value>& skills = listOf(pet.get(list));
    const auto found = std::ranges::find(skills, id, [](const Value& skill) { return skill["id"].toInt(); });
    return found == skills.end() ? nullptr : &*found;
}

/// One that it once had comes back as it was.
void learn(const Dictionary& pet, int id) {
    const Value* const used = findSkill(pet, "used", id);
    // Read before the erasure below, as `used` points into the list that is about to change. A
    // skill new to the pet starts at level 1.
    const int level = used ? (*used)["lv"].toInt() : 1;
    if (used)
        std::erase_if(listOf(pet.get("used")), [id](const Value& skill) { return skill["id"].toInt() == id; });
    listOf(pet.get("skills")).push_back(Value::dictionary({{"id", id}, {"lv", level}}));
}

void learnAll(World& world, const Dictionary& pet) {
    // Both counts are taken anew at each step, so teaching stops as soon as the slots are full. A
    // pet with two skills that reaches level 15 learns the first of its kind's skills that it does
    // not have, if its kind allows a third.
    for (const int id : learnableSkills(speciesOf(world, pet)))
        if (static_cast<int>(pet.get("skills").size()) < prowessOf(world, pet).skills && !findSkill(pet, "skills", id))
            learn(pet, id);
}

void grow(World& world, Dictionary& pet, int experience) {
    const int top = speciesOf(world, pet).leadingInt("petmax_lv");
    int level = pet.get("level").toInt();
    int left = pet.get("exp").toInt() + experience;
    // Each step pays for the level it reaches. From level 1 with 55: 20 for level 2 leaves 35, 30
    // for level 3 leaves 5, and level 4 would cost 40.
    while (level < top && left >= experienceFor(level + 1))
        left -= experienceFor(++level);
    pet.set("level", level);
    // At the top level there is nothing left to save for, so the surplus is dropped.
    pet.set("exp", level < top ? left : 0);
    // Has to follow the new level, from which the number of slots is worked out.
    learnAll(world, pet);
}

/// What growing would make of the pet, as feeding and merging tell it.
Value changeBy(World& world, const Dictionary& pet, int experience) {
    const Ref<Dictionary> grown = make<Dictionary>(pet);
    // The copy gets empty lists of its own, because grow teaches skills and would otherwise write
    // into the lists of the real pet. The reply needs only their number, which comes from the
    // level.
    grown->set("skills", Value::array({}));
    grown->set("used", Value::array({}));
    grow(world, *grown, experience);
    const Prowess before = prowessOf(world, pet);
    const Prowess after = prowessOf(world, *grown);
    const int level = grown->get("level").toInt();
    const bool isAtTop = level == speciesOf(world, pet).leadingInt("petmax_lv");
    return Value::dictionary({{"ori_pet_lv", pet.get("level")},
                              {"new_pet_lv", level},
                              {"ak_add", after.attack - before.attack},
                              {"cr_add", after.critical - before.critical},
                              {"ori_skill_num", before.skills},
                              {"new_skill_num", after.skills},
                              {"ori_gift_lv", before.talent},
                              {"new_gift_lv", after.talent},
                              {"new_exp", grown->get("exp")},
                              {"max_exp", isAtTop ? 0 : experienceFor(level + 1)}});
}

Value ratesOf(const std::map<int, double>& rates) {
    const Value value = Value::dictionary();
    for (const auto& [quality, rate] : rates)
        value.asDictionary()->set(std::to_string(quality), rate);
    return value;
}

// The chance that a pet of this kind adds when it is offered, by the quality that is to be
// reached. For quality 3 the attribute is `zs2_3`, and the last one is `zs5_6`. A missing
// attribute leaves its quality out.
std::map<int, double> ratesOf(const XmlElement& species) {
    std::map<int, double> rates;
    for (int quality = 3; quality <= 6; ++quality) {
        const std::string name = "zs" + std::to_string(quality - 1) + "_" + std::to_string(quality);
        if (const std::string rate = species.attribute(name.c_str()); !rate.empty())
            rates[quality] = Value(rate).toNumber();
    }
    return rates;
}

std::vector<Value> numbers(const std::string& list) {
    std::vector<Value> found;
    // Empty pieces are skipped: "12,,15," gives 12 and 15, and an empty text gives no numbers
    // instead of a 0.
    for (const std::string& number : split(list, ","))
        if (!number.empty())
            found.emplace_back(Value(number).toInt());
    return found;
}

/// In sapphires.
int priceOfRebirth(const XmlElement& species) {
    return 10 * species.leadingInt("quality");
}

Value describe(World& world, const Dictionary& pet) {
    const XmlElement species = speciesOf(world, pet);
    const Prowess prowess = prowessOf(world, pet);
    const int top = species.leadingInt("petmax_lv");
    // The level that opens the next slot: with 2 skills it is 15. The reply tells 0 instead when
    // the kind has no further slot or the level lies beyond its top.
    const int nextSkill = 5 * (prowess.skills + 1);
    const Value levels = Value::dictionary();
    for (int level = 2; level <= top; ++level)
        levels.asDictionary()->set(std::to_string(level), experienceFor(level));
    const std::vector<int> skills = learnableSkills(species);
    return Value::dictionary(
        {{"id", pet.get("id")},
         {"pid", pet.get("pid")},
         {"is_pet", true},
         {"name", species.attribute("pet_name")},
         {"quality", species.leadingInt("quality")},
         {"character", pet.get("character")},
         {"level", pet.get("level")},
         {"max_lv", top},
         {"exp", pet.get("exp")},
         {"exp_list", levels},
         {"ak_type", species.leadingInt("atk_type")},
         {"ak_damage", prowess.attack},
         {"pcr", prowess.critical},
         {"is_on", pet.get("id") == world.state.get("pets.on")},
         {"gift_info", species.leadingInt("inborn_skill")},
         {"gift_level", prowess.talent},
         {"skill_info", pet.get("skills")},
         {"used_skills", pet.get("used")},
         {"base_skills", Value::array(std::vector<Value>(skills.begin(), skills.end()))},
         {"open_sk_lv", prowess.skills < species.leadingInt("pet_skill_max") && nextSkill <= top ? nextSkill : 0},
         {"skill_rebuild_consume", skillReset},
         {"rein_consume", priceOfRebirth(species)},
         {"next_list", Value::array(numbers(species.attribute("zspet")))},
         {"base_rein_rate", ratesOf(ratesOf(species))},
         {"ext_rein_rate", pet.get("bonus")}});
}

/// Pets first, then what can be offered besides them.
Value listPets(World& world, const Value& = {}) {
    std::vector<Value> rows;
    for (const Value& pet : world.state.list("pets.owned"))
        rows.push_back(describe(world, *pet.asDictionary()));
    // Elixirs get rows of the same list, with id 0 and `is_pet` false, and only while the bag
    // holds some.
    for (const Elixir& elixir : elixirs)
        if (const int count = bag::count(world, elixir.item); count > 0) {
            const XmlElement item = world.row("item", elixir.item);
            rows.push_back(Value::dictionary({{"id", 0},
                                              {"pid", elixir.item},
                                              {"is_pet", false},
                                              {"name", item.attribute("item_name")},
                                              {"quality", item.leadingInt("quality")},
                                              {"num", count},
                                              {"base_rein_rate", ratesOf(elixir.rates)}}));
        }
    return Value::array(std::move(rows));
}

Value granting(std::initializer_list<std::pair<const char*, Value>> fields, std::string_view message = {}) {
    const Value reply = Value::dictionary({{"actiontresult", head(granted, message)}});
    for (const auto& [name, value] : fields)
        reply.asDictionary()->set(name, value);
    return reply;
}

Value noSuchPet() {
    return refusal("That pet is not yours. It looks relieved.");
}

Value goToBattle(World& world, const Value& request) {
    if (!find(world, request["pet_id"]))
        return noSuchPet();
    const bool isOn = world.state.get("pets.on") == request["pet_id"];
    // The same request sends a pet out and calls it back. One field holds the choice, so a new pet
    // replaces the one before, and 0 stands for none.
    world.state.set("pets.on", isOn ? Value(0) : request["pet_id"]);
    return head(granted);
}

Value openFeeding(World& world, const Value& request) {
    const Dictionary* const pet = find(world, request["pet_id"]);
    if (!pet)
        return noSuchPet();
    std::vector<Value> owned;
    for (const Value& entry : bag::items(world))
        if (std::ranges::find(foods, entry["item_id"].toInt(), &std::pair<int, int>::first) != foods.end()) {
            // The quality is added to a copy, so the entry in the bag does not change.
            const Ref<Dictionary> food = make<Dictionary>(*entry.asDictionary());
            food->set("quality", world.row("item", entry["item_id"].toInt()).leadingInt("quality"));
            owned.emplace_back(food);
        }
    return Value::dictionary({{"food_list", Value::array(std::move(owned))}, {"pet_info", describe(world, *pet)}});
}

Value feed(World& world, const Value& request) {
    Dictionary* const pet = find(world, request["pet_id"]);
    if (!pet)
        return noSuchPet();
    const Dictionary* const dish = bag::find(world, request["item_tid"]);
    // A missing dish counts as kind 0, which is not among the foods. The refusal below therefore
    // covers both cases, and after it the dish is known to exist.
    const int kind = dish ? dish->get("item_id").toInt() : 0;
    const auto food = std::ranges::find(foods, kind, &std::pair<int, int>::first);
    if (food == foods.end())
        return refusal("There is nothing of that left. The bowl has been licked, too.");
    const int top = speciesOf(world, *pet).leadingInt("petmax_lv");
    if (pet->get("level").toInt() >= top)
        return refusal("It could not eat another bite.");
    const int wanted = std::clamp(request["feed_time"].toInt(), 1, 10);
    // Taken before the pet grows, so that the reply can compare. changeBy needs only kind, level
    // and experience from it and replaces the lists.
    const Dictionary before = *pet;
    int eaten = 0;
    // Portion by portion, so that no more is eaten than it takes to reach the top. Ten wanted and
    // four in the bag make at most four.
    for (; eaten < std::min(wanted, dish->get("num").toInt()) && pet->get("level").toInt() < top; ++eaten)
        grow(world, *pet, food->second);
    // Comes after the loop, which still reads the number from the dish.
    bag::remove(world, request["item_tid"], eaten);
    // Growing in one go ends where the single portions did, because grow carries the rest over
    // from one to the next.
    return granting({{"change_info", changeBy(world, before, eaten * food->second)}});
}

/// What the second pet gains when the first one is merged into it.
Value previewMerging(World& world, const Value& request) {
    const Dictionary* const source = find(world, request["oblation_obj"]);
    const Dictionary* const target = find(world, request["obj_id"]);
    // A pet cannot be merged into itself: it would feed on its own experience and then be
    // released.
    if (!source || !target || source == target)
        return noSuchPet();
    return changeBy(world, *target, wholeExperience(*source));
}

// The id is taken by value because callers may pass the one stored in the pet that is erased here.
// `pets.on` is left alone, so callers have to turn away the pet that is on.
void release(World& world, const Value id) {
    std::erase_if(world.state.list("pets.owned"), [&](const Value& pet) { return pet["id"].looselyEquals(id); });
}

Value merge(World& world, const Value& request) {
    const Dictionary* const source = find(world, request["srpet_id"]);
    Dictionary* const target = find(world, request["depet_id"]);
    if (!source || !target || source == target)
        return noSuchPet();
    if (world.state.get("pets.on") == source->get("id"))
        return refusal("That one goes into battle with you. Call it back first.");
    if (target->get("level").toInt() >= speciesOf(world, *target).leadingInt("petmax_lv"))
        return refusal("It knows everything already, or says so.");
    // The source is read before it is released, after which the pointer may lead nowhere. Only its
    // experience passes on; its skills go with it.
    grow(world, *target, wholeExperience(*source));
    release(world, source->get("id"));
    return granting({});
}

/// What the pet can look forward to.
Value listBonuses(World& world, const Value& request) {
    const Dictionary* const pet = find(world, request["obj_id"]);
    if (!pet)
        return noSuchPet();
    // The values are the `open_type` of the rows.
    enum Kind { Attack = 1, Critical = 2, Skills = 3, Talent = 4 };
    const XmlElement species = speciesOf(world, *pet);
    std::vector<Value> rows;
    for (int level = pet->get("level").toInt() + 1; level <= species.leadingInt("petmax_lv"); ++level) {
        const Prowess before = prowessAt(species, level - 1);
        const Prowess after = prowessAt(species, level);
        const auto tell = [&](Kind kind, bool isNew, int value) {
            if (isNew)
                rows.push_back(Value::dictionary({{"level", level}, {"open_type", kind}, {"open_var", value}}));
        };
        // Attack and critical are told as what is gained, skills and talent as the new total.
        // Reaching level 10 gives attack 1, critical 1, talent 2 and, if the kind can have two
        // skills, skills 2.
        tell(Attack, true, after.attack - before.attack);
        tell(Critical, after.critical > before.critical, after.critical - before.critical);
        tell(Skills, after.skills > before.skills, after.skills);
        tell(Talent, after.talent > before.talent, after.talent);
    }
    return Value::array(std::move(rows));
}

Value raiseSkill(World& world, const Value& request) {
    const Dictionary* const pet = find(world, request["pet_id"]);
    if (!pet)
        return noSuchPet();
    const int id = request["skill_id"].toInt();
    // Skills in use come first, then those given up, which can be raised as well and keep the
    // level for when they return.
    const Value* skill = findSkill(*pet, "skills", id);
    if (!skill)
        skill = findSkill(*pet, "used", id);
    if (!skill)
        return refusal("It has never heard of that.");
    const int level = (*skill)["lv"].toInt();
    // A skill may go one step beyond a fifth of the pet's level. At pet level 9 a skill of level 2
    // is refused, since 9 / 5 is 1; at level 10 it rises to 3.
    if (level > pet->get("level").toInt() / 5)
        return refusal("It has to reach Lvl. " + std::to_string(5 * level) + " first. Feed it.");
    skill->asDictionary()->set("lv", level + 1);
    return granting({}, world.row("petSkill", id).attribute("name") + " is now Lvl. " + std::to_string(level + 1) +
                            ". The furniture has been warned.");
}

std::vector<Value> idsOf(const Value& skills) {
    std::vector<Value> ids;
    for (const Value& skill : listOf(skills))
        ids.push_back(skill["id"]);
    return ids;
}

/// The new skills wait until the player takes them.
Value rollSkills(World& world, const Value& request) {
    Dictionary* const pet = find(world, request["obj_id"]);
    if (!pet)
        return noSuchPet();
    const std::size_t count = pet->get("skills").size();
    if (count == 0)
        return refusal("It has not learned anything that it could forget.");
    const std::vector<int> learnable = learnableSkills(speciesOf(world, *pet));
    // With every skill known, a roll could only bring the same set again.
    if (count == learnable.size())
        return refusal("It knows all that its kind can learn.");
    if (!bag::pay(world, skillReset))
        return refusal("That needs more garnets.");
    std::vector<Value> rolled;
    // Draws without repeating, so the skills differ from each other, though some or all may be
    // those the pet already has. The number stays what it was.
    std::ranges::sample(learnable, std::back_inserter(rolled), static_cast<std::ptrdiff_t>(count), random());
    // Replaces an earlier roll that was not taken.
    pet->set("rolled", Value::array(rolled));
    return granting({{"old_skill_list", Value::array(idsOf(pet->get("skills")))},
                     {"new_skill_list", Value::array(rolled)},
                     {"skill_rebuild_consume", skillReset}});
}

Value takeRolledSkills(World& world, const Value& request) {
    Dictionary* const pet = find(world, request["pet_id"]);
    if (!pet || pet->get("rolled").isNull())
        return refusal("There is nothing new to learn.");
    const Value old = pet->get("skills");
    // All present skills go to `used` first. learn then fetches those that were rolled again from
    // there with their levels; in the other order they would start over at level 1.
    std::ranges::copy(listOf(old), std::back_inserter(listOf(pet->get("used"))));
    pet->set("skills", Value::array({}));
    for (const Value& id : listOf(pet->get("rolled")))
        learn(*pet, id.toInt());
    // Without this the same roll could be taken again.
    pet->remove("rolled");
    // The pet may have grown since the roll and have more slots than skills were rolled.
    learnAll(world, *pet);
    return granting({});
}

/// The pet begins anew as another one, which grows by all that it had learned.
void beReborn(World& world, Dictionary& pet) {
    // Experience and possible kinds have to be read first, since the lines below overwrite the
    // level and the kind they depend on.
    const int experience = wholeExperience(pet);
    const std::vector<Value> kinds = numbers(speciesOf(world, pet).attribute("zspet"));
    // The list must not be empty, which reincarnate checks through the same attribute. Each entry
    // is about equally likely.
    pet.set("pid", kinds[random()() % kinds.size()]);
    // The old skills belong to the former kind. With `used` empty as well, none comes back with
    // its old level.
    for (const char* list : {"skills", "used"})
        pet.set(list, Value::array({}));
    pet.remove("rolled");
    pet.set("level", 1);
    pet.set("exp", 0);
    pet.set("bonus", 0);
    // Comes last, as it counts from level 1 and reads limits and skills from the new kind. An
    // experience of 55 makes level 3 with 5 left over, if the kind goes that far. Id and character
    // stay the same.
    grow(world, pet, experience);
}

Value reincarnate(World& world, const Value& request) {
    Dictionary* const pet = find(world, request["pet_id"]);
    if (!pet || speciesOf(world, *pet).attribute("zspet").empty())
        return refusal("It is happy as it is.");
    // The quality the pet is to reach; the chances of pets and elixirs are looked up by it.
    const int quality = speciesOf(world, *pet).leadingInt("quality") + 1;
    double rate = pet->get("bonus").toNumber();
    std::set<int> offered;
    for (const Value& id : numbers(request["oblation_obj"].toText())) {
        const Dictionary* const offering = find(world, id);
        // insert reports whether the id was new, so a pet named twice is refused here instead of
        // counting twice.
        if (!offering || offering == pet || id == world.state.get("pets.on") || !offered.insert(id.toInt()).second)
            return refusal("That pet cannot be offered.");
        // The brackets work on a temporary map and give 0 when the offering has no rate for this
        // quality.
        rate += ratesOf(speciesOf(world, *offering))[quality];
    }
    std::map<int, int> drunk;
    for (const Value& id : numbers(request["ghost_obj"].toText())) {
        const auto elixir = std::ranges::find(elixirs, id.toInt(), &Elixir::item);
        // Counted up before comparing, so naming the same elixir twice takes two in the bag.
        if (elixir == std::end(elixirs) || ++drunk[id.toInt()] > bag::count(world, id.toInt()))
            return refusal("You do not have that many elixirs.");
        const auto own = elixir->rates.find(quality);
        rate += own == elixir->rates.end() ? 0 : own->second;
    }
    // Elixirs are counted from the request again, because `drunk` has one entry for each kind,
    // however many there are.
    const std::size_t offerings = offered.size() + numbers(request["ghost_obj"].toText()).size();
    if (offerings == 0 || offerings > mostOfferings)
        return refusal("That is no proper offering.");
    const int price = priceOfRebirth(speciesOf(world, *pet));
    if (world.state.number("player.gold_ticket") < price)
        return refusal("That needs more sapphires.");

    // Nothing is refused from here on. Price and offerings are gone whether the rebirth succeeds
    // or fails.
    world.state.add("player.gold_ticket", -price);
    for (const auto& [item, count] : drunk)
        bag::spend(world, item, count);
    // The pet itself was turned away as an offering above, so the pointer to it still holds.
    for (const int id : offered)
        release(world, id);
    // The number drawn lies from 0 up to, but not including, 100, so a rate of 100 or more
    // succeeds. A pet of quality 2 with a bonus of 5 and one elixir 1111351 has 5 + 12 = 17
    // percent.
    if (std::uniform_real_distribution<>(0, 100)(random()) < rate) {
        beReborn(world, *pet);
        return granting({{"pet_list", listPets(world)}});
    }
    // Adds up over failures, 5, then 10, then 15, until beReborn sets it back to 0.
    pet->set("bonus", pet->get("bonus").toInt() + consolation);
    return granting({{"pet_list", listPets(world)}},
                    "There was smoke, and a smell of wet feathers. Your pet is as it was. The next attempt will be " +
                        std::to_string(consolation) + "% easier.");
}

}

int pets::add(World& world, int species) {
    // The counter only goes up, so a released pet's id is not given out again.
    const int id = world.state.add("pets.last_id", 1);
    // Runs through 1 to 4 with the ids: id 6 gives 3.
    const int character = id % 4 + 1;
    // The skills can start empty without learnAll, since level 1 opens no slot.
    world.state.list("pets.owned")
        .push_back(Value::dictionary({{"id", id},
                                      {"pid", species},
                                      {"level", 1},
                                      {"exp", 0},
                                      {"character", character},
                                      {"skills", Value::array({})},
                                      {"used", Value::array({})},
                                      {"bonus", 0}}));
    return character;
}

Pet pets::fighter(World& world) {
    const Dictionary* const own = find(world, world.state.get("pets.on"));
    if (!own)
        return {};
    const Prowess prowess = prowessOf(world, *own);
    // The species gives the basis; what depends on this pet's own level and skills is put over it
    // below.
    Pet pet = readPet(world, own->get("pid").toInt());
    pet.level = own->get("level").toInt();
    pet.attack = prowess.attack;
    pet.critical = prowess.critical;
    // What counts rounds and not harm stays as it is.
    const auto raise = [](Ability ability, int level) {
        // Each level above the first adds one: a power of 30 at level 3 becomes 32. A power of 1
        // or less stays, too.
        ability.power += ability.power > 1 && ability.op != "wait" ? level - 1 : 0;
        return ability;
    };
    pet.talent = raise(pet.talent, prowess.talent);
    // Only what this pet has learned goes into battle, not what came with the species, nor the
    // skills in `used`.
    pet.skills.clear();
    for (const Value& skill : listOf(own->get("skills")))
        pet.skills.push_back(raise(readAbility(world, "petSkill", skill["id"].toInt()), skill["lv"].toInt()));
    return pet;
}

// listPets is also called directly by reincarnate, without a request; its default argument serves
// that call and plays no part in the table.
const Handlers petMessages = {{PetCmd::GET_PET_INFO, listPets},
                              {PetCmd::SET_PET_UP, goToBattle},
                              {PetCmd::GET_PET_FEED_INFO, openFeeding},
                              {PetCmd::PET_FEED, feed},
                              {PetCmd::PET_INHERITANCE, merge},
                              {PetCmd::PET_REINCARNATION, reincarnate},
                              {PetCmd::PET_SKILL_REPLACE, takeRolledSkills},
                              {PetCmd::PET_SKILL_UP, raiseSkill},
                              {PetCmd::GET_PET_CHANGE, previewMerging},
                              {PetCmd::VIEW_PET_UP_DATA, listBonuses},
                              {PetCmd::GET_PET_SKILL_REBUILD, rollSkills}};

}
