#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// A player of the ranking as the arena's room lists him.
class RoomRankItemRenderer : public StripedItemRenderer {
public:
    static constexpr double WIDTH = 414;
    static constexpr double HEIGHT = 38;
    /// Where the columns begin, and where the last one ends.
    static constexpr double RANK = 12;
    static constexpr double PLAYER = 130;
    static constexpr double POINTS_END = WIDTH - 16;

    RoomRankItemRenderer() { setSize(WIDTH, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _rank;
    Ref<Image> _badge;
    Ref<Image> _flag;
    Ref<CustomLabel> _name;
    Ref<CustomLabel> _points;
};

}
