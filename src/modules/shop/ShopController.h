#pragma once

#include "core/Controller.h"
#include "modules/shop/ShopModel.h"
#include "modules/shop/ShopView.h"

namespace game {

/// Joins the tabs' models with their views.
class ShopController : public ControllerOf<ShopView, ShopModel> {
protected:
    void initialize() override;
};

}
