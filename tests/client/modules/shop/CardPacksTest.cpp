/*
 * Follows card packs from the price button to the cards: single packs, ten at once, and those of
 * an event with shards. A purchase is a message to the sandboxed server, whose answer brings the
 * cards, while the reveal runs on its own time; the tests interrupt, delay or spoil either of
 * them. Cards that the player did not see revealed must turn up in a list of what was received,
 * which is shared and not part of the shop. Garnets and silver are kept by both client and server,
 * so tests choose which side they read or change.
 */
#include "core/SharedObjects.h"
#include "data/ModuleEvents.h"
#include "modules/cards/CardModule.h"
#include "modules/setting/SettingModule.h"
#include "modules/shop/ShopModule.h"
#include "modules/undeadTearPackage/UndeadTearPackageModule.h"
#include "support/OnlineWorld.h"
#include "ui/rewards/RewardListTip.h"

using namespace game;
using sandbox::Fault;

namespace {

/// A player before the shop's packs. He has torn two of the three.
struct CardPacksTest : OnlineWorld {
    CardPacksTest() {
        loadAtlases({"modulesUI2", "modulesUI3", "modulesUI5", "effect"});
        ModuleManager::registerModule<CardModule>();
    }
    void open() {
        shop = ModuleManager::openByClass<ShopModule>(false);
        player.wait(0.5);
    }
    /// Whoever turns away before he has seen his cards is told of them.
    void readReceived() {
        EXPECT_TRUE(player.sees("You have received"));
        player.wait(0.6);
        player.tapAt(5, 5);
        EXPECT_FALSE(player.sees("You have received"));
    }
    /// The cards in the list of what was received.
    static std::string received() {
        std::string ids;
        for (const Ref<DisplayObject>& part : SharedObjects::get<RewardListTip>().children())
            if (const auto* const list = dynamic_cast<List*>(part.get()))
                for (const Value& entry : list->dataProvider()->items())
                    if (const Ref<CardData> card = entry.as<CardData>())
                        ids += std::to_string(card->id) + ' ';
        return ids;
    }
    const TearPackageModel& model() { return *static_cast<ShopModel*>(shop->model())->tearPackageModel; }
    /// The cell's button reads its price.
    int owned(const char* what) { return sandbox.state().get(what).toInt(); }
    // Each string is one pack, with the ids of its cards separated by commas.
    static Value packs(std::initializer_list<const char*> cards) {
        std::vector<Value> list;
        for (const char* const pack : cards)
            list.push_back(Value::dictionary({{"str", pack}}));
        return Value::array(list);
    }
    /// Of the cards that are dealt.
    std::string stars(const PackagesModel& packages) {
        std::string stars;
        for (const Value& card : packages.allTearTenCardItemCollection()->items())
            stars += std::to_string(card.as<CardData>()->lv);
        return stars;
    }

