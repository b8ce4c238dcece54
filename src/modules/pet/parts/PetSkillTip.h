#pragma once

#include "engine/controls/PopUpPlacement.h"
#include "modules/pet/PetRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Tells what a skill or a talent does. There is one for the whole game.
class PetSkillTip : public Popup {
public:
    /// With `onUpgrade` there is a button for it. Where the tip is open already, its content changes.
    static void show(const Ref<PetSkillData>& skill, Callback<> onUpgrade = {});

    PetSkillTip();

protected:
    void initialize() override;
    void draw() override;

private:
    void upgrade();

    Ref<PetSkillData> _skill;
    Callback<> _onUpgrade;
    const Ref<PopUpPlacement> _placement = make<PopUpPlacement>();
    const Ref<Image> _imgIcon = make<Image>();
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblLevel;
    Ref<CustomLabel> _lblDesc;
    Ref<CustomButton> _btnUpgrade;
    Ref<CustomButton> _btnClose;
};

}
