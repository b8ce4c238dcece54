#pragma once

#include "engine/lists/ScrollText.h"
#include "modules/armyGroupWar/details/ArmyGroupWarMemberCanvas.h"
#include "ui/windows/Popup.h"

namespace game {

/// Who has earned how much valor in the war.
class ArmyGroupWarRankPopup : public Popup {
public:
    ArmyGroupWarRankPopup();
    /// `FamilyBattleRankVO` by rank.
    void setRanks(const Ref<Collection>& ranks) { _table->lstMember()->setDataProvider(ranks); }

protected:
    void initialize() override;

private:
    const Ref<ArmyGroupWarMemberCanvas> _table;
};

/// The war's rules, or what there is to win.
class ArmyGroupWarDescriptionPopup : public Popup {
public:
    enum class Type { Rules, Rewards };

    ArmyGroupWarDescriptionPopup() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }
    void setType(Type type);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> _title;
    Ref<ScrollText> _text;
};

}
