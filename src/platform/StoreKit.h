#pragma once

#include "core/Engine.h"

namespace game {

/// The store of the device's system, which takes the player's money. It reports in its own time, also purchases that an
/// earlier run of the program began.
class StoreKit : public RefCounted {
public:
    enum class Failure { Cancelled, AlreadyOwned, Other };
    struct Listener {
        /// A purchase as JSON text: {productId, receipt: {signedData, …}}.
        Callback<const std::string&> onBought;
        Callback<Failure> onFailed;
        /// The answer to `restore` as JSON text: {purchases: […]}.
        Callback<const std::string&> onRestored;
    };
    /// The key is the one with which the store signs its receipts.
    virtual void initialize(const std::string& publicKey, Listener listener) = 0;
    virtual void buy(const std::string& productId) = 0;
    /// The goods are in good hands: the store forgets the purchase, and sells the product again.
    virtual void consume(const std::string& productId, const std::string& receipt) = 0;
    /// Asks for all purchases that were not consumed.
    virtual void restore() = 0;
};

}
