/*
 * Keeps the lock list in step with the server. Each showing requests the locks, the answer fills
 * the model, drags then change it locally, and leaving the stage sends the whole list back.
 */
#include "modules/alchemy/cardProtect/CardProtectController.h"

#include "core/ModuleManager.h"
#include "modules/alchemy/AlchemyModule.h"

namespace game {

void CardProtectController::initialize() {
    _evolutionModel =
        static_cast<AlchemyModel*>(ModuleManager::registerModule<AlchemyModule>()->model())->evolutionModel;
    _evolutionModel->addEventListener("LockCardsReturn", this, &CardProtectController::onLocksKnown);
    view()->addEventListener("addedToStage", this, &CardProtectController::onShown);
    view()->addEventListener("removedFromStage", this, &CardProtectController::onGone);
    view()->addEventListener("AddCard", model(), &CardProtectModel::addCardToKit);
    view()->addEventListener("RemoveCard", model(), &CardProtectModel::removeCardFromKit);
}

void CardProtectController::onShown() {
    // Reset before the request, so that leaving before the answer sends nothing.
    _isListCurrent = false;
    _evolutionModel->request("getLockCard");
    view()->applyFilter();
}

void CardProtectController::onLocksKnown() {
    // An answer that comes after the view has gone must not mark the list as current.
    if (!view()->isOnStage())
        return;
    model()->setKitCards(_evolutionModel->arrAllLockCard());
    // setKitCards() resets the pick cards, so the filter is applied again.
    view()->applyFilter();
    _isListCurrent = true;
}

void CardProtectController::onGone() {
    if (_isListCurrent)
        model()->request("lockCard", Value::dictionary({{"str", model()->combinAllLockCard()}}));
}

}
