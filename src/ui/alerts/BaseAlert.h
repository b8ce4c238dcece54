#pragma once

#include "ui/windows/Framed.h"

namespace game {

/// Framed base of every box that is shown above all else.
class BaseAlert : public Framed {
public:
    static constexpr const char* ALERT_ONE = "alert_one";
    static constexpr const char* ALERT_TWO = "alert_two";

    explicit BaseAlert(std::string style = ALERT_ONE) : Framed(std::move(style)) {}
};

}
