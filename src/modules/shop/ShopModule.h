#pragma once

#include "core/Module.h"
#include "modules/shop/ShopController.h"

namespace game {

/// The shop. The settings create it without showing it, since it talks to the micro-blog.
class ShopModule : public ModuleOf<ShopModel, ShopView, ShopController> {
public:
    static constexpr const char* NAME = "shop";
};

}
