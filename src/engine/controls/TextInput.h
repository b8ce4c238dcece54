#pragma once

#include "engine/controls/Control.h"
#include "engine/controls/Keyboard.h"
#include "engine/controls/Skin.h"
#include "engine/controls/TextEdit.h"
#include "engine/display/QuadBatch.h"
#include "engine/display/Stage.h"
#include "engine/text/TextView.h"
#include "engine/time/Clock.h"

namespace engine {

class EditMenu;
class WheelEvent;

/// A field to type in. A tap gives it the keyboard, a touch that begins anywhere else takes it away, so a button hears
/// its tap when the field is already left. A finger held on the field opens a menu for the clipboard. Tab goes to the
/// next field of the same parent.
///
/// Events: "change" whenever the text has changed, by typing or by code; "focusIn", "focusOut"; "enter" for the return
/// key of a field with one line.
class TextInput : public Control, public Keyboard::Target {
public:
    enum class Look { Normal, Focused, Disabled };

    explicit TextInput(std::string text = {});
    ~TextInput() override;

    const std::string& text() const { return _edit.text(); }
    /// Takes any text: what may be typed does not bind the program.
    void setText(std::string text);
    /// Shown while the field is empty.
    void setPrompt(std::string prompt);
    /// "0-9" lets digits in only; see TextEdit.
    void setAllowedCharacters(std::string_view pattern) { _edit.setAllowed(pattern); }
    /// In 16-bit units; 2000 unless set, and 0 sets no limit.
    void setMaxLength(std::size_t units) { _edit.setMaxLength(units); }
    std::size_t maxLength() const { return _edit.maxLength(); }
    bool isPassword() const { return _password; }
    void setPassword(bool password);
    bool isMultiLine() const { return _edit.isMultiLine(); }
    void setMultiLine(bool multiLine);
    void setReturnKey(Keyboard::ReturnKey key) { _returnKey = key; }

    void setFormat(Ref<TextFormat> format);
    const Ref<TextFormat>& format() const { return _view->format(); }
    void setPromptFormat(Ref<TextFormat> format) { _prompt->setFormat(std::move(format)); }
    /// Focused and disabled fields without a background of their own show the normal one.
    void setBackground(Skin background, Look look = Look::Normal);
    void setPadding(const Padding& padding);

    bool hasFocus() const { return Keyboard::focused() == this; }
    /// Only an enabled field on the screen takes the focus.
    void setFocus();
    /// The same where there are real keys; a soft keyboard would cover what the player has yet to read.
    void awaitTyping();
    void clearFocus();
    void selectAll();
    void setEnabled(bool enabled) override;

    void onKey(Keyboard::Key key, bool isSelecting) override;
    void onText(std::string_view text) override;
    void onComposition(std::string_view text) override;
    void onFocus(bool hasFocus) override;
    Keyboard::Field field() const override;

protected:
    void draw() override;
    void onRemovedFromStage() override;

private:
    /// Runs a change of the text or cursor, and announces what came of it.
    template <class Change>
    void edit(Change change);
    void moveVertically(int lines, bool isSelecting);
    void moveToLineEnd(int direction, bool isSelecting);
    void copySelection() const;
    void focusNeighbour(int direction);

    void onTouch(TouchEvent& event);
    void onStageTouch(TouchEvent& event);
    void onWheel(WheelEvent& event);
    void onHold();
    /// The finger has moved or gone: no menu opens.
    void endHold();
    void closeMenu();
    void scrollBy(double distance);
    std::size_t placeAt(const Touch& touch);
    void blink();
    void restartBlinking();

    void showText();
    void showBackground();
    void placeText(double width, double height);
    void drawCursor();
    /// From places in the text to places in what is shown, and back.
    std::size_t toShown(std::size_t place) const;
    std::size_t fromShown(std::size_t place) const;
    std::string shownComposition() const;

    TextEdit _edit;
    std::string _composition;
    Ref<Container> _area;
    Ref<TextView> _view;
    Ref<TextView> _prompt;
    Ref<QuadBatch> _selection;
    Ref<QuadBatch> _cursor;
    std::array<Skin, 3> _backgrounds;
    Ref<DisplayObject> _shownBackground;
    Padding _padding;
    Point _scroll;
    Keyboard::ReturnKey _returnKey = Keyboard::ReturnKey::Default;
    Ref<DelayedCall> _blinking;
    Ref<DelayedCall> _holding;
    Ref<EditMenu> _menu;
    WeakRef<Stage> _watchedStage;
    std::optional<int> _touchId;
    Point _touchStart;
    bool _password = false;
    bool _followsCursor = false;
};

/// A field with several lines.
class TextArea : public TextInput {
public:
    explicit TextArea(std::string text = {}) : TextInput(std::move(text)) { setMultiLine(true); }
};

}
