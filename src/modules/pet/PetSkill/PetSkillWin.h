#pragma once

#include "engine/controls/CheckBox.h"
#include "engine/lists/List.h"
#include "modules/pet/PetRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// All that a pet can learn, in a square.
///
/// Events: "skillLevelUp" {pet_id, skill_id}, which bubbles; "openReset" when the player wants other skills for the
/// pet; "overAni" when the new ones have been shown.
class PetSkillWin : public Control {
public:
    PetSkillWin() { setSize(465, 565); }

    const Ref<PetInfoData>& pet() const { return _pet; }
    void setPet(const Ref<PetInfoData>& pet);
    /// It is seen with the next pet that is shown.
    void setPrice(std::int32_t price) { _price = price; }
    /// The player does not want to be asked before he pays.
    bool isUnasked() const { return _check->isSelected(); }
    void setResetEnabled(bool enabled);
    /// Looks for the new skills all over the square, and finds them in the end.
    void goAni(const std::vector<Ref<PetSkillData>>& found);

protected:
    void initialize() override;
    void draw() override;

private:
    void onSkillTapped(const Ref<PetSkillData>& skill);
    void shuffle();
    void light(const std::vector<int>& cells, PetSkillData::Status status);

    Ref<PetInfoData> _pet;
    std::int32_t _price = 0;
    Ref<ListCell> _icon;
    Ref<CustomLabel> _lblLevel;
    Ref<CustomLabel> _lblCharacter;
    Ref<CustomLabel> _lblLearning;
    const Ref<List> _grid = make<List>();
    /// Copies, which the search may change.
    Ref<Collection> _skills;
    Ref<CustomButton> _resetBtn;
    const Ref<AddImageLabel> _lblPrice = make<AddImageLabel>();
    const Ref<CheckBox> _check = make<CheckBox>();
    std::vector<Ref<PetSkillData>> _found;
    int _ticks = 0;
};

}
