/*
 * Builds the enchanting and crafting tabs on one shared model; the tab captions follow the order
 * of the children.
 */
#include "modules/smithy/SmithyView.h"

#include "core/ResourceManager.h"

namespace game {

void SmithyView::initialize() {
    Window::initialize();
    auto* const smithy = model();
    _strengthenView = make<SmithyStrengthenView>(smithy);
    _compositeView = make<SmithyonCompositeView>(smithy);
    setChildren({_strengthenView, _compositeView});
    setTabBarDataProvider({text("zhuangbeiqianghua"), text("hecheng")});
}

}
