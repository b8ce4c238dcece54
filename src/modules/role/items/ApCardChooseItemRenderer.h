#pragma once

#include "ui/cards/BaseCardItemRenderer.h"

namespace game {

/// A card that can be chosen.
///
/// Event: "ClickGetCard" with the card's id; it bubbles.
class ApCardChooseItemRenderer : public BaseCardItemRenderer {
public:
    ApCardChooseItemRenderer();

protected:
    void initialize() override;
};

}
