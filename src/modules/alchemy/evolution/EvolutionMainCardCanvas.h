#pragma once

#include "modules/alchemy/evolution/EvolutionBar.h"
#include "modules/alchemy/evolution/EvolutionInfoVO.h"
#include "modules/alchemy/evolution/EvolutionItemRenderer.h"
#include "ui/controls/CustomButton.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/DropCanvas.h"

namespace game {

/// The card to evolve and the one it becomes, with what that takes. Cards are dropped on all of it.
///
/// Events, which bubble: "EvolutionCardRequest" with the card's id; "CleanMainCard" when the player takes the card out.
class EvolutionMainCardCanvas : public DropCanvas {
public:
    EvolutionMainCardCanvas();

    const Ref<CustomButton>& btnEvolution() const { return _btnEvolution; }

    /// Puts the card into the box; null empties both boxes.
    void setMainCardData(const Ref<CardItemData>& card);
    /// Empties the boxes and takes back what was said about the card.
    void cleanCardBoxData();
    void showExp(const EvolutionInfoVO& info, int pool);
    /// The pool, and how much of it the card would take.
    void nowExp(int pool, int cost = 0);

protected:
    void initialize() override;

private:
    Ref<EvolutionItemRenderer> addBox(const char* title, double x, Callback<> onTap);
    void setInfoShown(bool shown);
    void onMainCardTapped();
    void onEvolve();

    Ref<CustomLabel> _lblPool;
    Ref<CustomLabel> _lblDeduction;
    Ref<EvolutionItemRenderer> _mainBox;
    Ref<EvolutionItemRenderer> _nextBox;
    Ref<CustomLabel> _lblChoose;
    Ref<EvolutionBar> _bar;
    Ref<CustomLabel> _lblTips;
    Ref<AddImageLabel> _lblCost;
    Ref<CustomButton> _btnEvolution;
};

}
