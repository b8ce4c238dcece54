/*
 * Plays the arena through a real server and a client: rooms, the search for opponents, battles,
 * shadows, the medal shop and rewards. Requests are answered at once, but whatever other players
 * do happens at heartbeats, so a test sends a few of them and then looks for the messages pushed
 * to the client. News from a room carries a number: 307 when the search begins, and 309 when the
 * room is free again, after a cancelled search as well as after a battle. Each test has a server
 * of its own, whose state it may change directly.
 */
#include "Client.h"
#include "sandbox/Home.h"
#include "sandbox/messages/Mail.h"

namespace {

const std::filesystem::path application = sandbox::home().parent_path();

/// A player in the arena, where something happens at each heartbeat.
struct ArenaServer : testing::Test {
    // The server and the client below are there already, as members are made before this body
    // runs.
    ArenaServer() { client->ask(LoginCmd::ENTER_GAME); }

    Value ask(MessageType type, std::initializer_list<std::pair<std::string_view, Value>> fields = {}) {
        return client->ask(type, Value::dictionary(fields));
    }
    // match is the number of players on a side. The reply's room is returned with its seats.
    Value makeRoom(int match) {
        return ask(ArenaCmd::ARENA_MAKE_ROOM,
                   {{"room_name", ""}, {"room_pass", ""}, {"mode", 0}, {"match", match}})["smallRoom"];
    }
    void beat(int times = 1) {
        for (; times > 0; --times)
            client->ask(LoginCmd::HEARTBEAT, "ping");
    }
    // Looks at what has come so far, without waiting for anything.
    bool hasPush(MessageType type) { return std::ranges::count(client->replies, type, &Reply::type) > 0; }
    /// News from the room, until this one.
    Value waitForNews(int action) {
        // Other news on the way is dropped. Absent news means that none came, and has to end the
        // loop, too.
        Value news;
        do
            news = client->waitForPush(ArenaCmd::ARENA_PUSH_ACTION);
        while (!news.isAbsent() && news["action"].toInt() != action);
        return news;
    }
    /// Gives up; the room is free again. Returns what the battle has cost.
    Value loseBattle() {
        client->waitForPush(BattlePushCmd::BATTLE_INIT);
        client->ask(BattleCmd::LOAD_END);
        EXPECT_EQ(client->ask(BattleCmd::SURRENDER)["result"].toInt(), 1);
        // The room's news comes before the reward is asked for; after it the room can search
        // again.
        waitForNews(309);
        return client->waitForPush(BattleFinishCmd::ARENA_FIGHT_FINISH);
    }
    int number(const std::string& path) { return server.state().get(path).toInt(); }

