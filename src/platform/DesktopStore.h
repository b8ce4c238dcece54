#pragma once

#include "platform/StoreKit.h"

namespace game {

/// A desktop has no store, so this one asks no money. Apart from that it is as strict as a real one: what was bought
/// and not consumed stays the player's, also after a restart, and is not sold twice.
class DesktopStore : public StoreKit {
public:
    void initialize(const std::string& publicKey, Listener listener) override;
    void buy(const std::string& productId) override;
    void consume(const std::string& productId, const std::string& receipt) override;
    void restore() override;

    /// For tests: nothing can be bought meanwhile.
    void setBroken(bool isBroken) { _isBroken = isBroken; }

private:
    void sell(const std::string& productId);

    Listener _listener;
    bool _isBroken = false;
};

}
