#pragma once

#include <cstdint>
#include <type_traits>
#include <typeinfo>
#include <utility>

#include <boost/smart_ptr/intrusive_ptr.hpp>

namespace engine {

/// Throws a `std::logic_error` for whoever uses a reference to nothing: one action fails instead of the program.
[[noreturn]] void failOnEmptyReference(const std::type_info& pointer);

/// Shared ownership of an engine object. Not atomic: the whole program runs on one thread.
template <class T>
class Ref : public boost::intrusive_ptr<T> {
public:
    using boost::intrusive_ptr<T>::intrusive_ptr;
    Ref() = default;
    Ref(boost::intrusive_ptr<T> other) : boost::intrusive_ptr<T>(std::move(other)) {}

    T* operator->() const {
        if (!this->get()) [[unlikely]]
            failOnEmptyReference(typeid(T*));
        return this->get();
    }
    T& operator*() const { return *operator->(); }
};
template <class T>
Ref(T*) -> Ref<T>;

/// Base of everything that is shared. Create such objects with `make<T>()` only: they are born owned, so a
/// constructor may already hand out `this` to listeners and parents.
class RefCounted {
public:
    RefCounted() = default;
    RefCounted(const RefCounted&) : RefCounted() {}
    RefCounted& operator=(const RefCounted&) { return *this; }
    virtual ~RefCounted() { forgetWeakRefs(); }

    /// Whether anybody else holds the object than the one who asks.
    bool isShared() const { return _refCount > 1; }

    friend void intrusive_ptr_add_ref(const RefCounted* object) noexcept { ++object->_refCount; }
    friend void intrusive_ptr_release(const RefCounted* object) noexcept {
        if (--object->_refCount == 0)
            object->destroy();
    }

private:
    template <class T>
    friend class WeakRef;

    /// Outlives the object while weak references remain, and tells them that it is gone.
    struct Life {
        const RefCounted* object;
        std::uint32_t weakRefs;
    };

    Life* life() const {
        if (!_life)
            _life = new Life{this, 1};
        return _life;
    }

    static void releaseLife(Life* life) {
        if (life && --life->weakRefs == 0)
            delete life;
    }

    void forgetWeakRefs() const {
        if (!_life)
            return;
        _life->object = nullptr;
        releaseLife(std::exchange(_life, nullptr));
    }

    void destroy() const noexcept {
        forgetWeakRefs();
        // A destructor may still pass `this` around; the high count keeps those references from deleting again.
        _refCount = 1u << 30;
        delete this;
    }

    mutable std::uint32_t _refCount = 1;
    mutable Life* _life = nullptr;
};

/// Creates a shared object. One that must know its own class is told by `onMade<T>()`.
template <class T, class... Args>
Ref<T> make(Args&&... args) {
    Ref<T> object(new T(std::forward<Args>(args)...), false);
    if constexpr (requires { object->template onMade<T>(); })
        object->template onMade<T>();
    return object;
}

/// Knows an object without keeping it alive.
template <class T>
class WeakRef {
public:
    WeakRef() = default;
    WeakRef(std::nullptr_t) {}
    WeakRef(const T* object) : _object(const_cast<T*>(object)) {
        if (object) {
            _life = object->life();
            ++_life->weakRefs;
        }
    }
    template <class U>
        requires std::is_convertible_v<U*, T*>
    WeakRef(const Ref<U>& object) : WeakRef(static_cast<T*>(object.get())) {}
    WeakRef(const WeakRef& other) : _object(other._object), _life(other._life) {
        if (_life)
            ++_life->weakRefs;
    }
    WeakRef(WeakRef&& other) noexcept
        : _object(std::exchange(other._object, nullptr)), _life(std::exchange(other._life, nullptr)) {}
    WeakRef& operator=(WeakRef other) noexcept {
        std::swap(_object, other._object);
        std::swap(_life, other._life);
        return *this;
    }
    ~WeakRef() { RefCounted::releaseLife(_life); }

    /// The object, or null when it is gone.
    T* get() const { return _life && _life->object ? _object : nullptr; }
    Ref<T> lock() const { return Ref<T>(get()); }
    explicit operator bool() const { return get() != nullptr; }
    T* operator->() const {
        T* const object = get();
        if (!object) [[unlikely]]
            failOnEmptyReference(typeid(T*));
        return object;
    }

    /// True once there was an object and it is gone; false for an empty reference.
    bool expired() const { return _life && !_life->object; }
    bool operator==(const WeakRef& other) const { return _life == other._life; }

private:
    T* _object = nullptr;
    RefCounted::Life* _life = nullptr;
};

}
