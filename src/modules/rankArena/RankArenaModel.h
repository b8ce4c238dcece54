#pragma once

#include "modules/rankArena/backup/RankArenaBackupModel.h"
#include "modules/rankArena/defence/RankArenaDefendModel.h"

namespace game {

/// The ladder with its challenges, the shop for honour, and reports of past battles.
class RankArenaModel : public ServerModel {
public:
    void initialize() override;

    const Ref<RankArenaDefendModel> defence = make<RankArenaDefendModel>();
    const Ref<RankArenaBackupModel> backup = make<RankArenaBackupModel>();
};

}
