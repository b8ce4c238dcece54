#pragma once

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "engine/controls/Button.h"
#include "engine/controls/PopUpManager.h"
#include "support/BuiltFiles.h"
#include "support/Player.h"

#include <gtest/gtest.h>

/// A screen with the client's layers and clock, and nothing in it: for tests of what the features are made of.
struct ClientScreen : testing::Test {
    static constexpr int width = 1024;
    static constexpr int height = 768;

    ClientScreen() {
        // The fonts lie in the application directory like everything else.
        engine::files::directories().application = builtApplication();
        game::GameConfig::initialize(width, height, "Linux");
        engine::Stage& stage = application->stage();
        game::CustomPopUpManager::initialize(&stage);
        engine::PopUpManager::setStage(&stage);
        game::LayerManager::initialize(&stage);
        game::UpdateManager::instance().startUpdate();
    }

    ~ClientScreen() override {
        game::ModuleManager::removeAll();
        game::LayerManager::dispose();
        game::ResourceManager::reset();
    }

    /// Gives texts to the language table.
    static void addTexts(const std::vector<std::pair<std::string, std::string>>& texts) {
        std::string file = "<language name='test'>";
        for (const auto& [key, text] : texts)
            file += "<language key='" + key + "' value='" + text + "'/>";
        game::ResourceManager::instance().addLanguage(engine::XmlElement::parse(file + "</language>"));
    }

    /// Whether the button that shows this text, or has this name, can be pressed. One that is not there cannot.
    bool isEnabled(std::string_view button) const {
        engine::DisplayObject* part = player.find(button);
        while (part && !dynamic_cast<engine::Button*>(part))
            part = part->parent();
        return part && static_cast<engine::Button*>(part)->isEnabled();
    }

    engine::Ref<engine::Application> application = engine::make<engine::Application>(
        engine::Application::Settings{.title = "Test", .width = width, .height = height, .isDriven = true});
    Player player{*application};
};
