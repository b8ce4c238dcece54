/*
 * Lets the player drop a second pet beside the kept one, previews the gain and asks before a merge
 * is ordered. A drop passes the checks in onDropped and sends a request; the answer comes in
 * through petInfoChange, and from then on the experience bar swaps between present and future
 * numbers in onBlink. forgetPreview is the common way back to the plain state, after a new pet, a
 * removal or leaving the stage. The window only sends events for the merge, and over shows its
 * result.
 */
#include "modules/pet/PetInfo/PetInheritanceWin.h"

#include "core/UpdateManager.h"
#include "modules/pet/list/PetItemCanvas.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

PetInheritanceWin::PetInheritanceWin() {
    setSize(430, 545);
    addEventListener("removedFromStage", this, &PetInheritanceWin::forgetPreview);
}

void PetInheritanceWin::initialize() {
    putLabel(*this, {18, 0xFFFFFF, {.align = TextAlign::Center}}, text("petEquip_InheritanceInfo"), 15, 8, 400);

    constexpr double top = 72;
    put(*this, _portrait, 0, top);
    _lblLevel = putLabel(*this, {20, 0xFFE4AB, {.bold = true}}, {}, 2, top + 216);
    _lblLevel->setMarkup(true);
    put(*this, _exp, 0, top + 244);
    put(*this, _slot, 234, top);
    _slot->acceptDrops(PetItemCanvas::DRAG_FORMAT, {this, &PetInheritanceWin::onDropped});
    _slot->addEventListener("remove", this, &PetInheritanceWin::forgetPreview);
    // It points from the slot to the pet that is kept.
    const auto arrow = putPicture(*this, "divination/arrows", "modulesUI4", 215, top + 110);
    arrow->setPivot(arrow->width() / 2, arrow->height() / 2);
    // The pivot is the middle of the picture, so half a turn flips the arrow where it stands.
    arrow->setRotation(std::numbers::pi);
    arrow->setScale(0.8);

    _lblChange = putLabel(*this, {18, 0x00CC00, {.bold = true, .align = TextAlign::Center}}, {}, 0, top + 290, 430);
    putLabel(*this, {20, 0xFF4A3A, {.align = TextAlign::Center}}, text("petEquip_noteTxt"), 0, 420, 430);
    const auto leave = [this] { dispatchEventWith("InheritanceWinOut", true, _pet); };
    putButton(*this, CustomButton::BLUE48, text("petEquip_out"), 40, 470, {this, leave})->setWidth(150);
    putButton(*this, CustomButton::RED48, text("petInfo_inheritance"), 230, 470, {this, &PetInheritanceWin::merge})
        ->setWidth(170);
    // Added last, so that the flight is drawn over what was put in before.
    addChild(_flight);
}

void PetInheritanceWin::setPet(const Ref<PetInfoData>& pet) {
    // A clone, because the places of the pet list are cleared and refilled with every new list,
    // and the pet shown here must not change with them.
    _pet = clone(pet);
    _slot->setPet(nullptr);
    forgetPreview();
}

void PetInheritanceWin::showPet() {
    // The labels exist only after initialize, and before the first setPet there is no pet to show.
    if (!isInitialized() || !_pet)
        return;
    _portrait->setPet(_pet->pid);
    _lblChange->setText("");
    _lblLevel->setText(text("petEquip_infoLV", _pet->level));
    showExp();
}

void PetInheritanceWin::showExp() {
    if (_change && _isAhead)
        _exp->setExp(_change->new_exp, _change->max_exp);
    else
        _exp->setExp(_pet->exp, _pet->nextExp());
}

void PetInheritanceWin::onDropped(const Ref<PetInfoData>& pet) {
    // Elixirs and empty places have id 0. The checks below read _pet, so setPet must have come
    // before a drop.
    if (pet->id == 0)
        return;
    if (pet->isSame(*_pet))
        return void(CustomAlert::show(text("petEquip_InheritanceAlert1")));
    if (_pet->isAtTopLevel())
        return void(CustomAlert::show(text("petEquip_InheritanceAlert2")));
    _slot->setPet(pet);
    dispatchEventWith("InherGetPetChange", true, Value::dictionary({{"oblation_obj", pet->id}, {"obj_id", _pet->id}}));
}

void PetInheritanceWin::petInfoChange(const Ref<PetInheritanData>& change) {
    // A late one may tell of another pet.
    if (!isOnStage() || !_slot->pet() || _slot->pet()->id != change->oblation_obj)
        return;
    _change = change;
    _lblLevel->setText(text("petEquip_infoLV", change->ori_pet_lv) + "<font color='#00cc00'>→" +
                       std::to_string(change->new_pet_lv) + "</font>");
    _lblChange->setText(text("petInfo_changeInfo", change->ak_add, change->cr_add, change->ori_skill_num,
                             change->new_skill_num, change->ori_gift_lv, change->new_gift_lv));
    // A further answer needs no second tween: the running one goes on, and showExp reads the new
    // _change.
    if (_blinking)
        return;
    _blinking = make<Tween>(_exp, 1);
    // One pass fades the bar to 0.1 and the next brings it back, so onBlink is called at both
    // ends.
    _blinking->animate(property::alpha, 0.1)->setRepeatCount(0)->setReverse(true);
    _blinking->onRepeat({this, &PetInheritanceWin::onBlink});
    UpdateManager::instance().add(_blinking);
}

void PetInheritanceWin::onBlink() {
    // It changes unseen.
    if (_exp->alpha() > 0.5)
        return;
    // Only the faint end gets here, so the numbers swap once in two passes.
    _isAhead = !_isAhead;
    showExp();
}

void PetInheritanceWin::forgetPreview() {
    _change = nullptr;
    // Emptying _blinking lets the next petInfoChange start a new tween.
    UpdateManager::instance().remove(std::exchange(_blinking, nullptr));
    // The tween may have stopped anywhere between 0.1 and 1.
    _exp->setAlpha(1);
    showPet();
}

void PetInheritanceWin::removePet() {
    _slot->setPet(nullptr);
    forgetPreview();
}

void PetInheritanceWin::merge() {
    const Ref<PetInfoData> other = _slot->pet();
    if (!other)
        return void(CustomAlert::show(text("petInfo_InherNoTarge")));
    const std::string name = petQualityColored(other->quality, other->name);
    // Built before the question is asked, so the answer concerns the two pets that it named,
    // whatever lies in the slot by then.
    const Value order = Value::dictionary({{"srpet_id", other->id}, {"depet_id", _pet->id}});
    CustomAlert::ask(*this, text("petEquip_InheritanceAlert3", name),
                     {this, [this, order] { dispatchEventWith("petInheritance", true, order); }});
}

void PetInheritanceWin::over(const Ref<PetInfoData>& pet) {
    constexpr int waves = 5;
    setPet(pet);
    // Measured in the coordinates of _flight, which is to draw the way there.
    const Rectangle kept = _portrait->picture()->boundsIn(_flight.get());
    _flight->launch({_slot->picture()}, kept.center(), waves, {[] { CustomAlert::show(text("petInfo_absorbOver")); }});
}

}
