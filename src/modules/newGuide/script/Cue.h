#pragma once

#include "core/Engine.h"

namespace game::script {

/// Where else than to another step the script can lead. `NewGuideController` tells where the way out goes.
constexpr int WAY_OUT = -1;
constexpr int CHAPTER_END = -2;

/// Something that a step waits for, and the step to which it leads: 0 is the step's own `next`.
struct Cue {
    /// Calls back when it happens, for as long as what it returns is kept. Null when there is nothing that could tell.
    std::function<Ref<RefCounted>(const Callback<>& onHappened)> listen;
    /// It may have happened before anybody listened.
    std::function<bool()> hasHappened;
    int next = 0;
    /// Where it happens. When this leaves the stage before, the step's way out leads on.
    std::function<DisplayObject*()> screen;
    /// A screen appears.
    bool isScreen = false;
    /// A battle ends, which leads there from any earlier step, too.
    bool isEndOfBattle = false;

    Cue leadingTo(int step) const {
        Cue cue = *this;
        cue.next = step;
        return cue;
    }
};

using FindSource = std::function<EventDispatcher*()>;
using Condition = std::function<bool(const Value& data)>;

/// A touch that begins and ends, wherever that is.
Cue tap();
Cue after(double seconds);
/// An event, if it is given only one whose data fulfil the condition.
Cue on(FindSource source, const char* event, int next = 0, Condition condition = {});
/// The object is on the screen, or no longer there.
Cue shown(std::function<DisplayObject*()> object);
Cue gone(std::function<DisplayObject*()> object);
/// Goes on at once when that is so.
Cue when(std::function<bool()> condition, int next);

/// The server has refused what the model of this feature asked for, or does not answer.
template <class Find>
Cue refused(Find model, int next = WAY_OUT) {
    return on(model, "RequestFailed", next);
}

}
