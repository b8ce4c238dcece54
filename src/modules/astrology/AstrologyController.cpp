/*
 * Routes requests that the window and its tabs send up to the model's services, and hands the
 * model's results back to the tabs. The listeners on the model also cover what a plain result does
 * not: a divination that brings nothing new, and requests that fail. In those cases the tabs have
 * to be unlocked or filled again from here.
 */
#include "modules/astrology/AstrologyController.h"

namespace game {

void AstrologyController::initialize() {
    forward("openDivineListRequest", "OPEN_DIVINE_LIST");
    forward("divineDealRequest", "DIVINE_DEAL");
    forward("upTopRequest", "UP_TOP");
    forward("getDivineAwardRequest", "GET_DIVINE_AWARD");
    forward("getSkillStoreRequest", "GET_SKILL_STORE");
    forward("buyStoreSkillRequest", "BUY_STORE_SKILL");

    model()->addEventListener("openDivineListResult", view()->astrologyWin(), &AstrologyWin::setData);
    model()->addEventListener("divineDealResult", this, [this](const Ref<DivineData>& result) {
        view()->astrologyWin()->setData(result);
        // The window plans the next step of a series only when a result comes. Without one, its
        // blocker would stay over the screen, so it is removed here.
        if (!result->resultVO)
            view()->astrologyWin()->removeFc();
    });
    model()->addEventListener("getSkillStoreResult", view()->chipShopWin(), &ChipShopWin::onfinashCreateList);
    model()->addEventListener(ServerModel::REQUEST_GRANTED, this, &AstrologyController::onPurchase);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &AstrologyController::onPurchase);
    model()->addEventListener(ServerModel::REQUEST_FAILED, this, &AstrologyController::onRequestFailed);
}

/// Bought or not, the question how many is answered.
void AstrologyController::onPurchase(const std::string& service) {
    if (service == "BUY_STORE_SKILL")
        view()->chipShopWin()->comfirmRemove();
}

void AstrologyController::onRequestFailed(const std::string& service) {
    // A failed divination ends the whole series, whatever number was still to come.
    if (service == "DIVINE_DEAL")
        view()->astrologyWin()->removeFc();
    else if (service == "GET_DIVINE_AWARD")
        // The results are still where they were.
        model()->request("OPEN_DIVINE_LIST");
}

}
