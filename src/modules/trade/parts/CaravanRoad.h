#pragma once

#include "modules/trade/TradeRecords.h"

#include <array>

namespace game {

/// The road on which the caravans travel towards a flag, and how far the next one to arrive has come.
class CaravanRoad : public Control {
public:
    static constexpr int CARAVANS = 10;

    CaravanRoad();
    void setState(Ref<TradeStateData> state);
    /// What had arrived has been taken in.
    void clearProgress() { showProgress(0); }

protected:
    void initialize() override;
    void draw() override;
    void onAddedToStage() override;
    void onRemovedFromStage() override;

private:
    /// Where everybody is at this moment.
    void update();
    void showProgress(double share);

    Ref<TradeStateData> _state;
    Ref<Image> _fill;
    std::array<Ref<Image>, CARAVANS> _caravans;
};

}
