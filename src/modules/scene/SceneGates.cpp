/*
 * Opens the city's features as the player's level rises. The constructor takes in what the level
 * already covers; a later level passes through onLevel, which waits for the end of a running
 * battle, to check. There the guide gets the chapter of one due gate, or, without a guide, all due
 * gates open at once. The end of a chapter opens its gate and leads back to check, so several due
 * gates follow one another.
 */
#include "modules/scene/SceneGates.h"

#include "core/ModuleManager.h"
#include "data/BattleInfoData.h"
#include "data/CityKeys.h"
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
    {CityKeys::dungeons, FeatureLevels::dungeons, 21000},     {CityKeys::arena, FeatureLevels::arena, 22000},
    {CityKeys::smithy, FeatureLevels::smithy, 23000},         {CityKeys::alchemy, FeatureLevels::alchemy, 24000},
    {CityKeys::aquariumGate, FeatureLevels::aquarium, 29000}, {CityKeys::caravansGate, FeatureLevels::caravans, 26000},
    {CityKeys::luckShop, FeatureLevels::luckShop, 25000},     {CityKeys::pets, FeatureLevels::pets, 31000},
    {CityKeys::legion, FeatureLevels::guild, 30000},          {CityKeys::astrals, FeatureLevels::astrology, 28000},
    {CityKeys::awakening, FeatureLevels::awakening, 27000},
};

}

SceneGates::SceneGates(Module* city, int level) {
    // Inserted directly instead of through open, since nobody can listen for "Opened" during
    // construction.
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
    // A further level in the same battle overwrites this one, which loses nothing: check compares
    // all gates with the latest level.
    _newLevel = level;
    battle->addEventListener("BattleFinish", this, &SceneGates::onBattleFinish);
}

void SceneGates::onBattleFinish() {
    // Without the removal, the end of a later battle would repeat the check with an old level.
    if (Module* const battle = ModuleManager::getModuleByName("battle"))
        battle->removeEventListener("BattleFinish", this, &SceneGates::onBattleFinish);
    check(_newLevel);
}

void SceneGates::onGuideActionComplete(const std::string& gate) {
    // Undoes what check did when it sent the chapter; the check below may switch the tips off
    // again for the next gate.
    RewardListTip::enabled = true;
    open(gate);
    check(DataManager::userData->level);
}

void SceneGates::open(const std::string& gate) {
    _openGates.insert(gate);
    dispatchEventWith("Opened", gate);
}

void SceneGates::check(int level) {
    // No chapter may cut into a running one. "LevelReached" is held back too, until a later check
    // gets past here.
    if (FeatureLinks::current().isGuideActing)
        return;
    const auto isDue = [&](const Gate& gate) { return gate.level <= level && !_openGates.contains(gate.key); };
    if (!ModuleManager::getModuleByName(ModuleEvents::GUIDE_CHAPTER.module)) {
        // Nobody would end the chapter.
        for (const Gate& gate : gates)
            if (isDue(gate))
                open(gate.key);
    } else if (const auto gate = std::ranges::find_if(gates, isDue); gate != std::end(gates)) {
        // Only the first due gate in the table's order gets its chapter now; it stays closed until
        // GUIDE_COMPLETED names it.
        RewardListTip::enabled = false;
        ModuleEvents::GUIDE_CHAPTER.send(gate->chapter);
    }
    dispatchEventWith("LevelReached", level);
}

}
