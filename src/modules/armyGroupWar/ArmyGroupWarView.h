#pragma once

#include "modules/armyGroupWar/details/ArmyGroupWarDetailsCanvas.h"
#include "modules/armyGroupWar/map/ArmyGroupWarCtiyCanvas.h"
#include "modules/armyGroupWar/results/ArmyGroupAfterWarPopup.h"
#include "modules/armyGroupWar/results/ArmyGroupWarRankPopup.h"
#include "modules/armyGroupWar/results/ArmyGroupWarRewards.h"
#include "ui/windows/Window.h"

namespace game {

/// The war itself: the map on the left, and beside it what there is to know. The player leaves it only when he says so.
///
/// Events: "ExitBattleRequest" when he does, "BattleRankDataRequest", and those of the map, the details and the two
/// pop-ups after the war.
class ArmyGroupWarView : public Window {
public:
    ArmyGroupWarView() : Window(std::string()) {}

    ArmyGroupWarCtiyCanvas& map() const { return *_map; }
    ArmyGroupWarDetailsCanvas& details() const { return *_details; }
    const Ref<ArmyGroupWarRankPopup> armyGroupWarRankPopup = make<ArmyGroupWarRankPopup>();
    const Ref<ArmyGroupAfterWarPopup> armyGroupAfterWarPopup = make<ArmyGroupAfterWarPopup>();
    const Ref<ArmyGroupWarRewardPopup> armyGroupWarRewardPopup = make<ArmyGroupWarRewardPopup>();

protected:
    void initialize() override;
    void onClose() override { dispatchEventWith("ExitBattleRequest"); }

private:
    const Ref<ArmyGroupWarCtiyCanvas> _map = make<ArmyGroupWarCtiyCanvas>(ArmyGroupWarClock::Place::WarWindow);
    const Ref<ArmyGroupWarDetailsCanvas> _details = make<ArmyGroupWarDetailsCanvas>();
};

}
