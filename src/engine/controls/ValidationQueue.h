#pragma once

#include "engine/controls/Control.h"

namespace engine {

/// Remembers the controls that have changed, and brings them up to date before the screen is drawn: parents before
/// their children, since a parent often sizes them.
class ValidationQueue {
public:
    static void add(Control* control);
    static void validate();
    static bool isEmpty();
};

}
