#pragma once

#include "engine/lists/List.h"
#include "ui/vip/VipProgress.h"

namespace game {

/// The way to the next VIP level, and a page for each level with its privileges and rewards.
class VipRechargeView : public Control {
public:
    VipRechargeView() { setSize(960, 640); }
    /// Turns to the next level.
    void setVipData(const Ref<VipInfoData>& vipData);

protected:
    void initialize() override;

private:
    void putLevels();
    void putRewards();
    Ref<List> putRewardList(double y);
    void showRewards();

    Ref<Image> _level;
    const Ref<VipProgress> _progress = make<VipProgress>(510);
    const Ref<List> _levels = make<List>();
    Ref<List> _cards;
    Ref<List> _items;
    /// The page whose rewards are shown.
    int _page = -1;
};

}
