#pragma once

union SDL_Event;

namespace engine {

class Application;

/// Gives text fields the system's clipboard and soft keyboard.
void connectSystemKeyboard();

/// A key or text from the system: the field that has the focus takes what it can use, the program gets other keys.
void handleKeyboardEvent(Application& application, const SDL_Event& event);

}
