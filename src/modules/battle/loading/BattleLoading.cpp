/*
 * Prepares a battle's pictures and calls back when they are in. On Android, for new players whose
 * remote resources are still due, start first runs the "downloadRes" module; its success, its
 * failure and the case without it all lead to loadPictures. That shows the shared panel with a
 * random tip and queues the atlases, and onProgress drives the bar until the ratio reaches 1.
 */
#include "modules/battle/loading/BattleLoading.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/SharedObjects.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "engine/base/Random.h"
#include "modules/battle/loading/BattleLoadingPanel.h"

namespace game {

namespace {

/// The first chapters of the campaign have tips of their own.
constexpr std::int32_t firstChapter = 160001;
constexpr std::int32_t secondChapter = 160002;

std::string chooseTip() {
    const std::int32_t chapter = FeatureLinks::current().mapId;
    // Chapter 160003 gets the general tips, 160001 the first newer list, and 160002 the second, as
    // does a number below 160001.
    const std::vector<std::string>& tips =
        chapter > secondChapter ? DataManager::tipMap : DataManager::newerTips[chapter == firstChapter ? 0 : 1];
    return tips.empty() ? std::string() : tips[Random::below(tips.size())];
}

bool isUpdateDue() {
    return GameConfig::os == "android" && GameConfig::isLoadRemoteResource &&
           !GameConfig::isLoadedRemoteResourceComplete && DataManager::userData->is_newer == 1;
}

}

BattleLoading::BattleLoading(std::vector<std::string> atlases, Callback<> onLoaded)
    : _atlases(std::move(atlases)), _onLoaded(std::move(onLoaded)) {}

BattleLoading::~BattleLoading() {
    // The lookup may give null, so a panel that is not there is left alone.
    if (auto* const panel = SharedObjects::find<BattleLoadingPanel>())
        panel->removeFromParent();
}

void BattleLoading::start() {
    Module* const update = isUpdateDue() ? ModuleManager::registerModule("downloadRes") : nullptr;
    if (!update)
        return loadPictures();
    update->addEventListener("downloadResComplete", this, [this, update] { updateResources(*update); });
}

void BattleLoading::updateResources(Module& update) {
    const auto finish = [this](bool isComplete) {
        // The view is looked up by the module's name, so it has to go before the module does.
        CustomPopUpManager::removePopUp(ModuleManager::getViewByName("downloadRes"));
        ModuleManager::removeModule("downloadRes");
        // After a failure this stays false, so isUpdateDue can ask for the download again at a
        // later battle.
        GameConfig::isLoadedRemoteResourceComplete = isComplete;
        loadPictures();
    };
    // Both listeners stand before "CheckAssets" is sent, so that even an immediate answer is
    // heard.
    update.addEventListener("steupAssetsSuccess", this, [finish] { finish(true); });
    // The application brings pictures of its own, if older ones.
    update.addEventListener("loadAssetsError", this, [finish] { finish(false); });
    CustomPopUpManager::addPopUp(update.view());
    update.dispatchEventWith("CheckAssets");
}

void BattleLoading::loadPictures() {
    BattleLoadingPanel& panel = BattleLoadingPanel::instance();
    panel.setData(chooseTip());
    panel.setRatio(0);
    CustomPopUpManager::addPopUp(&panel, nullptr, false, false);
    ResourceManager& assets = ResourceManager::instance();
    for (const std::string& atlas : _atlases)
        assets.enqueueBattleAtlas(atlas);
    assets.loadQueue({this, &BattleLoading::onProgress});
}

void BattleLoading::onProgress(double ratio) {
    BattleLoadingPanel::instance().setRatio(ratio);
    if (ratio < 1)
        return;
    BattleLoadingPanel::instance().removeFromParent();
    _onLoaded();
}

}
