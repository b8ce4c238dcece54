/*
 * Joins the well's view to its model and turns the result of a wish into a tip and an effect.
 */
#pragma once

#include "core/Controller.h"
#include "modules/wishingWell/WishingWellModel.h"
#include "modules/wishingWell/WishingWellView.h"

namespace game {

class WishingWellController : public ControllerOf<WishingWellView, WishingWellModel> {
protected:
    void initialize() override;

private:
    void onWish(const Ref<WishingWellData>& brought);
};

}
