/*
 * Checks who is called by a dispatcher, in which order and with what, and when callbacks count as
 * equal. The listeners add their name and what they received to one shared text, so a single
 * string shows the whole course of a dispatch. Further tests change the list, the owners or the
 * dispatcher itself while a dispatch is going on.
 */
#include "engine/base/EventDispatcher.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Its three methods take nothing, the event, or the event with its data, so the text shows which
// one ran: "a", "ax" or "a5". It keeps a reference to the text, which has to outlive it.
class Listener : public EventDispatcher {
public:
    explicit Listener(std::string& calls, std::string name) : _calls(calls), _name(std::move(name)) {}
    void onNothing() { _calls += _name; }
    void onEvent(Event& event) { _calls += _name + event.type; }
    void onData(Event&, const Value& data) { _calls += _name + data.toText(); }

private:
    std::string& _calls;
    std::string _name;
};

class Derived : public Listener {
public:
    using Listener::Listener;
    // Names an inherited method through a pointer to the derived class, which must still match a
    // listener added through the base class.
    void removeFrom(EventDispatcher& dispatcher) { dispatcher.removeEventListener("x", this, &Derived::onNothing); }
};

class EventDispatcherTest : public testing::Test {
protected:
    std::string dispatch(const Value& data = {}) {
        // Each result covers one dispatch only.
        calls.clear();
        dispatcher->dispatchEventWith("x", data);
        return calls;
    }

    // Declared before the listeners, which are given a reference to it.
    std::string calls;
    Ref<EventDispatcher> dispatcher = make<EventDispatcher>();
    Ref<Derived> a = make<Derived>(calls, "a");
    Ref<Derived> b = make<Derived>(calls, "b");
};

TEST_F(EventDispatcherTest, CallsInOrderOncePerObjectAndMethodWithWhatTheyTake) {
    dispatcher->addEventListener("x", b.get(), &Listener::onNothing);
    dispatcher->addEventListener("x", a.get(), &Listener::onEvent);
    dispatcher->addEventListener("x", a.get(), &Listener::onData);
    dispatcher->addEventListener("x", b.get(), &Listener::onNothing);
    dispatcher->addEventListener("y", b.get(), &Listener::onNothing);
    // In the order of adding: b, then a with the type x, then a with the data 5. Adding b's method
    // again changes nothing, and the listener for y stays silent.
    EXPECT_EQ(dispatch(5), "baxa5");
    dispatcher->removeEventListener("x", a.get(), &Listener::onEvent);
    EXPECT_EQ(dispatch(5), "ba5");
    dispatcher->removeEventListeners("x");
    EXPECT_FALSE(dispatcher->hasEventListener("x"));
    EXPECT_TRUE(dispatcher->hasEventListener("y"));
}

TEST_F(EventDispatcherTest, OneWhoListensOnceMayListenAgainFromWithin) {
    dispatcher->listenOnce("x", a.get(), [this] {
        calls += "first";
        // Added while the first one is still running. It must neither run in this dispatch nor
        // vanish together with the first.
        dispatcher->listenOnce("x", a.get(), &Listener::onNothing);
    });
    EXPECT_EQ(dispatch(), "first");
    EXPECT_EQ(dispatch(), "a");
    EXPECT_FALSE(dispatcher->hasEventListener("x"));
}

TEST_F(EventDispatcherTest, TheSameObjectIsKnownUnderItsBaseClass) {
    dispatcher->addEventListener("x", static_cast<Listener*>(a.get()), &Listener::onNothing);
    dispatcher->addEventListener("x", a.get(), &Listener::onNothing);
    EXPECT_EQ(dispatch(), "a");
    a->removeFrom(*dispatcher);
    EXPECT_EQ(dispatch(), "");
}

TEST_F(EventDispatcherTest, AListenerMayNameTheSpecialEventItExpects) {
    struct Hit : Event {
        explicit Hit(int damage) : Event("hit"), damage(damage) {}
        int damage;
    };
    int damage = 0;
    dispatcher->addEventListener("hit", EventCallback([&](Hit& hit) { damage += hit.damage; }));
    // Takes the same event with the data beside it. Ten times the damage tells the two calls
    // apart: 3 + 10 * 3 = 33.
    dispatcher->addEventListener("hit", EventCallback([&](Hit& hit, const Value&) { damage += 10 * hit.damage; }));
    dispatcher->dispatchEvent(Hit(3));
    EXPECT_EQ(damage, 33);
    // A plain event is no Hit, so the cast to the listener's parameter fails and the exception
    // reaches the caller.
    EXPECT_THROW(dispatcher->dispatchEventWith("hit"), std::bad_cast);
}

