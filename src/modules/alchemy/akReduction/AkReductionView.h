#pragma once

#include "modules/alchemy/akReduction/AkReductionWin.h"

namespace game {

/// The tab that restores awakened cards.
///
/// Events: those of the `AkReductionCardMaterialCanvas`.
class AkReductionView : public SubModuleView<AkReductionModel> {
public:
    const Ref<AkReductionWin>& akReductionWin() const { return _akReductionWin; }

protected:
    void initialize() override {
        _akReductionWin->settle(model());
        addChild(_akReductionWin);
    }

private:
    const Ref<AkReductionWin> _akReductionWin = make<AkReductionWin>();
};

}
