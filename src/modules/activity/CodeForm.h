#pragma once

#include "engine/controls/TextInput.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Takes an exchange code, and tells where to find more. Event: "enter" with the code as it was typed.
class CodeForm : public Control {
public:
    CodeForm() { setSize(640, 360); }

protected:
    void initialize() override;

private:
    void enter();
    void putLink(const char* key, const char* link, double y);

    const Ref<TextInput> _code = make<TextInput>();
};

}
