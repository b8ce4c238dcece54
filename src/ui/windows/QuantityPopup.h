#pragma once

#include "engine/controls/TextInput.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks for a number of things, from 1 on: a field with buttons for one less, one more and as many as possible, above
/// the button that does it and the one to leave.
class QuantityPopup : public Popup {
protected:
    /// The text of the button that does it.
    explicit QuantityPopup(const char* operateKey);

    void initialize() override;
    virtual void onTapOperate() = 0;
    virtual void onTapSubNum() { setNumber(number() - 1); }
    virtual void onTapAddNum();
    virtual void onTapMaxNum() { setNumber(most()); }

    /// How many are possible, which may be none.
    virtual std::int32_t most() const = 0;
    /// What stands in the field; 0 for an empty one.
    std::int32_t number() const;
    void setNumber(std::int32_t number);
    /// What it is about, and what so many of it cost or bring.
    void describe(const std::string& name, const std::string& total);

    Ref<TextInput> _txtNum;
    Ref<CustomLabel> _lblNum;
    Ref<CustomButton> _btnSub;
    Ref<CustomButton> _btnAdd;
    Ref<CustomButton> _btnMax;
    Ref<CustomButton> _btnOperate;
    Ref<CustomButton> _btnClose;

private:
    const char* const _operateKey;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblTotal;
};

}
