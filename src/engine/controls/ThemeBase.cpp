/*
 * Remembers the theme constructed last and styles a control in two passes: all general looks test
 * its type, then at most one look for its exact type is applied.
 */
#include "engine/controls/ThemeBase.h"

namespace engine {

namespace {
ThemeBase* currentTheme = nullptr;
}

ThemeBase::ThemeBase() {
    currentTheme = this;
}

ThemeBase::~ThemeBase() {
    if (currentTheme == this)
        currentTheme = nullptr;
}

ThemeBase* ThemeBase::current() {
    return currentTheme;
}

void ThemeBase::style(Control& control) const {
    for (const auto& look : _derived)
        look(control);
    const auto kind = _exact.find(typeid(control));
    if (kind == _exact.end())
        return;
    // The first style name with a look wins; the empty name is left to the fallback.
    for (const std::string& name : control.styleNames())
        if (const auto look = kind->second.find(name); !name.empty() && look != kind->second.end())
            return look->second(control);
    if (const auto look = kind->second.find(""); look != kind->second.end())
        look->second(control);
}

}
