/*
 * Puts the city's view on the scene layer after the base setup.
 */
#include "modules/scene/SceneModule.h"

#include "core/LayerManager.h"

namespace game {

void SceneModule::initialize() {
    ModuleOf::initialize();
    LayerManager::scene()->addChild(view());
}

}
