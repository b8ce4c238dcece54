#pragma once

#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// The picture of an event, with a mark on one that is new or has something to collect.
class ActivitiesItemRenderer : public BaseListItemRenderer {
public:
    ActivitiesItemRenderer() { setSize(150, 105); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;

private:
    Ref<Image> _frame;
    Ref<Image> _icon;
    Ref<Image> _mark;
};

}
