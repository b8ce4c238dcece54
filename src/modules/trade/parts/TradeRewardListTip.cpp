/*
 * Shows rewards in one shared tip: show() fills it and opens it if needed, and the close button
 * closes its placement.
 */
#include "modules/trade/parts/TradeRewardListTip.h"

#include "core/SharedObjects.h"
#include "ui/controls/Parts.h"

namespace game {

void TradeRewardListTip::show(const std::vector<Value>& goods, const CurrencyAmounts& amounts) {
    std::vector<Value> entries = entriesOf(goods, amounts);
    if (!enabled || entries.empty())
        return;
    auto& tip = SharedObjects::get<TradeRewardListTip>();
    tip.setData(std::move(entries));
    // A tip that is already open just gets the new entries.
    if (!tip._placement->isOpen())
        tip._placement->open(&tip);
}

TradeRewardListTip::TradeRewardListTip() {
    setSize(750, 260);
}

void TradeRewardListTip::initialize() {
    RewardListTip::initialize();
    _list->setY(80);
    // The text is copied into the label here, so clbText must be set before the tip is
    // initialized.
    putLabel(*this, {20, 0xFF6000, {.bold = true, .align = TextAlign::Center}}, clbText, 25, 46, width() - 50);
    const Ref<CustomButton> close = putCloseButton(*this, {_placement.get(), &PopUpPlacement::close});
    close->setPosition(width() - close->width() - 6, 6);
}

}
