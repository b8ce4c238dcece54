#pragma once

#include "platform/ReceiptVerifier.h"
#include "platform/StoreKit.h"

#include <set>

namespace game {

/// Premium currency for money. The store sells, the channel's web service checks the receipt, and the game server
/// delivers. From the store's report until the service has answered, a purchase is kept on the device, so that neither
/// a lost line nor the end of the program can lose it: it is sent again whenever the player comes to the city or back
/// to it.
///
/// A developer's build has no store, and nothing happens there.
class Purchases : public RefCounted {
public:
    Purchases();

    /// By the store's id, as the product list `DataManager::tables.payMap` has it.
    void buy(const std::string& productId);
    /// Looks for everything that was paid and did not arrive.
    void restore();
    /// The city is there and hears what purchases bring, now and whenever the player enters the game again.
    void onCityBuilt();

private:
    enum class Waiting { Shown, Hidden };

    void onEntered();
    /// Tells when the list is there, or does not come.
    void loadProducts(const Callback<>& onEnd);
    void onBought(const std::string& purchase);
    void onFailed(StoreKit::Failure failure);
    void onRestored(const std::string& report);

    void take(const std::string& purchase);
    void sendAgain();
    void verifyAll(Waiting waiting);
    void verify(const std::string& key, Waiting waiting);
    void onAnswer(const std::string& key, Waiting waiting, const ReceiptVerifier& request);
    void onNoAnswer(const std::string& key, Waiting waiting);
    static void report(const Value& purchase);

    /// Null in a developer's build.
    Ref<StoreKit> _store;
    bool _isCityThere = false;
    /// What was bought is reported with its price, which the list tells.
    bool _hasLookedForPrices = false;
    /// The kept purchases that the service is looking at.
    std::set<std::string> _underWay;
};

}
