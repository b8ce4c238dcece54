#pragma once

#include "engine/controls/Button.h"
#include "engine/controls/PopUpPlacement.h"
#include "engine/lists/List.h"

namespace engine {

/// A button that shows the chosen one of several entries, and opens a list of them to choose another.
///
/// Events: "change" when another entry or none is chosen, by the player or by code.
class PickerList : public Control {
public:
    /// Style names of the parts, by which the theme tells them from other buttons, lists and rows.
    static constexpr const char* buttonStyle = "picker-list-button";
    static constexpr const char* listStyle = "picker-list-list";
    static constexpr const char* rowStyle = "picker-list-row";

    PickerList();

    const Ref<Collection>& dataProvider() const { return _list->dataProvider(); }
    /// Other entries begin with none chosen.
    void setDataProvider(Ref<Collection> entries);
    /// -1 while nothing is chosen. An index without an entry chooses nothing.
    int selectedIndex() const { return _list->selectedIndex(); }
    void setSelectedIndex(int index) { _list->setSelectedIndex(index); }
    const Value& selectedItem() const { return _list->selectedItem(); }
    void setSelectedItem(const Value& item) { _list->setSelectedItem(item); }

    /// What the button says while nothing is chosen.
    const std::string& prompt() const { return _prompt; }
    void setPrompt(std::string prompt);
    /// The entries' field that holds the text.
    const std::string& labelField() const { return _labelField; }
    void setLabelField(std::string field);
    void setCellFactory(List::CellFactory factory) { _list->setCellFactory(std::move(factory)); }

    /// The parts, for their looks and sizes.
    Button& button() const { return *_button; }
    List& list() const { return *_list; }
    PopUpPlacement& placement() const { return *_placement; }
    void setPlacement(const Ref<PopUpPlacement>& placement);

    void openList();
    void closeList() { _placement->close(); }
    bool isOpen() const { return _placement->isOpen(); }
    void setEnabled(bool enabled) override;
    void dispose() override;

protected:
    void draw() override;
    void onRemovedFromStage() override { closeList(); }

private:
    void onSelectionChanged();
    void onCellAdded(Event& event);
    void onListClosed() { _button->setSelected(false); }
    void onEntryUpdated() { invalidate(Invalid::Data); }

    Ref<Button> _button;
    Ref<List> _list;
    Ref<PopUpPlacement> _placement;
    std::string _prompt;
    std::string _labelField = "text";
};

}
