#pragma once

#include "engine/base/EventDispatcher.h"

namespace engine {

/// The items that a list shows. Model and views share one collection; whoever changes it need not know who shows it.
///
/// Events: "addItem", "removeItem", "replaceItem" and "updateItem" with the item's index as data, "reset" when all
/// items were exchanged. After each of them but "updateItem" comes "change".
class Collection : public EventDispatcher {
public:
    Collection() = default;
    explicit Collection(std::vector<Value> items) : _items(std::move(items)) {}
    template <class T>
    explicit Collection(const std::vector<Ref<T>>& records) : _items(records.begin(), records.end()) {}

    int length() const { return static_cast<int>(_items.size()); }
    bool isEmpty() const { return _items.empty(); }
    /// Absent when there is no such item.
    const Value& get(int index) const;
    const std::vector<Value>& items() const { return _items; }
    /// The item's place, or -1. Records are found by identity.
    int indexOf(const Value& item) const;

    /// Puts another item in place of the one that is there.
    void set(int index, Value item);
    void push(Value item) { insert(length(), std::move(item)); }
    void insert(int index, Value item);
    void remove(const Value& item) { removeAt(indexOf(item)); }
    /// Takes the item out and gives it back.
    Value removeAt(int index);
    void removeAll();
    void setItems(std::vector<Value> items);
    template <class T>
    void setItems(const std::vector<Ref<T>>& records) {
        setItems(std::vector<Value>(records.begin(), records.end()));
    }
    /// An item's content has changed: only its row is drawn again.
    void updateItem(const Value& item) { updateItemAt(indexOf(item)); }
    void updateItemAt(int index);

private:
    bool has(int index) const { return index >= 0 && index < length(); }
    void announce(const char* type, int index);

    std::vector<Value> _items;
};

}
