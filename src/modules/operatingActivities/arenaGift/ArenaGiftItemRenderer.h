#pragma once

#include "modules/operatingActivities/GiftBoxItemRenderer.h"

namespace game {

/// The gift for so many victories.
class ArenaGiftItemRenderer : public GiftBoxItemRenderer {
public:
    ArenaGiftItemRenderer() { setSize(130, 130); }

protected:
    void initialize() override;
    void commitData() override;
};

}
