/*
 * Checks how a Stage tells its objects that they are shown, removed or touched, and when it wants
 * to be drawn again. Listeners write into the string heard, which take() hands over and empties,
 * so the order and number of events are compared as text. Several tests let a handler change the
 * display list while an event is still on its way, and the later events have to fit the changed
 * list.
 */
#include "engine/display/Stage.h"

#include "engine/display/Quad.h"
#include "engine/display/StageTap.h"

#include <gtest/gtest.h>

namespace engine {

/// A stage, and a record of what its objects say.
class Screen : public testing::Test {
protected:
    template <class T>
    Ref<T> named(std::string name, Ref<T> object) {
        object->setName(std::move(name));
        return object;
    }
    void listen(DisplayObject* object, const char* type) {
        object->addEventListener(type, [this, object](Event& event) {
            // Writes the listener's name alone if it is the target itself, and "group<quad" if the
            // event has climbed from quad to group.
            const auto* target = static_cast<DisplayObject*>(event.target);
            heard += object->name() + (target == object ? "" : "<" + target->name()) + " ";
        });
    }
    void listenForStage(const Ref<DisplayObject>& object) {
        // The name is copied now, so the object must have been given it before this call.
        object->addEventListener("addedToStage", [this, name = object->name()] { heard += "+" + name + " "; });
        object->addEventListener("removedFromStage", [this, name = object->name()] { heard += "-" + name + " "; });
    }
    std::string take() { return std::exchange(heard, {}); }
    // Each touch comes 0.1 later than the one before, so a test need not give times of its own.
    void touch(TouchPhase phase, double x, double y, int id = 1) { stage->touch(phase, {x, y}, id, time += 0.1); }

