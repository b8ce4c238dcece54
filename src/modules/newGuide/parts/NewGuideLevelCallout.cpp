/*
 * Sizes a speech bubble around a text and a picture below it. setData() only stores the text and
 * marks it invalid; draw() then does the whole layout.
 */
#include "modules/newGuide/parts/NewGuideLevelCallout.h"

#include "core/UpdateManager.h"
#include "ui/controls/Parts.h"
#include "ui/hud/NewGuideTalkCallout.h"

namespace game {

namespace {

constexpr double padding = 25;
constexpr double lineWidth = 240;
constexpr double arrowTop = -5;

}

void NewGuideLevelCallout::initialize() {
    setTouchable(false);
    _imgCallout = put(*this, NewGuideTalkCallout::createBubble(), NewGuideTalkCallout::POINTER_WIDTH, 0);
    _imgArrow = putPicture(*this, "callout-arrow", "guide", 0, arrowTop);
    _imgCourse = putPicture(*this, "card-level", "guide");
    _lblDesc = putLabel(*this, {21, NewGuideTalkCallout::INK}, "", 0, 0, lineWidth);
}

void NewGuideLevelCallout::setData(std::string text) {
    if (_data == text)
        return;
    _data = std::move(text);
    invalidate(Invalid::Data);
}

void NewGuideLevelCallout::draw() {
    if (!isInvalid(Invalid::Data))
        return;
    _lblDesc->setText(_data);
    // Brings the label up to date first, because its height and width determine everything below.
    _lblDesc->validate();
    // The 60 is the padding above and below plus the gap of 10 between text and picture: 25 + 10 +
    // 25.
    const double height = _lblDesc->height() + _imgCourse->height() + 60;
    _imgCallout->setSize(std::max(_imgCourse->width(), _lblDesc->width()) + 2 * padding, height);
    // Centres the bubble on the arrow: with an arrow 40 high and a bubble 200 high, y is -5 + (40
    // - 200) / 2 = -85.
    _imgCallout->setY(arrowTop + (_imgArrow->height() - height) / 2);
    _lblDesc->setPosition(_imgCallout->x() + padding, _imgCallout->y() + padding);
    _imgCourse->setPosition(_lblDesc->x(), _lblDesc->y() + _lblDesc->height() + 10);
}

void NewGuideLevelCallout::show() {
    setAlpha(0);
    const auto fade = make<Tween>(this, 0.3);
    fade->animate(property::alpha, 1);
    UpdateManager::instance().add(fade);
}

}
