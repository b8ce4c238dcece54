#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks whether it is really to be this card.
///
/// Event: "ClickConfirm".
class ApCardChooseConfirmPopup : public Popup {
public:
    ApCardChooseConfirmPopup();
    void setText(int cardId);

protected:
    void initialize() override;

private:
    const Ref<CustomLabel> _lblQuestion = make<CustomLabel>();
};

}
