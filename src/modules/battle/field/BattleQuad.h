#pragma once

#include "core/Engine.h"

namespace game {

/// A lit cell. It pulses while it can be chosen.
class BattleQuad : public Quad {
public:
    using Quad::Quad;

    void startFade();
    void stopFade();
    void dispose() override;

private:
    Ref<Tween> _tween;
};

}
