#pragma once

#include "ui/alerts/BaseAlert.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// What a pet's skill does, beside the box of the pet.
class BattlePetSkillInfo : public BaseAlert {
public:
    BattlePetSkillInfo() { setWidth(250); }

    /// {id}
    void setData(const Value& skill);

protected:
    void initialize() override;
    void draw() override;

private:
    Value _data;
    Ref<Image> _imgIcon;
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblDesc;
};

}