TEST_F(EventDispatcherTest, ListenersEndWithTheirOwner) {
    dispatcher->addEventListener("x", a.get(), &Listener::onNothing);
    // Belongs to b although it does not use it, and must end when b does.
    dispatcher->addEventListener("x", b.get(), [this] { calls += "lambda"; });
    // Has no owner and runs last, so in the first dispatch b's lambda is still called before b
    // goes. The second dispatch finds only a.
    dispatcher->addEventListener("x", [this] { b = nullptr; });
    EXPECT_EQ(dispatch(), "alambda");
    EXPECT_EQ(dispatch(), "a");
    a = nullptr;
    EXPECT_EQ(dispatch(), "");
}

TEST_F(EventDispatcherTest, ListsMayChangeDuringADispatch) {
    const EventCallback first = [this] {
        calls += "1";
        dispatcher->removeEventListener("x", a.get(), &Listener::onNothing);
        dispatcher->addEventListener("x", b.get(), &Listener::onEvent);
    };
    dispatcher->addEventListener("x", first);
    dispatcher->addEventListener("x", a.get(), &Listener::onNothing);
    dispatcher->addEventListener("x", b.get(), &Listener::onNothing);
    EXPECT_EQ(dispatch(), "1b") << "removed: not called; added: waits; the next one: not skipped";
    // The first listener adds b's onEvent again, which has no effect as it is already there. So b
    // answers once through each method: "b" and "bx".
    EXPECT_EQ(dispatch(), "1bbx");
    // The variable is still equal to the callback the dispatcher was given, so it can be removed
    // by it.
    dispatcher->removeEventListener("x", first);
    EXPECT_EQ(dispatch(), "bbx");
}

TEST_F(EventDispatcherTest, ADispatcherMayGoDuringItsOwnDispatch) {
    // Gives up the test's only reference in the middle of the dispatch. The next listener must
    // still be called.
    dispatcher->addEventListener("x", [this] { dispatcher = nullptr; });
    dispatcher->addEventListener("x", a.get(), &Listener::onNothing);
    EXPECT_EQ(dispatch(), "a");
}

TEST(Callback, EqualsByObjectAndMethodOrAsACopy) {
    std::string calls;
    const auto a = make<Listener>(calls, "a");
    const auto b = make<Listener>(calls, "b");
    const Callback<> method(a.get(), &Listener::onNothing);
    const Callback<> lambda = [] {};
    const Callback<> copy = lambda;
    EXPECT_EQ(method, Callback<>(a.get(), &Listener::onNothing));
    EXPECT_NE(method, Callback<>(b.get(), &Listener::onNothing));
    EXPECT_NE(method, lambda);
    EXPECT_EQ(lambda, copy);
    // Two lambdas with the same code are different callbacks; only a copy equals its original.
    EXPECT_NE(lambda, Callback<>([] {}));
    EXPECT_EQ(Callback<>(), Callback<>(nullptr));
}

TEST_F(EventDispatcherTest, ListenersTakeTheDataAsWhatTheyAre) {
    struct Card : RefCounted {};
    const Ref<Card> card = make<Card>();
    std::string heard;
    // The parameter type of each listener decides what the data is converted to.
    const auto listen = [&](auto listener) { dispatcher->addEventListener("x", EventCallback(listener)); };
    listen([&](const Ref<Card>& data) { heard += data == card ? "card " : "none "; });
    listen([&](const std::string& data) { heard += data + ' '; });
    listen([&](double data) { heard += numberToText(data) + ' '; });
    listen([&](std::int32_t data) { heard += std::to_string(data) + ' '; });
    listen([&](bool data) { heard += data ? "yes" : "no"; });
    dispatcher->dispatchEventWith("x", 0.5);
    // The number is no card, so the first listener gets null. The others get 0.5 as text, 0.5 as a
    // double, 0 as a whole number and true. The exchange also empties the text for the next
    // dispatch.
    EXPECT_EQ(std::exchange(heard, {}), "none 0.5 0.5 0 yes");
    dispatcher->dispatchEventWith("x", card);
    // Only the first listener's answer matters here, not how a card looks as text or number.
    EXPECT_EQ(heard.substr(0, 5), "card ");
}

}
}
