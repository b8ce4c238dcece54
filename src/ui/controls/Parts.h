#pragma once

#include "ui/controls/CustomButton.h"

namespace game {

/// Puts a part on a screen at its place, and hands it back.
template <class Part>
Ref<Part> put(Container& parent, Ref<Part> part, double x, double y) {
    part->setPosition(x, y);
    parent.addChild(part);
    return part;
}

/// Puts a picture of an atlas there as mere decoration, which lets touches through.
Ref<Image> putPicture(Container& parent, const std::string& name, const std::string& atlas, double x = 0, double y = 0);

/// Puts a button there. On a screen that is shown it has its size already, so that it can be placed by it.
Ref<CustomButton> putButton(Container& parent, const char* style, const std::string& label, Callback<> onTap);

/// The button in the corner of everything that can be closed. The guide and the tests know it by its name, "close".
Ref<CustomButton> putCloseButton(Container& parent, Callback<> onTap);

}
