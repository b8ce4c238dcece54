#pragma once

#include "core/Engine.h"

namespace game {

/// A lit cell, half transparent. It pulses while it can be chosen.
class BattleQuad : public Quad {
public:
    BattleQuad(double width, double height, std::uint32_t color) : Quad(width, height, color) { setAlpha(0.5); }

    void startFade();
    void stopFade();
    void dispose() override;

private:
    Ref<Tween> _tween;
};

}
