/*
 * Runs a real application in a small window and checks drawing, touches, keys, errors, sleep and
 * the change to the background. Some tests let the player drive the application step by step.
 * Others put events into SDL's queue or calls on the main clock and then enter the application's
 * own loop, which goes on until something calls exit. Such a test therefore has to arrange its end
 * before it starts the loop.
 */
#include "engine/app/Application.h"

#include "engine/base/Log.h"
#include "engine/controls/Keyboard.h"
#include "engine/display/Quad.h"
#include "engine/text/TextView.h"
#include "engine/time/Clock.h"
#include "engine/time/Timer.h"
#include "support/Player.h"

#include <chrono>
#include <ctime>
#include <thread>

#include <SDL.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

// Counts how often it is rendered, which tells a test whether frames were drawn at all.
struct CountingQuad : Quad {
    CountingQuad() : Quad(10, 10) {}
    void render(Painter& painter) override {
        ++frames;
        Quad::render(painter);
    }
    int frames = 0;
};

// Stands in for a text field and remembers only the keys and the last composed text.
struct Field : Keyboard::Target {
    void onKey(Keyboard::Key key, bool) override { keys.push_back(key); }
    void onText(std::string_view) override {}
    void onComposition(std::string_view text) override { composed = text; }
    void onFocus(bool) override {}
    Keyboard::Field field() const override { return {}; }
    std::vector<Keyboard::Key> keys;
    std::string composed;
};

struct ApplicationTest : testing::Test {
    Ref<Application> application =
        make<Application>(Application::Settings{.title = "Test", .width = 400, .height = 300, .isDriven = true});
    // Declared after the application, because members are initialised in this order and the player
    // is bound to it.
    Player player{*application};

    // A quad added later lies above the earlier ones, which the test with the cover relies on.
    Ref<Quad> addQuad(const std::string& name, double x, double y, std::uint32_t color) {
        auto quad = make<Quad>(50, 50, color);
        quad->setName(name);
        quad->setPosition(x, y);
        application->stage().addChild(quad);
        return quad;
    }
    // Only puts the event into SDL's queue. Nothing reacts until the application runs, so a call
    // of runFor has to follow.
    static void pressKey(const SDL_Keysym& key, bool isRepeated = false) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym = key;
        event.key.repeat = isRepeated;
        SDL_PushEvent(&event);
    }
    void runFor(double seconds) {
        // The exit has to be planned first, since run does not return before it.
        Clock::main().delayCall(Callback<>([this] { application->exit(); }), seconds);
        application->run();
    }
};

TEST_F(ApplicationTest, DrawsTheStageScaledAndCentred) {
    // A stage of 200 x 100 in a window of 400 x 300 is drawn at twice its size, as 400 x 200. That
    // leaves a bar of (300 - 200) / 2 = 50 above and below.
    application->setStageSize(200, 100);
    application->stage().setColor(0x0000FF);
    addQuad("red", 0, 0, 0xFF0000);
    const Bitmap picture = application->capture();
    const auto colorAt = [&](int x, int y) {
        const auto* pixel = picture.at(x, y);
        // Packs the first three bytes of a pixel as 0xRRGGBB, the form in which the colours are
        // given.
        return pixel[0] << 16 | pixel[1] << 8 | pixel[2];
    };
    EXPECT_EQ(colorAt(10, 10), 0x000000) << "the bar above the stage";
    // Window point (10, 60) is stage point (5, 5), inside the red quad. Point (200, 60) is (100,
    // 5), to the right of it, where the stage's own colour shows.
    EXPECT_EQ(colorAt(10, 60), 0xFF0000);
    EXPECT_EQ(colorAt(200, 60), 0x0000FF);
}

TEST_F(ApplicationTest, APlayerTapsWhatIsOnTopAndReachable) {
    int taps = 0;
    addQuad("target", 100, 100, 0xFFFFFF)->addEventListener("touch", EventCallback([&](TouchEvent& event) {
                                                                // A tap brings touch events of several phases, and
                                                                // counting the last one gives one per tap.
                                                                if (event.touch.phase == TouchPhase::Ended)
                                                                    ++taps;
                                                            }));
    player.tap("target");
    EXPECT_EQ(taps, 1);
    // Has the same place and size as the target and hides it completely. The player must then
    // refuse the tap, not touch the cover.
    addQuad("cover", 100, 100, 0x000000);
    EXPECT_THROW(player.tap("target"), std::runtime_error);
    EXPECT_THROW(player.tap("nowhere"), std::runtime_error);
}

