#pragma once

#include "modules/armyGroupWar/map/ArmyGroupWarCtiyCanvas.h"
#include "modules/armyGroupWar/results/ArmyGroupWarRankPopup.h"
#include "modules/armyGroupWar/results/ArmyGroupWarRewards.h"
#include "modules/armyGroupWar/signUp/CorpsCardSetPopup.h"
#include "modules/armyGroupWar/signUp/CorpsCardSetView.h"
#include "ui/alerts/CommonConfirmAlertPopup.h"

namespace game {

/// The war's page in the guild window: who holds which city and what it pays, the rules, the player's war decks, and
/// the way into the war.
///
/// Events: "BattleRankDataRequest", "OpenKits" and "JoinWarRequest" for its buttons.
class CorpsBattleWin : public View {
public:
    CorpsBattleWin();

    ArmyGroupWarCtiyCanvas& map() const { return *_map; }
    const Ref<ArmyGroupWarRankPopup> armyGroupWarRankPopup = make<ArmyGroupWarRankPopup>();
    const Ref<CorpsCardSetPopup> corpsCardSetPopup = make<CorpsCardSetPopup>();
    const Ref<CorpsCardSetView> corpsCardSetView = make<CorpsCardSetView>();
    /// Asks whoever has decks with empty places whether he wants to fill them first.
    const Ref<CommonConfirmAlertPopup> confirmPopup = make<CommonConfirmAlertPopup>();

    /// Over the guild window, with which it leaves. An answer that comes when the player has gone on opens nothing.
    void openPopUp(DisplayObject* popUp);
    template <class Kind>
    void openPopUp(const Ref<Kind>& popUp) {
        openPopUp(static_cast<DisplayObject*>(popUp.get()));
    }

protected:
    void initialize() override;

private:
    void describe(ArmyGroupWarDescriptionPopup::Type type);
    void showCityReward();

    const Ref<ArmyGroupWarCtiyCanvas> _map = make<ArmyGroupWarCtiyCanvas>(ArmyGroupWarClock::Place::GuildWindow);
    const Ref<ArmyGroupWarDescriptionPopup> _description = make<ArmyGroupWarDescriptionPopup>();
    const Ref<ArmyGroupWarCityRewardPopup> _cityReward = make<ArmyGroupWarCityRewardPopup>();
};

}