    Ref<Stage> stage = named("stage", make<Stage>(100, 100));
    std::string heard;
    double time = 0;
};

TEST_F(Screen, TellsEveryObjectOnceOfEachShowing) {
    const auto outer = named("outer", make<Container>());
    const auto inner = named("inner", make<Container>());
    const auto leaf = named("leaf", make<Quad>(1, 1));
    for (const Ref<DisplayObject>& object :
         {Ref<DisplayObject>(outer), Ref<DisplayObject>(inner), Ref<DisplayObject>(leaf)})
        listenForStage(object);
    outer->addChild(inner);
    inner->addChild(leaf);
    // Without a stage above them, putting the objects together raises no event.
    EXPECT_EQ(take(), "");
    stage->addChild(outer);
    EXPECT_EQ(take(), "+outer +inner +leaf ");
    EXPECT_EQ(leaf->stage(), stage.get());
    stage->addChild(outer);
    EXPECT_EQ(take(), "") << "it only moves to the top";
    outer->removeFromParent();
    EXPECT_EQ(take(), "-outer -inner -leaf ");
    EXPECT_FALSE(leaf->isOnStage());
    EXPECT_EQ(leaf->parent(), inner.get()) << "and can be shown again as it is";
    stage->addChild(outer);
    EXPECT_EQ(take(), "+outer +inner +leaf ");
    outer->removeFromParent(true);
    EXPECT_EQ(take(), "-outer -inner -leaf ");
}

TEST_F(Screen, HandlersMayChangeTheDisplayListTheyAreToldAbout) {
    const auto group = named("group", make<Container>());
    const auto first = named("first", make<Quad>(1, 1));
    const auto second = named("second", make<Quad>(1, 1));
    group->addChild(first);
    group->addChild(second);
    listenForStage(first);
    listenForStage(second);
    // Runs while the arrival of the group is still being announced, before it is second's turn.
    // second then hears neither of an arrival nor of a removal.
    first->addEventListener("addedToStage", [&] { second->removeFromParent(); });
    stage->addChild(group);
    EXPECT_EQ(take(), "+first ") << "the second never came on screen as far as anybody could see";
    EXPECT_EQ(group->childCount(), 1u);

    group->removeFromParent();
    group->addChild(second);
    // Runs after the handler above, which has just taken second out, so the two together must
    // amount to a single arrival.
    first->addEventListener("addedToStage", [&] { group->addChild(second); });
    take();
    stage->addChild(group);
    EXPECT_EQ(take(), "+first +second ") << "removed and put back, it came on screen once";

    first->removeEventListeners();
    listenForStage(first);
    // Registered after the recording listener, so "+first" is written before the removal adds
    // "-first".
    first->addEventListener("addedToStage", [&] { first->removeFromParent(); });
    first->removeFromParent();
    take();
    group->addChild(first);
    EXPECT_EQ(take(), "+first -first ");
    EXPECT_FALSE(first->parent());
}

TEST_F(Screen, ObjectsMayGoInTheirOwnHandlers) {
    WeakRef<Quad> gone;
    {
        // The block drops the test's reference, so the quad lives on through the stage. Once the
        // handler has removed it, the running touch holds it until the finger is lifted.
        const auto quad = make<Quad>(10, 10);
        gone = quad;
        quad->addEventListener("touch", [&](Event& event) {
            static_cast<Quad*>(event.target)->removeFromParent(true);
            listen(stage.get(), "later");
        });
        stage->addChild(quad);
    }
    touch(TouchPhase::Began, 5, 5);
    EXPECT_TRUE(gone) << "held by its touch";
    EXPECT_EQ(stage->childCount(), 0u);
    touch(TouchPhase::Ended, 5, 5);
    EXPECT_FALSE(gone);
}

TEST_F(Screen, TouchKeepsItsTargetAndClimbsToTheStage) {
    const auto group = stage->addChild(named("group", make<Container>()));
    const auto quad = group->addChild(named("quad", make<Quad>(20, 20)));
    for (DisplayObject* object : {static_cast<DisplayObject*>(stage.get()), static_cast<DisplayObject*>(group),
                                  static_cast<DisplayObject*>(quad)})
        listen(object, "touch");
    std::vector<std::pair<TouchPhase, bool>> seen;
    group->addEventListener("touch", [&](TouchEvent& event) {
        const Touch* touch = event.getTouch(group);
        ASSERT_TRUE(touch);
        seen.emplace_back(touch->phase, touch->isOver(quad));
        EXPECT_FALSE(event.getTouch(group, TouchPhase::Stationary));
    });

    // With no Began before them, these belong to no touch and are ignored.
    touch(TouchPhase::Moved, 5, 5);
    touch(TouchPhase::Ended, 5, 5);
    EXPECT_EQ(take(), "") << "nothing is down";
    touch(TouchPhase::Began, 5, 5);
    EXPECT_EQ(take(), "quad group<quad stage<quad ");
    touch(TouchPhase::Began, 50, 50, 2);
    touch(TouchPhase::Moved, 50, 50, 2);
    touch(TouchPhase::Moved, 5, 5);
    EXPECT_EQ(take(), "") << "a second finger, and a finger that stays";
    // The finger leaves the quad, yet the quad remains the target; only isOver turns false.
    touch(TouchPhase::Moved, 50, 50);
    touch(TouchPhase::Ended, 60, 60);
    EXPECT_EQ(take(), "quad group<quad stage<quad quad group<quad stage<quad ");
    EXPECT_EQ(seen, (std::vector<std::pair<TouchPhase, bool>>{
                        {TouchPhase::Began, true}, {TouchPhase::Moved, false}, {TouchPhase::Ended, false}}));

    // No child lies here, so the stage itself is the target. The first cancelTouch ends this touch
    // with an event, and the second finds none to end.
    touch(TouchPhase::Began, 90, 90);
    EXPECT_EQ(take(), "stage ");
    stage->cancelTouch();
    stage->cancelTouch();
    EXPECT_EQ(take(), "stage ");
}

TEST_F(Screen, TheStageStillHearsATouchWhoseTargetHasLeft) {
    const auto quad = named("quad", make<Quad>(20, 20));
    stage->addChild(quad);
    listen(stage.get(), "touch");
    listen(quad.get(), "touch");
    touch(TouchPhase::Began, 5, 5);
    quad->removeFromParent();
    take();
    // The quad has no parent any more, but the stage still has to learn that the finger was
    // lifted.
    touch(TouchPhase::Ended, 5, 5);
    EXPECT_EQ(take(), "quad stage<quad ");
}

TEST_F(Screen, AMenuClosesAtTheNextTapBesideIt) {
    const auto menu = stage->addChild(make<Quad>(20, 20));
    const auto opener = stage->addChild(make<Quad>(20, 20));
    opener->setX(40);
    int taps = 0;
    const auto beside = make<StageTap>(Callback<>([&] { ++taps; }), menu);
    opener->addEventListener("touch", beside.get(), [&](TouchEvent& event) {
        // start() is called in the middle of the touch that opens the menu. The rest of that touch
        // lies beside the menu, too, but must not count.
        if (event.touch.phase == TouchPhase::Began)
            beside->start(stage.get());
    });
    const auto tap = [&](double x) {
        touch(TouchPhase::Began, x, 5);
        touch(TouchPhase::Ended, x, 5);
        return taps;
    };
    EXPECT_EQ(tap(45), 0) << "the tap that opens it";
    EXPECT_EQ(tap(5), 0) << "on the menu itself";
    EXPECT_EQ(tap(80), 1);
    const auto isTakingBack = [&] {
        // A back event runs the same callback as a tap beside the menu and has its default
        // prevented, until stop() ends both.
        Event back("back");
        stage->dispatchEvent(back);
        return back.isDefaultPrevented();
    };
    EXPECT_TRUE(isTakingBack());
    EXPECT_EQ(taps, 2);
    beside->stop();
    EXPECT_EQ(tap(80), 2);
    EXPECT_FALSE(isTakingBack());
}

TEST_F(Screen, AsksToBeDrawnOnlyWhenSomethingVisibleChanges) {
    const auto quad = stage->addChild(make<Quad>(20, 20));
    const auto loose = make<Quad>(5, 5);
    const auto redraws = [&](auto change) {
        // drawn() clears the request, so the change alone decides the answer.
        stage->drawn();
        change();
        return stage->needsRedraw();
    };
    EXPECT_TRUE(redraws([&] { quad->setX(5); }));
    EXPECT_FALSE(redraws([&] { quad->setX(5); }));
    const auto group = stage->addChild(make<Container>());
    const auto inner = group->addChild(make<Quad>(20, 20));
    EXPECT_TRUE(redraws([&] { group->setVisible(false); }));
    EXPECT_FALSE(redraws([&] { inner->setX(5); })) << "hidden along with its parent";
    EXPECT_FALSE(redraws([&] { inner->setVisible(false); }));
    // The changes made while the group was hidden asked for nothing, so showing it has to ask for
    // the redraw.
    EXPECT_TRUE(redraws([&] { group->setVisible(true); }));
    EXPECT_FALSE(redraws([&] { loose->setX(5); }));
    EXPECT_TRUE(redraws([&] { stage->addChild(loose); }));
    EXPECT_TRUE(redraws([&] { loose->removeFromParent(); }));
    // The stage has this size already, so there is nothing new to draw.
    EXPECT_FALSE(redraws([&] { stage->resize(100, 100); }));
}

}
