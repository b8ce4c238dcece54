#pragma once

#include "ui/windows/Popup.h"

namespace game {

/// The rules of the race.
class BuleRaceRuleWin : public Popup {
public:
    BuleRaceRuleWin() : Popup(POPUP_TWO) {}

protected:
    void initialize() override;
};

}
