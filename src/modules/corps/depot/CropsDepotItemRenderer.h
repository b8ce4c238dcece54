#pragma once

#include "modules/corps/CorpsRecords.h"
#include "ui/rewards/SlotItemRenderer.h"

namespace game {

/// A cell of the depot: an item or a pet, with its count.
class CropsDepotItemRenderer : public SlotItemRenderer {
public:
    CropsDepotItemRenderer() : SlotItemRenderer(Look()) {}

protected:
    void commitData() override;
    std::string iconName() const override;
};

}
