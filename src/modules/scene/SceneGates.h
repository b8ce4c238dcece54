#pragma once

#include "core/Module.h"
#include "data/FeatureLevels.h"

#include <set>

namespace game {

/// What the player's level opens. The new-player guide has a chapter about each gate; they run one after another, never
/// during a battle, and a gate is open when its chapter has told so. Without a guide it opens at once.
///
/// Events: "Opened" with the gate's key; "LevelReached" with the level, whenever the player is free to see what is new.
class SceneGates : public EventDispatcher {
public:
    /// From this level on everything is open.
    static constexpr int LAST_LEVEL = FeatureLevels::awakening;

    /// Listens to the player's record, and to the city for the guide's "GuideActionComplete". What the level has opened
    /// by now needs no chapter.
    SceneGates(Module* city, int level);

private:
    void onLevel(int level);
    void onBattleFinish();
    void onGuideActionComplete(const std::string& gate);
    void open(const std::string& gate);
    void check(int level);

    std::set<std::string> _openGates;
    /// The last level that was reached during a battle.
    int _newLevel = 0;
};

}
