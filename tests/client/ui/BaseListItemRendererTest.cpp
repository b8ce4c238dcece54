/*
 * Presses a list cell in various ways and checks which of "change", "DoubleTap", "StartHold" and
 * "EndHold" it sends. show() puts a cell on the stage and writes those events into `sent` in order
 * of arrival. The tests pass the player's clock over the limits that tell a tap from a hold or a
 * double tap. Some then take the cell away, or give it other data, in the middle of a gesture.
 */
#include "ui/lists/BaseListItemRenderer.h"

#include "engine/lists/List.h"
#include "engine/lists/ScrollContainer.h"
#include "support/ClientScreen.h"

using namespace game;

namespace {

struct BaseListItemRendererTest : ClientScreen {
    using Gesture = BaseListItemRenderer::Gesture;

    /// A cell in the middle of the screen that tells what it sends.
    Ref<BaseListItemRenderer> show(Gesture gesture) {
        // The cell covers x 200 to 300 and y 200 to 250, which the coordinates in the tests rely
        // on.
        auto cell = make<BaseListItemRenderer>(gesture);
        cell->setName("cell");
        cell->setSize(100, 50);
        cell->setPosition(200, 200);
        for (const char* type : {"change", "DoubleTap", "StartHold", "EndHold"})
            cell->addEventListener(type, EventCallback([this, type] { sent.emplace_back(type); }));
        application->stage().addChild(cell);
        return cell;
    }
    std::vector<std::string> sent;
};

TEST_F(BaseListItemRendererTest, ATapSelectsOnceAndAPressThatEndsOutsideDoesNot) {
    show(Gesture::None);
    player.swipe({210, 210}, {400, 400});
    EXPECT_TRUE(sent.empty());
    player.tapAt(250, 220);
    // The cell is selected by now, so a second tap changes nothing and sends nothing.
    player.tapAt(250, 220);
    EXPECT_EQ(sent, std::vector<std::string>{"change"});
}

TEST_F(BaseListItemRendererTest, HoldingIsNoTap) {
    const Ref<BaseListItemRenderer> cell = show(Gesture::Hold);
    // A swipe that ends where it began is a press of the given length: 0.8 seconds is a hold, 0.3
    // a tap.
    player.swipe({250, 220}, {250, 220}, 0.8);
    EXPECT_EQ(sent, (std::vector<std::string>{"StartHold", "EndHold"}));
    player.swipe({250, 220}, {250, 220}, 0.3);
    EXPECT_TRUE(cell->isSelected());
    // Gives a hold timer left running by the short press time to fire; that would add to the three
    // events.
    player.wait(1);
    EXPECT_EQ(sent.size(), 3u) << "a short press leaves nothing behind";
}

TEST_F(BaseListItemRendererTest, AScrollEndsAHoldThatHasNotBegun) {
    const Ref<BaseListItemRenderer> cell = show(Gesture::Hold);
    const auto page = make<ScrollContainer>();
    page->setSize(400, 400);
    page->items().addChild(make<Quad>(400, 2000));
    // Moves the cell from the stage into the page, on top of an area tall enough to scroll.
    page->items().addChild(cell);
    application->stage().addChild(page);
    player.wait(0.1);
    // The press lasts 2 seconds, long enough for a hold, but the finger travels 100 upwards. The
    // page scrolls instead, and the cell must send neither a hold nor a tap.
    player.swipe({250, 240}, {250, 140}, 2);
    EXPECT_GT(page->verticalScrollPosition(), 50);
    EXPECT_TRUE(sent.empty());
}

TEST_F(BaseListItemRendererTest, TellsTwoTapsFromOne) {
    const Ref<BaseListItemRenderer> cell = show(Gesture::DoubleTap);
    player.tapAt(250, 220);
    player.wait(0.1);
    player.tapAt(250, 220);
    EXPECT_EQ(sent, std::vector<std::string>{"DoubleTap"});
    player.tapAt(250, 220);
    // After one tap the cell waits for a second before selecting itself, and within 0.4 seconds it
    // gives up waiting.
    EXPECT_FALSE(cell->isSelected()) << "it could still become two";
    player.wait(0.4);
    EXPECT_TRUE(cell->isSelected());
}

TEST_F(BaseListItemRendererTest, AListTellsATapOnceItIsNoDoubleTap) {
    const auto list = make<List>();
    list->setCellFactory([this] { return show(Gesture::DoubleTap); });
    list->setDataProvider(make<Collection>(std::vector<Value>{"sword"}));
    // Nothing can be selected, so "itemTapped" is how the list reports a tap. It must wait just as
    // the cell does, or a double tap would be told as a tap as well.
    list->setSelectable(false);
    list->setSize(200, 200);
    list->addEventListener("itemTapped", [this](const std::string& item) { sent.push_back(item); });
    application->stage().addChild(list);
    player.wait(0.1);
    sent.clear();
    player.tapAt(50, 20);
    player.tapAt(50, 20);
    player.wait(0.5);
    EXPECT_EQ(sent, std::vector<std::string>{"DoubleTap"});
    sent.clear();
    player.tapAt(50, 20);
    EXPECT_TRUE(sent.empty());
    // Longer than the wait for a second tap, so the two taps count as two single ones.
    player.wait(0.5);
    player.tapAt(50, 20);
    player.wait(0.5);
    EXPECT_EQ(std::ranges::count(sent, "sword"), 2);
}

TEST_F(BaseListItemRendererTest, ATapEndsWithTheScreenOnWhichItBegan) {
    const Ref<BaseListItemRenderer> cell = show(Gesture::DoubleTap);
    player.tapAt(250, 220);
    // Taking the cell off the stage forgets the pending tap. Otherwise it would fire later, or
    // pair up with the tap made after the cell returns.
    cell->removeFromParent();
    player.wait(0.5);
    EXPECT_TRUE(sent.empty());
    application->stage().addChild(cell);
    player.tapAt(250, 220);
    player.wait(0.5);
    EXPECT_EQ(sent, std::vector<std::string>{"change"}) << "it is the first of two again";
}

TEST_F(BaseListItemRendererTest, AGestureEndsWithTheItemOnWhichItBegan) {
    const Ref<BaseListItemRenderer> tapped = show(Gesture::DoubleTap);
    player.tapAt(250, 220);
    tapped->setData("another item");
    player.wait(0.4);
    // The next cell takes the same place and the same name, and the press below looks for "cell"
    // by name.
    tapped->removeFromParent();

    const Ref<BaseListItemRenderer> held = show(Gesture::Hold);
    // With taps off, the release can't add an event of its own, so `sent` shows whether the hold
    // survived the new data.
    held->setTapEnabled(false);
    player.press("cell");
    player.wait(0.3);
    held->setData("another item");
    // Together with the 0.3 before it this makes 0.8 seconds, which is a hold when the data stays
    // the same.
    player.wait(0.5);
    player.release();
    EXPECT_TRUE(sent.empty());
}

}
