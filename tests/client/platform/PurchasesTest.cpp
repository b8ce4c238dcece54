/*
 * Buys garnets through the desktop store and follows a receipt from payment to the verifying
 * service, the player's gold and the order report. A receipt without a usable answer stays in the
 * key-value store under "pending" and is tried again when the city is entered, so tests use
 * leave() and enterCity() as a restart. The web answer set last stays in force, which is why it is
 * changed before the step that should meet it. The later tests cover receipts of another player,
 * purchases the store still holds, and faulty price lists.
 */
#include "engine/formats/Json.h"
#include "engine/storage/KeyValueStore.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

struct PurchasesTest : OnlineWorld {
    const std::string service = "/api/vexaandroid/iosPayApp.php";

    void enterCity() {
        enter();
        PlatformManager::purchases().onCityBuilt();
        player.wait(0.3);
    }
    /// The product for 4.99 dollars: 300 garnets, and 15 on top.
    void buy(const char* answer = "OK") {
        PlatformManager::purchases().buy("2");
        // A failed ASSERT leaves only this helper, not the test that called it, so later
        // expectations may fail as a consequence.
        ASSERT_TRUE(player.waitFor("Buy the Garnets for $4.99?"));
        player.tap(answer);
        player.wait(0.5);
    }
    int gold() { return sandbox.state().get("player.gold").toInt(); }
    std::size_t reports() { return sandbox.webRequests("/order/mobileorder").size(); }
    // Reads the stored list rather than an object in memory, so it also counts what outlives a
    // leave(). Being static, it can be used in lambdas without a capture.
    static std::size_t pending() { return KeyValueStore::open("purchase")->get("pending").size(); }

    // Initialised after the OnlineWorld base is constructed and before the test body runs, so it
    // holds the gold from before any purchase.
    const int goldBefore = gold();
};

TEST_F(PurchasesTest, ABoughtProductIsVerifiedDeliveredAndReported) {
    PlatformManager::purchases().buy("2");
    ASSERT_TRUE(player.waitFor("Buy the Garnets for $4.99?"));
    player.savePicture("purchase-question");
    player.tap("OK");
    ASSERT_TRUE(waitUntil([&] { return reports() == 1; }));
    EXPECT_EQ(gold(), goldBefore + 2 * 300) << "the first recharge counts double";
    EXPECT_EQ(pending(), 0u);
    EXPECT_EQ(DataManager::userData->first_pay_flag->flag, 1) << "nobody promises that again";

    const sandbox::WebRequest report = sandbox.webRequests("/order/mobileorder").front();
    const std::string receipt = sandbox.webRequests(service).front().field("receipt");
    // The receipt is JSON whose signedData is JSON text again, hence the two parses before the
    // order id can be read.
    const Value order = json::parse(json::parse(receipt)["receipt"]["signedData"].text());
    EXPECT_EQ(report.field("transactionid"), order["orderId"].toText());
    EXPECT_EQ(report.field("money"), "4.99");
    // The report names the 300 of the price list, although 600 were credited for the first
    // recharge.
    EXPECT_EQ(report.field("gold"), "300");
    EXPECT_EQ(report.field("character"), "Marlow");

    buy();
    EXPECT_EQ(gold(), goldBefore + 3 * 300) << "the store sells a consumed product again";
}

TEST_F(PurchasesTest, NothingIsPaidWhenThePlayerCancelsOrTheStoreFails) {
    buy("Cancel");
    EXPECT_TRUE(player.sees("Payment failed! Please retry."));
    player.wait(3);
    EXPECT_FALSE(player.sees("Payment failed! Please retry.")) << "a toast goes by itself";

    system().store().setBroken(true);
    // Called directly because buy() insists on the question, while here the failure message is
    // what has to appear.
    PlatformManager::purchases().buy("2");
    player.wait(3);
    EXPECT_TRUE(player.sees("Payment failed! Please retry."));
    player.savePicture("purchase-failed");
    player.tap("OK");
    EXPECT_TRUE(sandbox.webRequests(service).empty());
    EXPECT_EQ(gold(), goldBefore);
}

TEST_F(PurchasesTest, AnUnansweredPurchaseArrivesAfterARestart) {
    // None of these is an answer, though some contain "ok" or the separator '#'. Taking one for a
    // refusal would discard a paid receipt, so each round must leave one more pending, six in the
    // end.
    const sandbox::WebReply silences[] = {{"", 0},
                                          {"", 500},
                                          {""},
                                          {"<html>Log in to the hot spot, ok?</html>"},
                                          {"Database gone"},
                                          {"Error in line #12"}};
    for (const sandbox::WebReply& silence : silences) {
        sandbox.answerWeb(service, silence);
        buy();
        EXPECT_TRUE(player.waitFor("Buy validation fails!")) << silence.body << silence.status;
        player.savePicture("purchase-not-verified");
        player.tap("OK");
    }
    EXPECT_EQ(pending(), std::size(silences));

    leave();
    // The last silence is still set, so the retry on entering fails again and must keep all six
    // receipts.
    enterCity();
    EXPECT_EQ(pending(), std::size(silences));
    EXPECT_FALSE(player.sees("Buy validation fails!")) << "a quiet try tells nothing";

    // Another player has the device meanwhile; the goods still go to who paid.
    leave();
    // Empties the record of requests, so that the count below covers just the retries made while
    // the other player is logged in.
    sandbox.forgetReceived();
    sandbox.answerWeb(service, {"ok#1"});
    sandbox.state().set("player.id", 70002);
    enterCity();
    ASSERT_TRUE(waitUntil([] { return pending() == 0; }));
    for (const sandbox::WebRequest& request : sandbox.webRequests(service))
        EXPECT_EQ(request.field("userid"), "70001");
    EXPECT_EQ(sandbox.webRequests(service).size(), std::size(silences));
    EXPECT_EQ(DataManager::userData->first_pay_flag->flag, 0) << "she has never paid";
    EXPECT_EQ(reports(), 0u) << "it would name her as the buyer";
}

