#pragma once

#include "engine/controls/ProgressBar.h"
#include "engine/lists/List.h"
#include "modules/role/RoleRecords.h"
#include "ui/controls/CustomButton.h"
#include "ui/figures/HeroFigure.h"
#include "ui/text/RisingLabel.h"
#include "ui/windows/Panel.h"

namespace game {

/// A player's figure between the eight equipment slots, with level and statistics. Other features derive panels that
/// show somebody else.
///
/// Events: "SelectedItem" and "RemoveEquip" with the `RoleItemData` of a slot that was tapped or double-tapped,
/// "ChangeProfession".
class RoleInfoCanvas : public Control {
public:
    RoleInfoCanvas() { setSize(460, 530); }

    /// When the record's content has changed, `invalidate` shows it.
    void setUserData(const Ref<RoleUserData>& userData);
    void setLeftEquipdataProvider(Ref<Collection> slots) { _listLeft->setDataProvider(std::move(slots)); }
    void setRightEquipdataProvider(Ref<Collection> slots) { _listRight->setDataProvider(std::move(slots)); }
    /// Of both lists; -1 selects nothing.
    void setSelectedIndex(int index);
    /// Lets the player see what a change of equipment did: `RoleEquipChangeData` that rise and fade.
    void showEquipAbilityChange(const Value& lines);

protected:
    void initialize() override;
    void draw() override;
    /// Shows the record; called only while there is one.
    virtual void commitData();
    /// Another slot of the list is selected, or none.
    virtual void onChangeItem(List& list);

    const Ref<List> _listLeft = make<List>();
    const Ref<List> _listRight = make<List>();
    Ref<Panel> _casLeft;
    Ref<Panel> _casRight;
    Ref<Image> _imgRoleBg;
    Ref<HeroFigure> _mcRole;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblCareer;
    Ref<CustomButton> _btnChangeCareer;
    Ref<CustomLabel> _lblLvWod;
    Ref<CustomLabel> _lblLv;
    Ref<ProgressBar> _progressBar;
    Ref<CustomLabel> _lblExpRate;
    Ref<CustomLabel> _lblExpRateDetail;

    Ref<Image> _imgHpBg;
    Ref<Image> _imgHeroBaoji;
    Ref<Image> _imgArmyBaoji;
    Ref<Image> _imgArmyGedang;
    Ref<CustomLabel> _lblHpWod;
    Ref<CustomLabel> _lblHeroBaojiWod;
    Ref<CustomLabel> _lblArmyBaojiWod;
    Ref<CustomLabel> _lblArmyGedangWod;
    Ref<CustomLabel> _lblHp;
    Ref<CustomLabel> _lblHeroBaoji;
    Ref<CustomLabel> _lblArmyBaoji;
    Ref<CustomLabel> _lblArmyGedang;
    Ref<RoleUserData> _userData;

private:
    void createFigure();
    void createExperience();
    void createSlots(List& list, double x);
    /// What one statistic is made of.
    struct Box {
        Point place;
        const char* caption;
        const char* tip;
        Ref<Image>& picture;
        Ref<CustomLabel>& word;
        Ref<CustomLabel>& value;
    };
    /// Gives the panel for the rate, where the value has one.
    Ref<CustomLabel> addStatistic(const Box& box);
    void commitExperience();

    Ref<CustomLabel> _lblHeroBaojiRate;
    Ref<CustomLabel> _lblArmyBaojiRate;
    Ref<CustomLabel> _lblArmyGedangRate;
    const Ref<RisingLabel> _abilityChange = make<RisingLabel>(24);
};

}
