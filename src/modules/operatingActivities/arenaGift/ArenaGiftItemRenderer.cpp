#include "modules/operatingActivities/arenaGift/ArenaGiftItemRenderer.h"

#include "core/ResourceManager.h"
#include "modules/operatingActivities/ActivityStates.h"
#include "ui/windows/Panel.h"

namespace game {

void ArenaGiftItemRenderer::initialize() {
    const auto panel = make<Panel>();
    panel->setSize(width(), height());
    addChild(panel);
    GiftBoxItemRenderer::initialize();
    _box->setY(5);
}

void ArenaGiftItemRenderer::commitData() {
    const auto gift = data().as<WinsGiftData>();
    if (!gift)
        return;
    showBox(numbered("Activity/smallbox-", 6 - index()));
    showSent(gift->status == 1);
    showCaption(text("operatingActivities_arenaWin", gift->need), 99);
}

}
