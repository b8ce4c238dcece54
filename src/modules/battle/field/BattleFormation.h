#pragma once

#include "data/records/Battle.h"
#include "modules/battle/field/BattleUserAnimation.h"
#include "modules/battle/field/DropTipType.h"

namespace game {

struct BattleState;

/// The battlefield: a grid of cells on which heroes, soldiers and pets stand. It makes the figures, moves them as the
/// actions say, tells about whoever is tapped, and lights cells from which the player chooses.
///
/// A unit is known by its `tid`. Operations on one that is not there do nothing and give null.
///
/// Events: "AddRole" when a lit cell was chosen, or "DestroyArmy" while units are removed, with the cell as
/// [row, column]; "ShowDropGrid" and "HideDropGrid" after cells were lit and put out. "AddRole" comes before
/// "HideDropGrid".
class BattleFormation : public Control {
public:
    static constexpr double CELL_WIDTH = 80;
    static constexpr double CELL_HEIGHT = 100;

    explicit BattleFormation(int row = 2, int col = 12);
    /// Before the grid is first shown.
    void settle(const BattleState* state) { _state = state; }

    /// The middle of a cell; fractions lie between cells.
    static Point getPos(double row, double col);

    /// The area of the card that is about to be played, "columns,rows".
    void setTipsType(std::string area) { _tipsType = std::move(area); }
    void showDropTips(int type);
    void hideDropTips();
    /// A chosen cell loses its unit instead of getting one.
    bool isDestroy = false;

    BattleRoleAnimation* joinAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* petJoinAction(const Ref<BattleActionData>& data);
    /// The figure sends "MoveComplete" when it has arrived, here and in the next two.
    BattleRoleAnimation* walkAction(const Ref<BattleActionData>& data, bool isSwapPos = false);
    BattleRoleAnimation* flyAction(const Ref<BattleActionData>& data);
    /// The figure keeps what it was before as `oriData`.
    BattleRoleAnimation* repulseAction(const Ref<BattleActionData>& data);
    /// The figure sends "complete" when it has struck.
    BattleRoleAnimation* attackAction(const Ref<BattleActionData>& data, bool isPlay = true);
    BattleRoleAnimation* hitAction(const Ref<BattleActionData>& data, bool shake = true);
    BattleRoleAnimation* buffAction(const Ref<BattleActionData>& data);
    /// The unit is forgotten at once and fades a moment later.
    BattleRoleAnimation* deadAction(const Ref<BattleActionData>& data);

    BattleRoleAnimation* getAnimation(int tid, bool beTop = false);
    /// Any unit of that card.
    BattleRoleAnimation* getAnimationByID(int id) const;
    /// Any unit of the player.
    BattleRoleAnimation* getOwnArmy() const;
    BattleUserAnimation* getUserAnimation(int dir) const;
    BattleUserAnimation* getUserAnimationByID(int id) const;
    /// What the hero of that participant stands for.
    Ref<BattleActionData> getUserData(int id) const;

    /// The seconds that a participant has left, shown at the hero; 0 hides them.
    void setUserRoundTime(int userid, int time);
    void resetUserRoundTime();

    /// For the new-player guide: a lit cell, where a card for a cell is shown on the screen, and the choice of a cell.
    DisplayObject* getDropGrid(int index) const;
    Point getDropPos(int row, int col) const;
    void guideAddRole(const DisplayObject* cell);

    void dispose() override;

private:
    const int _row;
    const int _col;
    const BattleState* _state = nullptr;
    std::string _tipsType = "1,1";
};

}
