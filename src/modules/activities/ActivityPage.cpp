/*
 * Crops the backdrop of a hub page and ties its pop-ups to the page's own stay on the stage.
 */
#include "modules/activities/ActivityPage.h"

#include "core/CustomPopUpManager.h"
#include "ui/controls/Parts.h"

namespace game {

void ActivityPage::putScenery(const std::string& name) {
    constexpr double frame = 16;
    // For a page of 960 by 475 the clip is {16, 0, 928, 459}: 16 goes at either side and at the
    // bottom, nothing at the top.
    putPicture(*this, name, "modulesUI4")->setClip({frame, 0, width() - 2 * frame, height() - frame});
}

void ActivityPage::showPopUp(const Ref<Control>& popUp) {
    if (!stage())
        return;
    CustomPopUpManager::addDimmed(popUp, parent());
    listenOnce("removedFromStage", popUp.get(), [popUp = popUp.get()] { popUp->removeFromParent(); });
}

}
