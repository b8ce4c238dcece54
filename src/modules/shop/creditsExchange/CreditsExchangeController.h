/*
 * Passes the draw's events between the view of the points machine and its model.
 */
#pragma once

#include "core/Controller.h"
#include "modules/shop/creditsExchange/CreditsExchangeView.h"

namespace game {

class CreditsExchangeController : public ControllerOf<CreditsExchangeView, CreditsExchangeModel> {
protected:
    void initialize() override;
};

}
