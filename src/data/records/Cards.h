#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// An ability of a card or a pet.
struct SkillData : Record {
    /// That of a skill card is the card's.
    std::string id;
    std::string res;
    /// Only pet skills have one; it stays behind in copies.
    std::string icon;
    std::string name;
    std::string desc;
    std::string sound;

    void onCloned() { icon.clear(); }
};
BOOST_DESCRIBE_STRUCT(SkillData, (Record), (id, res, icon, name, desc, sound))

/// What all copies of a card have in common.
struct CardData : Record {
    std::int32_t id;
    std::string res;
    std::string name;
    /// Stars, 1 to 6, which are the card's colour too.
    std::int32_t lv;
    std::vector<Ref<SkillData>> skills;
    /// Race 1 to 8; class 51 to 54 of a skill card.
    std::string career;
    std::string sub_career;
    /// Rounds that the card waits before it enters the field.
    std::int32_t round;
    std::int32_t hp;
    std::int32_t damage;
    std::string damage_type;
    std::string desc;
    /// The same for all star levels of one card.
    std::int32_t set_type;
    std::int32_t hero_type;
    /// Where the card is obtained.
    std::vector<std::string> provenance;
    bool isSkill;

    /// Takes all of the above from another card.
    void copy(const CardData& from) { *this = from; }
};
BOOST_DESCRIBE_STRUCT(CardData, (Record),
                      (id, res, name, lv, skills, career, sub_career, round, hp, damage, damage_type, desc, set_type,
                       hero_type, provenance, isSkill))

/// A card that the player owns, with all its copies.
struct CardItemData : CardData {
    static constexpr const char* IS_HERO = "is_hero";
    static constexpr const char* IS_ELIT = "is_elite";
    static constexpr const char* IS_WAKE_UP = "is_wake_up";
    static constexpr const char* NO_WAKE_UP = "no_wake_up";

    std::int32_t tid;
    std::int32_t num;
    /// 1 until the player has seen the new card in the deck editor.
    std::int32_t status;
    /// The player may pick it.
    bool enabled = true;
    /// It is in the current deck.
    bool isUsing;
    /// It is protected from being dissolved.
    bool isLock;

    /// `IS_HERO`, `IS_ELIT` or empty for a regular card.
    std::string isHero() const;
    /// `IS_WAKE_UP`, `NO_WAKE_UP` or empty for a regular card.
    std::string isWakeUp() const;
};
BOOST_DESCRIBE_STRUCT(CardItemData, (CardData), (tid, num, status, enabled, isUsing, isLock))

/// A race or a class.
struct CareerData : Record {
    std::int32_t id;
    std::string name;
    std::string res;
    std::string desc;
    std::int32_t sub;
};
BOOST_DESCRIBE_STRUCT(CareerData, (Record), (id, name, res, desc, sub))

struct SubCareerData : Record {
    std::int32_t id;
    std::string name;
    std::string sound;
};
BOOST_DESCRIBE_STRUCT(SubCareerData, (Record), (id, name, sound))

/// What a card needs to evolve, and gives when it is fed to another.
struct CardEvoGropressData : Record {
    std::int32_t id;
    std::int32_t add_exp;
    std::int32_t need_exp;
    /// 0 at the end of the line.
    std::int32_t next_cid;
};
BOOST_DESCRIBE_STRUCT(CardEvoGropressData, (Record), (id, add_exp, need_exp, next_cid))

/// A material that a melted card yields.
struct ItemMeltingVO : Record {
    std::int32_t item_id;
    std::int32_t cur_num;
    /// What it is worth in the luck shop; it stays behind in copies.
    double gold = NAN;

    void onCloned() { gold = NAN; }
};
BOOST_DESCRIBE_STRUCT(ItemMeltingVO, (Record), (item_id, cur_num, gold))

struct CardMeltData : Record {
    std::int32_t id;
    std::int32_t lv;
    /// The player's level from which the card can be melted.
    std::int32_t open_level;
    std::vector<Ref<ItemMeltingVO>> item_Arr;
    std::int32_t race_id;
};
BOOST_DESCRIBE_STRUCT(CardMeltData, (Record), (id, lv, open_level, item_Arr, race_id))

struct MeltingCardData : Record {
    std::int32_t id;
    std::vector<Ref<ItemMeltingVO>> item_Arr;
};
BOOST_DESCRIBE_STRUCT(MeltingCardData, (Record), (id, item_Arr))

/// A lesson of the card academy: a series of cards with its ratings.
struct CardSchoolData : Record {
    std::int32_t id;
    std::string name;
    std::string desc;
    std::string advantage;
    std::string shortcoming;
    std::string cooperate;
    std::int32_t burst;
    std::int32_t life;
    std::int32_t speed;
    std::int32_t carbon;
    std::int32_t sports;
};
BOOST_DESCRIBE_STRUCT(CardSchoolData, (Record),
                      (id, name, desc, advantage, shortcoming, cooperate, burst, life, speed, carbon, sports))

struct ReputationLevelExpData : Record {
    std::int32_t level;
    std::int32_t exp;
};
BOOST_DESCRIBE_STRUCT(ReputationLevelExpData, (Record), (level, exp))

struct ComposeData : Record {
    std::int32_t id;
    std::int32_t level;
    std::int32_t number;
    double cost = NAN;
    double silverCost = NAN;
};
BOOST_DESCRIBE_STRUCT(ComposeData, (Record), (id, level, number, cost, silverCost))

struct DecomposeData : Record {
    std::int32_t id;
    std::int32_t level;
    double cost = NAN;
};
BOOST_DESCRIBE_STRUCT(DecomposeData, (Record), (id, level, cost))

struct CombineCardCost : Record {
    /// The digits of the quality, then those of the count.
    std::int32_t id;
    std::int32_t quality;
    std::int32_t num;
    std::int32_t cost;
    double rate = NAN;
};
BOOST_DESCRIBE_STRUCT(CombineCardCost, (Record), (id, quality, num, cost, rate))

/// A place where cards are obtained.
struct ProvenanceData : Record {
    std::int32_t id;
    std::string name;
    std::string desc;
};
BOOST_DESCRIBE_STRUCT(ProvenanceData, (Record), (id, name, desc))

/// A slot in which a card can be exchanged.
struct SlotData : Record {
    std::int32_t id;
    std::int32_t cardId;
};
BOOST_DESCRIBE_STRUCT(SlotData, (Record), (id, cardId))

}
