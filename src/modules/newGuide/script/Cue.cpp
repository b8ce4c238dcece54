/*
 * Builds the conditions that end a step. A cue can carry two halves: `listen` reports what happens
 * from now on, and `hasHappened` answers for what is already so. The object returned by `listen`
 * owns the subscription or the timer, so whoever waits must keep it, and dropping it cancels the
 * wait.
 */
#include "modules/newGuide/script/Cue.h"

#include "core/CustomPopUpManager.h"
#include "core/UpdateManager.h"
#include "engine/display/StageTap.h"

namespace game::script {

namespace {

/// The second tap of an impatient finger is not meant for what has only just appeared.
constexpr double secondsUntilSeen = 0.3;

/// Whoever listens on its behalf stops with it.
class Listener : public RefCounted {};

Ref<RefCounted> listenTo(EventDispatcher* source, const char* event, const Condition& condition,
                         const Callback<>& onHappened) {
    // A source that does not exist yet gives a null listener, so nothing will call back; only
    // `hasHappened`, where a cue has one, can still answer.
    if (!source)
        return {};
    const auto listener = make<Listener>();
    source->addEventListener(event, listener.get(), [condition, onHappened](Event&, const Value& data) {
        if (!condition || condition(data))
            onHappened();
    });
    return listener;
}

}

Cue tap() {
    return {.listen = [](const Callback<>& onHappened) -> Ref<RefCounted> {
        const auto tap = make<StageTap>(onHappened);
        // Holds a bare pointer, because a Ref in the pending call would keep the tap alive after
        // the step had dropped it.
        const auto start = [tap = tap.get()] { tap->start(CustomPopUpManager::stage()); };
        UpdateManager::instance().delayCall({tap.get(), start}, secondsUntilSeen);
        return tap;
    }};
}

Cue after(double seconds) {
    return {.listen = [seconds](const Callback<>& onHappened) -> Ref<RefCounted> {
        const auto listener = make<Listener>();
        UpdateManager::instance().delayCall({listener.get(), [onHappened] { onHappened(); }}, seconds);
        return listener;
    }};
}

// The source is looked up when listening begins and again whenever the screen is asked for, so a
// cue may be built before its source exists. A source that is not a display object gives a null
// screen.
Cue on(FindSource source, const char* event, int next, Condition condition) {
    return {.listen = [source, event, condition](
                          const Callback<>& onHappened) { return listenTo(source(), event, condition, onHappened); },
            .next = next,
            .screen = [source] { return dynamic_cast<DisplayObject*>(source()); }};
}

// Both halves are needed: the event misses an object that is already on stage, and the check alone
// would not call back when it appears later.
Cue shown(std::function<DisplayObject*()> object) {
    return {
        .listen = [object](const Callback<>& onHappened) { return listenTo(object(), "addedToStage", {}, onHappened); },
        .hasHappened = [object] { return object() && object()->isOnStage(); },
        .isScreen = true};
}

Cue gone(std::function<DisplayObject*()> object) {
    return {
        .listen =
            [object](const Callback<>& onHappened) { return listenTo(object(), "removedFromStage", {}, onHappened); },
        .hasHappened = [object] { return !object() || !object()->isOnStage(); }};
}

// Has no `listen`, so nothing calls back: whoever waits has to ask the condition.
Cue when(std::function<bool()> condition, int next) {
    return {.hasHappened = std::move(condition), .next = next};
}

}
