/*
 * Puts the guide's view on the modal layer, after the base's own initialization.
 */
#include "modules/newGuide/NewGuideModule.h"

#include "core/LayerManager.h"

namespace game {

void NewGuideModule::initialize() {
    ModuleOf::initialize();
    LayerManager::modal()->addChild(view());
}

}
