#pragma once

#include "engine/lists/List.h"
#include "modules/pet/PetRecords.h"
#include "modules/pet/parts/PetExpBar.h"
#include "modules/pet/parts/PetPortrait.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// Everything about one pet. Without one its buttons do nothing.
///
/// Events, which bubble: "petOnBattle" {pet_id} sends the pet into battle or calls it back; "openFeeding" with its id;
/// "openInheritance" with the pet.
class PetInfoCanvas : public Control {
public:
    PetInfoCanvas() { setSize(430, 545); }

    /// What is no pet changes nothing.
    void setPet(const Ref<PetInfoData>& pet);
    const Ref<CustomButton>& onBattleBtn() const { return _onBattleBtn; }
    /// The server has answered, or will not.
    void enableBattle();

protected:
    void initialize() override;
    void draw() override;

private:
    void createPicture();
    void createButtons();
    void createSkills();
    void goToBattle();
    void feed();

    /// A copy: the place in the list may come to hold another one.
    Ref<PetInfoData> _pet;
    const Ref<PetPortrait> _portrait = make<PetPortrait>("petEquip_petImage", 196, 196);
    const Ref<Image> _imgAttack = make<Image>();
    Ref<CustomLabel> _lblAttack;
    Ref<CustomLabel> _lblFacts;
    Ref<CustomLabel> _lblLevel;
    const Ref<PetExpBar> _exp = make<PetExpBar>(220);
    Ref<CustomButton> _onBattleBtn;
    Ref<CustomButton> _feedBtn;
    Ref<CustomButton> _mergeBtn;
    Ref<ListCell> _talent;
    const Ref<List> _skills = make<List>();
    Ref<CustomLabel> _lblNoSkills;
};

}
