/*
 * Shows what was received in one shared pop-up that a tap closes. The static functions turn goods
 * and amounts into one list of entries, hand it to the shared box and open it; its list reads them
 * from `_listDataProvider`. Removal from the stage empties that collection, so entries have to be
 * set again for each opening. `_afterOpening` keeps early taps from closing the box, and `_anyTap`
 * is started on opening and stopped on removal.
 */
#include "ui/rewards/RewardListTip.h"

#include "core/CustomPopUpManager.h"
#include "core/LayerManager.h"
#include "core/SharedObjects.h"
#include "core/UpdateManager.h"
#include "engine/lists/LinearLayout.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/GoodsCardItremRenderer.h"
#include "ui/rewards/ReceivedGoods.h"

namespace game {

// Currencies come first, in the order of their table, then the goods in their own order. An amount
// of 0 makes no entry, so 50 silver and one card give two entries.
std::vector<Value> RewardListTip::entriesOf(const std::vector<Value>& goods, const CurrencyAmounts& amounts) {
    std::vector<Value> entries;
    for (const Currency& currency : Currency::all())
        if (const std::int32_t amount = amounts.*currency.amount; amount != 0)
            entries.emplace_back(Currency::createItem(currency.amount, amount));
    entries.insert(entries.end(), goods.begin(), goods.end());
    return entries;
}

void RewardListTip::show(const std::vector<Value>& goods, const CurrencyAmounts& amounts) {
    std::vector<Value> entries = entriesOf(goods, amounts);
    if (!enabled || entries.empty())
        return;
    auto& tip = SharedObjects::get<RewardListTip>();
    // If the box is already open, this alone swaps its entries, as `open` then returns at once.
    tip.setData(std::move(entries));
    tip.open();
}

// Goes through `ReceivedGoods`, so that currencies of one kind become one entry. No award may be
// null.
void RewardListTip::show(const std::vector<Ref<BaseAwardData>>& awards) {
    ReceivedGoods received;
    for (const Ref<BaseAwardData>& award : awards)
        received.add(*award);
    received.show();
}

void RewardListTip::add(const std::vector<Value>& goods) {
    // Currencies already listed are items by now and stay as they are. After a removal the
    // collection is empty, so only the new goods are shown.
    std::vector<Value> entries = SharedObjects::get<RewardListTip>()._listDataProvider->items();
    entries.insert(entries.end(), goods.begin(), goods.end());
    show(entries);
}

void RewardListTip::close() {
    // There may be no box yet, and then there is nothing to close.
    if (auto* const tip = SharedObjects::find<RewardListTip>())
        tip->hide();
}

// Searches the modal layer, since `open` puts the box there; no layer means no box.
RewardListTip* RewardListTip::shown() {
    if (const Container* const layer = LayerManager::modal())
        for (const Ref<DisplayObject>& popUp : layer->children())
            if (auto* const tip = dynamic_cast<RewardListTip*>(popUp.get()))
                return tip;
    return nullptr;
}

RewardListTip::RewardListTip() : BaseAlert(ALERT_TWO), _listDataProvider(make<Collection>()) {
    setSize(750, 210);
    _lbl->setTextFormat(textFormat(24, 0x00FF00));
    _lbl->setY(8);
    setTitle(text("nihuodele"));
    addEventListener("removedFromStage", this, &RewardListTip::onRemoved);
    // Who scrolls to see the other rewards has not tapped.
    addEventListener(touchTaken, this, [this] { _anyTap->start(CustomPopUpManager::stage()); });
}

void RewardListTip::initialize() {
    addChild(_lbl);
    centerAcross(*_lbl, width());

    const auto layout = make<HorizontalLayout>(5, Align::Center);
    layout->setVerticalAlign(Align::Center);
    // Six and a half cells: the half one tells that there are more.
    _list = putList(*this, layout, {20, 36, 710, 170}, [this] { return itemRendererFactory(); });
    _list->setSelectable(true);
    _list->setScrollBarDisplay(ScrollBarDisplay::None);
    _list->setDataProvider(_listDataProvider);
}

Ref<ListCell> RewardListTip::itemRendererFactory() {
    return make<GoodsCardItremRenderer>();
}

void RewardListTip::setData(std::vector<Value> entries) {
    _listDataProvider->setItems(std::move(entries));
}

void RewardListTip::setTitle(const std::string& title) {
    _lbl->setText(title);
    centerAcross(*_lbl, width());
}

void RewardListTip::open() {
    // A box that is already up keeps its place and its running guard against early taps.
    if (CustomPopUpManager::isPopUp(this))
        return;
    CustomPopUpManager::addDimmed(this, LayerManager::modal());
    _afterOpening.begin();
    _anyTap->start(CustomPopUpManager::stage());
}

// Call it after `open`, which would begin the guard anew without these seconds. Until they are
// over, the box is invisible and a tap does not close it.
void RewardListTip::appearAfter(double seconds) {
    _afterOpening.begin(seconds);
    setVisible(false);
    UpdateManager::instance().delayCall({this, [this] { setVisible(true); }}, seconds);
}

// May be called at any time; a box that is not up is left alone.
void RewardListTip::hide() {
    if (CustomPopUpManager::isPopUp(this))
        CustomPopUpManager::removePopUp(this);
}

void RewardListTip::onTapped() {
    // Who taps the button that brought the rewards once more has not seen them yet.
    if (!_afterOpening.isOn())
        hide();
}

// Runs however the box was removed, not only through `hide`.
void RewardListTip::onRemoved() {
    _anyTap->stop();
    _listDataProvider->removeAll();
}

}
