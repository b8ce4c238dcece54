#pragma once

#include "modules/arena/rewards/ArenaRewardModel.h"
#include "ui/windows/Panel.h"

namespace game {

/// What the arena pays for the day, the week and the month. No screen shows it yet, only its test does.
class ArenaPointPopup : public Control {
public:
    explicit ArenaPointPopup(Ref<ArenaRewardModel> model);

protected:
    void initialize() override;
    void draw() override;

private:
    void showPeriod(const ArenaAwardPeriodVO& period, const char* title, const Rectangle& area);

    const Ref<ArenaRewardModel> _model;
    const Ref<Container> _periods = make<Container>();
};

}
