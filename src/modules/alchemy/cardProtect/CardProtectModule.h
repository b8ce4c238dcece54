#pragma once

#include "core/Module.h"
#include "modules/alchemy/cardProtect/CardProtectController.h"

namespace game {

/// The card lock. No control leads here yet.
class CardProtectModule : public ModuleOf<CardProtectModel, CardProtectView, CardProtectController> {
public:
    static constexpr const char* NAME = "cardProtect";
};

}
