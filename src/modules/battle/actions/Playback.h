#pragma once

#include "modules/battle/BattleModel.h"
#include "modules/battle/field/BattleEffect.h"
#include "modules/battle/field/BattleFormation.h"
#include "modules/battle/hand/BattleCardList.h"
#include "modules/battle/stream/Playing.h"

namespace game {

using Action = Ref<BattleActionData>;

/// What battle actions are played on, and the ways in which they show themselves: the skills' pictures and sounds,
/// numbers, shakes, deaths.
///
/// Events for the battle screen: "JoinAction" when a unit stands in its place, "WalkComplete", "HitComplete".
class Playback : public EventDispatcher {
public:
    Playback(BattleModel& model, Ref<BattleFormation> formation, Ref<BattleEffect> effect, Ref<BattleCardList> cardList)
        : model(model), formation(std::move(formation)), effect(std::move(effect)), cardList(std::move(cardList)) {}

    BattleModel& model;
    const Ref<BattleFormation> formation;
    const Ref<BattleEffect> effect;
    const Ref<BattleCardList> cardList;
    /// The last skill card was critical: the next heavy hit shakes the screen, whoever takes it.
    bool isSkillCritical = false;

    /// Calls back after some seconds, which pass faster by the battle's rate.
    void after(double seconds, std::function<void()> then);
    /// The same by the clock.
    void afterReal(double seconds, std::function<void()> then);
    /// The next action waits so much longer.
    void hold(const Ref<Playing>& playing, double seconds);
    /// Stands for all that `playing` still waits for before a last pause.
    Ref<Playing> before(double pause, const Ref<Playing>& playing);
    /// Calls back at the next event of that kind, or never when the figure goes first.
    void at(Animation* figure, const char* event, std::function<void()> then);

    /// The pictures and sounds of the action's skills at its cell. A unit that looks backwards sends them there.
    void showSkills(const BattleActionData& action, const char* type, bool isInvert = false);
    void showPetSkillNames(const BattleActionData& action);
    /// The class's own sound of the acting card, or of the one that has struck.
    void playClassSound(const BattleActionData& action, const char* type);
    void showNumber(const BattleActionData& action, int change, bool isCritical = false, const std::string& color = {});
    /// A heavy hit shakes the screen when it is critical, or the first after a critical skill card.
    void shakeIfCritical(const BattleActionData& action, int change);
    void shakeAfterSkill(const BattleActionData& action, int change);
    /// Gives the unit its new values, and tells by how much its health has changed.
    int takeValues(BattleRoleAnimation& unit, const Action& action);
    void checkDead(const Action& action);

    /// The card flies from the player's hand to the cell and is gone from the hand. False when the hand does not hold
    /// it.
    bool sendCard(const BattleActionData& action, std::function<void()> onArrived);

    static Point cellOf(const BattleActionData& action) { return BattleFormation::getPos(action.pos_y, action.pos_x); }
    static std::vector<std::int32_t> skillsOf(const BattleActionData& action);
    static void addSkill(BattleActionData& action, std::int32_t id);
    static void removeSkill(BattleActionData& action, std::int32_t id);

private:
    /// Against a boss it would shake all the time.
    void shakeScreen(const BattleActionData& action);
};

}
