/*
 * Connects SDL's keyboard, text input and clipboard with the engine's `Keyboard`. In one direction
 * `connectSystemKeyboard` hands over functions that open and close text input and reach the
 * clipboard; in the other `handleKeyboardEvent` passes on typed text, compositions and editing
 * keys. Key presses that no focused field takes go to the application as key codes.
 */
#include "engine/app/SystemKeyboard.h"

#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "engine/controls/Keyboard.h"

#include <SDL.h>

namespace engine {

namespace {

// Keys without a code of their own in `Application` keep SDL's.
int keyCode(SDL_Keycode key) {
    switch (key) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        return Application::Back;
    case SDLK_MENU:
        return Application::Menu;
    case SDLK_AC_HOME:
        return Application::Home;
    default:
        return key;
    }
}

/// Keyboards with other than Latin letters name their keys by those; shortcuts lie where a Latin keyboard has them.
SDL_Keycode shortcutLetter(const SDL_Keysym& pressed) {
    const bool isLetter = pressed.scancode >= SDL_SCANCODE_A && pressed.scancode <= SDL_SCANCODE_Z;
    // The Cyrillic letter on the C key has a code above 0x7F, so its place counts: SDLK_a + 2 is
    // SDLK_c. Latin layouts that order their letters differently keep their own, as their codes
    // are below that.
    return isLetter && pressed.sym > 0x7F ? SDLK_a + (pressed.scancode - SDL_SCANCODE_A) : pressed.sym;
}

std::optional<Keyboard::Key> editingKey(const SDL_Keysym& pressed) {
    if (pressed.mod & (KMOD_CTRL | KMOD_GUI)) {
        switch (shortcutLetter(pressed)) {
        case SDLK_a:
            return Keyboard::Key::SelectAll;
        case SDLK_c:
            return Keyboard::Key::Copy;
        case SDLK_x:
            return Keyboard::Key::Cut;
        case SDLK_v:
            return Keyboard::Key::Paste;
        default:
            // Ends here so that Ctrl with an arrow, for instance, does not count as the bare
            // arrow; such a combination goes to the application instead.
            return {};
        }
    }
    switch (pressed.sym) {
    case SDLK_LEFT:
        return Keyboard::Key::Left;
    case SDLK_RIGHT:
        return Keyboard::Key::Right;
    case SDLK_UP:
        return Keyboard::Key::Up;
    case SDLK_DOWN:
        return Keyboard::Key::Down;
    case SDLK_HOME:
        return Keyboard::Key::Home;
    case SDLK_END:
        return Keyboard::Key::End;
    case SDLK_BACKSPACE:
        return Keyboard::Key::Backspace;
    case SDLK_DELETE:
        return Keyboard::Key::Delete;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Keyboard::Key::Enter;
    case SDLK_TAB:
        return Keyboard::Key::Tab;
    default:
        return {};
    }
}

/// SDL 2 tells the system where the field is, but neither which keys it needs nor what the return key does.
void openSoftKeyboard(const Keyboard::Field& field) {
    // Without an application there is no layout to place the field by, but text input still
    // starts.
    if (const Application* application = Application::current()) {
        const Rectangle area = application->toWindow(field.area);
        const SDL_Rect rectangle{static_cast<int>(area.x), static_cast<int>(area.y), static_cast<int>(area.width),
                                 static_cast<int>(area.height)};
        SDL_SetTextInputRect(&rectangle);
    }
    SDL_StartTextInput();
}

/// The return key has done its work in a field with one line; a tap on the field brings the keyboard back.
void putAwaySoftKeyboard() {
    const Keyboard::Target* const field = Keyboard::focused();
    // In a field with several lines Enter is part of the writing, so the keyboard stays.
    if (field && !field->field().isMultiLine && SDL_IsScreenKeyboardShown(SDL_GetKeyboardFocus()))
        SDL_StopTextInput();
}

std::string pastedText() {
    char* const text = SDL_GetClipboardText();
    // SDL may give null when it fails, from which a string must not be made. The text is copied
    // because SDL's own has to be freed.
    const std::string pasted = text ? text : "";
    SDL_free(text);
    return pasted;
}

}

void connectSystemKeyboard() {
    // Whether the keyboard is a soft one is asked only here, once, when the connection is made.
    Keyboard::setSystem({.open = openSoftKeyboard,
                         .close = SDL_StopTextInput,
                         .paste = pastedText,
                         .copy = [](const std::string& text) { SDL_SetClipboardText(text.c_str()); },
                         .isSoft = SDL_HasScreenKeyboardSupport() == SDL_TRUE});
}

void handleKeyboardEvent(Application& application, const SDL_Event& event) {
    if (event.type == SDL_TEXTINPUT) {
        attempt([&] { Keyboard::text(event.text.text); });
        return;
    }
    if (event.type == SDL_TEXTEDITING) {
        attempt([&] { Keyboard::composition(event.edit.text); });
        return;
    }
    if (event.type == SDL_TEXTEDITING_EXT) {
        // With this event SDL hands the text over to the receiver, who must free it; the pointer
        // does so on every way out.
        const std::unique_ptr<char, decltype(&SDL_free)> text(event.editExt.text, SDL_free);
        attempt([&] { Keyboard::composition(text.get()); });
        return;
    }
    const SDL_Keysym& pressed = event.key.keysym;
    bool isTaken = false;
    if (const auto key = editingKey(pressed))
        attempt([&] {
            // Noted before the key is passed on, since the key itself may change the focus.
            // Without a focused field it stays false, and the press also reaches the application.
            isTaken = Keyboard::focused() != nullptr;
            Keyboard::key(*key, pressed.mod & KMOD_SHIFT);
            if (key == Keyboard::Key::Enter)
                putAwaySoftKeyboard();
        });
    // A key that is held types on, but means one step back and no more.
    if (!isTaken && !event.key.repeat)
        application.keyDown(keyCode(pressed.sym));
}

}
