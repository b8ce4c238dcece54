#pragma once

#include "engine/controls/ButtonRow.h"

namespace engine {

/// A row of tabs, one of them selected. The first captions select the first tab.
///
/// Events: "change" whenever another tab is selected, by tap or by code. A selection that comes with new captions is
/// announced at the next validation, when the owner has put up what the tabs stand for.
class TabBar : public ButtonRow {
public:
    static constexpr const char* tabStyle = "tab";

    TabBar() : ButtonRow(Direction::Horizontal, tabStyle) {}

    /// Captions may be empty, for tabs that are drawn with pictures.
    const std::vector<std::string>& captions() const { return labels(); }
    void setCaptions(std::vector<std::string> captions);
    /// -1 while there are no tabs.
    int selectedIndex() const { return _selectedIndex; }
    void setSelectedIndex(int index);

protected:
    void onTriggered(std::size_t index) override { setSelectedIndex(static_cast<int>(index)); }
    void refresh(Button& tab, std::size_t index) override;
    void draw() override;

private:
    int _selectedIndex = -1;
    bool _announcesLater = false;
};

}
