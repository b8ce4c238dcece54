/*
 * Copies, clones and empties item records; a derived `copy` takes the owned fields only when the
 * source is of its own type, then leaves the rest to the base.
 */
#include "data/records/Items.h"

#include <tuple>

namespace game {

void ItemData::copy(const ItemData& from) {
    // Set aside because the whole assignment below overwrites them; it does not touch the fields
    // of derived types.
    auto own = std::make_tuple(add_num, add_type, item_num, durable);
    *this = from;
    std::tie(add_num, add_type, item_num, durable) = std::move(own);
}

void ItemData::onCloned() {
    add_num = item_num = durable = 0;
    add_type.clear();
}

void RoleItemData::copy(const ItemData& from) {
    if (const auto* other = dynamic_cast<const RoleItemData*>(&from)) {
        tid = other->tid;
        intensifyLv = other->intensifyLv;
        is_on = other->is_on;
        num = other->num;
        // Survives the base copy below, which puts back the `durable` it finds in the target.
        durable = other->durable;
    }
    ItemData::copy(from);
}

void RoleItemData::onCloned() {
    // The base resets `durable` to 0, but this clone keeps it.
    const std::int32_t kept = durable;
    ItemData::onCloned();
    durable = kept;
    desc.clear();
    upg_num = NAN;
    upg_gold = upg_full = use_level = 0;
    isOpenGrid = true;
    itemTypeName.clear();
}

// Fields not reset here, such as `quality`, keep their old values.
void RoleItemData::clear() {
    tid = item_id = num = is_on = intensifyLv = durable = 0;
    item_img.clear();
}

void EquipData::copy(const ItemData& from) {
    if (const auto* other = dynamic_cast<const EquipData*>(&from)) {
        tid = other->tid;
        num = other->num;
        intensifyLv = other->intensifyLv;
        is_on = other->is_on;
    }
    ItemData::copy(from);
}

void EquipData::onCloned() {
    ItemData::onCloned();
    num = use_level = repric1 = repric2 = 0;
}

void EquipData::clear() {
    tid = num = intensifyLv = is_on = item_id = 0;
    item_name.clear();
    item_img.clear();
}

}
