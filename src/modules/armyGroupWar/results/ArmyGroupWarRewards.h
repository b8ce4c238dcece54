#pragma once

#include "data/records/Items.h"
#include "engine/lists/List.h"
#include "modules/armyGroupWar/ArmyGroupWarRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/text/AddImageLabel.h"
#include "ui/windows/Popup.h"

namespace game {

/// Items that a war brings, each with its count. A tap on one tells more of it.
class ArmyGroupWarRewardList : public List {
public:
    /// In rows below one another, or in a single one.
    explicit ArmyGroupWarRewardList(bool isTiled = false) : _isTiled(isTiled) {}

    /// As `FamilyCityData` has them.
    void setRewards(const std::string& rewards);
    /// Unknown items are left out.
    void setRewards(const std::vector<Ref<FamilyBattleAwardInfoVO>>& rewards);

protected:
    void initialize() override;

private:
    const bool _isTiled;
};

/// What a city pays the guild that holds it, after a war and every day.
class ArmyGroupWarCityRewardPopup : public Popup {
public:
    ArmyGroupWarCityRewardPopup() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }
    /// Without an owner nobody holds it.
    void setData(const FamilyCityData& city, const std::string& owner);

protected:
    void initialize() override;

private:
    Ref<Image> _title;
    Ref<CustomLabel> _lblOwner;
    const Ref<ArmyGroupWarRewardList> _lstWar = make<ArmyGroupWarRewardList>(true);
    const Ref<ArmyGroupWarRewardList> _lstDay = make<ArmyGroupWarRewardList>(true);
};

/// What the war has brought to the guild and to the player.
///
/// Event: "CloseRewardPopup" when he has seen it.
class ArmyGroupWarRewardPopup : public Popup {
public:
    ArmyGroupWarRewardPopup() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }
    void setData(const FamilyBattleRecordVO& record);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> _lblDepot;
    Ref<CustomLabel> _lblNone;
    Ref<AddImageLabel> _lblValor;
    Ref<AddImageLabel> _lblSilver;
    const Ref<ArmyGroupWarRewardList> _lstItems = make<ArmyGroupWarRewardList>();
};

}
