#pragma once

#include "core/Engine.h"

namespace game {

/// Adds a picture of an atlas as mere decoration, which lets touches through.
Ref<Image> addPicture(Container& parent, const std::string& name, const std::string& atlas, double x = 0, double y = 0);

}
