#pragma once

#include "modules/alchemy/smelting/SmeltFingerGuessCanvas.h"
#include "modules/alchemy/smelting/SmeltFingerGuessResult.h"
#include "modules/alchemy/smelting/SmeltFingerGuessing.h"
#include "modules/alchemy/smelting/SmeltWin.h"

namespace game {

/// The luck shop. Whoever buys there haggles: the player chooses a hand, both hands are shown, and then what became of
/// it.
///
/// Events, which bubble: "openSmeltingRequest", "meltingFlashRequest", "meltingForceReflashRequest";
/// "meltingCardRequest" with {position, is_full}.
class SmeltingView : public SubModuleView<SmeltingModel> {
public:
    void smeltWinSetData(const Ref<SmeltingVO>& shop);
    /// A haggle has found no answer, and may have bought its card all the same.
    void askAgain();
    /// Shows how the haggle ended.
    void playGuessAnimation(const Ref<FingerGuessVO>& result);

protected:
    void initialize() override;

private:
    void openChoice();
    void showResult();
    void closeGuess();

    const Ref<SmeltWin> _smeltWin = make<SmeltWin>();
    const Ref<SmeltFingerGuessCanvas> _choice = make<SmeltFingerGuessCanvas>();
    const Ref<SmeltFingerGuessing> _guessing = make<SmeltFingerGuessing>();
    const Ref<SmeltFingerGuessResult> _result = make<SmeltFingerGuessResult>();
    /// The offer for which the player has shown his hand, as it was when he tapped it.
    Ref<MeltingVO> _boughtOffer;
    Ref<FingerGuessVO> _fingerGuessData;
};

}
