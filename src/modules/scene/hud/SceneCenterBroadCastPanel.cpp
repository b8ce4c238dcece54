/*
 * Queues texts and runs them from right to left through a clipped strip, one at a time. The front
 * of the queue is the text on screen and leaves the queue only when its tween completes. A size of
 * exactly one after a push therefore means that nothing was running, and the new text starts at
 * once. Texts that come before initialization just wait.
 */
#include "modules/scene/hud/SceneCenterBroadCastPanel.h"

#include "core/UpdateManager.h"
#include "ui/controls/Centering.h"
#include "ui/windows/Panel.h"

namespace game {

SceneCenterBroadCastPanel::SceneCenterBroadCastPanel() {
    setSize(480, 38);
}

void SceneCenterBroadCastPanel::initialize() {
    const auto background = make<Panel>();
    background->setSize(width(), height());
    addChild(background);
    _label = make<CustomLabel>(CustomLabel::FONT24);
    _label->setMarkup(true);
    // The text comes out from behind the frame instead of running over it.
    constexpr double frame = 5;
    const auto window = make<Container>();
    window->setClip({frame, 0, width() - 2 * frame, height()});
    window->addChild(_label);
    addChild(window);
    if (!_allMsgArray.empty())
        showFirst();
}

void SceneCenterBroadCastPanel::dispose() {
    UpdateManager::instance().remove(_run);
    Control::dispose();
}

void SceneCenterBroadCastPanel::addMsgToArray(const Value& text) {
    _allMsgArray.push_back(text.toText());
    if (_allMsgArray.size() == 1 && isInitialized())
        showFirst();
}

void SceneCenterBroadCastPanel::showFirst() {
    setVisible(true);
    _label->setText(_allMsgArray.front());
    // Width and height are read right below, so the label has to lay out the new text first.
    _label->validate();
    _label->setPosition(width(), centered(height(), _label->height()));
    // Long texts run faster, so that nobody waits for them for ever.
    _run = make<Tween>(_label, (_label->width() + 700) / 150);
    // A label 200 wide covers 680 in 900 / 150 = 6, one 800 wide covers 1280 in 10.
    _run->animate(property::x, -_label->width());
    _run->onComplete({this, &SceneCenterBroadCastPanel::showNext});
    UpdateManager::instance().add(_run);
}

void SceneCenterBroadCastPanel::showNext() {
    _allMsgArray.pop_front();
    if (_allMsgArray.empty())
        setVisible(false);
    else
        showFirst();
}

}
