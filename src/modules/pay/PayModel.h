#pragma once

#include "data/records/Economy.h"
#include "engine/lists/Collection.h"
#include "server/ServerModel.h"
#include "ui/vip/VipReplyVO.h"

namespace game {

struct PaidVO : Record {
    /// 1 when a payment is complete.
    std::int32_t type;
};
BOOST_DESCRIBE_STRUCT(PaidVO, (Record), (type))

/// Garnets for money. The device's store sells them; the server tells when they were paid for, from the first showing
/// of the recharge on.
///
/// Service: "openVipReward" asks how far the player is from the next VIP level.
///
/// Events: "InitView" when that is known anew, "finishPay" when a payment is complete.
class PayModel : public ServerModel {
public:
    void initialize() override;

    /// The products, the largest one last. The list may come late: it is looked for until it is there.
    const Ref<Collection>& payCollection() const { return _payCollection; }
    void findProducts();
    /// Null before the first reply.
    const Ref<VipInfoData>& vipData() const { return _vipData; }
    /// The player has never recharged, and is offered the largest product besides.
    bool isFirstPayDue() const { return _isFirstPayDue; }
    /// Starts the purchase of a product.
    void buy(const std::string& payId);
    /// True once after payments: the player is to be told what comes next.
    bool takeFinishedPay() { return std::exchange(_isFinishPay, false); }

private:
    void onVipInfo(const Ref<VipReplyVO>& reply);
    void onPaid(const Ref<PaidVO>& news);
    void onRefresh(const Ref<ActionResult>& news) { showMessage(*news); }
    void endFirstPay();

    const Ref<Collection> _payCollection = make<Collection>();
    Ref<VipInfoData> _vipData;
    bool _isFirstPayDue = false;
    bool _isFinishPay = false;
    /// What the purchase begun last costs; empty before there was one.
    std::string _curPayAcount;
};

}
