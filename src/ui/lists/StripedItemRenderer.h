#pragma once

#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A row of a table, in which every other one has a ground of its own to lead the eye. Without data it has none, as the
/// head of the table.
class StripedItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;
    virtual bool isStriped() const { return index() % 2 == 1; }

private:
    Ref<DisplayObject> _stripe;
};

}
