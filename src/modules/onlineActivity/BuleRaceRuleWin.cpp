#include "modules/onlineActivity/BuleRaceRuleWin.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void BuleRaceRuleWin::initialize() {
    Popup::initialize();
    const Ref<Image> title = putPicture(*this, "title/wanfa", "modulesUI");
    title->setPosition(centered(width(), title->width()), 12);
    putLabel(*this, {22}, text("onlineAct_rule"), 50, 80, width() - 100);
}

}
