/*
 * Keeps handlers and labels in the same order, so that a button's index finds its handler, which
 * runs before "triggered" goes out with that index.
 */
#include "engine/controls/ButtonGroup.h"

namespace engine {

void ButtonGroup::setEntries(std::vector<Entry> entries) {
    _entries = std::move(entries);
    std::vector<std::string> captions;
    for (const Entry& entry : _entries)
        captions.push_back(entry.caption);
    // Equal captions cause no redraw, yet the new handlers already count.
    setLabels(std::move(captions));
}

void ButtonGroup::onTriggered(std::size_t index) {
    const Ref<ButtonGroup> keepAlive(this);
    // A copy: the handler may exchange the entries.
    if (index < _entries.size())
        if (const Callback<> handler = _entries[index].handler)
            handler();
    dispatchEventWith("triggered", index);
}

}
