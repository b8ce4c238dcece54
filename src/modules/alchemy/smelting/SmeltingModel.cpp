#include "modules/alchemy/smelting/SmeltingModel.h"

#include "server/MessageTypes.h"

namespace game {

void SmeltingModel::initialize() {
    constexpr Rules rules{.success = Success::AnyResult, .repeat = Repeat::Dropped};
    addService("openMelting", SmeltingCmd::OPEN_MELTING_LIST, &SmeltingModel::onOpened);
    addService("meltingCard", SmeltingCmd::MELTING_CARD, &SmeltingModel::onHaggled, rules);
    addService("meltingForceReflash", SmeltingCmd::MELTING_FORCE_REFLASH, &SmeltingModel::onForceRefreshed, rules);
    addService("meltingFlash", SmeltingCmd::MELTING_FLASH, &SmeltingModel::onRefreshed, rules);
}

void SmeltingModel::onOpened(const Value& reply) {
    if (isAgreed(reply, Success::AnyResult, Refusal::Logged))
        dispatchEventWith("openSmeltingResult", toRecord<SmeltingVO>(reply));
    dispatchEventWith("openSmelting", reply);
}

void SmeltingModel::onRefreshed(const Ref<SmeltingVO>& shop) {
    dispatchEventWith("meltingFlashResult", shop);
}

void SmeltingModel::onForceRefreshed(const Ref<SmeltingVO>& shop) {
    dispatchEventWith("meltingForceReflashResult", shop);
}

void SmeltingModel::onHaggled(const Ref<FingerGuessVO>& result) {
    dispatchEventWith("meltingCardResult", result);
}

}
