/*
 * Keeps a copy of the dropped pet and shows it lazily: a change only marks the data invalid, and
 * the next draw fills the portrait, level and experience bar from the copy, or blanks them without
 * one.
 */
#include "modules/pet/PetInfo/PetDropCanvas.h"

#include "ui/controls/Parts.h"

namespace game {

PetDropCanvas::PetDropCanvas() {
    setSize(196, 276);
    setName("petToMerge");
    addEventListener(TouchEvent::type, this, [this](TouchEvent& event) {
        if (event.touch.phase != TouchPhase::Ended)
            return;
        // Emptied before the event goes out, so a listener that then asks for the pet no longer
        // gets the old one.
        setPet(nullptr);
        dispatchEventWith("remove");
    });
}

void PetDropCanvas::initialize() {
    setBackground(nullptr);
    put(*this, _portrait, 0, 0);
    _lblLevel = putLabel(*this, {20, 0xFFE4AB, {.bold = true}}, {}, 2, 216);
    put(*this, _exp, 0, 244);
}

void PetDropCanvas::setPet(const Ref<PetInfoData>& pet) {
    _pet = clone(pet);
    invalidate(Invalid::Data);
}

void PetDropCanvas::draw() {
    DropCanvas::draw();
    if (!isInvalid(Invalid::Data))
        return;
    _portrait->setPet(_pet ? _pet->pid : 0);
    _lblLevel->setText(_pet ? text("petEquip_infoLV", _pet->level) : "");
    _exp->setVisible(_pet != nullptr);
    if (_pet)
        _exp->setExp(_pet->exp, _pet->isAtTopLevel() ? 0 : _pet->nextExp());
}

}
