#include "modules/rankArena/RankArenaView.h"

#include "core/CustomPopUpManager.h"

namespace game {

void RankArenaView::openDefence() {
    CustomPopUpManager::addDimmed(defence, this);
}

void RankArenaView::openBackup() {
    CustomPopUpManager::addDimmed(backup, this);
}

}
