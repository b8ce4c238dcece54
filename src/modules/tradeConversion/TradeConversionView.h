/*
 * Declares a page that keeps the points it is given and writes them out when it is next drawn, so
 * data and layout may come in either order.
 */
#pragma once

#include "modules/activities/ActivityPage.h"
#include "modules/tradeConversion/TradeConversionModel.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// What caravan points are good for, and the card that they buy.
///
/// Event: "getPointAwardRequest".
class TradeConversionView : public ActivityPage {
public:
    void setData(const Ref<TradeConversionData>& points);

protected:
    void initialize() override;
    void draw() override;

private:
    void addRules(Container& panel);
    void addReward(Container& panel);
    void openCaravans();

    // Null until `setData` brings points; `draw` then shows "?" for the amounts.
    Ref<TradeConversionData> _points;
    Ref<CustomLabel> _earning;
    Ref<CustomLabel> _trading;
    Ref<CustomLabel> _score;
    Ref<CustomLabel> _cost;
    Ref<CustomButton> _btnCaravans;
    Ref<CustomButton> _btnTrade;
};

}
