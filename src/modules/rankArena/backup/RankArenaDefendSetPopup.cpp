/*
 * Fills the window with two tabs, formation and soldiers, which share one model, and announces its
 * closing before it leaves the stage.
 */
#include "modules/rankArena/backup/RankArenaDefendSetPopup.h"

#include "core/ResourceManager.h"
#include "modules/rankArena/backup/RankArenaDefendSetWin.h"
#include "modules/rankArena/backup/RankArenaDefendSoldierWin.h"

namespace game {

void RankArenaDefendSetPopup::initialize() {
    Window::initialize();
    auto& soldiers = *model();
    // The order of these children has to match that of the titles below.
    setChildren({make<RankArenaDefendSetWin>(soldiers), make<RankArenaDefendSoldierWin>(soldiers)});
    setTabBarDataProvider({text("rankArena_huanjunbuzhen"), text("rankArena_huanjunqinghua")});
}

void RankArenaDefendSetPopup::onClose() {
    // Once it has left the screen, nobody above hears it.
    dispatchEventWith("openDefendListRequest", true);
    removeFromParent();
}

}
