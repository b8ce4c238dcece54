#pragma once

#include "engine/display/DisplayObject.h"

#include <vector>

namespace engine {

/// Holds other display objects, drawn in order: the last one lies on top. It has no size of its own but covers what
/// its children cover, and catches no touches itself.
class Container : public DisplayObject {
public:
    ~Container() override;

    /// Puts the child on top. A child of another parent moves over; one of this parent moves to the top.
    template <class T>
    T* addChild(const Ref<T>& child) {
        addChild(child.get());
        return child.get();
    }
    void addChild(DisplayObject* child) { addChildAt(child, childCount()); }
    void addChildAt(DisplayObject* child, std::size_t index);
    void addChildAt(const Ref<DisplayObject>& child, std::size_t index) { addChildAt(child.get(), index); }
    void removeChild(DisplayObject* child, bool dispose = false);
    void removeChild(const Ref<DisplayObject>& child, bool dispose = false) { removeChild(child.get(), dispose); }
    Ref<DisplayObject> removeChildAt(std::size_t index, bool dispose = false);
    void removeChildren(bool dispose = false);
    /// Changes the order without taking the child off the screen.
    void setChildIndex(DisplayObject* child, std::size_t index);

    std::size_t childCount() const { return _children.size(); }
    DisplayObject* childAt(std::size_t index) const;
    DisplayObject* childByName(std::string_view name) const;
    /// The child's place, or -1.
    int childIndex(const DisplayObject* child) const;
    /// True for the container itself and everything below it.
    bool contains(const DisplayObject* object) const;
    const std::vector<Ref<DisplayObject>>& children() const { return _children; }

    /// Keeps the content as one finished drawing until `flatten` is called again or `unflatten` ends it.
    /// It is made anew, too, after the graphics device has lost its pictures.
    void flatten();
    void unflatten();
    bool isFlattened() const { return _flattened; }

    void dispose() override;
    Rectangle boundsIn(const DisplayObject* space) const override;
    DisplayObject* hitTest(Point local) override;

protected:
    void render(Painter& painter) override;
    void renderChildren(Painter& painter);

private:
    friend class Stage;
    void setStage(Stage* stage) override;
    /// Tells an object and everything below it, as it was at that moment, that the screen was entered or left.
    static void announce(DisplayObject* object, const char* type);

    std::vector<Ref<DisplayObject>> _children;
    Ref<RefCounted> _flatDrawing;
    /// The graphics context it was made in. Blurred and glowing parts are pictures that end with it.
    std::uint32_t _flatContext = 0;
    bool _flattened = false;
};

}
