/*
 * Puts the reward page and the medal shop side by side as two tabs of one window, both centred as
 * pages 900 wide.
 */
#include "modules/arena/rewards/ArenaPointWin.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"

namespace game {

void ArenaPointWin::initialize() {
    Window::initialize();
    for (const Ref<Control>& page : std::initializer_list<Ref<Control>>{rewards, badgeShopWin})
        page->setPosition(centered(width(), 900), 72);
    setChildren({rewards, badgeShopWin});
    setTabBarDataProvider({text("arena_paihangjiangli"), text("arena_huizhanshangdian")});
    // The tab buttons must exist before one of them can get its own format.
    tabBar()->validate();
    tabBar()->button(Shop)->setFormat(textFormat(20, 0xFFAE00, {.bold = true}));
}

void ArenaPointWin::onClose() {
    removeFromParent();
    Window::onClose();
}

}
