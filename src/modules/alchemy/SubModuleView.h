#pragma once

#include "core/View.h"
#include "ui/effects/EffectManager.h"

namespace game {

/// Base of the tabs' views: as large as the window leaves room for. It is settled with the tab's model.
template <std::derived_from<Model> ModelKind>
class SubModuleView : public ViewOf<View, ModelKind> {
public:
    static constexpr double tabWidth = 939;
    static constexpr double tabHeight = 573;

protected:
    SubModuleView() { this->setSize(tabWidth, tabHeight); }

    /// Plays a sequence of the alchemy's own effects over the tab. When the player has left the tab, it is over at
    /// once.
    void playEffect(const std::string& name, const Callback<>& onComplete) {
        if (!this->isOnStage())
            return onComplete();
        EffectManager::showDynamicEffect(
            Ref<Container>(this),
            {.name = name, .atlasName = "alchemy-effect", .x = 27, .y = 35, .onComplete = onComplete});
    }
};

}
