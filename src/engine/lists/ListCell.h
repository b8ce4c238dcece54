#pragma once

#include "engine/controls/Control.h"

namespace engine {

class List;

/// Shows one item of a list. The list makes as many cells as are seen at once and hands them from item to item, so a
/// cell draws everything anew from its data; a cell that is not needed at the moment has none.
///
/// A tap selects the cell. The cell says so, and the list moves its selection here. All touches go to the cell itself;
/// one with buttons or other parts to tap calls `setQuickHitArea(false)`.
///
/// Events: "change" when the selection of the cell has changed; "triggered" after each tap, also on a selected cell.
class ListCell : public Control {
public:
    ListCell();

    const Value& data() const { return _data; }
    virtual void setData(Value data);
    /// Place of the item in the collection, -1 while unused.
    int index() const { return _index; }
    virtual void setIndex(int index);
    List* owner() const { return _owner; }
    virtual void setOwner(List* owner);
    bool isSelected() const { return _selected; }
    virtual void setSelected(bool selected);

    /// The touch that began on the cell and may still become a tap, or -1.
    int touchId() const { return _touchId; }
    /// The running touch is no tap: the list scrolls, or the cell shows something else.
    virtual void forgetTouch() { _touchId = -1; }

protected:
    /// Hears every touch on the cell. Cells with gestures of their own replace this.
    virtual void onTouch(const Touch& touch);
    /// A touch began and ended on the cell.
    virtual void onTap() { choose(); }
    /// Selects the cell, and lets the list tell what was tapped.
    void choose();
    void trackTouch(const Touch& touch) { _touchId = touch.id; }

    /// Shows the data; called once for any number of changes in a frame.
    virtual void commitData() {}
    /// Shows whether the cell is selected.
    virtual void commitSelection() {}
    void draw() override;
    void onRemovedFromStage() override { forgetTouch(); }

private:
    friend class List;

    Value _data;
    List* _owner = nullptr;
    int _index = -1;
    int _touchId = -1;
    /// The factory that made the cell, and so the items it can show.
    std::string _kind;
    bool _selected = false;
};

}
