#pragma once

#include "engine/lists/ScrollContainer.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// A line of text that the player drags sideways where it is too long for its place.
class SlidingLabel : public ScrollContainer {
public:
    explicit SlidingLabel(std::uint32_t color = 0xFFFFFF);
    /// In the middle, or at the left, of a place of this width.
    void setText(const std::string& text, double width, bool isCentered = false);

private:
    const Ref<CustomLabel> _label = make<CustomLabel>();
};

}
