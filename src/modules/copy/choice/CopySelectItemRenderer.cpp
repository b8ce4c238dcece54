/*
 * Draws one dungeon as a picture, framed while it is selected and with a lock while its level is
 * above the player's. The lock changes only the look; onTap does not ask for it.
 */
#include "modules/copy/choice/CopySelectItemRenderer.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/controls/Parts.h"

namespace game {

void CopySelectItemRenderer::initialize() {
    _picture = putPicture(*this, "copy/1001", "modulesUI");
    _picture->setSize(WIDTH, HEIGHT);
    _frame = putPicture(*this, "copy/selected", "modulesUI");
    _frame->setSize(WIDTH, HEIGHT);
    _lock = putPicture(*this, "copy/lock-icon", "modulesUI", 16, 16);
}

void CopySelectItemRenderer::commitData() {
    const auto copy = data().as<CopyData>();
    // Without a dungeon the last picture and lock stay as they are.
    if (!copy)
        return;
    _picture->setTexture(getTexture("copy/" + copy->iconId, "modulesUI"));
    _lock->setVisible(copy->level > DataManager::userData->level);
}

void CopySelectItemRenderer::commitSelection() {
    _frame->setVisible(isSelected());
}

void CopySelectItemRenderer::onTap() {
    // The base class does the selecting, so the first tap goes there and a second one starts.
    if (isSelected())
        dispatchEventWith("onClickStart", true, data());
    else
        BaseListItemRenderer::onTap();
}

}
