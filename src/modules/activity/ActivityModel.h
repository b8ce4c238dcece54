#pragma once

#include "server/MessageTypes.h"
#include "server/ServerModel.h"

namespace game {

/// Service: "exchangeActiveNum" with {activeNum}, a code for which the player gets something.
class ActivityModel : public ServerModel {
public:
    void initialize() override {
        addService("exchangeActiveNum", ActivityCmd::EXCHANGE_ACTIVENUM, &ActivityModel::onExchanged,
                   {.once = SafeToRepeat});
    }

private:
    /// The server says what it thinks of every code.
    void onExchanged(const Value& reply) { showMessage(*ActionResult::headOf(reply)); }
};

}
