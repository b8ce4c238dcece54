#pragma once

#include "ui/rewards/TapCell.h"
#include "ui/tips/CardTip.h"

namespace game {

/// A card in a box. A tap tells what it is.
class MidasTouchCardRender : public TapCardItemRenderer {
protected:
    void initialize() override {
        TapCardItemRenderer::initialize();
        addEventListener(ControlsEvent::TAP, this, [](Event&, const Value& card) { CardTip::show(card); });
    }
};

}
