/*
 * Checks how the client fetches its card list and keeps it in step with the server, over a real
 * socket to a sandbox. Events sent to the module start the requests; listeners write what comes of
 * them into heard, and hears() waits for that text and compares it. DataManager keeps the
 * resulting collection, which tests read as text: "101:2|" stands for two copies of card 101. Much
 * of this state is global, so the fixture's destructor resets it.
 */
#include "modules/cards/CardModule.h"

#include "data/DataManager.h"
#include "platform/PlatformManager.h"
#include "sandbox/Sandbox.h"
#include "support/ClientScreen.h"
#include "support/Network.h"
#include "support/RunLoop.h"
#include "support/TemporaryDirectory.h"
#include "ui/theme/CustomMobileTheme.h"

using namespace game;

namespace {

struct CardModuleTest : ClientScreen {
    CardModuleTest() {
        files::directories().settings = device.path();
        PlatformManager::initialize();
        module = ModuleManager::registerModule<CardModule>();
        addTexts({{"comfirm", "Again"}});
        // Just 101 and 205 are known cards; 999 serves below as one that is not.
        DataManager::analysis("card", XmlElement::parse("<Data><card id='101'/><card id='205'/></Data>"));
        SocketConnection::instance().connect("127.0.0.1", server.port());
        EXPECT_TRUE(runLoopUntil([] { return SocketConnection::instance().isConnected(); }));
        module->addEventListener("InitCardComplete", EventCallback([this] { heard += "complete "; }));
        module->model()->addEventListener("UpdateCard", EventCallback([this](Event&, const Value& card) {
                                              // Null when the event carries no CardItemData, which
                                              // is noted as unknown.
                                              const auto changed = card.as<CardItemData>();
                                              heard += changed ? std::to_string(changed->id) + ' ' : "unknown ";
                                          }));
    }
    ~CardModuleTest() override {
        // The singletons outlive a test and are emptied here. Members are destroyed after this
        // body, so the sandbox and the directory still exist meanwhile.
        ModuleManager::removeAll();
        PlatformManager::reset();
        SocketManager::reset();
        SocketConnection::reset();
        DataManager::reset();
    }
    // Waits for as many characters as expected, then takes the whole text and compares it, so the
    // order of events counts. Taking it clears heard for the next call. If the wait fails, heard
    // keeps its text.
    bool hears(const std::string& expected) {
        return runLoopUntil([&] { return heard.size() >= expected.size(); }) && std::exchange(heard, {}) == expected;
    }
    // The num is the amount owned from now on, not a change: 0 removes the card.
    static Value entry(int cid, int num) { return Value::dictionary({{"cid", cid}, {"num", num}}); }
    // A result of 1 grants the list, and 0 refuses it and has the message shown.
    static Value reply(int result, std::vector<Value> cards) {
        return Value::dictionary(
            {{"actionResult", Value::dictionary({{"result", result}, {"msg", "Cards are being counted."}})},
             {"cardInfoListVO", Value::dictionary({{"listVO", Value::array(std::move(cards))}})}});
    }

