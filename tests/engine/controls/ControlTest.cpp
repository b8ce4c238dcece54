/*
 * Checks the life of a Control: styled by the theme, initialized, then drawn when something has
 * changed. A probe notes each step in order, and taken() hands out the notes and clears them, so
 * each expectation sees only new steps. Entering the stage styles and initializes at once, while
 * drawing waits for the frame. Later tests use the probe's draw hook to measure, throw or
 * invalidate in the middle of a pass.
 */
#include "Screen.h"
#include "engine/base/Log.h"
#include "engine/controls/ThemeBase.h"

namespace engine {

namespace {

/// Notes what happens to it, in order.
struct Probe : Control {
    std::vector<std::string> notes;
    std::function<void()> onDraw = [] {};

    void initialize() override { notes.push_back("initialize"); }
    void draw() override {
        notes.push_back("draw");
        onDraw();
    }
    std::string taken() {
        std::string all;
        for (const std::string& note : std::exchange(notes, {}))
            all += (all.empty() ? "" : " ") + note;
        return all;
    }
    using Control::setMeasuredSize;
};

// Adds nothing but a type of its own, which the theme has no look for.
struct SpecialProbe : Probe {};

struct TestTheme : ThemeBase {
    TestTheme() {
        // This look also reaches types derived from Probe. The two below apply to Probe itself,
        // and the named one replaces the plain one.
        setLookForAll<Probe>([](Probe& probe) { probe.notes.push_back("all"); });
        setLook<Probe>([](Probe& probe) { probe.notes.push_back("plain"); });
        setLook<Probe>([](Probe& probe) { probe.notes.push_back("red"); }, "red");
    }
};

}

using ControlTest = Screen;

TEST_F(ControlTest, IsStyledThenBuiltThenDrawnOnceInItsLife) {
    // The theme is not handed to the stage or the probe; that it exists is enough for it to apply.
    const auto theme = make<TestTheme>();
    const auto probe = make<Probe>();
    probe->validate();
    probe->invalidate();
    // Before the probe has been on a stage, neither call above leaves a note.
    EXPECT_EQ(probe->taken(), "");
    stage->addChild(probe);
    EXPECT_EQ(probe->taken(), "all plain initialize");
    frame();
    EXPECT_EQ(probe->taken(), "draw");

    probe->removeFromParent();
    stage->addChild(probe);
    frame();
    EXPECT_EQ(probe->taken(), "") << "nothing has changed";
    probe->removeFromParent();
    probe->invalidate(Invalid::Data);
    stage->addChild(probe);
    frame();
    EXPECT_EQ(probe->taken(), "draw") << "a change off screen shows on the return";
}

TEST_F(ControlTest, AThemeLooksAtStyleNamesAndExactKinds) {
    const auto theme = make<TestTheme>();
    const auto red = make<Probe>(), unknown = make<Probe>();
    const auto special = make<SpecialProbe>();
    red->addStyleName("red");
    unknown->addStyleName("green");
    special->addStyleName("red");
    // The special probe is converted so that the list has a single element type.
    for (const Ref<Probe>& probe : {red, unknown, Ref<Probe>(special)})
        stage->addChild(probe);
    EXPECT_EQ(red->taken(), "all red initialize");
    // A style name the theme does not know falls back to the plain look.
    EXPECT_EQ(unknown->taken(), "all plain initialize");
    EXPECT_EQ(special->taken(), "all initialize");
}

TEST_F(ControlTest, MeasuresItselfWithinItsLimitsUnlessItsSizeIsGiven) {
    const auto probe = make<Probe>();
    probe->onDraw = [&] { probe->setMeasuredSize(50, 50); };
    probe->setMinSize(80, 0);
    probe->setMaxSize(200, 30);
    record(probe.get(), "resize");
    show(probe);
    // The measured 50 by 50 is raised to the least width of 80 and cut to the greatest height of
    // 30.
    EXPECT_EQ(probe->width(), 80);
    EXPECT_EQ(probe->height(), 30);
    EXPECT_EQ(probe->taken(), "initialize draw") << "measuring needs no second pass";
    EXPECT_EQ(heard(), "resize");
    probe->setWidth(10);
    // A given width counts at once, before the frame, and may go below the minimum of 80.
    EXPECT_EQ(heard(), "resize");
    frame();
    EXPECT_EQ(probe->width(), 10);
    EXPECT_EQ(heard(), "");
    // NAN takes the given width back, so the control measures itself again.
    probe->setWidth(NAN);
    frame();
    EXPECT_EQ(probe->width(), 80);
}

TEST_F(ControlTest, OneThatNeverComesToRestOrThrowsDoesNotStopTheOthers) {
    std::vector<std::string> logged;
    setLogSink([&](std::string_view line) { logged.emplace_back(line); });
    const auto broken = make<Probe>(), restless = make<Probe>(), sound = make<Probe>();
    broken->onDraw = [] { throw std::runtime_error("broken control"); };
    // Invalidates itself during its own drawing, so it asks for another pass each time. The frame
    // below must still come to an end.
    restless->onDraw = [&] { restless->invalidate(); };
    for (const auto& probe : {broken, restless, sound})
        stage->addChild(probe);
    frame();
    // The sink refers to the local list, so it is removed before that list goes out of scope.
    setLogSink(nullptr);
    EXPECT_EQ(logged.size(), 1u);
    EXPECT_EQ(sound->taken(), "initialize draw");
    broken->taken();
    broken->onDraw = [] {};
    broken->invalidate();
    frame();
    EXPECT_EQ(broken->taken(), "draw") << "it gets another chance";
}

TEST_F(ControlTest, SmallOnesCanBeTouchedALittleOutside) {
    const auto probe = make<Probe>();
    probe->setSize(20, 20);
    probe->setQuickHitArea(true);
    probe->setMinTouchSize(100, 60);
    show(probe, 100, 100);
    // The touch area is centred on (110, 110) and reaches 50 across and 30 down from there: x 60
    // to 160, y 80 to 140. At x = 59 the stage itself is hit.
    EXPECT_EQ(stage->hitTest({61, 81}), probe.get());
    EXPECT_EQ(stage->hitTest({159, 139}), probe.get());
    EXPECT_EQ(stage->hitTest({59, 110}), stage.get());
}

}
