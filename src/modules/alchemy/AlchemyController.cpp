/*
 * Joins five parts of the alchemy window, each a view and a model, through controllers of their
 * own, and looks after the luck shop itself. Each time the window comes on stage it asks the
 * smelting model, and the answer settles whether the player has the shop and whether a requested
 * tab is still wanted.
 */
#include "modules/alchemy/AlchemyController.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "modules/alchemy/akReduction/AkReductionController.h"
#include "modules/alchemy/awaken/AwakenController.h"
#include "modules/alchemy/decompose/DecomposeController.h"
#include "modules/alchemy/evolution/EvolutionController.h"
#include "modules/alchemy/smelting/SmeltingController.h"

namespace game {

namespace {

/// The status with which the server says that there is no luck shop.
constexpr int noLuckShop = 999;

}

void AlchemyController::initialize() {
    join<DecomposeController>(view()->decomposeView.get(), model()->decomposeModel.get());
    join<EvolutionController>(view()->evolutionView.get(), model()->evolutionModel.get());
    join<AwakenController>(view()->awakenView.get(), model()->awakenModel.get());
    join<AkReductionController>(view()->akReductionView.get(), model()->akReductionModel.get());
    join<SmeltingController>(view()->smeltingView.get(), model()->smeltingModel.get());

    // The request is named "openMelting", but its answer is heard below as "openSmelting".
    view()->addEventListener("addedToStage", this, [this] { model()->smeltingModel->request("openMelting"); });
    // The effect atlas is released whenever the window leaves the stage, so it cannot be counted
    // on to be loaded at the next opening.
    view()->addEventListener("removedFromStage", this,
                             [] { ResourceManager::instance().removeTextureAtlas("alchemy-effect"); });
    model()->smeltingModel->addEventListener("openSmelting", this,
                                             [this](Event&, const Value& reply) { onLuckShopAnswer(reply); });
    // A failed request of the smelting model drops the requested tab too, so it does not stay
    // pending.
    model()->smeltingModel->addEventListener(ServerModel::REQUEST_FAILED, view(), &AlchemyView::forgetRequestedTab);
}

void AlchemyController::onLuckShopAnswer(const Value& reply) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    // Any result other than 0 means that the shop is there; the requested tab is then kept for the
    // tab bar.
    if (head->result != 0) {
        DataManager::userData->setHasLuckShop(true);
    } else {
        view()->forgetRequestedTab();
        // Of the refusals, only status 999 goes back to the first tab and records that there is no
        // shop. After any other the player's data stay as they were.
        if (head->status == noLuckShop) {
            view()->setTabIndex(0);
            DataManager::userData->setHasLuckShop(false);
        }
    }
    // The user data are updated either way, but the tab bar is touched only once the view is
    // initialized.
    if (view()->isInitialized())
        view()->changeTabBar();
}

}
