/*
 * These are the means the battle actions share: timing, the skills' pictures and sounds, numbers,
 * shakes and the card's flight out of the hand. Waiting works by ownership: a callback that holds
 * `playing` keeps the next action back until the callback is gone. Pauses made with after() and
 * hold() shrink with the battle's rate, while afterReal() ignores it. A hit is shown by taking the
 * unit's new values first, as the change that returns decides on the number and the shake.
 */
#include "modules/battle/actions/Playback.h"

#include "core/SoundManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "ui/cards/CardDragAvatar.h"

namespace game {

namespace {

/// What a hit must take at least to shake the screen.
constexpr int heavyLoss = 10;
// Icons whose leading number is at least this are shown by showSkillName(), lower ones by
// showPetSKillName().
constexpr int firstTitleIcon = 40001;

}

// At a rate of 2, half a second becomes a quarter. The rate is read here, so a later change does
// not affect a call that is already waiting.
void Playback::after(double seconds, std::function<void()> then) {
    afterReal(seconds / BattleModel::playRate, std::move(then));
}

void Playback::afterReal(double seconds, std::function<void()> then) {
    UpdateManager::instance().delayCall({this, std::move(then)}, seconds);
}

void Playback::hold(const Ref<Playing>& playing, double seconds) {
    // The callback is empty on purpose: what counts is the reference it holds until the time is
    // up.
    after(seconds, [playing] {});
}

// The new object holds the old one in its callback, so the old one cannot end first. When the new
// one is let go, hold() keeps the old one for the last pause.
Ref<Playing> Playback::before(double pause, const Ref<Playing>& playing) {
    return make<Playing>(Callback<>(this, [this, pause, playing] { hold(playing, pause); }));
}

void Playback::at(Animation* figure, const char* event, std::function<void()> then) {
    figure->listenOnce(event, this, std::move(then));
}

// An action without a list of skills gives an empty result.
std::vector<std::int32_t> Playback::skillsOf(const BattleActionData& action) {
    std::vector<std::int32_t> skills;
    if (action.skill_id)
        for (const Value& id : action.skill_id->items)
            skills.push_back(id.toInt());
    return skills;
}

// A skill that is already listed is not added again, so it is shown once. A missing list is
// created.
void Playback::addSkill(BattleActionData& action, std::int32_t id) {
    std::vector<std::int32_t> skills = skillsOf(action);
    if (std::ranges::find(skills, id) != skills.end())
        return;
    // A list of its own: the server's may belong to several actions.
    const auto extended = make<Array>();
    extended->items.assign(skills.begin(), skills.end());
    extended->items.push_back(id);
    action.skill_id = extended;
}

void Playback::removeSkill(BattleActionData& action, std::int32_t id) {
    const auto others = make<Array>();
    for (const std::int32_t skill : skillsOf(action))
        if (skill != id)
            others->items.push_back(skill);
    // The list is replaced, not edited, as others may share it. An action that had no list still
    // has none afterwards, which showArea() tells apart from an empty one.
    if (action.skill_id)
        action.skill_id = others;
}

void Playback::showSkills(const BattleActionData& action, const char* type, bool isInvert) {
    // The comparison is by text, since two equal literals need not have the same address.
    const bool isRelease = type == std::string_view(BattleEffect::RELEASE);
    Point place = cellOf(action);
    // A pet is not seen at its cell, so its effect starts from its figure, moved by the offsets in
    // its config.
    if (isRelease && action.card_type == CardType::PET)
        if (const BattleRoleAnimation* pet = formation->getAnimation(action.tid); pet && pet->assetConfig()) {
            place.x = pet->x() + pet->assetConfig()->offsetX * action.direction;
            place.y = pet->y() + pet->assetConfig()->offsetY;
        }
    for (const std::int32_t id : skillsOf(action)) {
        const Ref<SkillData> skill = DataManager::tables.skillMap.find(id);
        if (!skill)
            continue;
        // A release looks the way the unit does, and a hit looks against the action's direction.
        if (isRelease)
            effect->showReleaseEffect(skill->res, place, isInvert ? -action.direction : action.direction);
        else
            effect->showHitEffect(skill->res, place, -action.direction);
        if (!skill->sound.empty())
            SoundManager::playEffect(skill->sound + type, true);
    }
}

void Playback::showPetSkillNames(const BattleActionData& action) {
    const Point cell = cellOf(action);
    for (const std::int32_t id : skillsOf(action)) {
        const Ref<SkillData> skill = DataManager::tables.petSkillMap.find(id);
        if (!skill || skill->icon.empty())
            continue;
        const Point above{cell.x, cell.y - 60};
        if (leadingInteger(skill->icon) >= firstTitleIcon)
            effect->showSkillName(skill->icon, above, action.direction);
        else
            effect->showPetSKillName(skill->icon, above, action.direction);
    }
}

void Playback::playClassSound(const BattleActionData& action, const char* type) {
    const bool isRelease = type == std::string_view(BattleEffect::RELEASE);
    // A release sounds like the card that acts, a hit like the card that struck, which `ak_id`
    // names.
    const Ref<CardData> card = DataManager::tables.cardMap.find(isRelease ? action.id : action.ak_id);
    const Ref<SubCareerData> kind = card ? DataManager::tables.subCareerMap.find(card->sub_career) : nullptr;
    if (!kind || kind->sound.empty())
        return;
    if (isRelease)
        SoundManager::resetEffectMap();
    SoundManager::playEffect(kind->sound + type, true);
}

void Playback::showNumber(const BattleActionData& action, int change, bool isCritical, const std::string& color) {
    effect->showNumberEffect(change, cellOf(action), action.direction, color, isCritical);
}

void Playback::shakeScreen(const BattleActionData& action) {
    if (!model.isKind("BTBOSS"))
        effect->showShake(action.direction);
}

void Playback::shakeIfCritical(const BattleActionData& action, int change) {
    // A loss is negative, so -10 shakes the screen and -9 does not.
    if (action.cr_flag && change <= -heavyLoss)
        shakeScreen(action);
}

void Playback::shakeAfterSkill(const BattleActionData& action, int change) {
    // The order matters: the mark is cleared only when the hit is heavy. After a critical card, a
    // change of -4 leaves it set, and a following -15 shakes the screen and uses it up.
    if (change <= -heavyLoss && std::exchange(isSkillCritical, false))
        shakeScreen(action);
}

int Playback::takeValues(BattleRoleAnimation& unit, const Action& action) {
    // The old health has to be read before setData() replaces it: from 100 to 80 gives -20. A unit
    // without data yet counts as unchanged.
    const int change = unit.data() ? action->hp - unit.data()->hp : 0;
    unit.setData(action);
    return change;
}

void Playback::checkDead(const Action& action) {
    // Whether the unit is gone is told by `stay_flag`, not by its health.
    if (!action->stay_flag)
        formation->deadAction(action);
}

// When the hand lacks the card, nothing is called and the caller has to go on by itself. Otherwise
// a half transparent copy flies for a quarter of a second, and the card itself stays in the hand
// until the copy lands.
bool Playback::sendCard(const BattleActionData& action, std::function<void()> onArrived) {
    const BattleCard* const card = cardList->getCardByTID(action.tid);
    if (!card)
        return false;
    const auto copy = make<CardDragAvatar>();
    copy->setSource(card->cardTexture(), card->boxTexture());
    copy->setSize(BattleCard::faceWidth, BattleCard::faceHeight);
    copy->setAlpha(0.5);
    copy->setTouchable(false);
    // It goes with the screen, should that close meanwhile.
    Container* const screen = cardList->parent();
    // The hand and the field have coordinates of their own, so both ends of the flight are
    // converted to the screen's.
    const Point start = screen->globalToLocal(card->localToGlobal({}));
    const Point cell = screen->globalToLocal(formation->localToGlobal(cellOf(action)));
    copy->setPosition(start.x, start.y);
    screen->addChild(copy);

    const auto flight = make<Tween>(copy, 0.25);
    // The copy is placed by its corner, so half its size is taken off to centre it on the cell: 80
    // wide and bound for 300, it ends at 260.
    flight->animate(property::x, cell.x - copy->width() / 2)->animate(property::y, cell.y - copy->height() / 2);
    const auto arrive = [this, copy = copy.get(), tid = action.tid, onArrived = std::move(onArrived)] {
        copy->removeFromParent(true);
        // The card is looked up again by its tid, as the hand may have changed during the flight.
        // The caller is told last, when the hand and its lock are up to date.
        cardList->removeCard(tid);
        cardList->setIsLock(!model.canPlaceCards());
        onArrived();
    };
    flight->onComplete({this, arrive});
    UpdateManager::instance().add(flight);
    return true;
}

}
