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
    join<DecomposeController>(view()->decomposeView, model()->decomposeModel);
    join<EvolutionController>(view()->evolutionView, model()->evolutionModel);
    join<AwakenController>(view()->awakenView, model()->awakenModel);
    join<AkReductionController>(view()->akReductionView, model()->akReductionModel);
    join<SmeltingController>(view()->smeltingView, model()->smeltingModel);

    view()->addEventListener("addedToStage", this, [this] { model()->smeltingModel->request("openMelting"); });
    view()->addEventListener("removedFromStage", this,
                             [] { ResourceManager::instance().removeTextureAtlas("alchemy-effect"); });
    model()->smeltingModel->addEventListener("openSmelting", this,
                                             [this](Event&, const Value& reply) { onLuckShopAnswer(reply); });
    model()->smeltingModel->addEventListener(ServerModel::REQUEST_FAILED, view(), &AlchemyView::forgetRequestedTab);
}

void AlchemyController::onLuckShopAnswer(const Value& reply) {
    const Ref<ActionResult> head = ActionResult::headOf(reply);
    if (head->result != 0) {
        DataManager::userData->setHasLuckShop(true);
    } else {
        view()->forgetRequestedTab();
        if (head->status == noLuckShop) {
            view()->setTabIndex(0);
            DataManager::userData->setHasLuckShop(false);
        }
    }
    if (view()->isInitialized())
        view()->changeTabBar();
}

void AlchemyController::dispose() {
    for (const Ref<Controller>& controller : _tabControllers)
        controller->dispose();
    Controller::dispose();
}

}
