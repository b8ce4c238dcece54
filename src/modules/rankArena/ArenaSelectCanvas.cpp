/*
 * Offers two arenas side by side, each with a picture, a caption and a button that sends a
 * bubbling event. The encounter arena's button also follows the server's reply, which setAcData()
 * takes in. That call starts a countdown on the shared timer, and its end is reported so that the
 * server can be asked again.
 */
#include "modules/rankArena/ArenaSelectCanvas.h"

#include "core/GameConfig.h"
#include "core/UpdateManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/CustomLabel.h"
#include "ui/controls/Parts.h"

namespace game {

void ArenaSelectCanvas::initialize() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
    putCenteredPicture(*this, "title/arena", "modulesUI", 13);
    addArena(34, "arena/rank-bg", "rank_paiwei", "enterRankArena");
    _btnEncounter = addArena(490, "arena/encounter-bg", "rank_dazhenren", "enterArena");
}

// The button keeps the pointer to the event's name for later clicks, so it must outlive the
// button, as a string literal does.
Ref<CustomButton> ArenaSelectCanvas::addArena(double x, const char* picture, const char* caption, const char* event) {
    const Ref<Image> scene = putPicture(*this, picture, "modulesUI2", x, 90);
    const auto label = make<CustomLabel>(CustomLabel::FONT24);
    label->setText(text(caption));
    addChild(label);
    fitIn(*label, {x, 446, scene->width(), 40});
    const auto button = putButton(*this, CustomButton::BLUE48, text("rank_jinru"),
                                  {this, [this, event] { dispatchEventWith(event, true); }});
    button->setName(event);
    button->setWidth(240);
    button->setPosition(x + centered(scene->width(), 240), 506);
    return button;
}

void ArenaSelectCanvas::setAcData(const ActionResult& encounter) {
    _secondsLeft = encounter.cold_time;
    // Locked means refused with a level to reach; the button then names that level. A refusal with
    // level 0 leaves it enabled.
    const bool isLocked = !encounter.isSuccess() && encounter.level > 0;
    _btnEncounter->setEnabled(!isLocked);
    _btnEncounter->setLabel(isLocked ? text("rank_jijinru") + std::to_string(encounter.level) : text("rank_jinru"));
    if (!isLocked)
        UpdateManager::instance().addTimerHandler({this, &ArenaSelectCanvas::countDown});
}

void ArenaSelectCanvas::stopTime() {
    UpdateManager::instance().removeTimerHandler({this, &ArenaSelectCanvas::countDown});
}

void ArenaSelectCanvas::countDown() {
    // True if time was left before this tick. A reply with 0 seconds thus stops the timer
    // silently; otherwise each such reply would lead to another request.
    const bool wasClosed = _secondsLeft > 0;
    // A tick may count for more than one second: 2 left minus 3 gives -1, which ends the countdown
    // just like 0.
    _secondsLeft -= Timer::tickCount();
    if (_secondsLeft > 0)
        return;
    stopTime();
    if (wasClosed)
        dispatchEventWith("arenaTimeOut", true);
}

}
