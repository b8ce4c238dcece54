#pragma once

#include "data/records/Items.h"
#include "ui/controls/CustomLabel.h"
#include "ui/rewards/TapCell.h"

namespace game {

/// A card of the draw: turned over, or with what lay under it, a `LuckyCardData` or `LuckyItemData`.
class LuckyCommonItemRenderer : public TapCell<BaseCardItemRenderer> {
public:
    /// On a card that is turned over: what it costs to look. 0 takes the price off.
    void setPrice(std::int32_t garnets);

protected:
    void initialize() override;
    void commitData() override;

private:
    void showItem(const RoleItemData* item);

    Ref<Image> _ground;
    Ref<Image> _icon;
    Ref<CustomLabel> _amount;
    Ref<CustomLabel> _userName;
    const Ref<Container> _price = make<Container>();
    Ref<CustomLabel> _lblPrice;
};

}
