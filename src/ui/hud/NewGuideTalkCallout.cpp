/*
 * Shows a speaker's portrait, a bubble that fits its text, and a pointer between them. The setters
 * only mark what is stale; draw then fills in the talk and arranges the parts from their measured
 * sizes. Showing validates first, because the place on screen depends on the total width, and then
 * slides the whole in before the bubble appears.
 */
#include "ui/hud/NewGuideTalkCallout.h"

#include "core/GameConfig.h"
#include "core/UpdateManager.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

constexpr double headWidth = 224;
constexpr double headHeight = 280;
// The pointer stays at this height, and the bubble is fitted around it.
constexpr double pointerTop = 180;
constexpr double padding = 20;
constexpr double lineWidth = 370;

}

// The grid lets the middle of the panel stretch while its corners keep their size.
Ref<SlicedImage> NewGuideTalkCallout::createBubble() {
    const Ref<Texture> panel = getTexture("callout-panel", "guide");
    return make<SlicedImage>(SlicedTexture::grid(panel, {20, 20, 46, 44}));
}

void NewGuideTalkCallout::initialize() {
    _imgHead = put(*this, make<Image>(), 0, 0);
    // The bubble and all that is in it have a container of their own, so that they can fade in
    // after the portrait.
    _callout = make<Container>();
    addChild(_callout);
    _imgCallout = put(*_callout, createBubble(), 0, 0);
    _imgArrow = putPicture(*_callout, "callout-arrow", "guide", 0, pointerTop);
    _imgCourse = put(*_callout, make<Image>(), 0, 0);

    const auto addLabel = [this](int size, std::uint32_t color) {
        const auto label = make<CustomLabel>();
        _callout->addChild(label);
        label->setTextFormat(size, color);
        return label;
    };
    _lblName = addLabel(21, 0x8A3A14);
    _lblContent = addLabel(21, INK);
    _lblContent->setMarkup(true);
    _lblContent->setWordWrap(true);
    _lblContent->setMaxSize(lineWidth, headHeight);
    _lblGoOn = addLabel(18, 0x8A6A44);
    _lblGoOn->setText(text("guide-jixu"));
}

void NewGuideTalkCallout::setDirection(Direction direction) {
    // Stores the new direction and compares the old one with it in a single step.
    if (std::exchange(_direction, direction) != direction)
        invalidate(Invalid::Layout);
}

void NewGuideTalkCallout::setData(Talk talk) {
    _data = std::move(talk);
    invalidate(Invalid::Data);
}

void NewGuideTalkCallout::draw() {
    // Until a talk with a portrait number is set, there is nothing to lay out.
    if (_data.headID == 0)
        return;
    if (isInvalid(Invalid::Data))
        commitTalk();
    // New words change the size of the bubble, so they need a new arrangement just as a new
    // direction does.
    if (isInvalid(Invalid::Data) || isInvalid(Invalid::Layout))
        arrange();
}

void NewGuideTalkCallout::commitTalk() {
    ResourceManager& assets = ResourceManager::instance();
    _imgHead->setTexture(assets.getTexture("head" + std::to_string(_data.headID), "guide"));
    _imgHead->setSize(headWidth, headHeight);
    _lblName->setText(_data.name);
    _lblContent->setText(_data.talk);
    const bool hasCourse = !_data.courseID.empty();
    _imgCourse->setVisible(hasCourse);
    if (hasCourse) {
        _imgCourse->setTexture(assets.getTexture("course" + _data.courseID, "guide"));
        _imgCourse->readjustSize();
    }
    // Their sizes are read in arrange and have to belong to the new text by then.
    for (const Ref<CustomLabel>& label : {_lblName, _lblContent, _lblGoOn})
        label->validate();
}

void NewGuideTalkCallout::arrange() {
    const bool hasCourse = _imgCourse->isVisible();
    const double widest =
        std::max({_lblName->width(), _lblContent->width(), hasCourse ? _imgCourse->width() : _lblGoOn->width()});
    // With labels 80, 300 and 90 wide the bubble is 300 + 40 = 340 wide. A content 60 high makes
    // it 160 high, or 290 with a course picture of 120. With a pointer 30 high the first starts at
    // y 115; the second starts at -10, so it ends level with the portrait and rises above it.
    const double width = widest + 2 * padding;
    const double height = _lblContent->height() + (hasCourse ? _imgCourse->height() + 110 : 100);
    const double x = _direction == DIR_LEFT ? POINTER_WIDTH : 0;
    // Around the pointer, but never below the portrait.
    const double y = std::min(headHeight - height, pointerTop + (_imgArrow->height() - height) / 2);
    _imgCallout->setSize(width, height);
    _imgCallout->setPosition(x, y);
    _lblName->setPosition(x + padding, y + padding);
    // Leaves room for the name. A course picture comes next and pushes the content down.
    double line = _lblName->y() + 35;
    if (hasCourse) {
        _imgCourse->setPosition(x + padding, line);
        line += _imgCourse->height() + 10;
    }
    _lblContent->setPosition(x + padding, line);
    _lblGoOn->setPosition(x + width - _lblGoOn->width() - 25, y + height - _lblGoOn->height() - 15);

    // For a bubble 340 wide this is 373, and the whole is 597 wide. Speaking from the left, the
    // portrait fills 0 to 224 and the bubble starts at 257, past the strip for the pointer.
    const double beyond = width + POINTER_WIDTH;
    _callout->setX(_direction == DIR_LEFT ? headWidth : 0);
    // Whoever speaks looks at what is said.
    _imgHead->setScaleX(std::copysign(_imgHead->scaleX(), _direction));
    // A mirrored picture reaches to the left of its x, so on the right this is its outer edge, 597
    // in that example.
    _imgHead->setX(_direction == DIR_LEFT ? 0 : beyond + headWidth);
    _imgArrow->setScaleX(_direction);
    _imgArrow->setX(_direction == DIR_LEFT ? 0 : beyond);
    setMeasuredSize(headWidth + beyond, headHeight);
}

void NewGuideTalkCallout::show(bool isCenter) {
    validate();
    // The x at which the right edge meets that of the screen. With a game width of 960 and a width
    // of 597 it is 363; a centred left speaker stands at 181, cut to a whole number.
    const double room = GameConfig::gameWidth - width();
    double end = _direction == DIR_LEFT ? 0 : room;
    if (_direction == DIR_LEFT && isCenter)
        end = static_cast<int>(room / 2);
    if (isVisible())
        return setX(end);
    setVisible(true);
    // Starts one portrait's width further out than its place at the side.
    setX(_direction == DIR_LEFT ? -headWidth : room + headWidth);
    setAlpha(0);
    _callout->setAlpha(0);
    // Hiding does not stop the tween, so an earlier one could still be running and pull at the
    // same values.
    UpdateManager::instance().remove(_tween);
    _tween = make<Tween>(this, 0.4, transition::easeOutBack);
    _tween->animate(property::alpha, 1)->animate(property::x, end);
    const auto speak = make<Tween>(_callout, 0.3);
    speak->animate(property::alpha, 1);
    // The bubble fades in only once the portrait has arrived: 0.4 s and then 0.3 s.
    _tween->setNext(speak);
    UpdateManager::instance().add(_tween);
}

}
