#pragma once

#include "ui/controls/CustomButton.h"
#include "ui/rewards/TapCell.h"
#include "ui/shop/TowerShopItemData.h"
#include "ui/windows/Panel.h"

namespace game {

/// An offer in a shop: picture, name and a button with the price. A tap on the picture shows its tip.
///
/// Event: "confirmBuyItem", bubbling, with the record {item_id, shop_type, need_money, name}, when the player wants to
/// buy.
class ShopItemRenderer : public BaseListItemRenderer {
public:
    ShopItemRenderer();

    CustomButton* btnGoodsBuy() const { return _btnGoodsBuy.get(); }
    Ref<TowerShopItemData> dataVO() const { return data().as<TowerShopItemData>(); }

protected:
    void initialize() override;
    void commitData() override;
    virtual void confirmBuyItemHandler();

    Ref<Canvas> _casMain;
    Ref<Container> _ftcCardItem;
    Ref<Image> _imgGrayBg;
    Ref<Image> _imgBg;
    Ref<TapCardItemRenderer> _cardItemRenderer;
    Ref<TapItemItemRenderer> _equipItemRenderer;
    Ref<TapPetItemRenderer> _petItemRenderer;
    Ref<CustomLabel> _clGoodsName;
    /// For shops that show the price beside the button.
    Ref<CustomLabel> _clGoodsCost;
    Ref<CustomLabel> _lblNeedLv;
    Ref<CustomButton> _btnGoodsBuy;

private:
    void addPictures();
    void showTip();
};

}
