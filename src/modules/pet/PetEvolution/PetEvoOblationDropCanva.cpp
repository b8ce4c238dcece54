/*
 * Holds a copy of one offering and shows it in a list cell, with a label while the place is empty.
 * Only a touch sends "remove"; `setPet` itself stays silent.
 */
#include "modules/pet/PetEvolution/PetEvoOblationDropCanva.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

PetEvoOblationDropCanva::PetEvoOblationDropCanva() {
    setSize(SlotItemRenderer::SIZE, SlotItemRenderer::SIZE);
    setQuickHitArea(true);
    addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.touch.phase != TouchPhase::Ended || !_pet)
            return;
        const Ref<PetInfoData> removed = _pet;
        // Emptied before the event, so that a listener who reckons the chance no longer counts it.
        setPet(nullptr);
        dispatchEventWith("remove", removed);
    });
}

void PetEvoOblationDropCanva::initialize() {
    addChild(_cell);
    _label = putLabel(*this, {16, 0xA9A2CC}, text("petEvolution_oblation"), 0, 0);
    _label->validate();
    centerIn(*_label, {0, 0, width(), height()});
    setPet(nullptr);
}

void PetEvoOblationDropCanva::setPet(const Ref<PetInfoData>& pet) {
    _pet = clone(pet);
    if (_pet) {
        _pet->is_black = 0;
        // A stack of 5 is shown as 1, while 0 stays 0.
        _pet->num = std::min(_pet->num, 1);
    }
    _cell->setData(_pet);
    // There is no label before `initialize`, which calls `setPet` again.
    if (_label)
        _label->setVisible(!_pet);
}

}
