/*
 * Ties the letters' page to their model; the wiring is done in initialize.
 */
#pragma once

#include "core/Controller.h"
#include "modules/loveLetter/LoveLetterModel.h"
#include "modules/loveLetter/LoveLetterView.h"

namespace game {

class LoveLetterController : public ControllerOf<LoveLetterView, LoveLetterModel> {
protected:
    void initialize() override;
};

}
