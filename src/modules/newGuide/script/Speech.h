#pragma once

#include "modules/newGuide/NewGuideView.h"
#include "modules/newGuide/script/Step.h"

namespace game::script {

/// Shows the line with its speaker.
void speak(NewGuideView& layer, const Line& line);

}
