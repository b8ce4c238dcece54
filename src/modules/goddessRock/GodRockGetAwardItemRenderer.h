#pragma once

#include "engine/lists/List.h"
#include "modules/goddessRock/GoddessRockRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/rewards/GoodsCardItremRenderer.h"

namespace game {

/// A tally: its hour, what it gives, and a button that leads to the player's reward. Event: "clickGetAward" with the
/// tally.
class GodRockGetAwardItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 208;
    static constexpr double HEIGHT = 364;

    GodRockGetAwardItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    void showRewards(const NvShenAwardListVO& tally);

    Ref<Image> _imgTime;
    Ref<GoodsCardItremRenderer> _mainReward;
    Ref<List> _otherRewards;
    Ref<CustomButton> _btnCollect;
};

}
