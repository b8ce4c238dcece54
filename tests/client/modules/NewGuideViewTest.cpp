/*
 * Tests the layer that guides a new player: which touches it lets through to the screen below,
 * when its effects report their end, and how it looks. Two buttons lie under the guide and write
 * their names into a string when they are tapped, while a listener on the stage counts taps
 * independently. The effects write into another string through their callbacks, so that its text
 * shows both what has ended and in which order. Calling clear() brings the guide back to its start
 * between the steps.
 */
#include "modules/newGuide/NewGuideView.h"

#include "engine/display/StageTap.h"
#include "support/SampleWorld.h"
#include "ui/controls/Parts.h"

using namespace game;

namespace {

/// The guide's layer over a screen with two buttons.
struct NewGuideViewTest : SampleWorld {
    NewGuideViewTest() {
        loadAtlases({"guide"});
        // The horizontal position follows from the number of buttons so far: Left is put at 0 ×
        // 500 + 100 = 100 and Right at 600.
        for (const char* const name : {"Left", "Right"})
            buttons.push_back(putButton(*LayerManager::scene(), CustomButton::BLUE48, name, buttons.size() * 500 + 100,
                                        300, {LayerManager::scene(), [this, name] { tapped += name; }}));
        LayerManager::modal()->addChild(guide);
        tapAnywhere->start(&application->stage());
    }
    // The listener sits on the stage and counts into this object, so it has to stop before the
    // object goes.
    ~NewGuideViewTest() override { tapAnywhere->stop(); }

    /// Which of the buttons answer.
    std::string tapBoth() {
        // Returns the names of the buttons that answered, from left to right: "LeftRight" for both
        // and an empty text for none. The guide may keep a tap from the buttons but not from the
        // stage, hence the two taps in every case.
        tapped.clear();
        taps = 0;
        for (const Ref<CustomButton>& button : buttons) {
            const Point middle = button->bounds().center();
            player.tapAt(middle.x, middle.y);
            player.wait(0.1);
        }
        EXPECT_EQ(taps, 2) << "The stage hears of every tap.";
        return tapped;
    }
    // Keeps the pointer and not a copy of the text, so it should be given literals.
    Callback<> note(const char* what) {
        return {guide.get(), [this, what] { done += what; }};
    }
    void talk(const char* key, const char* course = "") {
        guide->showTalk(NewGuideTalkCallout::DIR_LEFT, text("guide-role5"), text(key), 6, course);
    }

    // Has to be declared before tapAnywhere, whose callback is built with it.
    const Ref<NewGuideView> guide = make<NewGuideView>();
    const Ref<StageTap> tapAnywhere = make<StageTap>(Callback<>(guide.get(), [this] { ++taps; }));
    std::vector<Ref<CustomButton>> buttons;
    std::string tapped;
    int taps = 0;
    std::string done;
};

}

TEST_F(NewGuideViewTest, LetsTouchesThroughOnlyWhereItShouldBe) {
    const Rectangle right = buttons.back()->bounds();
    // Each case shows something and names the buttons that still answer. The hole that starts at
    // -9 and is 300 wide ends at 291, so it covers Left but not Right at 600. A framed area does
    // the opposite of a hole and takes the touches inside it.
    const struct {
        const char* what;
        std::function<void()> show;
        const char* answers;
    } cases[] = {
        {"nothing", [] {}, "LeftRight"},
        {"blocked", [&] { guide->setOperable(false); }, ""},
        {"a hole", [&] { guide->showOverlay(right); }, "Right"},
        {"a hole in a screen that looks as before", [&] { guide->showOverlay(right, 0); }, "Right"},
        {"a hole that reaches beyond the screen", [&] { guide->showOverlay({-9, right.y, 300, 2000}); }, "Left"},
        {"no hole", [&] { guide->showOverlay(); }, ""},
        {"a hole, but blocked",
         [&] {
             // The hole is made first, so the block must also close one that is already there.
             guide->showOverlay(right);
             guide->setOperable(false);
         },
         ""},
        {"an arrow", [&] { guide->showArrow(right.center()); }, "LeftRight"},
        {"a framed area", [&] { guide->showGridTip(right); }, "Left"},
        {"a card that slides over it", [&] { guide->showMoveCard({}, {right.x, right.y - 20}, {right.x, right.y}); },
         "LeftRight"},
    };
    for (const auto& one : cases) {
        one.show();
        EXPECT_EQ(tapBoth(), one.answers) << one.what;
        // The same guide serves all cases. Whatever a case leaves behind, even a block, must be
        // gone now or it would spoil the next one.
        guide->clear();
        EXPECT_EQ(tapBoth(), "LeftRight") << "cleared after " << one.what;
    }
}

