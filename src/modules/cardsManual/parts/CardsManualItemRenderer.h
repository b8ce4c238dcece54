#pragma once

#include "ui/cards/BaseCardItemRenderer.h"

namespace game {

/// A card of the manual. One that the player does not have is locked and keeps its numbers secret, unless the server
/// shows all cards.
class CardsManualItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _mask;
    Ref<Image> _lock;
};

}
