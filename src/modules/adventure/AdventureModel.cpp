/*
 * Asks for the flags and sends out the "list" of an agreed reply; any other reply goes to fail,
 * and no result event follows from here.
 */
#include "modules/adventure/AdventureModel.h"

#include "server/MessageTypes.h"

namespace game {

void AdventureModel::initialize() {
    addService("openAdventure", AdventureCmd::GET_ADV_TYPE, &AdventureModel::onFlags);
}

void AdventureModel::onFlags(const Value& reply) {
    if (!isAgreed(reply))
        return fail("openAdventure");
    dispatchEventWith("openAdventureResult", reply["list"]);
}

}
