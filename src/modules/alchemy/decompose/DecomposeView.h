#pragma once

#include "modules/alchemy/decompose/DecomposeWin.h"

namespace game {

/// The tab that dissolves cards.
class DecomposeView : public SubModuleView<DecomposeModel> {
public:
    const Ref<DecomposeWin>& decomposeWin() const { return _decomposeWin; }
    /// Plays the success, then tells what was gained.
    void createDecomposeMC(int exp);

protected:
    void initialize() override;

private:
    const Ref<DecomposeWin> _decomposeWin = make<DecomposeWin>();
};

}
