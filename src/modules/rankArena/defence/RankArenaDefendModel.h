#pragma once

#include "server/ServerModel.h"

namespace game {

/// What defends the player's place on the ladder: a deck of its own, and boosts that last for a time.
class RankArenaDefendModel : public ServerModel {
public:
    void initialize() override {}
};

}
