#pragma once

#include "engine/controls/Button.h"
#include "engine/lists/ListCell.h"

namespace engine {

/// The row that lists have without further ado: a text on a background, with an icon and an accessory if wanted. It
/// behaves like a button that stays down while its item is selected; the theme's look for rows dresses its `face`.
class DefaultListCell : public ListCell {
public:
    DefaultListCell();

    /// Draws the row; set its skins, icons, formats, padding and alignment.
    Button& face() const { return *_face; }
    /// The item's field that holds the text.
    const std::string& labelField() const { return _labelField; }
    void setLabelField(std::string field);
    /// Makes the text where no field holds it.
    void setLabelFunction(std::function<std::string(const Value& item)> label);

    /// The text of an item: its field, or the item itself when it is no record.
    static std::string textOf(const Value& item, const std::string& field);

    void setEnabled(bool enabled) override;

protected:
    void commitData() override;
    void commitSelection() override { _face->setSelected(isSelected()); }
    void draw() override;

private:
    Ref<Button> _face;
    std::string _labelField = "text";
    std::function<std::string(const Value&)> _label;
};

}
