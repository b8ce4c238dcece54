#pragma once

#include "ui/controls/CustomLabel.h"

namespace game {

/// Tells a player without pets where they come from, in the left half of the window.
class NoPetsLabel : public CustomLabel {
public:
    NoPetsLabel() {
        setTextFormat(24, 0xA28568, {.align = TextAlign::Center});
        setMarkup(true);
        setWordWrap(true);
        setWidth(400);
        setPosition(10, 200);
        setText(game::text("petEquip_notHas"));
        setTouchable(false);
        setVisible(false);
    }
};

}
