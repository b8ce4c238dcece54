#pragma once

#include "modules/tower/TowerModel.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/CustomLabel.h"
#include "ui/rewards/TapCell.h"

#include <array>

namespace game {

/// The floor to fight next, and its three leaders.
///
/// Events, bubbling: "preResetTowerFloorRequest" to begin at the bottom again, "forceUpdateDataRequest" for other
/// enemies.
class TowerFloorInfoCanvas : public Control {
public:
    explicit TowerFloorInfoCanvas(const TowerModel& model) : _model(model) { setSize(440, 272); }

    void fillEnemyCardsData(const Ref<TowerMainEnemyData>& group);
    void fillAllFloorInfoData() { invalidate(Invalid::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    const TowerModel& _model;
    const std::array<Ref<TapCardItemRenderer>, 3> _enemies = {make<TapCardItemRenderer>(), make<TapCardItemRenderer>(),
                                                              make<TapCardItemRenderer>()};
    Ref<CustomLabel> _floor;
    Ref<CustomButton> _btnReset;
};

}
