#pragma once

#include "engine/lists/List.h"
#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// A reward of a stage, with its full amount. What the player has had already is faded.
class MapAwardItemRenderer : public BaseAwardItemRenderer {
public:
    MapAwardItemRenderer();

    /// Rewards side by side, as the windows of a stage show them.
    static Ref<List> createList(double width);

protected:
    void commitData() override;
    std::string countText(std::int32_t num) const override { return "×" + std::to_string(num); }
};

}
