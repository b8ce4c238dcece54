#include "modules/scene/SceneGates.h"

#include "core/ModuleManager.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "ui/rewards/RewardListTip.h"

namespace game {

namespace {

/// In the order in which the player is shown them, with the guide's chapter.
struct Gate {
    const char* key;
    int level;
    int chapter;
};
constexpr Gate gates[] = {
    {"副本", FeatureLevels::dungeons, 21000},     {"竞技场", FeatureLevels::arena, 22000},
    {"铁匠铺", FeatureLevels::smithy, 23000},     {"炼金房", FeatureLevels::alchemy, 24000},
    {"养鱼", FeatureLevels::aquarium, 29000},     {"行商", FeatureLevels::caravans, 26000},
    {"神秘商店", FeatureLevels::luckShop, 25000}, {"宠物", FeatureLevels::pets, 31000},
    {"军团", FeatureLevels::guild, 30000},        {"占星", FeatureLevels::astrology, 28000},
    {"觉醒", FeatureLevels::awakening, 27000},
};

}

SceneGates::SceneGates(Module* city, int level) {
    for (const Gate& gate : gates)
        if (gate.level <= level)
            _openGates.insert(gate.key);
    if (level >= LAST_LEVEL)
        return;
    city->addEventListener(ModuleEvents::GUIDE_COMPLETED, this,
                           [this](Event&, const Value& gate) { onGuideActionComplete(gate.toText()); });
    DataManager::userData->addEventListener(UserData::UPDATE_VALUE, this, [this](Event&, const Value& change) {
        if (change["type"].toText() == "level")
            onLevel(change["value"].toInt());
    });
}

void SceneGates::onLevel(int level) {
    Module* const battle = BattleInfoData::current().isInBattle ? ModuleManager::getModuleByName("battle") : nullptr;
    if (!battle)
        return check(level);
    _newLevel = level;
    battle->addEventListener("BattleFinish", this, &SceneGates::onBattleFinish);
}

void SceneGates::onBattleFinish() {
    if (Module* const battle = ModuleManager::getModuleByName("battle"))
        battle->removeEventListener("BattleFinish", this, &SceneGates::onBattleFinish);
    check(_newLevel);
}

void SceneGates::onGuideActionComplete(const std::string& gate) {
    RewardListTip::enabled = true;
    open(gate);
    check(DataManager::userData->level);
}

void SceneGates::open(const std::string& gate) {
    _openGates.insert(gate);
    dispatchEventWith("Opened", gate);
}

void SceneGates::check(int level) {
    if (FeatureLinks::current().isGuideActing)
        return;
    const auto isDue = [&](const Gate& gate) { return gate.level <= level && !_openGates.contains(gate.key); };
    if (!ModuleManager::getModuleByName(ModuleEvents::GUIDE_CHAPTER.module)) {
        // Nobody would end the chapter.
        for (const Gate& gate : gates)
            if (isDue(gate))
                open(gate.key);
    } else if (const auto gate = std::ranges::find_if(gates, isDue); gate != std::end(gates)) {
        RewardListTip::enabled = false;
        ModuleEvents::GUIDE_CHAPTER.send(gate->chapter);
    }
    dispatchEventWith("LevelReached", level);
}

}
