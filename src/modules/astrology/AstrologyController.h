/*
 * Ties the divination window to its model, with separate handlers for answered purchases and for
 * failed requests.
 */
#pragma once

#include "core/Controller.h"
#include "modules/astrology/AstrologyModel.h"
#include "modules/astrology/AstrologyView.h"

namespace game {

class AstrologyController : public ControllerOf<AstrologyView, AstrologyModel> {
protected:
    void initialize() override;

private:
    void onPurchase(const std::string& service);
    void onRequestFailed(const std::string& service);
};

}
