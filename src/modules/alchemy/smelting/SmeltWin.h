#pragma once

#include "modules/alchemy/SubModuleView.h"
#include "modules/alchemy/smelting/SmeltWinItemRender.h"
#include "modules/alchemy/smelting/SmeltingModel.h"
#include "ui/text/CountdownLabel.h"

namespace game {

/// The offers of the luck shop, and the ways to have them replaced.
///
/// Events: "refreshSmeltWin" and "forceRefreshSmeltWin" when the player wants other offers; "openSmeltingWin" when it
/// is time to ask for more refreshes; "clickToOpenGuessChoose" when the player can pay for the offer to haggle for.
class SmeltWin : public SubModuleView<SmeltingModel> {
public:
    static constexpr int cardsSum = 5;

    void setData(const Ref<SmeltingVO>& shop);
    /// After a haggle: what takes the card's place, and what the player has left.
    void changeSmeltCard(const Ref<MeltingVO>& offer, const std::vector<Ref<ItemMeltingVO>>& materials);

    /// What is offered is not known for certain: nobody haggles before the next `setData`.
    void awaitOffers() { _isAwaiting = true; }

    /// The offer for which the player haggles, as it was when it was tapped.
    const Ref<MeltingVO>& guessObj() const { return _guessObj; }
    /// How many Gambler's Scrolls the player has.
    int scrolls() const { return _materials.empty() ? 0 : _materials.front()->cur_num; }

protected:
    void initialize() override;

private:
    void addRefreshes();
    void addForceRefresh();
    void refresh(CustomButton& button, const char* event);
    bool hasPreciousOffer() const;
    void onHaggle(const Ref<MeltingVO>& offer);

    std::vector<Ref<SmeltWinItemRender>> _cells;
    std::vector<Ref<MeltingVO>> _offers;
    std::vector<Ref<ItemMeltingVO>> _materials;
    Ref<MeltingVO> _guessObj;
    bool _isAwaiting = false;
    Ref<CustomLabel> _lblTimes;
    Ref<CountdownLabel> _lblCountdown;
    Ref<CustomButton> _btnRefresh;
    Ref<AddImageLabel> _lblForcePrice;
    Ref<CustomButton> _btnForceRefresh;
};

/// "1:2:5" with the words of the player's language. What is 0 is left out as long as nothing stands before it.
std::string formatRefreshTime(int seconds);

}
