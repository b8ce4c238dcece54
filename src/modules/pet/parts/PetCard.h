#pragma once

#include "modules/pet/PetRecords.h"
#include "modules/pet/parts/PetSkillListItemRenderer.h"
#include "ui/windows/Popup.h"

namespace game {

/// What there is to know of a pet that the player has just got.
class PetCard : public Popup {
public:
    PetCard();
    void setPet(const PetInfoData& pet, std::int32_t talentLevel);

protected:
    void initialize() override;

private:
    const Ref<CustomLabel> _lblFacts = make<CustomLabel>();
    const Ref<PetSkillInfoListItemRenderer> _talent = make<PetSkillInfoListItemRenderer>();
};

}
