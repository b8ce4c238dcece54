#include "modules/activities/ActivityPage.h"

#include "core/CustomPopUpManager.h"

namespace game {

void ActivityPage::showPopUp(const Ref<Control>& popUp) {
    if (!stage())
        return;
    CustomPopUpManager::addDimmed(popUp, parent());
    listenOnce("removedFromStage", popUp.get(), [popUp = popUp.get()] { popUp->removeFromParent(); });
}

}
