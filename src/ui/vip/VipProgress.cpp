/*
 * Draws the VIP line of text, the bar and the figures over it from one record. A new record only
 * marks the data invalid; the texts, the share of the bar and the centring follow in draw.
 */
#include "ui/vip/VipProgress.h"

#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void VipProgress::setVipData(Ref<VipInfoData> vipData) {
    if (_vipData == vipData)
        return;
    _vipData = std::move(vipData);
    invalidate(Invalid::Data);
}

void VipProgress::initialize() {
    constexpr double barTop = 34;
    put(*this, _lblTip, 0, 0);
    put(*this, _bar, 0, barTop);
    _bar->setSize(width(), HEIGHT - barTop);
    put(*this, _lblDetail, 0, barTop);
}

void VipProgress::draw() {
    if (!isInvalid(Invalid::Data) || !_vipData)
        return;
    const VipInfoData& vip = *_vipData;
    const bool isHighest = vip.vip_lv >= VipInfoData::MAX_LEVEL;
    _lblTip->setText(isHighest ? text("vip_maxVip") : text("vip_title1", vip.need_gold, vip.vip_lv + 1));
    _lblDetail->setText(std::to_string(vip.point) + " /" + std::to_string(vip.need_gold_max));
    // A requirement of zero cannot be divided by, so the bar is then full at the highest level and
    // empty below it. Otherwise 300 of 1200 points fill 0.25.
    if (vip.need_gold_max > 0)
        _bar->setValue(double(vip.point) / vip.need_gold_max);
    else
        _bar->setValue(isHighest ? 1 : 0);
    // The labels are fitted last, since their new texts decide their size.
    fitIn(*_lblTip, {0, 0, width(), _bar->y()});
    fitIn(*_lblDetail, {0, _bar->y(), width(), _bar->height()});
}

}
