#pragma once

#include "core/Module.h"
#include "modules/newGuide/NewGuideController.h"

namespace game {

/// Nina, who leads new players through their first fights and shows everybody what a new level has opened. She works
/// with the real screens of the other features, from above all of them.
///
/// What she does stands in `chapters/`, step by step, in words of `script/`. `NewGuideController` plays it.
class NewGuideModule : public ModuleOf<NewGuideModel, NewGuideView, NewGuideController> {
public:
    static constexpr const char* NAME = "NewGuide";

    void initialize() override;
};

}
