#pragma once

#include "modules/astrology/AstrologyRecords.h"
#include "ui/effects/Blink.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// One of the five stars, with the price of a divination under it. All but the current one are grey.
class AstrologyItemRenderer : public Control {
public:
    static constexpr double WIDTH = 104;
    static constexpr double HEIGHT = 115;

    /// The number of the star, from 1.
    explicit AstrologyItemRenderer(int type);
    void setData(const Ref<DivineStarData>& star);
    void setCurrent(bool isCurrent);

protected:
    void initialize() override;

private:
    const int _type;
    Ref<Image> _imgGrey;
    Ref<Image> _imgLight;
    Ref<Blink> _glow;
    Ref<AddImageLabel> _price;
};

}
