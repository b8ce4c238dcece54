/*
 * Registers the shop's services and turns their replies into events for the controller and other
 * listeners. No reply is stored here, so a listener has to keep what it needs. Both kinds of
 * refresh share one set of rules.
 */
#include "modules/alchemy/smelting/SmeltingModel.h"

#include "server/MessageTypes.h"

namespace game {

void SmeltingModel::initialize() {
    constexpr Rules refreshing{.success = Success::AnyResult, .once = "openMelting"};
    addService("openMelting", SmeltingCmd::OPEN_MELTING_LIST, &SmeltingModel::onOpened);
    addService("meltingCard", SmeltingCmd::MELTING_CARD, &SmeltingModel::onHaggled,
               {.success = Success::AnyResult, .once = ListenerAsks});
    addService("meltingForceReflash", SmeltingCmd::MELTING_FORCE_REFLASH, &SmeltingModel::onForceRefreshed, refreshing);
    addService("meltingFlash", SmeltingCmd::MELTING_FLASH, &SmeltingModel::onRefreshed, refreshing);
}

// Takes the raw reply, since "openSmelting" passes it on whole. An agreed reply sends two events,
// the shop record first; a refused one sends the second alone.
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
