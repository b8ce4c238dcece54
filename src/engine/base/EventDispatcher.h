#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Value.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class EventDispatcher;

/// Something that happened, on its way through the listeners.
class Event {
public:
    explicit Event(std::string type, bool bubbles = false, Value data = {})
        : type(std::move(type)), bubbles(bubbles), data(std::move(data)) {}
    virtual ~Event() = default;

    const std::string type;
    const bool bubbles;
    Value data;
    /// The object that dispatched the event.
    EventDispatcher* target = nullptr;
    /// The object whose listener is running.
    EventDispatcher* currentTarget = nullptr;

    /// The event goes no further up; the other listeners of the current object still hear it.
    void stopPropagation() { _stopped = true; }
    bool isStopped() const { return _stopped; }
    /// Asks the sender to leave out what it does by default.
    void preventDefault() { _defaultPrevented = true; }
    bool isDefaultPrevented() const { return _defaultPrevented; }

private:
    bool _stopped = false;
    bool _defaultPrevented = false;
};

/// Lets a listener take what an event carries as the kind that it needs: a record, a text, a number.
template <>
struct detail::Content<Event&, const Value&> {
    Event& event;
    const Value& data;
    operator const Value&() const { return data; }
    operator std::string() const { return data.toText(); }
    operator std::int32_t() const { return data.toInt(); }
    operator double() const { return data.toNumber(); }
    operator bool() const { return data.toBool(); }
    template <std::derived_from<RefCounted> T>
    operator Ref<T>() const {
        return data.as<T>();
    }
};

/// A listener takes nothing, the event, the event and its data, or the data alone as what they are:
/// `[this](const Ref<CardData>& card)`. It may take the event as the class it is sent as.
using EventCallback = Callback<Event&, const Value&>;

/// Announces named events to listeners, in the order in which they were added. The same object and method counts
/// once for a type. A listener added during a dispatch waits for the next one; a removed one is called no more.
class EventDispatcher : public RefCounted {
public:
    void addEventListener(std::string_view type, EventCallback listener);
    /// Hears the next event of the type, and no other.
    void listenOnce(std::string_view type, EventCallback listener);
    void removeEventListener(std::string_view type, const EventCallback& listener);
    /// Removes all listeners of the type, or all there are when no type is given.
    void removeEventListeners(std::string_view type = {});
    bool hasEventListener(std::string_view type) const;

    template <class Owner, class Method>
    void addEventListener(std::string_view type, Owner* owner, Method method) {
        addEventListener(type, EventCallback(owner, std::move(method)));
    }
    template <class Owner, class Method>
    void listenOnce(std::string_view type, Owner* owner, Method method) {
        listenOnce(type, EventCallback(owner, std::move(method)));
    }
    template <class Owner, class Method>
    void removeEventListener(std::string_view type, Owner* owner, Method method) {
        removeEventListener(type, EventCallback(owner, std::move(method)));
    }

    virtual void dispatchEvent(Event& event);
    void dispatchEvent(Event&& event) { dispatchEvent(event); }
    void dispatchEventWith(std::string_view type, std::same_as<bool> auto bubbles, Value data = {}) {
        dispatchEvent(Event(std::string(type), bubbles, std::move(data)));
    }
    /// Without bubbling. Data that are a bool need the longer form above.
    void dispatchEventWith(std::string_view type, Value data = {}) { dispatchEventWith(type, false, std::move(data)); }

protected:
    /// Calls this object's own listeners, without bubbling.
    void invokeListeners(Event& event);

private:
    struct Listener {
        EventCallback callback;
        bool isOnce = false;
    };
    struct Listeners {
        std::string type;
        std::vector<Listener> callbacks;
    };
    void add(std::string_view type, Listener listener);
    Listeners* find(std::string_view type) const;
    void dropRemoved();

    mutable std::vector<std::unique_ptr<Listeners>> _listeners;
    int _dispatching = 0;
};

}