TEST_F(NewGuideViewTest, EffectsComeOneAtATimeAndTellWhenTheyAreOver) {
    guide->addEventListener("ShowBiggerCard", guide.get(), [this] { done += "grown "; });
    const Ref<CardData> card = DataManager::getCardByID(16002);

    guide->showBlackBackground(note("black "));
    player.wait(0.6);
    EXPECT_EQ(tapBoth(), "");
    guide->hideBlackBackground(note("clear "));
    player.wait(0.6);
    EXPECT_EQ(tapBoth(), "LeftRight");
    guide->showCardToCardSet(16002, {100, 600}, note("landed "));
    // The card is still flying after 2 seconds and has landed 0.3 seconds later, so its callback
    // must not come at the start of the flight.
    player.wait(2);
    EXPECT_EQ(done, "black clear ");
    player.wait(0.3);
    EXPECT_EQ(std::exchange(done, ""), "black clear landed ");

    // The next effect replaces this one before it is over, and its callback must then be dropped.
    // Only the event of the growing card is noted.
    guide->showBlackBackground(note("never "));
    guide->showBiggerCardTip(card, {300, 500}, NewGuideBiggerCardTip::COLD_ROUND);
    player.wait(3);
    EXPECT_EQ(std::exchange(done, ""), "grown ");
    EXPECT_TRUE(player.sees("Wait"));
    guide->clear();

    // The hint to go on belongs to the text that was shown last.
    guide->showBlurText("First");
    // The hint appears between 2.5 and 2.9 seconds after a text. If the first text still counted,
    // its hint would come up soon after the second one and be seen at the first check.
    player.wait(2.5);
    guide->showBlurText("Second", note("sharp "));
    player.wait(2.5);
    EXPECT_EQ(done, "sharp ");
    EXPECT_FALSE(player.sees("Tap screen to continue"));
    player.wait(0.4);
    EXPECT_TRUE(player.sees("Tap screen to continue"));
    guide->hideBlurText();
    // Longer than the hint needs, so one that was still pending would have appeared by now.
    player.wait(3);
    EXPECT_FALSE(player.sees("Tap screen to continue"));
}

// Makes pictures to be looked at and expects nothing by itself. Each look waits until the effect
// has settled, saves the picture under its own name and clears the guide for the next.
TEST_F(NewGuideViewTest, LooksRight) {
    const auto look = [this](const char* name, double seconds = 1) {
        player.wait(seconds);
        player.savePicture(std::string("guide-") + name);
        guide->clear();
    };
    for (const char* const course : {"2", "3", "4", "5", "5+", "6", "7", "8", "9", "10", "11", "12"}) {
        talk("guide-talk1028", course);
        look((std::string("course") + course).c_str());
    }
    for (const int head : {1, 2, 3, 4, 5, 6, 7, 8, 9}) {
        // Odd heads speak from the right and even ones from the left, so both directions are seen.
        // Only head 8 gets the last flag.
        guide->showTalk(head % 2 ? NewGuideTalkCallout::DIR_RIGHT : NewGuideTalkCallout::DIR_LEFT, text("guide-role8"),
                        text("guide-talk1015"), head, "", head == 8);
        look(("head" + std::to_string(head)).c_str());
    }
    const Rectangle button = buttons.back()->bounds();
    guide->showOverlay(button);
    // The arrow points at the middle of the button's upper edge. The one below uses the lower edge
    // and therefore the style that points up.
    guide->showArrow({button.center().x, button.y});
    look("arrow-down");
    guide->showOverlay(button, 0);
    guide->showArrow({button.center().x, button.bottom()}, NewGuideArrowOne::UP_STYLE);
    look("arrow-up");
    const Ref<CardData> card = DataManager::getCardByID(16002);
    guide->showBiggerCardTip(card, {300, 500}, NewGuideBiggerCardTip::COLD_ROUND);
    look("wait");
    guide->showBiggerCardTip(card, {300, 500}, NewGuideBiggerCardTip::ATTACK_AND_HP);
    look("attack-and-hp");
    guide->showMoveCard(card, {300, 500}, {500, 200});
    look("move-card", 0.7);
    guide->showGridTip({400, 100, 430, 430});
    guide->showOverlay({400, 100, 430, 430});
    look("grid");
    guide->showLevelCallout({300, 300}, text("guide-cardLevel"));
    look("level");
    guide->showBlackBackground();
    // The text comes only when the background has had time to turn black. The 3 seconds given to
    // the picture are enough for the hint to go on as well.
    player.wait(0.6);
    guide->showBlurText(text("guide-talk1019"));
    look("story", 3);
    guide->showOverlay();
    guide->showCloseCardTip(text("guide-close-tip"));
    look("close-tip");
}
