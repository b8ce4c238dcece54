#pragma once

#include "modules/miner/MinerData.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "openLordMine", whose reply also comes unasked when a miner is back; "hireLord"; "getLordReward" collects
/// what he has found.
///
/// Events: "openLordMineResult" when the mine is known anew; "getLordRewardResult" with the `MinerData` from before the
/// find was collected.
class MinerModel : public ServerModel {
public:
    void initialize() override;
    /// Null until the server has told it.
    const Ref<MinerData>& minerData() const { return _minerData; }

private:
    void onMine(const Ref<MinerData>& mine);
    void onCollected(const Ref<ActionResult>& reply);

    Ref<MinerData> _minerData;
};

}
