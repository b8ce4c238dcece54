#pragma once

#include "modules/shop/tearPackage/PackagesModel.h"

namespace game {

/// The packs of an event. Some give shards, and enough shards buy the event's card.
///
/// Service, besides: "undeadExchanges". Event, besides: "openTearPackageResult" when the shards are known anew.
class UndeadTearPackageModel : public PackagesModel {
public:
    UndeadTearPackageModel();
    void initialize() override;

    /// Null until the server has told them.
    const Ref<PackageShardsVO>& extListVO() const { return _extListVO; }

protected:
    void onOpened(const Ref<PackagesVO>& reply) override;
    void onTorn(int serverId, int count) override;

private:
    void onExchanged(const Ref<ActionResult>& reply);

    Ref<PackageShardsVO> _extListVO;
};

}
