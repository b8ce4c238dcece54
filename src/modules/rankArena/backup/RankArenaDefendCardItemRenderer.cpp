/*
 * Adds two pictures to the basic card: a mask that follows the data, for soldiers not yet hired,
 * and a frame that follows the selection.
 */
#include "modules/rankArena/backup/RankArenaDefendCardItemRenderer.h"

#include "modules/rankArena/backup/BackupRecords.h"
#include "ui/controls/Parts.h"

namespace game {

void RankArenaDefendCardItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    _noHireMask = putPicture(*this, "arenaRank/no-hire", "modulesUI3");
    _selectedFrame = putPicture(*this, "arenaRank/selected", "modulesUI3");
}

void RankArenaDefendCardItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const auto soldier = data().as<DefendCardVO>();
    // A cell without a soldier shows no mask.
    _noHireMask->setVisible(soldier && soldier->flag == 0);
}

void RankArenaDefendCardItemRenderer::commitSelection() {
    _selectedFrame->setVisible(isSelected());
}

}
