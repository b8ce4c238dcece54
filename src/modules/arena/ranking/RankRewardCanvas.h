#pragma once

#include "ui/windows/Panel.h"

namespace game {

/// What the best of the ranking get, of which the server tells nothing yet: four places for rewards, and a button that
/// hides them.
class RankRewardCanvas : public Canvas {
public:
    RankRewardCanvas() { setSize(420, 432); }

protected:
    void initialize() override;
};

}
