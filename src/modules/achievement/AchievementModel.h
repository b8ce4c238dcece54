#pragma once

#include "modules/achievement/AchievementRecords.h"
#include "server/ServerModel.h"

namespace game {

/// The player's achievements by classes, in the order in which the server tells them.
///
/// Events: "openAchievementResult" when they were told anew.
class AchievementModel : public ServerModel {
public:
    void initialize() override;
    void claim(const Ref<AchieveInfoVO>& entry);
    const std::vector<Ref<AchieveClassInfoVO>>& classes() const { return _classes; }

private:
    void onAchievements(const Value& reply);
    void onClaimed(const Ref<ActionResult>& reply, const Value& sent);
    AchieveClassInfoVO& classOf(const AchieveInfoVO& entry);

    std::vector<Ref<AchieveClassInfoVO>> _classes;
};

}
