#pragma once

#include "modules/astrology/AstrologyRecords.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// A result of divination. Silver rises and is gone; everything else stays until it is collected.
class AstrologyAwardItemRenderer : public BaseAwardItemRenderer {
public:
    AstrologyAwardItemRenderer() { setSize(104, 142); }

protected:
    void initialize() override;
    void commitData() override;
    std::string countText(std::int32_t num) const override;

private:
    void showSilver(DivineAwardData& silver);

    Ref<Image> _silverCard;
    Ref<AddImageLabel> _amount;
    /// Those of the silver that is rising.
    std::array<Ref<Tween>, 2> _rise;
    Ref<DivineAwardData> _rising;
};

}
