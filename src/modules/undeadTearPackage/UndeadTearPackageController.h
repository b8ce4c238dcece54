/*
 * Pairs the shard page with its model and hands the page's canvas to the shared pack logic through
 * `packages`.
 */
#pragma once

#include "modules/shop/tearPackage/PackagesController.h"
#include "modules/undeadTearPackage/UndeadTearPackageModel.h"
#include "modules/undeadTearPackage/UndeadTearPackageView.h"

namespace game {

class UndeadTearPackageController
    : public ControllerOf<UndeadTearPackageView, UndeadTearPackageModel, PackagesController> {
protected:
    void initialize() override;
    PackagesCanvas& packages() const override { return view()->packages(); }
};

}
