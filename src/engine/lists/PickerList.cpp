/*
 * Joins a button that shows the chosen entry with a list that a placement opens on demand. The
 * list owns the collection and the selection; the picker passes its "change" on and renews the
 * label in the next draw. A tap on the button opens the list, and a tap on a row closes it.
 */
#include "engine/lists/PickerList.h"

#include "engine/lists/DefaultListCell.h"

namespace engine {

PickerList::PickerList() : _button(make<Button>()), _list(make<List>()) {
    _button->addStyleName(buttonStyle);
    _button->addEventListener("triggered", this, &PickerList::openList);
    addChild(_button);
    _list->addStyleName(listStyle);
    _list->addEventListener("change", this, &PickerList::onSelectionChanged);
    _list->addEventListener("cellAdded", this, &PickerList::onCellAdded);
    const auto placement = make<PopUpPlacement>();
    placement->setFillWidth(true);
    setPlacement(placement);
}

void PickerList::setPlacement(const Ref<PopUpPlacement>& placement) {
    if (_placement == placement || !placement)
        return;
    if (_placement) {
        // Closed while the listener is still attached, so that a "close" sent by the old placement
        // reaches onListClosed().
        closeList();
        _placement->removeEventListener("close", this, &PickerList::onListClosed);
    }
    _placement = placement;
    _placement->addEventListener("close", this, &PickerList::onListClosed);
}

void PickerList::setDataProvider(Ref<Collection> entries) {
    if (dataProvider() == entries)
        return;
    // The button shows text from an entry, so the picker listens for updates itself. The old
    // collection has to be released before the list gets the new one, as dataProvider() would then
    // no longer give it.
    if (dataProvider())
        dataProvider()->removeEventListener("updateItem", this, &PickerList::onEntryUpdated);
    if (entries)
        entries->addEventListener("updateItem", this, &PickerList::onEntryUpdated);
    _list->setDataProvider(std::move(entries));
}

void PickerList::setPrompt(std::string prompt) {
    if (_prompt == prompt)
        return;
    _prompt = std::move(prompt);
    invalidate(Invalid::Data);
}

void PickerList::setLabelField(std::string field) {
    if (_labelField == field)
        return;
    _labelField = std::move(field);
    for (const auto& cell : _list->cells())
        if (auto* row = dynamic_cast<DefaultListCell*>(cell.get()))
            row->setLabelField(_labelField);
    invalidate(Invalid::Data);
}

void PickerList::setEnabled(bool enabled) {
    Control::setEnabled(enabled);
    _button->setEnabled(enabled);
    if (!enabled)
        closeList();
}

void PickerList::openList() {
    if (isOpen() || !isOnStage() || !dataProvider())
        return;
    _placement->open(_list, this);
    // Asks for the actual state, in case the placement did not open the list.
    _button->setSelected(isOpen());
    // If the list still waits for the stage, it remembers the index and scrolls later. With
    // nothing selected, -1 moves nothing.
    _list->scrollToItem(selectedIndex());
}

void PickerList::onSelectionChanged() {
    invalidate(Invalid::Data);
    dispatchEventWith("change");
}

void PickerList::onCellAdded(Event& event) {
    const Ref<ListCell> cell = event.data.as<ListCell>();
    cell->addStyleName(rowStyle);
    // Also a tap on the entry that is chosen already has made a choice.
    cell->addEventListener("triggered", this, &PickerList::closeList);
    if (auto* row = dynamic_cast<DefaultListCell*>(cell.get()))
        row->setLabelField(_labelField);
}

void PickerList::dispose() {
    closeList();
    // The list is not added as a child here, so it is disposed explicitly, after it has been
    // closed.
    _list->dispose();
    Control::dispose();
}

void PickerList::draw() {
    if (isInvalid(Invalid::Data))
        _button->setLabel(selectedIndex() < 0 ? _prompt : DefaultListCell::textOf(selectedItem(), _labelField));
    _button->setWidth(explicitWidth());
    _button->setHeight(explicitHeight());
    // The button has to settle its size before it is read, because the picker measures exactly as
    // large as its button.
    _button->validate();
    setMeasuredSize(_button->width(), _button->height());
}

}
