#include "engine/lists/TiledLayout.h"

namespace engine {

namespace {

/// How many tiles with gaps between them fit; at least one.
int fitting(double room, double tile, double gap) {
    const double step = tile + gap;
    // Sizes that come from divisions miss a full number by a hair.
    return step > 0 ? std::max(1, static_cast<int>(std::floor((room + gap) / step + 1e-6))) : 1;
}

}

/// The grid that follows from the sizes: how many tiles stand side by side, and how many on a page.
struct TiledLayout::Grid {
    Point tile;
    int columns = 1;
    int rows = 1;
    int pages = 1;
    /// Left top corner of the first tile of a page.
    Point origin;

    int perPage() const { return columns * rows; }
};

TiledLayout::Grid TiledLayout::grid(const ItemSizes& items, Point view) const {
    const int count = std::max(1, items.count());
    Grid grid{.tile = items.largest()};
    // Where nothing limits the view, everything goes into one line.
    const auto limit = [&](double room, double tile, double gap) {
        return std::isnan(room) ? count : std::min(count, fitting(room, tile, gap));
    };
    grid.columns = limit(view.x - padding().horizontal(), grid.tile.x, _horizontalGap);
    grid.rows = limit(view.y - padding().vertical(), grid.tile.y, _verticalGap);
    if (_paging == Paging::None) {
        int& endless = _fillsRows ? grid.rows : grid.columns;
        const int across = _fillsRows ? grid.columns : grid.rows;
        endless = (count + across - 1) / across;
    }
    grid.pages = (count + grid.perPage() - 1) / grid.perPage();
    const double width = grid.columns * (grid.tile.x + _horizontalGap) - _horizontalGap;
    const double height = grid.rows * (grid.tile.y + _verticalGap) - _verticalGap;
    grid.origin = {padding().left + offset(_horizontalAlign, view.x - padding().horizontal() - width),
                   padding().top + offset(_verticalAlign, view.y - padding().vertical() - height)};
    return grid;
}

Point TiledLayout::contentSize(const ItemSizes& items, Point view) const {
    if (items.count() == 0)
        return {padding().horizontal(), padding().vertical()};
    const Grid grid = this->grid(items, view);
    const double width = grid.columns * (grid.tile.x + _horizontalGap) - _horizontalGap + padding().horizontal();
    const double height = grid.rows * (grid.tile.y + _verticalGap) - _verticalGap + padding().vertical();
    if (_paging == Paging::Horizontal && !std::isnan(view.x))
        return {view.x * grid.pages, height};
    if (_paging == Paging::Vertical && !std::isnan(view.y))
        return {width, view.y * grid.pages};
    return {width, height};
}

Rectangle TiledLayout::place(const ItemSizes& items, Point view, int index) const {
    const Grid grid = this->grid(items, view);
    const int page = index / grid.perPage();
    const int onPage = index % grid.perPage();
    const int column = _fillsRows ? onPage % grid.columns : onPage / grid.rows;
    const int row = _fillsRows ? onPage / grid.columns : onPage % grid.rows;
    return {grid.origin.x + column * (grid.tile.x + _horizontalGap) +
                (_paging == Paging::Horizontal ? page * view.x : 0),
            grid.origin.y + row * (grid.tile.y + _verticalGap) + (_paging == Paging::Vertical ? page * view.y : 0),
            grid.tile.x, grid.tile.y};
}

IndexRange TiledLayout::visible(const ItemSizes& items, Point view, const Rectangle& area) const {
    const int count = items.count();
    if (count == 0)
        return {};
    const Grid grid = this->grid(items, view);
    // What is built at once: whole pages, or whole lines of tiles.
    const double overlap = std::max(0.0, -(_fillsRows ? _verticalGap : _horizontalGap));
    double from = (_fillsRows ? area.y - grid.origin.y : area.x - grid.origin.x) - overlap;
    double length = (_fillsRows ? area.height : area.width) + overlap;
    double step = _fillsRows ? grid.tile.y + _verticalGap : grid.tile.x + _horizontalGap;
    int perStep = _fillsRows ? grid.columns : grid.rows;
    if (_paging != Paging::None) {
        from = _paging == Paging::Horizontal ? area.x : area.y;
        length = _paging == Paging::Horizontal ? area.width : area.height;
        step = _paging == Paging::Horizontal ? view.x : view.y;
        perStep = grid.perPage();
    }
    if (step <= 0)
        return {0, count};
    const int last = (count - 1) / perStep;
    const int first = std::clamp(static_cast<int>(std::floor(from / step)), 0, last);
    // A page that only touches the edge of the view is not seen.
    const int end = std::clamp(static_cast<int>(std::ceil((from + length) / step)), first + 1, last + 1);
    return {first * perStep, std::min(count, end * perStep)};
}

}
