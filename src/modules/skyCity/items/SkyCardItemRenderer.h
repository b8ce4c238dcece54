#pragma once

#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// A card of a floor, face down while the floor is hidden.
class SkyCardItemRenderer : public BaseAwardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    /// It also keeps touches from the card, whose tip would tell.
    Ref<Image> _back;
    Ref<Image> _mark;
};

}
