#pragma once

#include "engine/controls/ToggleGroup.h"
#include "ui/controls/CustomLabel.h"
#include "ui/figures/HeroFigure.h"
#include "ui/windows/Popup.h"

namespace game {

/// Lets the player choose another class. It is shown on the character window, which asks for the price.
///
/// Event: "PreChangeProfession" with the class's id; it bubbles.
class RoleChangeProfession : public Popup {
public:
    RoleChangeProfession() : Popup(POPUP_TWO) {}
    /// The player's own class cannot be chosen.
    void checkProfession();

protected:
    void initialize() override;

private:
    void createClasses();
    void showSelected();
    void onConfirm();
    int selectedClass() const;

    const Ref<ToggleGroup> _classes = make<ToggleGroup>();
    Ref<Image> _imgIcon;
    Ref<CustomLabel> _lblDesc;
    Ref<Image> _imgSelected;
    Ref<HeroFigure> _hero;
};

}