    // The client is made from the server, so the server has to stand before it.
    Sandbox server{{.application = application}};
    const Ref<Client> client = make<Client>(server);
};

TEST_F(ArenaServer, MatchesARoomAndFreesItAfterTheBattle) {
    EXPECT_EQ(ask(ArenaCmd::ARENA_NORMAL_ENTER)["result"].toInt(), 1);
    EXPECT_EQ(ask(ArenaCmd::ARENA_NORMAL_ENTER)["cold_time"].toInt(), 0) << "it never closes";
    const Value room = makeRoom(1);
    EXPECT_EQ(room["userList"][0]["isOwner"].toInt(), 1);
    EXPECT_EQ(room["userList"][0]["curActiveNum"].toInt(), 5);
    EXPECT_EQ(room["userList"][0]["onload_item"].toInt(), 1111081) << "the wings from the bag";
    // In a room for one against one the second seat is closed, which -1 says; 0 or more would be a
    // seat to fill.
    EXPECT_EQ(room["userList"][1]["userId"].toInt(), -1) << "one against one";
    beat(2);
    EXPECT_FALSE(hasPush(ArenaCmd::ARENA_PUSH_ROOM_JOIN)) << "nobody can join";

    EXPECT_EQ(ask(ArenaCmd::ARENA_MATCH_ROOM, {{"room_id", room["roomId"]}})["result"].toInt(), 1);
    waitForNews(307);
    EXPECT_EQ(ask(ArenaCmd::ARENA_CANCEL_MATCH, {{"room_id", room["roomId"]}})["result"].toInt(), 1);
    waitForNews(309);
    // Two heartbeats are enough to bring an opponent, as below, so three without a battle show
    // that the search has ended.
    beat(3);
    EXPECT_FALSE(hasPush(BattlePushCmd::BATTLE_INIT)) << "cancelled";

    // Rank and points are read before the battle, to be compared with those after it.
    const int rank = ask(ArenaCmd::ARENA_RANK_SHOW, {{"type", 1}})["myRank"].toInt();
    const int points = number("arena.point1v1");
    ask(ArenaCmd::ARENA_MATCH_ROOM, {{"room_id", room["roomId"]}});
    beat(2);
    EXPECT_EQ(number("player.fight_flag"), 1);
    EXPECT_EQ(ask(ArenaCmd::ARENA_CANCEL_MATCH)["result"].toInt(), 0) << "too late";
    const Value result = loseBattle();
    EXPECT_EQ(result["my_users"][0]["point"].toInt(), points + result["getPoint"].toInt());
    EXPECT_LT(result["getPoint"].toInt(), 0);
    const Value ranking = ask(ArenaCmd::ARENA_RANK_SHOW, {{"type", 1}});
    // A defeat costs points, and a greater number is a lower rank.
    EXPECT_GT(ranking["myRank"].toInt(), rank);
    // Ranks begin at 1 and the list at 0.
    const auto own = static_cast<std::size_t>(ranking["myRank"].toInt() - 1);
    EXPECT_EQ(ranking["rankUnits"][own]["userName"].text(), "Marlow");
    EXPECT_EQ(ranking["rankUnits"][own]["point1v1"], ranking["myScore"]);
    EXPECT_EQ(client->ask(NoticeBoardCmd::GET_RANK_INFO)["rank_list"][4]["user_data"][0], ranking["myRank"])
        << "the leaderboards know it, too";
    EXPECT_EQ(ask(ArenaInfoCmd::ARENA_INFO_CHECK_SPORT)["weekTimes"].toInt(), 7);
    EXPECT_EQ(makeRoom(1)["userList"][0]["curActiveNum"].toInt(), 4) << "and another room is fine";
}

TEST_F(ArenaServer, PaysForTheRoundsOfTheDay) {
    ask(ArenaInfoCmd::ARENA_INFO_CHECK_SPORT);
    // With four rounds behind him, the next battle is the player's fifth and last of the day.
    server.state().set("arena.today.rounds", 4);
    const Value room = makeRoom(1);
    ask(ArenaCmd::ARENA_MATCH_ROOM, {{"room_id", room["roomId"]}});
    beat(2);
    EXPECT_FALSE(loseBattle()["msg"].text().empty());
    // New letters stand at the front. The medals are paid for the round itself, as this battle was
    // lost.
    const Value letter = server.state().list("mail.letters").front();
    EXPECT_EQ(letter["attachment_type"].toInt(), static_cast<int>(sandbox::Enclosed::Medals));
    EXPECT_EQ(letter["attachment_num"].toInt(), 30) << "the room has promised it by post";
    EXPECT_EQ(makeRoom(1)["userList"][0]["curActiveNum"].toInt(), 0);
}

TEST_F(ArenaServer, FillsARoomForTwoAndLetsItsOwnerStart) {
    makeRoom(2);
    beat(2);
    // Somebody has taken the second seat: the ids of real guests are above 0.
    EXPECT_GT(client->waitForPush(ArenaCmd::ARENA_PUSH_ROOM_JOIN)["smallRoom"]["userList"][1]["userId"].toInt(), 0);
    waitForNews(306);

    const Value hall = ask(ArenaCmd::ARENA_OPEN_HALL)["roomList"];
    EXPECT_EQ(ask(ArenaCmd::ARENA_JOIN_ROOM, {{"room_id", 5031}, {"room_pass", ""}, {"is_quick", 0}})["result"].toInt(),
              0)
        << "locked";
    EXPECT_EQ(ask(ArenaCmd::ARENA_JOIN_ROOM, {{"room_id", 1}, {"room_pass", ""}})["result"].toInt(), 0)
        << "no such room";
    // Dresses everybody who may be the host, so it does not matter whose room the quick search
    // picks.
    for (const Value& person : server.state().list("rooms.people"))
        person.asDictionary()->set("onload_item", 1111082);
    // Without a room's number the server chooses one for two players.
    const Value joined =
        ask(ArenaCmd::ARENA_JOIN_ROOM, {{"room_pass", ""}, {"match", 2}, {"is_quick", 1}})["smallRoom"];
    // The host keeps the first seat and the player comes second, so he may say that he is ready
    // but not start the search.
    EXPECT_EQ(joined["userList"][0]["isOwner"].toInt(), 1);
    EXPECT_EQ(joined["userList"][1]["userName"].text(), "Marlow");
    EXPECT_EQ(ask(ArenaCmd::ARENA_MATCH_ROOM, {{"room_id", joined["roomId"]}})["result"].toInt(), 0) << "a guest";
    EXPECT_EQ(ask(ArenaCmd::ARENA_ROOM_READY, {{"room_id", hall[1]["id"]}})["result"].toInt(), 0) << "another room";

    EXPECT_EQ(ask(ArenaCmd::ARENA_ROOM_READY, {{"room_id", joined["roomId"]}})["result"].toInt(), 1);
    // Once the guest is ready, the host needs a heartbeat to begin the search.
    beat();
    waitForNews(307);
    beat(2);
    const Value opening = client->waitForPush(BattlePushCmd::BATTLE_INIT);
    EXPECT_EQ(opening["ak_user"].size(), 2u);
    EXPECT_EQ(opening["df_user"].size(), 2u);
    // In the battle the player is first on his side, and the host, with the wings given to him
    // above, is second.
    EXPECT_EQ(opening["ak_user"][1]["onload_item"].toInt(), 1111082) << "wings are not left in the room";
    client->ask(BattleCmd::LOAD_END);
    client->ask(BattleCmd::SURRENDER);
    const Value own = client->waitForPush(BattleFinishCmd::ARENA_FIGHT_FINISH)["my_users"];
    ASSERT_EQ(own.size(), 2u);
    EXPECT_EQ(own[0]["point"].toInt(), number("arena.point2v2"));
    EXPECT_NE(own[1]["point"], own[0]["point"]) << "each has points of his own";
}

TEST_F(ArenaServer, OffersShadowsThatGoWhenNobodyWantsThem) {
    // Two searches are behind him, and with the next one shadows are offered.
    server.state().set("arena.searches", 2);
    const Value room = makeRoom(1);
    ask(ArenaCmd::ARENA_MATCH_ROOM, {{"room_id", room["roomId"]}});
    beat(2);
    const Value first = client->waitForPush(ArenaCmd::SHADOW_BATTLE_OPEN);
    EXPECT_GE(first.size(), 1u);
    // Eight heartbeats without an answer are enough for the offer to be withdrawn.
    beat(8);
    client->waitForPush(ArenaCmd::SHADOW_BATTLE_CLOSE);
    EXPECT_EQ(ask(ArenaCmd::SHADOW_BATTLE_START, {{"user_id", first[0]["userid"]}, {"rid", first[0]["rid"]}})["result"]
                  .toInt(),
              0)
        << "gone";

    // The room is still searching, so it takes no new request to get another offer.
    server.state().set("arena.searches", 2);
    // At level 60 a stronger shadow would be above the last level in the tables; without a limit
    // it would have no health.
    server.state().set("player.level", 60);
    beat(2);
    const Value shadow = client->waitForPush(ArenaCmd::SHADOW_BATTLE_OPEN)[1];
    EXPECT_EQ(shadow["aliases"].toInt(), 3);
    EXPECT_EQ(
        ask(ArenaCmd::SHADOW_BATTLE_START, {{"user_id", shadow["userid"]}, {"rid", shadow["rid"]}})["result"].toInt(),
        1);
    const Value opponent = client->waitForPush(BattlePushCmd::BATTLE_INIT)["df_user"][0];
    EXPECT_EQ(opponent["name"], shadow["nickname"]);
    EXPECT_GT(opponent["hp"].toInt(), 0) << "above the last level is nobody";
    client->ask(BattleCmd::LOAD_END);
    client->ask(BattleCmd::SURRENDER);
    waitForNews(309);
}

TEST_F(ArenaServer, LeavesAPlayerOfTheGuideInPeace) {
    // A 0 stands for a player who is still in the guide.
    server.state().set("player.is_newer", 0);
    server.state().set("arena.searches", 2);
    beat(50);
    // He gets neither invitations nor shadows, though the searches would allow them, but his own
    // search still finds a battle.
    ask(ArenaCmd::ARENA_MATCH_ROOM, {{"room_id", makeRoom(1)["roomId"]}});
    beat(2);
    EXPECT_FALSE(hasPush(CopyCmd::INVITE_ACTION) || hasPush(ArenaCmd::SHADOW_BATTLE_OPEN));
    EXPECT_TRUE(hasPush(BattlePushCmd::BATTLE_INIT));
}

TEST_F(ArenaServer, InvitesNobodyBeforeTheDoorsOpenForHim) {
    // Level 7 has to come first: the replies are kept, so an invitation at level 8 would be found
    // in the other round, too.
    for (const auto& [level, isInvited] : {std::pair(7, false), {8, true}}) {
        server.state().set("player.level", level);
        beat(50);
        EXPECT_EQ(hasPush(CopyCmd::INVITE_ACTION), isInvited) << level;
    }
}

TEST_F(ArenaServer, SellsOneOfferAfterTheOther) {
    // Asks with the offer's own fields, so even one that is still hidden can be tried.
    const auto buy = [this](const Value& offer) {
        return ask(ArenaCmd::BUY_MEDAL_ITEM,
                   {{"item_id", offer["item_id"]}, {"num", 1}, {"shop_type", offer["shop_type"]}})["result"];
    };
    const Value shop = ask(ArenaCmd::OPEN_MEDAL_SHOP);
    const Value goods = shop["shopListVO"];
    // The fourth offer is on sale, and the fifth opens when the fourth is bought.
    EXPECT_EQ(goods[3]["open"].toInt(), 1);
    EXPECT_EQ(goods[4]["open"].toInt(), 0);
    server.state().set("player.medal", 1000);
    EXPECT_EQ(buy(goods[4]).toInt(), 0) << "hidden";
    EXPECT_EQ(buy(goods[3]).toInt(), 1);
    EXPECT_EQ(ask(ArenaCmd::OPEN_MEDAL_SHOP)["medal"].toInt(), 1000 - goods[3]["need_money"].toInt());
    EXPECT_EQ(ask(ArenaCmd::OPEN_MEDAL_SHOP)["shopListVO"][4]["open"].toInt(), 1);
    // One medal short of the price: the offer is open by now, so the refusal is about the money.
    server.state().set("player.medal", goods[4]["need_money"].toInt() - 1);
    EXPECT_EQ(buy(goods[4]).toInt(), 0) << "too dear";
}

TEST_F(ArenaServer, TellsWhatEveryRankIsPaid) {
    const Value awards = ask(ArenaCmd::SPORT_AWARD)["awardListVO"];
    // The first list ends with its fourth award and the other two with their sixth.
    for (const auto& [span, last] : {std::pair(0, "award_4"), {1, "award_6"}, {2, "award_6"}}) {
        const Value& award = awards[static_cast<std::size_t>(span)];
        EXPECT_EQ(award["type_id"].toInt(), span + 1);
        EXPECT_FALSE(award[last]["awardD"].text().empty());
        EXPECT_GT(award["mtime"].toInt(), 0);
    }
    const Value own = ask(ArenaCmd::GET_RANK_AWARD)["awardListVO"];
    // The player stands at the third award, and the next one to reach is the second, as the best
    // comes first.
    EXPECT_EQ(own["cur_day"]["awardD"], awards[0]["award_3"]["awardD"]);
    EXPECT_EQ(own["next_day"]["awardD"], awards[0]["award_2"]["awardD"]);
    // Without points there is no rank and so no award to fetch.
    server.state().set("arena.point1v1", 0);
    EXPECT_EQ(ask(ArenaCmd::GET_RANK_AWARD)["actionResult"]["result"].toInt(), 0);
}

}
