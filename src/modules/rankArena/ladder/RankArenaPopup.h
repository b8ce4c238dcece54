#pragma once

#include "ui/windows/Popup.h"

namespace game {

/// The rules of the ranked arena.
class RankArenaPopup : public Popup {
public:
    RankArenaPopup() : Popup(POPUP_TWO) {}

protected:
    void initialize() override;
};

}
