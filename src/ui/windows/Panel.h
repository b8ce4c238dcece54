#pragma once

#include "ui/windows/Framed.h"

namespace game {

/// A framed area inside a screen or a list cell, in one of three frames.
class Panel : public Framed {
public:
    static constexpr const char* PANEL_ONE = "panel_one";
    static constexpr const char* PANEL_TWO = "panel_two";
    static constexpr const char* PANEL_THREE = "panel_three";

    explicit Panel(std::string style = PANEL_ONE) : Framed(std::move(style)) {}
};

/// A plain framed area.
class Canvas : public Framed {
public:
    Canvas() : Framed({}) {}
};

}
