#include "engine/lists/LinearLayout.h"
#include "support/SampleWorld.h"
#include "ui/rewards/BaseAwardItemRenderer.h"
#include "ui/rewards/RewardListTip.h"

using namespace game;

namespace {

struct RewardsTest : SampleWorld {
    static Ref<BaseAwardData> award(const char* type, int id, int num) {
        auto data = make<BaseAwardData>();
        data->type = type;
        data->id = id;
        data->num = num;
        return data;
    }
};

TEST_F(RewardsTest, ReceivedAmountsOfOneKindAreOneEntry) {
    CurrencyAmounts amounts{.silver = 100};
    EXPECT_TRUE(amounts.add(*award("s", 0, 400)));
    EXPECT_TRUE(amounts.add(*award("gold", 0, 5)));
    EXPECT_FALSE(amounts.add(*award("item", 7, 5)));
    RewardListTip::show({DataManager::getCardByID(1), DataManager::getPetByID(1001)}, amounts);
    player.wait(0.1);
    player.savePicture("received rewards");
    std::vector<std::string> counts;
    for (const std::string& text : player.texts())
        if (text.starts_with("×"))
            counts.push_back(text);
    EXPECT_EQ(counts, (std::vector<std::string>{"×5", "×500"}));
    player.tapAt(500, 700);
    EXPECT_FALSE(player.sees("You have received"));
}

TEST_F(RewardsTest, MoreRewardsThanFitCanBeScrolled) {
    std::vector<Value> cards;
    for (const int id : {1, 2, 3, 17, 71, 72, 73, 1})
        cards.emplace_back(DataManager::getCardByID(id));
    RewardListTip::show(cards);
    player.wait(0.1);
    player.swipe({700, 400}, {300, 400});
    EXPECT_TRUE(player.sees("You have received"));
    player.wait(2);
    player.tapAt(500, 400);
    EXPECT_FALSE(player.sees("You have received"));
}

TEST_F(RewardsTest, NothingToTellOpensNothing) {
    RewardListTip::show({});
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
    list->setDataProvider(make<Collection>(std::vector<Value>{
        award("card", 3, 1), award("item", 1111001, 2), award("pet", 1001, 1), award("s", 0, 1500), award("b", 0, 1000),
        award("M", 0, 30), award("star", 0, 7), award("unheard of", 0, 9), award("card", 2, 1), award("E", 0, 2000)}));
    list->setPosition(20, 200);
    list->setSize(900, 200);
    LayerManager::window()->addChild(list);
    player.wait(0.1);
    player.savePicture("table of rewards");
    for (const char* text : {"x2", "x1.50k", "x1000"})
        EXPECT_TRUE(player.sees(text)) << text;

    player.tapAt(72, 300);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Ability"));
    player.tapAt(5, 5);
    player.tapAt(186, 300);
    player.wait(0.1);
    EXPECT_TRUE(player.sees("Soup Pot"));
    player.tapAt(5, 5);
    player.swipe({300, 300}, {72, 300});
    player.wait(1);
    EXPECT_FALSE(player.sees("Talent Ability"));
}

}
