/*
 * Tests the ranked ladder from both sides: the player challenges others, and visitors attack the
 * deck that he leaves for his defence. A place is a number in which 1 is best, and a challenge
 * that is won exchanges places. The ladder is asked for anew after every change, and earlier
 * places are remembered for comparison with the battle reports. Time is passed by heartbeats or by
 * moving the stored days, and the last tests turn to the defence deck, its backup soldiers and its
 * boosts.
 */
#include "AskedWorld.h"
#include "sandbox/battle/Match.h"

#include <set>

using namespace engine;
using namespace game;

namespace {

struct RankedArenaTest : AskedWorld {
    Value ladder() { return ask(RankArenaCmd::LOAD_DEFIANT); }
    int rank() { return ladder()["athleticsVO"]["order_num"].toInt(); }
    /// Somebody whom the ladder offers, so many places above the player's row.
    Value rivalAbove(int rows) {
        // Held in a variable, as the iterator below points into its list.
        const Value offered = ladder()["defianterInfoVO"];
        const auto isPlayer = [this](const Value& row) { return row["userid"] == world.state.get("player.id"); };
        const auto own = std::ranges::find_if(offered.asArray()->items, isPlayer);
        return *(own - rows);
    }
    static std::string against(const Value& rival) { return R"({"defense_userid": )" + rival["userid"].toText() + '}'; }
    // Counts what came with the last request, or what a test has fetched itself.
    int count(MessageType type) const {
        return static_cast<int>(std::ranges::count(pushes, type, &sandbox::Message::type));
    }
    /// A quarter of an hour in the city.
    void waitForVisitors() {
        // A quarter of an hour is 900 seconds, so each of the 180 heartbeats stands for 5.
        for (int i = 0; i < 180; ++i)
            ask(LoginCmd::HEARTBEAT);
    }
};

TEST_F(RankedArenaTest, WhoWinsAChallengeTakesTheOthersPlace) {
    const int before = rank();
    // Taken before the fight, since the places in it are compared with those afterwards.
    const Value rival = rivalAbove(1);
    EXPECT_NE(ask(RankArenaCmd::ATHLETICS_FIGHT_NOTICE, against(rival))["result"].toInt(), 0);
    const Value strongest = ladder()["topInfoVO"][0];
    EXPECT_EQ(strongest["top_flag"].toInt(), 1);
    // A challenge to the strongest is answered with 0 and a question that names him, while the
    // rival one row above can be challenged without one.
    const Value question = ask(RankArenaCmd::ATHLETICS_FIGHT_NOTICE, against(strongest));
    EXPECT_EQ(question["result"].toInt(), 0);
    EXPECT_NE(question["msg"].text().find(strongest["nickname"].text()), std::string_view::npos);

    const int used = ladder()["athleticsVO"]["cur_fight_count"].toInt();
    const int honour = world.state.get("player.sum_score").toInt();
    world.state.set("player.hp", 9000);
    EXPECT_EQ(ask(RankArenaCmd::ATHLETICS_FIGHT, against(rival))["result"].toInt(), 1);
    EXPECT_EQ(count(BattlePushCmd::BATTLE_INIT), 1);
    // The client reports that it has loaded and keeps its hand before the fight is decided.
    ask(BattleCmd::LOAD_END);
    ask(BattleCmd::USER_SHUFFLE, R"({"a2": false})");
    world.battle->decide();
    // Deciding is not a request, so the messages of the end have to be fetched by hand.
    pushes = world.takePushes();
    const auto reward = std::ranges::find(pushes, BattleFinishCmd::ARENA_RANK_FINISH, &sandbox::Message::type);
    // Stops the test if there is no reward, because the next lines read from it.
    ASSERT_NE(reward, pushes.end());
    EXPECT_GT(reward->value["score"].toInt(), 0);
    EXPECT_EQ(world.state.get("player.sum_score").toInt(), honour + reward->value["score"].toInt());

    EXPECT_EQ(rank(), rival["order_num"].toInt());
    EXPECT_EQ(ladder()["athleticsVO"]["cur_fight_count"].toInt(), used + 1);
    // The newest attack comes first. It records the places from before the exchange, so the
    // player's is the old one and the rival's is the one now taken.
    const Value report = ask(RankArenaCmd::BATTLEFIEID_SEE)["ak_all"][0];
    EXPECT_EQ(report["defiant_userid"], rival["userid"]);
    EXPECT_EQ(report["battle_type"].toInt(), 1);
    EXPECT_EQ(report["my_order_num"].toInt(), before);
    EXPECT_EQ(report["defiant_order_num"], rival["order_num"]);
}

TEST_F(RankedArenaTest, ABreachedDefenceCostsTheRankAndCanBeWatched) {
    const int before = rank();
    // Looking at the reports clears the count of unread ones, so what is counted later happened in
    // this test.
    ask(RankArenaCmd::BATTLEFIEID_SEE);
    EXPECT_EQ(ladder()["athleticsVO"]["battlefield"].toInt(), 0);
    // Without cards in the defence deck the visitors win.
    ask(CardSetCmd::ADD_CARD_TO_KIT, R"({"kid": 1000, "str": ""})");
    waitForVisitors();
    // A larger number is a worse place.
    EXPECT_GT(rank(), before);
    const int unread = ladder()["athleticsVO"]["battlefield"].toInt();
    EXPECT_GT(unread, 0);
    // These fights take place without the player, who must not be marked as fighting.
    EXPECT_EQ(world.state.get("player.fight_flag").toInt(), 0);

    const Value reports = ask(RankArenaCmd::BATTLEFIEID_SEE)["def_all"];
    // The newest reports come first, so the first defeat of this test is the last of the unread
    // ones: with 3 unread it is entry 2. Its place is the one the player had at the beginning.
    const Value first = reports[static_cast<std::size_t>(unread - 1)];
    EXPECT_EQ(first["battle_type"].toInt(), 0);
    EXPECT_EQ(first["my_order_num"].toInt(), before);
    EXPECT_GT(first["defiant_order_num"].toInt(), before);
    EXPECT_EQ(first["play_back"].toInt(), 1);
    // The report goes back just as it was received, and the whole recorded fight comes as pushes,
    // from its beginning to a single end.
    EXPECT_EQ(ask(RankArenaCmd::READ_REPORT, json::write(first))["result"].toInt(), 1);
    EXPECT_EQ(pushes.front().type, BattlePushCmd::BATTLE_INIT);
    EXPECT_EQ(pushes.front().value["df_user"][0]["id"], world.state.get("player.id"));
    EXPECT_EQ(count(BattlePushCmd::BATTLE_FINISH), 1);

    // The oldest ones were there before the server started.
    const Value oldest = reports[reports.size() - 1];
    EXPECT_EQ(oldest["play_back"].toInt(), 0);
    EXPECT_EQ(ask(RankArenaCmd::READ_REPORT, json::write(oldest))["result"].toInt(), 0);
    EXPECT_TRUE(pushes.empty());
}

TEST_F(RankedArenaTest, TheBadgeCountsOnlyReportsThatAreThere) {
    constexpr int mostReports = 100;
    // A copy, because the list it comes from is overwritten in the next line.
    const Value defence = world.state.list("ladder.reports").front();
    world.state.list("ladder.reports").assign(mostReports, defence);
    // Every report is an unread defence now, so count and list start out equal, and the list is
    // full.
    world.state.set("ladder.unread", mostReports);
    // One more defence, and then an attack, for which two of the old ones go.
    ask(RankArenaCmd::ATHLETICS_FIGHT, against(rivalAbove(1)));
    ask(BattleCmd::SURRENDER);
    // Read before the reports are, since looking at them sets it back. It has to equal the number
    // of defences that remain, although some unread ones were dropped.
    const int badge = ladder()["athleticsVO"]["battlefield"].toInt();
    EXPECT_EQ(badge, static_cast<int>(ask(RankArenaCmd::BATTLEFIEID_SEE)["def_all"].size()));
}

TEST_F(RankedArenaTest, NobodyChallengesAPlayerInTheTutorial) {
    // Here 0 means that the tutorial is still running.
    world.state.set("player.is_newer", 0);
    const int before = rank();
    const std::size_t reports = world.state.get("ladder.reports").size();
    // The same empty deck that costs the rank in the test above, so only the tutorial keeps the
    // visitors away.
    ask(CardSetCmd::ADD_CARD_TO_KIT, R"({"kid": 1000, "str": ""})");
    waitForVisitors();
    EXPECT_EQ(rank(), before);
    EXPECT_EQ(world.state.get("ladder.reports").size(), reports);
}

TEST_F(RankedArenaTest, TheLadderHasRoomForThePlayerAnywhere) {
    ladder();
    // Both ends and the middle of the ladder, where the rows around the player could run out.
    for (const int start : {1, 2, 3, 7, 120, 240, 241}) {
        world.state.set("ladder.start", start);
        // An empty order makes the next request build the ladder again, with the player at the new
        // start.
        world.state.set("ladder.order", Value::array());
        const Value reply = ladder();
        EXPECT_EQ(reply["athleticsVO"]["order_num"].toInt(), start);
        std::set<int> players;
        int last = 0;
        for (const Value& row : reply["defianterInfoVO"].asArray()->items) {
            // Places have to rise strictly, so no two rows share one and the first is at least 1.
            EXPECT_GT(row["order_num"].toInt(), last);
            last = row["order_num"].toInt();
            EXPECT_GT(row["battle_num"].toInt(), 0);
            players.insert(row["userid"].toInt());
        }
        // Counted as a set, so a person who is offered twice counts once.
        EXPECT_GE(players.size(), 7u) << start;
        EXPECT_EQ(players.count(world.state.get("player.id").toInt()), 1u) << start;
    }
}

TEST_F(RankedArenaTest, ChallengesRunOutAndCanBeBought) {
    const Value rival = rivalAbove(1);
    // Ten challenges use up the day. Buying one takes the count back to 9 and makes the next one
    // dearer.
    world.state.set("ladder.used", 10);
    EXPECT_NE(ask(RankArenaCmd::ATHLETICS_FIGHT_NOTICE, against(ladder()["topInfoVO"][0]))["result"].toInt(), 0)
        << "no question before a refusal";
    EXPECT_EQ(ask(RankArenaCmd::ATHLETICS_FIGHT, against(rival))["result"].toInt(), 0);
    const int price = ladder()["athleticsVO"]["buy_gold"].toInt();
    const int garnets = world.state.get("player.gold").toInt();
    const Value bought = ask(RankArenaCmd::ATHLETICS_BUY_VIP_NUM);
    EXPECT_EQ(bought["cun_num"].toInt(), 9);
    EXPECT_GT(bought["next_gold"].toInt(), price);
    EXPECT_EQ(world.state.get("player.gold").toInt(), garnets - price);

    // With an empty deck the challenge is refused for another reason, which the cold_time of 99999
    // tells. The bought challenge is not spent on it, and the count stays at 9.
    world.state.set("decks.list.0.kit_card", Value::array());
    const Value unfit = ask(RankArenaCmd::ATHLETICS_FIGHT, against(rival));
    EXPECT_EQ(unfit["result"].toInt(), 0);
    EXPECT_EQ(unfit["cold_time"].toInt(), 99999);
    EXPECT_EQ(ladder()["athleticsVO"]["cur_fight_count"].toInt(), 9);

    // Tomorrow.
    world.state.add("ladder.day", -1);
    EXPECT_EQ(ladder()["athleticsVO"]["cur_fight_count"].toInt(), 0);
    EXPECT_EQ(ladder()["athleticsVO"]["buy_gold"].toInt(), 20);
    // With no challenge used there is nothing to buy. A refusal has its result inside
    // actionResult, unlike the reply to a purchase.
    EXPECT_EQ(ask(RankArenaCmd::ATHLETICS_BUY_VIP_NUM)["actionResult"]["result"].toInt(), 0);
}

TEST_F(RankedArenaTest, HonourComesWithTime) {
    // Pays what is due so far, so that the next heartbeat pays only for the three steps taken back
    // below.
    ask(LoginCmd::HEARTBEAT);
    const int honour = world.state.get("player.sum_score").toInt();
    const int income = ladder()["athleticsVO"]["score"].toInt();
    world.state.add("ladder.paid", -3);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(world.state.get("player.sum_score").toInt(), honour + 3 * income);
    // A last payment in the future must neither pay nor take anything away.
    world.state.add("ladder.paid", 1000);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(world.state.get("player.sum_score").toInt(), honour + 3 * income) << "the clock was set back";
}

TEST_F(RankedArenaTest, TheDefenceDeckIsNoneOfTheOrdinaryOnes) {
    const Value listed = ask(CardSetCmd::OPEN_DEFEND_KIT)["kitInfoVoArray"];
    ASSERT_EQ(listed.size(), 1u);
    // Left without its closing brace, so that each request can add more fields before closing it.
    const std::string kid = R"({"kid": )" + listed[0]["tid"].toText();
    EXPECT_EQ(ask(CardSetCmd::CHANGE_KIT, kid + '}')["currentKitInfoVO"]["kid"], listed[0]["tid"]);
    EXPECT_EQ(ask(CardSetCmd::AUTO_CHOOSE_CARD, kid + '}')["currentKitInfoVO"]["kid"], listed[0]["tid"]);
    // Choosing the cards automatically has to make the deck stronger than the one listed at first.
    EXPECT_GT(ask(CardSetCmd::OPEN_DEFEND_KIT)["kitInfoVoArray"][0]["battle_num"].toInt(),
              listed[0]["battle_num"].toInt());
    // The text is the card and how many of it: "17,2" becomes card 17 twice, and it replaces what
    // the deck held.
    EXPECT_EQ(ask(CardSetCmd::ADD_CARD_TO_KIT, kid + R"(, "str": "17,2"})")["result"].toInt(), 1);
    EXPECT_EQ(json::write(ask(CardSetCmd::CHANGE_KIT, kid + '}')["currentKitInfoVO"]["kit_card"]),
              R"([{"cid":17,"num":2}])");
    EXPECT_EQ(ask(CardSetCmd::DELETE_KIT, kid + '}')["result"].toInt(), 0);

    // The work on the defence deck must not have changed which ordinary deck is chosen, nor how
    // many there are.
    EXPECT_EQ(ask(CardSetCmd::OPEN_CARD)["currentKitInfoVO"]["kit_name"].text(), "Harbour");
    EXPECT_EQ(ask(CardSetCmd::OPEN_KIT_LIST)["kitInfoVoArray"].size(), 2u);
}

TEST_F(RankedArenaTest, BackupSoldiersAreHiredTrainedAndPlaced) {
    const auto place = [this](const char* formation) {
        return ask(CardSetCmd::SAVE_BATTLE_SOLDIER, formation)["result"].toInt() != 0;
    };
    const auto hire = [this](const char* request) {
        return ask(CardSetCmd::UP_HIRE_SOLDIER, request)["result"].toInt() != 0;
    };
    EXPECT_FALSE(place(R"({"p1": 71, "p2": 208, "p3": 0, "p4": 0})")) << "not hired";
    // Type 2 trains and type 1 hires, and nobody can be trained before he is hired. Hiring works
    // once for each soldier.
    EXPECT_FALSE(hire(R"({"cid": 208, "type": 2})"));
    EXPECT_EQ(ask(CardSetCmd::GET_HIRE_CONSUME, R"({"cid": 208, "type": 1})")["employ_list"].size(), 1u);
    EXPECT_TRUE(hire(R"({"cid": 208, "type": 1})"));
    EXPECT_FALSE(hire(R"({"cid": 208, "type": 1})"));
    // Positions may have gaps: p1 and p4 make two soldiers, which is as many as fit at first. A
    // third needs the position bought below.
    EXPECT_TRUE(place(R"({"p1": 71, "p2": 0, "p3": 0, "p4": 208})"));

    EXPECT_FALSE(place(R"({"p1": 71, "p2": 71, "p3": 0, "p4": 0})")) << "twice";
    EXPECT_FALSE(place(R"({"p1": 71, "p2": 1, "p3": 0, "p4": 208})")) << "more than there are positions";
    const int silver = world.state.get("player.silver").toInt();
    // Read before buying, so that the silver can be compared with the price that was shown.
    const int price = ask(CardSetCmd::OPEN_SOLDIER_LIST)["need"].toInt();
    EXPECT_NE(ask(CardSetCmd::ADD_SOLDIER_POS)["result"].toInt(), 0);
    EXPECT_EQ(world.state.get("player.silver").toInt(), silver - price);
    EXPECT_TRUE(place(R"({"p1": 71, "p2": 1, "p3": 0, "p4": 208})"));

    // Who is trained stays where he stands.
    const Value cost = ask(CardSetCmd::GET_HIRE_CONSUME, R"({"cid": 208, "type": 2})");
    EXPECT_EQ(cost["up_level"].size(), 2u);
    // Training turns soldier 208 into 209, and the formation follows with 209 in p4. An ncid of 0,
    // as for 417, means that there is no further step.
    EXPECT_EQ(cost["ncid"].toInt(), 209);
    EXPECT_TRUE(hire(R"({"cid": 208, "type": 2})"));
    EXPECT_EQ(ask(CardSetCmd::OPEN_SOLDIER_LIST)["soldierDedendListVO"]["p4"].toInt(), 209);
    EXPECT_EQ(ask(CardSetCmd::GET_HIRE_CONSUME, R"({"cid": 417, "type": 2})")["ncid"].toInt(), 0);
    EXPECT_FALSE(hire(R"({"cid": 417, "type": 2})"));

    world.state.set("player.silver", 0);
    EXPECT_FALSE(hire(R"({"cid": 622, "type": 1})"));
}

TEST_F(RankedArenaTest, BoostsLastADayEach) {
    constexpr int day = 24 * 60 * 60;
    ask(CardSetCmd::ADD_BUFF_TIME, R"({"type": 2})");
    // The second purchase adds to the first: two days are 172800 seconds. The margin of 5 allows
    // for the time that passes during the test, and the other boost stays at 0.
    const Value left = ask(CardSetCmd::ADD_BUFF_TIME, R"({"type": 2})")["timeLastListVO"];
    EXPECT_EQ(left["attack_last_time"].toInt(), 0);
    EXPECT_NEAR(left["life_last_time"].toInt(), 2 * day, 5);
    // Compared as text, since a missing value would also turn into the number 0.
    EXPECT_EQ(json::write(ask(CardSetCmd::OPEN_DEFEND_LIST)["timeLastListVO"]["attack_last_time"]), "0");
    // Too little for a boost, so this one is refused.
    world.state.set("player.gold", 98);
    EXPECT_EQ(ask(CardSetCmd::ADD_BUFF_TIME, R"({"type": 1})")["actionResult"]["result"].toInt(), 0);
}

}
