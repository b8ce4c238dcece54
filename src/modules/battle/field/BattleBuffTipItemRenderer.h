#pragma once

#include "data/records/Battle.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// A status in the tip of a unit: icon, name, rounds left, and what it does.
class BattleBuffTipItemRenderer : public Control {
public:
    void setData(const BuffData& buff);

protected:
    void initialize() override;
    void draw() override;

private:
    const Ref<Image> _icon = make<Image>();
    const Ref<CustomLabel> _title = make<CustomLabel>(CustomLabel::FONT20);
    const Ref<CustomLabel> _desc = make<CustomLabel>(CustomLabel::FONT20);
};

}
