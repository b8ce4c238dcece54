#pragma once

#include "modules/pet/PetRecords.h"
#include "modules/pet/parts/PetPortrait.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// The pet that is to be reborn, with the price and the chance. A touch takes it away.
///
/// Events: "add" and "remove" with the pet.
class PetEvoTargetDropCanva : public Control {
public:
    PetEvoTargetDropCanva();

    /// Null for none.
    const Ref<PetInfoData>& pet() const { return _pet; }
    void setPet(const Ref<PetInfoData>& pet);
    void removePet();
    /// Takes it away without an event.
    void remove();
    /// In percent: what the offerings give, and what earlier failures add.
    void changeEvoSR(double base, std::optional<std::int32_t> bonus);
    Point center() const { return {x() + width() / 2, y() + 110}; }

protected:
    void initialize() override;

private:
    void showPet();

    /// A copy: the place in the list may come to hold another one.
    Ref<PetInfoData> _pet;
    const Ref<PetPortrait> _portrait = make<PetPortrait>("petEvolution_Reincarnation", 220, 210);
    const Ref<AddImageLabel> _lblPrice = make<AddImageLabel>();
    Ref<CustomLabel> _lblRate;
};

}
