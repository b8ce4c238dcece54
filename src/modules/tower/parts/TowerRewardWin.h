#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

#include <array>

namespace game {

/// What can be won on the five floors around one.
class TowerRewardWin : public Popup {
public:
    TowerRewardWin() { setSize(600, 350); }

    void setFloor(std::int32_t floor);

protected:
    void initialize() override;
    void draw() override;

private:
    struct Reward {
        Ref<Image> picture;
        Ref<CustomLabel> caption;
    };

    /// From 1; 0 before the first floor was set.
    int _band = 0;
    Ref<CustomLabel> _surely;
    Ref<CustomLabel> _perhaps;
    std::array<Reward, 3> _rewards;
};

}
