/*
 * Each change of selection runs through select, which swaps the stored member, flips both buttons
 * and then sends one "change" event. Calls by index, removals and the members' own events all lead
 * there. While the buttons are being flipped, _switching makes onMemberChange ignore what they
 * report.
 */
#include "engine/controls/ToggleGroup.h"

namespace engine {

void ToggleGroup::add(const Ref<Button>& member) {
    if (!member || std::ranges::find(_members, member) != _members.end())
        return;
    _members.push_back(member);
    member->setToggle(true);
    member->setDeselectable(false);
    // Deselected before the group listens, so this change cannot reach onMemberChange.
    if (_selected)
        member->setSelected(false);
    member->addEventListener("change", this, &ToggleGroup::onMemberChange);
    if (!_selected)
        select(member.get());
}

void ToggleGroup::remove(const Ref<Button>& member) {
    const auto found = std::ranges::find(_members, member);
    if (found == _members.end())
        return;
    const auto next = _members.erase(found);
    release(*member);
    // Of A, B and C, removing the selected B selects C; removing the selected C goes round to A.
    if (_selected == member)
        select(next != _members.end() ? next->get() : _members.empty() ? nullptr : _members.front().get());
}

void ToggleGroup::removeAll() {
    for (const auto& member : std::exchange(_members, {}))
        release(*member);
    select(nullptr);
}

void ToggleGroup::release(Button& member) {
    member.removeEventListener("change", this, &ToggleGroup::onMemberChange);
    member.setDeselectable(true);
}

int ToggleGroup::selectedIndex() const {
    const auto found = std::ranges::find(_members, _selected);
    return found == _members.end() ? -1 : static_cast<int>(found - _members.begin());
}

void ToggleGroup::setSelectedIndex(int index) {
    if (index >= 0)
        if (Button* member = at(static_cast<std::size_t>(index)))
            select(member);
}

void ToggleGroup::skipDisabled() {
    if (!_selected || _selected->isEnabled())
        return;
    const auto current = std::ranges::find(_members, _selected);
    const auto isEnabled = [](const Ref<Button>& member) { return member->isEnabled(); };
    // Looks from the current member to the end, then from the start up to it. With none enabled,
    // the second search ends at current and the selection stays.
    auto next = std::find_if(current, _members.end(), isEnabled);
    if (next == _members.end())
        next = std::find_if(_members.begin(), current, isEnabled);
    if (next != current)
        select(next->get());
}

void ToggleGroup::onMemberChange(Event& event) {
    if (_switching)
        return;
    auto* member = static_cast<Button*>(event.currentTarget);
    if (member->isSelected())
        select(member);
    else if (member == _selected)
        member->setSelected(true);
}

void ToggleGroup::select(Button* member) {
    if (_selected == member)
        return;
    // A listener of "change" may drop the last reference to the group.
    const Ref<ToggleGroup> keepAlive(this);
    const Ref<Button> previous = std::exchange(_selected, member);
    _switching = true;
    if (previous)
        previous->setSelected(false);
    if (member)
        member->setSelected(true);
    _switching = false;
    dispatchEventWith("change");
}

}