    TemporaryDirectory device;
    Ref<CustomMobileTheme> theme = make<CustomMobileTheme>();
    sandbox::Sandbox server;
    Ref<CardModule> module;
    std::string heard;
};

TEST_F(CardModuleTest, ARefusedListIsAskedForAgain) {
    server.answer(CardSetCmd::INIT_CARD, reply(0, {entry(101, 1)}));
    module->dispatchEventWith("InitCard");
    ASSERT_TRUE(runLoopUntil([&] {
        player.wait(0.02);
        return player.sees("Cards are being counted.");
    }));
    // The refused reply did carry a card, but it must be neither announced nor stored.
    EXPECT_EQ(heard, "");
    EXPECT_EQ(DataManager::ownedCards.md5String(), "");

    server.answer(CardSetCmd::INIT_CARD, reply(1, {entry(101, 2)}));
    player.wait(1);
    player.tap("Again");
    EXPECT_TRUE(hears("complete "));
    EXPECT_EQ(DataManager::ownedCards.md5String(), "101:2|");
}

TEST_F(CardModuleTest, AMissingReplyIsAskedForAgainAndChangesNothingWhenItComesAfterAll) {
    server.answer(CardSetCmd::INIT_CARD, reply(0, {}));
    server.misbehave(CardSetCmd::INIT_CARD, sandbox::Fault::Late);
    module->dispatchEventWith("InitCard");
    ASSERT_TRUE(runLoopUntil([&] { return server.received(CardSetCmd::INIT_CARD).size() == 1; }));
    // The good list is set after the first request has arrived, so it is there for the repeat,
    // which comes without a tap.
    server.answer(CardSetCmd::INIT_CARD, reply(1, {entry(101, 2)}));
    player.wait(10);
    ASSERT_TRUE(hears("complete "));
    server.release();
    player.wait(0.5);
    EXPECT_EQ(DataManager::ownedCards.md5String(), "101:2|");
    EXPECT_FALSE(player.sees("Cards are being counted."));
}

TEST_F(CardModuleTest, AnEmptyListIsAReply) {
    server.answer(CardSetCmd::INIT_CARD, reply(1, {}));
    module->dispatchEventWith("InitCard");
    ASSERT_TRUE(hears("complete "));
    // Gives a needless repeat the time to show itself.
    player.wait(20);
    EXPECT_EQ(server.received(CardSetCmd::INIT_CARD).size(), 1u);
}

TEST_F(CardModuleTest, NewsOfCardsArePassedOn) {
    server.push(CardPushCmd::UPDATE_CARD, entry(205, 3));
    EXPECT_TRUE(hears("205 "));
    // 205 falls from three to none, 999 has no card data, and 101 is new. The events keep the
    // order of the array.
    module->dispatchEventWith("UpdateCardInfo", Value::array({entry(205, 0), entry(999, 1), entry(101, 1)}));
    EXPECT_TRUE(hears("205 unknown 101 "));
    EXPECT_EQ(DataManager::ownedCards.md5String(), "101:1|");
}

TEST_F(CardModuleTest, CardsThatCameWhileTheLineWasLostAreThereAfterIt) {
    PlatformManager::channelData = make<ChannelData>();
    server.answer(CardSetCmd::INIT_CARD, reply(1, {entry(101, 2)}));
    module->dispatchEventWith("InitCard");
    ASSERT_TRUE(hears("complete "));
    server.answer(CardSetCmd::INIT_CARD, reply(1, {entry(101, 3), entry(205, 1)}));
    PlatformManager::line().dispatchEventWith("Entered");
    // Entering again makes the client fetch the list, and the differences are announced: 101 grows
    // from two to three, and 205 is new.
    EXPECT_TRUE(hears("101 205 "));
    EXPECT_EQ(DataManager::ownedCards.md5String(), "101:3|205:1|");
    server.answer(CardSetCmd::INIT_CARD, reply(1, {entry(205, 1)}));
    PlatformManager::line().dispatchEventWith("Entered");
    // 205 has not changed and stays unmentioned. 101 is missing from the list, so it is removed
    // and announced.
    EXPECT_TRUE(hears("101 "));
    EXPECT_EQ(DataManager::ownedCards.md5String(), "205:1|");
}

TEST_F(CardModuleTest, ARecountThatFailsIsAskedForAgain) {
    PlatformManager::channelData = make<ChannelData>();
    player.beforeFrame = letNetworkCatchUp;
    server.answer(CardSetCmd::INIT_CARD, reply(1, {}));
    module->dispatchEventWith("InitCard");
    ASSERT_TRUE(hears("complete "));
    int copies = 0;
    for (const sandbox::Fault fault : {sandbox::Fault::Refuse, sandbox::Fault::Status, sandbox::Fault::Silent}) {
        server.forgetReceived();
        // The amount grows with the round (1, 2, 3), so a list kept from the round before cannot
        // pass for the new one.
        server.answer(CardSetCmd::INIT_CARD, reply(1, {entry(205, ++copies)}));
        server.misbehave(CardSetCmd::INIT_CARD, fault);
        PlatformManager::line().dispatchEventWith("Entered");
        player.wait(30);
        EXPECT_EQ(DataManager::ownedCards.md5String(), "205:" + std::to_string(copies) + '|');
        // One request meets the fault, and one repeat gets the list.
        EXPECT_EQ(server.received(CardSetCmd::INIT_CARD).size(), 2u) << "until there is a list, and no longer";
    }
}

}
