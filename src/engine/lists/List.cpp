/*
 * Keeps cells for the visible items of a collection, while the rest exist as sizes in `_sizes`,
 * estimated first and measured once shown. Events of the collection shift indices and invalidate
 * the list. layOutContent() has to run before showContent(): it sets the given size that cells are
 * measured with and the sizes from which the range is found. showContent() then fills, measures
 * and places cells, and corrects the scroll position where estimates were wrong. Cells that leave
 * the range wait by kind in `_spareCells`. `_selectedIndex` decides the selection, and the cells
 * follow it.
 */
#include "engine/lists/List.h"

#include "engine/lists/DefaultListCell.h"
#include "engine/lists/LinearLayout.h"

namespace engine {

List::List() {
    const auto layout = make<VerticalLayout>();
    layout->setHorizontalAlign(Align::Stretch);
    setLayout(layout);
}

// Cells are counted references and may outlive the list, so their plain pointers to it are
// cleared. The field is written directly, which runs no override of setOwner() and invalidates
// nothing.
List::~List() {
    for (const auto& cell : _cells)
        cell->_owner = nullptr;
    for (const auto& [kind, cells] : _spareCells)
        for (const auto& cell : cells)
            cell->_owner = nullptr;
}

void List::dispose() {
    // Listeners go first, so they do not hear the "change" that clearing the collection causes
    // when something was selected.
    removeEventListeners();
    setDataProvider(nullptr);
    giveUpCells();
    Scroller::dispose();
}

// Settings

void List::setDataProvider(Ref<Collection> collection) {
    if (_dataProvider == collection)
        return;
    // One table serves for adding and removing, so the two cannot drift apart. "reset" stands
    // alone because onReset() takes no event.
    const std::pair<const char*, void (List::*)(Event&)> listeners[] = {{"addItem", &List::onItemAdded},
                                                                        {"removeItem", &List::onItemRemoved},
                                                                        {"replaceItem", &List::onItemReplaced},
                                                                        {"updateItem", &List::onItemUpdated}};
    if (_dataProvider) {
        for (const auto& [type, listener] : listeners)
            _dataProvider->removeEventListener(type, this, listener);
        _dataProvider->removeEventListener("reset", this, &List::onReset);
    }
    _dataProvider = std::move(collection);
    if (_dataProvider) {
        for (const auto& [type, listener] : listeners)
            _dataProvider->addEventListener(type, this, listener);
        _dataProvider->addEventListener("reset", this, &List::onReset);
    }
    forgetSizes();
    startOver();
    // Comes after the exchange, so a listener to "change" already finds the new collection.
    setSelectedIndex(-1);
}

void List::setLayout(Ref<Layout> layout) {
    // Null is refused. As the constructor sets a layout, the rest of the class uses `_layout`
    // without a check.
    if (_layout == layout || !layout)
        return;
    if (_layout)
        _layout->removeEventListener("change", this, &List::onLayoutChanged);
    _layout = std::move(layout);
    _layout->addEventListener("change", this, &List::onLayoutChanged);
    onLayoutChanged();
}

void List::setCellFactory(CellFactory factory, const std::string& kind) {
    _factories[kind] = std::move(factory);
    giveUpCells();
}

void List::setCellKind(std::function<std::string(const Value& item)> kindOf) {
    _kindOf = std::move(kindOf);
    giveUpCells();
}

void List::setTypicalItem(Value item) {
    if (_typicalItem == item)
        return;
    _typicalItem = std::move(item);
    _hasTypicalSize = false;
    forgetSizes();
}

void List::setTypicalSize(double width, double height) {
    _typicalSize = {width, height};
    _hasTypicalSize = true;
    forgetSizes();
}

// Selection

const Value& List::selectedItem() const {
    // The method returns a reference, so the absent value has to outlive the call.
    static const Value absent;
    return _dataProvider ? _dataProvider->get(_selectedIndex) : absent;
}

void List::setSelectedItem(const Value& item) {
    setSelectedIndex(_dataProvider ? _dataProvider->indexOf(item) : -1);
}

void List::setSelectable(bool selectable) {
    if (_selectable == selectable)
        return;
    _selectable = selectable;
    if (!selectable)
        setSelectedIndex(-1);
}

void List::setSelectedIndex(int index) {
    // An index out of range becomes -1 before the comparison, so a bad index with nothing selected
    // sends no "change".
    if (!_selectable || index < 0 || index >= length())
        index = -1;
    if (_selectedIndex == index)
        return;
    _selectedIndex = index;
    // A copy, because a cell's own "change" listeners run inside the loop and may alter `_cells`.
    const std::vector<Ref<ListCell>> cells = _cells;
    for (const auto& cell : cells)
        select(*cell, cell->index() == _selectedIndex);
    dispatchEventWith("change");
}

void List::select(ListCell& cell, bool selected) {
    // While the flag is set, onCellChanged() ignores the cell's "change". The former value is put
    // back instead of false, so that nested calls do not end the outer one early.
    const bool wasSetting = std::exchange(_settingCell, true);
    cell.setSelected(selected);
    _settingCell = wasSetting;
}

void List::onCellChanged(Event& event) {
    // Runs when a cell was selected from outside select(), as by a tap. The reference keeps the
    // cell alive while listeners to the list's "change" run, which may replace all cells.
    const Ref<ListCell> cell(static_cast<ListCell*>(event.target));
    if (_settingCell || cell->index() < 0)
        return;
    if (cell->isSelected())
        setSelectedIndex(cell->index());
    else if (cell->index() == _selectedIndex)
        setSelectedIndex(-1);
    // The list may select nothing, or a listener may have decided otherwise.
    select(*cell, cell->index() >= 0 && cell->index() == _selectedIndex);
}

// Changes of the collection

void List::forgetSizes() {
    _sizesKnown = false;
    invalidate(Invalid::Data);
}

void List::shiftIndices(int from, int distance) {
    for (const auto& cell : _cells)
        if (cell->index() >= from)
            cell->setIndex(cell->index() + distance);
    // With item 4 selected, adding one at 2 makes it 5, and removing the one at 2 makes it 3. A
    // selection of -1 is below any valid `from` and stays.
    if (_selectedIndex >= from)
        _selectedIndex += distance;
}

void List::onItemAdded(Event& event) {
    const int index = event.data.toInt();
    shiftIndices(index, 1);
    // Here `_sizes` still has the old count, so an index equal to it means an item added at the
    // end. Measured sizes of the other items survive; otherwise all are estimated anew.
    if (_sizesKnown && _hasTypicalSize && index <= _sizes.count())
        _sizes.insert(index);
    else
        forgetSizes();
    invalidate(Invalid::Data);
}

void List::onItemRemoved(Event& event) {
    const int index = event.data.toInt();
    const bool wasSelected = index == _selectedIndex;
    // The cell has to leave `_cells` before the shift. If item 3 goes, the cell of item 4 becomes
    // 3, and two cells would claim the same index.
    if (const Ref<ListCell> cell{cellAt(index)}) {
        std::erase(_cells, cell);
        keepSpare(cell);
    }
    shiftIndices(index + 1, -1);
    if (_sizesKnown && index < _sizes.count())
        _sizes.remove(index);
    invalidate(Invalid::Data);
    if (!wasSelected)
        return;
    // The item that has moved up to this place was not chosen.
    _selectedIndex = -1;
    dispatchEventWith("change");
}

void List::onItemReplaced(Event& event) {
    invalidate(Invalid::Data);
    // The selection belongs to the item and not to its place, so it ends even though the index is
    // still valid.
    if (event.data.toInt() == _selectedIndex)
        setSelectedIndex(-1);
}

void List::onItemUpdated(Event& event) {
    if (ListCell* cell = cellAt(event.data.toInt())) {
        // The record may be the same value as before, and setData() would then see no difference.
        // So the cell is told directly to draw again.
        cell->invalidate(Invalid::Data);
        invalidate(Invalid::Layout);
    }
}

void List::onReset() {
    // The same records may be back with other content.
    for (const auto& cell : _cells)
        cell->invalidate(Invalid::Data);
    forgetSizes();
    setSelectedIndex(-1);
}

// Cells

ListCell* List::cellAt(int index) const {
    const auto found = std::ranges::find(_cells, index, [](const auto& cell) { return cell->index(); });
    return found == _cells.end() ? nullptr : found->get();
}

Ref<ListCell> List::takeCell(const std::string& kind) {
    // The spare put back last is taken first. It may still carry the index, data and selection of
    // its former item, so callers have to set what they need.
    if (auto& spares = _spareCells[kind]; !spares.empty()) {
        const Ref<ListCell> cell = spares.back();
        spares.pop_back();
        cell->setVisible(true);
        return cell;
    }
    const auto factory = _factories.find(kind);
    Ref<ListCell> cell = factory == _factories.end() || !factory->second ? nullptr : factory->second();
    if (!cell)
        cell = make<DefaultListCell>();
    cell->_kind = kind;
    cell->setOwner(this);
    cell->addEventListener("change", this, &List::onCellChanged);
    cell->addEventListener("resize", this, &List::onCellResized);
    // Sent before the cell joins the content, so that listeners can style it first. Reused cells
    // skip this, so listeners hear of each cell once.
    dispatchEventWith("cellAdded", cell);
    content().addChild(cell);
    return cell;
}

void List::keepSpare(const Ref<ListCell>& cell) {
    // A touch that began on the old item must not end as a tap on the next one. The cell stays a
    // child of the content and is hidden later, in provideCells().
    cell->forgetTouch();
    _spareCells[cell->_kind].push_back(cell);
}

void List::giveUpCells() {
    std::vector<Ref<ListCell>> cells = std::exchange(_cells, {});
    for (const auto& [kind, spares] : std::exchange(_spareCells, {}))
        cells.insert(cells.end(), spares.begin(), spares.end());
    for (const auto& cell : cells) {
        cell->removeFromParent(true);
        cell->setOwner(nullptr);
    }
    // A typical size set before any cell was built is kept. Once there were cells, it is dropped
    // and found again with the new ones.
    _hasTypicalSize = _hasTypicalSize && cells.empty();
    forgetSizes();
}

void List::fill(ListCell& cell, int index) {
    cell.setIndex(index);
    cell.setData(_dataProvider->get(index));
    select(cell, index == _selectedIndex);
}

Point List::measure(ListCell& cell) {
    // Setting sizes and validating may resize the cell. The flag keeps onCellResized() from asking
    // for another layout because of the list's own measuring.
    const bool wasMeasuring = std::exchange(_measuring, true);
    if (!std::isnan(_givenSize.x))
        cell.setWidth(_givenSize.x);
    if (!std::isnan(_givenSize.y))
        cell.setHeight(_givenSize.y);
    cell.validate();
    _measuring = wasMeasuring;
    // Cells without any size would all be seen at once.
    return {std::max(1.0, cell.width()), std::max(1.0, cell.height())};
}

void List::onCellResized() {
    if (!_measuring)
        invalidate(Invalid::Layout);
}

void List::findTypicalSize() {
    const bool isFirstItem = _typicalItem.isAbsent();
    // An empty list without a typical item has nothing to measure. The size then stays open until
    // there is an item.
    if (_hasTypicalSize || (isFirstItem && length() == 0))
        return;
    const Value& item = isFirstItem ? _dataProvider->get(0) : _typicalItem;
    const Ref<ListCell> cell = takeCell(kindOf(item));
    cell->setIndex(0);
    cell->setData(item);
    _typicalSize = measure(*cell);
    _hasTypicalSize = true;
    // The measured cell is not thrown away: as a spare it can show one of the first items of its
    // kind.
    keepSpare(cell);
}

Point List::layOutContent(Point view) {
    // Comes first, because findTypicalSize() measures a cell with this size.
    _givenSize = _layout->givenSize(view);
    findTypicalSize();
    // Sizes already measured are kept as long as the count fits, so scrolling back finds items at
    // their true size.
    if (!_sizesKnown || _sizes.count() != length()) {
        _sizes.assign(length(), _typicalSize);
        _sizesKnown = true;
    }
    return _layout->contentSize(_sizes, view);
}

void List::showContent(const Rectangle& area) {
    const Point view = viewSize();
    // If `_sizes` does not match the collection yet, nothing is shown, since places worked out
    // from it would belong to other items.
    const IndexRange range = length() == 0 || _sizes.count() != length() || area.isEmpty()
                                 ? IndexRange{}
                                 : _layout->visible(_sizes, view, area);
    // What the player looks at stays where it is while rows above it turn out larger or smaller than expected: the
    // first row that was there before, or the end of the content.
    const Point size = _layout->contentSize(_sizes, view);
    int anchor = -1;
    for (const auto& cell : _cells)
        if (range.contains(cell->index()) && (anchor < 0 || cell->index() < anchor))
            anchor = cell->index();
    // An anchor matters only if new rows come before it. Say rows 2 and 3 are new, estimated at 50
    // and measured at 60: row 4 moves from 200 to 220, and the content is shifted by 20.
    const Rectangle before = anchor > range.first ? _layout->place(_sizes, view, anchor) : Rectangle{};

    provideCells(range);
    // All cells are measured before any is placed, because a place depends on the sizes of the
    // items before it.
    for (const auto& cell : _cells)
        _sizes.set(cell->index(), measure(*cell));
    placeCells();
    const Point newSize = _layout->contentSize(_sizes, view);
    if (newSize == size)
        return;
    invalidate(Invalid::Layout);
    Point shift;
    if (anchor > range.first) {
        const Rectangle after = _layout->place(_sizes, view, anchor);
        shift = {after.x - before.x, after.y - before.y};
    }
    // A view at the end stays there, which overrules the anchor. If the height grows from 1000 to
    // 1040, the shift is 40.
    if (area.x > 0 && area.right() >= size.x)
        shift.x = newSize.x - size.x;
    if (area.y > 0 && area.bottom() >= size.y)
        shift.y = newSize.y - size.y;
    if (shift != Point{})
        shiftContent(shift);
}

void List::provideCells(IndexRange range) {
    const std::vector<Ref<ListCell>> old = std::exchange(_cells, {});
    std::map<int, Ref<ListCell>> kept;
    for (const auto& cell : old) {
        const int index = cell->index();
        // A cell stays with its item where it can. Going from items 2 to 6 on to 3 to 7, four
        // cells stay, and the cell of 2 is free for 7 if the kind is the same.
        if (range.contains(index) && !kept.contains(index) && kindOf(_dataProvider->get(index)) == cell->_kind)
            kept[index] = cell;
        else
            keepSpare(cell);
    }
    std::vector<Ref<ListCell>> cells;
    for (int i = range.first; i < range.end; ++i) {
        const auto found = kept.find(i);
        cells.push_back(found != kept.end() ? found->second : takeCell(kindOf(_dataProvider->get(i))));
        fill(*cells.back(), i);
    }
    _cells = std::move(cells);
    // Spares are cleared only now, after the range has taken what it needs. A cell that goes
    // straight to another item is thus not hidden and emptied in between.
    for (const auto& [kind, spares] : _spareCells) {
        for (const auto& cell : spares) {
            cell->setVisible(false);
            cell->setIndex(-1);
            cell->setData({});
            select(*cell, false);
        }
    }
}

void List::placeCells() {
    const Point view = viewSize();
    // provideCells() leaves `_cells` in the order of the items, so the position here also serves
    // as child index, and spares end up behind.
    for (std::size_t i = 0; i < _cells.size(); ++i) {
        ListCell& cell = *_cells[i];
        const Rectangle place = _layout->place(_sizes, view, cell.index());
        cell.setPosition(place.x, place.y);
        // Where cells overlap, the later item lies on top.
        if (content().childAt(i) != &cell)
            content().setChildIndex(&cell, i);
    }
}

void List::draw() {
    Scroller::draw();
    // Scroller::draw() has to come first. The wait is cleared before the call, so it is served
    // once.
    if (_awaitedItem >= 0)
        scrollToItem(std::exchange(_awaitedItem, -1));
}

void List::scrollToItem(int index, double seconds) {
    if (isWaitingForStage()) {
        // Only the index is kept, so the later scroll takes no time. A negative index cancels an
        // earlier request.
        _awaitedItem = index;
        return;
    }
    validate();
    if (index < 0 || index >= _sizes.count())
        return;
    const Point view = viewSize();
    const Rectangle place = _layout->place(_sizes, view, index);
    // The center falls clearly inside a page, where an edge could round to its neighbor: in a view
    // of 300, an item from 600 to 900 gives 750 / 300 = 2.5, page 2.
    if (isSnappingToPages() && view.x > 0 && view.y > 0)
        return scrollToPage(static_cast<int>(place.center().x / view.x), static_cast<int>(place.center().y / view.y),
                            seconds);
    // For a view of 100 and an item from 150 to 190, position 0 becomes 90, position 200 becomes
    // 150, and 120 stays. An item longer than the view shows its start.
    const auto nearest = [](double position, double view, double start, double length) {
        return std::min(std::max(position, start + length - view), start);
    };
    scrollToPosition(nearest(horizontalScrollPosition(), view.x, place.x, place.width),
                     nearest(verticalScrollPosition(), view.y, place.y, place.height), seconds);
}

}
