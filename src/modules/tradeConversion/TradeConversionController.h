/*
 * Joins view and model of the points exchange: appearing on stage asks for the points, a click for
 * the reward, and the model's answer goes to setData().
 */
#pragma once

#include "core/Controller.h"
#include "modules/tradeConversion/TradeConversionModel.h"
#include "modules/tradeConversion/TradeConversionView.h"

namespace game {

class TradeConversionController : public ControllerOf<TradeConversionView, TradeConversionModel> {
protected:
    void initialize() override {
        forward("addedToStage", "OPEN_TRADECONVERSION");
        forward("getPointAwardRequest", "GET_POINT_AWARD");
        model()->addEventListener("openTradeConversionResult", view(), &TradeConversionView::setData);
    }
};

}
