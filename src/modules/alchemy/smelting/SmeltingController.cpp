/*
 * Binds the shop's view to its model: events of the view become service requests, and replies go
 * back to the view. The offers are requested whenever the view comes on stage or asks for them.
 * The three replies that carry a shop end in the same method.
 */
#include "modules/alchemy/smelting/SmeltingController.h"

namespace game {

void SmeltingController::initialize() {
    for (const char* const event : {"addedToStage", "openSmeltingRequest"})
        view()->addEventListener(event, this, [this] { model()->request("openMelting"); });
    const auto refreshBy = [this](const char* event, const char* service) {
        view()->addEventListener(event, this,
                                 [this, service] { model()->request(service, Value::dictionary({{"a1", ""}})); });
    };
    refreshBy("meltingFlashRequest", "meltingFlash");
    refreshBy("meltingForceReflashRequest", "meltingForceReflash");
    forward("meltingCardRequest", "meltingCard");

    for (const char* const event : {"openSmeltingResult", "meltingFlashResult", "meltingForceReflashResult"})
        model()->addEventListener(event, view(), &SmeltingView::smeltWinSetData);
    model()->addEventListener("meltingCardResult", view(), &SmeltingView::playGuessAnimation);
    // Of the failures only a haggle's is followed up, because its offer may be gone.
    model()->addEventListener(SmeltingModel::REQUEST_FAILED, this, [this](const std::string& service) {
        if (service == "meltingCard")
            view()->askAgain();
    });
}

}
