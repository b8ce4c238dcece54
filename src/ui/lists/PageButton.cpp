/*
 * Turns pages of a list by tap or by holding. A press starts a repeating call; releasing it turns
 * a page only if that call has not yet done so. The list's scroll events keep the button's enabled
 * state in step with the page.
 */
#include "ui/lists/PageButton.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "ui/controls/Centering.h"

namespace game {

PageButton::PageButton(Ref<List> list, Direction direction, Ref<CardSetPagePanel> panel)
    : _list(std::move(list)), _direction(direction), _panel(std::move(panel)) {
    const std::string name = direction == Direction::Back ? "cardset/page-up-" : "cardset/page-down-";
    const auto skin = [&](const char* state) { return getTexture(name + state + "-skin", "modulesUI"); };
    setSkin(skin("up"));
    setSkin(skin("down"), ButtonState::Down);
    setSkin(skin("disabled"), ButtonState::Disabled);
    setMinTouchSize(0, 80);
    addEventListener(TouchEvent::type, this, &PageButton::onPageTouch);
    _list->addEventListener("scroll", this, &PageButton::update);
}

void PageButton::initialize() {
    CustomButton::initialize();
    update();
}

void PageButton::onRemovedFromStage() {
    CustomButton::onRemovedFromStage();
    // The end of the touch may not reach a button that has left the stage, and the repeating call
    // would go on turning pages.
    letGo();
}

void PageButton::update() {
    // Page indices start at 0, so with 4 pages the forward button is disabled at index 3.
    const int last = _direction == Direction::Back ? 0 : _list->pageCount() - 1;
    setEnabled(_list->pageIndex() != last);
}

void PageButton::turnPage() {
    _list->turnToPage(_list->pageIndex() + (_direction == Direction::Back ? -1 : 1), TURN_TIME);
}

void PageButton::onPageTouch(TouchEvent& event) {
    if (event.touch.phase == TouchPhase::Began && isEnabled()) {
        _hasTurned = false;
        _repeat = UpdateManager::instance().repeatCall(Callback<>(this, &PageButton::onHold), REPEAT_TIME);
    }
    if (event.touch.phase != TouchPhase::Ended || !_repeat)
        return;
    // A short tap turns one page here. A press of one second has turned two, at 0.4 and 0.8, and
    // its release adds none.
    if (!_hasTurned)
        turnPage();
    letGo();
}

void PageButton::onHold() {
    _hasTurned = true;
    turnPage();
    if (!_panel || !_list->parent())
        return;
    _panel->setData(_list->pageIndex() + 1);
    centerIn(*_panel, _list->bounds());
    // The panel joins the list's parent because the list's bounds are used to place it.
    _list->parent()->addChild(_panel);
}

void PageButton::letGo() {
    if (!_repeat)
        return;
    UpdateManager::instance().remove(std::exchange(_repeat, nullptr));
    if (_panel)
        _panel->removeFromParent();
}

}
