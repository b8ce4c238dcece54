#pragma once

#include "server/ServerModel.h"

namespace game {

/// What the arena pays for points, and the shop that takes its medals.
class ArenaRewardModel : public ServerModel {
public:
    void initialize() override {}
};

}
