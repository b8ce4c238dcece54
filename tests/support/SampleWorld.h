#pragma once

#include "data/DataManager.h"
#include "support/ClientScreen.h"
#include "ui/theme/CustomMobileTheme.h"

/// The client's screen with the looks, texts, data and common pictures of the shipped game, and a player of level 20.
struct SampleWorld : ClientScreen {
    SampleWorld() {
        using namespace game;
        theme = make<CustomMobileTheme>();
        ResourceManager& assets = ResourceManager::instance();
        assets.enqueueFile(files::directories().application / GameConfig::dataXmlUrl);
        assets.enqueueFile(files::directories().application / GameConfig::languageUrl);
        loadAtlases({"cardParts", "cardSmall", "cardSmall-2", "cardSmall2", "items", "scene", "windows", "modulesUI"});
        assets.initializeBitmapFont();
        DataManager::analysisAll();
        DataManager::userData = make<UserData>();
        DataManager::userData->level = 20;
    }
    ~SampleWorld() override { game::DataManager::reset(); }

    /// Loads further pictures, along with what is queued.
    void loadAtlases(std::initializer_list<std::string> names) {
        using namespace game;
        for (const std::string& name : names) {
            ResourceManager::instance().enqueue(GameConfig::preloadAtlasAtfUrl + name + ".atf");
            ResourceManager::instance().enqueue(GameConfig::preloadAtlasXmlUrl + name + ".xml");
        }
        loadQueue();
    }

    /// Loads what a test has queued besides.
    void loadQueue() {
        bool isLoaded = false;
        game::ResourceManager::instance().loadQueue(
            engine::Callback<double>([&isLoaded](double ratio) { isLoaded = ratio == 1; }));
        while (!isLoaded)
            player.wait(0.02);
    }

    engine::Ref<game::CustomMobileTheme> theme;
};
