/*
 * Checks what VIP points and levels do in the sandbox server's world. The first two tests add
 * points through the server's own function, the third writes the level straight into the state,
 * and the effects are read from stored letters, replies and pushes.
 */
#include "sandbox/messages/Vip.h"

#include "AskedWorld.h"
#include "sandbox/messages/CardDraw.h"

using namespace engine;
using namespace game;

namespace {

using VipTest = AskedWorld;

TEST_F(VipTest, EachNewLevelSendsWhatItsPageShows) {
    constexpr int silver = 2;
    constexpr int card = 8;
    // Letters from before would be counted too. As addPoints takes an increase and not a total,
    // the points already held are subtracted from the target.
    world.state.list("mail.letters").clear();
    // From the second level to the fourth.
    sandbox::vip::addPoints(world, 1980 - world.state.number("player.vip_point"));
    EXPECT_EQ(world.state.number("player.vip_lv"), 4);
    int money = 0;
    std::vector<int> cards;
    for (const Value& letter : world.state.list("mail.letters")) {
        if (letter["attachment_type"].toInt() == silver)
            money += letter["attachment_num"].toInt();
        if (letter["attachment_type"].toInt() == card)
            cards.push_back(letter["attachment_value"].toInt());
    }
    EXPECT_EQ(money, 100000 + 200000);
    EXPECT_EQ(cards, (std::vector{718, 846, 927}));
    const std::size_t letters = world.state.list("mail.letters").size();
    // The total also covers letters with other attachments, which the loop passes over.
    EXPECT_EQ(letters, 10u);
    sandbox::vip::addPoints(world, 60);
    EXPECT_EQ(world.state.list("mail.letters").size(), letters) << "each level pays once";
}

TEST_F(VipTest, ANewLevelBringsItsLuckyDrawsAtOnce) {
    const auto left = [this] { return ask(CardSetCmd::GET_LOTTERY_INFO)["gold_time"].toInt(); };
    EXPECT_EQ(left(), 5);
    world.state.set("lottery.free", 0);
    ask(CardSetCmd::BEGIN_LOTTERY);
    ask(CardSetCmd::LOTTERY_PROC, R"({"pos": 3})");
    EXPECT_EQ(left(), 4);
    // From the second level to the third.
    sandbox::vip::addPoints(world, 980 - world.state.number("player.vip_point"));
    // The level raises the reply from 4 to 5.
    EXPECT_EQ(left(), 5);
}

TEST_F(VipTest, MoreCardsCanBeBoughtAfterAVictory) {
    // Only the first pair names its type; the list's type is deduced from it, so {10, 6} can
    // follow bare.
    for (const auto& [level, draws] : {std::pair(0, 3), {10, 6}}) {
        world.state.set("player.vip_lv", level);
        sandbox::draw::mix(world, {{world.state.number("player.id"), "Marlow", 1}}, {sandbox::draw::card(17)});
        EXPECT_EQ(world.takePushes().back().value["goldTimes"].toInt(), draws);
    }
}

}
