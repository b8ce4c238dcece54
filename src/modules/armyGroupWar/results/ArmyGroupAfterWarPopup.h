#pragma once

#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "modules/armyGroupWar/details/ArmyGroupWarMemberCanvas.h"
#include "ui/guild/CorpsBadgeItem.h"
#include "ui/windows/Popup.h"

namespace game {

/// Who has won the war, which is whoever holds the capital, and how the players did.
///
/// Event: "CheckReward" when the player wants to go on.
class ArmyGroupAfterWarPopup : public Popup {
public:
    ArmyGroupAfterWarPopup();
    void setRankData(const Ref<Collection>& ranks, const std::vector<Ref<FamilyAreaInfoVO>>& cities);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> _lblWinner;
    Ref<Image> _wings;
    Ref<CorpsBadgeItem> _badge;
    Ref<CustomLabel> _lblName;
    const Ref<ArmyGroupWarMemberCanvas> _ranks;
};

}
