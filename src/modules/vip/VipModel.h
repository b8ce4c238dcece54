#pragma once

#include "server/MessageTypes.h"
#include "server/ServerModel.h"
#include "ui/vip/VipReplyVO.h"

namespace game {

/// The player's VIP level, which two messages tell. Event: "InitView" with the `VipInfoData`.
class VipModel : public ServerModel {
public:
    explicit VipModel(MessageType message = VipCmd::VIP_INFO) : _message(message) {}
    void initialize() override {
        addService("openVip", _message, &VipModel::onOpened, {.success = Success::AnyResult});
    }

private:
    void onOpened(const Ref<VipReplyVO>& reply) {
        if (reply->vipInfo)
            dispatchEventWith("InitView", reply->vipInfo);
    }

    const MessageType _message;
};

}
