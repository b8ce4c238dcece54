/*
 * Lays out the war window: the map at the upper left, a rim over the whole window, the details in
 * the lower right corner, then the ranking and close buttons.
 */
#include "modules/armyGroupWar/ArmyGroupWarView.h"

#include "ui/controls/Parts.h"

namespace game {

void ArmyGroupWarView::initialize() {
    Window::initialize();
    _map->spread(*this, {10, 55});
    const Ref<Texture> rim = getTexture("ArmyGroup/rim", "modulesUI5");
    const auto frame = put(*this, make<SlicedImage>(SlicedTexture::grid(rim, {20, 20, 20, 20})), 0, 0);
    frame->setSize(width(), height());
    // The rim spans the window and is put after the map, so it must let touches through to what
    // lies beneath.
    frame->setTouchable(false);
    put(*this, _details, width() - _details->width() - 10, height() - _details->height() - 10);
    const auto ranking = make<CustomButton>();
    ranking->setName("warRank");
    ranking->setSkin(getTexture("ArmyGroup/warRank_normal", "modulesUI5"));
    ranking->setSkin(getTexture("ArmyGroup/warRank_down", "modulesUI5"), ButtonState::Down);
    ranking->addEventListener("triggered", this, [this] { dispatchEventWith("BattleRankDataRequest"); });
    put(*this, ranking, 13, 6);
    addChild(closeButton());
}

}
