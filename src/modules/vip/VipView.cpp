/*
 * Keeps the content hidden until VIP data arrives, then shows and fills it.
 */
#include "modules/vip/VipView.h"

namespace game {

void VipView::initialize() {
    Window::initialize();
    _content->setVisible(false);
    addChild(_content);
}

void VipView::setVipData(const Ref<VipInfoData>& vipData) {
    _content->setVisible(true);
    _content->setVipData(vipData);
}

}
