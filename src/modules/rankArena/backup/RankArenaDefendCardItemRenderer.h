#pragma once

#include "ui/cards/BaseCardItemRenderer.h"

namespace game {

/// A soldier to hire or to upgrade. One who is not hired yet is dark.
class RankArenaDefendCardItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;

private:
    Ref<Image> _noHireMask;
    Ref<Image> _selectedFrame;
};

}
