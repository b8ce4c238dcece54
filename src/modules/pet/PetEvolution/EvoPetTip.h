#pragma once

#include "engine/controls/PopUpPlacement.h"
#include "modules/pet/parts/PetCard.h"

namespace game {

/// Presents the pet that has come out of a rebirth. There is one for the whole game; its button or a tap beside it
/// closes it.
class EvoPetTip : public Control {
public:
    static void show(const Ref<PetInfoData>& pet);

    EvoPetTip();

protected:
    void initialize() override;

private:
    void setPet(const PetInfoData& pet);
    void open();
    void openCard();

    const Ref<PopUpPlacement> _placement = make<PopUpPlacement>();
    const Ref<Container> _stage = make<Container>();
    const Ref<Image> _imgPet = make<Image>();
    const Ref<PetCard> _card = make<PetCard>();
};

}
