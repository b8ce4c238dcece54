#pragma once

#include "engine/lists/List.h"
#include "modules/pet/PetEvolution/PetEvoOblationDropCanva.h"
#include "modules/pet/PetEvolution/PetEvoTargetDropCanva.h"
#include "modules/pet/parts/PetFlight.h"
#include "ui/controls/CustomButton.h"
#include "ui/windows/DropCanvas.h"

namespace game {

/// The board of the rebirth: whatever is dropped on it comes to lie on its first free place, the pet that is to be
/// reborn before the offerings.
///
/// Events, which bubble: "add" and "remove" with what has come to lie on the board or was taken away; "evoPet" {pet_id,
/// oblation_obj, ghost_obj} when the player makes the offering.
class PetEvolutionWin : public DropCanvas {
public:
    PetEvolutionWin();

    /// Null for none.
    const Ref<PetInfoData>& target() const { return _target->pet(); }
    void setTatPet(const Ref<PetInfoData>& pet) { _target->setPet(pet); }
    /// Empties the board.
    void initTarPet();
    /// Empties the places of the offerings, so that new ones can be laid down.
    void init();
    /// Shows a message once nothing flies any more.
    void setTipShowData(const std::string& message);

protected:
    void initialize() override;

private:
    void createResults();
    void onDropped(const Ref<PetInfoData>& pet);
    void onTarget(const Ref<PetInfoData>& pet);
    void onTargetRemoved();
    void showState();
    void changeCSR();
    void offer();
    void setOffering(bool isOffering);
    void showTip();

    const Ref<PetEvoTargetDropCanva> _target = make<PetEvoTargetDropCanva>();
    std::array<Ref<PetEvoOblationDropCanva>, 4> _offerings;
    Ref<CustomLabel> _lblHint;
    Ref<Control> _rule;
    Ref<Control> _results;
    const Ref<List> _kinds = make<List>();
    Ref<CustomButton> _offerBtn;
    Ref<CustomLabel> _lblSide;
    const Ref<PetFlight> _flight = make<PetFlight>();
    std::string _message;
    /// From the button to the server's answer.
    bool _isOffering = false;
};

}
