#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A pet's talent or skill, {id, round}, with the rounds that it still waits.
class BattlePetSkillItemRenderer : public BaseListItemRenderer {
public:
    BattlePetSkillItemRenderer() { setSize(72, 100); }

    static Ref<Texture> icon(const Value& skill);

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _icon;
    Ref<CustomLabel> _name;
    Ref<Quad> _waitGround;
    Ref<CustomLabel> _wait;
};

}
