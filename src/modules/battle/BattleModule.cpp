/*
 * Runs the base initialization first, then shows the view on the battle layer.
 */
#include "modules/battle/BattleModule.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"

namespace game {

void BattleModule::initialize() {
    ModuleOf::initialize();
    CustomPopUpManager::addPopUp(view(), LayerManager::battle(), false, false);
}

}
