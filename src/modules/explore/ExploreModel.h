#pragma once

#include "modules/explore/ExploreRecords.h"
#include "server/ServerModel.h"

namespace game {

/// Services: "open_discovery"; "discovery_proc" hunts once and "discovery_ten_proc" ten times; "get_dis_award" with
/// {pose_id}, from 0 on, empties a box.
///
/// Events: "OpenDiscoveryReturn" when the hunt is known anew; "ShowExploreReward" with a `DisResultVO`;
/// "GetDiscoveryAwardReturn" with the number of the emptied box.
class ExploreModel : public ServerModel {
public:
    void initialize() override;
    /// Null until the server has told it.
    const Ref<DisInfoVO>& disInfoVO() const { return _disInfoVO; }

private:
    void onHunt(const Ref<DisInfoVO>& hunt);
    void onFound(const Ref<DisResultVO>& found);
    void onBoxEmptied(const Ref<DisResultVO>& found, const Value& sent);

    Ref<DisInfoVO> _disInfoVO;
};

}
