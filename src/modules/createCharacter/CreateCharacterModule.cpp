/*
 * Names the XML file the module needs, and puts the view on the full window once it is ready.
 */
#include "modules/createCharacter/CreateCharacterModule.h"

#include "core/LayerManager.h"

namespace game {

CreateCharacterModule::CreateCharacterModule()
    : DeferredModuleOf("createCharacter", {GameConfig::getResourceUrl("nickname.xml")}) {}

void CreateCharacterModule::onReady() {
    LayerManager::fullWindow()->addChild(view());
}

}
