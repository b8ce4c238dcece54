#pragma once

#include "core/Controller.h"
#include "modules/battle/AwaitedBattle.h"
#include "modules/onlineActivity/OnlineActivityModel.h"
#include "modules/onlineActivity/OnlineActivityView.h"

namespace game {

/// Shows the race while there is one and the notice otherwise, and leads a digging player into an ambush and back.
class OnlineActivityController : public ControllerOf<OnlineActivityView, OnlineActivityModel> {
protected:
    void initialize() override;

private:
    /// Asks for what there is to see now.
    void openWay();
    void onFlag();
    void dig();
    /// The dig has cost an attempt all the same.
    void onCancelled();
    void lookAgain();

    std::int32_t _oldOnlineActFlag = 0;
    /// The server may send one while the player digs.
    const Ref<AwaitedBattle> _ambush = make<AwaitedBattle>();
};

}
