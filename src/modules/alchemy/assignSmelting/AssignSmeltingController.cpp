/*
 * Resets the forge and asks for the materials at each showing, and forwards the order to forge.
 */
#include "modules/alchemy/assignSmelting/AssignSmeltingController.h"

namespace game {

void AssignSmeltingController::initialize() {
    view()->addEventListener("addedToStage", this, [this] {
        view()->resetData();
        model()->request("openMeltAppoint", Value::dictionary({{"a1", ""}}));
    });
    forward("smeltCard", "smeltCard");
}

}
