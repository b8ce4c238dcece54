#pragma once

#include "engine/controls/ButtonRow.h"
#include "engine/controls/Keyboard.h"

namespace engine {

/// The clipboard for fingers, which have no shortcuts: a row of buttons beside the field that has the focus.
class EditMenu : public ButtonRow {
public:
    static constexpr const char* buttonStyle = "edit-menu-button";

    struct Captions {
        std::string selectAll = "Select all";
        std::string cut = "Cut";
        std::string copy = "Copy";
        std::string paste = "Paste";
    };
    /// For all menus that open from now on.
    static void setCaptions(Captions captions);

    /// A masked text can be replaced, but does not leave its field.
    explicit EditMenu(bool isMasked);
    /// Shows the menu above an area of the stage, or below it where there is no room.
    void openAt(const Rectangle& area);

protected:
    void onTriggered(std::size_t index) override;

private:
    std::vector<Keyboard::Key> _keys;
};

}
