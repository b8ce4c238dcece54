#pragma once

#include "core/Module.h"
#include "modules/tradeConversion/TradeConversionController.h"

namespace game {

/// A page of the activities hub on which caravan points are traded for a card.
class TradeConversionModule : public ModuleOf<TradeConversionModel, TradeConversionView, TradeConversionController> {
public:
    static constexpr const char* NAME = "tradeConversion";
};

}
