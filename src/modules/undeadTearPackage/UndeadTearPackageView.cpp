/*
 * Shows an event's packs below two panels, one for exchanging shards and one for the description.
 * Shard data may arrive before the labels exist, so `setData` keeps it and `initialize` applies it
 * at the end. An exchange is checked here against the shown record, then left to whoever listens
 * for "undeadExchangesRequest".
 */
#include "modules/undeadTearPackage/UndeadTearPackageView.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/tips/CardTip.h"

namespace game {

namespace {

constexpr double panelHeight = 165;
// Starts 10 below the panels, at 165 + 10 = 175, and ends at 475.
constexpr Rectangle packagesArea{15, panelHeight + 10, 930, 300};

}

UndeadTearPackageView::UndeadTearPackageView()
    : _packages(
          make<PackagesCanvas>(packagesArea, TearCanvas::Style{.isTutorialShort = false, .hasMicroBlog = false})) {}

void UndeadTearPackageView::initialize() {
    put(*this, _packages, {0, 0, width(), height()});
    addExchange();
    addDescription();
    _packages->addCompanion(_exchangePanel);
    _packages->addCompanion(_descPanel);
    // Shows what came before the labels existed, or the lines without numbers if nothing has come.
    setData(_shards);
}

void UndeadTearPackageView::addExchange() {
    put(*this, _exchangePanel, 25, 0);
    _exchangePanel->setSize(400, panelHeight);
    _card = put(*_exchangePanel, make<TapCardItemRenderer>(), 14, 11);
    _card->addEventListener(ControlsEvent::TAP, this, [](Event&, const Value& card) {
        // The cell holds a null value while no shards are known, and there is no card to show
        // then.
        if (!card.isNull())
            CardTip::show(card);
    });
    constexpr double left = 130;
    // The space right of the card, 400 - 130 - 10 = 260. Both labels and the button are centred in
    // it.
    const double room = _exchangePanel->width() - left - 10;
    _lblNeeded = putLabel(*_exchangePanel, {20, 0xFFFFFF, {.align = TextAlign::Center}}, {}, left, 18, room);
    _lblNeeded->setMarkup(true);
    _btnExchange =
        putButton(*_exchangePanel, CustomButton::RED48, text("tearUndead_duihuan"), {this, [this] { exchange(); }});
    _btnExchange->setPosition(left + centered(room, _btnExchange->width()), 56);
    _lblOwned = putLabel(*_exchangePanel, {20, 0xFFFFFF, {.align = TextAlign::Center}}, {}, left, 116, room);
}

void UndeadTearPackageView::addDescription() {
    put(*this, _descPanel, 435, 0);
    _descPanel->setSize(500, panelHeight);
    constexpr double left = 16;
    // The same margin on both sides leaves 500 - 2 * 16 = 468.
    const double room = _descPanel->width() - 2 * left;
    put(*_descPanel, _lblPeriod, left, 12);
    _lblDesc = putLabel(*_descPanel, {20}, {}, left, 42, room);
    _lblDesc->setMarkup(true);
    putLabel(*_descPanel, {18, 0xFFD65C}, text("tearUndead_jieshuDesc"), left, panelHeight - 36, room);
}

void UndeadTearPackageView::setSelectedData(const Value& event) {
    // Other kinds of data leave the period as it was.
    if (const auto about = event.as<ActivityListData>())
        _lblPeriod->setText(about->time_str);
}

void UndeadTearPackageView::setData(const Ref<PackageShardsVO>& shards) {
    _shards = shards;
    // Before `initialize` the labels are null, so the record is only kept.
    if (!isInitialized())
        return;
    // Takes the field as a member pointer, so that the check for missing shards is written once
    // for the three lines. Without shards an empty string stands in for the number.
    const auto line = [&](const char* key, std::int32_t PackageShardsVO::* number) {
        return text(key, shards ? Value((*shards).*number) : Value(""));
    };
    _lblNeeded->setText(line("tearUndead_busisuipian", &PackageShardsVO::cvalue));
    _lblOwned->setText(line("tearUndead_yiyou", &PackageShardsVO::cur_num));
    _lblDesc->setText(line("tearUndead_desc", &PackageShardsVO::give));
    _card->setVisible(shards != nullptr);
    _card->setData(shards ? Value(DataManager::getCardByID(shards->ccid)) : Value());
}

void UndeadTearPackageView::exchange() {
    log("活动卡碎片兑换卡牌！");
    if (!_shards)
        return;
    // Owning exactly the price is enough: at a price of 30, 30 shards pass and 29 bring the alert.
    if (_shards->cur_num < _shards->cvalue)
        return void(CustomAlert::show(text("tearUndead_suipianbuzu")));
    // Switched off before the request goes out, so a second tap cannot send another one. Doing it
    // afterwards could undo the release if an answer came at once.
    setExchangeEnabled(false);
    dispatchEventWith("undeadExchangesRequest");
}

}
