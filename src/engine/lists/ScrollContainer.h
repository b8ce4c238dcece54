#pragma once

#include "engine/lists/Layout.h"
#include "engine/lists/Scroller.h"

namespace engine {

/// A view onto objects of any kind, which a layout places or which stand where they were put. Add them to `items()`.
class ScrollContainer : public Scroller {
public:
    ScrollContainer();

    /// What is shown. Adding, removing and resizing controls in it lays the container out again.
    Container& items() const { return content(); }
    const Ref<Layout>& layout() const { return _layout; }
    void setLayout(Ref<Layout> layout);

protected:
    Point layOutContent(Point view) override;

private:
    void onContentChanged(Event& event);
    void onLayoutChanged() { invalidate(Invalid::Layout); }

    Ref<Layout> _layout;
};

}
