/*
 * Brings purchases from the store to the web service and keeps them until they are answered.
 * onBought and onRestored pass them to take, which files each under its digest, has the store
 * consume it and calls verify; onAnswer then settles the entry, while onNoAnswer leaves it for
 * another try. The pending list lives in the key-value store and is read anew at each step,
 * whereas _underWay lasts only as long as this object. The line and the system kit have to exist
 * before the constructor runs.
 */
#include "platform/Purchases.h"

#include "core/Edition.h"
#include "core/GameConfig.h"
#include "core/ResourceManager.h"
#include "core/WebAddress.h"
#include "data/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"
#include "engine/formats/Md5.h"
#include "engine/storage/KeyValueStore.h"
#include "platform/PlatformManager.h"
#include "platform/ServiceReply.h"
#include "ui/alerts/CustomAlert.h"
#include "ui/loading/LoadNormalBar.h"

namespace game {

namespace {

constexpr const char* pendingKey = "pending";

/// "host" and "userId" tell for whom the last purchase was begun; "pending" holds the purchases that no service has
/// answered yet: {receipt, host, userId} by a digest of the receipt.
Ref<KeyValueStore> store() {
    return KeyValueStore::open("purchase");
}

/// A copy, to be changed and stored.
Ref<Dictionary> pendingPurchases() {
    // Stays empty while nothing is stored.
    auto copy = make<Dictionary>();
    if (const Ref<Dictionary> stored{store()->get(pendingKey).asDictionary()})
        copy->fields = stored->fields;
    return copy;
}

bool isPlayerKnown() {
    return PlatformManager::channelData && DataManager::userData;
}

/// A purchase of an earlier installation has no owner: it belongs to the player who enters next.
bool hasOwner(const Value& purchase) {
    return !purchase["host"].isNull() && !purchase["userId"].isNull();
}

/// Each server numbers its players for itself.
bool isForPlayer(const Value& purchase) {
    // False while nobody plays. After that, a purchase without an owner fits any player, and one
    // with an owner needs both host and id to match.
    return isPlayerKnown() &&
           (!hasOwner(purchase) || (purchase["host"].toText() == PlatformManager::channelData->host &&
                                    purchase["userId"].toInt() == DataManager::userData->id));
}

/// The server's own news of a payment is heard only once the recharge was open.
void endFirstPay() {
    // Only 0 becomes 1; other values stay. The caller has to make sure that there is a player.
    if (const Ref<UserFirstPayRewardData>& firstPay = DataManager::userData->first_pay_flag;
        firstPay && firstPay->flag == 0)
        firstPay->flag = 1;
}

void tell(const char* textKey) {
    CustomAlert::show(text(textKey));
}

}

Purchases::Purchases() {
    // _store stays null, so buy and restore return at once. "Entered" is not heard either, so
    // sendAgain never gets past its check.
    if (GameConfig::isDebugger)
        return;
    PlatformManager::line().addEventListener("Entered", this, &Purchases::onEntered);
    _store = Ref<StoreKit>(&PlatformManager::system().store());
    _store->initialize(Edition::current().storeKey, {.onBought = {this, &Purchases::onBought},
                                                     .onFailed = {this, &Purchases::onFailed},
                                                     .onRestored = {this, &Purchases::onRestored}});
}

void Purchases::onEntered() {
    // Each entry asks the chosen server for its list again, and nothing is resent until that
    // request has ended.
    _hasLookedForPrices = false;
    loadProducts({this, [this] {
                      // Set even if no list came, so that a missing list does not hold back what
                      // was paid.
                      _hasLookedForPrices = true;
                      sendAgain();
                  }});
}

void Purchases::onCityBuilt() {
    _isCityThere = true;
    sendAgain();
}

void Purchases::sendAgain() {
    // The city and the list may come in either order: both callers try, and the later one gets
    // through.
    if (_isCityThere && _hasLookedForPrices)
        verifyAll(Waiting::Hidden);
}

void Purchases::loadProducts(const Callback<>& onEnd) {
    const auto request = make<HttpRequest>(webAddress(PlatformManager::channelData->host) + "/xml/vexapay.xml");
    const auto onList = [onEnd](HttpRequest& reply) {
        try {
            const XmlElement list = XmlElement::parse(reply.text());
            // Without products it is no list: the shop keeps what it has.
            if (!list.children("pay").empty())
                DataManager::analysisPayXML(list);
        } catch (const FormatError& error) {
            log(std::string("Product list: ") + error.what());
        }
        onEnd();
    };
    request->onComplete({this, onList});
    request->onError({this, [onEnd] { onEnd(); }});
    request->send();
}

void Purchases::buy(const std::string& productId) {
    if (!_store)
        return;
    // Shown before the store is called, because a refusal can come back within the call and hide
    // it again, as it does with DesktopStore when the product is already owned.
    LoadNormalBar::instance().show();
    _store->buy(productId);
    if (!isPlayerKnown())
        return;
    // Noted for a purchase that is reported while no player is known, such as after a restart:
    // take then falls back on these two.
    store()->set("host", PlatformManager::channelData->host);
    store()->set("userId", DataManager::userData->id);
}

void Purchases::restore() {
    if (!_store)
        return;
    // What the device keeps is sent first, so that onRestored can see in _underWay that something
    // is being checked.
    verifyAll(Waiting::Shown);
    _store->restore();
}

void Purchases::onBought(const std::string& purchase) {
    LoadNormalBar::instance().hide();
    take(purchase);
}

void Purchases::onRestored(const std::string& report) {
    LoadNormalBar::instance().hide();
    const Value purchases = json::parse(report)["purchases"];
    // An empty report from the store is no news for the player while a kept purchase is still
    // being checked.
    if (purchases.size() == 0 && _underWay.empty())
        return tell("pay_nothingToRestore");
    for (std::size_t i = 0; i < purchases.size(); ++i)
        take(json::write(purchases[i]));
}

void Purchases::onFailed(StoreKit::Failure failure) {
    LoadNormalBar::instance().hide();
    if (failure == StoreKit::Failure::Cancelled)
        return tell("pay_failed");
    const bool isOwned = failure == StoreKit::Failure::AlreadyOwned;
    // For a product that is already owned, OK asks the store for it, and it comes back through
    // onRestored.
    const auto onClose = [this, isOwned](std::uint32_t answer) {
        if (isOwned && answer == CustomAlert::OK)
            _store->restore();
    };
    CustomAlert::alert(text(isOwned ? "pay_restore" : "pay_failed"), {this, onClose});
}

// The purchase is written to the device before the store is told to consume it. If the program
// ends between the two steps, both still have it; the other way round, neither would.
void Purchases::take(const std::string& purchase) {
    const Value content = json::parse(purchase);
    // The same text reported twice gives the same key, and so one entry instead of two.
    const std::string key = md5(purchase);
    const bool isForPlayer = isPlayerKnown();
    const Ref<Dictionary> pending = pendingPurchases();
    // The owner is whoever plays now, or else the one that buy noted. If buy never noted anybody,
    // both values are null and the purchase has no owner.
    pending->set(key, Value::dictionary(
                          {{"receipt", purchase},
                           {"host", isForPlayer ? Value(PlatformManager::channelData->host) : store()->get("host")},
                           {"userId", isForPlayer ? Value(DataManager::userData->id) : store()->get("userId")}}));
    // The store keeps what the device cannot.
    if (store()->set(pendingKey, pending))
        _store->consume(content["productId"].toText(), json::write(content["receipt"]));
    verify(key, Waiting::Shown);
}

void Purchases::verifyAll(Waiting waiting) {
    // The loop runs over a copy, so answers that change the stored list do not disturb it. Hidden
    // also sends the purchases of other players, as those carry their own host and id.
    const Ref<Dictionary> pending = pendingPurchases();
    // Whoever waits, waits for purchases of his own.
    for (const auto& [key, purchase] : pending->fields)
        if (waiting == Waiting::Hidden || isForPlayer(purchase))
            verify(key.str(), waiting);
}

void Purchases::verify(const std::string& key, Waiting waiting) {
    const Value pending = store()->get(pendingKey)[key];
    const bool isOwned = hasOwner(pending);
    // Skips a purchase that is already being checked, and one without an owner while there is no
    // player to take it.
    if (_underWay.contains(key) || (!isOwned && !isPlayerKnown()))
        return;
    // A purchase begun on another server goes to that server, under its buyer's id there, whoever
    // plays now.
    const std::string host = isOwned ? pending["host"].toText() : PlatformManager::channelData->host;
    const std::string userId = isOwned ? pending["userId"].toText() : std::to_string(DataManager::userData->id);
    const std::string& receipt = pending["receipt"].text();

    const std::string service = "/api/" + Edition::current().platform + "/iosPayApp.php";
    const auto request = make<ReceiptVerifier>(webAddress(host) + service, json::parse(receipt));
    request->addField("userid", userId);
    request->addField("receipt", receipt);
    request->addField("ticket", md5(userId + Edition::current().purchaseKey));
    // The key and the way of waiting are copied, because the reply comes after this call has
    // ended.
    const auto onComplete = [=, this](HttpRequest& reply) {
        onAnswer(key, waiting, static_cast<const ReceiptVerifier&>(reply));
    };
    request->onComplete({this, onComplete});
    request->onError({this, [=, this] { onNoAnswer(key, waiting); }});
    // Entered before sending, so that the answer finds the key to erase.
    _underWay.insert(key);
    if (waiting == Waiting::Shown)
        LoadNormalBar::instance().show();
    request->send();
}

void Purchases::onAnswer(const std::string& key, Waiting waiting, const ReceiptVerifier& request) {
    // A reply without a usable part counts as silence: the purchase is kept and sent again later.
    const std::string_view reply = serviceReply(request.text(), '#');
    if (reply.empty())
        return onNoAnswer(key, waiting);
    _underWay.erase(key);
    const Ref<Dictionary> pending = pendingPurchases();
    // Judged by who plays when the answer comes, which may be somebody else than at the time of
    // sending.
    const bool isOwn = isForPlayer(pending->get(key));
    if (waiting == Waiting::Shown)
        LoadNormalBar::instance().hide();

    // "ok#1" for a new purchase, "ok#0" for a known one, "fail#0#message" for a refusal.
    const std::vector<std::string> pieces = split(reply, "#");
    const bool isRefused = pieces[0].find("ok") == std::string::npos;
    // A refusal waits for the buyer.
    if (isRefused && !isOwn)
        return;
    // Reached by an accepted purchase, whoever bought it, and by a refusal whose buyer is here to
    // read it. Neither has to be sent again.
    pending->remove(key);
    store()->set(pendingKey, pending);
    // "fail#0#Unknown receipt" shows "Unknown receipt"; with fewer than three pieces the general
    // text is shown.
    if (isRefused)
        return void(CustomAlertClassics::show(pieces.size() > 2 ? pieces[2] : text("pay_failed")));
    // The report names the buyer, and only the one who plays is known.
    if (!isOwn)
        return;
    endFirstPay();
    // "ok#1" is reported, while "ok#0" and a bare "ok" are not.
    if (pieces.size() > 1 && textToNumber(pieces[1]) == 1)
        report(request.transaction);
}

void Purchases::onNoAnswer(const std::string& key, Waiting waiting) {
    // The key is free again and the entry stays in the pending list, so the next verifyAll can
    // send it once more.
    _underWay.erase(key);
    // The player did not ask for this try, so its failure is not shown.
    if (waiting == Waiting::Hidden)
        return;
    LoadNormalBar::instance().hide();
    CustomAlert::alert(text("pay_notVerified"));
}

void Purchases::report(const Value& purchase) {
    const Edition& edition = Edition::current();
    const Ref<PayData> product = DataManager::tables.payMap.find(purchase["productId"].toText());
    const Ref<UserData> player = DataManager::userData;
    // The price comes from the product list, so a product that is not on it cannot be reported.
    if (!product || !player || edition.storeHost.empty())
        return;
    // signedData is itself JSON text and needs a parse of its own to reach the order's id.
    const std::string orderId = json::parse(purchase["receipt"]["signedData"].text())["orderId"].toText();
    const auto request = make<HttpRequest>(webAddress(edition.storeHost) + "/order/mobileorder");
    request->addField("game", edition.game);
    request->addField("account", PlatformManager::userId);
    request->addField("server", std::to_string(PlatformManager::serverId));
    request->addField("character", player->playerName);
    request->addField("money", numberToText(product->pay_price));
    request->addField("gold", std::to_string(product->pay_value));
    request->addField("transactionid", orderId);
    request->addField("level", std::to_string(player->level));
    request->addField("platform", "2");
    // No callbacks are set: a report that gets lost is not repeated, and the purchase has already
    // left the pending list.
    request->send();
}

}
