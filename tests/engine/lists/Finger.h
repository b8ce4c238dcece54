/*
 * Gives list tests a screen with simulated time and one finger. `press`, `moveTo` and `release`
 * send touches through `touch`, which remembers the place and runs a frame after each event. Time
 * advances only in `pass`, which cuts it into frames and also feeds the time stamps of later
 * touches, so speeds come out the same in each run.
 */
#pragma once

#include "engine/controls/Screen.h"
#include "engine/lists/List.h"

namespace engine {

/// A screen at 60 frames a second, and a finger that takes its time.
class Finger : public Screen {
protected:
    static constexpr double frameTime = 1.0 / 60;

    // The main clock is shared by all tests, so whatever still runs on it must not reach the next
    // one.
    ~Finger() override {
        stage->removeChildren(true);
        Clock::main().clear();
    }

    void press(Point at) { touch(TouchPhase::Began, at); }
    void release() { touch(TouchPhase::Ended, _at); }
    void tap(Point at) {
        press(at);
        release();
    }
    void tap(const DisplayObject& object) { tap(object.boundsIn(stage.get()).center()); }
    /// Moves evenly, one event a frame.
    void moveTo(Point to, double seconds) {
        const Point from = _at;
        // At least one step, so a time of 0 still takes one frame and sends one event; 0.2 seconds
        // give 12.
        const int steps = std::max(1, static_cast<int>(std::round(seconds / frameTime)));
        for (int i = 1; i <= steps; ++i) {
            pass(frameTime);
            // Each point is computed from the start, so rounding errors do not add up.
            const double share = static_cast<double>(i) / steps;
            touch(TouchPhase::Moved, {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share});
        }
    }
    void swipe(Point from, Point to, double seconds) {
        press(from);
        moveTo(to, seconds);
        release();
    }
    void pass(double seconds) {
        // The last frame may be shorter. The small threshold keeps rounding remains from becoming
        // a frame of their own.
        for (double left = seconds; left > 1e-9; left -= frameTime) {
            _time += std::min(left, frameTime);
            frame(std::min(left, frameTime));
        }
    }
    /// Lets everything come to rest, and gives the seconds that took.
    double rest() {
        double seconds = 0;
        // Gives up after 60 simulated seconds, so an endless animation cannot hang the test.
        for (; !Clock::main().isEmpty() && seconds < 60; seconds += frameTime)
            pass(frameTime);
        return seconds;
    }

    // Each item equals its index, which lets tests compare cells with positions.
    static Ref<Collection> numbers(int count) {
        std::vector<Value> items;
        for (int i = 0; i < count; ++i)
            items.emplace_back(i);
        return make<Collection>(std::move(items));
    }

private:
    void touch(TouchPhase phase, Point at) {
        _at = at;
        stage->touch(phase, at, 1, _time);
        frame();
    }

    double _time = 0;
    Point _at;
};

/// Counts what lists do with it.
class TestCell : public ListCell {
public:
    explicit TestCell(double width = 100, double height = 50) {
        ++made;
        addChild(make<Quad>(width, height));
        setSize(width, height);
    }
    // The counters are static and last beyond a test; whoever compares them resets them first.
    static inline int made = 0;
    static inline int drawn = 0;

protected:
    void commitData() override { ++drawn; }
};

}
