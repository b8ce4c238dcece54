#pragma once

#include "modules/pet/PetInfo/PetDropCanvas.h"
#include "modules/pet/parts/PetFlight.h"

namespace game {

/// Merges one pet into another one, which gets all its experience. Before that it shows what will come of it.
///
/// Events, which bubble: "InherGetPetChange" {oblation_obj, obj_id} asks for this preview; "petInheritance" {srpet_id,
/// depet_id} once the player has agreed; "InheritanceWinOut" with the pet that is kept when he leaves.
class PetInheritanceWin : public Control {
public:
    PetInheritanceWin();

    /// The pet that is kept; null before there was one.
    const Ref<PetInfoData>& pet() const { return _pet; }
    void setPet(const Ref<PetInfoData>& pet);
    void petInfoChange(const Ref<PetInheritanData>& change);
    void forgetPreview();
    /// Takes the other pet out.
    void removePet();
    /// The pets are one: the kept one is as it is now.
    void over(const Ref<PetInfoData>& pet);

protected:
    void initialize() override;

private:
    void onDropped(const Ref<PetInfoData>& pet);
    void merge();
    void showPet();
    void showExp();
    void onBlink();

    Ref<PetInfoData> _pet;
    /// Null while there is none.
    Ref<PetInheritanData> _change;
    const Ref<PetPortrait> _portrait = make<PetPortrait>("petEquip_TargetPets", 196, 210);
    const Ref<PetDropCanvas> _slot = make<PetDropCanvas>();
    Ref<CustomLabel> _lblLevel;
    const Ref<PetExpBar> _exp = make<PetExpBar>(196);
    Ref<CustomLabel> _lblChange;
    const Ref<PetFlight> _flight = make<PetFlight>();
    /// Runs while there is a preview.
    Ref<Tween> _blinking;
    /// The bar shows the preview and not the present.
    bool _isAhead = false;
};

}
