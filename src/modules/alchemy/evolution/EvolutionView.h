#pragma once

#include "modules/alchemy/evolution/EvolutionWin.h"

namespace game {

/// The tab that evolves cards.
///
/// Events, besides those of its `EvolutionWin`: "PlayEffectComplete".
class EvolutionView : public SubModuleView<EvolutionModel> {
public:
    const Ref<EvolutionWin>& evolutionWin() const { return _evolutionWin; }

protected:
    void initialize() override;

private:
    const Ref<EvolutionWin> _evolutionWin = make<EvolutionWin>();
};

}
