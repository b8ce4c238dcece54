#pragma once

#include "data/records/Items.h"
#include "engine/lists/Collection.h"

namespace game {

/// What a player wears, as `RoleItemData` in four slots at each side of his figure. The slots stay, and only their
/// content changes. An empty one has no `item_id`.
class EquipSlots {
public:
    EquipSlots();

    /// Helm, armour, cape and weapon.
    const Ref<Collection>& left() const { return _left; }
    /// Wings, ring, pendant and medal.
    const Ref<Collection>& right() const { return _right; }
    /// The slot for an `equip_type`; null when there is none.
    Ref<RoleItemData> find(int equipType) const;
    void clear() const;

    /// Adds to what the server tells of an item what the item table knows. An unknown one keeps its cell, with nothing
    /// in it to see or to use.
    static void complete(RoleItemData& item);

private:
    Ref<Collection> _left;
    Ref<Collection> _right;
};

}
