#pragma once

#include "engine/controls/TextInput.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks how many the player wants to buy, from 1 to as many as can be paid. It stays open until its owner closes it or
/// the player leaves.
///
/// Event: "ConfirmOperate" with the offer's record and the count as `num`.
class TowerShopBuyWin : public Popup {
public:
    TowerShopBuyWin();

    const Value& data() const { return _data; }
    /// The record of an offer; another one starts again at 1.
    void setData(const Value& data);
    /// How much the player has of the shop's currency.
    void setPrice(std::int32_t price) { _price = price; }

protected:
    void initialize() override;
    void draw() override;
    virtual void onTapOperate();
    virtual void onTapSubNum();
    virtual void onTapAddNum();
    virtual void onTapMaxNum();

    std::int32_t number() const;
    void setNumber(std::int32_t number);
    /// How many the player can pay, which may be none.
    std::int32_t affordable() const;

    Value _data;
    std::int32_t _price = 0;
    Ref<TextInput> _txtNum;
    Ref<CustomLabel> _lblNum;
    /// For special pop-ups.
    Ref<CustomLabel> _lblTitle;
    Ref<CustomButton> _btnSub;
    Ref<CustomButton> _btnAdd;
    Ref<CustomButton> _btnMax;
    Ref<CustomButton> _btnOperate;
    Ref<CustomButton> _btnClose;

private:
    void onFocusOut();
};

}
