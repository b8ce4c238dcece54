/*
 * Connects the shard exchange with the server on top of what the base controller does for packs.
 * The model's shard record goes to the view whenever it changes.
 */
#include "modules/undeadTearPackage/UndeadTearPackageController.h"

namespace game {

void UndeadTearPackageController::initialize() {
    PackagesController::initialize();
    view()->addEventListener("removedFromStage", this, &tearEffects::release);
    forward("undeadExchangesRequest", "undeadExchanges");
    model()->addEventListener("openTearPackageResult", this, [this] { view()->setData(model()->extListVO()); });
    for (const char* const end : {ServerModel::REQUEST_FAILED, ServerModel::REQUEST_GRANTED})
        model()->addEventListener(end, this, [this](const std::string& service) {
            // Granted or failed, the answer releases the button that the view switched off when
            // asking. Other services leave it alone.
            if (service == "undeadExchanges")
                view()->setExchangeEnabled(true);
        });
}

}
