#pragma once

#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/lists/StripedItemRenderer.h"

namespace game {

/// A quest of the aquarium, with the box that it fills.
///
/// Event: "GetDayTaskRewardRequest", bubbling, with the kind of fish.
class FishDayTaskItemRenderer : public StripedItemRenderer {
public:
    FishDayTaskItemRenderer();

protected:
    void initialize() override;
    void commitData() override;
    bool isStriped() const override { return index() % 2 == 0; }

private:
    void open();

    Ref<Image> _fish;
    Ref<CustomLabel> _count;
    Ref<CustomButton> _box;
};

}
