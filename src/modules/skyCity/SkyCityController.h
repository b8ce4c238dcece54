#pragma once

#include "core/Controller.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/skyCity/SkyCityModel.h"
#include "modules/skyCity/SkyCityView.h"

namespace game {

/// Shows the forces or the one under way, and leads the player into its fights and back.
class SkyCityController : public ControllerOf<SkyCityView, SkyCityModel> {
protected:
    void initialize() override;

private:
    /// An event with a force's id asks for something about this force.
    void forwardForce(const char* viewEvent, const char* service);
    void showForces(const Ref<SkyInfoData>& info);
    void showForce(const Ref<SkyForceData>& force);

    void fight(std::int32_t floor);
    void onBattleFinish(const std::string& result);
    void celebrate();
    void raid(std::int32_t force);

    const Ref<AwaitedBattle> _battle = make<AwaitedBattle>();
    /// The floor that was fought last.
    std::int32_t _cengID = 0;
};

}
