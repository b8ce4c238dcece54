#pragma once

#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// A reward of a floor. Of items and badges the number is a surprise.
class SkyAwardItemRenderer : public BaseAwardItemRenderer {
public:
    SkyAwardItemRenderer() { setSize(82, 120); }

protected:
    void initialize() override;
    void commitData() override;
    std::string countText(std::int32_t num) const override;
};

}
