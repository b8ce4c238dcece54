#pragma once

#include "modules/arena/rewards/ArenaPointItemRenderer.h"

namespace game {

/// What the best players of each week get.
class ArenaNewPointWin : public Control {
public:
    ArenaNewPointWin() { setSize(900, 548); }
    /// Null for nothing.
    void setAwards(Ref<ArenaAwardPeriodVO> awards);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<CustomLabel> addText(const char* key, std::uint32_t color, double y);

    Ref<ArenaAwardPeriodVO> _awards;
    std::vector<Ref<ArenaPointItemRenderer>> _cells;
};

}
