#pragma once

#include "engine/lists/Collection.h"
#include "engine/lists/Layout.h"
#include "engine/lists/ListCell.h"
#include "engine/lists/Scroller.h"

#include <map>

namespace engine {

/// Shows the items of a collection in cells, of which it builds only those that are seen. It follows every change of
/// the collection. One item at most is selected.
///
/// Events, besides those of every scroller: "change" once when another item or none is selected, by the player or by
/// code; "itemTapped" with the item that the player tapped, also in a list that selects nothing; "cellAdded"
/// with the cell as data, before a new one first comes on screen.
class List : public Scroller {
public:
    List();
    ~List() override;

    const Ref<Collection>& dataProvider() const { return _dataProvider; }
    /// Another collection begins at its first item, with nothing selected.
    void setDataProvider(Ref<Collection> collection);

    /// -1 while nothing is selected. An index without an item selects nothing.
    int selectedIndex() const { return _selectedIndex; }
    void setSelectedIndex(int index);
    /// Absent while nothing is selected. The selection stays with its item when the item moves, and ends with it.
    const Value& selectedItem() const;
    void setSelectedItem(const Value& item);
    bool isSelectable() const { return _selectable; }
    void setSelectable(bool selectable);

    using CellFactory = std::function<Ref<ListCell>()>;
    /// Cells of different kinds in one list: a factory for each kind, and a function that names the kind of an item.
    void setCellFactory(CellFactory factory, const std::string& kind = {});
    void setCellKind(std::function<std::string(const Value& item)> kindOf);
    /// Stands for the items that are not built yet when sizes are estimated; without it, the first item does.
    void setTypicalItem(Value item);
    /// Spares building a cell only to measure it.
    void setTypicalSize(double width, double height);

    const Ref<Layout>& layout() const { return _layout; }
    void setLayout(Ref<Layout> layout);

    /// Moves as little as needed to show the whole item.
    void scrollToItem(int index, double seconds = 0);
    /// The cell that shows an item now, or null.
    ListCell* cellAt(int index) const;
    /// The cells in use, in the order of their items.
    const std::vector<Ref<ListCell>>& cells() const { return _cells; }

    void dispose() override;

protected:
    Point layOutContent(Point view) override;
    void showContent(const Rectangle& area) override;
    void draw() override;

private:
    int length() const { return _dataProvider ? _dataProvider->length() : 0; }
    std::string kindOf(const Value& item) const { return _kindOf ? _kindOf(item) : std::string(); }

    Ref<ListCell> takeCell(const std::string& kind);
    void keepSpare(const Ref<ListCell>& cell);
    void fill(ListCell& cell, int index);
    Point measure(ListCell& cell);
    void giveUpCells();
    void select(ListCell& cell, bool selected);
    void findTypicalSize();
    /// Cells from this item on belong to items that have moved.
    void shiftIndices(int from, int distance);
    /// Nothing is known any more of the items' sizes.
    void forgetSizes();
    /// Brings cells for the items of a range into `_cells`.
    void provideCells(IndexRange range);
    void placeCells();

    void onLayoutChanged() { invalidate(Invalid::Layout); }
    void onCellChanged(Event& event);
    void onCellResized();
    void onItemAdded(Event& event);
    void onItemRemoved(Event& event);
    void onItemReplaced(Event& event);
    void onItemUpdated(Event& event);
    void onReset();

    Ref<Collection> _dataProvider;
    Ref<Layout> _layout;
    std::map<std::string, CellFactory> _factories;
    std::function<std::string(const Value&)> _kindOf;
    Value _typicalItem;
    Point _typicalSize;
    bool _hasTypicalSize = false;

    ItemSizes _sizes;
    bool _sizesKnown = false;
    /// What the layout leaves to the items is not-a-number.
    Point _givenSize;
    std::vector<Ref<ListCell>> _cells;
    std::map<std::string, std::vector<Ref<ListCell>>> _spareCells;
    int _selectedIndex = -1;
    bool _selectable = true;
    /// The list itself sets a cell, whose "change" then tells nothing new.
    bool _settingCell = false;
    bool _measuring = false;
    /// Where to scroll as soon as sizes are known.
    int _awaitedItem = -1;
};

}
