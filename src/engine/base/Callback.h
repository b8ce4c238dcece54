#pragma once

#include "engine/base/Ref.h"

#include <concepts>
#include <functional>
#include <tuple>
#include <typeinfo>

namespace engine {

namespace detail {

/// Stands for an object where a more special class of it is asked for. The cast is checked, and throws.
template <class Base>
struct Narrowed {
    Base& object;
    template <std::derived_from<Base> Derived>
    operator Derived&() const {
        return dynamic_cast<Derived&>(object);
    }
};

template <class Arg>
struct NarrowedIfObject {
    using Type = Arg;
};
template <class Object>
    requires(std::is_class_v<Object> && !std::is_const_v<Object>)
struct NarrowedIfObject<Object&> {
    using Type = Narrowed<Object>;
};
template <class Arg>
using Narrowing = typename NarrowedIfObject<Arg>::Type;

/// What all arguments together can be read as, by a function that takes one thing of another class. Callbacks whose
/// arguments have no such reading leave it undefined.
template <class... Args>
struct Content;
template <class Function, class... Args>
concept TakesContent = requires { sizeof(Content<Args...>); } && std::invocable<Function, Content<Args...>>;

/// Calls `function` with as many of the leading arguments as it takes, so that a listener declares only what it uses.
/// It may also name the special class that it expects: a listener for touches takes a `TouchEvent&`.
template <class Function, class... Args>
void callWithFitting(Function&& function, Args&&... args) {
    if constexpr (std::invocable<Function, Args...>) {
        std::invoke(std::forward<Function>(function), std::forward<Args>(args)...);
    } else if constexpr (std::invocable<Function, Narrowing<Args>...>) {
        std::invoke(std::forward<Function>(function), Narrowing<Args>{std::forward<Args>(args)}...);
    } else if constexpr (TakesContent<Function, Args...>) {
        std::invoke(std::forward<Function>(function), Content<Args...>{args...});
    } else if constexpr (sizeof...(Args) > 0) {
        auto all = std::forward_as_tuple(std::forward<Args>(args)...);
        [&]<std::size_t... I>(std::index_sequence<I...>) {
            callWithFitting(std::forward<Function>(function), std::get<I>(std::move(all))...);
        }(std::make_index_sequence<sizeof...(Args) - 1>{});
    } else {
        static_assert(sizeof...(Args) > 0, "the callback takes arguments that are not offered");
    }
}

}

/// A function to call later, together with the object on whose behalf it is called. When that owner is gone the
/// callback does nothing, so none can dangle. Callbacks made from the same object and method are equal; one made from
/// a lambda equals only its own copies.
template <class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    /// A method of `owner`: `{this, &ShopView::onBuy}`.
    template <class Owner, class Class, class Result, class... Params>
        requires std::derived_from<Owner, Class> && std::derived_from<Owner, RefCounted>
    Callback(Owner* owner, Result (Class::*method)(Params...)) : _owner(owner), _owned(true) {
        // Kept under the method's class: a base and a class derived from it name the same method in the same way.
        _target = make<MethodTarget<Class, Result (Class::*)(Params...)>>(owner, method);
    }

    /// A lambda that lives as long as `owner`: `{this, [this] { … }}`.
    template <class Owner, class Function>
        requires std::derived_from<Owner, RefCounted> && (!std::is_member_function_pointer_v<Function>)
    Callback(Owner* owner, Function function) : Callback(std::move(function)) {
        _owner = WeakRef<RefCounted>(owner);
        _owned = true;
    }

    /// A function without an owner: it must not refer to anything that can go away.
    template <class Function>
        requires(!std::same_as<std::remove_cvref_t<Function>, Callback> &&
                 std::is_class_v<std::remove_cvref_t<Function>>)
    Callback(Function function) : _target(make<FunctionTarget<Function>>(std::move(function))) {}

    template <class... Params>
    Callback(void (*function)(Params...)) : Callback([function](Params... params) { function(params...); }) {}

    explicit operator bool() const { return _target && !isExpired(); }
    bool isExpired() const { return _owned && !_owner; }

    /// Owner and target are held during the call: either may be dropped by what is called.
    void operator()(Args... args) const {
        if (!*this)
            return;
        const Ref<RefCounted> owner = _owner.lock();
        const Ref<Target> target = _target;
        target->call(args...);
    }

    bool operator==(const Callback& other) const {
        if (_target == other._target)
            return true;
        return _target && other._target && _owner == other._owner && _target->equals(*other._target);
    }

private:
    struct Target : RefCounted {
        virtual void call(Args... args) = 0;
        virtual bool equals(const Target&) const { return false; }
    };

    template <class Owner, class Method>
    struct MethodTarget : Target {
        MethodTarget(Owner* owner, Method method) : _owner(owner), _method(method) {}
        void call(Args... args) override {
            auto call = [this](auto&&... fitting)
                requires std::invocable<Method, Owner*, decltype(fitting)...>
            { std::invoke(_method, _owner, std::forward<decltype(fitting)>(fitting)...); };
            detail::callWithFitting(call, args...);
        }
        bool equals(const Target& other) const override {
            auto* same = dynamic_cast<const MethodTarget*>(&other);
            return same && same->_owner == _owner && same->_method == _method;
        }
        Owner* _owner;
        Method _method;
    };

    template <class Function>
    struct FunctionTarget : Target {
        explicit FunctionTarget(Function function) : _function(std::move(function)) {}
        void call(Args... args) override { detail::callWithFitting(_function, args...); }
        Function _function;
    };

    WeakRef<RefCounted> _owner;
    Ref<Target> _target;
    bool _owned = false;
};

}
