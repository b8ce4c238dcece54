#pragma once

#include "core/DeferredModule.h"
#include "modules/createCharacter/CreateCharacterModel.h"
#include "modules/createCharacter/CreateCharacterView.h"

namespace game {

class CreateCharacterController : public ControllerOf<CreateCharacterView, CreateCharacterModel> {
protected:
    void initialize() override { forward("CreateCharacter", "createCharacter"); }
};

/// Sex and name for an account that is new on its server. It says "CreateCharacterSuccess" when the server has agreed,
/// and "CreateCharacterUnanswered" when nobody knows whether it has.
class CreateCharacterModule
    : public DeferredModuleOf<CreateCharacterModel, CreateCharacterView, CreateCharacterController> {
public:
    static constexpr const char* NAME = "createCharacter";
    CreateCharacterModule();

protected:
    void onReady() override;
};

}
