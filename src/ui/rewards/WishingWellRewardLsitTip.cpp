/*
 * Shows a payment and its return side by side, with an arrow between them. The static `show` fills
 * the one shared tip: the paid amount goes to its own cell, the return to the list of the base
 * class. `initialize` then arranges both in a row.
 */
#include "ui/rewards/WishingWellRewardLsitTip.h"

#include "core/SharedObjects.h"
#include "data/records/Items.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void WishingWellRewardLsitTip::show(std::int32_t consume, const CurrencyAmounts& amounts) {
    std::vector<Value> entries = entriesOf({}, amounts);
    // This check must come before `front()`, which is undefined on an empty vector.
    if (!enabled || entries.empty())
        return;
    const auto consumed = make<ItemData>();
    // The paid cell borrows the picture of the first entry, so both sides show the same currency.
    consumed->item_img = entries.front().as<ItemData>()->item_img;
    consumed->item_num = consume;
    auto& tip = SharedObjects::get<WishingWellRewardLsitTip>();
    tip._consumed->setData(consumed);
    tip.setData(std::move(entries));
    tip.open();
}

void WishingWellRewardLsitTip::initialize() {
    RewardListTip::initialize();
    const Ref<Image> arrow = putPicture(*this, "alchemy/arrow", "modulesUI");
    constexpr double gap = 5;
    constexpr double top = 50;
    const double cell = _consumed->width();
    // The row is cell, gap, arrow, gap, cell. With cells of 100 and an arrow of 40 it is 250 wide,
    // and `x` then walks through it from left to right.
    double x = centered(width(), 2 * cell + arrow->width() + 2 * gap);
    put(*this, _consumed, x, top);
    x += cell + gap;
    arrow->setPosition(x, top + centered(_consumed->height(), arrow->height()));
    x += arrow->width() + gap;
    // The base class has created the list by now; here it shrinks to the size of one cell.
    _list->setPosition(x, top);
    _list->setSize(cell, _consumed->height());
}

Ref<ListCell> WishingWellRewardLsitTip::itemRendererFactory() {
    auto cell = make<GoodsCardItremRenderer>();
    cell->setTextFormat(20, 0x90EE90);
    return cell;
}

}