TEST_F(ApplicationTest, AnErrorInACallbackIsReportedAndTheProgramGoesOn) {
    std::vector<std::string> errors;
    setErrorHandler([&](std::string_view message) { errors.emplace_back(message); });
    int ticks = 0;
    // Fails 10 ms before the healthy timer is due, so the healthy one can only tick if the clock
    // survived the error.
    const auto failing = Timer::once(Callback<>([] { throw std::runtime_error("broken"); }), 10);
    const auto healthy = Timer::once(Callback<>([&] { ++ticks; }), 20);
    player.wait(0.1);
    EXPECT_EQ(errors, std::vector<std::string>{"broken"});
    EXPECT_EQ(ticks, 1);
    // The handler refers to local variables, so it has to go before they do.
    setErrorHandler(nullptr);
}

TEST_F(ApplicationTest, AnErrorInATouchCostsThatTouchAndNothingElse) {
    int errors = 0;
    setErrorHandler([&](std::string_view) { ++errors; });
    int taps = 0;
    // Neither reference is ever given an object. Taps 1 and 3 go through the strong one, tap 2
    // through the weak one, and the count goes up before either is used.
    Ref<Quad> gone;
    WeakRef<Quad> forgotten;
    const auto onTap = [&](TouchEvent& event) {
        if (event.touch.phase == TouchPhase::Ended)
            ++taps % 2 ? gone->setColor(0) : forgotten->setColor(0);
    };
    addQuad("target", 100, 100, 0xFFFFFF)->addEventListener("touch", EventCallback(onTap));
    for (int i = 0; i < 3; ++i)
        player.tap("target");
    EXPECT_EQ(taps, 3);
    EXPECT_EQ(errors, 0);
    setErrorHandler(nullptr);
}

TEST_F(ApplicationTest, InTheBackgroundMovementStandsStill) {
    const auto quad = addQuad("moving", 0, 0, 0xFFFFFF);
    const auto tween = make<Tween>(quad, 1.0);
    tween->animate(property::x, 100);
    Clock::main().add(tween);
    player.wait(0.5);
    player.leaveAndReturn();
    // Half of the tween's second has passed, so x is about 50. Time spent away would push it
    // further.
    EXPECT_NEAR(quad->x(), 50, 5);
    // More than the half second that is left, so the tween surely reaches its end.
    player.wait(0.6);
    EXPECT_EQ(quad->x(), 100);
}

TEST_F(ApplicationTest, AnIdleProgramSleepsAndWhatWakesItStartsFromTheBeginning) {
    const auto quad = make<CountingQuad>();
    application->stage().addChild(quad);
    // The first frame alone makes the graphics driver work hard.
    application->capture();
    // Leaves the frame drawn by capture out of the count.
    quad->frames = 0;
    using Time = std::chrono::steady_clock;
    Time::time_point touched;
    Time::duration waited{};
    application->stage().addEventListener("touch", EventCallback([&] {
                                              touched = Time::now();
                                              // Started by the touch after a long sleep. If the
                                              // clock counted the sleep as part of this delay, the
                                              // call would come far too early.
                                              Clock::main().delayCall(Callback<>([&] {
                                                                          waited = Time::now() - touched;
                                                                          application->exit();
                                                                      }),
                                                                      0.2);
                                          }));
    // Another thread has to send the touch, because this one is inside run by then. SDL allows
    // events to be pushed from any thread.
    std::jthread finger([] {
        std::this_thread::sleep_for(std::chrono::milliseconds(400));
        SDL_Event event{};
        event.type = SDL_FINGERDOWN;
        SDL_PushEvent(&event);
    });
    const auto processorTime = [] {
        timespec time{};
        // Measures the processor time of the calling thread alone. Sleeping adds nothing to it,
        // and neither does work in other threads.
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
    };
    const double before = processorTime();
    application->run();
    EXPECT_LT(processorTime() - before, 0.2) << "of some 0.6 seconds";
    // Allows 5 ms less than the requested 200.
    EXPECT_GE(waited, std::chrono::milliseconds(195));
    // Nothing moves on the stage, so a program that kept drawing would pass this limit at once.
    EXPECT_LE(quad->frames, 3);
}

