/*
 * Holds the number of the guide's step and sends the server its two requests, for the opening
 * battle and for the player's progress.
 */
#include "modules/newGuide/NewGuideModel.h"

#include "data/DataManager.h"
#include "server/MessageTypes.h"

namespace game {

namespace {

constexpr int templeGate = 3112;

}

void NewGuideModel::initialize() {
    addService("guideBattle", BattleCmd::GUIDE_BATTLE, &NewGuideModel::onPrologue,
               {.success = Success::AnyValue, .waiting = Waiting::Hidden, .once = ComesAsNews});
    addService("setStep", LoginCmd::SET_USER_STEP);
}

void NewGuideModel::beginPrologue() {
    // Relies on the service that initialize registers under this name.
    _prologue->begin(*this, "guideBattle", Value::dictionary({{"a1", DataManager::userData->id}}),
                     {.scene = templeGate});
}

// No handler is registered for the reply.
void NewGuideModel::report(int progress) {
    request("setStep", Value::dictionary({{"user_id", DataManager::userData->id}, {"step_id", progress}}));
}

}
