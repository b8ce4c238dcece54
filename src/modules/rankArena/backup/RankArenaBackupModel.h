#pragma once

#include "server/ServerModel.h"

namespace game {

/// The soldiers that stand by the player's hero when he is challenged.
class RankArenaBackupModel : public ServerModel {
public:
    void initialize() override {}
};

}
