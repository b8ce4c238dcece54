#pragma once

#include "core/Module.h"
#include "modules/loveLetter/LoveLetterController.h"

namespace game {

/// Letters that come with recharges, and what lies in them.
class LoveLetterModule : public ModuleOf<LoveLetterModel, LoveLetterView, LoveLetterController> {
public:
    static constexpr const char* NAME = "loveLetter";
};

}
