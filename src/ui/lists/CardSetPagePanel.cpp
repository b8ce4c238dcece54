/*
 * Shows a page number centred in a square panel. Setting a new number only marks the data as
 * invalid; draw() then writes and centres it.
 */
#include "ui/lists/CardSetPagePanel.h"

#include "ui/controls/Centering.h"

namespace game {

CardSetPagePanel::CardSetPagePanel() : Panel(PANEL_TWO) {
    setSize(250, 250);
    setTouchable(false);
}

void CardSetPagePanel::setData(int page) {
    if (_data == page)
        return;
    _data = page;
    invalidate(Invalid::Data);
}

void CardSetPagePanel::initialize() {
    _lblPage = make<CustomLabel>();
    _lblPage->setTextFormat(100, 0xFFFFFF, {.bold = true});
    addChild(_lblPage);
}

void CardSetPagePanel::draw() {
    Panel::draw();
    if (_data == 0)
        return;
    _lblPage->setText(std::to_string(_data));
    // Centring needs the size of the new text.
    _lblPage->validate();
    centerIn(*_lblPage, {0, 0, width(), height()});
}

}
