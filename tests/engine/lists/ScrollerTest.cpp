/*
 * Sends fingers, wheel events and direct calls to a scroll container and checks where its content
 * stands, during the movement and after it. press(), moveTo() and release() guide the finger,
 * pass() lets time go by, and rest() lets the movement run out and returns how long that took. The
 * expected numbers follow from the boxes shown: the way to scroll is the length of the content
 * less that of the view.
 */
#include "Finger.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/ScrollContainer.h"

namespace engine {
namespace {

class ScrollerTest : public Finger {
protected:
    /// 300 by 200, at the stage's corner, with boxes of 100 by 100.
    Ref<ScrollContainer> showBoxes(int count, bool vertical = true) {
        auto box = make<ScrollContainer>();
        if (vertical)
            box->setLayout(make<VerticalLayout>());
        else
            box->setLayout(make<HorizontalLayout>());
        box->setSize(300, 200);
        // Each box is 100 long in the direction of scrolling and fills the view across it. The way
        // to scroll is thus count * 100 less 200 when vertical or 300 when horizontal: 3 boxes
        // give 100, and 11 sideways give 800.
        for (int i = 0; i < count; ++i)
            box->items().addChild(make<Quad>(vertical ? 300 : 100, vertical ? 100 : 200));
        return show(box);
    }
};

TEST_F(ScrollerTest, FollowsTheFingerAfterASmallWay) {
    const auto box = showBoxes(10);
    record(box.get(), "scrollStart");
    record(box.get(), "scrollComplete");
    press({150, 150});
    moveTo({150, 140}, 0.1);
    EXPECT_EQ(box->verticalScrollPosition(), 0);
    EXPECT_EQ(heard(), "");
    moveTo({150, 88}, 0.1);
    // The finger is now 62 from where it was pressed, but the content has moved 50: the first 12
    // are used up before it follows.
    EXPECT_EQ(box->verticalScrollPosition(), 50);
    // Resting before it is lifted, the finger throws nothing.
    pass(0.3);
    release();
    EXPECT_EQ(box->verticalScrollPosition(), 50);
    EXPECT_EQ(heard(), "scrollStart scrollComplete");
    rest();
    EXPECT_EQ(box->verticalScrollPosition(), 50);
    EXPECT_EQ(box->horizontalScrollPosition(), 0);
}

TEST_F(ScrollerTest, AThrowSlowsDownAndEndsAlikeAtAnyFrameRate) {
    const auto box = showBoxes(100);
    swipe({150, 190}, {150, 70}, 0.1);
    EXPECT_TRUE(box->isScrolling());
    double last = box->verticalScrollPosition();
    // A bound far above the first step. From then on each frame must move the content further, but
    // by no more than the frame before.
    double step = 1000;
    for (int i = 0; i < 30; ++i) {
        pass(frameTime);
        EXPECT_LT(box->verticalScrollPosition() - last, step + 1e-6);
        step = box->verticalScrollPosition() - last;
        EXPECT_GT(step, 0);
        last = box->verticalScrollPosition();
    }
    EXPECT_LT(rest(), 4);
    EXPECT_FALSE(box->isScrolling());
    const double end = box->verticalScrollPosition();
    EXPECT_GT(end, 500);
    EXPECT_EQ(end, std::round(end));

    // The same throw from the same place, run through two frames of 100 instead of many small
    // ones, has to land on the same unit.
    box->setVerticalScrollPosition(0);
    swipe({150, 190}, {150, 70}, 0.1);
    frame(100);
    frame(100);
    EXPECT_EQ(box->verticalScrollPosition(), end);
}

TEST_F(ScrollerTest, PulledBeyondAnEdgeItGivesWayAndReturns) {
    const auto box = showBoxes(3);
    EXPECT_EQ(box->maxVerticalScrollPosition(), 100);
    press({150, 20});
    moveTo({150, 190}, 0.3);
    // The finger went 170, or 158 without the 12 that start a drag. Beyond the edge the content
    // follows by less than that.
    const double pulled = box->verticalScrollPosition();
    EXPECT_LT(pulled, -40);
    EXPECT_GT(pulled, -158);
    release();
    EXPECT_LT(rest(), 1.5);
    EXPECT_EQ(box->verticalScrollPosition(), 0);

    // So it does when scrolling is switched off under the finger, which then moves nothing more.
    press({150, 20});
    moveTo({150, 190}, 0.3);
    box->setVerticalScrollPolicy(ScrollPolicy::Off);
    rest();
    EXPECT_EQ(box->verticalScrollPosition(), 0);
    moveTo({150, 20}, 0.3);
    release();
    EXPECT_EQ(box->verticalScrollPosition(), 0);
    box->setVerticalScrollPolicy(ScrollPolicy::Auto);

    // A throw against the edge swings out a little and comes back.
    swipe({150, 190}, {150, 20}, 0.08);
    // The swing is over when rest() returns, so its peak has to be picked up frame by frame.
    double furthest = 0;
    for (int i = 0; i < 60; ++i, pass(frameTime))
        furthest = std::max(furthest, box->verticalScrollPosition());
    EXPECT_GT(furthest, 105);
    EXPECT_LT(furthest, 250);
    rest();
    EXPECT_EQ(box->verticalScrollPosition(), 100);
}

TEST_F(ScrollerTest, ContentThatFitsStaysUnlessThePolicySaysOtherwise) {
    struct Case {
        ScrollPolicy policy;
        int boxes;
        bool moves;
    };
    // Two boxes are 200 high and fit exactly, which holds them still under Auto but not under On.
    // Three leave 100 to scroll, which Off refuses to the finger.
    for (const Case& test : {Case{ScrollPolicy::Auto, 2, false},
                             {ScrollPolicy::Auto, 3, true},
                             {ScrollPolicy::On, 2, true},
                             {ScrollPolicy::Off, 3, false}}) {
        const auto box = showBoxes(test.boxes);
        box->setVerticalScrollPolicy(test.policy);
        press({150, 150});
        moveTo({150, 100}, 0.1);
        EXPECT_EQ(box->verticalScrollPosition() > 0, test.moves) << int(test.policy) << " " << test.boxes;
        release();
        // Without this the containers of earlier cases would still lie on the stage at the same
        // place.
        stage->removeChildren(true);
    }
}

TEST_F(ScrollerTest, TurnsOnePageASwipe) {
    const auto box = showBoxes(11, false);
    box->setSnapToPages(true);
    // 1100 of content in a view of 300 makes three full pages and a remainder of 200, which counts
    // as the fourth.
    EXPECT_EQ(box->horizontalPageCount(), 4);
    struct Case {
        const char* name;
        double from, to, seconds;
        int page;
    };
    // The cases share one container and depend on their order, as each starts from the page the
    // last one left: 0 to 1, 1 to 2, stay on 2, 2 to 3, stay on 3, back to 2. Half a page is 150,
    // so a slow way of 100 falls back, while one of 190 goes on even after losing 12 at the start.
    for (const Case& test : {Case{"a short flick", 200, 160, 0.05, 1},
                             {"a fast one turns no second page", 290, 10, 0.05, 2},
                             {"a slow way under half a page returns", 250, 150, 1, 2},
                             {"a slow way over half a page goes on", 290, 100, 1, 3},
                             {"no page after the last", 290, 10, 0.05, 3},
                             {"back", 100, 200, 0.08, 2}}) {
        SCOPED_TRACE(test.name);
        swipe({test.from, 100}, {test.to, 100}, test.seconds);
        // The index names the page being headed for as soon as the finger is lifted, and must
        // still be the same on arrival.
        EXPECT_EQ(box->horizontalPageIndex(), test.page);
        EXPECT_LT(rest(), 2);
        EXPECT_EQ(box->horizontalPageIndex(), test.page);
        // The last page is not full: it ends where the content ends.
        EXPECT_EQ(box->horizontalScrollPosition(), std::min(test.page * 300.0, 800.0));
    }
}

TEST_F(ScrollerTest, CodeScrollsToPlacesAndPages) {
    const auto box = showBoxes(11, false);
    // Off keeps the finger from scrolling, yet calls from code have to work all the same.
    box->setHorizontalScrollPolicy(ScrollPolicy::Off);
    box->setSnapToPages(true);
    record(box.get(), "scrollComplete");
    box->scrollToPage(1, 0, 0.25);
    // Whoever turns pages by button may tap again before the page has come.
    EXPECT_EQ(box->horizontalPageIndex(), 1);
    pass(0.1);
    EXPECT_GT(box->horizontalScrollPosition(), 100);
    EXPECT_EQ(heard(), "");
    // 0.1 and 0.16 add up to just over the 0.25 asked for, so the page has come and the event has
    // been sent.
    pass(0.16);
    EXPECT_EQ(box->horizontalScrollPosition(), 300);
    EXPECT_EQ(heard(), "scrollComplete");
    EXPECT_TRUE(Clock::main().isEmpty() || rest() < 1);

    // A place before the start shows that there is more, then the content returns.
    box->scrollToPosition(-300, 0, 0.2);
    pass(0.2);
    EXPECT_LT(box->horizontalScrollPosition(), -30);
    rest();
    EXPECT_EQ(box->horizontalScrollPosition(), 0);

    box->setHorizontalScrollPosition(5000);
    // A position set directly is held within the way there is, 1100 - 300 = 800, while
    // scrollToPosition() above may pass the start for a moment.
    EXPECT_EQ(box->horizontalScrollPosition(), 800);
    box->items().removeChildren();
    frame();
    EXPECT_EQ(box->horizontalScrollPosition(), 0);
}

TEST_F(ScrollerTest, PositionSetBeforeTheFirstShowingCounts) {
    auto box = make<ScrollContainer>();
    box->setLayout(make<VerticalLayout>());
    box->setSize(300, 200);
    box->items().addChild(make<Quad>(300, 900));
    // Set before the container is on a stage, the position has to survive the first layout, which
    // allows up to 900 - 200 = 700.
    box->setVerticalScrollPosition(300);
    show(box);
    EXPECT_EQ(box->verticalScrollPosition(), 300);
}

TEST_F(ScrollerTest, TheDirectionOfTheFingerChoosesAmongNestedOnes) {
    const auto outer = showBoxes(5);
    auto inner = make<ScrollContainer>();
    inner->setLayout(make<HorizontalLayout>());
    inner->setSize(300, 100);
    for (int i = 0; i < 6; ++i)
        inner->items().addChild(make<Quad>(100, 100));
    // The inner row takes the top 100 units of the outer content, so both presses below land in it
    // and either container could claim the finger.
    outer->items().addChildAt(inner, 0);
    frame();

    press({200, 50});
    moveTo({100, 40}, 0.1);
    // The first move went 100 sideways and 10 up, which gave the finger to the inner container. It
    // keeps it, though this move goes straight up.
    moveTo({100, 0}, 0.1);
    EXPECT_GT(inner->horizontalScrollPosition(), 50);
    EXPECT_EQ(outer->verticalScrollPosition(), 0);
    release();
    rest();
    const double stays = inner->horizontalScrollPosition();
    press({200, 90});
    // 80 up and 10 sideways: now the outer container takes the finger, although it was pressed on
    // the inner one.
    moveTo({190, 10}, 0.1);
    EXPECT_GT(outer->verticalScrollPosition(), 50);
    EXPECT_EQ(inner->horizontalScrollPosition(), stays);
    release();
}

TEST_F(ScrollerTest, GoneFromTheScreenItHasArrived) {
    const auto box = showBoxes(11, false);
    box->setSnapToPages(true);
    swipe({200, 100}, {150, 100}, 0.05);
    pass(0.05);
    record(box.get(), "scrollComplete");
    box->removeFromParent();
    // Removal does not leave the content halfway: it is put at its goal at once, page 1 at 300,
    // and the arrival is reported.
    EXPECT_EQ(box->horizontalScrollPosition(), 300);
    EXPECT_EQ(heard(), "scrollComplete");
    rest();
    // The finger that was still down means nothing to it any more.
    show(box);
    press({200, 100});
    moveTo({100, 100}, 0.1);
    box->removeFromParent();
    // Read after the removal, since that can itself move the content.
    const double left = box->horizontalScrollPosition();
    moveTo({10, 100}, 0.1);
    release();
    EXPECT_EQ(box->horizontalScrollPosition(), left);
}

TEST_F(ScrollerTest, TheWheelMovesWhatLiesUnderThePointer) {
    const auto box = showBoxes(4);
    int unused = 0;
    // The stage hears only those wheel events that the container has not used.
    stage->addEventListener(WheelEvent::type, [&unused] { ++unused; });
    WheelEvent::send(*stage, {100, 100}, {0, 150});
    WheelEvent::send(*stage, {100, 100}, {0, 150});
    rest();
    // Two turns ask for 300, but four boxes leave a way of 200. The next turn finds the end
    // reached and goes on to the stage.
    EXPECT_EQ(box->verticalScrollPosition(), 200);
    EXPECT_EQ(unused, 0);
    WheelEvent::send(*stage, {100, 100}, {0, 150});
    EXPECT_EQ(unused, 1);
}

TEST_F(ScrollerTest, AWheelWithOneDirectionMovesWhatLiesSideways) {
    const auto box = showBoxes(11, false);
    WheelEvent::send(*stage, {100, 100}, {0, 150});
    rest();
    EXPECT_EQ(box->horizontalScrollPosition(), 150);

    // What goes up and down keeps the wheel for itself, also at its end.
    auto inner = make<ScrollContainer>();
    inner->setSize(100, 200);
    inner->items().addChild(make<Quad>(100, 300));
    box->items().addChildAt(inner, 0);
    box->setHorizontalScrollPosition(0);
    frame();
    for (int i = 0; i < 3; ++i)
        WheelEvent::send(*stage, {50, 100}, {0, 150});
    rest();
    // 450 were asked of a way of 100, and the surplus must not spill over into the row around it.
    EXPECT_EQ(inner->verticalScrollPosition(), 100);
    EXPECT_EQ(box->horizontalScrollPosition(), 0);
}

TEST_F(ScrollerTest, ASwipeOnATrackpadTurnsOnePage) {
    const auto box = showBoxes(11, false);
    box->setSnapToPages(true);
    for (const int page : {1, 2}) {
        // It glides on for a while after the fingers have gone.
        for (int step = 0; step < 40; ++step) {
            // 40 events of 9 make 360, more than a page of 300, yet they count as one swipe. The
            // pause of 0.5 after them lets the next series turn another page.
            WheelEvent::send(*stage, {100, 100}, {0, 9});
            pass(frameTime);
        }
        EXPECT_EQ(box->horizontalPageIndex(), page);
        pass(0.5);
    }
}

TEST_F(ScrollerTest, BarsBesideTheContentTakeTheirRoomAndCanBeDragged) {
    const auto box = showBoxes(8);
    box->setScrollBarFactory([](ScrollDirection direction) {
        auto bar = make<ScrollBar>(direction);
        bar->setThumb(make<Quad>(10, 20));
        bar->setPadding({0, 0, 0, 2});
        return bar;
    });
    // Stretched boxes take the width that is left, which makes the bar's room measurable: 10 for
    // the thumb and 2 of padding leave 288 of 300.
    dynamic_cast<LinearLayout&>(*box->layout()).setHorizontalAlign(Align::Stretch);
    box->setScrollBarDisplay(ScrollBarDisplay::Always);
    frame();
    EXPECT_EQ(box->items().childAt(0)->width(), 288);
    // A quarter of the content is seen: the thumb is 50 long, and has 150 to go for 600 units.
    press({295, 10});
    // The thumb goes 75 of its 150, so the content goes half of 600. Unlike a drag on the content,
    // this loses nothing at the start and throws nothing on release.
    moveTo({295, 85}, 0.1);
    EXPECT_NEAR(box->verticalScrollPosition(), 300, 1e-6);
    release();
    EXPECT_NEAR(box->verticalScrollPosition(), 300, 1e-6);
}

}
}
