#pragma once

#include "ui/hud/NewGuideArrow.h"

namespace game {

/// Points at what the player should tap next. Its tip lies at its own place.
class NewGuideArrowOne : public NewGuideArrow {
public:
    /// Points down from above, or up from below.
    enum Style { DOWN_STYLE = 1, UP_STYLE = -1 };

    NewGuideArrowOne() : NewGuideArrow({0, -distance}) {}
    void setStyle(Style style);
    /// The picture's, which lies beside the arrow's place.
    Rectangle boundsIn(const DisplayObject* space) const override { return Container::boundsIn(space); }

protected:
    void initialize() override;
    void draw() override;

private:
    static constexpr double distance = 30;

    Style _style = DOWN_STYLE;
    Ref<Image> _imgArrow;
};

}
