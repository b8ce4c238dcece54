#pragma once

#include "engine/display/SlicedImage.h"
#include "engine/lists/List.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// Puts a part on a screen at its place, and hands it back.
template <class Part>
Ref<Part> put(Container& parent, Ref<Part> part, double x, double y) {
    part->setPosition(x, y);
    parent.addChild(part);
    return part;
}

/// The same at its size, too.
template <class Part>
Ref<Part> put(Container& parent, Ref<Part> part, const Rectangle& area) {
    part->setSize(area.width, area.height);
    return put(parent, std::move(part), area.x, area.y);
}

/// Puts a list there whose cells the factory makes. It only shows its items until `setSelectable` lets the player
/// choose among them.
Ref<List> putList(Container& parent, Ref<Layout> layout, const Rectangle& area, List::CellFactory cells);

/// The same for cells that need nothing to be made.
template <std::derived_from<ListCell> Cell>
Ref<List> putList(Container& parent, Ref<Layout> layout, const Rectangle& area) {
    return putList(parent, std::move(layout), area, [] { return make<Cell>(); });
}

/// Puts a picture of an atlas there as mere decoration, which lets touches through.
Ref<Image> putPicture(Container& parent, const std::string& name, const std::string& atlas, double x = 0, double y = 0);

/// The same in the middle of the parent's width.
Ref<Image> putCenteredPicture(Control& parent, const std::string& name, const std::string& atlas, double y);

/// Puts a carved frame around an area of a window.
Ref<SlicedImage> putFrame(Container& parent, const Rectangle& area);

/// Puts a button there. On a screen that is shown it has its size already, so that it can be placed by it.
Ref<CustomButton> putButton(Container& parent, const char* style, const std::string& label, Callback<> onTap);

/// The same at its place.
Ref<CustomButton> putButton(Container& parent, const char* style, const std::string& label, double x, double y,
                            Callback<> onTap);

/// How a text looks.
struct Lettering {
    int size = 24;
    std::uint32_t color = 0xFFFFFF;
    ResourceManager::FormatOptions options = {};
};
/// Puts a text there. Given a width it wraps there, and may be aligned in it.
Ref<CustomLabel> putLabel(Container& parent, const Lettering& lettering, const std::string& text, double x, double y,
                          double width = 0);

/// The same for a text with pictures in its lines.
Ref<AddImageLabel> putImageLabel(Container& parent, const Lettering& lettering, const std::string& text, double x,
                                 double y, double width = 0);

/// The button in the corner of everything that can be closed. The guide and the tests know it by its name, "close".
Ref<CustomButton> putCloseButton(Container& parent, Callback<> onTap);

}
