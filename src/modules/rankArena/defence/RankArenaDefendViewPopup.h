#pragma once

#include "ui/windows/Window.h"

namespace game {

/// What defends the player's place on the ladder. From here open the editors of the deck and of the backup soldiers.
class RankArenaDefendViewPopup : public Window {
public:
    RankArenaDefendViewPopup() : Window("defend") {}
};

}
