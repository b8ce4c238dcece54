/*
 * Ties "evoPet" to its server command and accepts any result, so the listener learns of failed
 * rebirths too.
 */
#include "modules/pet/PetEvolution/PetEvolutionModel.h"

#include "server/MessageTypes.h"

namespace game {

void PetEvolutionModel::initialize() {
    addService("evoPet", PetCmd::PET_REINCARNATION, &PetEvolutionModel::onReborn,
               {.success = Success::AnyResult, .once = ListenerAsks});
}

}
