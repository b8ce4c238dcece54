/*
 * Drives the clock with its delayed calls and tweens, and the timers, by hand instead of by real
 * time. Clock tests step a clock of their own with advanceTime(), and their callbacks write
 * letters into one string, so that the order and number of calls can be compared at once. Timer
 * tests move a time that belongs to the Timer class, so it runs on from one test to the next, and
 * a timer left running would still be there.
 */
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/time/Timer.h"
#include "engine/time/Tween.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct Thing : RefCounted {
    double x() const { return _x; }
    void setX(double x) { _x = x; }
    double _x = 0;
};
constexpr Property<Thing> x{&Thing::x, &Thing::setX};

class ClockTest : public testing::Test {
protected:
    Ref<Clock> clock = make<Clock>();
    Ref<Thing> thing = make<Thing>();
    std::string calls;
    // The callback keeps the bare pointer and the fixture, so names have to be literals and the
    // fixture has to outlive the clock's calls.
    Callback<> note(const char* name) {
        return [this, name] { calls += name; };
    }
};

TEST_F(ClockTest, DelayedCallsComeDueSeveralTimesInALongStep) {
    clock->delayCall(note("a"), 0.5);
    const auto repeated = clock->repeatCall(note("b"), 0.1, 4);
    for (int i = 0; i < 5; ++i)
        clock->advanceTime(0.1);
    EXPECT_EQ(calls, "bbbba");
    EXPECT_TRUE(repeated->isComplete());
    EXPECT_TRUE(clock->isEmpty());

    calls.clear();
    clock->repeatCall(note("b"), 0.1, 4);
    clock->repeatCall(note("c"), 0.25);
    clock->advanceTime(1);
    // Each object catches up on its own before the next one has its turn. In order of time the c
    // due at 0.25 would come between the second and the third b.
    EXPECT_EQ(calls, "bbbbcccc");
}

TEST_F(ClockTest, ObjectsMayComeAndGoWhileItAdvances) {
    Ref<DelayedCall> self;
    self = clock->repeatCall(
        [&] {
            // It would be due ten times in this step, but is called once, since it takes itself
            // off the clock. The new call, due after 0.01, has to wait for the next step.
            calls += "a";
            clock->remove(self);
            clock->delayCall(note("new"), 0.01);
        },
        0.1);
    clock->delayCall(note("b"), 0.1);
    clock->advanceTime(1);
    EXPECT_EQ(calls, "ab");
    clock->advanceTime(1);
    EXPECT_EQ(calls, "abnew");
}

TEST_F(ClockTest, AFailingObjectDoesNotHoldUpTheOthers) {
    // Swallows the report of the exception. The sink is shared by the whole program, so it is
    // taken out again below.
    setLogSink([](std::string_view) {});
    clock->repeatCall([] { throw std::runtime_error("broken"); }, 0.1);
    clock->repeatCall(note("b"), 0.1);
    EXPECT_NO_THROW(clock->advanceTime(0.1));
    setLogSink(nullptr);
    EXPECT_EQ(calls, "b");
}

TEST_F(ClockTest, TweenEndsExactlyAndThenLeaves) {
    const auto tween = make<Tween>(thing, 0.3, transition::easeOut);
    tween->animate(x, 10)->setDelay(0.1)->onStart(note("s"))->onUpdate(note("u"))->onComplete(note("c"));
    clock->add(tween);
    clock->advanceTime(0.1);
    EXPECT_EQ(calls, "");
    // The delay has just run out and the tween has not read its start value yet. It begins at 4,
    // so half of the way is 7, and easing out is already beyond that.
    thing->setX(4);
    clock->advanceTime(0.15);
    EXPECT_GT(thing->x(), 7);
    clock->advanceTime(5);
    EXPECT_EQ(thing->x(), 10);
    // Two steps bring two updates, and the start comes before the first of them.
    EXPECT_EQ(calls, "suuc");
    EXPECT_TRUE(clock->isEmpty());
    // A finished tween that is added again has nothing to do, and must not keep the program awake.
    clock->add(tween);
    clock->advanceTime(0.1);
    EXPECT_TRUE(clock->isEmpty());
}

TEST_F(ClockTest, TweenRepeatsBackAndForthThenStartsTheNext) {
    const auto next = make<Tween>(thing, 1);
    next->animate(x, 50);
    const auto tween = make<Tween>(thing, 1);
    tween->animate(x, 10)->setRepeatCount(3)->setReverse(true)->onRepeat(note("r"))->setNext(next);
    clock->add(tween);
    clock->advanceTime(0.75);
    EXPECT_DOUBLE_EQ(thing->x(), 7.5);
    clock->advanceTime(0.75);
    EXPECT_DOUBLE_EQ(thing->x(), 5);
    // The time is now 2.75: the third run goes forwards again and has done three quarters of its
    // way.
    clock->advanceTime(1.25);
    EXPECT_DOUBLE_EQ(thing->x(), 7.5);
    clock->advanceTime(0.25);
    // Three runs have two repeats between them; the end of the last run is not one.
    EXPECT_EQ(calls, "rr");
    EXPECT_TRUE(clock->contains(next));
    clock->advanceTime(0.5);
    // The next tween starts from where the first one ended, so half of the way from 10 to 50 is
    // 30.
    EXPECT_DOUBLE_EQ(thing->x(), 30);
}

