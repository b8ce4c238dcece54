#pragma once

#include "modules/rank/RankRecords.h"
#include "ui/lists/StripedItemRenderer.h"
#include "ui/text/SlidingLabel.h"

namespace game {

/// A row of a leaderboard: a player and what he has, or two players who did something together.
class RankDetailItemRenderer : public StripedItemRenderer {
public:
    static constexpr double rowWidth = 660;

    RankDetailItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    /// A player's flag and name from there on; gives the place after them.
    double placePlayer(Image& flag, CustomLabel& name, double x, double room);

    Ref<CustomLabel> _rank;
    Ref<Image> _flag;
    Ref<CustomLabel> _name;
    Ref<Image> _secondFlag;
    Ref<CustomLabel> _secondName;
    Ref<SlidingLabel> _third;
    Ref<CustomLabel> _fourth;
};

}
