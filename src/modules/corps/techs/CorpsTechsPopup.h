#pragma once

#include "engine/lists/List.h"
#include "modules/corps/badge/CorpsBadgeSetItemRenderer.h"
#include "ui/alerts/BaseAlert.h"
#include "ui/rewards/BaseAwardItemRenderer.h"

namespace game {

/// A card, an item or a part of an emblem that a tech unlocks.
class CorpsTechsCheckItemRenderer : public BaseAwardItemRenderer {
public:
    CorpsTechsCheckItemRenderer() { setSize(110, 142); }

protected:
    void initialize() override;
    void commitData() override;
    void onClickItemHandler() override;

private:
    const Ref<CorpsBadgeSetItemRenderer> _badgePart = make<CorpsBadgeSetItemRenderer>();
};

/// Shows what the next level of a tech will unlock.
class CorpsTechsPopup : public BaseAlert {
public:
    CorpsTechsPopup() : BaseAlert(ALERT_TWO) { setSize(750, 220); }
    /// Each group is a kind and an id.
    void setData(const CorpsTechsData::Groups& unlocks);

protected:
    void initialize() override;

private:
    const Ref<List> _list = make<List>();
};

}
