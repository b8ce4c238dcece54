/*
 * Plays a store with an alert and a key-value store. A purchase runs from buy through the player's
 * answer to sell, which records the product and reports it; until consume deletes that record, buy
 * refuses the product and restore reports it again. Results go through the stored listener, so
 * initialize has to come first.
 */
#include "platform/DesktopStore.h"

#include "core/ResourceManager.h"
#include "data/DataManager.h"
#include "engine/formats/Json.h"
#include "engine/storage/KeyValueStore.h"
#include "ui/alerts/CustomAlert.h"

#include <chrono>

namespace game {

namespace {

/// The purchases that were not consumed, by product.
Ref<KeyValueStore> owned() {
    return KeyValueStore::open("desktopStore");
}

/// Never the same again, in no run.
std::string newOrderId() {
    return "desktop." + std::to_string(std::chrono::system_clock::now().time_since_epoch().count());
}

}

void DesktopStore::initialize(const std::string&, Listener listener) {
    _listener = std::move(listener);
}

void DesktopStore::buy(const std::string& productId) {
    log("Store: buy " + productId);
    if (_isBroken)
        return _listener.onFailed(Failure::Other);
    if (owned()->has(productId))
        return _listener.onFailed(Failure::AlreadyOwned);
    const Ref<PayData> product = DataManager::tables.payMap.find(productId);
    const auto onAnswer = [this, productId](std::uint32_t answer) {
        if (answer == CustomAlert::OK)
            sell(productId);
        else
            _listener.onFailed(Failure::Cancelled);
    };
    // A product that the price list lacks is shown by its bare id.
    CustomAlert::show(text("pay_desktop", product ? product->pay_desc : productId), true, {this, onAnswer});
}

void DesktopStore::sell(const std::string& productId) {
    const Value order = Value::dictionary({{"orderId", newOrderId()}, {"productId", productId}});
    // The order is JSON text within the receipt, so a reader has to parse it separately, as
    // Purchases::report does.
    const Value receipt = Value::dictionary({{"signedData", json::write(order)}, {"signature", ""}});
    const Value purchase = Value::dictionary({{"productId", productId}, {"receipt", receipt}});
    // Recorded before it is reported: the listener may consume the product within onBought, and a
    // later record would make it owned again.
    owned()->set(productId, purchase);
    _listener.onBought(json::write(purchase));
}

void DesktopStore::consume(const std::string& productId, const std::string&) {
    log("Store: consume " + productId);
    owned()->remove(productId);
}

void DesktopStore::restore() {
    log("Store: restore");
    const Value purchases = Value::array();
    for (const Ref<PayData>& product : DataManager::tables.payMap)
        if (owned()->has(product->pay_id))
            purchases.asArray()->items.push_back(owned()->get(product->pay_id));
    _listener.onRestored(json::write(Value::dictionary({{"purchases", purchases}})));
}

}
