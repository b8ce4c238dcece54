#pragma once

#include "engine/lists/List.h"
#include "ui/vip/VipProgress.h"
#include "ui/windows/Window.h"

namespace game {

/// What each VIP level gives once, from the player's own level on, and how far he is from the next one.
class VipRewardView : public Window {
public:
    void setVipData(const Ref<VipInfoData>& vipData);

protected:
    void initialize() override;

private:
    Ref<CustomButton> putArrow(const char* picture, double x, int step);
    void showLevel(int level);

    int _shownLevel = 1;
    const Ref<VipProgress> _progress = make<VipProgress>(480);
    Ref<Image> _level;
    Ref<List> _rewards;
    Ref<CustomButton> _back;
    Ref<CustomButton> _forward;
};

}