TEST_F(ClockTest, AShortEndlessTweenSurvivesALongStep) {
    const auto tween = make<Tween>(thing, 0);
    int runs = 0;
    tween->animate(x, 1)->setRepeatCount(0)->onRepeat([&] { ++runs; });
    clock->add(tween);
    clock->advanceTime(100);
    // A run without any duration would never use up the step. More than 900,000 runs in a time of
    // 100 mean that each takes about 0.0001.
    EXPECT_GT(runs, 900'000);
}

TEST_F(ClockTest, TweenMayBeStoppedOrReusedInItsOwnCallbacks) {
    const auto tween = make<Tween>(thing, 1);
    tween->animate(x, 10)->onUpdate([&] { clock->remove(tween); })->onComplete(note("c"));
    clock->add(tween);
    clock->advanceTime(2);
    // Removed at its first update, the tween does not complete, although the step goes beyond its
    // end.
    EXPECT_EQ(calls, "");

    tween->reset(thing.get(), 1);
    tween->animate(x, 20)->setRepeatCount(0)->onRepeat([&] {
        // reset() also drops the endless repeat and the callbacks, this running one among them;
        // otherwise the last step could not complete the tween.
        tween->reset(thing.get(), 1);
        tween->animate(x, 30)->onComplete(note("c"));
    });
    clock->add(tween);
    clock->advanceTime(1.5);
    // The 0.5 left over from the old run is not spent on the new one, which starts with the next
    // step.
    EXPECT_EQ(thing->x(), 20);
    clock->advanceTime(0.5);
    EXPECT_EQ(thing->x(), 25);
    clock->advanceTime(0.5);
    EXPECT_EQ(calls, "c");
}

TEST_F(ClockTest, TweenEndsWithItsObject) {
    const auto tween = make<Tween>(thing, 1);
    tween->animate(x, 10)->onComplete(note("c"));
    clock->add(tween);
    thing = nullptr;
    clock->advanceTime(2);
    EXPECT_TRUE(clock->isEmpty());
    EXPECT_EQ(calls, "");
}

class TimerTest : public testing::Test {
protected:
    void pass(double milliseconds) { Timer::advanceTo(Timer::now() + milliseconds); }
    int ticks = 0;
    Callback<> count = [this] { ++ticks; };
};

TEST_F(TimerTest, TicksUpToItsCountAndCanStartAgain) {
    std::string calls;
    const auto timer = make<Timer>(Callback<>([&] { calls += "t"; }), 100, 2);
    timer->onComplete([&] { calls += "c"; });
    timer->start();
    pass(99);
    EXPECT_EQ(calls, "");
    pass(1);
    pass(100);
    pass(100);
    EXPECT_EQ(calls, "ttc");
    EXPECT_FALSE(timer->isRunning());
    timer->restart();
    EXPECT_EQ(timer->currentCount(), 0);
    pass(100);
    EXPECT_EQ(calls, "ttct");
    timer->stop();
    pass(1000);
    EXPECT_EQ(calls, "ttct");
}

TEST_F(TimerTest, OneTickStandsForAllThatAStallMissed) {
    const auto timer = make<Timer>(count, 100);
    timer->start();
    // One jump over a hundred intervals gives one tick, and the 16 after it do not bring a missed
    // one.
    pass(10'000);
    pass(16);
    EXPECT_EQ(ticks, 1);
    pass(100);
    EXPECT_EQ(ticks, 2);
    timer->stop();
}

TEST_F(TimerTest, TimersMayStopAndRestartInTheirOwnAndOthersCallbacks) {
    Ref<Timer> first, second;
    first = make<Timer>(Callback<>([&] {
                            ++ticks;
                            first->restart();
                            second->stop();
                        }),
                        100);
    second = make<Timer>(count, 100);
    first->start();
    second->start();
    pass(100);
    // Both are due at the same moment. The first one stops the second before its turn, so the tick
    // counted is that of the first.
    EXPECT_EQ(ticks, 1);
    EXPECT_TRUE(first->isRunning());
    pass(100);
    EXPECT_EQ(ticks, 2);
    first->stop();
    // Holds only if the tests before have stopped their timers, too.
    EXPECT_EQ(Timer::nextDue(), INFINITY);
    first = nullptr;

    // Nobody keeps a reference to this timer, and it has to tick all the same.
    Timer::once(count, 5);
    pass(5);
    EXPECT_EQ(ticks, 3);
}

}
}
