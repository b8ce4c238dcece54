/*
 * Shows one find from a cave as a framed item with its count, and opens the item's tip on a tap.
 * initialize() builds the parts once; commitData() sets them anew for each entry, also when the
 * entry has no known item.
 */
#include "modules/copy/CopyTreasureItemRender.h"

#include "data/DataManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/ItemTip.h"

namespace game {

namespace {

// The one item whose tap opens no tip.
constexpr std::int32_t medal = 2222223;
constexpr Rectangle area{0, 0, CopyTreasureItemRender::WIDTH, CopyTreasureItemRender::HEIGHT};

}

CopyTreasureItemRender::CopyTreasureItemRender() {
    setSize(WIDTH, HEIGHT);
}

void CopyTreasureItemRender::initialize() {
    _frame = putPicture(*this, "unlock-bg", "items");
    centerIn(*_frame, area);
    _item = make<TapItemItemRenderer>();
    centerIn(*_item, area);
    addChild(_item);
    _count = put(*this, make<CustomLabel>("", true), 0, HEIGHT - 36);
    _count->setFormat(ResourceManager::instance().createBitmapFontTextFormat(32));
}

void CopyTreasureItemRender::commitData() {
    const std::int32_t num = data()["item_num"].toInt();
    // An item_id of 0 is not looked up. It is treated like an id without a record: frame, item and
    // count all disappear.
    const Ref<ItemData> known =
        data()["item_id"].toInt() == 0 ? Ref<ItemData>() : DataManager::getItemByID(data()["item_id"].toInt());
    _frame->setVisible(known != nullptr);
    _item->setVisible(known != nullptr);
    _count->setText(known && num > 1 ? std::to_string(num) : "");
    // The label must be measured before it is aligned to the right: a count 20 wide goes to x 60,
    // which leaves 8 free.
    _count->validate();
    _count->setX(WIDTH - 8 - _count->width());
    if (!known)
        return;
    const auto item = make<RoleItemData>();
    // A copy, so that setting the number does not change the shared record.
    item->copy(*known);
    item->num = num;
    _item->setData(item);
}

void CopyTreasureItemRender::onTap() {
    // A hidden item may still hold the data of an earlier entry.
    if (_item->isVisible() && data()["item_id"].toInt() != medal)
        ItemTip::show(_item->data(), {}, ItemTip::NO_BUTTONS);
}

}
