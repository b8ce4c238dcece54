/*
 * Routes typed keys, text and compositions to the one target that holds the focus. A single
 * file-wide pointer names it, and the calls that feed input return false while it is null.
 */
#include "engine/controls/Keyboard.h"

#include <utility>

namespace engine {

namespace {

Keyboard::Target* current = nullptr;

Keyboard::System& currentSystem() {
    static Keyboard::System system;
    return system;
}

}

// Clears the pointer when the holder dies, so that later input does not reach a destroyed target.
Keyboard::Target::~Target() {
    if (current == this)
        current = nullptr;
}

void Keyboard::setSystem(System system) {
    currentSystem() = std::move(system);
}

const Keyboard::System& Keyboard::system() {
    return currentSystem();
}

Keyboard::Target* Keyboard::focused() {
    return current;
}

void Keyboard::focus(Target* target) {
    if (current == target) {
        if (target && system().open)
            system().open(target->field());
        return;
    }
    if (Target* previous = std::exchange(current, nullptr)) {
        previous->onFocus(false);
        // Its listeners may have passed the keyboard on already.
        if (current)
            return;
        // Moving from one field to another skips the close, so a soft keyboard can stay up.
        if (!target && system().close)
            system().close();
    }
    if (!target)
        return;
    current = target;
    target->onFocus(true);
    // onFocus may have moved the focus again; then opening for this target would be outdated.
    if (current == target && system().open)
        system().open(target->field());
}

bool Keyboard::key(Key key, bool isSelecting) {
    if (!current)
        return false;
    current->onKey(key, isSelecting);
    return true;
}

bool Keyboard::text(std::string_view text) {
    if (!current)
        return false;
    current->onText(text);
    return true;
}

bool Keyboard::composition(std::string_view text) {
    if (!current)
        return false;
    current->onComposition(text);
    return true;
}

}
