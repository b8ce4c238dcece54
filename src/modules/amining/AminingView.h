#pragma once

#include "modules/amining/MinePanel.h"
#include "ui/windows/SmallWindow.h"

namespace game {

/// Events: "mineEvent" to mine once, "tenMineEvent" to mine ten times.
class AminingView : public SmallWindow {
public:
    AminingView() : SmallWindow("levy") {}

    const Ref<MinePanel> minePanel = make<MinePanel>();

protected:
    void initialize() override;
};

}
