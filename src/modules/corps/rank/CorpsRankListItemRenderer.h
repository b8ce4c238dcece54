#pragma once

#include "engine/display/SlicedImage.h"
#include "modules/corps/CorpsRecords.h"
#include "ui/controls/CustomLabel.h"
#include "ui/guild/CorpsBadgeItem.h"
#include "ui/lists/BaseListItemRenderer.h"

namespace game {

/// A guild in the list of all: who leads it, what it says of itself, and its rank.
class CorpsRankListItemRenderer : public BaseListItemRenderer {
public:
    CorpsRankListItemRenderer() { setSize(895, 126); }

protected:
    void initialize() override;
    void commitData() override;
    void commitSelection() override;

private:
    void showRank(std::int32_t rank);

    const Ref<CorpsBadgeItem> _badge = make<CorpsBadgeItem>();
    Ref<CustomLabel> _lblName;
    Ref<CustomLabel> _lblLevel;
    Ref<CustomLabel> _lblMembers;
    Ref<CustomLabel> _lblOwner;
    Ref<CustomLabel> _lblDeclaration;
    Ref<CustomLabel> _lblState;
    Ref<Control> _rankBox;
    Ref<CustomLabel> _lblRank;
    Ref<SlicedImage> _imgSelected;
};

}
