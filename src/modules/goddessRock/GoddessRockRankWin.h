/*
 * Popup with the ranking and the player's own place; its data may be set before it is first shown.
 */
#pragma once

#include "engine/lists/List.h"
#include "modules/goddessRock/GoddessRockRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Who has how many tokens.
class GoddessRockRankWin : public Popup {
public:
    GoddessRockRankWin() : Popup(POPUP_TWO) {}
    void setData(const Ref<GodRockRankingVO>& ranking);

protected:
    void initialize() override;
    void draw() override;

private:
    // Null until the first setData(); until then draw() leaves the contents alone.
    Ref<GodRockRankingVO> _ranking;
    Ref<List> _names;
    Ref<CustomLabel> _lblOwnTokens;
    Ref<CustomLabel> _lblOwnRank;
};

}
