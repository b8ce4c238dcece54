#include "modules/scene/hud/SceneCenterBroadCastPanel.h"

#include "core/UpdateManager.h"
#include "ui/controls/Centering.h"
#include "ui/windows/Panel.h"

namespace game {

SceneCenterBroadCastPanel::SceneCenterBroadCastPanel() {
    setSize(480, 38);
    setClip({0, 0, width(), height()});
}

void SceneCenterBroadCastPanel::initialize() {
    const auto background = make<Panel>();
    background->setSize(width(), height());
    addChild(background);
    _label = make<CustomLabel>(CustomLabel::FONT24);
    _label->setMarkup(true);
    addChild(_label);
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
    _label->validate();
    _label->setPosition(width(), centered(height(), _label->height()));
    // Long texts run faster, so that nobody waits for them for ever.
    _run = make<Tween>(_label, (_label->width() + 700) / 150);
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
