#pragma once

#include "modules/armyGroupWar/details/ArmyGroupWarCityDetailCanvas.h"
#include "modules/armyGroupWar/details/ArmyGroupWarPeopleDetailCanvas.h"
#include "modules/armyGroupWar/details/ArmyGroupWarPersonalCanvas.h"
#include "modules/armyGroupWar/details/ArmyGroupWarReportCanvas.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// What the player can look up beside the war's map: the city he has tapped, its troops, himself, and his guild.
///
/// Events, which bubble: "AreaOccupyDataRequest", "AreaArmyDataRequest" and "MyFamilyInfoDataRequest" when such a page
/// is opened; "FactionInfoDataRequest" with {userid} when the player wants to know of somebody; "SaveWarReport".
class ArmyGroupWarDetailsCanvas : public Control {
public:
    enum Tab { CITY, TROOPS, PLAYER, GUILD, TABS };

    ArmyGroupWarDetailsCanvas();

    /// A spectator has no page of his own. The guild's page opens, which asks for its data.
    void begin(bool isWatch);
    /// Asks anew for what the open page shows, unless an officer is writing there.
    void refresh();

    void setFaction(const FamilyBattleFactionVO& faction);
    void setCity(const FamilyBattleAreaOccupyVO& occupation, std::int32_t city) { _city->setData(occupation, city); }
    void setArmy(const FamilyBattleAreaArmVO& army, std::int32_t city) { _army->setData(army, city); }
    ArmyGroupWarPersonalCanvas& personal() const { return *_personal; }
    /// Shows another player's card.
    void showCheckPeopleDetail(const FamilyBattleUserInfoVO& user);
    /// A fight begins: what lies over the map closes, and the notice is left as it is.
    void cleanPopup();

protected:
    void initialize() override;

private:
    void addTabs();
    void addGuildPage();
    void placeTabs(bool isWatch);
    void showTab(int tab);
    void requestPage();
    void askFor(std::int32_t userId);

    Ref<CorpsBadgeItem> _badge;
    std::array<Ref<CustomButton>, TABS> _allTabButtons;
    std::array<Ref<Control>, TABS> _pages;
    int _tab = -1;
    const Ref<ArmyGroupWarCityDetailCanvas> _city = make<ArmyGroupWarCityDetailCanvas>();
    const Ref<ArmyGroupWarArmiesCanvas> _army = make<ArmyGroupWarArmiesCanvas>();
    const Ref<ArmyGroupWarPersonalCanvas> _personal = make<ArmyGroupWarPersonalCanvas>();
    Ref<ArmyGroupWarMemberCanvas> _members;
    const Ref<ArmyGroupWarReportCanvas> _report = make<ArmyGroupWarReportCanvas>();
    const Ref<ArmyGroupWarPeopleDetailCanvas> _people = make<ArmyGroupWarPeopleDetailCanvas>(*this);
};

}
