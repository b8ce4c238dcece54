#pragma once

#include "modules/battle/field/BattleRoleAnimation.h"
#include "modules/battle/records/BattleUserData.h"

namespace game {

/// The figure of a participant: a hero with name, health, wings and the countdown of the turn. It can speak.
class BattleUserAnimation : public BattleRoleAnimation {
public:
    /// The look is also the key of its place; `wingID` is 0 without wings.
    BattleUserAnimation(const std::string& resID, int wingID, KeyFrame defaultFrame, double fps = 12,
                        int dir = AnimationStatus::DIR_RIGHT);

    const Ref<BattleUserData>& userData() const { return _userData; }
    /// Before the figure is first shown.
    void setUserData(Ref<BattleUserData> userData) { _userData = std::move(userData); }
    void setUserName(const std::string& name);
    void setNameColor(std::uint32_t color);
    /// Seconds left of the turn; 0 hides them.
    void setTime(int seconds);
    /// A speech bubble for some seconds.
    void talk(const std::string& message);

private:
    Ref<BattleUserData> _userData;
};

}
