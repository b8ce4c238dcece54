#pragma once

#include "modules/cardSet/CardSetRecords.h"
#include "ui/controls/CustomLabel.h"

namespace game {

/// Sums up a deck: its rating, how long its cards wait, and how many stars they have.
class CardSetKitDetailCanvas : public Control {
public:
    void fillData(const CardSetKitDetailData& detail);

protected:
    void initialize() override;

private:
    /// A titled panel; its corner is where the parts are measured from.
    Point addPanel(const char* title, int titleSize, double y);
    void addBars(Point corner);

    Ref<CustomLabel> _lblCardKitPowerValue;
    double _barsBottom = 0;
    std::array<Ref<Quad>, 6> _allRoundQuad;
    std::array<Ref<CustomLabel>, 6> _allQualityLabel;
};

}
