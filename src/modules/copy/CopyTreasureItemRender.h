/*
 * Declares the cell for one find from a cave. Its fixed size serves both its own layout and the
 * room window, which sizes the award list by it.
 */
#pragma once

#include "ui/controls/CustomLabel.h"
#include "ui/rewards/TapCell.h"

namespace game {

/// Something found in a treasure cave: {item_id, item_num}.
class CopyTreasureItemRender : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 88;
    static constexpr double HEIGHT = 89;

    CopyTreasureItemRender();

protected:
    void initialize() override;
    void commitData() override;
    void onTap() override;

private:
    Ref<Image> _frame;
    Ref<TapItemItemRenderer> _item;
    Ref<CustomLabel> _count;
};

}
