#pragma once

#include "modules/alchemy/akReduction/AkReductionView.h"
#include "modules/alchemy/awaken/AwakenView.h"
#include "modules/alchemy/decompose/DecomposeView.h"
#include "modules/alchemy/evolution/EvolutionView.h"
#include "modules/alchemy/smelting/SmeltingView.h"
#include "ui/windows/Window.h"

namespace game {

/// The window of all that makes cards better. Each tab has a model, a view and a controller of its own: to add one, put
/// its model into `AlchemyModel`, its view here and into `tabs`, and its controller into `AlchemyController`.
class AlchemyView : public Window {
public:
    const Ref<DecomposeView> decomposeView = make<DecomposeView>();
    const Ref<EvolutionView> evolutionView = make<EvolutionView>();
    const Ref<AwakenView> awakenView = make<AwakenView>();
    const Ref<AkReductionView> akReductionView = make<AkReductionView>();
    const Ref<SmeltingView> smeltingView = make<SmeltingView>();

    /// Brings the tabs up to date with what the player is offered.
    void changeTabBar();

protected:
    void initialize() override;

private:
    struct Tab {
        const char* caption;
        /// The player level that it needs.
        int level;
        Ref<DisplayObject> view;
        bool isOffered = true;
    };
    std::vector<Tab> tabs() const;
};

}
