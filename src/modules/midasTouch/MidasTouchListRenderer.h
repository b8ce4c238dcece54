#pragma once

#include "ui/lists/StripedItemRenderer.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// So many drops, so many garnets a day; grey until the player has them.
class MidasTouchListRenderer : public StripedItemRenderer {
public:
    static constexpr double WIDTH = 450;

    MidasTouchListRenderer() { setSize(WIDTH, 36); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<AddImageLabel> _lblDrops;
    Ref<AddImageLabel> _lblGarnets;
};

}
