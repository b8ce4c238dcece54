#pragma once

#include "core/View.h"
#include "modules/pet/PetSkill/PetSkillModel.h"
#include "modules/pet/PetSkill/PetSkillReplaceWin.h"
#include "modules/pet/PetSkill/PetSkillWin.h"
#include "modules/pet/parts/NoPetsLabel.h"
#include "modules/pet/parts/PetPricePopup.h"
#include "ui/windows/Shield.h"

namespace game {

/// The tab in which a pet gets better at what it knows, or learns something else. For that it pays first, sees what
/// might come of it, and then decides.
///
/// Events, which bubble: "skillLevelUp" {pet_id, skill_id}; "Reset" {obj_id} finds new skills; "Replace" {pet_id} takes
/// them; "updatePetItem" when the list of pets is to be told anew.
class PetSkillView : public View {
public:
    PetSkillView();

    const Ref<PetSkillWin> petSkillWin = make<PetSkillWin>();

    void begin(bool hasPets);
    void setPet(const Ref<PetInfoData>& pet);
    /// Of the next reset.
    void setPrice(std::int32_t price);
    void onSetReplaceWin(const Ref<PetSkillReset>& reset);
    /// Lets the player try again when no new skills will come.
    void onInitPetSkillWin();

protected:
    void initialize() override;

private:
    void openReset();
    void reset(std::int32_t pet);
    void block();
    void offerSkills();
    void showPets(bool hasPets);
    std::vector<Ref<PetSkillData>> withLevels(const std::vector<std::int32_t>& skills) const;

    const Ref<NoPetsLabel> _noPets = make<NoPetsLabel>();
    Ref<PetPricePopup> _confirmation;
    const Ref<PetSkillReplaceWin> _choice = make<PetSkillReplaceWin>();
    /// Keeps the player's fingers off while new skills are being found.
    const Ref<Shield> _blocker = make<Shield>();
    std::int32_t _price = 0;
    /// The pet for which new skills were paid, whatever is chosen by now.
    std::int32_t _resetPet = 0;
    /// New skills wait for the player's word.
    bool _isChoiceDue = false;
};

}
