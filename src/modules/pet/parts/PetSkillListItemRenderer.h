#pragma once

#include "modules/pet/PetRecords.h"
#include "ui/effects/Blink.h"
#include "ui/rewards/TapCell.h"

namespace game {

/// A skill of a pet with its level. What the pet does not know is locked, what it has known before is dark.
class PetSkillListItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double SIZE = 72;

    PetSkillListItemRenderer() { setSize(SIZE, SIZE); }

protected:
    void initialize() override;
    void commitData() override;
    /// Null for none.
    Ref<PetSkillData> skill() const { return data().as<PetSkillData>(); }

private:
    void showStatus(std::int32_t status);
    void showLock(const char* picture);

    const Ref<Image> _imgIcon = make<Image>();
    Ref<CustomLabel> _lblLevel;
    Ref<Image> _imgLock;
    Ref<Quad> _veil;
    Ref<Image> _imgLight;
    Ref<Tween> _blinking;
};

/// The same with the skill's name below it. A tap tells more about the skill.
class PetSkillInfoListItemRenderer : public TapCell<PetSkillListItemRenderer> {
public:
    static constexpr double HEIGHT = 104;

    PetSkillInfoListItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _lblName;
};

}
