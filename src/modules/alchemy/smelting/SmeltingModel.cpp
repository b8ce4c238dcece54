#include "modules/alchemy/smelting/SmeltingModel.h"

#include "server/MessageTypes.h"

namespace game {

void SmeltingModel::initialize() {
    addService("openMelting", SmeltingCmd::OPEN_MELTING_LIST, &SmeltingModel::onOpened);
}

void SmeltingModel::onOpened(const Value& reply) {
    dispatchEventWith("openSmelting", reply);
}

}
