#pragma once

#include "modules/battle/field/BattleInfoPopup.h"
#include "modules/battle/field/BattlePetSkillInfo.h"

namespace game {

/// A participant's pet: how strong it is and what it can do. A tap on a skill tells more of it.
class BattlePetInfo : public BattleInfoPopup {
public:
    /// The owner's `pet_info`, the place that was touched, and where the pet looks: the box opens before it.
    static void show(const Value& pet, Point place, int dir);

    BattlePetInfo() { setWidth(250); }

protected:
    void initialize() override;
    void draw() override;
    void onRemovedFromStage() override;

private:
    Ref<List> addSkillList();
    void showSkill(List& list);
    void commitData();

    Value _data;
    int _direction = 1;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _facts;
    Ref<Image> _talentLine;
    Ref<CustomLabel> _talentCaption;
    Ref<List> _talent;
    Ref<Image> _skillLine;
    Ref<CustomLabel> _skillCaption;
    Ref<List> _skills;
    Ref<BattlePetSkillInfo> _skillInfo;
};

}
