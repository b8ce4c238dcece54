/*
 * Drives a TextInput with typed text, keys and pointer moves, then checks its text, its focus and
 * the order of its events. type() and the key version of press() send their input and run a frame,
 * so a test can check the result straight away. Text goes to the field that has the focus. The
 * focus and the system callbacks belong to the static Keyboard, which the tests share, so TearDown
 * resets both.
 */
#include "engine/controls/TextInput.h"

#include "Screen.h"
#include "engine/controls/Button.h"
#include "engine/controls/EditMenu.h"

namespace engine {

class TextInputTest : public Screen {
protected:
    using Key = Keyboard::Key;
    Ref<TextInput> input = make<TextInput>();

    void SetUp() override {
        input->setSize(200, 50);
        show(input, 10, 10);
        for (const char* type : {"change", "focusIn", "focusOut", "enter"})
            record(input.get(), type);
    }
    void TearDown() override {
        Keyboard::focus(nullptr);
        Keyboard::setSystem({});
    }
    void type(std::string_view text) {
        Keyboard::text(text);
        frame();
    }
    // This overload would hide the inherited press(x, y), which is why the using declaration
    // follows.
    void press(Key key, bool isSelecting = false) {
        Keyboard::key(key, isSelecting);
        frame();
    }
    using Screen::press;
};

TEST_F(TextInputTest, IsLeftBeforeTheTappedButtonTriggers) {
    const auto ok = make<Button>();
    ok->setSize(50, 50);
    show(ok, 300, 10);
    record(ok.get(), "triggered");
    // No field has the focus yet, so this text is lost and must not show up in front of "12".
    type("lost");
    tap(*input);
    EXPECT_TRUE(input->hasFocus());
    type("12");
    tap(*ok);
    EXPECT_EQ(heard(), "focusIn change focusOut triggered");
    type("3");
    EXPECT_EQ(input->text(), "12");

    tap(*input);
    // Leaving its parent or being disabled costs a field the focus, and a disabled one also
    // refuses setFocus.
    input->removeFromParent();
    EXPECT_FALSE(input->hasFocus());
    stage->addChild(input);
    input->setFocus();
    input->setEnabled(false);
    EXPECT_FALSE(input->hasFocus());
    input->setFocus();
    EXPECT_FALSE(input->hasFocus());
}

TEST_F(TextInputTest, TabGoesFromFieldToField) {
    const auto hidden = make<TextInput>();
    const auto last = make<TextInput>("old");
    show(hidden, 300, 10);
    show(last, 300, 80);
    // Were invisible fields not skipped, the first Tab would stop here and "new" would not reach
    // last.
    hidden->setVisible(false);
    input->setFocus();
    press(Key::Tab);
    type("new");
    EXPECT_EQ(last->text(), "new") << "what was there is replaced";
    press(Key::Tab);
    EXPECT_TRUE(input->hasFocus());
    press(Key::Tab, true);
    EXPECT_TRUE(last->hasFocus());
}

TEST_F(TextInputTest, TakesOnlyWhatIsAllowedAndFits) {
    // Forbidden characters are dropped before the length is counted: "1a2-3456" becomes "123456"
    // and is then cut to 4. A leading ^ turns the set around, a - at the end stands for itself,
    // and a maxLength of 0 does not mean that nothing fits. Length counts as in UTF-16: 卡 takes 1
    // and 😀 takes 2, which fills 3 and leaves no room for 牌.
    const struct {
        const char* allowed;
        std::size_t maxLength;
        const char* typed;
        const char* result;
    } cases[] = {
        {"0-9", 4, "1a2-3456", "1234"}, {"a-cX_", 0, "abcdXY_", "abcX_"}, {"^0-9", 0, "a1b2", "ab"},
        {"0-9-", 0, "-1+2", "-12"},     {"", 3, "卡😀牌", "卡😀"},        {"", 0, "one\ntwo", "onetwo"},
    };
    input->setFocus();
    // A megabyte of text meets the limit of 2000 that holds before any setMaxLength.
    type(std::string(1 << 20, 'x'));
    EXPECT_EQ(input->text().size(), 2000u) << "pasted by mistake";
    for (const auto& [allowed, maxLength, typed, result] : cases) {
        input->setText("");
        input->setAllowedCharacters(allowed);
        input->setMaxLength(maxLength);
        type(typed);
        EXPECT_EQ(input->text(), result) << allowed;
    }
    input->setText("longer than it could be typed");
    EXPECT_EQ(input->text(), "longer than it could be typed");
}

TEST_F(TextInputTest, EditsAtTheCursorAndOverTheSelection) {
    input->setFocus();
    type("Größe");
    // The cursor walks back from the end over e and ß, so Backspace takes the ö, which is two
    // bytes in UTF-8.
    press(Key::Left);
    press(Key::Left);
    press(Key::Backspace);
    EXPECT_EQ(input->text(), "Grße");
    type("o");
    press(Key::Delete);
    EXPECT_EQ(input->text(), "Groe");
    // Three characters on screen but six code points: a letter with a combining accent, a hand
    // with a skin tone, a heart with a variation selector. Three Backspaces must remove them all.
    type("e\u0301👍🏽❤️");
    press(Key::Backspace);
    press(Key::Backspace);
    press(Key::Backspace);
    EXPECT_EQ(input->text(), "Groe") << "an emoji or accented letter goes as a whole";
    press(Key::Home, true);
    type("S");
    EXPECT_EQ(input->text(), "Se");
    press(Key::End);
    press(Key::Delete);
    heard();
    press(Key::Delete);
    press(Key::Enter);
    EXPECT_EQ(heard(), "enter") << "nothing was left to erase";
}

TEST_F(TextInputTest, AMaskedTextStaysOffScreenAndClipboard) {
    std::string clipboard = "pasted";
    Keyboard::setSystem(
        {.paste = [&] { return clipboard; }, .copy = [&](const std::string& text) { clipboard = text; }});
    input->setPassword(true);
    input->setFocus();
    type("gehéim");
    const auto* area = static_cast<const Container*>(input->childAt(0));
    for (const auto& part : area->children()) {
        const auto* shown = dynamic_cast<const TextView*>(part.get());
        EXPECT_TRUE(!shown || shown->text().find("m") == std::string::npos);
    }
    press(Key::SelectAll);
    press(Key::Copy);
    press(Key::Cut);
    EXPECT_EQ(clipboard, "pasted");
    // Right drops the selection and lands at the end, Left then steps before the m. The paste
    // between "gehéi" and "m" also shows that the refused Cut erased nothing.
    press(Key::Right);
    press(Key::Left);
    press(Key::Paste);
    EXPECT_EQ(input->text(), "gehéipastedm");
    input->setPassword(false);
    press(Key::SelectAll);
    press(Key::Cut);
    EXPECT_EQ(clipboard, "gehéipastedm");
    EXPECT_EQ(input->text(), "");
}

TEST_F(TextInputTest, AnUnfinishedCompositionIsShownButNotPartOfTheText) {
    input->setFocus();
    Keyboard::composition("ka");
    frame();
    EXPECT_EQ(input->text(), "");
    type("卡");
    EXPECT_EQ(input->text(), "卡");
    EXPECT_EQ(heard(), "focusIn change");
}

TEST_F(TextInputTest, ATapPutsTheCursorAndADragSelects) {
    input->setText("iiiiiiiiii");
    input->setFocus();
    press(11, 35);
    release(11, 35);
    type("<");
    EXPECT_EQ(input->text().front(), '<');
    press(11, 35);
    // The field ends at x 210, so the drag goes past the end of the text and selects everything,
    // the < included.
    moveTo(205, 35);
    release(205, 35);
    type("x");
    EXPECT_EQ(input->text(), "x");
    input->setText("👍🏽");
    tap(22, 35);
    type("!");
    EXPECT_EQ(input->text(), "👍🏽!") << "the skin tone stays with the hand";
}

TEST_F(TextInputTest, SeveralLinesAreMovedThroughUpAndDown) {
    input->setMultiLine(true);
    input->setFocus();
    type("one");
    press(Key::Enter);
    type("two");
    press(Key::Up);
    type("!");
    EXPECT_EQ(input->text(), "one!\ntwo");
    press(Key::Down);
    press(Key::Home);
    type("?");
    EXPECT_EQ(input->text(), "one!\n?two");
}

TEST_F(TextInputTest, ALongTextIsReadByDraggingAndTappedToWrite) {
    input->setMultiLine(true);
    input->setText("1\n2\n3\n4\n5\n6\n7\n8\n9");
    frame();
    const DisplayObject* text = static_cast<Container*>(input->childAt(0))->childAt(2);
    // Without the focus a drag scrolls: 30 up puts the text at y -30, and letting go does not
    // focus the field.
    press(50, 50);
    moveTo(50, 20);
    EXPECT_EQ(text->y(), -30);
    release(50, 20);
    EXPECT_FALSE(input->hasFocus());
    tap(50, 20);
    EXPECT_TRUE(input->hasFocus());
}

TEST_F(TextInputTest, AHeldFingerOpensTheClipboard) {
    std::string clipboard;
    Keyboard::setSystem({.open = {},
                         .close = {},
                         .paste = [&] { return clipboard; },
                         .copy = [&](const std::string& text) { clipboard = text; }});
    input->setText("code 42");
    const auto menu = [&] { return dynamic_cast<EditMenu*>(PopUpManager::top()); };
    const auto hold = [&] {
        press(50, 30);
        frame(1);
        release(50, 30);
    };
    hold();
    ASSERT_TRUE(menu());
    // The first button selects the text and leaves the menu open, the second cuts and closes it,
    // and the fourth pastes.
    tap(*menu()->button(0));
    ASSERT_TRUE(menu());
    tap(*menu()->button(1));
    EXPECT_FALSE(menu());
    EXPECT_TRUE(input->hasFocus());
    EXPECT_EQ(input->text(), "");
    EXPECT_EQ(clipboard, "code 42");
    hold();
    tap(*menu()->button(3));
    EXPECT_EQ(input->text(), "code 42");

    hold();
    tap(600, 600);
    EXPECT_FALSE(menu()) << "it goes with the focus";
    press(50, 30);
    moveTo(90, 30);
    frame(1);
    EXPECT_FALSE(menu()) << "a finger that moves selects or scrolls";
}

TEST_F(TextInputTest, AsksForTheRightSoftKeyboard) {
    std::vector<std::string> asked;
    // Going from one field to the next asks for the new keyboard without a close in between. A tap
    // on the field that already has the focus asks once more, and clearFocus closes.
    Keyboard::setSystem(
        {.open = [&](const Keyboard::Field& field) { asked.push_back(field.isNumeric ? "digits" : "text"); },
         .close = [&] { asked.push_back("close"); }});
    const auto other = make<TextInput>();
    show(other, 300, 10);
    input->setAllowedCharacters("0-9");
    input->setFocus();
    other->setFocus();
    tap(*other);
    other->clearFocus();
    EXPECT_EQ(asked, (std::vector<std::string>{"digits", "text", "text", "close"}))
        << "a tap brings back a keyboard that the player has put away";
}

}
