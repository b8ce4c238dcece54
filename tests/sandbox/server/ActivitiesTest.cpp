/*
 * Plays through the events of the sandbox by asking the world directly, without a server. A test
 * changes the state or reports a deed, asks for an event's page, and compares the reply with the
 * letters and the purse. Days and weeks pass by writing an old date into the state; the next
 * heartbeat, or a look at the page, then finds that the day is over, pays what is due and begins
 * to count anew. Deeds therefore have to be added before the date is changed if they are to belong
 * to the old day.
 */
#include "sandbox/messages/Activities.h"

#include "AskedWorld.h"
#include "sandbox/Calendar.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Deeds.h"

using namespace engine;
using namespace game;

namespace {

struct EventsTest : AskedWorld {
    // The steps of an event's reward, in rising order; a status of 1 is a step reached.
    Value tiers(MessageType type) { return ask(type)["reward"]; }
    std::size_t letters() { return world.state.list("mail.letters").size(); }
};

TEST_F(EventsTest, CountWhatThePlayerDoesAndPayByPost) {
    const std::size_t before = letters();
    EXPECT_EQ(tiers(OperatingActivitiesCmd::GET_OPEN_AC)[0]["status"].toInt(), 1) << "one is reached from the start";

    sandbox::deeds::add(world, "recharged", 500);
    // The sample world has already recharged 1500 this week, and 500 more make 2000.
    EXPECT_EQ(ask(OperatingActivitiesCmd::GET_OPEN_AC)["pay_gold"].toInt(), 2000);
    EXPECT_EQ(tiers(OperatingActivitiesCmd::GET_OPEN_AC)[1]["status"].toInt(), 1);
    EXPECT_EQ(tiers(OperatingActivitiesCmd::GET_OPER_AC_DAYPAY)[0]["status"].toInt(), 1);
    EXPECT_GT(letters(), before);

    const std::size_t paid = letters();
    sandbox::deeds::add(world, "recharged", 1);
    EXPECT_EQ(letters(), paid) << "each is paid once";

    sandbox::deeds::add(world, "ladder_wins", 2);
    sandbox::deeds::add(world, "clears_of_170009");
    EXPECT_EQ(tiers(OperatingActivitiesCmd::GET_ORDER_SPORT_WIN)[0]["status"].toInt(), 1);
    EXPECT_EQ(tiers(AdventureCmd::GET_DAY_FUBEN_PASS)[1]["status"].toInt(), 1);
    // Victories on the ladder are counted by another event than this one, which stays at 0.
    EXPECT_EQ(ask(OperatingActivitiesCmd::GET_SPORT_WIN)["daywin"].toInt(), 0);

    world.state.set("activities.day", 20200101);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(ask(OperatingActivitiesCmd::GET_OPER_AC_DAYPAY)["pay_gold"].toInt(), 0) << "another day";
    EXPECT_EQ(ask(OperatingActivitiesCmd::GET_ORDER_SPORT_WIN)["daywin"].toInt(), 0);
    // The week's sum goes on over the change of day: 1500 + 500 + 1.
    EXPECT_EQ(ask(OperatingActivitiesCmd::GET_OPEN_AC)["pay_gold"].toInt(), 2001);

    world.state.set("activities.day", 20200101);
    // The old day alone left the week's sum as it was; it takes an old week to clear it.
    world.state.set("activities.week", 20200101);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_EQ(ask(OperatingActivitiesCmd::GET_OPEN_AC)["pay_gold"].toInt(), 0) << "another week";
    EXPECT_EQ(tiers(OperatingActivitiesCmd::GET_OPEN_AC)[0]["status"].toInt(), 0);
}

TEST_F(EventsTest, ThreeArenaVictoriesBringFortyMedals) {
    const int medals = world.state.number("player.medal");
    sandbox::deeds::add(world, "arena_wins", 3);
    // Walks over a copy of the list, because the requests inside work on the letters in the state.
    // The medals are in the letter and have to be fetched from it.
    for (const Value& letter : std::vector(world.state.list("mail.letters")))
        if (letter["mtitle"].text() == "Arena victories")
            ask(MailCmd::GET_MAIL_REWARD, R"({"id": )" + letter["id"].toText() + '}');
    EXPECT_EQ(world.state.number("player.medal"), medals + 40);
}

TEST_F(EventsTest, TheBestCaravanIsCalledOnce) {
    // Starts from a low quality, so that there is something to be gained by the call.
    world.state.set("caravans.quality", 1);
    const int garnets = world.state.number("player.gold");
    const Value called = ask(MotorcadeCmd::CALL_CAR);
    EXPECT_EQ(called["quality"].toInt(), 6);
    for (const MessageType type : {MotorcadeCmd::CALL_CAR, MotorcadeCmd::REFRESH_QUALITY})
        EXPECT_EQ(ask(type)["actionresult"]["result"].toInt(), 0);
    // The two refused requests must not have cost anything: the price is taken once.
    EXPECT_EQ(world.state.number("player.gold"), garnets - called["call_consume"].toInt());
}

TEST_F(EventsTest, SpentGarnetsCountAndPayTheNextDay) {
    world.state.set("player.gold", 1000);
    world.state.set("player.order", 0);
    for (int i = 0; i < 3; ++i)
        ask(MapCmd::BUY_ORESERS);
    // The price is worked out from the purse. Had the purchases been refused, this would be 0, and
    // the sums compared below would agree on nothing.
    const int spent = 1000 - world.state.number("player.gold");
    EXPECT_GE(spent, 100);
    EXPECT_EQ(ask(AmassRechargeCmd::GET_DAY_CONSUME_GOLD_TOMORROW)["pay_gold"].toInt(), spent);
    EXPECT_EQ(ask(OperatingActivitiesCmd::GET_ACC_DAYCONSUME_GOLD)["pay_gold"].toInt(), spent);
    EXPECT_EQ(tiers(OperatingActivitiesCmd::GET_ACC_DAYCONSUME_GOLD)[0]["status"].toInt(), 1);
    // The same garnets reach a step in both events, but this one pays on the next day and does not
    // show it as reached yet.
    EXPECT_EQ(tiers(AmassRechargeCmd::GET_DAY_CONSUME_GOLD_TOMORROW)[0]["status"].toInt(), 0);
    const std::size_t before = letters();
    world.state.set("activities.day", 20200101);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_GT(letters(), before);
    EXPECT_EQ(ask(AmassRechargeCmd::GET_DAY_CONSUME_GOLD_TOMORROW)["pay_gold"].toInt(), 0);
}

TEST_F(EventsTest, GoOnAfterTheClockWasSetBack) {
    // A moment 30 days ahead, 2,592,000 seconds, is further away than any of these waits can be.
    // It stands for one that was written before the clock was set back.
    const int nextMonth = sandbox::now() + 30 * 24 * 60 * 60;
    for (const char* moment : {"campaign.rested", "luck_shop.renewal", "sapphire_race.begins"})
        world.state.set(moment, nextMonth);
    world.state.set("player.order", 0);
    ask(MapCmd::UPDATE_ORDER);
    EXPECT_LE(world.state.number("campaign.rested"), sandbox::now()) << "stamina comes back";
    // The wait is cut to the longest one possible, here four hours and below 90 seconds, instead
    // of lasting a month.
    EXPECT_LE(ask(SmeltingCmd::OPEN_MELTING_LIST)["meltingCardInfo"]["etime"].toInt(), 4 * 60 * 60);
    EXPECT_LE(ask(OnlineActivityCmd::OPEN_ONLINE_ACTIVITY)["listVO"][0]["left_time"].toInt(), 90);
    world.state.set("aquarium.fish.0.end", nextMonth);
    EXPECT_EQ(ask(FishCmd::FISH_BOX_LIST)["fishInfoVO"][0]["ctime"].toInt(), 0) << "a fish does not grow for a month";
    ask(MotorcadeCmd::BEGIN_TRADE);
    // The end is changed after the trade has begun, since beginning it writes an end of its own.
    world.state.set("caravans.travelling.0.end", nextMonth);
    EXPECT_EQ(ask(MotorcadeCmd::OPEN_TRADE)["left_time"].toInt(), 0);
    EXPECT_NE(ask(MotorcadeCmd::GET_AWARD)["actionresult"]["result"].toInt(), 0) << "nor travels a caravan so long";
}

TEST_F(EventsTest, SpentGarnetsBringTokensThatTurnIntoSilverAtMidnight) {
    const auto tokens = [this] { return ask(GoddessRockCmd::CHECK_ORDER)["nvShenOurOrderVO"]["total_gold"].toInt(); };
    const int before = tokens();
    world.state.set("player.order", 0);
    ask(MapCmd::BUY_ORESERS);
    // The purchase costs 59 garnets and every two bring a token, rounded down: 29.
    EXPECT_EQ(tokens(), before + 59 / 2);
    const int silver = world.state.number("player.silver");
    // Without tallies nothing but the exchange at midnight can touch the tokens.
    world.state.list("token_ranking.tallies").clear();
    world.state.set("token_ranking.day", 20200101);
    // This look is what begins the new day, so the silver has to be read before it. Each token
    // left over brings 100 silver.
    EXPECT_EQ(tokens(), 0);
    EXPECT_EQ(world.state.number("player.silver"), silver + 100 * (before + 59 / 2));

    for (const char* day : {"token_ranking.day", "activities.day"})
        world.state.set(day, 20200101);
    world.state.set("player.order", 0);
    // Sets the count of purchases back, so that this one costs 59 again.
    world.state.set("campaign.purchases", 0);
    ask(MapCmd::BUY_ORESERS);
    EXPECT_EQ(tokens(), 59 / 2) << "what is spent before the day's first look counts, too";
}

TEST_F(EventsTest, ATallyRewardsWhatWasSpentByItsHourAndByNoneBefore) {
    // No hour is the day's 24th, and those below 0 are always over.
    const std::vector<Value>& tallies = world.state.list("token_ranking.tallies");
    // tallies refers to the list in the state, and its dictionaries are changed in place, so the
    // world sees every hour written here.
    for (const Value& tally : tallies)
        tally.asDictionary()->set("curTime", 24);
    world.state.set("token_ranking.day", 20200101);
    ask(GoddessRockCmd::CHECK_ORDER);

    // What is spent counts for the next tally alone: the second sees 216 and not 304 + 216. At
    // rank 1 half of it comes back, 108; the third has the same rank, but nothing was spent and
    // nothing comes back.
    constexpr struct {
        int hour;
        int spent;
        int rank;
        int back;
    } cases[] = {{-3, 304, 10, 70}, {-2, 216, 1, 108}, {-1, 0, 1, 0}};
    for (std::size_t i = 0; i < tallies.size(); ++i) {
        sandbox::deeds::add(world, "spent", cases[i].spent);
        // Moves one tally into the past after the spending; the heartbeat then closes it, while
        // those still at 24 stay open.
        tallies[i].asDictionary()->set("curTime", cases[i].hour);
        ask(LoginCmd::HEARTBEAT);
    }
    // Comes after the last tally has closed, so it must not change any of the rewards below.
    sandbox::deeds::add(world, "spent", 1000);
    ask(GoddessRockCmd::OPEN_GODDESS_ROCK);
    for (const auto& [hour, spent, rank, back] : cases) {
        EXPECT_EQ(world.state.find("token_ranking.tallies", "curTime", hour)->get("num").toInt(), rank);
        const int garnets = world.state.number("player.gold");
        ask(GoddessRockCmd::GET_REWARD, R"({"cur_time": )" + std::to_string(hour) + "}");
        EXPECT_EQ(world.state.number("player.gold") - garnets, back);
    }

    // He left before the hour, and comes back the next day.
    tallies[2].asDictionary()->set("curTime", 24);
    // The 1000 spent last fall to this tally, now open again, and half of them is 500. In the
    // second round nothing new was spent, so the change of day pays nothing.
    for (const int back : {500, 0}) {
        tallies[2].asDictionary()->set("tokens", nullptr);
        tallies[2].asDictionary()->set("flag", 2);
        const int garnets = world.state.number("player.gold");
        world.state.set("token_ranking.day", 20200101);
        ask(GoddessRockCmd::CHECK_ORDER);
        EXPECT_EQ(world.state.number("player.gold") - garnets, back);
    }
}

TEST_F(EventsTest, AStreakInTheSapphireRaceEarnsSilver) {
    world.state.set("player.hp", 9000);
    // Puts the race into the middle of a dig, where a heartbeat starts the battle, and settles it.
    // The silver is read just before the end, so the result is the battle's gain alone.
    const auto ambush = [this](bool isWon) {
        world.state.set("sapphire_race.begins", sandbox::now() - 1);
        world.state.set("player.online_activity_flag", 1001);
        world.state.set("sapphire_race.digs", 2);
        ask(OnlineActivityCmd::BEGAN_TO_DIG);
        world.state.set("sapphire_race.digUntil", sandbox::now() + 1);
        ask(LoginCmd::HEARTBEAT);
        ask(BattleCmd::LOAD_END);
        ask(BattleCmd::USER_SHUFFLE, R"({"a2": false})");
        const int silver = world.state.number("player.silver");
        if (isWon)
            world.battle->decide();
        else
            world.battle->surrender();
        return world.state.number("player.silver") - silver;
    };
    // The first victory only begins the streak; the second and third pay more each time. A defeat
    // ends it, and the victory after that is a first one again.
    EXPECT_EQ(ambush(true), 0);
    const int second = ambush(true);
    EXPECT_GT(second, 0);
    EXPECT_GT(ambush(true), second);
    EXPECT_EQ(ambush(false), 0);
    EXPECT_EQ(ambush(true), 0);
}

TEST_F(EventsTest, AreNewUntilTheHubWasOpened) {
    EXPECT_GT(world.state.number("player.activity_flag"), 0);
    world.state.set("player.level", 7);
    // Opening the hub is what marks its events as seen and clears the count.
    EXPECT_GT(ask(ActivityCmd::OPEN_ACTIVITY)["listVO"].size(), 2u);
    EXPECT_EQ(world.state.number("player.activity_flag"), 0);
    world.state.set("player.level", 8);
    sandbox::countNewEvents(world);
    // Level 8 opens one event more than level 7, and only that one is new.
    EXPECT_EQ(world.state.number("player.activity_flag"), 1) << "the dungeons' doors have opened";
}

TEST_F(EventsTest, TheGreatLoginRewardIsThatOfTheFirstWeek) {
    const auto garnets = [this] {
        const Value rewards = ask(LoginRawardCmd::LOGIN_AWARD_INFO)["loginAwardVO"];
        for (const Value& reward : rewards.asArray()->items)
            if (reward["day"].toInt() == 7 && reward["type"].text() == "G")
                return reward["item_num"].toInt();
        return 0;
    };
    world.state.set("login_week.today", 7);
    EXPECT_EQ(garnets(), 2500);
    // An old date puts the player past his first week, and the same day 7 then brings a tenth.
    world.state.set("login_week.date", 20200101);
    EXPECT_EQ(garnets(), 250);
}

}
