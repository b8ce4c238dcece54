/*
 * Keeps the units of a battle in step with the actions it is given. One map holds the units by
 * `tid` and a second tells which of them has each cell; actions change both, and lit cells and
 * taps are worked out from them. A moving action finds its figure, fills gaps in the target cell,
 * updates the cell map and starts the movement. A listener lets walking, flying and striking
 * figures stand again when they are done. `_state` has to be set before units join or cells are
 * lit.
 */
#include "modules/battle/field/BattleFormation.h"

#include "core/SharedObjects.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "modules/battle/BattleState.h"
#include "modules/battle/field/BattleCardTip.h"
#include "modules/battle/field/BattleFactory.h"
#include "modules/battle/field/BattleHeroInfo.h"
#include "modules/battle/field/BattlePetInfo.h"
#include "modules/battle/records/ActionStatus.h"

namespace game {

namespace {

constexpr double playRate = BattleState::playRate;
constexpr double walkSpeed = 300 * playRate;
constexpr double dashFactor = 5;
constexpr double pushSpeed = 800 * playRate;
constexpr double groundAlpha = 0.3;

// From both ends of the field inwards: a column for the heroes, three to deploy units, two for barricades.
constexpr int deployColumns = 3;
constexpr int wallColumns = 2;
// With the default 12 columns these bounds leave out 0 and 11.
constexpr int firstColumn = 1;
constexpr int lastColumn = 10;

bool isOnField(int col) {
    return col >= firstColumn && col <= lastColumn;
}

/// The skills by which a unit dashes instead of walking. The sample's cards have neither.
constexpr int dashSkills[] = {4, 285};

// Without a skill list there is no dash; otherwise one match among the skills is enough.
bool isDash(const BattleActionData& data) {
    return data.skill_id && std::ranges::any_of(data.skill_id->items, [](const Value& skill) {
               return std::ranges::find(dashSkills, skill.toInt()) != std::end(dashSkills);
           });
}

}

// Children are added from back to front: ground, lit cells, a container for each row, names, and
// the grid's frame on top. A later row thus covers an earlier one. Ground is laid here for the
// inner columns, 1 to 10 of 12; a hero's cell gets its own when the hero joins.
BattleFormation::BattleFormation(int row, int col) : _row(row), _col(col), _dropGrid(make<BattleDropGrid>(row)) {
    setSize(_col * FieldCell::WIDTH, _row * FieldCell::HEIGHT);
    _ground->setX(-0.5);
    for (int r = 0; r < _row; ++r)
        for (int c = 1; c < _col - 1; ++c)
            addGround({r, c});
    _ground->addEventListener(TouchEvent::type, this, &BattleFormation::onGroundTouch);
    addChild(_ground);
    _dropGrid->addEventListener("choose", this, &BattleFormation::onChosen);
    addChild(_dropGrid);
    for (int r = 0; r < _row; ++r)
        _rows.push_back(addChild(make<Container>()));
    addChild(_names);
    addChild(_dropGrid->frame());
    showGround();
}

// With `_state` null afterwards, nothing that asks for owners or sides may be called any more.
void BattleFormation::dispose() {
    closeTips();
    _units.clear();
    _cells.clear();
    _heroes.clear();
    _state = nullptr;
    Control::dispose();
}

Point BattleFormation::getPos(double row, double col) {
    return {(col + 0.5) * FieldCell::WIDTH, (row + 0.5) * FieldCell::HEIGHT};
}

// The cast drops the fraction. NaN cannot be cast to int, so moves go through `completeCell`
// first.
BattleFormation::Cell BattleFormation::cellOf(const BattleActionData& data) {
    return {static_cast<int>(data.pos_y), static_cast<int>(data.pos_x)};
}

// NaN marks a coordinate that the move does not tell. A unit at row 1, column 4 that is sent to
// column 6 with NaN as its row ends at row 1, column 6. The old cell is looked up in `_cells`, so
// this must run before `leaveCell`; for a unit without a cell nothing is filled in. The caller's
// record is changed.
void BattleFormation::completeCell(BattleActionData& move) const {
    const auto held = std::ranges::find(_cells, move.tid, &decltype(_cells)::value_type::second);
    if (held == _cells.end())
        return;
    if (std::isnan(move.pos_x))
        move.pos_x = held->first.col;
    if (std::isnan(move.pos_y))
        move.pos_y = held->first.row;
}

void BattleFormation::addGround(Cell cell) {
    _ground->addRectangle(
        {cell.col * FieldCell::WIDTH, cell.row * FieldCell::HEIGHT, FieldCell::WIDTH - 2, FieldCell::HEIGHT - 2},
        0x002E73);
}

// The setting is read here only, so a change to it shows at the next call.
void BattleFormation::showGround() {
    _ground->setAlpha(_isLit || DataManager::settingData->isShowBattleGrid ? groundAlpha : 0);
}

// Units.

BattleRoleAnimation* BattleFormation::joinAction(const Ref<BattleActionData>& data) {
    replace(data->tid);
    const Ref<BattleUserData> owner = _state->getUserData(data->userid);
    Ref<BattleRoleAnimation> figure;
    // A hero whose participant is unknown takes the soldier's branch and is then no
    // `BattleUserAnimation`.
    if (data->card_type == CardType::HERO && owner) {
        figure = createHero(*data, owner);
    } else {
        figure = BattleFactory::createRoleAnimation(data);
        figure->tipData->card = DataManager::getCardByID(data->id);
        figure->tipData->userName = owner ? owner->name : "";
        if (owner)
            figure->setSideColor(owner->name_color);
    }
    enter(data, figure);
    // Only the drawing layer is clamped: with 2 rows, a unit told to stand in row 2 is drawn with
    // row 1, while `_cells` keeps row 2. Without the clamp `at` would throw.
    _rows.at(std::clamp(cellOf(*data).row, 0, _row - 1))->addChild(figure);
    _cells[cellOf(*data)] = data->tid;
    return figure.get();
}

// The records of both sides, not the figures, tell whether a hero belongs directly above or below,
// so the order in which heroes join makes no difference to the answer.
Ref<BattleUserAnimation> BattleFormation::createHero(const BattleActionData& data, const Ref<BattleUserData>& user) {
    auto hero = BattleFactory::createUserAnimation(user, data.direction);
    hero->setNameColor(user->name_color);
    hero->setUserName(user->name);
    const auto hasHero = [this, column = cellOf(data).col](int row) {
        const auto isThere = [&](const Ref<BattleUserData>& other) {
            return other->pos_x == column && other->pos_y == row;
        };
        return std::ranges::any_of(_state->akUsers, isThere) || std::ranges::any_of(_state->dfUsers, isThere);
    };
    const int row = cellOf(data).row;
    hero->showNameIn(*_names, placeOf(data), {.above = hasHero(row - 1), .below = hasHero(row + 1)});
    _heroes.push_back(hero);
    addGround(cellOf(data));
    return hero;
}

// Joining enters a pet in `_units` but not in `_cells`, so lit cells and taps on the ground pass
// it by, and it gets a touch listener of its own. It is inserted just beneath the lit cells, above
// the ground.
BattleRoleAnimation* BattleFormation::petJoinAction(const Ref<BattleActionData>& data) {
    replace(data->tid);
    const Ref<BattleRoleAnimation> pet = BattleFactory::createPetAnimation(data);
    const Ref<BattleUserData> owner = _state->getUserData(data->userid);
    pet->petInfo = owner ? owner->pet_info : Value();
    pet->setHpVisible(false);
    pet->setTouchable(true);
    pet->addEventListener(TouchEvent::type, EventCallback(&BattleFormation::onPetTouch));
    enter(data, pet);
    addChildAt(pet, childIndex(_dropGrid.get()));
    // Its place is below the hero, or above where an ally stands below.
    if (const Cell cell = cellOf(*data); _cells.contains({cell.row + 1, cell.col}))
        pet->setY(pet->y() - 2.3 * FieldCell::HEIGHT);
    pet->setAlpha(0);
    const auto appear = make<Tween>(pet, 0.5);
    appear->animate(property::alpha, 1);
    UpdateManager::instance().add(appear);
    return pet.get();
}

// The record stays in `_units` as it came, while later actions give the figure new data. Read
// card, player and side from `joined`.
void BattleFormation::enter(const Ref<BattleActionData>& data, const Ref<BattleRoleAnimation>& figure) {
    figure->setData(data);
    const Point place = placeOf(*data);
    figure->setPosition(place.x, place.y);
    _units[data->tid] = {figure, data};
}

// The figure leaves the hero list and the screen while `old` is still valid; after the erase only
// `tid` may be used. For a soldier the first step finds nothing.
void BattleFormation::replace(int tid) {
    const auto old = _units.find(tid);
    if (old == _units.end())
        return;
    std::erase(_heroes, old->second.figure);
    old->second.figure->remove();
    _units.erase(old);
    leaveCell(tid);
}

// Goes by `tid`, not by place: if 9 has already taken the cell of 7, clearing 7 leaves the entry
// of 9 alone. A `tid` must not stay in `_cells` once it is gone from `_units`, because readers
// look it up with `at`, which throws.
void BattleFormation::leaveCell(int tid) {
    std::erase_if(_cells, [tid](const auto& cell) { return cell.second == tid; });
}

// A null complaint lets a missing unit pass without a log entry.
BattleRoleAnimation* BattleFormation::find(int tid, const char* complaint) const {
    const auto unit = _units.find(tid);
    if (unit != _units.end())
        return unit->second.figure.get();
    if (complaint)
        log(complaint + std::to_string(tid));
    return nullptr;
}

// A figure with direction 1 in column 5 and a target in column 3 give a negative product, so it
// turns to -1 and `isInvert` notes that for `stand`. Call `stand` first: a second turn while the
// first is still noted would make it restore the wrong side.
void BattleFormation::turnTowards(BattleRoleAnimation& figure, Point place) {
    // A target that stands in no cell is not behind it either.
    const bool isBehind = (place.x - figure.x()) * figure.dir() < 0;
    if (!isBehind)
        return;
    figure.setDir(-figure.dir());
    figure.isInvert = true;
}

// `event` has to be one of the two that `stand` stops listening to, or the handler would stay on
// the figure.
void BattleFormation::playUntil(BattleRoleAnimation& figure, const char* frames, const char* event) {
    figure.playFrame(frames);
    figure.addEventListener(event, this, &BattleFormation::onActed);
}

// Both listeners go, since a strike or a move may be pending and its late event would cut the next
// action short. `exchange` clears the mark, so a second call does not turn the figure again.
void BattleFormation::stand(BattleRoleAnimation& figure) {
    figure.removeEventListener("complete", this, &BattleFormation::onActed);
    figure.removeEventListener(Animation::MOVE_COMPLETE, this, &BattleFormation::onActed);
    if (std::exchange(figure.isInvert, false))
        figure.setDir(-figure.dir());
    figure.playFrame(AnimationStatus::STAND);
}

// In a swap of 7 at row 0, column 3 with 9 at row 0, column 4, moving 7 writes it into column 4
// while column 3 still says 7; moving 9 then overwrites column 3. Both moves have to be made, or 7
// would hold two cells.
BattleRoleAnimation* BattleFormation::walkAction(const Ref<BattleActionData>& data, bool isSwapPos) {
    BattleRoleAnimation* const figure = find(data->tid, "场上不存在的士兵移动,tid:");
    if (!figure)
        return nullptr;
    // Must come before `placeOf` and `cellOf` read the target.
    completeCell(*data);
    bringToFront(*figure);
    const Point place = placeOf(*data);
    // The partner of a swap takes the old cell over.
    if (!isSwapPos) {
        stand(*figure);
        turnTowards(*figure, place);
        leaveCell(data->tid);
    }
    _cells[cellOf(*data)] = data->tid;
    figure->setData(data);
    if (isDash(*data))
        figure->shadowMove(place, walkSpeed);
    else
        figure->move(place, walkSpeed);
    // Who changes places slides there as it stands.
    playUntil(*figure, isSwapPos ? AnimationStatus::STAND : AnimationStatus::WALK, Animation::MOVE_COMPLETE);
    return figure;
}

// Differs from a walk in that a missing unit is not logged and a dash changes the speed: 1500
// instead of 300, before the battle's pace is applied.
BattleRoleAnimation* BattleFormation::flyAction(const Ref<BattleActionData>& data) {
    BattleRoleAnimation* const figure = find(data->tid, nullptr);
    if (!figure)
        return nullptr;
    completeCell(*data);
    bringToFront(*figure);
    const Point place = placeOf(*data);
    stand(*figure);
    turnTowards(*figure, place);
    leaveCell(data->tid);
    _cells[cellOf(*data)] = data->tid;
    figure->setData(data);
    figure->fly(place, isDash(*data) ? dashFactor * walkSpeed : walkSpeed);
    playUntil(*figure, AnimationStatus::WALK, Animation::MOVE_COMPLETE);
    return figure;
}

// The figure slides as it is: it is not turned, its frames are not changed and no listener is
// added.
BattleRoleAnimation* BattleFormation::repulseAction(const Ref<BattleActionData>& data) {
    BattleRoleAnimation* const figure = find(data->tid, "场上不存在的士兵被击退,tid:");
    if (!figure)
        return nullptr;
    completeCell(*data);
    // Has to precede `setData`, which replaces what is saved here.
    figure->oriData = figure->data();
    leaveCell(data->tid);
    _cells[cellOf(*data)] = data->tid;
    figure->setData(data);
    figure->move(placeOf(*data), pushSpeed);
    return figure;
}

// With `isPlay` false the figure only takes the new data.
BattleRoleAnimation* BattleFormation::attackAction(const Ref<BattleActionData>& data, bool isPlay) {
    BattleRoleAnimation* const figure = find(data->tid, "场上不存在的士兵攻击,tid:");
    if (!figure)
        return nullptr;
    if (isPlay) {
        // A pet is a child of the formation itself, so bringing it to the front would lift it
        // above the lit cells, the names and the frame. A soldier or hero only passes the others
        // in its row.
        if (data->card_type != CardType::PET)
            bringToFront(*figure);
        stand(*figure);
        // The first target decides which way to face; without targets the figure does not turn.
        if (!data->df_list.empty())
            turnTowards(*figure, placeOf(*data->df_list.front()));
        playUntil(*figure, AnimationStatus::ATTACK, "complete");
    }
    figure->setData(data);
    return figure;
}

// Finds and shakes only; the figure's data is left as it was.
BattleRoleAnimation* BattleFormation::hitAction(const Ref<BattleActionData>& data, bool shake) {
    BattleRoleAnimation* const figure = find(data->tid, "场上不存在的士兵被攻击,tid:");
    if (figure && shake)
        figure->shake();
    return figure;
}

BattleRoleAnimation* BattleFormation::buffAction(const Ref<BattleActionData>& data) {
    BattleRoleAnimation* const figure = find(data->tid, "场上不存在的士兵获得buff,tid:");
    if (!figure)
        return nullptr;
    figure->setData(data);
    figure->addBuff(*data);
    return figure;
}

BattleRoleAnimation* BattleFormation::deadAction(const Ref<BattleActionData>& data) {
    BattleRoleAnimation* const figure = find(data->tid, nullptr);
    if (!figure)
        return nullptr;
    log("tid:" + std::to_string(data->tid) + "已阵亡");
    // The maps forget the unit now, but its figure stays on the screen until this call. Dividing
    // by the pace shortens the wait as the speeds grow: a pace of 2 would make it 0.2.
    UpdateManager::instance().delayCall({figure, [figure] { figure->remove(); }}, 0.4 / playRate);
    _units.erase(data->tid);
    leaveCell(data->tid);
    // While units are being removed, the choice is lit afresh without this cell. It must follow
    // `leaveCell`, since `cellsFor` would throw on a `tid` that is no longer in `_units`.
    if (isDestroy)
        showDropTips(_state->isWithNPC ? DropTipType::FRIEND_ARMY : DropTipType::OWN_ARMY);
    return figure;
}

void BattleFormation::bringToFront(BattleRoleAnimation& figure) {
    figure.parent()->setChildIndex(&figure, figure.parent()->childCount() - 1);
}

BattleRoleAnimation* BattleFormation::getAnimation(int tid, bool beTop) {
    BattleRoleAnimation* const figure = find(tid, "获取场上不存在的士兵tid:");
    if (figure && beTop)
        bringToFront(*figure);
    return figure;
}

// The map is sorted by `tid`, so the lowest match wins.
BattleRoleAnimation* BattleFormation::getAnimationByID(int id) const {
    for (const auto& [tid, unit] : _units)
        if (unit.joined->id == id)
            return unit.figure.get();
    return nullptr;
}

// The column check passes over those who hold a cell outside the field, as heroes do.
BattleRoleAnimation* BattleFormation::getOwnArmy() const {
    for (const auto& [cell, tid] : _cells)
        if (isOnField(cell.col) && _units.at(tid).joined->userid == _state->ownerID)
            return _units.at(tid).figure.get();
    return nullptr;
}

// Compares the direction of the moment, which `turnTowards` may have flipped while an action
// lasts.
BattleUserAnimation* BattleFormation::getUserAnimation(int dir) const {
    const auto hero = std::ranges::find(_heroes, dir, [](const auto& figure) { return figure->dir(); });
    return hero == _heroes.end() ? nullptr : hero->get();
}

BattleUserAnimation* BattleFormation::getUserAnimationByID(int id) const {
    const auto hero = std::ranges::find(_heroes, id, [](const auto& figure) { return figure->userData()->id; });
    return hero == _heroes.end() ? nullptr : hero->get();
}

Ref<BattleActionData> BattleFormation::getUserData(int id) const {
    const BattleUserAnimation* const hero = getUserAnimationByID(id);
    return hero ? hero->data() : nullptr;
}

void BattleFormation::setUserRoundTime(int userid, int time) {
    if (BattleUserAnimation* const hero = getUserAnimationByID(userid))
        hero->setTime(time);
}

void BattleFormation::resetUserRoundTime() {
    for (const Ref<BattleUserAnimation>& hero : _heroes)
        hero->setTime(0);
}

// Lit cells.

int BattleFormation::ownDirection() const {
    return _state->isAttack ? 1 : -1;
}

// Free cells are counted from the player's own end. Attackers deploy in columns 1 to 3, and walls
// add 4 and 5; defenders deploy in 8 to 10, as 10 - 3 + 1 = 8, and walls add 6 and 7, as 10 - 3 -
// 2 + 1 = 6. A type without a case gives an empty list.
std::vector<BattleFormation::Cell> BattleFormation::cellsFor(int type) const {
    std::vector<Cell> cells;
    const auto addFree = [&](int firstCol, int columns) {
        for (int r = 0; r < _row; ++r)
            for (int c = firstCol; c < firstCol + columns; ++c)
                if (!_cells.contains({r, c}))
                    cells.push_back({r, c});
    };
    const auto addUnits = [&](auto matches) {
        for (const auto& [cell, tid] : _cells)
            if (isOnField(cell.col) && matches(*_units.at(tid).joined))
                cells.push_back(cell);
    };
    const auto addSide = [&](int direction) {
        addUnits([direction](const BattleActionData& unit) { return unit.direction == direction; });
    };
    // Places come from the participants' records; one whose cell nobody holds is left out.
    const auto addHeroes = [&](bool isAttackers) {
        for (const Ref<BattleUserData>& user : isAttackers ? _state->akUsers : _state->dfUsers)
            if (const Cell cell{user->pos_y, user->pos_x}; _cells.contains(cell))
                cells.push_back(cell);
    };

    const bool isAttack = _state->isAttack;
    switch (type) {
    case DropTipType::SEND_CARD:
    case DropTipType::SEND_WALL_CARD:
        addFree(isAttack ? firstColumn : lastColumn - deployColumns + 1, deployColumns);
        if (type == DropTipType::SEND_WALL_CARD)
            addFree(isAttack ? firstColumn + deployColumns : lastColumn - deployColumns - wallColumns + 1, wallColumns);
        break;
    case DropTipType::UNLIMIT:
        // Taken cells are included here, unlike in the two cases above.
        for (int r = 0; r < _row; ++r)
            for (int c = firstColumn; c <= lastColumn; ++c)
                cells.push_back({r, c});
        break;
    case DropTipType::ENEMY_ARMY:
        addSide(-ownDirection());
        break;
    case DropTipType::FRIEND_ARMY:
        addSide(ownDirection());
        break;
    case DropTipType::ALL_ARMY:
        addUnits([](const BattleActionData&) { return true; });
        break;
    case DropTipType::OWN_ARMY:
        addUnits([this](const BattleActionData& unit) { return unit.userid == _state->ownerID; });
        break;
    case DropTipType::ENEMY_USER:
        addHeroes(!isAttack);
        break;
    case DropTipType::FRIEND_USER:
        addHeroes(isAttack);
        break;
    }
    return cells;
}

void BattleFormation::showDropTips(int type) {
    _dropGrid->light(cellsFor(type));
    _isLit = true;
    showGround();
    dispatchEventWith("ShowDropGrid");
}

void BattleFormation::hideDropTips() {
    _dropGrid->putOut();
    _isLit = false;
    showGround();
    dispatchEventWith("HideDropGrid");
}

// While units are removed the cells stay lit after a choice, until `deadAction` lights them anew
// or they are put out. Placing a unit puts them out at once.
void BattleFormation::onChosen(const Value& cell) {
    if (isDestroy)
        dispatchEventWith("DestroyArmy", cell);
    else
        addRole(cell);
}

void BattleFormation::addRole(const Value& cell) {
    dispatchEventWith("AddRole", cell);
    hideDropTips();
}

// Starts from the cell's upper left corner, 12 to the left and 21 up.
Point BattleFormation::getDropPos(int row, int col) const {
    return _dropGrid->localToGlobal({col * FieldCell::WIDTH - 12, row * FieldCell::HEIGHT - 21});
}

// Who is that?

void BattleFormation::onGroundTouch(TouchEvent& event) {
    if (event.touch.phase != TouchPhase::Ended)
        return;
    const Point point = event.touch.positionIn(this);
    // The cast cuts off the fraction: a tap 3.4 widths from the left edge falls in column 3.
    const auto cell =
        _cells.find({static_cast<int>(point.y / FieldCell::HEIGHT), static_cast<int>(point.x / FieldCell::WIDTH)});
    if (cell == _cells.end())
        return;
    const BattleRoleAnimation& figure = *_units.at(cell->second).figure;
    // The cast tells heroes from soldiers. A hero's record gets the figure's hp before it is
    // shown, with anything below zero written as 0.
    const auto* const hero = dynamic_cast<const BattleUserAnimation*>(&figure);
    if (!hero)
        return BattleCardTip::show(figure.tipData);
    // The record is that of the turn's beginning, and blows since then reach only the figure.
    hero->userData()->hp = std::max(0, hero->data()->hp);
    // Uses the side from the joining record, as the figure itself may be turned for a moment. The
    // popup is placed 300 to the left of a hero of side -1, otherwise 50 to the right.
    const bool looksLeft = _units.at(cell->second).joined->direction == -1;
    BattleHeroInfo::show(hero->userData(), localToGlobal({hero->x() + (looksLeft ? -300 : 50), hero->y() - 50}));
}

void BattleFormation::closeTips() {
    if (auto* const tip = SharedObjects::find<BattleCardTip>())
        tip->close();
    if (auto* const hero = SharedObjects::find<BattleHeroInfo>())
        hero->close();
    if (auto* const pet = SharedObjects::find<BattlePetInfo>())
        pet->close();
}

// The cast relies on this listener being added to pet figures only, as `petJoinAction` does. Being
// static, it reads all it needs from the figure and the event.
void BattleFormation::onPetTouch(TouchEvent& event) {
    if (event.touch.phase != TouchPhase::Ended)
        return;
    const auto& pet = static_cast<const BattleRoleAnimation&>(*event.currentTarget);
    BattlePetInfo::show(pet.petInfo, event.touch.position, pet.dir());
}

}
