#pragma once

#include "core/SoundManager.h"
#include "data/BattleInfoData.h"
#include "modules/battle/BattleModule.h"
#include "support/OnlineWorld.h"

/// An online world in which battles are fought, without a sound.
struct BattleWorld : OnlineWorld {
    using Factories = std::map<std::string, game::ModuleManager::Factory>;

    /// The factories are those of further features that are opened by name.
    explicit BattleWorld(std::initializer_list<std::string> atlases, Factories factories = {}) {
        loadAtlases({"hero", "effect"});
        loadAtlases(atlases);
        game::SoundManager::init(0, 0);
        factories["battle"] = &game::ModuleManager::create<game::BattleModule>;
        game::ModuleManager::setFactories(std::move(factories));
    }

    static bool isFighting() { return game::BattleInfoData::current().isInBattle; }
    /// Waits for the field. If another hand is offered, the player keeps what she has.
    void waitForFight() {
        ASSERT_TRUE(player.waitFor("manualOrAuto"));
        if (player.waitFor("Cancel", 3))
            player.tap("Cancel");
        player.wait(1);
    }
};
