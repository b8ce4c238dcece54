#pragma once

#include "modules/levyActivity/LevyActivityRecords.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "openLevyActivity"; "openCollPackage" opens all packs that the player has.
///
/// Events: "openLevyActivityResult" with a `LevyRaceVO`.
class LevyActivityModel : public ServerModel {
public:
    void initialize() override;

private:
    void onRace(const Ref<LevyRaceVO>& race);
    void onPacks(const Ref<LevyPacksVO>& packs);
};

}
