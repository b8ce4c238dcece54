/*
 * Tests what happens when a day or a week ends: allowances return, rewards fall due and prizes go
 * out by post. No test waits for midnight; each writes an old date into the state, and the server
 * notices it with the next request. It is therefore important to ask once beforehand wherever the
 * stored date might not be current yet, since otherwise that first request would renew things too
 * early.
 */
#include "AskedWorld.h"
#include "sandbox/Calendar.h"

using namespace engine;
using namespace game;
using sandbox::valueAt;

namespace {

// The year, month and day as one number. Being in the past, it makes any stored day or week look
// finished.
constexpr int longAgo = 20200101;

// One allowance that runs out and returns, with what is needed to use it up, to make it due and to
// read it as the client does.
struct Used {
    const char* what;
    /// Where the state remembers the day or week, and what is used up in it.
    const char* date;
    const char* place;
    // The value that stands for "used up". Some places count what was taken, like 3 purchases, and
    // others what remains, like 0 attempts.
    int left;
    /// Where the player reads what is left, and what it is on the next day or in the next week.
    MessageType message;
    // A path with dots into the reply, in which numbers are positions in a list: get_flag.0 is the
    // first flag.
    const char* shown;
    int renewed;
};

struct NewDayTest : AskedWorld {
    // Sends the request each time, because the renewal takes place while the server answers.
    int shown(const Used& one) { return valueAt(ask(one.message), one.shown).toInt(); }
};

TEST_F(NewDayTest, WhatWasUsedUpIsThereAgain) {
    constexpr Used cases[] = {
        {"stamina purchases", "campaign.day", "campaign.purchases", 3, MapCmd::PRE_BUY_ORDERS, "proc", 0},
        {"the spire's free challenge", "tower.day", "tower.attempts", 0, TowerCmd::OPEN_BABELTOWER,
         "babelTowerInfoVO.free_num", 1},
        {"shifts in the mine race", "levy_race.day", "levy_race.count", 30, LevyActivityCmd::OPEN_COLL_COUNT,
         "userdata.col_pro", 0},
        {"treasure hunts", "treasure_hunt.week", "treasure_hunt.hunts", 70, ExploreCmd::OPEN_DISCOVERY, "distime", 0},
        {"treasure hunts for silver", "treasure_hunt.week", "treasure_hunt.forSilver", 0, ExploreCmd::OPEN_DISCOVERY,
         "sil_time", 3},
        {"a treasure hunt's box", "treasure_hunt.week", "treasure_hunt.emptied.0", 1, ExploreCmd::OPEN_DISCOVERY,
         "get_flag.0", 0},
        {"miners", "gem_mine.week", "gem_mine.hired", 8, AdventureCmd::OPEN_LORD_MINE, "lord_time", 8},
    };
    for (const Used& one : cases) {
        // Brings the stored date up to today. Without this the request after the next change could
        // renew the allowance and wipe out what was just set.
        ask(one.message);
        const int before = shown(one);
        world.state.set(one.place, one.left);
        // The used-up value has to differ both from the one before and from the renewed one, or
        // the last check would pass without any renewal. For stamina, 3 purchases must not show as
        // 0 until the day is old.
        EXPECT_NE(shown(one), before) << one.what;
        EXPECT_NE(shown(one), one.renewed) << one.what;
        world.state.set(one.date, longAgo);
        EXPECT_EQ(shown(one), one.renewed) << one.what;
    }
}

TEST_F(NewDayTest, WhoeverComesBackIsRestedAndFindsHisReward) {
    // Settles the dates and the rest that is due so far, so that the second login shows only what
    // is set below.
    ask(LoginCmd::ENTER_GAME);
    world.state.set("player.login_award_flag", 1);
    world.state.set("player.order", 4);
    world.state.set("campaign.rested", sandbox::now() - 8 * 60 * 60);
    world.state.set("login_week.date", longAgo);
    const Value player = ask(LoginCmd::ENTER_GAME);
    EXPECT_EQ(player["login_award_flag"].toInt(), 0);
    // Eight hours of rest give 4 stamina an hour: 4 + 32 = 36.
    EXPECT_EQ(player["order"].toInt(), 4 + 8 * 4);
}

TEST_F(NewDayTest, TheLoginMarksTheAdventuresThatThePlayerHasReached) {
    // The mark appears at exactly level 18. Only the first pair names its type, which the list
    // then takes for the others.
    for (const auto& [level, mark] : {std::pair(17, 0), {18, 1}}) {
        world.state.set("player.level", level);
        EXPECT_EQ(ask(LoginCmd::ENTER_GAME)["adventure_flag"][0].toInt(), mark) << level;
    }
}

TEST_F(NewDayTest, WhoCollectsJustAfterMidnightGetsWhatHeSees) {
    ask(LoginRawardCmd::LOGIN_AWARD_INFO);
    world.state.set("login_week.today", 7);
    // Flags count from 0, so this one belongs to day 7.
    world.state.set("login_week.flags.6", 2);
    // The week runs out between looking and collecting. The reward that was on show is still paid,
    // here 2500 garnets.
    world.state.set("login_week.date", longAgo);
    const int garnets = world.state.number("player.gold");
    EXPECT_NE(ask(LoginRawardCmd::LOGIN_AWARD_GIVE, R"({"day": 7})")["result"].toInt(), 0);
    EXPECT_EQ(world.state.number("player.gold"), garnets + 2500);
}

TEST_F(NewDayTest, TheArenaPaysItsWeekByPost) {
    // Empties the mailbox first, so that it collects only the prizes sent with this one heartbeat.
    // Their amounts are strung together with a blank after each, which checks number, order and
    // size at once.
    const auto prizes = [this] {
        world.state.list("mail.letters").clear();
        ask(LoginCmd::HEARTBEAT);
        std::string all;
        for (const Value& letter : world.state.list("mail.letters"))
            if (letter["src_name"].text() == "Arena Office")
                all += letter["attachment_num"].toText() + ' ';
        return all;
    };
    EXPECT_EQ(prizes(), "") << "the first week is under way";
    world.state.set("arena.week", longAgo);
    EXPECT_EQ(prizes(), "80 50 30000 ");
    // Paying has moved the stored week on, so the next heartbeat sends nothing.
    EXPECT_EQ(prizes(), "");
    world.state.set("arena.week", longAgo);
    world.state.set("arena.point1v1", 0);
    EXPECT_EQ(prizes(), "") << "without points there is nothing to be had";
}

TEST_F(NewDayTest, ADayMayBeginInTheMorning) {
    // No hour is the day's 24th.
    EXPECT_LT(sandbox::today(24), sandbox::today());
    // The stored day is the one before today. For a day that begins at hour 24 this is still the
    // current one, for a day that begins at midnight it is over; the result does not depend on
    // when the test runs.
    world.state.set("dungeons.day", sandbox::today(24));
    EXPECT_FALSE(sandbox::isNewDay(world.state, "dungeons.day", 24));
    EXPECT_TRUE(sandbox::isNewDay(world.state, "dungeons.day", 0));
}

TEST_F(NewDayTest, StaminaIsNotPaidForInVain) {
    const int garnets = world.state.number("player.gold");
    // A purchase brings 20, as the step from 180 to 200 below shows. At 198 it would lead to 218,
    // so it is refused and costs nothing.
    world.state.set("player.order", 198);
    EXPECT_EQ(ask(MapCmd::BUY_ORESERS)["result"].toInt(), 0);
    EXPECT_EQ(world.state.number("player.gold"), garnets);
    world.state.set("player.order", 180);
    EXPECT_EQ(ask(MapCmd::BUY_ORESERS)["result"].toInt(), 1);
    EXPECT_EQ(world.state.number("player.order"), 200);
}

TEST_F(NewDayTest, AWishThatIsUsedUpIsGrantedAfterMidnight) {
    const auto isGranted = [this] { return ask(WishingCmd::BEGIN_WISH)["actionresult"]["result"].toInt() != 0; };
    EXPECT_TRUE(isGranted());
    // Six wishes use up the day, and the old date then makes the next one possible again.
    world.state.set("wishing_well.made", 6);
    EXPECT_FALSE(isGranted());
    world.state.set("wishing_well.day", longAgo);
    EXPECT_TRUE(isGranted());
}

TEST_F(NewDayTest, PostsPayThreeTimesADay) {
    world.state.set("micro_blog", 1);
    // Posts five times although only three are paid. The others add 0, so the sum is 1500 on the
    // first round and 0 on the second.
    const auto earned = [this] {
        int silver = 0;
        for (int i = 0; i < 5; ++i)
            silver += ask(WeiboCmd::WEIBO_SHARE)["silver"].toInt();
        return silver;
    };
    const int before = world.state.number("player.silver");
    EXPECT_EQ(earned(), 3 * 500);
    EXPECT_EQ(earned(), 0);
    EXPECT_EQ(world.state.number("player.silver"), before + 3 * 500);
    world.state.set("posts.day", longAgo);
    EXPECT_EQ(earned(), 3 * 500);
}

TEST_F(NewDayTest, TheElixirGathersForAWeekAndPaysInTheNext) {
    const auto shown = [this](const char* field) {
        return ask(MidasTouchCmd::OPEN_MIDAS_TOUCH)["midasTouchVO"][field].toInt();
    };
    // Remembered while the bottle still gathers, which is when mtype is 1 and collecting is
    // refused. In the week after, the same amount has to be on offer.
    const int gathered = shown("gold");
    EXPECT_EQ(shown("mtype"), 1);
    EXPECT_EQ(ask(MidasTouchCmd::AWARD_MIDAS_TOUCH)["result"].toInt(), 0);
    world.state.set("elixir.week", longAgo);
    EXPECT_NE(shown("mtype"), 1);
    EXPECT_EQ(shown("gold"), gathered);
    // New letters are put in front, so the box is at position 0.
    const Value box = world.state.get("mail.letters.0");
    EXPECT_EQ(box["attachment_value"].toInt(), 20022) << "a box that stayed closed comes by post";
    EXPECT_EQ(box["attachment_num"].toInt(), 10);
    const int garnets = world.state.number("player.gold");
    EXPECT_NE(ask(MidasTouchCmd::AWARD_MIDAS_TOUCH)["result"].toInt(), 0);
    EXPECT_GT(world.state.number("player.gold"), garnets);
    // Points that arrive while the bottle pays do not go into the next one: the following week
    // starts with 0 gold. They are chosen to make 12000 together with what was gathered before.
    world.state.add("player.vip_point", 12000 - gathered);
    world.state.set("elixir.week", longAgo);
    EXPECT_EQ(shown("mtype"), 1);
    EXPECT_EQ(shown("gold"), 0);
    EXPECT_EQ(world.state.get("mail.letters.0.attachment_value").toInt(), 20023) << "nobody saw this box";
    // The first box has moved back by exactly one place, so only one letter was added in between.
    EXPECT_EQ(world.state.get("mail.letters.1.id"), box["id"]) << "the other came once";
    world.state.set("elixir.week", longAgo);
    EXPECT_EQ(shown("mtype"), 1) << "an empty bottle pays nothing";
    // The first 3000 points are too few and the bottle goes on gathering. They are kept, so the
    // second 3000 make 6000, and then it pays.
    for (const bool isEnough : {false, true}) {
        world.state.add("player.vip_point", 3000);
        world.state.set("elixir.week", longAgo);
        EXPECT_EQ(shown("mtype") != 1, isEnough) << "a few drops stay until there are more";
    }
}

}
