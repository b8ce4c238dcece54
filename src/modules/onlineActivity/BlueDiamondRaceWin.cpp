/*
 * Shows the race and carries a dig from the tap to its end. Data arrives through setData and is
 * written to the controls in draw. A tap on the dig button only dispatches an event; the countdown
 * starts when beganDig is called. A dig ends by the countdown, by a change of gold_ticket or by a
 * call from outside, and each of these goes through setDigging, which keeps the flags and the two
 * buttons in step. The log and the rules window exist from the start, the other controls only
 * after initialize.
 */
#include "modules/onlineActivity/BlueDiamondRaceWin.h"

#include "core/CustomPopUpManager.h"
#include "core/ModuleManager.h"
#include "data/CityKeys.h"
#include "data/DataManager.h"
#include "data/ModuleEvents.h"
#include "engine/lists/LinearLayout.h"
#include "modules/onlineActivity/RichListItemRenderer.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/text/BalanceLabel.h"

namespace game {

namespace {

constexpr const char* atlas = "modulesUI3";
constexpr double leftHalf = 465;
constexpr double rightHalf = 480;
constexpr double panelWidth = 460;
/// Of the shop.
constexpr int sapphireTab = 3;

}

void BlueDiamondRaceWin::initialize() {
    Window::initialize();
    addDigging();
    addRichList();
    addLog();
    addPurse();
    // Needs the controls made above and brings them into their resting state.
    setDigging(false);
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, [this](Event&, const Value& change) {
        // Any change of this balance counts as the end of a running dig; endDig ignores it when
        // there is none.
        if (change["type"].toText() == "gold_ticket")
            endDig();
    });
}

void BlueDiamondRaceWin::addDigging() {
    const Ref<Image> title = putPicture(*this, "lanzuan/img-title", atlas);
    title->setPosition(centered(leftHalf, title->width()), 80);

    const Ref<CustomLabel> find = putLabel(*this, {24}, text("onlineAct_find"), 0, 196);
    // The label's width must be known before the row can be centred by it.
    find->validate();
    // The numbers are the room for what follows the label. A label of 100 makes the row 279 wide,
    // so it begins at (465 - 279) / 2 = 93.
    const double x = centered(leftHalf, find->width() + 65 + 34 + 50 + 30);
    find->setX(x);
    putPicture(*this, "lanzuan/lanzuan-icon", atlas, x + find->width() + 10, 178);
    putPicture(*this, "lanzuan/txt-x", atlas, x + find->width() + 85, 190);
    _imgCache = putPicture(*this, "lanzuan/txt-0", atlas, x + find->width() + 125, 190);
    // Lies where the picture of the number is; showCache lets only one of the two be seen.
    _lblCache = putLabel(*this, {36, 0x8FC0FF, {.bold = true}}, "", _imgCache->x(), 188);

    _countdownPanel = put(*this, make<Panel>(), {centered(leftHalf, 88), 272, 88, 88});
    _countdown = make<CountdownLabel>("", [](int seconds) { return std::to_string(seconds); });
    _countdown->setTextFormat(48, 0xFFFFFF, {.bold = true, .align = TextAlign::Center});
    _countdown->setWidth(88);
    // Each tick decides anew whether there is time left to cancel.
    _countdown->addEventListener("tick", this, [this] { _btnCancel->setEnabled(canCancel()); });
    _countdown->addEventListener("complete", this, &BlueDiamondRaceWin::onTimeUp);
    put(*_countdownPanel, _countdown, 0, 14);
    _lblTimeTxt = putLabel(*this, {20, 0xFFFFFF, {.align = TextAlign::Center}}, text("onlineAct_timeTxt"),
                           centered(leftHalf, 250), 372, 250);

    // Both buttons get the same place, since setDigging shows one and hides the other.
    const auto addButton = [this](const char* style, const char* key, Callback<> onTap) {
        const Ref<CustomButton> button = putButton(*this, style, text(key), std::move(onTap));
        button->setWidth(200);
        button->setPosition(centered(leftHalf, 200), 450);
        return button;
    };
    _btnBegan = addButton(CustomButton::BLUE80, "onlineAct_beganDig", {this, [this] { dispatchEventWith("dig"); }});
    _btnCancel = addButton(CustomButton::RED80, "onlineAct_cancelDig", {this, &BlueDiamondRaceWin::cancelDig});
    _lblDigNum = putLabel(*this, {22, 0xFFFFFF, {.align = TextAlign::Center}}, "", 0, 548, leftHalf);
}

void BlueDiamondRaceWin::addRichList() {
    const auto panel = put(*this, make<Panel>(), {rightHalf, 66, panelWidth, 190});
    const Ref<Image> title = putPicture(*panel, "lanzuan/txt-bang", atlas);
    title->setPosition(centered(panelWidth, title->width()), 4);
    _richList = putList<RichListItemRenderer>(
        *panel, make<VerticalLayout>(9),
        {centered(panelWidth, RichListItemRenderer::WIDTH), 42, RichListItemRenderer::WIDTH, 140});
}

void BlueDiamondRaceWin::addLog() {
    const auto panel = put(*this, make<Panel>(), {rightHalf, 262, panelWidth, 280});
    const Ref<Image> title = putPicture(*panel, "lanzuan/txt-zhankuang", atlas);
    title->setPosition(centered(panelWidth, title->width()), 4);
    put(*panel, _log, {25, 42, 410, 228});
}

