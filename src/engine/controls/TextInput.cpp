/*
 * Shows and drives a field whose text and cursor live in TextEdit. Keys, touches and the program
 * change them through edit(), which invalidates the field and announces a new text; draw() then
 * builds the shown string, lays it out in a clipped area, scrolls and draws the cursor. Masking
 * and composition exist only in the shown string, so toShown() and fromShown() translate places
 * between the two. Methods that turn a position into a place in the text validate first, because
 * changes reach the layout only in draw().
 */
#include "engine/controls/TextInput.h"

#include "engine/controls/EditMenu.h"
#include "engine/display/WheelEvent.h"
#include "engine/text/Utf.h"

namespace engine {

namespace {

constexpr std::string_view maskCharacter = "•";
constexpr std::uint32_t selectionColor = 0x3D7EDB;
constexpr double cursorWidth = 2;
constexpr double blinkSeconds = 0.5;
constexpr double defaultWidth = 160;
/// A finger that moves further over a long text reads on instead of beginning to type.
constexpr double scrollThreshold = 10;
constexpr double holdSeconds = 0.6;

// Counts code points, so a letter with a separate accent is masked by two dots. toShown() and
// fromShown() count in the same way and stay in step with the mask.
std::size_t countCharacters(std::string_view text) {
    std::size_t count = 0;
    for (std::size_t at = 0; at < text.size(); ++count)
        utf::next(text, at);
    return count;
}

std::string masked(std::string_view text) {
    std::string mask;
    for (std::size_t count = countCharacters(text); count > 0; --count)
        mask += maskCharacter;
    return mask;
}

}

TextInput::TextInput(std::string text)
    : _area(make<Container>()), _view(make<TextView>()), _prompt(make<TextView>()), _selection(make<QuadBatch>()),
      _cursor(make<QuadBatch>()) {
    _edit.setText(std::move(text));
    setQuickHitArea(true);
    _selection->setAlpha(0.5);
    // The order of the children is the order of drawing: the selection lies behind the text and
    // the cursor in front.
    for (DisplayObject* part :
         std::initializer_list<DisplayObject*>{_selection.get(), _prompt.get(), _view.get(), _cursor.get()})
        _area->addChild(part);
    addChild(_area);
    addEventListener(TouchEvent::type, this, &TextInput::onTouch);
    addEventListener(WheelEvent::type, this, &TextInput::onWheel);
    // With the id gone, further moves and the end of this finger match nothing in onTouch(), and
    // the hold can open no menu.
    addEventListener(touchTaken, this, [this] {
        _touchId.reset();
        endHold();
    });
}

TextInput::~TextInput() {
    if (_blinking)
        Clock::main().remove(_blinking);
    endHold();
}

template <class Change>
void TextInput::edit(Change change) {
    // A copy is needed, as the change works on the text in place. Comparing afterwards lets cursor
    // moves and refused characters pass without "change".
    const std::string before = text();
    change();
    // Without focus the view stays where it is, so a long text set by the program shows its
    // beginning.
    _followsCursor = hasFocus();
    restartBlinking();
    invalidate(Invalid::Data);
    // Comes last, so that listeners who read or set the text find the field's state complete.
    if (text() != before)
        dispatchEventWith("change");
}

void TextInput::setText(std::string text) {
    // Setting the same text again keeps cursor, selection and scroll position, and sends no event.
    if (_edit.text() == text)
        return;
    _composition.clear();
    _scroll = {};
    edit([&] { _edit.setText(std::move(text)); });
}

void TextInput::setPrompt(std::string prompt) {
    _prompt->setText(std::move(prompt));
    invalidate(Invalid::Data);
}

void TextInput::setPassword(bool password) {
    if (_password == password)
        return;
    _password = password;
    invalidate(Invalid::Data);
}

void TextInput::setMultiLine(bool multiLine) {
    if (isMultiLine() == multiLine)
        return;
    _edit.setMultiLine(multiLine);
    invalidate(Invalid::Layout);
}

void TextInput::setFormat(Ref<TextFormat> format) {
    if (_view->format() == format)
        return;
    _view->setFormat(std::move(format));
    invalidate(Invalid::Styles);
}

void TextInput::setBackground(Skin background, Look look) {
    Skin& current = _backgrounds[static_cast<std::size_t>(look)];
    if (current == background)
        return;
    current = std::move(background);
    invalidate(Invalid::Styles);
}

void TextInput::setPadding(const Padding& padding) {
    if (_padding == padding)
        return;
    _padding = padding;
    invalidate(Invalid::Layout);
}

void TextInput::setEnabled(bool enabled) {
    Control::setEnabled(enabled);
    if (!enabled)
        clearFocus();
}

void TextInput::setFocus() {
    // Listeners to the focus events may drop the last other reference to the field; this one keeps
    // it until the method returns.
    const Ref<TextInput> keepAlive(this);
    if (isEnabled() && isOnStage())
        Keyboard::focus(this);
}

void TextInput::awaitTyping() {
    if (!Keyboard::system().isSoft)
        setFocus();
}

void TextInput::clearFocus() {
    if (hasFocus())
        Keyboard::focus(nullptr);
}

void TextInput::selectAll() {
    edit([this] { _edit.selectAll(); });
}

void TextInput::onFocus(bool hasFocus) {
    const Ref<TextInput> keepAlive(this);
    // A field that has just left the screen still knows the stage that it watched.
    if (Stage* watched = _watchedStage.get())
        watched->removeEventListener(TouchEvent::type, this, &TextInput::onStageTouch);
    _watchedStage = hasFocus ? WeakRef<Stage>(stage()) : nullptr;
    if (_watchedStage)
        _watchedStage->addEventListener(TouchEvent::type, this, &TextInput::onStageTouch);
    // A composition that was not committed is lost here, since it never was part of the text. A
    // finger still down is forgotten too, so its later end does not count as a tap.
    _composition.clear();
    _touchId.reset();
    endHold();
    closeMenu();
    // A name that is too long is read from its beginning.
    if (!hasFocus && !isMultiLine())
        _scroll = {};
    restartBlinking();
    invalidate(Invalid::State);
    dispatchEventWith(hasFocus ? "focusIn" : "focusOut");
}

void TextInput::onRemovedFromStage() {
    clearFocus();
    Control::onRemovedFromStage();
}

// Only the exact pattern "0-9" makes the field numeric; "0123456789" allows the same characters
// but does not.
Keyboard::Field TextInput::field() const {
    return {.area = boundsIn(stage()),
            .returnKey = _returnKey,
            .isPassword = _password,
            .isNumeric = _edit.allowed() == "0-9",
            .isMultiLine = isMultiLine()};
}

void TextInput::onText(std::string_view text) {
    _composition.clear();
    edit([&] { _edit.insert(text); });
}

void TextInput::onComposition(std::string_view text) {
    _composition = text;
    // The change is empty because the text stays as it is; edit() still brings the view to the
    // cursor and has the field drawn with the new composition.
    edit([] {});
}

void TextInput::onKey(Keyboard::Key key, bool isSelecting) {
    using enum Keyboard::Key;
    const Ref<TextInput> keepAlive(this);
    switch (key) {
    case Left:
    case Right:
        return edit([&] { _edit.step(key == Left ? -1 : 1, isSelecting); });
    case Up:
    case Down:
        return moveVertically(key == Up ? -1 : 1, isSelecting);
    case Home:
    case End:
        return moveToLineEnd(key == Home ? -1 : 1, isSelecting);
    case Backspace:
    case Delete:
        return edit([&] { _edit.erase(key == Backspace ? -1 : 1); });
    case Enter:
        return isMultiLine() ? onText("\n") : dispatchEventWith("enter");
    // With Tab the selecting flag means backwards.
    case Tab:
        return focusNeighbour(isSelecting ? -1 : 1);
    case SelectAll:
        return selectAll();
    case Copy:
        return copySelection();
    case Cut:
        copySelection();
        // The check matters: without a selection, erase(1) would take the character after the
        // cursor.
        if (_edit.hasSelection() && !_password)
            edit([this] { _edit.erase(1); });
        return;
    case Paste:
        if (Keyboard::system().paste)
            onText(Keyboard::system().paste());
        return;
    }
}

void TextInput::copySelection() const {
    // What is masked on the screen does not leave through the clipboard.
    if (_edit.hasSelection() && !_password && Keyboard::system().copy)
        Keyboard::system().copy(std::string(_edit.selectedText()));
}

void TextInput::focusNeighbour(int direction) {
    std::vector<TextInput*> fields;
    for (const auto& sibling : parent()->children())
        if (auto* field = dynamic_cast<TextInput*>(sibling.get()); field && field->isVisible() && field->isEnabled())
            fields.push_back(field);
    const auto count = static_cast<std::ptrdiff_t>(fields.size());
    const auto place = std::ranges::find(fields, this) - fields.begin();
    // Adding the count keeps the remainder from going negative: backwards from the first of three
    // fields gives (0 - 1 + 3) % 3 = 2. A field with no others beside it gets the focus again
    // itself.
    TextInput& next = *fields[static_cast<std::size_t>((place + direction + count) % count)];
    next.setFocus();
    next.selectAll();
}

void TextInput::moveVertically(int lines, bool isSelecting) {
    // In a single line, up goes to its beginning and down to its end.
    if (!isMultiLine())
        return moveToLineEnd(lines, isSelecting);
    validate();
    const Rectangle from = _view->layout().caret(toShown(_edit.cursor()));
    const double y = from.center().y + lines * from.height;
    const std::size_t place = y < 0                          ? 0
                              : y > _view->layout().height() ? text().size()
                                                             : fromShown(_view->layout().offsetAt({from.x, y}));
    edit([&] { _edit.moveTo(place, isSelecting); });
}

void TextInput::moveToLineEnd(int direction, bool isSelecting) {
    validate();
    const double y = _view->layout().caret(toShown(_edit.cursor())).center().y;
    // Both points lie just outside the text, so the hit falls on the line's edge. Lines are those
    // of the layout, so in wrapped text this is the edge of the wrapped line.
    const double x = direction < 0 ? -1 : _view->layout().width() + 1;
    const std::size_t place = fromShown(_view->layout().offsetAt({x, y}));
    edit([&] { _edit.moveTo(place, isSelecting); });
}

std::size_t TextInput::placeAt(const Touch& touch) {
    validate();
    // The view itself is moved when the field scrolls, so a position within it already includes
    // the scrolling.
    return fromShown(_view->layout().offsetAt(touch.positionIn(_view.get())));
}

// With focus, a finger places the cursor when it lands and selects as it moves. Without focus, its
// moves scroll, and only its end takes the focus, provided that it did not scroll and is still
// over the field.
void TextInput::onTouch(TouchEvent& event) {
    const Touch& touch = event.touch;
    if (touch.phase == TouchPhase::Began) {
        _touchId = touch.id;
        _touchStart = touch.position;
        closeMenu();
        endHold();
        _holding = Clock::main().delayCall({this, &TextInput::onHold}, holdSeconds);
        if (hasFocus())
            edit([&] { _edit.moveTo(placeAt(touch)); });
        return;
    }
    if (_touchId != touch.id)
        return;
    if (touch.phase == TouchPhase::Ended ||
        std::hypot(touch.position.x - _touchStart.x, touch.position.y - _touchStart.y) > scrollThreshold)
        endHold();
    // The sign turns because the text goes with the finger: a move of 12 upwards has y = -12 and
    // adds 12 to the scroll position.
    if (touch.phase == TouchPhase::Moved)
        hasFocus() ? edit([&] { _edit.moveTo(placeAt(touch), true); }) : scrollBy(-touch.movementIn(this).y);
    if (touch.phase != TouchPhase::Ended)
        return;
    _touchId.reset();
    // Text that fits cannot scroll, so there a finger that slid 15 upwards still counts as a tap.
    const bool hasScrolled =
        _view->layout().height() > _area->clip().height && std::abs(touch.position.y - _touchStart.y) > scrollThreshold;
    // The cursor was already placed when the finger landed, and moving it now would undo a
    // selection just dragged.
    if (hasFocus())
        return setFocus();
    if (hasScrolled || !isUnder(touch))
        return;
    setFocus();
    // Listeners may have exchanged the text for another.
    if (hasFocus())
        edit([&] { _edit.moveTo(placeAt(touch)); });
}

void TextInput::onHold() {
    // Has to come before the menu is made: onFocus() closes an open menu.
    setFocus();
    if (!hasFocus())
        return;
    _menu = make<EditMenu>(_password);
    _menu->openAt(boundsIn(stage()));
}

void TextInput::endHold() {
    if (_holding)
        Clock::main().remove(std::exchange(_holding, nullptr));
}

void TextInput::closeMenu() {
    // The member is emptied before the menu is removed, so a call that comes back here during the
    // removal finds nothing to close.
    if (const Ref<EditMenu> menu = std::exchange(_menu, nullptr))
        menu->removeFromParent(true);
}

void TextInput::onWheel(WheelEvent& event) {
    if (isMultiLine())
        event.preventDefault();
    const Point before = _scroll;
    scrollBy(-event.distance.y);
    // At the limit of its scrolling the field lets the event travel on to its parents.
    if (_scroll != before)
        event.stopPropagation();
}

void TextInput::scrollBy(double distance) {
    // The clip is that of the last draw(). Scrolling does not ask to follow the cursor, so the
    // cursor may leave the visible part until the next edit.
    const double last = isMultiLine() ? std::max(0.0, _view->layout().height() - _area->clip().height) : 0;
    const double y = std::clamp(_scroll.y + distance, 0.0, last);
    if (_scroll.y == y)
        return;
    _scroll.y = y;
    invalidate(Invalid::Scroll);
}

void TextInput::onStageTouch(TouchEvent& event) {
    // Touches on the menu are excepted, since losing the focus would close it under the finger.
    if (event.touch.phase == TouchPhase::Began && !event.getTouch(this) && !(_menu && event.getTouch(_menu.get())))
        clearFocus();
}

void TextInput::restartBlinking() {
    if (_blinking)
        Clock::main().remove(std::exchange(_blinking, nullptr));
    // Each edit shows the cursor at once and starts a fresh half second, so it does not vanish
    // during quick typing.
    _cursor->setVisible(hasFocus());
    if (hasFocus())
        _blinking = Clock::main().repeatCall({this, &TextInput::blink}, blinkSeconds);
}

void TextInput::blink() {
    _cursor->setVisible(!_cursor->isVisible());
}

std::size_t TextInput::toShown(std::size_t place) const {
    if (!_password)
        return place;
    // The mask character takes 3 bytes. In "aéb", place 3 lies after two characters and becomes 6;
    // fromShown() divides 6 by 3 and walks two characters back to place 3.
    return countCharacters(std::string_view(text()).substr(0, place)) * maskCharacter.size();
}

std::size_t TextInput::fromShown(std::size_t place) const {
    if (!_password)
        return std::min(place, text().size());
    std::size_t at = 0;
    for (std::size_t count = place / maskCharacter.size(); count > 0 && at < text().size(); --count)
        utf::next(text(), at);
    return at;
}

void TextInput::draw() {
    // The steps depend on each other: the measured size needs the line height of the new text, the
    // clip needs the final size, and the cursor needs the position that placeText() gives the
    // view.
    showText();
    showBackground();
    const Skin& normal = _backgrounds[0];
    const double lineHeight = _view->layout().lines().front().height;
    // Measured by the normal background whatever the look, so gaining the focus does not resize
    // the field.
    setMeasuredSize(normal ? normal.naturalWidth() : defaultWidth,
                    std::max(normal.naturalHeight(), std::ceil(lineHeight) + _padding.vertical()));
    if (_shownBackground)
        _shownBackground->setSize(width(), height());
    // A width of 20 with 24 of padding would give -4. At least the cursor's width must remain, or
    // the horizontal limits in placeText() would cross.
    placeText(std::max(cursorWidth, width() - _padding.horizontal()), std::max(1.0, height() - _padding.vertical()));
    drawCursor();
}

std::string TextInput::shownComposition() const {
    return _password ? masked(_composition) : _composition;
}

void TextInput::showText() {
    std::string shown = _password ? masked(text()) : text();
    // Inserted into the shown string only. A composition therefore also hides the prompt while the
    // text is still empty.
    shown.insert(toShown(_edit.cursor()), shownComposition());
    _prompt->setVisible(shown.empty());
    _view->setText(std::move(shown));
}

void TextInput::showBackground() {
    const Look look = !isEnabled() ? Look::Disabled : hasFocus() ? Look::Focused : Look::Normal;
    const Skin& own = _backgrounds[static_cast<std::size_t>(look)];
    const Skin& background = own ? own : _backgrounds[0];
    if (_shownBackground == background.get())
        return;
    if (_shownBackground)
        removeChild(_shownBackground);
    _shownBackground = background.get();
    // Index 0 puts it behind the text area.
    if (_shownBackground)
        addChildAt(_shownBackground, 0);
}

void TextInput::placeText(double width, double height) {
    _area->setPosition(_padding.left, _padding.top);
    _area->setClip({0, 0, width, height});
    _view->setWrapWidth(isMultiLine() ? width : 0);
    _prompt->setWrapWidth(isMultiLine() ? width : 0);
    const TextLayout& layout = _view->layout();
    const TextAlign align = format() ? format()->align.value_or(TextAlign::Left) : TextAlign::Left;
    const double share = isMultiLine() || align == TextAlign::Left ? 0 : align == TextAlign::Center ? 0.5 : 1;
    // Shares out the free room: a width of 100 with text of 58 and the cursor's 2 leaves 40, so
    // centred text begins at 20 and right-aligned text at 40. Text that is too wide begins at 0
    // and scrolls.
    const auto left = [&](double textWidth) { return std::max(0.0, (width - textWidth - cursorWidth) * share); };
    const auto top = [&](double textHeight) { return isMultiLine() ? 0 : std::round((height - textHeight) / 2); };

    // Taken once per edit, so that a later draw() does not undo scrolling by wheel or finger.
    if (std::exchange(_followsCursor, false)) {
        const Rectangle cursor = layout.caret(toShown(_edit.cursor()) + shownComposition().size());
        // Moves no further than needed: with a width of 100, a cursor at 150 and no scrolling yet,
        // the limits are 52 and 150, and 52 puts the cursor at the right edge.
        _scroll.x = std::clamp(_scroll.x, cursor.x + cursorWidth - width, cursor.x);
        // If the line is higher than the field, the lower limit would exceed the upper one; the
        // minimum prevents this and shows the line's top.
        _scroll.y = std::clamp(_scroll.y, std::min(cursor.y, cursor.bottom() - height), cursor.y);
    }
    // No empty space after the end while there is text before the beginning.
    _scroll.x = isMultiLine() ? 0 : std::clamp(_scroll.x, 0.0, std::max(0.0, layout.width() + cursorWidth - width));
    _scroll.y = isMultiLine() ? std::clamp(_scroll.y, 0.0, std::max(0.0, layout.height() - height)) : 0;
    _view->setPosition(std::round(left(layout.width()) - _scroll.x), std::round(top(layout.height()) - _scroll.y));
    const Point prompt = _prompt->measure();
    _prompt->setPosition(std::round(left(prompt.x)), top(prompt.y));
}

void TextInput::drawCursor() {
    _selection->clear();
    _cursor->clear();
    if (!hasFocus())
        return;
    const TextLayout& layout = _view->layout();
    _selection->setPosition(_view->x(), _view->y());
    _cursor->setPosition(_view->x(), _view->y());
    // While composing, shown places behind the cursor are shifted by the composition, and the
    // selection could mark the wrong characters.
    if (_edit.hasSelection() && _composition.empty())
        for (const Rectangle& part : layout.selection(toShown(_edit.selectionBegin()), toShown(_edit.selectionEnd())))
            _selection->addRectangle(part, selectionColor);
    const std::uint32_t color =
        format() ? format()->color.value_or(TextFormat::defaultColor) : TextFormat::defaultColor;
    const std::size_t place = toShown(_edit.cursor());
    const std::size_t composed = shownComposition().size();
    // The composition is underlined, one unit high, to tell it from text that is already entered.
    if (composed > 0)
        for (const Rectangle& part : layout.selection(place, place + composed))
            _cursor->addRectangle({part.x, part.bottom() - 1, part.width, 1}, color);
    const Rectangle cursor = layout.caret(place + composed);
    _cursor->addRectangle({cursor.x, cursor.y, cursorWidth, cursor.height}, color);
}

}
