#pragma once

#include "engine/controls/CheckBox.h"
#include "engine/controls/TextInput.h"

namespace game {

/// A box to tick, and beside it the field for a room's password, which is open only then.
///
/// Event: "enter" when the return key is pressed in the field.
class RoomPassword : public Control {
public:
    /// The field stands at the right end.
    static constexpr double fieldWidth = 150;

    void reset();
    /// Empty unless the box is ticked.
    const std::string& text() const { return _text->text(); }
    bool isMissing() const { return _hasPassword->isSelected() && text().empty(); }

protected:
    void initialize() override;

private:
    const Ref<CheckBox> _hasPassword = make<CheckBox>();
    const Ref<TextInput> _text = make<TextInput>();
};

}
