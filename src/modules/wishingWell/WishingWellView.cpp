/*
 * Shows the event's countdown, the log of wishes, what a wish takes and can bring, and the button
 * to make one. initialize() builds the parts without data; setData() keeps the well and marks the
 * view as invalid, and draw() then fills the parts from it. The button depends on the well and on
 * the countdown, so updateButton() runs after new data, at the end of the countdown and after a
 * failed request. In between, wish() holds it off.
 */
#include "modules/wishingWell/WishingWellView.h"

#include "core/Translators.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/effects/EffectManager.h"
#include "ui/rewards/Currency.h"

namespace game {

namespace {

constexpr std::uint32_t highlight = 0xFFD800;

// The result is markup, so the label that takes it needs setMarkup(true).
std::string highlighted(std::int32_t amount) {
    return HtmlTranslator::toFormat(std::to_string(amount), highlight);
}

}

// Each unit is the whole part of the one below, and the rest is cut off, not rounded. 93784
// seconds make 1563 minutes, 26 hours and 1 day, shown as 1 day and 26 % 24 = 2 hours. Zero and
// negative times give the text for an event that is over.
std::string WishingWellView::formatChinaTime(int seconds) {
    if (seconds <= 0)
        return text("wishing_jieshu");
    const int minutes = seconds / 60;
    const int hours = minutes / 60;
    const int days = hours / 24;
    const auto part = [](int number, const char* unit) { return std::to_string(number) + text(unit); };
    if (days > 0)
        return part(days, "wishingWell_tian") + part(hours % 24, "wishingWell_shi");
    if (hours > 0)
        return part(hours, "wishingWell_shi") + part(minutes % 60, "wishingWell_fen");
    return part(minutes, "wishingWell_fen") + part(seconds % 60, "wishingWell_miao");
}

void WishingWellView::initialize() {
    putScenery("letter/wishing-bg");
    const Ref<CustomLabel> caption = putLabel(*this, {24, 0xFFFF00}, text("wishingWell_shengyushijian"), 180, 8);
    // The countdown stands right behind the caption, whose width is known only after validate().
    // Its x of 190 is the caption's 180 and a gap of 10.
    caption->validate();
    _lblLeftTime->setTextFormat(24, 0x66FF33, {.bold = true});
    put(*this, _lblLeftTime, 190 + caption->width(), 8);
    // Turns the button off when time runs out, without waiting for new data.
    _lblLeftTime->addEventListener("complete", this, &WishingWellView::updateButton);
    addLog();
    addWish();
    addDescription();
}

void WishingWellView::addLog() {
    const auto panel = put(*this, make<Panel>(), {180, 42, 600, 190});
    put(*panel, _log, {10, 10, 580, 170});
}

void WishingWellView::addWish() {
    _stakePanel = make<Panel>();
    // Stays hidden until showStake() has an amount to show.
    _stakePanel->setVisible(false);
    addChild(_stakePanel);
    const auto addLabel = [this] {
        const Ref<CustomLabel> label = putLabel(*_stakePanel, {20}, "", 0, 6);
        label->setMarkup(true);
        return label;
    };
    _lblConsume = addLabel();
    _imgConsume = put(*_stakePanel, make<Image>(), 0, 5);
    _lblGet = addLabel();
    _imgGet = put(*_stakePanel, make<Image>(), 0, 5);

    const auto skin = [](const char* name) { return getTexture(name, "modulesUI3"); };
    _btnWishing = make<CustomButton>();
    _btnWishing->setName("wish");
    _btnWishing->setSkin(skin("wishing/wishing_skin"));
    _btnWishing->setSkin(skin("wishing/wishing_down"), ButtonState::Down);
    _btnWishing->setSkin(skin("wishing/wishing_diable"), ButtonState::Disabled);
    // No wish can be made before the first well has come.
    _btnWishing->setEnabled(false);
    _btnWishing->addEventListener("triggered", this, &WishingWellView::wish);
    put(*this, _btnWishing, centered(width(), 150), 290);
    _lblWishTime = putLabel(*this, {22, 0xFFFFFF, {.align = TextAlign::Center}}, "", 0, 358, width());
    _lblWishTime->setMarkup(true);
}

void WishingWellView::addDescription() {
    const auto panel = make<Panel>();
    addChild(panel);
    const Ref<CustomLabel> words = putLabel(*panel, {20}, text("wishingWell_miaoshu"), 14, 5);
    // The panel is sized around the text, with 14 left and right and 5 above and below, so the
    // text must be measured first.
    words->validate();
    panel->setSize(words->width() + 28, words->height() + 10);
    panel->setPosition(centered(width(), panel->width()), 410);
}

void WishingWellView::setData(const Ref<WishingWellData>& well) {
    _well = well;
    invalidate(Invalid::Data);
}

void WishingWellView::draw() {
    // Redrawing for another reason must not go on: it would start the countdown again from
    // act_left_time, which has grown old by then.
    if (!_well || !isInvalid(Invalid::Data))
        return;
    showStake();
    _lblWishTime->setText(text("wishingWell_cishu") + highlighted(_well->wish_time));
    _log->setLines(_well->announce_list);
    _lblLeftTime->start(_well->act_left_time);
    // Has to follow start(), because it reads the seconds left.
    updateButton();
}

void WishingWellView::showStake() {
    _stakePanel->setVisible(_well->wish_get > 0 || _well->wish_consume > 0);
    _lblConsume->setText(text("wishingWell_fuchu1", highlighted(_well->wish_consume)));
    _lblGet->setText(text("wishingWell_fuchu2", highlighted(_well->wish_get)));
    if (const Ref<Texture> picture = Currency::priceIconOf(_well->wish_consume_type))
        for (const Ref<Image>& image : {_imgConsume, _imgGet})
            image->setTexture(picture);
    // Sets the parts in a row from a left margin of 14. The last gap is the right margin, so x
    // ends as the width of the panel: parts of 100, 30, 120 and 30 move it to 118, 164, 288 and
    // 332.
    double x = 14;
    const auto place = [&x](DisplayObject& part, double gap) {
        part.setX(x);
        x += part.width() + gap;
    };
    // Both texts have just changed, and place() needs their new widths.
    _lblConsume->validate();
    _lblGet->validate();
    place(*_lblConsume, 4);
    place(*_imgConsume, 16);
    place(*_lblGet, 4);
    place(*_imgGet, 14);
    _stakePanel->setSize(x, 38);
    _stakePanel->setPosition(centered(width(), x), 242);
}

void WishingWellView::updateButton() {
    // Before the first well the button stays off, whatever the countdown says.
    _btnWishing->setEnabled(_well && _well->wish_time > 0 && _lblLeftTime->secondsLeft() > 0);
}

void WishingWellView::wish() {
    // Off at once, so that a second tap does not send a second wish while the first is on its way.
    _btnWishing->setEnabled(false);
    dispatchEventWith("BeginWishingRequest");
}

void WishingWellView::showWish() {
    // The answer may come after the player has left the page, and then there is no place to play
    // the effect.
    if (!isOnStage())
        return;
    // The effect is placed in coordinates of the whole screen, not of this page.
    const Point corner = localToGlobal({0, 0});
    // Below the list that tells what came of it.
    EffectManager::showEffect("wish", corner.x + centered(width(), 500) + 40, corner.y + height() - 210, 8);
}

}
