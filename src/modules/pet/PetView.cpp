/*
 * Builds the window from two panels, the list of pets and four tabs, each centred across the
 * width. At first the list is hidden; after a change of tab it shows unless the shop is on stage.
 */
#include "modules/pet/PetView.h"

#include "ui/controls/Parts.h"
#include "ui/windows/Panel.h"

namespace game {

void PetView::initialize() {
    Window::initialize();
    for (const double x : {13, 491})
        put(*this, make<Panel>(), {x, 58, 456, 565});
    put(*this, petItemCanvas, 489, 62);
    petItemCanvas->setVisible(false);
    // The captions below follow this same order, so a new tab needs its entry at the same place in
    // both.
    const std::initializer_list<Ref<View>> tabs = {petShopView, petInfoView, petEvolutionView, petSkillView};
    for (const Ref<View>& tab : tabs)
        tab->setPosition((width() - tab->width()) / 2, 70);
    setChildren({tabs.begin(), tabs.end()});
    setTabBarDataProvider(
        {text("petInfo_shop"), text("petInfo_title"), text("petEvolution_title"), text("petSkill_title")});
}

void PetView::onTabBarChange() {
    Window::onTabBarChange();
    petItemCanvas->setVisible(!petShopView->isOnStage());
}

}
