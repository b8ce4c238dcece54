/*
 * Makes a button without a style whose two formats, white and red for the pressed state, are its
 * whole look; the minimum touch size keeps short words easy to hit.
 */
#include "ui/controls/TextLink.h"

#include "core/ResourceManager.h"

namespace game {

Ref<CustomButton> makeTextLink(double size) {
    const auto format = [&](std::uint32_t color) { return textFormat(size, color, {.bold = true, .underline = true}); };
    auto link = make<CustomButton>();
    link->setFormat(format(0xFFFFFF));
    link->setFormat(format(0xFF0000), ButtonState::Down);
    link->setMinTouchSize(80, 48);
    return link;
}

}
