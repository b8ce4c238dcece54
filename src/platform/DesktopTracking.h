/*
 * Writes one log line for each call, with the values it was given, and does nothing else.
 */
#pragma once

#include "platform/TrackingKit.h"

namespace game {

/// Tells the developers' log what would be reported.
class DesktopTracking : public TrackingKit {
public:
    void event(const std::string& token) override { log("Tracking: event " + token); }
    void revenue(const std::string& token, int cents) override {
        // The cents are written as a whole number: 499 stays 499 and does not become 4.99.
        log("Tracking: revenue " + token + " " + std::to_string(cents));
    }
    void registration() override { log("Tracking: registration"); }
    void purchase(double amount, const std::string& currency) override {
        log("Tracking: purchase " + numberToText(amount) + " " + currency);
    }
};

}
