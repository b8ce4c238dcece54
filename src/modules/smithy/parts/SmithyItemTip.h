#pragma once

#include "ui/tips/ItemTip.h"

namespace game {

/// The tip on the smithy's own screen, where the guide finds its button.
class SmithyItemTip : public ItemTip {
public:
    void close() {
        removeFromParent();
        onPopupClose();
    }

protected:
    void onClose() override { close(); }
};

}
