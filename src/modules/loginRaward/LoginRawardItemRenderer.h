#pragma once

#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// One reward of a day. Amounts are written in full.
class LoginRawardItemRenderer : public BaseAwardItemRenderer {
public:
    static constexpr double WIDTH = BaseCardItemRenderer::faceWidth;

    LoginRawardItemRenderer() { setSize(WIDTH, BaseCardItemRenderer::faceHeight); }

protected:
    std::string countText(std::int32_t num) const override { return "×" + std::to_string(num); }
};

}
