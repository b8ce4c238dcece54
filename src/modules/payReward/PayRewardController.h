/*
 * Turns the gift view's events into requests, and the model's news into closing it.
 */
#pragma once

#include "core/Controller.h"
#include "modules/payReward/PayRewardView.h"

namespace game {

class PayRewardController : public ControllerOf<PayRewardView, PayRewardModel> {
protected:
    void initialize() override;

private:
    void onShown();
    void onCollect();
    void onTaken();
};

}