    ShopModule* shop = nullptr;
};

TEST_F(CardPacksTest, APackIsTornAndItsCardsFlyIn) {
    open();
    player.savePicture("shop-packs");
    ASSERT_EQ(model().packageItem().size(), 3u);
    EXPECT_TRUE(player.sees("46.4")) << "the first one is cheaper";
    EXPECT_FALSE(player.sees("990")) << "nobody buys ten of what he has never torn";

    const int silver = owned("player.silver");
    const int garnets = owned("player.gold");
    // The second tap comes before any answer can, and must not buy another pack.
    player.tap("5000");
    player.tap("5000");
    player.wait(0.3);
    EXPECT_EQ(last(CardSetCmd::TEAR_PACKAGE)["p_id"], Value(2));
    EXPECT_EQ(owned("player.silver"), silver - 5000) << "one press pays once";
    player.wait(1);
    player.savePicture("shop-tearing");
    player.wait(2.2);
    player.savePicture("shop-torn");
    EXPECT_TRUE(isEnabled("Return"));

    // The offer to show a card off depends on what was torn, so it is closed if it came; it would
    // cover the buttons.
    player.wait(1);
    if (player.sees("Show it off"))
        player.tap("Cancel");
    player.tap("gold");
    EXPECT_FALSE(isEnabled("Return"));
    player.wait(0.3);
    // 58 garnets are gone, not the 46.4 that the cell named at first.
    EXPECT_EQ(owned("player.gold"), garnets - 58) << "the cheaper one was the first";
    // Who leaves in the middle finds the packs again.
    shop->view()->dispatchEventWith("Close");
    readReceived();
    player.wait(3);
    open();
    EXPECT_TRUE(player.sees("5000"));
    EXPECT_FALSE(player.sees("46.4"));
}

TEST_F(CardPacksTest, TenPacksAreDealtInTheOrderThatTheServerWants) {
    open();
    const int garnets = owned("player.gold");
    player.tap("540");
    player.wait(0.4);
    player.savePicture("shop-ten-fan");
    EXPECT_TRUE(player.sees("You have received"));
    EXPECT_EQ(owned("player.gold"), garnets - 540);
    player.wait(1.5);
    player.savePicture("shop-ten-tearing");
    EXPECT_FALSE(player.sees("You have received"));
    player.wait(4);
    player.savePicture("shop-ten-torn");
    // Three cards from each of the ten packs.
    EXPECT_EQ(stars(model()).size(), 30u);

    struct Case {
        int type;
        const char* stars;
    };
    // 1030 has six stars, 31 five, 27 four, 3 three, 2 and 71 two.
    for (const Case& each : {Case{3, "543622"}, Case{2, "654322"}, Case{0, "654322"}, Case{1, "223456"}}) {
        sandbox.answer(CardSetCmd::TEAR_TEN_PACKAGE,
                       Value::dictionary({{"actionResult", sandbox::head(2)},
                                          {"type", each.type},
                                          {"cardStrInfoVO", packs({"31,3,27", "1030,2,71"})}}));
        // The offer from the round before would be in the way of the next purchase.
        if (player.sees("Cancel"))
            player.tap("Cancel");
        player.tap("Buy 10x again");
        player.wait(4.5);
        EXPECT_EQ(stars(model()), each.stars) << each.type;
        EXPECT_TRUE(player.waitFor("Show it off", 2)) << "a rare card is worth telling";
    }
}

TEST_F(CardPacksTest, WhateverGoesWrongThePlayerCanBuyAgain) {
    open();
    struct Case {
        Fault fault;
        double seconds;
    };
    // The price button must work again after each failure, which the next round then uses.
    for (const Case& each : {Case{Fault::Refuse, 2.5}, Case{Fault::Status, 2.5}, Case{Fault::Silent, 21}}) {
        sandbox.misbehave(CardSetCmd::TEAR_PACKAGE, each.fault);
        player.tap("5000");
        player.wait(each.seconds);
        EXPECT_TRUE(isEnabled("5000"));
    }
    sandbox.answer(CardSetCmd::TEAR_PACKAGE, Value::dictionary({{"actionResult", sandbox::head(1)}}));
    player.tap("5000");
    player.wait(0.5);
    EXPECT_TRUE(isEnabled("5000")) << "a pack without cards is none";

    sandbox.misbehave(CardSetCmd::TEAR_TEN_PACKAGE, Fault::Refuse);
    player.tap("540");
    player.wait(0.5);
    EXPECT_TRUE(isEnabled("540")) << "nothing is torn that was not sold";
    player.wait(3);
    // The reveal of ten packs begins before their cards are known. When it gets to them and the
    // answer is still held back, the player sees that the game is waiting.
    sandbox.misbehave(CardSetCmd::TEAR_TEN_PACKAGE, Fault::Late);
    player.tap("540");
    player.wait(5);
    EXPECT_TRUE(player.sees("Connecting")) << "the packs are torn, and their cards on the way";
    sandbox.release();
    player.wait(3);
    if (player.sees("Cancel"))
        player.tap("Cancel");
    // One garnet short of the price of 540, and set on the client alone. The client has to refuse
    // by itself: the number of messages stays the same and the packs are shown again.
    DataManager::userData->updateValue("gold", 539);
    const std::size_t before = asked(CardSetCmd::TEAR_TEN_PACKAGE);
    player.tap("Buy 10x again");
    EXPECT_TRUE(player.waitFor("Insufficient Garnets", 1));
    EXPECT_TRUE(player.sees("5000"));
    EXPECT_EQ(asked(CardSetCmd::TEAR_TEN_PACKAGE), before);
}

TEST_F(CardPacksTest, LeavingEndsWhatIsUnderWay) {
    open();
    // With a single card the reveal is over sooner, so "Return" works after 2.6 seconds.
    sandbox.answer(CardSetCmd::TEAR_PACKAGE,
                   Value::dictionary({{"actionResult", sandbox::head(1)}, {"cardStrInfoVO", "1030"}}));
    player.tap("5000");
    player.wait(2.6);
    EXPECT_TRUE(isEnabled("Return")) << "a reveal ends with its last card";
    player.tap("Items");
    player.wait(3);
    EXPECT_FALSE(player.sees("Show it off"));
    EXPECT_FALSE(player.sees("You have received")) << "he has seen them";
    player.tap("Packs");
    player.wait(0.5);
    // The shop is left before the answer comes. The cards belong to the player all the same, so he
    // is told of them in the list, but no reveal may start.
    sandbox.misbehave(CardSetCmd::TEAR_PACKAGE, Fault::Late);
    player.tap("5000");
    player.wait(0.3);
    ModuleManager::closeAllModule();
    sandbox.release();
    player.wait(0.3);
    readReceived();
    player.wait(4);
    EXPECT_FALSE(player.sees("Show it off"));

    // Ten packs, and back before they are torn.
    open();
    player.tap("540");
    player.wait(2);
    player.tap("Return");
    readReceived();
}

TEST_F(CardPacksTest, WhatArrivesTogetherIsAllSeen) {
    sandbox.answer(CardSetCmd::TEAR_PACKAGE,
                   Value::dictionary({{"actionResult", sandbox::head(1)}, {"cardStrInfoVO", "3"}}));
    sandbox.answer(CardSetCmd::TEAR_TEN_PACKAGE,
                   Value::dictionary({{"actionResult", sandbox::head(2)}, {"cardStrInfoVO", packs({"2", "71"})}}));
    // In the first round both answers arrive after the player has left, and one list must hold the
    // cards of both. In the second he is there: the ten packs are answered at once, and the late
    // single pack interrupts their reveal.
    for (const bool isThere : {false, true}) {
        open();
        sandbox.misbehave(CardSetCmd::TEAR_PACKAGE, Fault::Late);
        player.tap("5000");
        player.wait(0.3);
        ModuleManager::closeAllModule();
        open();
        if (!isThere)
            sandbox.misbehave(CardSetCmd::TEAR_TEN_PACKAGE, Fault::Late);
        player.tap("540");
        player.wait(0.3);
        if (!isThere)
            ModuleManager::closeAllModule();
        sandbox.release();
        player.wait(0.3);
        if (isThere) {
            // The list that came with the ten packs is closed, so what is read below is a new one.
            // It holds 2 and 71, which were never revealed; card 3 was.
            RewardListTip::close();
            // The single pack takes the place of the others.
            player.wait(3);
        }
        player.savePicture(isThere ? "shop-interrupted" : "shop-all-received");
        EXPECT_EQ(received(), isThere ? "2 71 " : "3 2 71 ");
        readReceived();
    }
}

TEST_F(CardPacksTest, NewPlayersWaitForTheGuide) {
    // Set on both sides, so that neither the client nor an update from the server makes him an
    // experienced player again.
    DataManager::userData->is_newer = 0;
    sandbox.state().set("player.is_newer", 0);
    open();
    EXPECT_FALSE(player.sees("46.4"));
    player.tap("2000");
    EXPECT_TRUE(player.waitFor("Clear Ch. I first", 1));
    EXPECT_EQ(asked(CardSetCmd::TEAR_PACKAGE), 0u);
    player.wait(3);
    // Once this flag is set the same button buys, and the reveal is over after 1.4 seconds.
    static_cast<ShopModel*>(shop->model())->tearPackageModel->isNewerTear = true;
    player.tap("2000");
    player.wait(1.4);
    EXPECT_EQ(asked(CardSetCmd::TEAR_PACKAGE), 1u);
    EXPECT_TRUE(isEnabled("Return")) << "the cards come at once";
}

TEST_F(CardPacksTest, CardsArePostedOnceTheAccountIsBound) {
    PlatformManager::channelData->isweibo = 1;
    ModuleManager::registerModule("chat");
    open();
    player.tap("5000");
    player.wait(4.8);
    if (player.sees("Cancel"))
        player.tap("Cancel");
    player.tap("microBlog");
    player.wait(0.5);
    ASSERT_EQ(pages.size(), 1u) << "an unbound account is bound on a page";
    EXPECT_FALSE(player.sees("Abandon"));
    // The news that the account is bound must open the dialog that was held back. Leaving it with
    // "Abandon" also uses up the chance to share these cards.
    ModuleEvents::MICRO_BLOG_BOUND.send(1);
    player.wait(0.3);
    player.savePicture("shop-micro-blog");
    EXPECT_TRUE(player.sees("Abandon"));
    player.tap("Abandon");
    player.tap("microBlog");
    EXPECT_TRUE(player.waitFor("Can't share again!", 1));

    // Now the server knows the account as bound, so a request to share leads to the dialog without
    // a page, and sharing pays 500 silver.
    sandbox.state().set("micro_blog", 1);
    ModuleEvents::SHARE_MICRO_BLOG.send(Value::dictionary({{"stype", 1}, {"content", ""}}));
    player.wait(3);
    const int silver = owned("player.silver");
    player.tap("Share");
    player.wait(0.3);
    EXPECT_EQ(last(WeiboCmd::WEIBO_SHARE)["stype"], Value(1));
    EXPECT_EQ(owned("player.silver"), silver + 500);
    EXPECT_FALSE(player.sees("Abandon"));
}

TEST_F(CardPacksTest, SettingsLearnThatAnAccountIsBound) {
    sandbox.state().set("micro_blog", 1);
    ModuleManager::openByClass<SettingModule>();
    // The shop is registered without being opened, so it has to hear the event in the background
    // while the settings are on the screen.
    ModuleManager::registerModule<ShopModule>();
    player.wait(0.3);
    ModuleEvents::SHARE_MICRO_BLOG.send(Value::dictionary({{"stype", 1}, {"content", ""}}));
    player.wait(0.5);
    EXPECT_EQ(DataManager::settingData->isBindingMicroBlog, 1);
    // The value is stored, so it is put back for whatever runs next.
    DataManager::settingData->store("isBindingMicroBlog", 0);
}

TEST_F(CardPacksTest, AnEventHasPacksAndShardsOfItsOwn) {
    // Made by hand and not by the module manager, so the test itself must initialise it, put its
    // view on the stage and finally remove and dispose of it.
    const auto event = make<UndeadTearPackageModule>();
    event->initialize();
    LayerManager::window()->addChild(event->view());
    const auto about = make<ActivityListData>();
    about->time_str = "Dec 21 - Dec 27";
    static_cast<UndeadTearPackageView*>(event->view())->setSelectedData(about);
    player.wait(0.5);
    player.savePicture("event-packs");
    EXPECT_TRUE(player.sees("You have 28 shards"));
    player.tap("Exchange");
    EXPECT_TRUE(player.waitFor("Insufficient Shards!", 1));
    player.wait(3);
    player.tap("58");
    player.wait(0.3);
    EXPECT_EQ(last(CardSetCmd::UNDEAD_TEAR_PACKAGE)["p_id"], Value(1));
    player.wait(4);
    player.savePicture("event-torn");
    player.wait(1);
    if (player.sees("Cancel"))
        player.tap("Cancel");
    player.tap("Return");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("You have 28 shards")) << "only the best pack gives one";
    // Raised on both sides: the client checks its own number before it asks, and the server takes
    // the price of 890 from its own.
    DataManager::userData->updateValue("gold", 5000);
    sandbox.state().set("player.gold", 5000);
    player.tap("890");
    player.wait(0.3);
    EXPECT_EQ(last(CardSetCmd::UNDEAD_TEAR_TEN_PACKAGE)["p_id"], Value(2));
    // What comes with them lies over the packs until they tear.
    player.wait(2);
    player.tap("Return");
    readReceived();
    // Ten of the best pack give one shard each, so 28 become 38. An exchange takes 30 and leaves
    // 8.
    EXPECT_TRUE(player.sees("You have 38 shards"));
    player.wait(2);
    player.tap("Exchange");
    player.wait(0.4);
    player.savePicture("event-exchange");
    EXPECT_TRUE(player.sees("You have received"));
    EXPECT_TRUE(player.sees("You have 8 shards"));
    readReceived();

    // Nobody hears of the next exchange, but the shards tell.
    sandbox.state().set("packs.shards.cur_num", 38);
    event->model()->request("openTearPackage");
    player.wait(0.3);
    // The answer is never released. After 21 seconds the page must have learned of the exchange
    // from the number of shards, 8 again, and let the player press the button anew.
    sandbox.misbehave(CardSetCmd::UNDEAD_EXCHANGES, Fault::Late);
    player.tap("Exchange");
    player.wait(21);
    EXPECT_TRUE(player.sees("You have 8 shards"));
    EXPECT_TRUE(isEnabled("Exchange"));
    event->view()->removeFromParent();
    event->dispose();
}

}
