#pragma once

#include "engine/lists/List.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A row of the manual. A tap on a card shows its tip.
class CardManualItemPanel : public BaseListItemRenderer {
public:
    CardManualItemPanel();

protected:
    void initialize() override;
    void commitData() override;

private:
    const Ref<List> _cards = make<List>();
};

}
