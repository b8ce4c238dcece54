/*
 * Shows rewards in the several places where a player meets them: the popup of received goods,
 * scrolling rows of awards, and the VIP views. Most checks read the texts on screen, because
 * amounts are added up, shortened or left out depending on the kind of reward. Others make sure
 * that taps and swipes are told apart, so that a popup or tip neither closes nor opens by
 * accident.
 */
#include "engine/lists/LinearLayout.h"
#include "support/SampleWorld.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/rewards/PayRewardItemItemRenderer.h"
#include "ui/rewards/ReceivedGoods.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/vip/VipProgress.h"
#include "ui/vip/VipRewardItemRender.h"

using namespace game;

namespace {

struct RewardsTest : SampleWorld {
    // The type decides what the id refers to. Kinds that are plain amounts, such as "s" and
    // "gold", are given id 0.
    static Ref<BaseAwardData> award(const char* type, int id, int num) {
        auto data = make<BaseAwardData>();
        data->type = type;
        data->id = id;
        data->num = num;
        return data;
    }
};

TEST_F(RewardsTest, ReceivedAmountsOfOneKindAreOneEntry) {
    // Starts with 100 silver, to which the award of 400 is added, giving a single entry of 500.
    // Amounts do not go into the goods list.
    ReceivedGoods received{.amounts = {.silver = 100}};
    received.add(*award("s", 0, 400));
    received.add(*award("gold", 0, 5));
    EXPECT_TRUE(received.goods.empty());
    received.goods = {DataManager::getCardByID(1), DataManager::getPetByID(1001)};
    received.show();
    player.wait(0.1);
    player.savePicture("received rewards");
    std::vector<std::string> counts;
    for (const std::string& text : player.texts())
        if (text.starts_with("×"))
            counts.push_back(text);
    // Only the two amounts carry a count, with gold before silver. The card and the pet add none.
    EXPECT_EQ(counts, (std::vector<std::string>{"×5", "×500"}));
    // Only 0.1 seconds after opening, this tap is ignored. Half a second later the same tap closes
    // the popup.
    player.tapAt(500, 700);
    EXPECT_TRUE(player.sees("You have received")) << "the second tap on the button that brought them";
    player.wait(0.5);
    player.tapAt(500, 700);
    EXPECT_FALSE(player.sees("You have received"));
}

TEST_F(RewardsTest, MoreRewardsThanFitCanBeScrolled) {
    std::vector<Value> cards;
    // Eight cards are too many for the width, and card 1 comes twice to show that duplicates are
    // allowed.
    for (const int id : {1, 2, 3, 17, 71, 72, 73, 1})
        cards.emplace_back(DataManager::getCardByID(id));
    RewardListTip::show(cards);
    player.wait(0.1);
    // A swipe across the rewards scrolls them and must not pass for the tap that closes the popup.
    player.swipe({700, 400}, {300, 400});
    EXPECT_TRUE(player.sees("You have received"));
    player.wait(2);
    player.tapAt(500, 400);
    EXPECT_FALSE(player.sees("You have received"));
}

TEST_F(RewardsTest, NothingToTellOpensNothing) {
    RewardListTip::show(std::vector<Value>{});
    // The switch is static and outlives the test, so it has to be turned on again for the tests
    // that follow.
    RewardListTip::enabled = false;
    RewardListTip::show({}, {.silver = 5});
    RewardListTip::enabled = true;
    player.wait(0.1);
    EXPECT_FALSE(player.sees("You have received"));
}

TEST_F(RewardsTest, ATapOnARewardShowsItsTipAndAScrollDoesNot) {
    const auto list = make<List>();
    list->setLayout(make<HorizontalLayout>(10));
    list->setCellFactory([] { return make<BaseAwardItemRenderer>(); });
    // Mixes many kinds, among them one that no code knows, which must not keep the rest of the row
    // from being shown.
    list->setDataProvider(make<Collection>(std::vector<Value>{
        award("card", 3, 1), award("item", 1111001, 2), award("pet", 1001, 1), award("s", 0, 1500), award("b", 0, 1000),
        award("M", 0, 30), award("star", 0, 7), award("unheard of", 0, 9), award("card", 2, 1), award("E", 0, 2000)}));
    list->setPosition(20, 200);
    list->setSize(900, 200);
    LayerManager::window()->addChild(list);
    player.wait(0.1);
    player.savePicture("table of rewards");
    // 1500 silver is shortened to x1.50k, while an amount of 1000 is written out in full.
    for (const char* text : {"x2", "x1.50k", "x1000"})
        EXPECT_TRUE(player.sees(text)) << text;

    // Hits the first entry, a card; the tap at x 186 further down hits the second, an item. The
    // taps at the corner close each tip before the next step.
    player.tapAt(72, 300);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Ability"));
    player.tapAt(5, 5);
    player.tapAt(186, 300);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Soup Pot"));
    player.tapAt(5, 5);
    // The finger lifts at the same place where the first tap opened a tip, but after moving, so
    // none may open.
    player.swipe({300, 300}, {72, 300});
    player.wait(1);
    EXPECT_FALSE(player.sees("Talent Ability"));
}

TEST_F(RewardsTest, RewardsOfVipLevelsAndTheWayThere) {
    const auto levels = make<List>();
    levels->setLayout(make<HorizontalLayout>(10));
    levels->setCellFactory([] { return make<VipRewardItemRender>(); });
    levels->setDataProvider(make<Collection>(
        std::vector<Value>{award("2", 3, 1), award("3", 1111001, 15), award("S", 1111118, 2), award("G", 0, 7)}));
    levels->setPosition(20, 200);
    levels->setSize(600, 200);
    LayerManager::window()->addChild(levels);
    const auto won = make<RoleItemData>();
    // The copy keeps the count of 5 out of the shared item table.
    won->copy(*DataManager::getItemByID(1111001));
    won->num = 5;
    const auto slots = make<List>();
    slots->setCellFactory([] { return make<PayRewardItemItemRenderer>(); });
    slots->setDataProvider(make<Collection>(std::vector<Value>{won}));
    slots->setPosition(700, 200);
    LayerManager::window()->addChild(slots);

    const auto progress = make<VipProgress>(500);
    progress->setPosition(100, 100);
    LayerManager::window()->addChild(progress);
    player.wait(0.1);
    // Before any VIP data is set, the progress view must cope without it and show no numbers.
    EXPECT_FALSE(player.sees("/"));
    const auto vip = make<VipInfoData>();
    vip->vip_lv = 3;
    vip->need_gold = 1500;
    vip->need_gold_max = 5000;
    // The values fit together: 3500 points and 1500 still needed make the goal of 5000, and the
    // text names level 3 + 1.
    vip->point = 3500;
    progress->setVipData(vip);
    player.wait(0.1);
    player.savePicture("VIP rewards");
    // The award of type "S" has the number 2 but appears as ×20k, so for this kind the text is not
    // simply the number.
    for (const char* text : {"×15", "×20k", "×7", "Recharge 1500 Garnets to be VIP4 forever", "3500 /5000"})
        EXPECT_TRUE(player.sees(text)) << text;
    EXPECT_FALSE(player.sees("×1 ")) << "cards have no count";

    const auto highest = make<VipInfoData>(*vip);
    // On the highest level there is no next goal: the maximum is 0, and a fixed sentence replaces
    // the amounts.
    highest->vip_lv = VipInfoData::MAX_LEVEL;
    highest->need_gold_max = 0;
    progress->setVipData(highest);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("You have reached the highest VIP level"));
}

}
