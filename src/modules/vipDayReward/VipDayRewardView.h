#pragma once

#include "engine/lists/List.h"
#include "modules/activities/ActivityPage.h"
#include "modules/vipDayReward/VipDayRewardVO.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// What each VIP level gives, and today's chest.
///
/// Event: "getVipDayRewardRequest" when the player wants to open it. Without a VIP level he may try.
class VipDayRewardView : public ActivityPage {
public:
    void setVipDayResultData(const Ref<VipDayRewardVO>& info);
    /// Shows today's chest as collected.
    void cannotGetReward();

protected:
    void initialize() override;

private:
    void putTable();
    Ref<CustomButton> putChest(const char* open, const char* closed, double y);
    void showChest(bool isKnown);
    void setChest(bool canBeTapped, bool canBeCollected, const std::string& words);

    Ref<List> _levels;
    Ref<CustomLabel> _yourLevel;
    Ref<Image> _level;
    Ref<CustomButton> _chest;
    Ref<AddImageLabel> _today;
    Ref<CustomButton> _collect;
};

}
