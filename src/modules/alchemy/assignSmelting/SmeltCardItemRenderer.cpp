/*
 * Puts a level note on cards that are not enabled yet.
 */
#include "modules/alchemy/assignSmelting/SmeltCardItemRenderer.h"

#include "modules/alchemy/assignSmelting/CardSmeltItemData.h"
#include "ui/controls/Centering.h"

namespace game {

void SmeltCardItemRenderer::initialize() {
    DragCell::initialize();
    _lblNum->setTextFormat(16, 0xFFE4AB);
}

void SmeltCardItemRenderer::commitData() {
    DragCell::commitData();
    const auto card = data().as<CardSmeltItemData>();
    // Emptied for an enabled card or none, so a cell that is used again keeps no old note.
    _lblNum->setText(!card || card->enabled ? "" : text("assignSmelting_level"));
    centerAcross(*_lblNum, width());
}

}
