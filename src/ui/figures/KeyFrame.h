#pragma once

#include "core/Engine.h"

namespace game {

/// The pictures of one state of a figure.
struct KeyFrame {
    std::string name;
    std::vector<Ref<Texture>> textures;
};

/// The states that figures have, and where they look.
namespace AnimationStatus {
inline constexpr const char* ATTACK = "attack";
inline constexpr const char* STAND = "stand";
inline constexpr const char* WALK = "move";
inline constexpr int DIR_LEFT = -1;
inline constexpr int DIR_RIGHT = 1;
}

}
