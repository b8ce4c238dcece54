/*
 * Holds a copy of the pet to be reborn and shows its portrait, price and chance. `setPet` and
 * `removePet` tell the listeners, `remove` does not. The chance is not reckoned here: the owner
 * passes it in whenever the offerings change.
 */
#include "modules/pet/PetEvolution/PetEvoTargetDropCanva.h"

#include "ui/controls/Parts.h"

namespace game {

PetEvoTargetDropCanva::PetEvoTargetDropCanva() {
    setSize(220, 262);
    setName("petToRebirth");
    setQuickHitArea(true);
    addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.touch.phase == TouchPhase::Ended)
            removePet();
    });
}

void PetEvoTargetDropCanva::initialize() {
    put(*this, _portrait, 0, 0);
    _lblPrice->setWidth(width());
    _lblPrice->setTextFormat(textFormat(18, 0xFFFFFF, {.align = TextAlign::Center}));
    put(*this, _lblPrice, 0, 214);
    _lblRate = putLabel(*this, {18, 0xFFE4AB, {.align = TextAlign::Center}}, {}, -60, 242, 340);
    _lblRate->setMarkup(true);
    changeEvoSR(0, {});
    showPet();
}

void PetEvoTargetDropCanva::showPet() {
    // A pet set before the parts exist is not lost, as `initialize` ends by showing it.
    if (!isInitialized())
        return;
    _portrait->setPet(_pet ? _pet->pid : 0);
    _lblPrice->setText(text("petEvolution_evoBlueConsume", _pet ? _pet->rein_consume : 0));
}

void PetEvoTargetDropCanva::setPet(const Ref<PetInfoData>& pet) {
    // Null or a pet without an id is ignored and does not clear the place; `remove` does that.
    if (!pet || pet->id == 0)
        return;
    _pet = clone(pet);
    showPet();
    dispatchEventWith("add", _pet);
}

void PetEvoTargetDropCanva::remove() {
    _pet = nullptr;
    showPet();
}

void PetEvoTargetDropCanva::removePet() {
    const Ref<PetInfoData> removed = _pet;
    remove();
    if (removed)
        dispatchEventWith("remove", removed);
}

void PetEvoTargetDropCanva::changeEvoSR(double base, std::optional<std::int32_t> bonus) {
    constexpr double certain = 100;
    base = std::min(base, certain);
    std::string rate = text("petEvolution_evoSuccessRate") + " " + numberToText(base, 1) + "%";
    // Both parts together never show more than 100: a base of 85 with a bonus of 20 reads 85% and
    // +15%. Without a bonus the second part is left out.
    if (bonus)
        rate += "  <font color='#009900'>+" + numberToText(std::min<double>(*bonus, certain - base)) + "%</font>";
    _lblRate->setText(rate);
}

}
