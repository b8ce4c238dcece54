/*
 * Joins the trade view to its model, with all connections made in `initialize`.
 */
#pragma once

#include "core/Controller.h"
#include "modules/trade/TradeModel.h"
#include "modules/trade/TradeView.h"

namespace game {

class TradeController : public ControllerOf<TradeView, TradeModel> {
protected:
    void initialize() override;
};

}
