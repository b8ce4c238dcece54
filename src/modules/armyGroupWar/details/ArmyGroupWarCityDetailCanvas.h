#pragma once

#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "modules/armyGroupWar/details/ArmyGroupWarMemberCanvas.h"
#include "ui/guild/CorpsBadgeItem.h"

namespace game {

/// Who holds a city, and how far the others are.
class ArmyGroupWarCityDetailCanvas : public Control {
public:
    void setData(const FamilyBattleAreaOccupyVO& occupation, std::int32_t city);

protected:
    void initialize() override;

private:
    Ref<Image> _title;
    Ref<CorpsBadgeItem> _badge;
    Ref<CustomLabel> _lblOwner;
    Ref<CustomLabel> _lblShare;
    Ref<ArmyGroupWarMemberCanvas> _table;
};

/// The players in a city.
///
/// Event: "CheckPeopleDetail" with the id of a player who was tapped.
class ArmyGroupWarArmiesCanvas : public Control {
public:
    void setData(const FamilyBattleAreaArmVO& army, std::int32_t city);

protected:
    void initialize() override;

private:
    Ref<Image> _title;
    Ref<ArmyGroupWarMemberCanvas> _table;
};

}
