#pragma once

#include "engine/controls/ButtonRow.h"

namespace engine {

/// Several buttons for several actions, one below the other unless told otherwise.
///
/// Events: "triggered" after a button's own handler, with the button's index as data.
class ButtonGroup : public ButtonRow {
public:
    static constexpr const char* buttonStyle = "button-group-button";

    struct Entry {
        std::string caption;
        Callback<> handler;
    };

    ButtonGroup() : ButtonRow(Direction::Vertical, buttonStyle) {}
    void setEntries(std::vector<Entry> entries);

protected:
    void onTriggered(std::size_t index) override;

private:
    std::vector<Entry> _entries;
};

}
