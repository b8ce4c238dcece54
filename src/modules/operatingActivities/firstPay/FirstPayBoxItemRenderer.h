#pragma once

#include "modules/operatingActivities/GiftBoxItemRenderer.h"

namespace game {

/// The gift of one day.
class FirstPayBoxItemRenderer : public GiftBoxItemRenderer {
public:
    FirstPayBoxItemRenderer() { setSize(88, 100); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> _day;
};

}
