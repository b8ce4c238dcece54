#pragma once

#include "modules/activities/DetailText.h"
#include "modules/activities/PeriodLabel.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A notice, with a button that leads to where it takes place.
class ActMiscellaneousItemRenderer : public BaseListItemRenderer {
public:
    ActMiscellaneousItemRenderer();

protected:
    void initialize() override;
    void commitData() override;

private:
    void go();

    Ref<CustomLabel> _title;
    Ref<PeriodLabel> _period;
    Ref<DetailText> _detail;
    Ref<CustomButton> _go;
};

}
