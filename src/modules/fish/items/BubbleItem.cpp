/*
 * Draws a bubble that one tween lifts, enlarges and fades before it removes itself.
 */
#include "modules/fish/items/BubbleItem.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"

namespace game {

BubbleItem::BubbleItem() : Image(getTexture("fish/bubble", "modulesUI4")) {}

void BubbleItem::beginMove() {
    constexpr double top = 50;
    constexpr double speed = 50;
    setScale(0.2);
    // From 400 this takes (400 - 50 + 10) / 50 = 7.2 seconds.
    const auto rise = make<Tween>(this, (y() - top + 10) / speed);
    rise->animate(property::y, top)->animate(property::alpha, 0)->animate(property::scale, 1);
    rise->onComplete({this, [this] { removeFromParent(true); }});
    UpdateManager::instance().add(rise);
}

}
