/*
 * Lets the player choose one run or five, previews what they bring and sends the number off as an
 * event. The reward data holds the amounts of a single run, and draw multiplies them anew when the
 * data or the choice changes. On begin, reward and number are kept aside; changeAwardInfoText
 * later lists the result from these and not from what the window shows by then.
 */
#include "modules/map/stage/QuickFightWin.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/records/Awards.h"
#include "modules/map/stage/MapAwardItemRenderer.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/windows/Panel.h"

namespace game {

namespace {

constexpr double left = 30;
constexpr double secondsUntilReward = 0.5;

// Experience and silver as awards for a list: 120 experience and 5 runs give 600. New awards are
// made on each call, so the reward data keeps its amounts of one run.
std::vector<Ref<BaseAwardData>> amountsOf(const QuickRewardListData& reward, int runs) {
    std::vector<Ref<BaseAwardData>> awards;
    for (const auto& [type, amount] : {std::pair("E", reward.exp), {"S", reward.silver}}) {
        awards.push_back(make<BaseAwardData>());
        awards.back()->type = type;
        awards.back()->num = amount * runs;
    }
    return awards;
}

}

void QuickFightWin::initialize() {
    Popup::initialize();
    const auto addText = [this](const char* key, double y, const char* style) {
        const auto label = put(*this, make<CustomLabel>(style), left + 12, y);
        label->setText(text(key));
        return label;
    };
    const auto addPanel = [this](double y, double height) {
        put(*this, make<Panel>(Panel::PANEL_TWO), {left, y, width() - 2 * left, height});
    };
    centerAcross(*addText("map_quickFight", 20, CustomLabel::FONT32_BOLD), width());

    addPanel(72, 106);
    addText("map_fightNum", 82, CustomLabel::FONT20);
    // The order counts: chosenRuns takes index 1 for five runs and anything else for one.
    _runs->add(addChoice("map_checkOne1", left + 12));
    _runs->add(addChoice("map_checkFive1", width() / 2 + 4));
    _runs->addEventListener("change", this, [this] { invalidate(Invalid::Data); });

    addPanel(190, 214);
    addText("map_predictAward", 200, CustomLabel::FONT20);
    _awards = put(*this, MapAwardItemRenderer::createList(width() - 2 * left - 24), left + 12, 240);

    _btnBegin = putButton(*this, CustomButton::RED48, text("map_start"), {this, &QuickFightWin::begin});
    _btnBegin->setWidth(160);
    _btnBegin->setPosition((width() - 160) / 2, 424);
}

Ref<CheckBox> QuickFightWin::addChoice(const char* key, double x) {
    const auto choice = put(*this, make<CheckBox>(), x, 124);
    choice->setFormat(textFormat(20));
    choice->setLabelMarkup(true);
    choice->setLabel(text(key, "<font color='#FFC93C'>", "</font><font color='#FFF3C4'>  ", "</font>"));
    choice->setMinTouchSize(200, 48);
    return choice;
}

// Touches no control, so it may come before initialize; draw picks the reward up later.
void QuickFightWin::setData(const Ref<QuickRewardListData>& reward) {
    _reward = reward;
    invalidate(Invalid::Data);
}

void QuickFightWin::draw() {
    Popup::draw();
    if (!_reward || !isInvalid(Invalid::Data))
        return;
    _awards->setDataProvider(make<Collection>(amountsOf(*_reward, chosenRuns())));
}

// Both are fixed before the event goes out, because a listener may answer or bring new data at
// once.
void QuickFightWin::begin() {
    _confirmedReward = _reward;
    _confirmedRuns = chosenRuns();
    dispatchEventWith("quickFightEvent", _confirmedRuns);
}

void QuickFightWin::changeAwardInfoText() {
    // No sweep with a known reward has been started here, so there is nothing to list.
    if (!_confirmedReward)
        return;
    // The button rests for the same half second that the list takes to appear, so a hasty second
    // tap does not start another sweep.
    _btnBegin->setEnabled(false);
    UpdateManager::instance().delayCall({this, [this] { _btnBegin->setEnabled(true); }}, secondsUntilReward);
    showReward();
}

void QuickFightWin::showReward() {
    std::vector<Ref<BaseAwardData>> awards = amountsOf(*_confirmedReward, _confirmedRuns);
    awards.insert(awards.end(), _confirmedReward->prestige.begin(), _confirmedReward->prestige.end());
    RewardListTip::show(awards);
    // The news of a new level comes right behind the answer. Its celebration waits for a list that is open.
    if (RewardListTip* const list = RewardListTip::shown())
        list->appearAfter(secondsUntilReward);
}

}
