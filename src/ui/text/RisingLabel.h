#pragma once

#include "ui/controls/CustomLabel.h"

namespace game {

/// News that rises over a screen and fades, with a dark edge so that it is read on any ground.
class RisingLabel : public CustomLabel {
public:
    explicit RisingLabel(int size, std::uint32_t color = 0xFFFFFF);

    struct Way {
        /// Where the text's lower edge begins and ends.
        double from;
        double to;
        double seconds;
        /// The text stands still for so long first.
        double delay = 0;
    };
    /// Shows a text in the middle of a width. What was still on its way is gone.
    void rise(const std::string& text, double width, const Way& way);

private:
    Ref<Tween> _tween;
};

}
