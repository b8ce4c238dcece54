#pragma once

#include "modules/role/items/RoleItemItemRenderer.h"

namespace game {

/// A slot for equipment, which says what belongs there while it is empty.
class RoleEquipItemRenderer : public RoleItemItemRenderer {
public:
    RoleEquipItemRenderer() : RoleItemItemRenderer({.side = 97, .background = "equip-bg", .levelInset = 15}, 16) {}

protected:
    void updateBackground() override {}
};

}
