/*
 * Fills the window's tab bar from one table of tabs, first at setup and again whenever
 * `changeTabBar` is called. Tabs that are not offered are left out, and the rest go to the window
 * as three lists matched by index.
 */
#include "modules/alchemy/AlchemyView.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "data/FeatureLevels.h"
#include "ui/controls/Centering.h"

namespace game {

std::vector<AlchemyView::Tab> AlchemyView::tabs() const {
    return {{"smelt_fenjiekapai", 0, decomposeView},
            {"smelt_jinjie", 0, evolutionView},
            {"smelt_kapaijuexing", FeatureLevels::awakening, awakenView},
            {"smelt_kapaihaiyuan", FeatureLevels::awakening, akReductionView},
            {"smletGuess_shangdian", FeatureLevels::luckShop, smeltingView, DataManager::userData->hasLuckShop()}};
}

void AlchemyView::initialize() {
    Window::initialize();
    changeTabBar();
}

void AlchemyView::changeTabBar() {
    std::vector<int> levels;
    std::vector<Ref<DisplayObject>> views;
    std::vector<std::string> captions;
    // A skipped tab is missing from all three lists alike, so an index means the same tab in each.
    for (const Tab& tab : tabs()) {
        if (!tab.isOffered)
            continue;
        tab.view->setPosition(centered(width(), tab.view->width()), 60);
        levels.push_back(tab.level);
        views.push_back(tab.view);
        captions.push_back(text(tab.caption));
    }
    setCondition(std::move(levels));
    setChildren(std::move(views));
    setTabBarDataProvider(std::move(captions));
}

}
