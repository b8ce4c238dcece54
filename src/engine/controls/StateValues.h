#pragma once

#include <array>
#include <utility>

namespace engine {

enum class ButtonState { Up, Down, Disabled, SelectedUp, SelectedDown, SelectedDisabled };

/// What a button uses in each of its states. A state without a value of its own takes that of a similar one, and in
/// the end that of `Up`.
template <class T>
class StateValues {
public:
    /// Sets the state's own value; false when it had that one.
    bool set(ButtonState state, T value) {
        T& own = _values[static_cast<std::size_t>(state)];
        if (own == value)
            return false;
        own = std::move(value);
        return true;
    }

    const T& own(ButtonState state) const { return _values[static_cast<std::size_t>(state)]; }

    const T& get(ButtonState state) const {
        using enum ButtonState;
        switch (state) {
        case Up:
            return own(Up);
        case Down:
        case Disabled:
        case SelectedUp:
            return firstOf({state, Up});
        case SelectedDown:
            return firstOf({state, SelectedUp, Down, Up});
        case SelectedDisabled:
            return firstOf({state, Disabled, SelectedUp, Up});
        }
        return own(Up);
    }

private:
    const T& firstOf(std::initializer_list<ButtonState> states) const {
        for (const ButtonState state : states)
            if (own(state))
                return own(state);
        return own(ButtonState::Up);
    }

    std::array<T, 6> _values{};
};

}
