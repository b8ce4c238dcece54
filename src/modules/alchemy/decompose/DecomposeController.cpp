/*
 * Joins the dissolve tab to its model: view events become model calls, and model events refresh
 * the slots canvas. Showing the tab asks for the pool, hands the slots to the list and resets the
 * pickers; leaving it empties the slots. Dissolving goes through `onDecompose`, which may ask
 * first, to `decompose`, which sends the request. The slots are not emptied there but by the
 * model, when the reply comes.
 */
#include "modules/alchemy/decompose/DecomposeController.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"

namespace game {

void DecomposeController::initialize() {
    view()->addEventListener("addedToStage", this, &DecomposeController::onShown);
    view()->addEventListener("removedFromStage", model(), &DecomposeModel::cleanAllMaterialCards);
    view()->addEventListener("addCardDecompose", this, [this](const Ref<CardItemData>& card) {
        // The batch setting is read at the tap, so a switch takes effect with the next card.
        model()->addCardToDecompose(card, DataManager::settingData->isBatch);
    });
    view()->addEventListener("RemoveCard", model(), &DecomposeModel::removeMaterialCard);
    view()->addEventListener("OneSetCard", model(), &DecomposeModel::autoOneSetCard);
    view()->addEventListener("CardExpDecompose", this, &DecomposeController::onDecompose);

    model()->addEventListener("openDecomposeResult", this, &DecomposeController::onPool);
    model()->addEventListener("UpdateCountFillExp", this, &DecomposeController::onSlotsChanged);
    model()->addEventListener("ShowMoveCardShadow", this, [this] { view()->decomposeWin()->showMoveCardShadow(); });
    model()->addEventListener("CardExpDispelResult", this, [this](int exp) { view()->createDecomposeMC(exp); });
}

void DecomposeController::onShown() {
    model()->request("openDecompose");
    slots().lstCards()->setDataProvider(model()->allItemCollection());
    view()->decomposeWin()->resetPick();
}

/// The evolution asks for the pool, too, perhaps before this tab was ever shown.
void DecomposeController::onPool(int pool) {
    if (view()->isInitialized())
        slots().nowExp(pool);
}

void DecomposeController::onSlotsChanged() {
    slots().updateExpFill(model()->countFillExp());
    // With five slots filled the button stays on; the sixth turns it off.
    slots().btnOneSetCard()->setEnabled(model()->hasCardCount() < DecomposeModel::maxMaterial);
}

void DecomposeController::onDecompose() {
    // Cards that need no question are dissolved at once; otherwise `decompose` is handed on as the
    // callback of the question.
    if (!model()->getMateralHasHighQuality())
        return decompose();
    CustomAlert::ask(*view(), text("smelt_yougaopinzi"), {this, &DecomposeController::decompose});
}

void DecomposeController::decompose() {
    // The player may have left the tab while the question was open.
    if (model()->hasCardCount() == 0)
        return;
    model()->request("cardExpDispel", Value::dictionary({{"card_str", model()->getMateralString()}}));
}

}
