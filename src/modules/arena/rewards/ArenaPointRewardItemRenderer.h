/*
 * Declares a list cell 250 high and as wide as its creator asks, whose parts are made in
 * `initialize` and filled in `commitData` each time the cell gets an award.
 */
#pragma once

#include "ui/rewards/TapCell.h"
#include "ui/text/AddImageLabel.h"

namespace game {

/// What one place gets: a card or an item, and amounts.
class ArenaPointRewardItemRenderer : public BaseListItemRenderer {
public:
    explicit ArenaPointRewardItemRenderer(double width) {
        setSize(width, 250);
        setQuickHitArea(false);
    }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<CustomLabel> _title;
    Ref<TapCardItemRenderer> _card;
    Ref<Image> _frame;
    Ref<TapItemItemRenderer> _item;
    Ref<CustomLabel> _count;
    Ref<AddImageLabel> _amounts;
};

}
