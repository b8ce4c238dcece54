#pragma once

#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// A further reward of a tally: a small picture without an amount.
class GodRockGetAwardbotItemRenderer : public BaseAwardItemRenderer {
public:
    static constexpr double SIZE = 82;

    GodRockGetAwardbotItemRenderer() { setSize(SIZE, SIZE); }

protected:
    void initialize() override {
        BaseAwardItemRenderer::initialize();
        _imgGrayBg->setVisible(false);
    }
    std::string countText(std::int32_t) const override { return {}; }
};

}
