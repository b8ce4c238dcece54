#pragma once

#include "modules/pet/PetRecords.h"
#include "modules/pet/parts/PetExpBar.h"
#include "modules/pet/parts/PetPortrait.h"
#include "ui/windows/DropCanvas.h"

namespace game {

/// Where the player drops the pet that is to be merged into another one. A touch takes it out again.
///
/// Event: "remove" when the touch has ended.
class PetDropCanvas : public DropCanvas {
public:
    PetDropCanvas();

    /// Null for none.
    const Ref<PetInfoData>& pet() const { return _pet; }
    void setPet(const Ref<PetInfoData>& pet);
    const Ref<Image>& picture() const { return _portrait->picture(); }

protected:
    void initialize() override;
    void draw() override;

private:
    /// A copy: the place in the list may come to hold another one.
    Ref<PetInfoData> _pet;
    const Ref<PetPortrait> _portrait = make<PetPortrait>("petEquip_IsAbsorbed", 196, 210);
    Ref<CustomLabel> _lblLevel;
    const Ref<PetExpBar> _exp = make<PetExpBar>(196);
};

}
