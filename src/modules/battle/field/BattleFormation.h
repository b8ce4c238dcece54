#pragma once

#include "engine/display/QuadBatch.h"
#include "modules/battle/field/BattleDropGrid.h"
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
    explicit BattleFormation(int row = 2, int col = 12);
    /// Before the grid is first shown.
    void settle(const BattleState* state) { _state = state; }

    /// The middle of a cell; fractions lie between cells.
    static Point getPos(double row, double col);

    /// The area of the card that is about to be played, "columns,rows".
    void setTipsType(std::string area) { _dropGrid->setArea(std::move(area)); }
    /// Lights the cells of a `DropTipType`, and no others.
    void showDropTips(int type);
    void hideDropTips();
    /// A chosen cell loses its unit instead of getting one.
    bool isDestroy = false;

    BattleRoleAnimation* joinAction(const Ref<BattleActionData>& data);
    BattleRoleAnimation* petJoinAction(const Ref<BattleActionData>& data);
    /// The figure sends "MoveComplete" when it has arrived, here and in the next two. Units that change places are each
    /// moved with `isSwapPos`.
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

    /// With `beTop` the figure is brought before its neighbours.
    BattleRoleAnimation* getAnimation(int tid, bool beTop = false);
    /// Any unit of that card.
    BattleRoleAnimation* getAnimationByID(int id) const;
    /// Any unit of the player.
    BattleRoleAnimation* getOwnArmy() const;
    /// The first hero that looks that way.
    BattleUserAnimation* getUserAnimation(int dir) const;
    BattleUserAnimation* getUserAnimationByID(int id) const;
    /// What the hero of that participant stands for.
    Ref<BattleActionData> getUserData(int id) const;

    /// The seconds that a participant has left, shown at the hero; 0 hides them.
    void setUserRoundTime(int userid, int time);
    void resetUserRoundTime();
    /// Closes whatever tells about one of the units.
    void closeTips();

    /// For the new-player guide: a lit cell, or the first one if that is taken; where a card for a cell is shown on the
    /// screen; and the choice of a cell.
    BattleQuad* getDropGrid(int row, int col) const { return _dropGrid->quad({row, col}); }
    Point getDropPos(int row, int col) const;
    void guideAddRole(int row, int col) { addRole(Value::array({row, col})); }

    void dispose() override;

private:
    using Cell = FieldCell;
    struct Unit {
        Ref<BattleRoleAnimation> figure;
        /// With it the unit came: it tells its card, player and side, which never change.
        Ref<BattleActionData> joined;
    };

    static Cell cellOf(const BattleActionData& data);
    static Point placeOf(const BattleActionData& data) { return getPos(data.pos_y, data.pos_x); }
    /// Where a move tells no row or column, the unit keeps its own.
    void completeCell(BattleActionData& move) const;
    void addGround(Cell cell);
    void showGround();

    // Units.
    static void bringToFront(BattleRoleAnimation& figure);
    Ref<BattleUserAnimation> createHero(const BattleActionData& data, const Ref<BattleUserData>& user);
    void enter(const Ref<BattleActionData>& data, const Ref<BattleRoleAnimation>& figure);
    BattleRoleAnimation* find(int tid, const char* complaint) const;
    /// Looks back for the time of what it does now, if the place lies behind it.
    static void turnTowards(BattleRoleAnimation& figure, Point place);
    void playUntil(BattleRoleAnimation& figure, const char* frames, const char* event);
    void onActed(Event& event) { stand(static_cast<BattleRoleAnimation&>(*event.target)); }
    void stand(BattleRoleAnimation& figure);
    /// Whoever has entered the unit's cell meanwhile stays there.
    void leaveCell(int tid);
    /// A unit comes back as another: the old figure must not stay.
    void replace(int tid);

    // Lit cells.
    std::vector<Cell> cellsFor(int type) const;
    int ownDirection() const;
    void onChosen(const Value& cell);
    void addRole(const Value& cell);

    // Who is that?
    void onGroundTouch(TouchEvent& event);
    static void onPetTouch(TouchEvent& event);

    const int _row;
    const int _col;
    const BattleState* _state = nullptr;

    std::map<int, Unit> _units;
    /// The `tid` of whoever came last. Pets stand in no cell.
    std::map<Cell, int> _cells;
    /// Also those who have fallen.
    std::vector<Ref<BattleUserAnimation>> _heroes;

    const Ref<QuadBatch> _ground = make<QuadBatch>();
    const Ref<BattleDropGrid> _dropGrid;
    std::vector<Ref<Container>> _rows;
    const Ref<Container> _names = make<Container>();
    bool _isLit = false;
};

}
