/*
 * Passes events and purchases to the device's two tracking services, looking up for the first the
 * token that the edition has set.
 */
#include "platform/Tracking.h"

#include "core/Edition.h"
#include "platform/PlatformManager.h"

namespace game {

namespace {

/// Tokens go by an event's name, or by name and value.
std::string tokenOf(const std::string& name, const std::string& value) {
    const Value tokens(Edition::current().trackingTokens);
    // An entry is either one token for the name or a table from values to tokens.
    return tokens[name].isText() ? tokens[name].text() : tokens[name][value].text();
}

}

void Tracking::event(const std::string& name, const std::string& value) {
    const std::string token = tokenOf(name, value);
    if (!token.empty())
        PlatformManager::system().tracking().event(token);
}

void Tracking::registration() {
    event("registration");
    PlatformManager::system().tracking().registration();
}

void Tracking::purchase(const std::string& price) {
    const double amount = textToNumber(price);
    const std::string token = tokenOf("purchase", price);
    // For "4.99" that is 499 cents, rounded because the product may fall just short of 499. The
    // second service hears of the purchase without a token, too.
    if (!token.empty())
        PlatformManager::system().tracking().revenue(token, static_cast<int>(std::lround(amount * 100)));
    PlatformManager::system().tracking().purchase(amount, "USD");
}

}
