/*
 * Drives a Button with simulated touches and checks which events it announces, which state and
 * skin it shows and how it sizes itself. The fixture records three event types in one shared text,
 * and each call of heard() empties it, so an expectation covers just what happened since the one
 * before. The layout tests build buttons of their own and compare their measurements.
 */
#include "engine/controls/Button.h"

#include "Screen.h"

namespace engine {

class ButtonTest : public Screen {
protected:
    Ref<Button> button = make<Button>();

    void SetUp() override {
        button->setSize(100, 50);
        // The button covers 10 to 110 across and 10 to 60 down, so (50, 30) hits it and (300, 300)
        // misses.
        show(button, 10, 10);
        record(button.get(), "triggered");
        record(button.get(), "change");
        record(button.get(), "hold");
    }
};

TEST_F(ButtonTest, OnlyATapThatEndsOnTheEnabledButtonTriggers) {
    tap(50, 30);
    EXPECT_EQ(heard(), "triggered");

    press(50, 30);
    EXPECT_EQ(button->state(), ButtonState::Down);
    moveTo(300, 300);
    EXPECT_EQ(button->state(), ButtonState::Up);
    moveTo(60, 30);
    EXPECT_EQ(button->state(), ButtonState::Down);
    release(60, 30);
    EXPECT_EQ(heard(), "triggered") << "the finger may leave and come back";

    // One touch begins on the button and ends outside, the next does the reverse. Neither may
    // trigger, and nor may a full tap while the button is disabled.
    press(50, 30);
    release(300, 300);
    press(300, 300);
    release(50, 30);
    button->setEnabled(false);
    tap(50, 30);
    EXPECT_EQ(heard(), "");
}

TEST_F(ButtonTest, ATouchThatIsLostOnTheWayIsNoTap) {
    // Each loss happens between press and release, and the release still lands where the button
    // was pressed. Being enabled again or back on the stage must not revive the old touch.
    const auto loseTouch = [this](const char* how, const std::function<void()>& lose) {
        press(50, 30);
        lose();
        release(50, 30);
        EXPECT_EQ(heard(), "") << how;
        EXPECT_FALSE(button->isPressed()) << how;
    };
    loseTouch("a scroll takes it", [this] { button->dispatchEventWith(Control::touchTaken, true); });
    loseTouch("disabled and enabled again", [this] {
        button->setEnabled(false);
        button->setEnabled(true);
    });
    loseTouch("off the screen and back", [this] {
        button->removeFromParent();
        stage->addChild(button);
    });
    // This case stands last because its pop-up stays open and would cover the button for any case
    // after it.
    loseTouch("covered by a pop-up", [this] { PopUpManager::add(box(10, 10)); });
}

TEST_F(ButtonTest, ToggleSwitchesOnTapsAndAnnouncesOnlyRealChanges) {
    button->setToggle(true);
    tap(50, 30);
    EXPECT_TRUE(button->isSelected());
    // The selection changes before the tap is announced, so a "triggered" handler already reads
    // the new state.
    EXPECT_EQ(heard(), "change triggered");
    button->setSelected(true);
    EXPECT_EQ(heard(), "");
    button->setSelected(false);
    EXPECT_EQ(heard(), "change") << "code is told from the player by the missing tap";
}

TEST_F(ButtonTest, AHeldTouchIsNoTap) {
    button->setHoldTime(0.5);
    press(50, 30);
    frame(0.4);
    EXPECT_EQ(heard(), "");
    // The held time adds up over frames: 0.4 + 0.2 = 0.6 passes the limit of 0.5. The release that
    // follows must not trigger.
    frame(0.2);
    EXPECT_EQ(heard(), "hold");
    EXPECT_TRUE(button->isPressed());
    release(50, 30);
    EXPECT_FALSE(button->isPressed());
    tap(50, 30);
    EXPECT_EQ(heard(), "triggered");
}

TEST_F(ButtonTest, EachStateShowsItsSkinOrASimilarOne) {
    const auto up = box(10, 10), down = box(10, 10), selected = box(10, 10);
    button->setSkin(up);
    button->setSkin(down, ButtonState::Down);
    // Skins are swapped during validation, so the button is validated before its first child is
    // read.
    const auto shown = [this] {
        button->validate();
        return button->childAt(0);
    };
    EXPECT_EQ(shown(), up.get());
    press(50, 30);
    EXPECT_EQ(shown(), down.get());
    release(50, 30);
    button->setEnabled(false);
    EXPECT_EQ(shown(), up.get());
    // The button is still disabled here, and the skin for SelectedUp serves for that state too.
    button->setSkin(selected, ButtonState::SelectedUp);
    button->setSelected(true);
    EXPECT_EQ(shown(), selected.get());
    EXPECT_EQ(selected->width(), 100) << "a skin fills the button";
}

TEST_F(ButtonTest, GrowsWithItsContentAndPlacesTheIcon) {
    const auto sized = make<Button>("A long caption");
    sized->setSkin(box(40, 48));
    sized->setPadding({0, 15, 0, 15});
    show(sized);
    // The caption's width depends on the font, so it is derived: the button's width less 15 of
    // padding on either side.
    const double text = sized->width() - 30;
    EXPECT_GT(text, 10);
    EXPECT_EQ(sized->height(), 48);

    const auto icon = box(20, 20);
    sized->setIcon(icon);
    sized->setGap(5);
    sized->validate();
    // Padding 30, the text, and 25 for the icon's 20 and the gap of 5. The icon's y below is (48 -
    // 20) / 2 = 14.
    EXPECT_EQ(sized->width(), 30 + text + 25);
    EXPECT_EQ(icon->x(), 15);
    EXPECT_EQ(icon->y(), 14);

    sized->setIconPosition(Button::IconPosition::Right);
    sized->setGap(Button::largestGap);
    sized->setWidth(400);
    sized->validate();
    EXPECT_EQ(icon->x(), 400 - 15 - 20);
    EXPECT_EQ(sized->childAt(2)->x(), 15) << "icon and label stand at opposite edges";
}

TEST_F(ButtonTest, ALongLabelBreaksInsteadOfWideningTheButton) {
    const auto format = make<TextFormat>(20);
    const auto tab = make<Button>("Exchange Supplies");
    tab->setFormat(format);
    tab->setSkin(box(124, 50));
    tab->setPadding(Padding::all(5));
    show(tab);
    // Without wrapping the caption widens the button beyond its skin of 124. With wrapping, the
    // skin's width holds and the height may grow instead.
    EXPECT_GT(tab->width(), 124);
    tab->setLabelWrap(true);
    frame();
    EXPECT_EQ(tab->width(), 124);
    EXPECT_GE(tab->height(), 50);
    tab->setWidth(300);
    frame();
    EXPECT_EQ(tab->height(), 50) << "there is room for one line again";
}

}
