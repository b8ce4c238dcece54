#pragma once

#include "modules/pet/PetRecords.h"
#include "ui/rewards/SlotItemRenderer.h"

namespace game {

/// A pet or a stack of elixirs in a cell. One that lies elsewhere is grey and cannot be touched.
class PetInfoItemItemRenderer : public SlotItemRenderer {
public:
    PetInfoItemItemRenderer();

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;
    std::string iconName() const override;
    /// Null for none.
    Ref<PetInfoData> pet() const { return data().as<PetInfoData>(); }

private:
    Ref<Image> _imgFight;
};

}
