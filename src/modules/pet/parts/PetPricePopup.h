#pragma once

#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks whether the player wants to pay for something.
class PetPricePopup : public Popup {
public:
    /// The question takes the price.
    struct Texts {
        const char* question;
        const char* agree;
        const char* close;
    };
    PetPricePopup(const Texts& texts, Callback<> onAgreed);

    /// May be set at any time.
    void setGold(std::int32_t price);

protected:
    void initialize() override;

private:
    const Texts _texts;
    const Callback<> _onAgreed;
    const Ref<AddImageLabel> _label = make<AddImageLabel>();
};

}
