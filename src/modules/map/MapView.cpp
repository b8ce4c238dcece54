/*
 * Keeps the world map on screen and lays the chapter, stage and star windows over it as dimmed
 * pop-ups. Stage and star data are ignored while the view is off the stage.
 */
#include "modules/map/MapView.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"

namespace game {

void MapView::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    addChild(worldMapWin);
    warpathWin->addEventListener("removedFromStage", worldMapWin.get(), &WorldMapWin::update);
    setStarWin->addEventListener("Close", this, [this] { warpathWin->setVisible(true); });
}

// The stage window goes first, so the chapter is not covered. Visibility is restored because
// setStarData may have hidden this window.
void MapView::setWarpathWin(const Ref<ChapterData>& chapter) {
    fightNpcWin->removeFromParent();
    warpathWin->setMapData(chapter);
    warpathWin->setVisible(true);
    CustomPopUpManager::addDimmed(warpathWin, this);
}

void MapView::setFightNpcAward(const Ref<StageAwards>& awards) {
    if (!isOnStage())
        return;
    fightNpcWin->setAwards(awards);
    CustomPopUpManager::addDimmed(fightNpcWin, this);
}

void MapView::setStarData(const Ref<Collection>& chapters) {
    if (!isOnStage())
        return;
    warpathWin->setVisible(false);
    setStarWin->setData(chapters);
    CustomPopUpManager::addDimmed(setStarWin, this);
}

}
