/*
 * Lays out one hint in two columns, the picture on the left and two centred lines of text on the
 * right. The invitation never changes and is placed once; picture and description are replaced in
 * draw() after new data has arrived.
 */
#include "ui/hud/ScrollTipContains.h"

#include "ui/controls/Centering.h"

namespace game {

namespace {

constexpr double iconColumn = 85;
constexpr double textColumn = 250;

}

ScrollTipContains::ScrollTipContains() {
    setSize(350, 80);
    setQuickHitArea(true);
}

void ScrollTipContains::setData(Ref<ScrollTipData> data) {
    if (_data == data)
        return;
    _data = std::move(data);
    invalidate(Invalid::Data);
}

void ScrollTipContains::initialize() {
    _icon = make<Image>();
    addChild(_icon);
    _text = make<CustomLabel>(CustomLabel::FONT24);
    _text->setY(12);
    addChild(_text);
    _invitation = make<CustomLabel>();
    _invitation->setTextFormat(20, 0x00FF00);
    _invitation->setText(text("dianji"));
    _invitation->setY(44);
    addChild(_invitation);
    centerAcross(*_invitation, textColumn, iconColumn);
}

void ScrollTipContains::draw() {
    if (!isInvalid(Invalid::Data) || !_data)
        return;
    _icon->setTexture(getTexture("tip/" + _data->name, "scene"));
    // Pictures may differ in size, so the new one's size is taken before it is centred.
    _icon->readjustSize();
    centerIn(*_icon, {0, 0, iconColumn, height()});
    _text->setText(_data->desc);
    centerAcross(*_text, textColumn, iconColumn);
}

}
