/*
 * Gives the control tests a stage, a clock they move by hand and a log of events. Touches go to
 * the stage and are followed by a frame, so layout is up to date before the next check. A test
 * records events first, acts, then compares heard().
 */
#pragma once

#include "engine/controls/PopUpManager.h"
#include "engine/controls/ValidationQueue.h"
#include "engine/display/Quad.h"
#include "engine/time/Clock.h"

#include <gtest/gtest.h>

namespace engine {

/// A stage without a window, and a player's finger on it.
class Screen : public testing::Test {
protected:
    Screen() { PopUpManager::setStage(stage.get()); }
    // Runs before the members are destroyed, so the manager lets go of the stage while it still
    // exists.
    ~Screen() override { PopUpManager::setStage(nullptr); }

    template <class T>
    Ref<T> show(const Ref<T>& object, double x = 0, double y = 0) {
        object->setPosition(x, y);
        stage->addChild(object);
        frame();
        return object;
    }

    void frame(double seconds = 0) {
        // Time moves first, so whatever it changes is validated in the same frame.
        Clock::main().advanceTime(seconds);
        ValidationQueue::validate();
    }

    void press(double x, double y) { touch(TouchPhase::Began, x, y); }
    void moveTo(double x, double y) { touch(TouchPhase::Moved, x, y); }
    void release(double x, double y) { touch(TouchPhase::Ended, x, y); }
    void tap(double x, double y) {
        press(x, y);
        release(x, y);
    }
    void tap(const DisplayObject& object) {
        const Point middle = object.boundsIn(stage.get()).center();
        tap(middle.x, middle.y);
    }

    /// Writes down each event of this type with the object's name.
    void record(EventDispatcher* object, const char* type, std::string name = {}) {
        // The type is kept as a pointer, so pass a literal or a text that outlives the listener.
        object->addEventListener(type, [this, type, name] { events += (events.empty() ? "" : " ") + name + type; });
    }
    /// What was written down since the last call.
    std::string heard() { return std::exchange(events, {}); }

    static Ref<DisplayObject> box(double width, double height) { return make<Quad>(width, height); }

    Ref<Stage> stage = make<Stage>(960, 640);
    std::string events;

private:
    void touch(TouchPhase phase, double x, double y) {
        stage->touch(phase, {x, y}, 1, 0);
        frame();
    }
};

}
