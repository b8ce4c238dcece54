/*
 * Shows a bag as a list paged sideways and turns taps into events for its owner. The list's
 * selection serves only to notice a tap: a filled cell is reported, while an empty or locked one
 * is deselected at once. A locked cell also leads to the offer to enlarge the bag. Both a new
 * collection and a return to the stage go back to the first page.
 */
#include "modules/role/parts/RoleItemCanvas.h"

#include "data/DataManager.h"
#include "engine/lists/TiledLayout.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Parts.h"

namespace game {

// The size of the bag is copied here, so the player's data must be loaded before; a later change
// has to be assigned to totalNum.
RoleItemCanvas::RoleItemCanvas() : totalNum(DataManager::userData->bag_num) {
    setSize(460, 530);
    addEventListener("addedToStage", this, &RoleItemCanvas::showFirstPage);
}

void RoleItemCanvas::initialize() {
    _listAllItem->setLayout(make<TiledRowsLayout>(5, Align::Start, Paging::Horizontal));
    // The lambda calls the virtual method whenever the list needs a cell, so a derived class can
    // supply its own kind.
    _listAllItem->setCellFactory([this] { return listItemRendererFactory(); });
    _listAllItem->setSnapToPages(true);
    _listAllItem->setVerticalScrollPolicy(ScrollPolicy::Off);
    _listAllItem->setScrollBarDisplay(ScrollBarDisplay::None);
    _listAllItem->setPosition(15, 25);
    _listAllItem->setSize(435, 343);
    _listAllItem->addEventListener("change", this, &RoleItemCanvas::onChangeItem);
    _listAllItem->addEventListener(ControlsEvent::DOUBLE_TAP, this,
                                   [this](Event&, const Value& item) { onDoubleTap(item); });
    addChild(_listAllItem);

    _pageIndicator = put(*this, make<ListPageIndicator>(_listAllItem), 15, 380);
    _pageIndicator->setWidth(430);

    _lblGridAccount = put(*this, make<CustomLabel>(CustomLabel::FONT24), 20, 432);
    _btnArrange = putButton(*this, CustomButton::BLUE48, text("role_arrange"),
                            {this, [this] { dispatchEventWith("ArrangeItem"); }});
    _btnArrange->setPosition(445 - _btnArrange->width(), 422);
    _lblTips = put(*this, make<CustomLabel>(CustomLabel::FONT20), 0, 484);
    _lblTips->setText(text("role_tips"));
    // Measured first, because the text is aligned to the right edge at 445, like the button above
    // it.
    _lblTips->validate();
    _lblTips->setX(445 - _lblTips->width());
}

// Needs the label made in initialize. With 3 used and 20 unlocked it reads "3 / 20".
void RoleItemCanvas::setTotalAccount(int account) {
    _lblGridAccount->setText(std::to_string(account) + " / " + std::to_string(totalNum));
}

void RoleItemCanvas::setListDataProvider(Ref<Collection> cells) {
    // The same collection keeps the page that the player is on.
    if (_listAllItem->dataProvider() == cells)
        return;
    _listAllItem->setDataProvider(std::move(cells));
    showFirstPage();
}

void RoleItemCanvas::onChangeItem() {
    const auto item = _listAllItem->selectedItem().as<RoleItemData>();
    if (!item)
        return;
    if (item->item_id != 0) {
        dispatchEventWith("SelectedItem", item);
        return;
    }
    // A selected cell ignores taps, and something may come to lie here.
    setSelectedIndex(-1);
    // The item is still held here although its cell is no longer selected.
    if (!item->isOpenGrid)
        offerExpansion();
}

void RoleItemCanvas::offerExpansion() {
    const Ref<RoleExpandBagData> expansion = DataManager::getExpandBagByNum(totalNum);
    // No entry for the present size means that there is nothing to offer.
    if (!expansion)
        return;
    CustomAlert::ask(*this, text("role_expandBag", expansion->cost),
                     {this, [this] { dispatchEventWith("ExpandBagRequest"); }});
}

void RoleItemCanvas::onDoubleTap(const Value& data) {
    const auto item = data.as<RoleItemData>();
    // Empty and locked cells do nothing on a double tap.
    if (!item || item->item_id == 0)
        return;
    // Equipment is put on, other usable items are used one at a time, and the rest is ignored.
    if (item->item_type == ItemData::EQUIPMENT)
        dispatchEventWith("SetUpEquip", item);
    else if (item->isUsable())
        dispatchEventWith("ConfirmUse", Value::dictionary({{"item", item}, {"num", 1}}));
}

}
