#pragma once

#include "engine/lists/Layout.h"

namespace engine {

/// How tiles that do not fit the view go on: without end, or on pages of the view's size.
enum class Paging { None, Horizontal, Vertical };

/// Tiles of one size in a grid, as many as the view has room for. Use it as TiledRowsLayout or TiledColumnsLayout.
class TiledLayout : public Layout {
public:
    double horizontalGap() const { return _horizontalGap; }
    void setHorizontalGap(double gap) { change(_horizontalGap, gap); }
    double verticalGap() const { return _verticalGap; }
    void setVerticalGap(double gap) { change(_verticalGap, gap); }
    void setGap(double gap) {
        setHorizontalGap(gap);
        setVerticalGap(gap);
    }
    Paging paging() const { return _paging; }
    void setPaging(Paging paging) { change(_paging, paging); }
    /// Where the whole grid stands in the view; `Stretch` counts as `Start`.
    Align horizontalAlign() const { return _horizontalAlign; }
    void setHorizontalAlign(Align align) { change(_horizontalAlign, align); }
    Align verticalAlign() const { return _verticalAlign; }
    void setVerticalAlign(Align align) { change(_verticalAlign, align); }

    Point contentSize(const ItemSizes& items, Point view) const override;
    Rectangle place(const ItemSizes& items, Point view, int index) const override;
    IndexRange visible(const ItemSizes& items, Point view, const Rectangle& area) const override;

protected:
    TiledLayout(bool fillsRows, Point gaps, Align horizontalAlign, Paging paging)
        : _fillsRows(fillsRows), _horizontalGap(gaps.x), _verticalGap(gaps.y), _paging(paging),
          _horizontalAlign(horizontalAlign) {}

private:
    struct Grid;
    Grid grid(const ItemSizes& items, Point view) const;

    const bool _fillsRows;
    double _horizontalGap;
    double _verticalGap;
    Paging _paging;
    Align _horizontalAlign;
    Align _verticalAlign = Align::Start;
};

/// Fills the first row from left to right, then the next.
class TiledRowsLayout : public TiledLayout {
public:
    explicit TiledRowsLayout(double gap = 0, Align horizontalAlign = Align::Start, Paging paging = Paging::None)
        : TiledRowsLayout(Point{gap, gap}, horizontalAlign, paging) {}
    /// With a gap sideways and another up and down.
    explicit TiledRowsLayout(Point gaps, Align horizontalAlign = Align::Start, Paging paging = Paging::None)
        : TiledLayout(true, gaps, horizontalAlign, paging) {}
};

/// Fills the first column from top to bottom, then the next.
class TiledColumnsLayout : public TiledLayout {
public:
    explicit TiledColumnsLayout(double gap = 0, Align horizontalAlign = Align::Start, Paging paging = Paging::None)
        : TiledColumnsLayout(Point{gap, gap}, horizontalAlign, paging) {}
    /// With a gap sideways and another up and down.
    explicit TiledColumnsLayout(Point gaps, Align horizontalAlign = Align::Start, Paging paging = Paging::None)
        : TiledLayout(false, gaps, horizontalAlign, paging) {}
};

}
