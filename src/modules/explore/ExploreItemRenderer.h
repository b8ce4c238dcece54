#pragma once

#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// A treasure that was found, in a cell without room around its plate.
class ExploreItemRenderer : public BaseAwardItemRenderer {
public:
    static constexpr double WIDTH = 104;
    static constexpr double HEIGHT = 150;

    ExploreItemRenderer() { setSize(WIDTH, HEIGHT); }
};

}
