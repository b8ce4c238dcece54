#pragma once

#include "core/Module.h"
#include "modules/map/MapController.h"

namespace game {

/// The campaign: a world map of chapters, whose stages are fought for rewards and stars. It lives as long as the city.
///
/// Whoever opens it first says in `FeatureLinks` where it is to begin. "BuyOrder" on the module opens the purchase of
/// stamina alone, see `ModuleEvents`.
///
/// The new-player guide finds the view's windows by their names, `warpathWin` and `fightNpcWin`. They exist from the
/// beginning, and each is on the stage only while it can be seen.
class MapModule : public ModuleOf<MapModel, MapView, MapController> {
public:
    static constexpr const char* NAME = "map";
};

}
