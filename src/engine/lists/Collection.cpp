/*
 * Keeps the items in a vector and tells listeners of a change only after it is made, so that a
 * handler already reads the new content.
 */
#include "engine/lists/Collection.h"

namespace engine {

const Value& Collection::get(int index) const {
    static const Value absent;
    return has(index) ? _items[static_cast<std::size_t>(index)] : absent;
}

// The -1 for an unknown item may be passed on as it is: `removeAt` and `updateItemAt` ignore an
// index outside the list.
int Collection::indexOf(const Value& item) const {
    const auto found = std::ranges::find(_items, item);
    return found == _items.end() ? -1 : static_cast<int>(found - _items.begin());
}

// The first event's handler may drop the last reference to the collection, which still has
// "change" to send.
void Collection::announce(const char* type, int index) {
    const Ref<Collection> keepAlive(this);
    dispatchEventWith(type, index);
    dispatchEventWith("change");
}

void Collection::set(int index, Value item) {
    if (!has(index))
        return;
    _items[static_cast<std::size_t>(index)] = std::move(item);
    announce("replaceItem", index);
}

// Any index is accepted: among three items, 10 appends at 3 and -1 puts the item first. Listeners
// get the corrected index.
void Collection::insert(int index, Value item) {
    index = std::clamp(index, 0, length());
    _items.insert(_items.begin() + index, std::move(item));
    announce("addItem", index);
}

Value Collection::removeAt(int index) {
    if (!has(index))
        return {};
    Value item = std::move(_items[static_cast<std::size_t>(index)]);
    _items.erase(_items.begin() + index);
    announce("removeItem", index);
    return item;
}

void Collection::removeAll() {
    if (!isEmpty())
        setItems({});
}

void Collection::setItems(std::vector<Value> items) {
    _items = std::move(items);
    const Ref<Collection> keepAlive(this);
    dispatchEventWith("reset");
    dispatchEventWith("change");
}

void Collection::updateItemAt(int index) {
    if (has(index))
        dispatchEventWith("updateItem", index);
}

}
