/*
 * Shows what changes with time: dots that run along the curves of eight transitions, a clip of
 * frames with buttons, a counter and a delayed answer. All of it hangs on the page's clock, which
 * runs while the page is on the stage, so it rests when the page is left. showMotion lays out the
 * courses in a grid, and two helpers fill the space below.
 */
#include "engine/app/Pictures.h"
#include "engine/controls/Button.h"
#include "engine/display/FrameClip.h"
#include "engine/display/QuadBatch.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

struct Course {
    const char* name;
    // Takes the progress from 0 to 1. The result may leave that range on the way, as with
    // easeOutBack.
    Transition transition;
};
constexpr Course courses[] = {
    {"linear", transition::linear},
    {"easeIn", transition::easeIn},
    {"easeOut", transition::easeOut},
    {"easeInOut", transition::easeInOut},
    {"easeInBack", transition::easeInBack},
    {"easeOutBack", transition::easeOutBack},
    {"easeOutElastic", transition::easeOutElastic},
    {"easeOutBounce", transition::easeOutBounce},
};
constexpr double courseWidth = 150;
constexpr double courseHeight = 90;

/// A dot that runs along the curve of its transition.
void putCourse(Page& page, double x, double y, const Course& course) {
    page.note(x, y, course.name);
    QuadBatch* const curve = page.put(x, y + 50, make<QuadBatch>());
    // The two thin lines mark the value 1 at the top and 0 at the bottom.
    curve->addRectangle({0, 0, courseWidth, 1}, 0x4D3AA0);
    curve->addRectangle({0, courseHeight, courseWidth, 1}, 0x4D3AA0);
    double last = courseHeight;
    for (double step = 0; step <= courseWidth; ++step) {
        // y grows downwards, so the value is turned over: 0 gives 90, 0.5 gives 45 and 1 gives 0.
        // Values outside 0 to 1 land beyond the lines.
        const double height = (1 - course.transition(step / courseWidth)) * courseHeight;
        // Fills the span between the last height and this one, so steep parts have no holes: from
        // 45 to 40 it starts at 40 and is 7 high. The added 2 keeps level parts visible, where the
        // difference is 0.
        curve->addRectangle({step, std::min(last, height), 2, std::abs(height - last) + 2}, 0xF2A01C);
        last = height;
    }

    Image* const dot =
        page.put(x, y + 50 + courseHeight, make<Image>(page.theme.picture("page-indicator-selected-skin")));
    dot->setPivot(9, 9);
    // Two tweens move one dot: x runs evenly as the time, y follows the transition. Length and
    // delay have to be the same in both, or the dot would leave the drawn curve.
    const auto across = make<Tween>(dot, 2);
    across->animate(property::x, x + courseWidth)->setRepeatCount(0)->setRepeatDelay(0.5);
    const auto up = make<Tween>(dot, 2, course.transition);
    up->animate(property::y, y + 50)->setRepeatCount(0)->setRepeatDelay(0.5);
    page.clock->add(across);
    page.clock->add(up);
}

void putClip(Page& page) {
    const Ref<TextureAtlas> atlas = loadEmbeddedAtlas("loadService");
    // Without the atlas, the heading and the buttons are left out too.
    if (!atlas)
        return;
    page.note(0, 420, "Pictures in a row");
    FrameClip* const clip = page.put(30, 450, make<FrameClip>(atlas->textures("loading"), 12));
    // The clip needs a clock to move it from frame to frame.
    page.clock->add(clip);

    const auto putButton = [&page](double x, const char* label, std::function<void()> action) {
        Button* const button = page.put(x, 560, make<Button>(label));
        // The action is moved into the listener, because the parameter is gone by the time of the
        // first tap.
        button->addEventListener("triggered", [action = std::move(action)] { action(); });
    };
    putButton(0, "Play", [clip] { clip->play(); });
    putButton(86, "Pause", [clip] { clip->pause(); });
    putButton(178, "Stop", [clip] { clip->stop(); });
}

void putDelayedCalls(Page& page) {
    page.note(420, 420, "Called ten times a second");
    Label* const counter = page.put(420, 450, make<Label>("0"));
    counter->setFormat(make<TextFormat>(48, 0xF2A01C, true));
    // The label itself keeps the count: its text is read back as a number, so it has to start with
    // one, here "0".
    page.clock->repeatCall([counter] { counter->setText(std::to_string(std::stoi(counter->text()) + 1)); }, 0.1);

    Button* const button = page.put(420, 560, make<Button>("Answer after a second"));
    Label* const answer = page.note(660, 570, "");
    button->addEventListener("triggered", [&page, answer] {
        answer->setText("…");
        // The second is counted on the page's clock, so the answer waits while the page is not
        // seen.
        page.clock->delayCall([answer] { answer->setText("Here it is"); }, 1);
    });
}

}

void showMotion(Page& page) {
    double x = 0, y = 0;
    for (const Course& course : courses) {
        putCourse(page, x, y, course);
        x += 205;
        // Four columns start at 0, 205, 410 and 615; 820 is beyond 700 and starts a new row. The
        // second row ends at 345, above the helpers' parts at 420.
        if (x > 700) {
            x = 0;
            y += 205;
        }
    }
    putClip(page);
    putDelayedCalls(page);
}

}
