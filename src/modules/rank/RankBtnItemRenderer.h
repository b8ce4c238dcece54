/*
 * Declares a list entry that shows a name on a button face and passes its selected state on to
 * that face.
 */
#pragma once

#include "ui/controls/CustomButton.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// The name of a leaderboard.
class RankBtnItemRenderer : public BaseListItemRenderer {
public:
    RankBtnItemRenderer() { setSize(200, 56); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override { _face->setSelected(isSelected()); }

private:
    Ref<CustomButton> _face;
};

}
