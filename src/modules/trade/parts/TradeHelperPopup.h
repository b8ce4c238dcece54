#pragma once

#include "ui/windows/Popup.h"

namespace game {

/// What the caravans are good for.
class TradeHelperPopup : public Popup {
public:
    TradeHelperPopup() : Popup(POPUP_TWO) {}

protected:
    void initialize() override;
};

}
