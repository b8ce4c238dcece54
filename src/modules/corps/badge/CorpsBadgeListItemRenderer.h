/*
 * List cell that draws an emblem from its data as text and shows a frame around it while it is
 * selected.
 */
#pragma once

#include "ui/controls/Parts.h"
#include "ui/guild/CorpsBadgeItem.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A whole emblem to choose.
class CorpsBadgeListItemRenderer : public BaseListItemRenderer {
public:
    CorpsBadgeListItemRenderer() { setSize(110, 110); }

protected:
    void initialize() override {
        // The emblem is 100 by 100 in a cell of 110, which leaves 5 on each side for the frame.
        put(*this, _badge, 5, 5)->setSize(width() - 10, height() - 10);
        _imgSelected = putPicture(*this, "arenaRank/selected", "modulesUI3");
        _imgSelected->setSize(width(), height());
    }
    void commitData() override { _badge->setData(data().toText()); }
    void commitSelection() override { _imgSelected->setVisible(isSelected()); }

private:
    const Ref<CorpsBadgeItem> _badge = make<CorpsBadgeItem>();
    Ref<Image> _imgSelected;
};

}
