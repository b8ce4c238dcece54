/*
 * Runs the store's side of a recharge: it hands out the product table, checks a purchase against
 * it and credits the player. checkReceipt goes from signature to receipt to order to product, and
 * only then calls deliver. Delivered order ids stay in the state's "orders" list, which is how a
 * repeated receipt is recognised.
 */
#include "engine/formats/FormatError.h"
#include "engine/formats/Json.h"
#include "engine/formats/Md5.h"
#include "engine/formats/Xml.h"
#include "engine/storage/Files.h"
#include "sandbox/messages/Vip.h"
#include "sandbox/web/Web.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// Without the file the table is empty but still well-formed, so the store simply sells nothing.
std::string productTable(const World& world) {
    return files::read(world.application / "assets/dataXML/pay.xml").value_or("<Data/>");
}

WebReply products(World& world, const WebRequest&) {
    return {productTable(world), 200, "text/xml"};
}

/// The first recharge counts double. "pay_give" is no part of it: the client never tells of it, and a purchase should
/// bring what it promises.
void deliver(World& world, const XmlElement& product) {
    const int bought = product.wholeInt("pay_value");
    const bool isFirst = world.state.number("player.first_pay_flag.flag") == 0;
    world.state.add("player.gold", bought * (isFirst ? 2 : 1));
    if (isFirst)
        world.state.set("player.first_pay_flag.flag", 1);
    // Points follow the plain value even when the gold is doubled: a first purchase of 60 brings
    // 120 gold and 60 points.
    vip::addPoints(world, bought);
    world.push(PayCmd::FINISH_PAY, Value::dictionary({{"type", 1}}));
}

/// Takes any receipt that is signed for the player, and each order once.
WebReply checkReceipt(World& world, const WebRequest& request) {
    const std::string player = request.field("userid");
    if (request.field("ticket") != md5(player + world.state.get("keys.purchase").text()) ||
        player != world.state.get("player.id").toText())
        return {"fail#0#This purchase belongs to somebody else."};
    Value purchase;
    Value order;
    try {
        purchase = json::parse(request.field("receipt"));
        // JSON within JSON: signedData is a text that has to be parsed again to reach the order's
        // id.
        order = json::parse(purchase["receipt"]["signedData"].text())["orderId"];
    } catch (const FormatError&) {
        return {"fail#0#This receipt cannot be read."};
    }
    std::vector<Value>& delivered = world.state.list("orders");
    // Asked before the product is looked up, so a known order is confirmed even if its product has
    // left the table. "ok#0" means nothing new was delivered, "ok#1" that it was.
    if (std::ranges::find(delivered, order.toText(), &Value::toText) != delivered.end())
        return {"ok#0"};
    // A receipt without an order id matches no product here and ends in the last reply, since it
    // could not be told from a repeated one.
    for (const XmlElement& product : XmlElement::parse(productTable(world)).children("pay"))
        if (!order.isNull() && product.attribute("pay_id") == purchase["productId"].toText()) {
            delivered.emplace_back(order.toText());
            deliver(world, product);
            return {"ok#1"};
        }
    return {"fail#0#The store does not sell this."};
}

WebReply takeReport(World&, const WebRequest&) {
    return {"ok"};
}

}

const std::vector<WebService> storeServices = {
    {"/xml/*pay.xml", products}, {"/api/*/iosPayApp.php", checkReceipt}, {"/order/mobileorder", takeReport}};

}
