#pragma once

#include "core/Engine.h"

namespace game {

/// Stands for a picture that does not exist, with its name on it, so that developers see at once what is wanting.
Ref<Texture> drawMissingPicture(const std::string& name);

}
