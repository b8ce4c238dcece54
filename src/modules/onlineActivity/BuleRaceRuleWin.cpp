/*
 * Puts the rules into a single label, 50 in from either side of the popup.
 */
#include "modules/onlineActivity/BuleRaceRuleWin.h"

#include "ui/controls/Parts.h"

namespace game {

void BuleRaceRuleWin::initialize() {
    Popup::initialize();
    putCenteredPicture(*this, "title/wanfa", "modulesUI", 12);
    putLabel(*this, {22}, text("onlineAct_rule"), 50, 80, width() - 100);
}

}
