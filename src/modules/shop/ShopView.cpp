/*
 * Places the four tab pages below the tab bar, centred across the window, and labels their tabs.
 */
#include "modules/shop/ShopView.h"

#include "core/ResourceManager.h"
#include "ui/controls/Centering.h"

namespace game {

void ShopView::initialize() {
    Window::initialize();
    // The order counts: pages, labels and the Tab enum go by the same index, so Lotto, 2, is the
    // points machine.
    const std::vector<Ref<DisplayObject>> tabs = {tearPackageView, itemShopView, creditsExchangeView, blueDiamondView};
    for (const Ref<DisplayObject>& tab : tabs)
        tab->setPosition(centered(width(), tab->width()), 62);
    setChildren(tabs);
    setTabBarDataProvider(
        {text("shop_cardPackage"), text("shop_item"), text("shop_jifenduihuan"), text("shop_blueDiamond")});
    tabBar()->validate();
    tabBar()->button(Lotto)->setFormat(textFormat(20, 0xFFAE00, {.bold = true}));
}

}
