#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/windows/Panel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Asks before the player pays for something: what it is, what it costs, and whether to go on. Its owner opens it as a
/// pop-up and fills it anew each time.
///
/// Event: the one that the question names, which bubbles. After it the pop-up closes.
class TradePopup : public Popup {
public:
    struct Question {
        std::string desc;
        /// May hold markup.
        std::string price;
        std::string confirm;
        std::string btnLabel;
        std::string event;
        Value data = {};
        /// Shows the picture of the currency beside the price.
        bool hasIcon = true;
        /// "S" silver, "G" the premium currency; anything else keeps the last picture.
        std::string priceType = {};
        /// Of the button that leaves everything as it is.
        std::string closeLabel = text("map_close");
    };

    TradePopup();
    void show(Question question);
    CustomButton* buyBtn() const { return _buyBtn.get(); }

protected:
    void initialize() override;
    void draw() override;
    /// What the button to pay does.
    virtual void buy();

private:
    Ref<CustomButton> addButton();
    void commitQuestion();

    Question _question;
    std::string _icon = "red-diamond";
    Ref<CustomButton> _buyBtn;
    Ref<CustomButton> _btnClose;
    /// What lies on it may have any colour.
    Ref<Panel> _plate;
    Ref<CustomLabel> _lblDesc;
    Ref<CustomLabel> _lblPrice;
    Ref<CustomLabel> _lblConfirmBuy;
    Ref<Image> _imgGold;
};

}