TEST_F(PurchasesTest, ARemarkOfTheServiceDoesNotHideThatItAgrees) {
    sandbox.answerWeb(service, {"Notice: old certificate in line #12\nok#1"});
    buy();
    EXPECT_TRUE(waitUntil([&] { return reports() == 1; }));
    EXPECT_EQ(pending(), 0u);
}

TEST_F(PurchasesTest, ARefusalWaitsForTheBuyer) {
    sandbox.answerWeb(service, {"", 500});
    buy();
    leave();
    sandbox.answerWeb(service, {"fail#0#This receipt smells of fish."});
    sandbox.state().set("player.id", 70002);
    enterCity();
    EXPECT_FALSE(player.waitFor("This receipt smells of fish.", 2));
    // For the second player the receipt is neither shown nor restorable, yet it stays stored. Once
    // 70001 is back, the refusal is told and the receipt is dropped.
    PlatformManager::purchases().restore();
    EXPECT_TRUE(player.waitFor("There is no purchase to restore."));
    EXPECT_EQ(pending(), 1u);
    leave();
    sandbox.state().set("player.id", 70001);
    enterCity();
    EXPECT_TRUE(player.waitFor("This receipt smells of fish."));
    EXPECT_EQ(pending(), 0u);
}

TEST_F(PurchasesTest, AReceiptWaitsForThePricesWithWhichItIsReported) {
    sandbox.answerWeb(service, {"", 500});
    buy();
    leave();
    enterCity();
    // Empties the price list, so nothing is known about product 2 when the service agrees. The
    // report needs its price and has to wait for the list.
    DataManager::analysisPayXML(XmlElement::parse("<Data/>"));
    sandbox.answerWeb(service, {"ok#1"});
    // A long list takes longer than the answer to a receipt.
    const std::string filling(8 << 20, ' ');
    // The 8 << 20 spaces add 8 MiB to the answer, and the price stands in front of them, so it is
    // known only after the whole text has arrived and been parsed.
    sandbox.answerWeb("/xml/vexapay.xml",
                      {"<Data><pay pay_id='2' pay_price='4.99' pay_value='300'/>" + filling + "</Data>"});
    PlatformManager::line().enterGame(DataManager::account);
    EXPECT_TRUE(waitUntil([&] { return reports() == 1; }));
}

TEST_F(PurchasesTest, WhatTheStoreStillHoldsIsRestored) {
    // As after a crash between the payment and everything else.
    const auto owned = [](const char* product) {
        const std::string order = json::write(Value::dictionary({{"orderId", std::string("lost.") + product}}));
        KeyValueStore::open("desktopStore")
            ->set(product,
                  Value::dictionary({{"productId", product}, {"receipt", Value::dictionary({{"signedData", order}})}}));
    };
    owned("1");
    owned("2");
    PlatformManager::purchases().buy("2");
    ASSERT_TRUE(player.waitFor("Tap 'OK' to get yer Garnets."));
    player.savePicture("purchase-owned");
    player.tap("OK");
    ASSERT_TRUE(waitUntil([&] { return reports() == 2; }));
    // Product 1 is delivered first and its 60 count double as the first recharge, then product 2
    // adds a plain 300: 420 in all. The other order would give 660.
    EXPECT_EQ(gold(), goldBefore + 2 * 60 + 300);

    sandbox.answerWeb(service, {"", 500});
    buy();
    player.tap("OK");
    EXPECT_EQ(pending(), 1u);
    // A refusal is an answer too, so it clears both the receipt left pending by the 500 and the
    // one restored from the store for product 3.
    sandbox.answerWeb(service, {"fail#0#This receipt smells of fish."});
    owned("3");
    PlatformManager::purchases().restore();
    EXPECT_TRUE(player.waitFor("This receipt smells of fish."));
    EXPECT_TRUE(waitUntil([] { return pending() == 0; })) << "the server has answered both";
}

TEST_F(PurchasesTest, AFailedProductListLeavesTheShopAsItWas) {
    const std::string list = "/xml/vexapay.xml";
    ASSERT_EQ(DataManager::tables.payMap.size(), 6u);
    // An error status, a cut document and well-formed markup without products must each leave the
    // six known entries in place.
    for (const sandbox::WebReply& failure : {sandbox::WebReply{"", 500}, {"<Data><pay"}, {"<html></html>"}}) {
        sandbox.answerWeb(list, failure);
        leave();
        enter();
        EXPECT_EQ(DataManager::tables.payMap.size(), 6u) << failure.body;
    }
    // A usable list replaces the old one instead of adding to it, so six entries become one. Of
    // two entries with the same id, the later one supplies pay_value.
    sandbox.answerWeb(list, {"<Data><pay pay_id='7' pay_price='1.5'/><pay pay_id='7' pay_value='9'/></Data>"});
    leave();
    enter();
    EXPECT_EQ(DataManager::tables.payMap.size(), 1u);
    EXPECT_EQ(DataManager::getPayDataById("7")->pay_value, 9);
}

}
