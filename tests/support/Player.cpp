/*
 * Plays an application the way a person does: it looks for things by name or text, touches them
 * and lets time pass. A search walks the visible display tree, the spot found is checked for being
 * reachable, and the touch is sent in window coordinates, followed by a frame. The finger's last
 * position is remembered between calls, so moving and releasing only make sense after a touch has
 * begun. Time passes only through advance, which runs the beforeFrame hook first.
 */
#include "support/Player.h"

#include "engine/controls/Keyboard.h"
#include "engine/text/TextView.h"

#include <filesystem>
#include <numeric>
#include <stdexcept>

using namespace engine;

namespace {

constexpr double frame = 1.0 / 60;
/// A test may move to another folder.
const std::filesystem::path pictures = std::filesystem::absolute("pictures");

/// Calls `visit` for everything that is drawn, in the order of drawing.
template <class Visit>
void forEachVisible(DisplayObject* object, const Visit& visit) {
    // A hidden or fully transparent object hides its whole subtree.
    if (!object->isVisible() || object->alpha() == 0)
        return;
    // Parents come before their children, so whatever is visited last is drawn on top.
    visit(object);
    if (auto* container = dynamic_cast<Container*>(object))
        for (const auto& child : container->children())
            forEachVisible(child.get(), visit);
}

bool isOnScreen(const DisplayObject* object) {
    const Stage* stage = object->stage();
    return !object->boundsIn(stage).intersection({0, 0, stage->stageWidth(), stage->stageHeight()}).isEmpty();
}

// A name has to match in full, a text only in part.
bool matches(const DisplayObject* object, std::string_view what) {
    if (object->name() == what)
        return true;
    const auto* text = dynamic_cast<const TextView*>(object);
    return text && text->text().find(what) != std::string::npos;
}

bool isWithin(const DisplayObject* object, const DisplayObject* ancestor) {
    // An object counts as within itself. If either pointer is null, the result is false.
    while (object && object != ancestor)
        object = object->parent();
    return object;
}

}

DisplayObject* Player::find(std::string_view what) const {
    DisplayObject* found = nullptr;
    forEachVisible(&_application.stage(), [&](DisplayObject* object) {
        // Later matches overwrite earlier ones, so the topmost wins; null is returned if there is
        // none.
        if (matches(object, what) && isOnScreen(object))
            found = object;
    });
    return found;
}

std::vector<std::string> Player::texts() const {
    std::vector<std::string> texts;
    forEachVisible(&_application.stage(), [&](DisplayObject* object) {
        const auto* text = dynamic_cast<TextView*>(object);
        if (text && !text->text().empty() && isOnScreen(text))
            texts.push_back(text->text());
    });
    return texts;
}

Point Player::reach(std::string_view what) {
    // What was put up a moment ago can be seen only after the next frame.
    advance(0);
    const DisplayObject* object = find(what);
    if (!object) {
        std::string there;
        for (const std::string& text : texts())
            there += "\n  " + text;
        throw std::runtime_error("The screen shows no '" + std::string(what) + "'. It shows:" + there);
    }
    Stage& stage = _application.stage();
    const Rectangle screen{0, 0, stage.stageWidth(), stage.stageHeight()};
    // Aims at the middle of the visible part. An object from x 900 to 1100 on a screen 1024 wide
    // is touched at 962.
    const Point middle = object->boundsIn(&stage).intersection(screen).center();
    // A text lies on a button, so the touch may as well meet something around it, but nothing that covers it.
    const DisplayObject* hit = stage.hitTest(middle);
    // If the touch would meet nothing at all, both checks fail and this throws as well.
    if (!isWithin(hit, object) && !isWithin(object, hit))
        throw std::runtime_error("Something covers '" + std::string(what) + "'");
    return middle;
}

void Player::advance(double seconds, bool isSeen) {
    beforeFrame();
    _application.advance(seconds, isSeen);
}

void Player::finger(TouchPhase phase, Point position) {
    _finger = position;
    const double scale = _application.contentScale();
    const Rectangle& viewport = _application.viewport();
    // Stage coordinates become window coordinates: at scale 2 with the viewport starting at x 10,
    // a stage x of 100 becomes 210.
    _application.touch(phase, {viewport.x + position.x * scale, viewport.y + position.y * scale});
    advance(frame);
}

void Player::tapAt(double x, double y) {
    finger(TouchPhase::Began, {x, y});
    finger(TouchPhase::Ended, {x, y});
}

void Player::tap(std::string_view what) {
    const Point position = reach(what);
    tapAt(position.x, position.y);
}

void Player::press(std::string_view what) {
    finger(TouchPhase::Began, reach(what));
}

void Player::release() {
    finger(TouchPhase::Ended, _finger);
}

void Player::hold(std::string_view what, double seconds) {
    press(what);
    wait(seconds);
    release();
}

void Player::drag(std::string_view what, std::string_view ontoWhat) {
    press(what);
    // The target is looked up while the finger is already down, so it must be on the screen by
    // then and not be covered by what is dragged.
    moveTo(reach(ontoWhat), 0.5);
    release();
}

void Player::swipe(Point from, Point to, double seconds) {
    finger(TouchPhase::Began, from);
    moveTo(to, seconds);
    release();
}

void Player::moveTo(Point to, double seconds) {
    // Copied first, because each step below overwrites the remembered position.
    const Point from = _finger;
    // Half a second makes 30 moves, and even a duration of zero makes one. The last step has the
    // fraction 1 and so ends exactly at the target.
    const int steps = std::max(1, static_cast<int>(seconds / frame));
    for (int step = 1; step <= steps; ++step)
        finger(TouchPhase::Moved, {std::lerp(from.x, to.x, static_cast<double>(step) / steps),
                                   std::lerp(from.y, to.y, static_cast<double>(step) / steps)});
}

void Player::type(std::string_view text) {
    if (!Keyboard::text(text))
        throw std::runtime_error("No field has the focus");
    wait(frame);
}

void Player::leaveAndReturn() {
    _application.setActive(false);
    wait(1);
    _application.setActive(true);
}

void Player::wait(double seconds) {
    // Painting costs more than everything else, and only the last frame stays.
    for (; seconds > frame; seconds -= frame)
        advance(frame);
    // Runs even for a wait of zero. A wait of 0.04 seconds is two full frames and a painted one
    // with the remaining 0.0067.
    advance(std::max(seconds, 0.0), true);
}

bool Player::waitFor(std::string_view what, double longest) {
    // Looks before each frame, so nothing advances if the thing is already there. A timeout
    // returns false instead of throwing, unlike reach.
    for (double waited = 0; waited < longest; waited += frame) {
        if (sees(what))
            return true;
        advance(frame);
    }
    return sees(what);
}

void Player::savePicture(const std::string& name) const {
    std::filesystem::create_directories(pictures);
    _application.capture().writePng((pictures / (name + ".png")).string());
}
