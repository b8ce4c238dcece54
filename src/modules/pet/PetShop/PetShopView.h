#pragma once

#include "core/View.h"
#include "modules/pet/PetShop/PetShopWin.h"

namespace game {

/// The tab of the pet shop. Events: those of the `PetShopWin`.
class PetShopView : public View {
public:
    PetShopView() { setSize(900, 560); }
    const Ref<PetShopWin> petShopWin = make<PetShopWin>();

protected:
    void initialize() override { addChild(petShopWin); }
};

}
