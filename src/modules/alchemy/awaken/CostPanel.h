/*
 * Declares a price line of fixed size whose content is replaced as a whole by setData().
 */
#pragma once

#include "modules/alchemy/awaken/CardChangeVO.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// A line with a price; empty without one.
class CostPanel : public Control {
public:
    CostPanel() { setSize(240, 35); }
    void setData(const Ref<NeedDataVO>& cost);

protected:
    void initialize() override;

private:
    const Ref<CustomLabel> _lblName = make<CustomLabel>(CustomLabel::FONT24);
    const Ref<CustomLabel> _lblNum = make<CustomLabel>(CustomLabel::FONT20);
    // Null while no price is shown; each new price gets a new image.
    Ref<Image> _imgIcon;
};

}
