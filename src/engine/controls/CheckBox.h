#pragma once

#include "engine/controls/Button.h"

namespace engine {

/// A box to tick, with its label beside it.
class CheckBox : public Button {
public:
    explicit CheckBox(std::string label = {}) : Button(std::move(label)) {
        setToggle(true);
        setAlign(TextAlign::Left);
    }
};

/// One of several choices; put the choices into a `ToggleGroup`.
class Radio : public CheckBox {
public:
    using CheckBox::CheckBox;
};

}
