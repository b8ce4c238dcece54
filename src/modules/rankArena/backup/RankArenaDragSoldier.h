#pragma once

#include "data/records/Cards.h"
#include "modules/battle/field/BattleRoleAnimation.h"

namespace game {

/// A soldier on his square, whom the player drags away by any part of it. Event, besides those of every drag source:
/// "CompleteSoldierDrag" when the drag has ended, with whether something took him.
class RankArenaDragSoldier : public Control {
public:
    static constexpr double squareSize = 100;

    explicit RankArenaDragSoldier(const Ref<CardData>& card);
    const Ref<CardData>& dragData() const { return _card; }

protected:
    void initialize() override;

private:
    void onTouch(TouchEvent& event);

    const Ref<CardData> _card;
    const Ref<BattleRoleAnimation> _figure;
};

}
