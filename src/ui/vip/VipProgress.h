#pragma once

#include "data/records/Economy.h"
#include "engine/controls/ProgressBar.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// How much the player has to recharge for the next VIP level: a line of text, and a bar below it. Both are empty until
/// the server has told it.
class VipProgress : public Control {
public:
    static constexpr double HEIGHT = 64;

    explicit VipProgress(double width) { setSize(width, HEIGHT); }
    void setVipData(Ref<VipInfoData> vipData);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<VipInfoData> _vipData;
    const Ref<CustomLabel> _lblTip = make<CustomLabel>(CustomLabel::FONT20);
    const Ref<ProgressBar> _bar = make<ProgressBar>();
    const Ref<CustomLabel> _lblDetail = make<CustomLabel>(CustomLabel::FONT18);
};

}
