/*
 * Builds the miner page once and fills it from the latest mine. New data is only stored and
 * marked; the next draw brings log, countdown, stars, buttons and texts up to date together.
 * Clicks leave as events, and what they change comes back as a new mine.
 */
#include "modules/miner/MinerView.h"

#include "core/Translators.h"
#include "engine/base/Strings.h"
#include "engine/render/OutlineFilter.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/effects/EffectManager.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr std::uint32_t highlight = 0xFFD800;

std::string highlighted(std::int32_t amount) {
    return HtmlTranslator::toFormat(std::to_string(amount), highlight);
}

// Both currencies go in as lower case, so a price in "G" reaches the text as "g".
std::string offerText(const MinerData& mine) {
    return text("miner_canMinerMoney", highlighted(mine.lord_consume), " " + highlighted(mine.lord_get),
                toLowerAscii(mine.lord_consume_type), toLowerAscii(mine.lord_get_type));
}

}

void MinerView::initialize() {
    putScenery("miner/miner-bg");
    put(*this, make<Panel>(Panel::PANEL_TWO), {180, 4, 600, 88});
    put(*this, _period, 192, 8);
    putLabel(*this, {20, 0xFFCF6B, {.bold = true}}, text("onlineAct_content"), 192, 42);
    putLabel(*this, {18}, std::string(trim(text("miner_desc"))), 272, 44, 500);
    // The event can end while the page is open, without a new mine to trigger a draw.
    _timeLeft->addEventListener("complete", this, [this] { _period->setText(text("miner_jieshu")); });
    addLog();
    _lblInfo = putImageLabel(*this, {22, 0xFFFFFF, {.align = TextAlign::Center}}, "", 130, 268, 700);
    addStars();
    addButtons();
}

void MinerView::addLog() {
    const auto panel = put(*this, make<Panel>(), {180, 96, 600, 160});
    put(*panel, _log, {10, 10, 580, 140});
}

void MinerView::addStars() {
    putPicture(*this, "miner/minerLevel", "modulesUI4", 220, 314);
    const auto strip = put(*this, make<Panel>(Panel::PANEL_TWO), {380, 310, 340, 44});
    // Stars stand 41 apart from 12 on, the last at 299, and stay hidden until a mine tells how
    // many count.
    for (std::size_t i = 0; i < _stars.size(); ++i) {
        _stars[i] = putPicture(*strip, "miner/star", "modulesUI4", 12 + 41 * static_cast<double>(i), 7);
        _stars[i]->setScale(0.8);
        _stars[i]->setVisible(false);
    }
}

void MinerView::addButtons() {
    _lblHires = putLabel(*this, {22, 0xFFFFFF, {.align = TextAlign::Right}}, "", 180, 398, 280);
    _lblHires->setMarkup(true);
    _lblHires->setFilter(make<OutlineFilter>());
    // The click comes long after this call, so the event name is captured by value. Both buttons
    // get the same place, which is why only one may be visible at a time.
    const auto addButton = [this](const char* key, const char* event) {
        const Ref<CustomButton> button =
            putButton(*this, CustomButton::RED80, text(key), {this, [this, event] { dispatchEventWith(event); }});
        button->setWidth(180);
        button->setPosition(490, 374);
        return button;
    };
    _btnHire = addButton("miner_guyong", "hireLordRequest");
    _btnCollect = addButton("miner_lingqu", "getLordRewardRequest");
    _btnCollect->setVisible(false);
}

void MinerView::setSelectedData(const Value& event) {
    // Kept besides being shown, because draw may have to put the dates back in place of the notice
    // that the event is over.
    _dates = event.as<ActivityListData>()->time_str;
    _period->setText(_dates);
}

void MinerView::setData(const Ref<MinerData>& mine) {
    _mine = mine;
    invalidate(Invalid::Data);
}

void MinerView::draw() {
    // A draw can come before the first mine or for another reason than data. Going on then would
    // use a null mine, or start the countdown again from seconds that have partly passed.
    if (!_mine || !isInvalid(Invalid::Data))
        return;
    _log->setLines(_mine->announce_list);
    _timeLeft->start(_mine->act_left_time);
    _period->setText(_mine->act_left_time > 0 ? _dates : text("miner_jieshu"));
    showHire();
    // With 8 miners left 9 - 8 = 1 star shows, with 5 left 4, with 1 or 0 left all 8. The index is
    // cast to signed because the difference is negative above 9, and an unsigned comparison would
    // then show every star.
    for (std::size_t i = 0; i < _stars.size(); ++i)
        _stars[i]->setVisible(static_cast<std::int32_t>(i) < 9 - _mine->lord_time);
}

// The status chooses the button, and the other two values decide whether it can be pressed. With
// status 1 and flag 0, collecting is visible but disabled until the miner is back.
void MinerView::showHire() {
    const bool isHired = _mine->status != 0;
    const bool isBack = _mine->flag != 0;
    const bool hasMiners = _mine->lord_time > 0;
    _btnHire->setVisible(!isHired);
    _btnHire->setEnabled(hasMiners);
    _btnCollect->setVisible(isHired);
    _btnCollect->setEnabled(isBack);
    _lblHires->setText(
        text("miner_shengyuguyong", HtmlTranslator::toFormat(std::to_string(_mine->lord_time), 0x66FF33)));
    if (!hasMiners)
        _lblInfo->setText("");
    else if (!isHired)
        _lblInfo->setText(offerText(*_mine));
    else
        _lblInfo->setText(isBack ? text("miner_gongxini", highlighted(_mine->give_gold)) : text("miner_dengdai"));
}

void MinerView::effectReward() {
    // The player may have left the page before the reply came.
    if (!isOnStage())
        return;
    const Point corner = localToGlobal({0, 0});
    // Below the list that tells what he has brought.
    EffectManager::showEffect("wish", corner.x + centered(width(), 500), corner.y + height() - 210, 8);
}

}
