/*
 * Leads a reset of skills from payment to decision. openReset asks for the price unless that is
 * switched off, reset blocks the tab and sends the request, and onSetReplaceWin plays the
 * animation in petSkillWin with the answer. When that ends, the choice is offered, and it stays
 * due until one of its three buttons is pressed.
 */
#include "modules/pet/PetSkill/PetSkillView.h"

#include "core/CustomPopUpManager.h"
#include "ui/controls/Parts.h"

namespace game {

PetSkillView::PetSkillView() {
    setSize(900, 560);
    _blocker->setSize(100, 100);
    _confirmation = make<PetPricePopup>(PetPricePopup::Texts{"petSkill_resetInfo", "queding", "map_close"},
                                        Callback<>(this, [this] { reset(petSkillWin->pet()->id); }));
}

void PetSkillView::initialize() {
    put(*this, petSkillWin, -17, -6)->setVisible(false);
    addChild(_noPets);
    petSkillWin->addEventListener("openReset", this, &PetSkillView::openReset);
    petSkillWin->addEventListener("overAni", this, [this] {
        onInitPetSkillWin();
        // Set before the offer, so that begin can repeat it if the player leaves without choosing.
        _isChoiceDue = true;
        offerSkills();
    });
    _choice->addEventListener("cancel", this, [this] {
        _isChoiceDue = false;
        dispatchEventWith("updatePetItem");
    });
    _choice->addEventListener("again", this, [this] {
        _isChoiceDue = false;
        dispatchEventWith("updatePetItem");
        // Pays for the same pet as before, even if another has been selected since, and without
        // asking about the price again.
        reset(_resetPet);
    });
    _choice->addEventListener("replace", this, [this] {
        _isChoiceDue = false;
        dispatchEventWith("Replace", Value::dictionary({{"pet_id", _resetPet}}));
    });
}

void PetSkillView::showPets(bool hasPets) {
    petSkillWin->setVisible(hasPets);
    _noPets->setVisible(!hasPets);
}

void PetSkillView::begin(bool hasPets) {
    showPets(hasPets);
    // What was paid for is not lost by leaving.
    if (_isChoiceDue)
        offerSkills();
}

void PetSkillView::setPet(const Ref<PetInfoData>& pet) {
    // An id of 0 stands for no pet. The window then keeps the last one and is only hidden.
    if (pet->id != 0)
        petSkillWin->setPet(pet);
    if (isOnStage())
        showPets(pet->id != 0);
}

void PetSkillView::setPrice(std::int32_t price) {
    _price = price;
    petSkillWin->setPrice(price);
}

void PetSkillView::openReset() {
    if (petSkillWin->isUnasked())
        return reset(petSkillWin->pet()->id);
    _confirmation->setGold(_price);
    CustomPopUpManager::addDimmed(_confirmation, this);
}

void PetSkillView::reset(std::int32_t pet) {
    _resetPet = pet;
    block();
    dispatchEventWith("Reset", Value::dictionary({{"obj_id", pet}}));
}

void PetSkillView::block() {
    petSkillWin->setResetEnabled(false);
    CustomPopUpManager::addPopUp(_blocker, this, true);
}

void PetSkillView::onInitPetSkillWin() {
    petSkillWin->setResetEnabled(true);
    _blocker->removeFromParent();
}

void PetSkillView::onSetReplaceWin(const Ref<PetSkillReset>& reset) {
    const std::vector<Ref<PetSkillData>> found = withLevels(reset->new_skill_list);
    _choice->setData(withLevels(reset->old_skill_list), found);
    setPrice(reset->skill_rebuild_consume);
    // Coming back to the tab lifts the blocker even while a request is under way, so it is put up
    // again for the animation.
    block();
    petSkillWin->goAni(found);
}

std::vector<Ref<PetSkillData>> PetSkillView::withLevels(const std::vector<std::int32_t>& skills) const {
    // The reply has ids only. The level comes from the pet in the window, and a skill not among
    // its base_skills gets 0.
    const auto& known = petSkillWin->pet()->base_skills;
    std::vector<Ref<PetSkillData>> found;
    for (const std::int32_t id : skills) {
        const auto same = std::ranges::find(known, id, &PetSkillData::id);
        found.push_back(PetSkillData::of(id, same == known.end() ? 0 : (*same)->lv));
    }
    return found;
}

void PetSkillView::offerSkills() {
    CustomPopUpManager::addDimmed(_choice, this);
}

}
