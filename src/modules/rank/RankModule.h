#pragma once

#include "core/Module.h"
#include "modules/rank/RankController.h"

namespace game {

/// The leaderboards. The server decides which there are and what they tell.
class RankModule : public ModuleOf<RankModel, RankView, RankController> {
public:
    static constexpr const char* NAME = "rank";
};

}
