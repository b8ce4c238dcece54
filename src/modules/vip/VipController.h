/*
 * Asks for the VIP data each time the view enters the stage, and passes the model's "InitView"
 * data straight to the view.
 */
#pragma once

#include "core/Controller.h"
#include "modules/vip/VipModel.h"
#include "modules/vip/VipView.h"

namespace game {

class VipController : public ControllerOf<VipView, VipModel> {
protected:
    void initialize() override {
        forward("addedToStage", "openVip");
        model()->addEventListener("InitView", view(), &VipView::setVipData);
    }
};

}
