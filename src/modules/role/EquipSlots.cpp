/*
 * Keeps the eight places for worn equipment as two collections of four. The slot objects are
 * created once, and afterwards their content is changed in place and announced to the collection.
 */
#include "modules/role/EquipSlots.h"

#include "data/DataManager.h"

namespace game {

namespace {

constexpr int slotsPerSide = 4;

Ref<Collection> createSlots(const std::string& side) {
    std::vector<Ref<RoleItemData>> slots;
    for (int i = 1; i <= slotsPerSide; ++i) {
        slots.push_back(make<RoleItemData>());
        // Gives names from "role_left_equip1" to "role_right_equip4".
        slots.back()->itemTypeName = "role_" + side + "_equip" + std::to_string(i);
    }
    return make<Collection>(slots);
}

}

EquipSlots::EquipSlots() : _left(createSlots("left")), _right(createSlots("right")) {}

Ref<RoleItemData> EquipSlots::find(int equipType) const {
    const bool isLeft = equipType <= slotsPerSide;
    // Types count from 1 and run on from left to right: 4 is the last slot on the left, 6 is index
    // 6 - 1 - 4 = 1 on the right.
    return (isLeft ? _left : _right)->get(isLeft ? equipType - 1 : equipType - 1 - slotsPerSide).as<RoleItemData>();
}

void EquipSlots::clear() const {
    for (const Ref<Collection>& side : {_left, _right})
        for (const Value& slot : side->items()) {
            slot.as<RoleItemData>()->clear();
            side->updateItem(slot);
        }
}

void EquipSlots::complete(RoleItemData& item) {
    // The lookup goes by `item_id`, which must be set beforehand.
    if (const Ref<ItemData> known = DataManager::getItemByID(item.item_id))
        item.copy(*known);
    else
        item.item_id = 0;
}

}
