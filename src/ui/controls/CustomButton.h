#pragma once

#include "core/Engine.h"
#include "engine/controls/Button.h"

namespace game {

/// The push button of every screen. Its style gives it its look, and every tap clicks. Kinds derived from it get no
/// look: they bring their own pictures.
class CustomButton : public Button {
public:
    static constexpr const char* BLUE40 = "blue40";
    static constexpr const char* RED40 = "red40";
    static constexpr const char* YELLOW40 = "yellow40";
    static constexpr const char* BLUE48 = "blue48";
    static constexpr const char* RED48 = "red48";
    static constexpr const char* YELLOW48 = "yellow48";
    static constexpr const char* BLUE80 = "blue80";
    static constexpr const char* RED80 = "red80";
    static constexpr const char* YELLOW80 = "yellow80";
    static constexpr const char* CLOSE = "close";
    static constexpr const char* ASK = "ask";
    static constexpr const char* ADD = "add";
    static constexpr const char* SUB = "sub";
    static constexpr const char* LEFT_ARROW = "left_arrow";
    static constexpr const char* RIGHT_ARROW = "right_arrow";
    static constexpr const char* UP_ARROW = "up_arrow";
    static constexpr const char* DOWN_ARROW = "down_arrow";
    static constexpr const char* PICK_LIST = "pick_list";
    static constexpr const char* TAB = "tab";

    explicit CustomButton(std::string style = {});

    const std::string& style() const { return _style; }

private:
    std::string _style;
};

}
