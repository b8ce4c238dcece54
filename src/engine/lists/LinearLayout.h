#pragma once

#include "engine/lists/Layout.h"

namespace engine {

/// One item after the other, each as long as it is. Use it as VerticalLayout or HorizontalLayout.
class LinearLayout : public Layout {
public:
    double gap() const { return _gap; }
    /// May be negative: items then overlap.
    void setGap(double gap) { change(_gap, gap); }
    /// Along the row this matters only while the items leave space free, and `Stretch` counts as `Start`.
    Align horizontalAlign() const { return _horizontalAlign; }
    void setHorizontalAlign(Align align) { change(_horizontalAlign, align); }
    Align verticalAlign() const { return _verticalAlign; }
    void setVerticalAlign(Align align) { change(_verticalAlign, align); }

    Point givenSize(Point view) const override;
    Point contentSize(const ItemSizes& items, Point view) const override;
    Rectangle place(const ItemSizes& items, Point view, int index) const override;
    IndexRange visible(const ItemSizes& items, Point view, const Rectangle& area) const override;

protected:
    LinearLayout(bool isVertical, double gap, Align align)
        : _isVertical(isVertical), _gap(gap), _horizontalAlign(align) {}

private:
    /// Length of the row of items without padding.
    double length(const ItemSizes& items) const;
    double start(const ItemSizes& items, Point view) const;
    const LengthSums& sums(const ItemSizes& items) const { return _isVertical ? items.heights() : items.widths(); }

    const bool _isVertical;
    double _gap;
    Align _horizontalAlign;
    Align _verticalAlign = Align::Start;
};

/// From top to bottom.
class VerticalLayout : public LinearLayout {
public:
    explicit VerticalLayout(double gap = 0, Align horizontalAlign = Align::Start)
        : LinearLayout(true, gap, horizontalAlign) {}
};

/// From left to right.
class HorizontalLayout : public LinearLayout {
public:
    explicit HorizontalLayout(double gap = 0, Align horizontalAlign = Align::Start)
        : LinearLayout(false, gap, horizontalAlign) {}
};

}
