#pragma once

#include "core/Controller.h"
#include "modules/role/RoleView.h"

namespace game {

/// Asks for everything each time the window is shown, and remembers what the player has chosen while the server is
/// asked for its price or for the cards to choose from.
class RoleController : public ControllerOf<RoleView, RoleModel> {
protected:
    void initialize() override;

private:
    void onGone();
    void useItem(const Value& use);

    int _selectedProfession = -1;
    Value _selectedUseItem;
};

}
