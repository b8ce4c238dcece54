/*
 * Binds model, view and controller of the shard event under the name by which it is registered.
 */
#pragma once

#include "core/Module.h"
#include "modules/undeadTearPackage/UndeadTearPackageController.h"

namespace game {

class UndeadTearPackageModule
    : public ModuleOf<UndeadTearPackageModel, UndeadTearPackageView, UndeadTearPackageController> {
public:
    static constexpr const char* NAME = "undeadTearPackage";
};

}
