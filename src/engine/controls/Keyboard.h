#pragma once

#include "engine/display/Geometry.h"

#include <functional>
#include <string>
#include <string_view>

namespace engine {

/// What the player types, on its way from the program's input to the field that has the focus. The program feeds it,
/// and says how the system's own soft keyboard and clipboard are reached.
class Keyboard {
public:
    enum class Key { Left, Right, Up, Down, Home, End, Backspace, Delete, Enter, Tab, SelectAll, Copy, Cut, Paste };
    enum class ReturnKey { Default, Done, Go, Next, Search, Send };

    /// What a soft keyboard should be like. Systems follow as far as they can; the field works with a plain one, too.
    struct Field {
        /// On the stage, so that the keyboard does not cover it.
        Rectangle area;
        ReturnKey returnKey = ReturnKey::Default;
        bool isPassword = false;
        bool isNumeric = false;
        bool isMultiLine = false;
    };

    struct System {
        std::function<void(const Field&)> open;
        std::function<void()> close;
        std::function<std::string()> paste;
        std::function<void(const std::string&)> copy;
        /// The keyboard lies on the screen and covers a part of it whenever a field has the focus.
        bool isSoft = false;
    };
    static void setSystem(System system);
    static const System& system();

    /// Somebody who can take what is typed.
    class Target {
    public:
        virtual ~Target();
        virtual void onKey(Key key, bool isSelecting) = 0;
        virtual void onText(std::string_view text) = 0;
        /// Text that an input method has not finished yet; it replaces the last such text.
        virtual void onComposition(std::string_view text) = 0;
        virtual void onFocus(bool hasFocus) = 0;
        virtual Field field() const = 0;
    };
    /// Gives the keyboard to a target, or to nobody. The one who had it hears of it first. For the one who has it
    /// already, a soft keyboard that the player has put away comes back.
    static void focus(Target* target);
    static Target* focused();

    /// False when nobody has the focus, so that the program may use the key itself.
    static bool key(Key key, bool isSelecting = false);
    static bool text(std::string_view text);
    static bool composition(std::string_view text);
};

}
