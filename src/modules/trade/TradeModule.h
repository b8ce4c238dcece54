#pragma once

#include "core/Module.h"
#include "modules/trade/TradeController.h"

namespace game {

/// The caravans, which travel for a while and come back with rewards. The module lives as long as the city, to tell
/// what the server gives meanwhile.
class TradeModule : public ModuleOf<TradeModel, TradeView, TradeController> {
public:
    static constexpr const char* NAME = "trade";
};

}
