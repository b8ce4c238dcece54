#pragma once

#include "modules/tower/TowerRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

#include <array>

namespace game {

/// Five floors of the tower, on a stair that winds upwards. The last one is a boss's.
class TowerFloorItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 430;
    static constexpr double HEIGHT = 330;

    TowerFloorItemRenderer() { setSize(WIDTH, HEIGHT); }

protected:
    void initialize() override;
    void commitData() override;

private:
    struct Floor {
        Ref<Image> plate;
        Ref<CustomLabel> label;
    };
    std::array<Floor, TowerFloorItemData::FLOORS> _floors;
};

}
