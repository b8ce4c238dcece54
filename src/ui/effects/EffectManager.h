#pragma once

#include "core/Engine.h"

namespace game {

/// Short effects that play once and leave nothing behind. One whose pictures are missing ends at once.
class EffectManager {
public:
    /// A picture that pops up in the middle of the stage and fades, with the sound of success.
    static void showSuccessEffect(const std::string& name, double offsetX = 0, double offsetY = 0);
    /// A picture sequence on top of the stage.
    static void showEffect(const std::string& name, double x, double y, double fps = 24);

    struct DynamicEffect {
        std::string name;
        /// Loaded first when it is not there yet, and kept until the end of a battle.
        std::string atlasName;
        double x = 0;
        double y = 0;
        double fps = 20;
        /// Called in the end, also when there was nothing to show.
        Callback<> onComplete;
        double scale = 1;
        bool isMirrored = false;
    };
    static void showDynamicEffect(const Ref<Container>& parent, const DynamicEffect& effect);
    /// Loads what is missing of these atlases while the player waits, and keeps it. Calls back once all is there, or
    /// will not come.
    static void loadAtlases(const std::vector<std::string>& names, const Callback<>& onReady);
};

}
