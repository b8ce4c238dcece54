#pragma once

#include "engine/controls/ProgressBar.h"
#include "modules/alchemy/awaken/CostPanel.h"
#include "modules/alchemy/cards/DropCardToBoxItemRenderer.h"

namespace game {

/// What a card would become, with what that costs and how likely it is.
class CardChangePanel : public Control {
public:
    /// The hint, the key of its text, stands where the new card will be.
    explicit CardChangePanel(const char* hint);

    void showCard(int id);
    void setCostTitle(const char* key);
    void showCosts(const Ref<NeedDataVO>& first, const Ref<NeedDataVO>& second, int percent);
    void clearCosts();
    void clear();

protected:
    void initialize() override;

private:
    void showRate(int percent);

    const Ref<DropCardToBoxItemRenderer> _newCard = make<DropCardToBoxItemRenderer>();
    const Ref<CustomLabel> _costText = make<CustomLabel>();
    const Ref<CostPanel> _firstCost = make<CostPanel>();
    const Ref<CostPanel> _secondCost = make<CostPanel>();
    const Ref<ProgressBar> _rateBar = make<ProgressBar>();
    const Ref<CustomLabel> _lblRate = make<CustomLabel>(CustomLabel::FONT18);
};

}
