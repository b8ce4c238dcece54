#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// A skill of a pet, and how its cell shows it.
struct PetSkillData : Record {
    enum Status {
        LEARNED = 0,
        NOT_LEARNED = 1,
        /// The pet has had it, and it keeps its level.
        GIVEN_UP = 2,
        TALENT = 8,
        // While new skills are being found.
        LIT = 10,
        DIMMED = 11,
        FOUND = 12
    };

    std::int32_t id;
    /// 0 is not written.
    std::int32_t lv;
    std::int32_t status;

    static Ref<PetSkillData> of(std::int32_t id, std::int32_t lv, Status status = LEARNED);
};
BOOST_DESCRIBE_STRUCT(PetSkillData, (Record), (id, lv, status))

/// A place of the list of pets: one pet, a stack of elixirs, or nothing.
struct PetInfoData : Record {
    /// 0 for everything that is no pet.
    std::int32_t id;
    /// The species, or the elixir's item.
    std::int32_t pid;
    std::string name;
    std::int32_t level;
    std::int32_t quality;
    /// The talent among the pet skills.
    std::int32_t gift_info;
    std::int32_t gift_level;
    std::vector<Ref<PetSkillData>> skill_info;
    /// Critical hits in percent.
    std::int32_t pcr;
    std::int32_t ak_damage;
    std::int32_t character;
    std::int32_t exp;
    /// It goes into battle with the player.
    bool is_on;
    /// What it adds to the chance of a rebirth, by the quality that is to come out of it.
    Value base_rein_rate;
    /// What failed rebirths have added to its own chance.
    std::int32_t ext_rein_rate;
    /// Everything that it can learn.
    std::vector<Ref<PetSkillData>> base_skills;
    std::vector<Ref<PetSkillData>> used_skills;
    std::int32_t rein_consume;
    std::int32_t skill_rebuild_consume;
    std::string pet_img;
    /// The species as which it can be reborn.
    std::vector<std::int32_t> next_list;
    /// What each level takes.
    Value exp_list;
    std::int32_t max_lv;
    /// The level that brings the next skill; 0 when there is none to come.
    std::int32_t open_sk_lv;
    bool is_pet;
    /// How many elixirs.
    std::int32_t num;
    /// 1 while it lies elsewhere and cannot be taken.
    std::int32_t is_black;
    /// 1 while it is framed whatever is selected.
    std::int32_t is_select;
    /// 1 physical, 2 magic.
    std::int32_t ak_type;

    /// Out of the server's entry, which tells of the skills by their ids.
    static Ref<PetInfoData> read(const Value& entry);

    bool isEmpty() const { return id == 0 && (pid == 0 || is_pet); }
    bool isSame(const PetInfoData& other) const { return id == other.id && pid == other.pid; }
    bool isAtTopLevel() const { return level == max_lv; }
    /// What the next level takes; 0 when there is none.
    std::int32_t nextExp() const { return exp_list[std::to_string(level + 1)].toInt(); }
    /// Takes everything but the two marks.
    void copy(const PetInfoData& from);
    void clear();
};
BOOST_DESCRIBE_STRUCT(PetInfoData, (Record),
                      (id, pid, name, level, quality, gift_info, gift_level, skill_info, pcr, ak_damage, character, exp,
                       is_on, base_rein_rate, ext_rein_rate, base_skills, used_skills, rein_consume,
                       skill_rebuild_consume, pet_img, next_list, exp_list, max_lv, open_sk_lv, is_pet, num, is_black,
                       is_select, ak_type))

/// What a pet gains by food or by a merge.
struct PetInheritanData : Record {
    std::int32_t ori_pet_lv;
    std::int32_t new_pet_lv;
    std::int32_t ak_add;
    std::int32_t cr_add;
    std::int32_t ori_skill_num;
    std::int32_t new_skill_num;
    std::int32_t ori_gift_lv;
    std::int32_t new_gift_lv;
    std::int32_t new_exp;
    std::int32_t max_exp;
    /// The pet that would be given up for it.
    std::int32_t oblation_obj;
};
BOOST_DESCRIBE_STRUCT(PetInheritanData, (Record),
                      (ori_pet_lv, new_pet_lv, ak_add, cr_add, ori_skill_num, new_skill_num, ori_gift_lv, new_gift_lv,
                       new_exp, max_exp, oblation_obj))

/// What a level brings.
struct PetUpgradeData : Record {
    std::int32_t level;
    /// Attack, critical hits, skills or talent: the number of its text.
    std::int32_t open_type;
    std::int32_t open_var;
};
BOOST_DESCRIBE_STRUCT(PetUpgradeData, (Record), (level, open_type, open_var))

/// The three things that pets eat, from the plainest to the finest.
inline constexpr std::array<std::int32_t, 3> petFoods = {1111326, 1111327, 1111328};

/// A bowl of the pet shop.
struct PetFoodTrayData : Record {
    enum Type { FILLED = 1, LOCKED = 2, EMPTY = 3 };

    std::int32_t type;
    std::int32_t index;
    /// Which of `petFoods` is in it, or -1.
    std::int32_t food = -1;
};
BOOST_DESCRIBE_STRUCT(PetFoodTrayData, (Record), (type, index, food))

/// How the pet shop stands.
struct PetStoreInfo : Record {
    /// The type of each bowl, and the item in it.
    std::vector<std::int32_t> food_list;
    std::vector<std::int32_t> real_food_list;
    /// The prices of an egg, in silver and in garnets.
    std::int32_t nor_get_consum;
    std::int32_t gold_get_consum;
    std::int32_t refresh_consume;
    std::int32_t open_food_pose_consume;
    /// The chest opens when the first has reached the second.
    std::int32_t cur_box_time;
    std::int32_t max_box_time;
    /// 0 when there is nothing to be changed into lobster.
    std::int32_t get_shrimp_consume;

    std::vector<Ref<PetFoodTrayData>> trayList() const;
    bool isBoxFull() const { return cur_box_time == max_box_time; }
};
BOOST_DESCRIBE_STRUCT(PetStoreInfo, (Record),
                      (food_list, real_food_list, nor_get_consum, gold_get_consum, refresh_consume,
                       open_food_pose_consume, cur_box_time, max_box_time, get_shrimp_consume))

/// A text in the colour of a quality; "Epic" in its own; "Naughty".
std::string petQualityColored(std::int32_t quality, const std::string& text);
std::string petQualityName(std::int32_t quality);
std::string petCharacterName(std::int32_t character);

}
