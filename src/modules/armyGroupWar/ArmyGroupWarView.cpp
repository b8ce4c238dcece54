#include "modules/armyGroupWar/ArmyGroupWarView.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void ArmyGroupWarView::initialize() {
    Window::initialize();
    _map->spread(*this, {10, 55});
    put(*this, _details, width() - _details->width() - 10, height() - _details->height() - 10);
    const auto ranking = make<CustomButton>();
    ranking->setName("warRank");
    ranking->setSkin(ResourceManager::instance().getTexture("ArmyGroup/warRank_normal", "modulesUI5"));
    ranking->setSkin(ResourceManager::instance().getTexture("ArmyGroup/warRank_down", "modulesUI5"), ButtonState::Down);
    ranking->addEventListener("triggered", this, [this] { dispatchEventWith("BattleRankDataRequest"); });
    put(*this, ranking, 10, 8);
    addChild(closeButton());
}

}
