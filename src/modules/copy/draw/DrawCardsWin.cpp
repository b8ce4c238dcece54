/*
 * Leads the player through the draw: a countdown, the dealing, a timed choice of cards and the
 * turning up at the end. setData keeps a new result until the next draw pass, where begin starts
 * the countdown. From there tick and the table's events move the window from phase to phase, and
 * setPhase keeps the timer and the close button in step. Taps become requests for others to send,
 * and the counters go down when the table reports a draw, not when the card is tapped.
 */
#include "modules/copy/draw/DrawCardsWin.h"

#include "core/UpdateManager.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr int leadInSeconds = 5;
constexpr double margin = 40;
constexpr double top = 22;

}

void DrawCardsWin::initialize() {
    Window::initialize();
    put(*this, _board, centered(width(), DrawCardsListCanvas::WIDTH), 104);
    _board->addEventListener("startDrawCards", this, &DrawCardsWin::startDrawing);
    _board->addEventListener("playerDrawCard", this, &DrawCardsWin::onCard);
    _board->addEventListener("drawCardSuccess", this, &DrawCardsWin::onDrawn);
    _board->addEventListener("drawCardsEnd", this, [this] { setPhase(Phase::Over); });

    const auto addLabel = [this](double x, double y) {
        return put(*this, make<CustomLabel>(CustomLabel::FONT24), x, y);
    };
    _time = addLabel(margin, top - 10);
    _time->setMarkup(true);
    _free = addLabel(0, top);
    _paid = addLabel(0, top);
    _bonus = addLabel(margin, 68);
    _silver = putPicture(*this, "silver-icon", "scene", 0, 68);
    _silver->setVisible(false);
}

// The timer runs only while seconds are counted. In Dealing the table sets the pace, and its
// events end the phase.
void DrawCardsWin::setPhase(Phase phase) {
    _phase = phase;
    FeatureLinks::current().isDrawingCards = phase != Phase::Over;
    closeButton()->setVisible(phase == Phase::Over);
    if (phase == Phase::LeadIn || phase == Phase::Drawing)
        UpdateManager::instance().addTimerHandler({this, &DrawCardsWin::tick});
    else
        UpdateManager::instance().removeTimerHandler({this, &DrawCardsWin::tick});
}

void DrawCardsWin::setData(const Ref<CardRollVO>& roll, std::int32_t roomId) {
    // The same record again is ignored, so a draw that has begun or ended does not start anew.
    if (!roll || roll == _data)
        return;
    _data = roll;
    _roomId = roomId;
    _isNew = true;
    invalidate(Invalid::Data);
}

void DrawCardsWin::draw() {
    Window::draw();
    // begin writes to labels that initialize makes, so it waits for this pass. Clearing the flag
    // keeps later redraws from starting the draw again.
    if (std::exchange(_isNew, false))
        begin();
}

void DrawCardsWin::begin() {
    _board->listData(_data->unitRolls);
    _count = leadInSeconds;
    _bonus->setText({});
    _silver->setVisible(false);
    showCounters();
    showLeadIn();
    setPhase(Phase::LeadIn);
}

void DrawCardsWin::showCounters() {
    _free->setText(text("mianfeifanpai") + "  " + std::to_string(_data->freeTimes));
    centerAcross(*_free, width());
    _paid->setText(text("jinbifanpai") + "  " + std::to_string(_data->goldTimes));
    // The width is needed at once, and without this it could still be that of the old text.
    _paid->validate();
    _paid->setX(width() - 80 - _paid->width());
}

void DrawCardsWin::showLeadIn() {
    // The places in the text are for marks that other screens need.
    _time->setText("<font size='40'>" + std::to_string(_count) + "</font>" + text("copy_kaishifanpai", "", ""));
}

void DrawCardsWin::tick() {
    if (_phase == Phase::LeadIn) {
        // From 5, ticks of one second show 4, 3, 2, 1 and 0, and the sixth starts the dealing.
        _count -= Timer::tickCount();
        if (_count < 0)
            return startDealing();
        return showLeadIn();
    }
    // The time is counted down in the record itself, and stands still while the cards are dealt.
    _data->openTime -= Timer::tickCount();
    if (_data->openTime < 0)
        return stopDrawing();
    _time->setText("<font size='40'>" + std::to_string(_data->openTime) + "</font>");
}

void DrawCardsWin::startDealing() {
    setPhase(Phase::Dealing);
    _time->setText({});
    if (_data->silver_extra != 0) {
        _bonus->setText(text("copy_zuduiewaijiangli") + std::to_string(_data->silver_extra));
        _bonus->validate();
        _silver->setX(_bonus->x() + _bonus->width() + 6);
        _silver->setVisible(true);
    }
    _board->animationCards();
}

void DrawCardsWin::startDrawing() {
    _time->setText("<font size='40'>" + std::to_string(_data->openTime) + "</font>");
    // This has to come before showPrices, which does nothing in other phases.
    setPhase(Phase::Drawing);
    showPrices();
}

void DrawCardsWin::stopDrawing() {
    // Dealing serves here as a second wait: the ticks stop, and the player cannot close the window
    // until the table sends "drawCardsEnd".
    setPhase(Phase::Dealing);
    _board->autoDrawCards(_roomId);
}

void DrawCardsWin::showPrices() {
    if (_phase == Phase::Drawing && _data->freeTimes == 0)
        _board->setGoldDrawCard(_data->goldTimes > 0 ? _data->openGold : 0);
}

void DrawCardsWin::onCard(std::int32_t card) {
    const Value request = Value::dictionary({{"x_pos", card}, {"x_key", _data->awardKey}});
    // Free draws are used up first. Their request names the player's own reward, while a paid one
    // names just the card and leaves the reward to the answer.
    if (_data->freeTimes > 0) {
        const UnitRollVO* const reward = _board->rewardOf(DataManager::userData->playerName);
        if (!reward)
            return;
        request.asDictionary()->set("x_id", reward->id);
        _board->ask(card, false);
        dispatchEventWith("openFreeCard", request);
    } else if (_data->goldTimes > 0) {
        _board->ask(card, true);
        dispatchEventWith("openGoldCard", request);
    }
}

void DrawCardsWin::resetDrawCard(int card) {
    _board->resetDrawCard(card);
}

void DrawCardsWin::drawCard(const Ref<RoomAction>& action) {
    if (_phase != Phase::Over)
        _board->drawCard(action);
}

void DrawCardsWin::onDrawn(const std::string& userName) {
    if (_data->openTime == 0 || userName != DataManager::userData->playerName)
        return;
    std::int32_t& left = _data->freeTimes > 0 ? _data->freeTimes : _data->goldTimes;
    // With 1 free and 2 paid draws, the player's first draw leaves 0 and 2 and brings up the
    // prices; the second leaves 0 and 1.
    left = std::max(0, left - 1);
    showCounters();
    showPrices();
}

void DrawCardsWin::onClose() {
    removeFromParent();
    dispatchEventWith("Close");
}

void DrawCardsWin::onRemovedFromStage() {
    if (_phase != Phase::Over) {
        // Leaving halfway has to take the tick handler off, or the countdown would go on.
        setPhase(Phase::Over);
        _time->setText({});
    }
    _board->clear();
    Window::onRemovedFromStage();
}

void DrawCardsWin::dispose() {
    // The handler points to this window, so the manager must drop it first.
    UpdateManager::instance().removeTimerHandler({this, &DrawCardsWin::tick});
    Window::dispose();
}

}
