/*
 * Fills item records with the value 7 and looks at which fields survive a clone or a copy, then
 * checks how the kind of a card is named. The helpers go through the field list of the record
 * type, so a field added to that list is tested as well.
 */
#include "data/records/Cards.h"
#include "data/records/Items.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

template <class Item>
Ref<Item> makeItem() {
    auto item = make<Item>();
    for (const RecordType::Field& field : item->Record::type().fields())
        field.set(*item, 7);
    return item;
}

/// The fields that are no longer 7.
std::string changed(const Record& item) {
    std::string names;
    // isOpenGrid reads back as true after being set to 7, so it is compared with that.
    for (const RecordType::Field& field : item.type().fields())
        if (!field.get(item).looselyEquals(field.name == "isOpenGrid" ? Value(true) : Value(7)))
            names += field.name.str() + ' ';
    return names;
}

TEST(ItemRecords, PassOnWhatBelongsToTheItem) {
    // The names listed are the fields that a clone does not pass on; they differ for each class.
    EXPECT_EQ(changed(*clone(makeItem<ItemData>())), "add_num add_type item_num durable ");
    EXPECT_EQ(changed(*clone(makeItem<RoleItemData>())),
              "add_num add_type desc upg_num upg_gold upg_full item_num use_level itemTypeName ");
    EXPECT_EQ(changed(*clone(makeItem<EquipData>())),
              "add_num add_type item_num use_level durable repric1 repric2 num ");

    // The other way round from changed: this names the fields, out of seven, that did arrive in a
    // new target. The source is seen as plain ItemData, so copy itself must tell what kind of item
    // it got.
    const auto copied = [](auto to, const ItemData& from) {
        to->copy(from);
        std::string names;
        for (const char* field : {"item_id", "desc", "durable", "item_num", "tid", "num", "is_on"})
            if (to->get(field).toInt() == 7)
                names += std::string(field) + ' ';
        return names;
    };
    EXPECT_EQ(copied(make<RoleItemData>(), *makeItem<ItemData>()), "item_id desc ");
    EXPECT_EQ(copied(make<RoleItemData>(), *makeItem<RoleItemData>()), "item_id desc durable tid num is_on ");
    EXPECT_EQ(copied(make<RoleItemData>(), *makeItem<EquipData>()), "item_id desc ");
    EXPECT_EQ(copied(make<EquipData>(), *makeItem<EquipData>()), "item_id desc tid num is_on ");
}

TEST(CardRecords, AreClassifiedByTheirKind) {
    // The last digit does not decide alone: 2 is an elite, 102 a hero and 302 neither. The answers
    // are names, and an empty one means that none applies.
    const std::tuple<int, const char*, const char*> kinds[] = {
        {1, "", ""},
        {2, "is_elite", "no_wake_up"},
        {5, "is_elite", "no_wake_up"},
        {6, "", ""},
        {102, "is_hero", "no_wake_up"},
        {302, "", ""},
        {505, "is_elite", "is_wake_up"},
        {1002, "is_hero", "is_wake_up"},
        {1006, "", ""},
    };
    auto card = make<CardItemData>();
    for (const auto& [kind, isHero, isWakeUp] : kinds) {
        card->hero_type = kind;
        EXPECT_EQ(card->isHero(), isHero) << kind;
        EXPECT_EQ(card->isWakeUp(), isWakeUp) << kind;
    }
}

}
