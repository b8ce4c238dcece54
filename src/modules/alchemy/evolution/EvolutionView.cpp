/*
 * Connects the model's events to the main card panel and the window. The effect is played here,
 * and its end is reported by a bubbling event rather than by a call to the model.
 */
#include "modules/alchemy/evolution/EvolutionView.h"

namespace game {

void EvolutionView::initialize() {
    _evolutionWin->settle(model());
    addChild(_evolutionWin);
    // A reference to the window's own member; the handlers may capture it because _evolutionWin is
    // not replaced while the view lives.
    const Ref<EvolutionMainCardCanvas>& mainCard = _evolutionWin->evolutionMainCardCanvas();
    model()->addEventListener("EvolutionInfoReturn", this, [this, &mainCard] {
        mainCard->showExp(*model()->evolutionInfo(), model()->nowEvoExp());
    });
    model()->addEventListener("ShowEvolutionEffect", this, [this, &mainCard] {
        // Until it is over, a hasty second tap would evolve one more copy.
        mainCard->btnEvolution()->setEnabled(false);
        playEffect("jinhua", {this, [this] { dispatchEventWith("PlayEffectComplete", true); }});
    });
    model()->addEventListener("ShowEvolutionSuccEffect", this, [this] { _evolutionWin->showEvolutionSuccEffect(); });
    model()->addEventListener("CleanMainCard", this, [&mainCard] { mainCard->cleanCardBoxData(); });
    model()->addEventListener("SetEvolutionButtonEnable", this, [this, &mainCard] {
        mainCard->btnEvolution()->setEnabled(model()->mainCardItemData() != nullptr);
    });
}

}
