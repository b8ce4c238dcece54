/*
 * Draws one slot of the wheel and answers taps on it. A slot that is not open still shows its
 * reward and tip, but under a shade and with a message naming the level it needs.
 */
#include "modules/corps/disc/CorpsDiscItemRenderer.h"

#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ItemTip.h"

namespace game {

void CorpsDiscItemRenderer::initialize() {
    putPicture(*this, "unlock-bg", "items")->setSize(SIDE, SIDE);
    put(*this, _item, centered(SIDE, BaseItemItemRenderer::ICON_SIZE), centered(SIDE, BaseItemItemRenderer::ICON_SIZE));
    // Added after the item, so that the shade and lock lie over it.
    _lock = make<Container>();
    addChild(_lock);
    const auto shade = put(*_lock, make<Quad>(SIDE - 8, SIDE - 8, 0x000000), 4, 4);
    shade->setAlpha(0.5);
    centerIn(*putPicture(*_lock, "ArmyGroup/discLock", "modulesUI5"), {0, 0, SIDE, SIDE});
}

void CorpsDiscItemRenderer::commitData() {
    // Without a slot the item is cleared and the lock hidden.
    _item->setData(slot() ? DataManager::getItemByID(slot()->aw_id) : nullptr);
    _lock->setVisible(slot() && !slot()->isOpen());
}

void CorpsDiscItemRenderer::onTap() {
    if (!slot())
        return;
    ItemTip::show(_item->data());
    if (!slot()->isOpen())
        CustomAlert::show(text("corps_dengjikaifang", slot()->level_limit));
}

}
