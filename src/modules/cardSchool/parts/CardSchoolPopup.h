#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Says what speaks against putting a series into the deck, and offers two ways on.
///
/// Events: "cardSchoolPopupRequst", the player wants it all the same; "buildCardSet", the player wants a new deck.
class CardSchoolPopup : public Popup {
public:
    enum class Offer {
        /// To put in what there is, or to buy cards.
        PutIn,
        /// To form a new deck, or to edit the old one.
        NewDeck
    };
    explicit CardSchoolPopup(Offer offer);

    void setText(const std::string& text);

protected:
    void initialize() override;
    void draw() override;

private:
    void onConfirm();
    void onCancel();

    const Offer _offer;
    const Ref<CustomLabel> _text = make<CustomLabel>(CustomLabel::FONT20_BOLD);
};

}
