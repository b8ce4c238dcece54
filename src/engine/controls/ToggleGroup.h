#pragma once

#include "engine/controls/Button.h"

namespace engine {

/// Keeps exactly one of several toggle buttons selected, at first the first one. Code may also select a disabled one.
///
/// Events: "change" whenever another member is selected, by tap or by code.
class ToggleGroup : public EventDispatcher {
public:
    void add(const Ref<Button>& member);
    /// The next member takes over the selection of the one that goes.
    void remove(const Ref<Button>& member);
    void removeAll();
    std::size_t size() const { return _members.size(); }
    Button* at(std::size_t index) const { return index < _members.size() ? _members[index].get() : nullptr; }

    /// -1 for an empty group.
    int selectedIndex() const;
    /// An index without a member changes nothing.
    void setSelectedIndex(int index);
    Button* selectedItem() const { return _selected.get(); }
    /// Passes the selection of a disabled member on to the next enabled one, beginning again after the last.
    void skipDisabled();

private:
    void onMemberChange(Event& event);
    void select(Button* member);
    void release(Button& member);

    std::vector<Ref<Button>> _members;
    Ref<Button> _selected;
    bool _switching = false;
};

}