void BlueDiamondRaceWin::addPurse() {
    putLabel(*this, {20}, text("onlineAct_myblue"), rightHalf + 10, 558);
    putPicture(*this, "blue-diamond", "scene", rightHalf + 10, 588);
    const auto balance = make<BalanceLabel>(&UserData::gold_ticket);
    balance->setTextFormat(22);
    put(*this, balance, rightHalf + 44, 588);

    const Ref<CustomButton> rules = putButton(*this, CustomButton::BLUE80, text("onlineAct_ruleInfo"),
                                              {this, [this] { CustomPopUpManager::addDimmed(_blueRuleWin, this); }});
    const Ref<CustomButton> store =
        putButton(*this, CustomButton::RED80, text("onlineAct_store"), {this, &BlueDiamondRaceWin::openShop});
    // The second button begins 5 behind the first: 165 + 145 = 310, and it stands at 315.
    for (const auto& [button, x] : {std::pair(rules, 165.0), std::pair(store, 315.0)}) {
        button->setWidth(145);
        button->setPosition(rightHalf + x, 548);
    }
}

// Only keeps the race and asks for a redraw, so it can be called before the controls exist.
void BlueDiamondRaceWin::setData(const Ref<BlueViewData>& race) {
    _race = race;
    invalidate(Invalid::Data);
}

void BlueDiamondRaceWin::draw() {
    Window::draw();
    if (!_race || !isInvalid(Invalid::Data))
        return;
    showCache();
    _lblDigNum->setText(text("onlineAct_DigNum") + std::to_string(_race->leftTimes));
    _richList->setDataProvider(make<Collection>(_race->blueUsers));
    std::vector<std::string> lines;
    for (const Ref<BlueLogData>& line : _race->blueLogs)
        lines.push_back(line->logStr);
    _log->setLines(std::move(lines));
}

// Uses a picture of the whole number if the atlas has one: 50 looks for "lanzuan/txt-50".
// Otherwise the label writes the number.
void BlueDiamondRaceWin::showCache() {
    const std::string count = std::to_string(_race->bulePoint);
    const Ref<Texture> picture = ResourceManager::instance().findTexture("lanzuan/txt-" + count, atlas);
    _imgCache->setVisible(picture != nullptr);
    if (picture)
        _imgCache->setTexture(picture);
    _lblCache->setText(picture ? "" : count);
}

// The dig

void BlueDiamondRaceWin::setDigging(bool isDigging) {
    _isDigging = isDigging;
    _isCancelling = false;
    // The controls are missing until initialize has run, while init and remove may come earlier;
    // the flags are set in any case.
    if (!_countdown)
        return;
    if (!isDigging)
        _countdown->stop();
    _countdownPanel->setVisible(isDigging);
    _lblTimeTxt->setVisible(isDigging);
    _btnBegan->setVisible(!isDigging);
    _btnCancel->setVisible(isDigging);
}

// Needs a race from setData, whose readyTime sets the countdown; a time of 0 or less counts as 1
// second. The cancel button stays disabled until a tick allows it.
void BlueDiamondRaceWin::beganDig() {
    setDigging(true);
    // Who has tapped twice to begin does not want to stop.
    _btnCancel->setEnabled(false);
    _countdown->start(std::max(1, _race->readyTime));
}

void BlueDiamondRaceWin::cancelDig() {
    // The dig goes on until the answer comes: stopDigging ends it, goOnDigging takes the mark
    // back. If the time runs out before that, onTimeUp ends the dig without showing a reward.
    _isCancelling = true;
    dispatchEventWith("cancelDig");
}

void BlueDiamondRaceWin::onTimeUp() {
    if (!_isCancelling)
        return endDig();
    setDigging(false);
    dispatchEventWith("digEnded");
}

void BlueDiamondRaceWin::endDig() {
    // The countdown and the sapphires themselves tell the same.
    if (!_isDigging)
        return;
    // Comes before the event and the reward, so that the second of the two signals finds no dig
    // and the reward is shown once.
    setDigging(false);
    dispatchEventWith("digEnded");
    RewardListTip::show({}, {.sapphires = _race->bulePoint});
}

void BlueDiamondRaceWin::init() {
    setDigging(false);
    _log->stop();
}

// Leaves _isDigging as it is, so that a change of gold_ticket can still reach endDig. The
// remaining controls are put back by setDigging later, as in remove.
void BlueDiamondRaceWin::endRace() {
    _blueRuleWin->removeFromParent();
    _log->stop();
    if (_countdown)
        _countdown->stop();
}

void BlueDiamondRaceWin::remove() {
    endRace();
    setDigging(false);
}

// The ways out

void BlueDiamondRaceWin::onClose() {
    // Without a dig the window closes at once; otherwise the player is asked first, and nothing
    // changes unless he agrees.
    if (!_isDigging)
        return Window::onClose();
    const auto onAgreed = [this] {
        // The dig may have ended while the question was open.
        if (_isDigging && canCancel())
            dispatchEventWith("cancelDig");
        Window::onClose();
    };
    CustomAlert::ask(*this, text("onlineAct_digAlert"), {this, onAgreed});
}

bool BlueDiamondRaceWin::canCancel() const {
    // The same message begins a dig. Later it might reach the server after the end, and cost another attempt.
    constexpr int longestWay = 4;
    // With 5 seconds left he can still cancel, with 4 no longer.
    return _countdown->secondsLeft() > longestWay;
}

void BlueDiamondRaceWin::openShop() {
    if (_isDigging) {
        CustomAlert::show(text("onlineAct_digAlert2"));
        return;
    }
    ModuleEvents::GO_TO.send(CityKeys::shop);
    // The shop's view is looked up after the request to go there. If it is missing or is no
    // Window, the cast gives null and no tab is chosen.
    if (const Ref<Window> shop(dynamic_cast<Window*>(ModuleManager::getViewByName("shop"))); shop)
        shop->setTabIndex(sapphireTab);
}

}