TEST_F(ApplicationTest, AMinimisedProgramGoesOnWithoutDrawing) {
    const auto quad = make<CountingQuad>();
    application->stage().addChild(quad);
    application->capture();
    quad->frames = 0;
    const auto tween = make<Tween>(quad, 0.3);
    tween->animate(property::x, 100);
    Clock::main().add(tween);
    std::string heard;
    // Each callback copies its event name, since the loop variable changes, and all of them write
    // to the same text.
    for (const char* event : {"deactivate", "activate"})
        application->addEventListener(event, EventCallback([&heard, event] { heard += std::string(event) + ' '; }));
    // The application's window is the one whose graphics context is current, so the test can find
    // it through SDL.
    SDL_Window* const window = SDL_GL_GetCurrentWindow();
    SDL_HideWindow(window);
    // At 600 ms the tween of 0.3 seconds is over. The quad must have arrived at 100 without being
    // rendered once.
    const auto comingBack = Timer::once(Callback<>([&] {
                                            EXPECT_EQ(quad->frames, 0);
                                            EXPECT_EQ(quad->x(), 100);
                                            EXPECT_EQ(heard, "deactivate ");
                                            SDL_ShowWindow(window);
                                        }),
                                        600);
    // Leaves 200 ms after the window's return for it to be drawn again.
    const auto end = Timer::once(Callback<>([&] { application->exit(); }), 800);
    application->run();
    EXPECT_GT(quad->frames, 0);
    EXPECT_EQ(heard, "deactivate activate ");
}

TEST_F(ApplicationTest, MovementThatNobodySeesGoesOnAtThePaceOfFrames) {
    struct Counter : RefCounted, Animatable {
        void advanceTime(double) override { ++steps; }
        // Gives the clock the counted object behind the Animatable, which here is the same object.
        RefCounted& shared() override { return *this; }
        int steps = 0;
    };
    const auto counter = make<Counter>();
    Clock::main().add(counter);
    Clock::main().delayCall(Callback<>([&] { application->exit(); }), 0.3);
    application->run();
    Clock::main().remove(counter);
    EXPECT_GT(counter->steps, 1);
    // At 60 frames a second, 0.3 seconds make 18 steps, and 25 leaves some room. A loop that did
    // not wait between steps would make far more.
    EXPECT_LE(counter->steps, 25);
}

TEST_F(ApplicationTest, ALongSentenceArrivesWholeWhileItIsComposed) {
    Field field;
    Keyboard::focus(&field);
    const std::string sentence = "zhe shi yi ge hen chang de ju zi, ni hao ma";
    SDL_Event event{};
    // SDL's ordinary editing event has room for 32 bytes, and this sentence has 43 characters. The
    // extended event carries a pointer instead.
    event.type = SDL_TEXTEDITING_EXT;
    // Whoever receives the event has to free this text with SDL_free, so it must come from SDL's
    // own allocator.
    event.editExt.text = SDL_strdup(sentence.c_str());
    SDL_PushEvent(&event);
    runFor(0.05);
    EXPECT_EQ(field.composed, sentence);
}

TEST_F(ApplicationTest, ShortcutsLieWhereALatinKeyboardHasThem) {
    constexpr SDL_Keycode cyrillicEs = 0x441;
    Field field;
    Keyboard::focus(&field);
    // The key code is no Latin letter, so the position decides, and the key at the place of C
    // copies. In the next press the key code is a Latin A, which counts more than its position at
    // Q.
    pressKey({.scancode = SDL_SCANCODE_C, .sym = cyrillicEs, .mod = KMOD_CTRL});
    // A French keyboard has its A there.
    pressKey({.scancode = SDL_SCANCODE_Q, .sym = SDLK_a, .mod = KMOD_CTRL});
    runFor(0.05);
    EXPECT_EQ(field.keys, (std::vector{Keyboard::Key::Copy, Keyboard::Key::SelectAll}));
}

TEST_F(ApplicationTest, AHeldBackKeyGoesOneStepBack) {
    int steps = 0;
    application->addEventListener("keyDown", EventCallback([&](Event& event) {
                                      ++steps;
                                      event.preventDefault();
                                  }));
    // One real press and the two repeats that holding the key down produces. Only the first may
    // reach the listener.
    for (const bool isRepeated : {false, true, true})
        pressKey({.scancode = SDL_SCANCODE_ESCAPE, .sym = SDLK_ESCAPE}, isRepeated);
    runFor(0.05);
    EXPECT_EQ(steps, 1);
}

TEST_F(ApplicationTest, TheBackKeyEndsTheProgramUnlessSomebodyAnswersIt) {
    // Kept in a variable because removing it below needs a callback equal to the one added, and a
    // second lambda would not be equal.
    const EventCallback answer([](Event& event) { event.preventDefault(); });
    application->addEventListener("keyDown", answer);
    player.pressBack();
    EXPECT_FALSE(application->isExiting());
    application->removeEventListener("keyDown", answer);
    // Nobody prevents the default any more, so the key ends the program.
    player.pressBack();
    EXPECT_TRUE(application->isExiting());
}

}
