/*
 * Keeps listeners in one group per event type and calls them by position, so that they may add,
 * remove or dispatch while a dispatch runs. Removal only empties a slot; dropRemoved() erases
 * empty slots and groups once the outermost dispatch has ended. Groups are held by pointer, so a
 * new type does not move the group being called.
 */
#include "engine/base/EventDispatcher.h"

#include <algorithm>

namespace engine {

EventDispatcher::Listeners* EventDispatcher::find(std::string_view type) const {
    for (const auto& listeners : _listeners)
        if (listeners->type == type)
            return listeners.get();
    return nullptr;
}

void EventDispatcher::addEventListener(std::string_view type, EventCallback listener) {
    add(type, {std::move(listener)});
}

void EventDispatcher::listenOnce(std::string_view type, EventCallback listener) {
    add(type, {std::move(listener), true});
}

void EventDispatcher::add(std::string_view type, Listener listener) {
    if (!listener.callback)
        return;
    Listeners* listeners = find(type);
    if (!listeners)
        listeners = _listeners.emplace_back(std::make_unique<Listeners>(Listeners{std::string(type), {}})).get();
    // Adding an equal callback again changes nothing, not even whether it is called once or
    // always.
    if (std::ranges::find(listeners->callbacks, listener.callback, &Listener::callback) == listeners->callbacks.end())
        listeners->callbacks.push_back(std::move(listener));
}

void EventDispatcher::removeEventListener(std::string_view type, const EventCallback& listener) {
    Listeners* listeners = find(type);
    if (!listeners)
        return;
    // Emptied in place: a dispatch that is under way goes on by position.
    std::ranges::replace(listeners->callbacks, listener, Listener(), &Listener::callback);
    dropRemoved();
}

void EventDispatcher::removeEventListeners(std::string_view type) {
    for (const auto& listeners : _listeners)
        if (type.empty() || listeners->type == type)
            std::ranges::fill(listeners->callbacks, Listener());
    dropRemoved();
}

bool EventDispatcher::hasEventListener(std::string_view type) const {
    const Listeners* listeners = find(type);
    return listeners && std::ranges::any_of(listeners->callbacks, [](const auto& one) { return bool(one.callback); });
}

void EventDispatcher::dispatchEvent(Event& event) {
    // A listener may drop the last other reference to this object, yet invokeListeners() still
    // touches it after the last call.
    const Ref<EventDispatcher> keepAlive(this);
    event.target = this;
    invokeListeners(event);
}

void EventDispatcher::invokeListeners(Event& event) {
    Listeners* listeners = find(event.type);
    if (!listeners)
        return;
    event.currentTarget = this;
    struct Depth {
        EventDispatcher& dispatcher;
        // Runs on an exception too; otherwise the count would stay up and slots would never be
        // erased again.
        ~Depth() {
            --dispatcher._dispatching;
            dispatcher.dropRemoved();
        }
    };
    ++_dispatching;
    const Depth depth{*this};
    // Listeners added during the loop land behind this count and wait for the next dispatch.
    const std::size_t count = listeners->callbacks.size();
    for (std::size_t i = 0; i < count; ++i) {
        Listener& listener = listeners->callbacks[i];
        // The callback is copied out because an added listener can move the vector's storage. A
        // one-time listener is emptied before its call, so a nested dispatch of the same type does
        // not call it again.
        const EventCallback callback = listener.isOnce ? std::exchange(listener.callback, {}) : listener.callback;
        callback(event, event.data);
    }
}

void EventDispatcher::dropRemoved() {
    if (_dispatching > 0)
        return;
    for (const auto& listeners : _listeners)
        std::erase_if(listeners->callbacks, [](const auto& one) { return !one.callback; });
    std::erase_if(_listeners, [](const auto& listeners) { return listeners->callbacks.empty(); });
}

}
