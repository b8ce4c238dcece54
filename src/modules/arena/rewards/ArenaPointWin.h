#pragma once

#include "modules/arena/rewards/ArenaNewPointWin.h"
#include "modules/arena/rewards/BadgeShopWin.h"
#include "ui/windows/Window.h"

namespace game {

/// What the encounter arena pays every week, and the shop for the medals that it pays. It is a pop-up of the arena's
/// screen, which chooses the tab before it shows the window.
class ArenaPointWin : public Window {
public:
    enum Tab { Rewards, Shop };

    const Ref<ArenaNewPointWin> rewards = make<ArenaNewPointWin>();
    const Ref<BadgeShopWin> badgeShopWin = make<BadgeShopWin>();

protected:
    void initialize() override;
    void onClose() override;
};

}
