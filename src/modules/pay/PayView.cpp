/*
 * Lays out the recharge window and opens its two pop-ups. The product list stands under the VIP
 * panel where the channel has VIP, and scrolls back to its top whenever the view comes on stage.
 */
#include "modules/pay/PayView.h"

#include "core/CustomPopUpManager.h"
#include "engine/lists/LinearLayout.h"
#include "modules/pay/PayItemRenderer.h"
#include "platform/PlatformManager.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

void PayView::initialize() {
    Window::initialize();
    const double left = centered(width(), _vipPanel->width());
    double top = 72;
    // Without channel data or VIP the panel is left out and the list moves up: it starts at 72
    // instead of 72 + 84 + 8 = 164. The panel's width sets the list's either way.
    if (PlatformManager::channelData && PlatformManager::channelData->isVip != 0) {
        put(*this, _vipPanel, left, top);
        top += _vipPanel->height() + 8;
    }
    _products->setLayout(make<VerticalLayout>(8));
    _products->setSelectable(false);
    _products->setCellFactory([] { return make<PayItemRenderer>(); });
    put(*this, _products, {left, top, _vipPanel->width(), height() - top - 20});
}

void PayView::onAddedToStage() {
    Window::onAddedToStage();
    _products->scrollToPosition(0, 0, 0.2);
}

void PayView::offerLargest(const Ref<PayData>& chosen, const Ref<PayData>& largest) {
    _maxConfirmWin->setProducts(chosen, largest);
    CustomPopUpManager::addDimmed(_maxConfirmWin, this);
}

void PayView::addGoOnPayWinPopup(const Ref<VipInfoData>& vipData) {
    // What it promised was for the first recharge.
    _maxConfirmWin->removeFromParent();
    // While the pop-up is open another call changes nothing, not even the data it shows.
    if (CustomPopUpManager::isPopUp(_goOnWin.get()))
        return;
    CustomPopUpManager::addDimmed(_goOnWin, this);
    _goOnWin->setVipData(vipData);
    _goOnWin->showVipReward();
}

}
