#pragma once

#include "core/Engine.h"
#include "engine/base/Record.h"

namespace game {

/// What all pieces of an item have in common.
struct ItemData : Record {
    /// Kinds of items, in `item_type`, that are treated specially.
    enum Type { EQUIPMENT = 0, MATERIAL = 2, CLASS_CHANGE = 5, PARCEL = 6, TREASURE_MAP = 7 };
    /// The `equip_type` of wings, which alone wear out.
    static constexpr std::int32_t WINGS = 5;

    std::int32_t item_id;
    std::string item_name;
    /// The item that crafting this one yields; 0 for none.
    std::int32_t combine_new_id;
    std::string item_img;
    /// 1 to 6, the item's colour.
    std::int32_t quality;
    /// 1 helm, 2 armour, 3 cape, 4 weapon, 5 wings, 6 jewels, 7 pendant, 8 medal.
    std::int32_t equip_type;
    std::int32_t item_type;
    std::int32_t sell_price;
    std::int32_t max_lv;
    /// Bonuses: critical hits and health of the hero, critical hits and parries of the soldiers.
    std::int32_t h_baoji;
    std::int32_t hp;
    std::int32_t s_baoji;
    std::int32_t s_gedang;
    /// What each enchant level adds to them.
    std::int32_t i_h_baoji;
    std::int32_t i_hp;
    std::int32_t i_s_baoji;
    std::int32_t i_s_gedang;
    std::int32_t add_num;
    std::string add_type;
    std::string desc;
    /// Crafting: percent that each piece adds to the chance, and the price of that and of a filled slot.
    double upg_num = NAN;
    std::int32_t upg_gold;
    std::int32_t upg_full;
    /// A count that reward lists set.
    std::int32_t item_num;
    std::int32_t use_level;
    std::int32_t durable;
    /// The two prices of a repair.
    std::int32_t repric1;
    std::int32_t repric2;

    /// The player can use it out of the bag.
    bool isUsable() const { return item_type >= 4 && item_type != 8; }
    /// Takes what describes the item; `add_num`, `add_type`, `item_num` and `durable` stay.
    void copy(const ItemData& from);
    /// A clone has what `copy` takes.
    void onCloned();
};
BOOST_DESCRIBE_STRUCT(ItemData, (Record),
                      (item_id, item_name, combine_new_id, item_img, quality, equip_type, item_type, sell_price, max_lv,
                       h_baoji, hp, s_baoji, s_gedang, i_h_baoji, i_hp, i_s_baoji, i_s_gedang, add_num, add_type, desc,
                       upg_num, upg_gold, upg_full, item_num, use_level, durable, repric1, repric2))

/// An item in the player's bag or equipment.
struct RoleItemData : ItemData {
    std::int32_t tid;
    /// How far it is enchanted.
    std::int32_t intensifyLv;
    /// 1 while it is worn.
    std::int32_t is_on;
    std::int32_t num;
    /// The bag slot is unlocked.
    bool isOpenGrid = true;
    /// The text of an empty equipment slot.
    std::string itemTypeName;

    /// From another owned item also what is its own.
    void copy(const ItemData& from);
    /// A clone has no description, crafting values, level or slot.
    void onCloned();
    /// Empties the slot.
    void clear();
};
BOOST_DESCRIBE_STRUCT(RoleItemData, (ItemData), (tid, intensifyLv, is_on, num, isOpenGrid, itemTypeName))

/// Equipment as the smithy and the tips handle it.
struct EquipData : ItemData {
    std::int32_t tid;
    std::int32_t intensifyLv;
    std::int32_t is_on;
    std::int32_t num;

    /// From other equipment also what is its own.
    void copy(const ItemData& from);
    /// A clone has no count, level or repair prices.
    void onCloned();
    void clear();
};
BOOST_DESCRIBE_STRUCT(EquipData, (ItemData), (tid, intensifyLv, is_on, num))

/// The chances of enchanting from a level on.
struct StrengthenData : Record {
    std::int32_t level;
    /// Percent as text, by the item id of the stone.
    Ref<Dictionary> stoneObj;
};
BOOST_DESCRIBE_STRUCT(StrengthenData, (Record), (level, stoneObj))

/// The price of a better chance.
struct StrengthenGoldData : Record {
    std::int32_t level;
    std::int32_t gold;
};
BOOST_DESCRIBE_STRUCT(StrengthenGoldData, (Record), (level, gold))

struct CompositeData : Record {
    std::int32_t level;
    std::string quality;
    std::int32_t percent;
    std::int32_t gold;
    std::int32_t materialGold;
};
BOOST_DESCRIBE_STRUCT(CompositeData, (Record), (level, quality, percent, gold, materialGold))

/// The price of a larger bag.
struct RoleExpandBagData : Record {
    std::int32_t nowBagNum;
    std::int32_t cost;
};
BOOST_DESCRIBE_STRUCT(RoleExpandBagData, (Record), (nowBagNum, cost))

}
