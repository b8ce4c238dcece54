#pragma once

#include "engine/lists/List.h"
#include "modules/pay/PayGoOnWin.h"
#include "modules/pay/PayMaxConfirmWin.h"
#include "modules/pay/PayVipPanel.h"
#include "ui/windows/Window.h"

namespace game {

/// The recharge: what the store sells, and how far the player is from the next VIP level.
///
/// Events: "BuyRedDiamond" when the player chooses a product, "BuyConfirmed" when he was asked whether he wants a
/// larger one, both with the product's id; "Refresh".
class PayView : public Window {
public:
    PayView() : Window("pay") {}

    void setProducts(const Ref<Collection>& products) { _products->setDataProvider(products); }
    void setVipData(const Ref<VipInfoData>& vipData) { _vipPanel->setVipData(vipData); }
    void offerLargest(const Ref<PayData>& chosen, const Ref<PayData>& largest);
    void addGoOnPayWinPopup(const Ref<VipInfoData>& vipData);

protected:
    void initialize() override;
    void onAddedToStage() override;

private:
    const Ref<PayVipPanel> _vipPanel = make<PayVipPanel>();
    const Ref<List> _products = make<List>();
    const Ref<PayGoOnWin> _goOnWin = make<PayGoOnWin>();
    const Ref<PayMaxConfirmWin> _maxConfirmWin = make<PayMaxConfirmWin>();
};

}
