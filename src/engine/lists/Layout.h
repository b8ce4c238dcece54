#pragma once

#include "engine/display/Container.h"
#include "engine/lists/ItemSizes.h"

namespace engine {

/// Where items stand in the space they have, sideways or up and down.
enum class Align { Start, Center, End, Stretch };

/// Items from `first` up to but without `end`.
struct IndexRange {
    int first = 0;
    int end = 0;
    bool contains(int index) const { return index >= first && index < end; }
    bool operator==(const IndexRange&) const = default;
};

/// Decides where the items of a list or the children of a container go. It works from sizes alone, so a list asks for
/// the few places it shows and never builds the rest. The view is the room that is seen at once; a side of it that is
/// not-a-number is not settled yet and follows from the items.
///
/// Events: "change" when a setting has changed.
class Layout : public EventDispatcher {
public:
    const Padding& padding() const { return _padding; }
    void setPadding(const Padding& padding) { change(_padding, padding); }

    /// The width and height that every item has to take; not-a-number leaves a side to the item.
    virtual Point givenSize(Point view) const;
    /// The room that all items take, with the padding around them.
    virtual Point contentSize(const ItemSizes& items, Point view) const = 0;
    virtual Rectangle place(const ItemSizes& items, Point view, int index) const = 0;
    /// The items that may show in an area of the content.
    virtual IndexRange visible(const ItemSizes& items, Point view, const Rectangle& area) const = 0;

    /// Places the children of a container, and gives the room they take.
    Point arrange(const Container& container, Point view) const;

protected:
    template <class T>
    void change(T& setting, const std::type_identity_t<T>& value) {
        if (setting == value)
            return;
        setting = value;
        dispatchEventWith("change");
    }
    /// Free space before the items, for space that they do not fill.
    static double offset(Align align, double freeSpace);

private:
    Padding _padding;
};

}
