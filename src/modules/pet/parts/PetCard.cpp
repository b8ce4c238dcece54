/*
 * Shows a pet's facts as lines of text beside its talent, drawn as a skill cell. Both parts exist
 * from construction on and initialize only places them, so setPet does not depend on it.
 */
#include "modules/pet/parts/PetCard.h"

#include "ui/controls/Parts.h"

namespace game {

PetCard::PetCard() : Popup(POPUP_FOUR) {
    setIsHasCloseButton(false);
    setSize(424, 170);
    _lblFacts->setTextFormat(20, 0xFFFFFF, {.leading = 8});
    _lblFacts->setMarkup(true);
    _lblFacts->setWordWrap(true);
    _lblFacts->setWidth(274);
}

void PetCard::initialize() {
    Popup::initialize();
    put(*this, _lblFacts, 24, 20);
    putLabel(*this, {17, 0xFFE4AB, {.align = TextAlign::Center}}, text("petEquip_petIA"), 296, 16, 118);
    // The cell is 72 wide, so its centre is at 355, the same as that of the caption: 296 + 118 /
    // 2.
    put(*this, _talent, 319, 46);
}

void PetCard::setPet(const PetInfoData& pet, std::int32_t talentLevel) {
    _lblFacts->setText(
        text("petEquip_infoName", pet.name) + "\n" + text("petEquip_infoQua", petQualityName(pet.quality)) + "\n" +
        text("petEquip_infoATK", pet.ak_damage) + "\n" + text("petEquip_infoChar", petCharacterName(pet.character)));
    _talent->setData(PetSkillData::of(pet.gift_info, talentLevel));
}

}
