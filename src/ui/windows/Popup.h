#pragma once

#include "ui/controls/CustomButton.h"
#include "ui/windows/Framed.h"

namespace game {

/// Base of the framed pop-ups. Its close button takes it off the screen without ending it, so its owner can show it
/// again. Styles two and three are fixed pictures that also give the pop-up its size.
class Popup : public Framed {
public:
    static constexpr const char* POPUP_ONE = "popup_one";
    static constexpr const char* POPUP_TWO = "popup_two";
    static constexpr const char* POPUP_THREE = "popup_three";
    static constexpr const char* POPUP_FOUR = "popup_four";

    explicit Popup(std::string style = POPUP_ONE) : Framed(std::move(style)) {}

    CustomButton* closeButton() const { return _closeButton.get(); }
    /// A pop-up that clears this before it is first shown never gets a close button.
    void setIsHasCloseButton(bool hasCloseButton);
    /// Leaves it without an answer. One whose close button is hidden holds the player, and says false.
    bool leave();

protected:
    void initialize() override;
    void draw() override;
    /// What the close button does.
    virtual void onClose() { removeFromParent(); }
    /// Puts two buttons, such as OK and Cancel, at the foot, this far from the sides and from the lower edge. Without a
    /// width they are as wide as their labels.
    void placeAnswers(CustomButton& left, CustomButton& right, double margin, double bottom, double buttonWidth = 0);

private:
    Ref<CustomButton> _closeButton;
    bool _isHasCloseButton = true;
};

}
