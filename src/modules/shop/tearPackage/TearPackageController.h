/*
 * Joins the common pack controller to the shop's own view and model, and widens who may tear.
 */
#pragma once

#include "modules/shop/tearPackage/PackagesController.h"
#include "modules/shop/tearPackage/TearPackageModel.h"
#include "modules/shop/tearPackage/TearPackageView.h"

namespace game {

class TearPackageController : public ControllerOf<TearPackageView, TearPackageModel, PackagesController> {
protected:
    void initialize() override;
    PackagesCanvas& packages() const override { return view()->packages(); }
    // A new player, whom the base turns away, may still tear while the model's `isNewerTear` is
    // set.
    bool canTear() const override { return PackagesController::canTear() || model()->isNewerTear; }

private:
    /// The player is about to post on this service.
    void onMicroBlog(int service);
    void onRareCard(const std::string& name);
};

}
