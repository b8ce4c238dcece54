/*
 * A button that shows a skin, an icon and a label chosen by its state, and turns touches into
 * events. Setters store a change and invalidate; drawing then picks the parts for the current
 * state, measures them and places them, in that order. One touch is followed from its beginning by
 * its id, and it drives the pressed state, the delayed hold and the final tap. Whatever interrupts
 * that touch goes through `forgetTouch`, so a later release of it has no effect.
 */
#include "engine/controls/Button.h"

#include "engine/display/Stage.h"

namespace engine {

namespace {

/// Puts `next` in the place of the part shown until now.
void exchangePart(Container& owner, Ref<DisplayObject>& shown, DisplayObject* next, std::size_t index) {
    if (shown == next)
        return;
    // The part may have been given to another parent since it was shown; then it is no longer this
    // owner's to remove.
    if (shown && shown->parent() == &owner)
        owner.removeChild(shown);
    shown = next;
    if (next)
        owner.addChildAt(next, index);
}

Point sizeOf(const Ref<DisplayObject>& part) {
    if (!part)
        return {};
    // A control may set its size only when it draws, as `Button` does in `measure`, so it is
    // brought up to date before being asked.
    if (auto* control = dynamic_cast<Control*>(part.get()))
        control->validate();
    return {part->width(), part->height()};
}

}

Button::Button(std::string label) : _label(make<TextView>(std::move(label))) {
    setQuickHitArea(true);
    addChild(_label);
    addEventListener(TouchEvent::type, this, &Button::onTouch);
    // When something else takes over the touch, the press is dropped and its end no longer counts
    // as a tap.
    addEventListener(touchTaken, this, &Button::forgetTouch);
}

Button::~Button() {
    // The pending call was made with `this` and must not stay in the clock after the button is
    // gone.
    if (_holdCall)
        Clock::main().remove(_holdCall);
}

void Button::setLabel(std::string label) {
    if (_label->text() == label)
        return;
    _label->setText(std::move(label));
    invalidate(Invalid::Data);
}

void Button::setLabelMarkup(bool markup) {
    if (_label->isMarkup() == markup)
        return;
    _label->setMarkup(markup);
    invalidate(Invalid::Data);
}

void Button::setLabelWrap(bool wrap) {
    if (_labelWrap == wrap)
        return;
    _labelWrap = wrap;
    invalidate(Invalid::Layout);
}

void Button::setFormat(Ref<TextFormat> format, ButtonState state) {
    if (_formats.set(state, std::move(format)))
        invalidate(Invalid::Styles);
}

void Button::setLabelOffset(double x, double y) {
    if (_labelOffset == Point{x, y})
        return;
    _labelOffset = {x, y};
    invalidate(Invalid::Layout);
}

void Button::setSkin(Skin skin, ButtonState state) {
    if (_skins.set(state, std::move(skin)))
        invalidate(Invalid::Styles);
}

void Button::setIcon(Skin icon, ButtonState state) {
    if (_icons.set(state, std::move(icon)))
        invalidate(Invalid::Styles);
}

void Button::setIconPosition(IconPosition position) {
    if (_iconPosition == position)
        return;
    _iconPosition = position;
    invalidate(Invalid::Layout);
}

void Button::setIconOffset(double x, double y) {
    if (_iconOffset == Point{x, y})
        return;
    _iconOffset = {x, y};
    invalidate(Invalid::Layout);
}

void Button::setPadding(const Padding& padding) {
    if (_padding == padding)
        return;
    _padding = padding;
    invalidate(Invalid::Layout);
}

void Button::setGap(double gap) {
    if (_gap == gap)
        return;
    _gap = gap;
    invalidate(Invalid::Layout);
}

void Button::setAlign(TextAlign horizontal, VerticalAlign vertical) {
    if (_horizontalAlign == horizontal && _verticalAlign == vertical)
        return;
    _horizontalAlign = horizontal;
    _verticalAlign = vertical;
    invalidate(Invalid::Layout);
}

ButtonState Button::state() const {
    using enum ButtonState;
    // Disabled wins over pressed, and selection picks the matching variant: a selected button
    // under a finger is SelectedDown.
    if (!isEnabled())
        return _selected ? SelectedDisabled : Disabled;
    if (_pressed)
        return _selected ? SelectedDown : Down;
    return _selected ? SelectedUp : Up;
}

void Button::setEnabled(bool enabled) {
    if (isEnabled() == enabled)
        return;
    Control::setEnabled(enabled);
    // Drops a touch in progress, so that lifting the finger does not trigger a button disabled
    // meanwhile. This reports a new state only if the button was pressed, hence the call that
    // follows.
    forgetTouch();
    stateChanged();
}

void Button::setSelected(bool selected) {
    if (_selected == selected)
        return;
    _selected = selected;
    invalidate(Invalid::Selected);
    stateChanged();
    // Sent last, so listeners already see the new selection. Selecting from code sends it as well
    // as a tap.
    dispatchEventWith("change");
}

void Button::setPressed(bool pressed) {
    if (_pressed == pressed)
        return;
    _pressed = pressed;
    stateChanged();
}

void Button::stateChanged() {
    invalidate(Invalid::State);
}

void Button::onTouch(TouchEvent& event) {
    const Touch& touch = event.touch;
    if (touch.phase == TouchPhase::Began && isEnabled()) {
        _touchId = touch.id;
        setPressed(true);
        if (_holdTime > 0)
            _holdCall = Clock::main().delayCall({this, &Button::onHold}, _holdTime);
        return;
    }
    // An empty `_touchId` matches no touch, so one that began elsewhere or was forgotten is
    // ignored.
    if (_touchId != touch.id)
        return;
    // Sliding off releases the button without giving up the touch; sliding back presses it again.
    const bool isOn = isUnder(touch);
    if (touch.phase != TouchPhase::Ended)
        return setPressed(isOn);
    // Read before `forgetTouch` clears it. Forgetting comes before the tap so that listeners find
    // the button released.
    const bool wasHeld = _held;
    forgetTouch();
    if (isOn && !wasHeld)
        onTap();
}

void Button::onTap() {
    // A listener of "change" or "triggered" may drop the last other reference to this button; this
    // one keeps it alive until both are sent.
    const Ref<Button> keepAlive(this);
    // A selected button that may not be deselected stays selected, yet still sends "triggered".
    if (_toggle && (_deselectable || !_selected))
        setSelected(!_selected);
    dispatchEventWith("triggered");
}

void Button::onHold() {
    // The finger may have slid off when the time is up; then there is no hold, and sliding back
    // does not start another.
    if (!_pressed)
        return;
    // Set before the event, and it keeps the release that follows from counting as a tap.
    _held = true;
    dispatchEventWith("hold");
}

void Button::forgetTouch() {
    _touchId.reset();
    _held = false;
    if (_holdCall)
        Clock::main().remove(std::exchange(_holdCall, nullptr));
    setPressed(false);
}

void Button::onRemovedFromStage() {
    // Without this, a button taken away under a finger would still be pressed when it is shown
    // again.
    forgetTouch();
    Control::onRemovedFromStage();
}

void Button::draw() {
    // Measuring needs the icon and text format of the current state, and the layout needs the size
    // that measuring sets.
    showParts();
    measure();
    layOut();
}

void Button::showParts() {
    // The skin goes to the very back and the icon directly in front of it, which leaves the label
    // on top.
    exchangePart(*this, _shownSkin, _skins.get(state()).get(), 0);
    exchangePart(*this, _shownIcon, _icons.get(state()).get(), _shownSkin ? 1 : 0);
    _label->setFormat(_formats.get(state()));
    _label->setVisible(!label().empty());
}

void Button::measure() {
    const Point icon = sizeOf(_shownIcon);
    // A gap that is not finite means "push icon and text apart". The space for that is known only
    // at layout, so it adds nothing to the natural size.
    const double gap = std::isfinite(_gap) ? _gap : 0;
    const bool stacked = _iconPosition == IconPosition::Top || _iconPosition == IconPosition::Bottom;
    const bool beside = icon.x > 0 && !stacked && _iconPosition != IconPosition::Manual;
    // Wrapping must come before the text is measured. Only an icon beside the text takes width
    // away from it.
    wrapLabel(beside ? icon.x + gap : 0);
    const Point text = label().empty() ? Point{} : _label->measure();
    const double between = text.x > 0 && icon.x > 0 ? gap : 0;
    // Starts with both parts on top of each other. A text of 80 by 20 and an icon of 24 by 24 with
    // gap 6 then need 110 by 24 side by side, or 80 by 50 stacked.
    Point content{std::max(text.x, icon.x), std::max(text.y, icon.y)};
    if (stacked)
        content.y = text.y + between + icon.y;
    else if (_iconPosition != IconPosition::Manual)
        content.x = text.x + between + icon.x;
    // The Up skin counts in every state, so a pressed skin of another size does not resize the
    // button.
    const Skin& skin = _skins.get(ButtonState::Up);
    setMeasuredSize(std::max(skin.naturalWidth(), std::ceil(content.x) + _padding.horizontal()),
                    std::max(skin.naturalHeight(), std::ceil(content.y) + _padding.vertical()));
}

void Button::wrapLabel(double widthOfOthers) {
    // Clears the previous limit first; otherwise the measurement below would return the already
    // wrapped width.
    _label->setWrapWidth(0);
    if (!_labelWrap)
        return;
    const double width =
        hasExplicitWidth() ? explicitWidth() : std::max(_skins.get(ButtonState::Up).naturalWidth(), minWidth());
    // At width 200 with 10 padding on each side and 30 for icon and gap, 150 remain: a text of 180
    // wraps, one of 120 does not.
    const double room = width - _padding.horizontal() - widthOfOthers;
    if (room > 0 && _label->measure().x > room)
        _label->setWrapWidth(room);
}

void Button::layOut() {
    if (_shownSkin)
        _shownSkin->setSize(width(), height());
    Rectangle area{_padding.left, _padding.top, width() - _padding.horizontal(), height() - _padding.vertical()};
    placeWithIcon(area);
}

void Button::placeWithIcon(const Rectangle& area) {
    const Point text = label().empty() ? Point{} : _label->measure();
    const Point icon = sizeOf(_shownIcon);
    const bool manual = _iconPosition == IconPosition::Manual;
    const bool stacked = _iconPosition == IconPosition::Top || _iconPosition == IconPosition::Bottom;
    const bool iconFirst = _iconPosition == IconPosition::Left || _iconPosition == IconPosition::Top;
    // With one part, or a manually placed icon, the separate alignment below is final.
    const bool both = text.x > 0 && _shownIcon && !manual;

    const auto across = [&](double size) {
        const double free = area.width - size;
        return area.x + (_horizontalAlign == TextAlign::Left     ? 0
                         : _horizontalAlign == TextAlign::Center ? free / 2
                                                                 : free);
    };
    const auto down = [&](double size) {
        const double free = area.height - size;
        return area.y + (_verticalAlign == VerticalAlign::Top      ? 0
                         : _verticalAlign == VerticalAlign::Middle ? free / 2
                                                                   : free);
    };
    Point textAt{across(text.x), down(text.y)};
    // A manual icon starts at the button's corner, ignoring padding, and is moved by its offset
    // alone.
    Point iconAt = manual ? Point{} : Point{across(icon.x), down(icon.y)};
    if (both) {
        const double sizes = stacked ? text.y + icon.y : text.x + icon.x;
        const double length = stacked ? area.height : area.width;
        // An open gap takes all the free space, but never less than 0: parts of 80 and 24 in a
        // width of 180 are set 76 apart.
        const double gap = std::isfinite(_gap) ? _gap : std::max(0.0, length - sizes);
        const double start = stacked ? down(sizes + gap) : across(sizes + gap);
        // These refer to the axis on which the parts follow each other; the other axis keeps its
        // alignment. Centred in an area from 10 with width 180, icon 24, gap 6 and text 80 start
        // at 45, so the text is at 75.
        double& textStart = stacked ? textAt.y : textAt.x;
        double& iconStart = stacked ? iconAt.y : iconAt.x;
        textStart = iconFirst ? start + (stacked ? icon.y : icon.x) + gap : start;
        iconStart = iconFirst ? start : start + (stacked ? text.y : text.x) + gap;
    }
    // Whole pixels keep small letters crisp.
    _label->setPosition(std::round(textAt.x + _labelOffset.x), std::round(textAt.y + _labelOffset.y));
    if (_shownIcon)
        _shownIcon->setPosition(std::round(iconAt.x + _iconOffset.x), std::round(iconAt.y + _iconOffset.y));
}

}
