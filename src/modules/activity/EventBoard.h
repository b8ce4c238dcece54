#pragma once

#include "engine/display/SlicedImage.h"
#include "engine/lists/List.h"
#include "modules/activities/ActivityRecords.h"
#include "modules/activities/DetailText.h"
#include "modules/activities/PeriodLabel.h"

namespace game {

/// An event: when it runs, what it is about, and a table of what it gives for what. Long rewards take the whole width.
class EventBoard : public Control {
public:
    EventBoard() { setSize(960, 475); }

    void setData(const ActivityListData& event);
    bool isWide() const { return _isWide; }

protected:
    void initialize() override;

private:
    void layOut();

    bool _isWide = false;
    Ref<PeriodLabel> _period;
    Ref<CustomLabel> _content;
    Ref<ScrollText> _description;
    Ref<SlicedImage> _table;
    Ref<CustomLabel> _conditions;
    Ref<CustomLabel> _rewards;
    Ref<List> _rows;
};

}
