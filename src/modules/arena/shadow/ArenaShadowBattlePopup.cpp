/*
 * Shows the shadows that offer a fight, above them a countdown of 30 seconds. `setData` fills the
 * collection that the list displays and starts the clock. Each tick goes to `onTick`, which near
 * the end marks all the shadows as too late, and their cells then disable their buttons.
 */
#include "modules/arena/shadow/ArenaShadowBattlePopup.h"

#include "engine/lists/LinearLayout.h"
#include "engine/lists/List.h"
#include "modules/arena/shadow/ArenaShadowPlayerItemRenderer.h"
#include "modules/arena/shadow/ShadowOpponentVO.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr int secondsToChoose = 30;
constexpr std::uint32_t orange = 0xFFA800;
constexpr std::uint32_t red = 0xFF0000;

}

// The countdown's text is made by `countdownText`, which reads `_opponents`. That member is
// declared before `_countdown` and so already exists here.
ArenaShadowBattlePopup::ArenaShadowBattlePopup()
    : Popup(POPUP_TWO), _countdown(make<CountdownLabel>("", [this](int seconds) { return countdownText(seconds); })) {
    setIsHasCloseButton(false);
    _countdown->setMarkup(true);
    _countdown->addEventListener("tick", this, &ArenaShadowBattlePopup::onTick);
}

void ArenaShadowBattlePopup::initialize() {
    Popup::initialize();
    const auto title = putPicture(*this, "arena/event-title", "modulesUI", 0, 22);
    title->setX(centered(width(), title->width()));

    // Leaves 30 on either side: the label is 60 narrower than the window and starts at x 30.
    const auto addText = [this](const Ref<CustomLabel>& label, double y, std::uint32_t color, int size) {
        label->setTextFormat(size, color, {.align = TextAlign::Center});
        label->setWordWrap(true);
        label->setWidth(width() - 60);
        put(*this, label, 30, y);
    };
    const auto description = make<CustomLabel>();
    addText(description, 70, 0xFFFFFF, 18);
    description->setText(text("arena_shadowDesc"));
    put(*this, make<Panel>(Panel::PANEL_TWO), {60, 117, width() - 120, 34});
    addText(_countdown, 122, orange, 20);
    const auto tip = make<CustomLabel>();
    addText(tip, 452, 0xD8CFF8, 16);
    tip->setText(text("arena_3beibuyu"));

    const auto list =
        putList<ArenaShadowPlayerItemRenderer>(*this, make<HorizontalLayout>(20, Align::Center),
                                               {26, 160, width() - 52, ArenaShadowPlayerItemRenderer::HEIGHT});
    list->setVerticalScrollPolicy(ScrollPolicy::Off);
    // The list shares the collection, so `setData` may be called before or after the window is
    // built.
    list->setDataProvider(_opponents);
}

void ArenaShadowBattlePopup::setData(const Value& opponents) {
    // The opponents come first, because the text of the countdown depends on how many there are.
    _opponents->setItems(toRecords<ShadowOpponentVO>(opponents));
    _countdown->start(secondsToChoose);
}

std::string ArenaShadowBattlePopup::countdownText(int seconds) const {
    // The hint at the end is added only when there is more than one shadow to choose from.
    return text("arena_shadowTimeDesc") +
           HtmlTranslator::toFormat(std::to_string(seconds) + ' ' + text("seconds"), red) +
           (_opponents->length() > 1 ? text("arena_shadowXuanzhe") : "");
}

void ArenaShadowBattlePopup::onTick(std::int32_t secondsLeft) {
    // A challenge would not arrive in time any more.
    if (secondsLeft > 1)
        return;
    // Runs at 1 and again if a tick with 0 comes, which changes nothing more. `updateItemAt` is
    // needed because the collection cannot notice a change inside a record.
    for (int i = 0; i < _opponents->length(); ++i) {
        _opponents->get(i).as<ShadowOpponentVO>()->time = ShadowOpponentVO::TOO_LATE;
        _opponents->updateItemAt(i);
    }
}

void ArenaShadowBattlePopup::onRemovedFromStage() {
    Popup::onRemovedFromStage();
    // The clock must not go on ticking for an offer that has been taken down; `setData` starts it
    // anew.
    _countdown->stop();
}

}
