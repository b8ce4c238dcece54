/*
 * Gives the battle field, its effects, figures and factory their smallest behaviour. The field
 * takes its size from its rows and columns and turns cells into points, and figures pass their
 * frames and data on to `Animation`. Actions, lookups and factory methods answer with null, and
 * most other calls change nothing, so a caller has to test each result before using it.
 */
#include "modules/battle/field/BattleEffect.h"
#include "modules/battle/field/BattleFactory.h"
#include "modules/battle/field/BattleFormation.h"

// The figures and effects themselves follow; this lets the battle screen be built against them meanwhile.
namespace game {

BattleFormation::BattleFormation(int row, int col) : _row(row), _col(col) {
    // Columns make the width and rows the height, the reverse of the parameters' order: 3 rows and
    // 5 columns give 5 cell widths by 3 cell heights.
    setSize(_col * CELL_WIDTH, _row * CELL_HEIGHT);
}
Point BattleFormation::getPos(double row, double col) {
    // The half leads to the middle of a cell: row 0, column 2 lies at 2.5 widths and 0.5 heights.
    // Fractions are allowed, so row 0.5 is the border between rows 0 and 1.
    return {(col + 0.5) * CELL_WIDTH, (row + 0.5) * CELL_HEIGHT};
}
void BattleFormation::showDropTips(int) {}
void BattleFormation::hideDropTips() {}
using Data = const Ref<BattleActionData>&;
// `Data` is a const reference, so the call itself takes no further share in the record. Null says
// that no figure acts, here and in the actions below.
BattleRoleAnimation* BattleFormation::joinAction(Data) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::petJoinAction(Data) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::walkAction(Data, bool) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::flyAction(Data) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::repulseAction(Data) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::attackAction(Data, bool) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::hitAction(Data, bool) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::buffAction(Data) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::deadAction(Data) {
    return nullptr;
}
// The lookups return plain pointers, which give the caller no ownership, and null whatever the
// index or id.
BattleRoleAnimation* BattleFormation::getAnimation(int, bool) {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::getAnimationByID(int) const {
    return nullptr;
}
BattleRoleAnimation* BattleFormation::getOwnArmy() const {
    return nullptr;
}
BattleUserAnimation* BattleFormation::getUserAnimation(int) const {
    return nullptr;
}
BattleUserAnimation* BattleFormation::getUserAnimationByID(int) const {
    return nullptr;
}
// An empty `Ref`, to be tested like the null pointers.
Ref<BattleActionData> BattleFormation::getUserData(int) const {
    return nullptr;
}
void BattleFormation::setUserRoundTime(int, int) {}
void BattleFormation::resetUserRoundTime() {}
DisplayObject* BattleFormation::getDropGrid(int) const {
    return nullptr;
}
// A point has no null: the result is the origin and cannot be told from a real place there.
Point BattleFormation::getDropPos(int, int) const {
    return {};
}
void BattleFormation::guideAddRole(const DisplayObject*) {}
// No method here registers anything elsewhere, so there is nothing to take back before the base
// class cleans up.
void BattleFormation::dispose() {
    Control::dispose();
}

BattleEffect::BattleEffect() {
    // Effects must not catch touches meant for what lies beneath them.
    setTouchable(false);
}
// Null means there is no animation to wait for, as with the other effects that return one.
Animation* BattleEffect::showReleaseEffect(const std::string&, Point, int) {
    return nullptr;
}
Animation* BattleEffect::showTrackEffect(const std::string&, Point, Point, int) {
    return nullptr;
}
Animation* BattleEffect::showHitEffect(const std::string&, Point, int) {
    return nullptr;
}
Animation* BattleEffect::showNormalHitEffect(Point, int) {
    return nullptr;
}
Animation* BattleEffect::showJoinEffect(Point, int) {
    return nullptr;
}
Animation* BattleEffect::baojiEffect(Point) {
    return nullptr;
}
Animation* BattleEffect::gedangEffect(Point) {
    return nullptr;
}
void BattleEffect::showNumberEffect(int, Point, int, const std::string&, bool) {}
void BattleEffect::showShake(int) {}
void BattleEffect::showSkillName(const std::string&, Point, int) {}
void BattleEffect::showPetSKillName(const std::string&, Point, int) {}

// The frame arrives by value and is moved on, which spares a second copy. The last flag has no
// influence.
BattleRoleAnimation::BattleRoleAnimation(const std::string& resID, KeyFrame defaultFrame, double fps, int dir, bool)
    : Animation(resID, std::move(defaultFrame), fps, dir) {}
void BattleRoleAnimation::setData(Ref<BattleActionData> data) {
    Animation::setData(std::move(data));
}
void BattleRoleAnimation::addBuff(const BattleActionData&) {}
void BattleRoleAnimation::updateBuffRound() {}
void BattleRoleAnimation::removeBuffByRound(const BattleActionData&) {}
void BattleRoleAnimation::removeBuffByID(int) {}
void BattleRoleAnimation::removeAllBuff(bool, bool) {}
void BattleRoleAnimation::setAttackColor(int) {}
void BattleRoleAnimation::setHPColor(int) {}
void BattleRoleAnimation::setHpVisible(bool) {}
void BattleRoleAnimation::setHeroType(int) {}
void BattleRoleAnimation::shake() {}
// An ordinary move at five times the given speed: 2 becomes 10.
void BattleRoleAnimation::shadowMove(Point target, double speed) {
    move(target, 5 * speed);
}
void BattleRoleAnimation::remove() {}

// The wing id has no influence on the figure.
BattleUserAnimation::BattleUserAnimation(const std::string& resID, int, KeyFrame defaultFrame, double fps, int dir)
    : BattleRoleAnimation(resID, std::move(defaultFrame), fps, dir) {}
void BattleUserAnimation::setUserName(const std::string&) {}
void BattleUserAnimation::setNameColor(std::uint32_t) {}
void BattleUserAnimation::setTime(int) {}
void BattleUserAnimation::talk(const std::string&) {}

// An empty `Ref`, as from the other two factory methods; test it before adding it to a display.
Ref<BattleRoleAnimation> BattleFactory::createRoleAnimation(Data) {
    return nullptr;
}
Ref<BattleUserAnimation> BattleFactory::createUserAnimation(const Ref<BattleUserData>&, int) {
    return nullptr;
}
Ref<BattleRoleAnimation> BattleFactory::createPetAnimation(Data) {
    return nullptr;
}

}
