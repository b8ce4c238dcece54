#include "modules/armyGroupWar/signUp/CorpsCardSetView.h"

#include "core/CustomPopUpManager.h"

namespace game {

void CorpsCardSetView::createCanvas() {
    CardSetView::createCanvas();
    btnAutoChooseCard()->setVisible(false);
}

void CorpsCardSetView::onOpenKitList() {
    CreateCardSetKitListPopup& list = kitListCanvas();
    if (list.parent())
        return list.removeFromParent();
    CustomPopUpManager::addPopUp(&list, this);
    list.btnCreate()->setVisible(false);
    list.btnDelete()->setVisible(false);
    list.setListSelectedItem(model()->selectedKit());
    onSaveCard();
}

void CorpsCardSetView::onChangeKit(const Ref<CardSetKitInfoData>& kit) {
    kitListCanvas().removeFromParent();
    if (kit && !model()->isInUse(*kit))
        dispatchEventWith("EditKit", kit);
}

void CorpsCardSetView::onClose() {
    // What was edited is saved first, so that whoever hears of it can ask for the new decks.
    removeFromParent();
    dispatchEventWith("Closed");
}

}
