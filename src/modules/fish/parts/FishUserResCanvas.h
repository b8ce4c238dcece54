#pragma once

#include "ui/text/AddImageLabel.h"

namespace game {

/// The player's garnets and silver. What comes in while the aquarium is open rises beneath them.
class FishUserResCanvas : public Control {
public:
    FishUserResCanvas();

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    void updateRes();

    std::int32_t _silver = 0;
    Ref<AddImageLabel> _gain;
    Ref<Tween> _rise;
};

}
