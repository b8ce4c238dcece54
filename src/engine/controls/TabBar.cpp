/*
 * Keeps one selected index within the captions: a choice of tab is announced at once, while a
 * shift forced by new captions raises a flag that draw() clears and announces.
 */
#include "engine/controls/TabBar.h"

namespace engine {

void TabBar::setCaptions(std::vector<std::string> captions) {
    const int last = static_cast<int>(captions.size()) - 1;
    setLabels(std::move(captions));
    // From -1 the first captions give 0; index 4 with three captions left becomes 2.
    const int index = last < 0 ? -1 : std::clamp(_selectedIndex, 0, last);
    if (_selectedIndex == index)
        return;
    _selectedIndex = index;
    _announcesLater = true;
    invalidate(Invalid::Selected);
}

void TabBar::setSelectedIndex(int index) {
    index = std::clamp(index, -1, static_cast<int>(captions().size()) - 1);
    if (_selectedIndex == index)
        return;
    _selectedIndex = index;
    _announcesLater = false;
    invalidate(Invalid::Selected);
    dispatchEventWith("change");
}

void TabBar::refresh(Button& tab, std::size_t index) {
    tab.setSelected(static_cast<int>(index) == _selectedIndex);
}

void TabBar::draw() {
    ButtonRow::draw();
    if (std::exchange(_announcesLater, false))
        dispatchEventWith("change");
}

}
