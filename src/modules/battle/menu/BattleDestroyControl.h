#pragma once

#include "core/Engine.h"

namespace game {

/// Stands over the battlefield while the player removes units. Event: "Tap", for enough of it.
class BattleDestroyControl : public Control {
public:
    BattleDestroyControl();
    void dispose() override;

private:
    Ref<Tween> _digging;
};

}
