/*
 * Tests the arena ranking: the badges, the list beside a room and the full window. The window does
 * not ask the server itself; it sends rankListRequest, which the fixture passes to the model, and
 * the answer reaches the views built on that model. ranking() makes the answers, in which each
 * row's name, career and power follow from its rank. Because the model outlives the closing of the
 * window, its rows stay from one open() to the next.
 */
#include "modules/arena/ranking/ArenaRankListWin.h"
#include "modules/arena/ranking/ArenaRoomRankCanvas.h"
#include "modules/arena/ranking/RankBadge.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

using sandbox::Fault;

/// A ranking whose players are called "Name" and their rank.
Value ranking(int ownRank, const std::vector<std::pair<std::int32_t, std::int32_t>>& points, int firstRank = 1) {
    const auto rows = make<Array>();
    for (const auto& [one, two] : points) {
        const int rank = firstRank + static_cast<int>(rows->items.size());
        rows->items.push_back(Value::dictionary({{"rank", rank},
                                                 {"userName", "Name" + std::to_string(rank)},
                                                 {"careerId", 50 + rank % 5},
                                                 {"point1v1", one},
                                                 {"point2v2", two},
                                                 {"winRate", 55},
                                                 {"power", 4200 - rank}}));
    }
    return Value::dictionary({{"myRank", ownRank}, {"myScore", 77}, {"updateTime", 4}, {"rankUnits", Value(rows)}});
}

struct RankingTest : OnlineWorld {
    RankingTest() {
        model->initialize();
        window->addEventListener("rankListRequest", EventCallback([this](Event&, const Value& request) {
                                     model->request("ArenaRankList", request);
                                 }));
    }
    ~RankingTest() override { model->dispose(); }

    // Goes past the window, so the model can hold another ranking than the one chosen there.
    void ask(int type) {
        model->request("ArenaRankList", Value::dictionary({{"type", type}}));
        player.wait(0.3);
    }
    void open() {
        CustomPopUpManager::addDimmed(window, LayerManager::window());
        player.wait(0.4);
    }
    // The first tap opens the list by its current choice and the second picks from it, so chosen
    // must be what the list shows now.
    void pick(const char* chosen, const char* next) {
        player.tap(chosen);
        player.wait(0.4);
        player.tap(next);
        player.wait(0.4);
    }
    /// The kinds of ranking that were asked for.
    std::string kindsAsked() const {
        // Joins the types in the order asked, so "12" is one request for type 1 and then one for
        // type 2.
        std::string types;
        for (const Value& request : sandbox.received(ArenaCmd::ARENA_RANK_SHOW))
            types += request["type"].toText();
        return types;
    }

    // Declared first because the window is built from it.
    const Ref<ArenaRankModel> model = make<ArenaRankModel>();
    const Ref<ArenaRankListWin> window = make<ArenaRankListWin>(model);
};

TEST_F(RankingTest, BadgesAreForTheFirstTwoHundred) {
    const auto badge = [](int rank) { return rankBadge(rank); };
    const auto picture = [](const char* name) {
        return ResourceManager::instance().getTexture(std::string("arena/") + name, "modulesUI");
    };
    constexpr struct {
        int last;
        const char* badge;
    } places[] = {{3, "a"}, {10, "b"}, {30, "c"}, {50, "d"}, {100, "e"}, {200, "f"}};
    int first = 1;
    // Each badge is tried at both ends of its range: the first ends at 3, so the second is tried
    // at 4 and 10. Rank 201 is past the last and has none.
    for (const auto& place : places) {
        EXPECT_EQ(badge(first), picture(place.badge)) << first;
        EXPECT_EQ(badge(place.last), picture(place.badge)) << place.last;
        first = place.last + 1;
    }
    EXPECT_FALSE(badge(201));
}

TEST_F(RankingTest, TheRoomShowsTheRankingAndThePlayersPlace) {
    const auto panel = make<ArenaRoomRankCanvas>(model);
    panel->setPosition(100, 100);
    LayerManager::window()->addChild(panel);
    player.wait(0.1);
    EXPECT_FALSE(player.sees("Rank 0"));

    std::vector<std::pair<std::int32_t, std::int32_t>> points;
    // The fourth row gets 3000 - 17 * 3 = 2949 points.
    for (int i = 0; i < 40; ++i)
        points.emplace_back(3000 - 17 * i, 0);
    sandbox.answer(ArenaCmd::ARENA_RANK_SHOW, ranking(7, points));
    ask(1);
    player.savePicture("arena-room-ranking");
    EXPECT_TRUE(player.sees("Name4"));
    EXPECT_TRUE(player.sees("2949"));

    // The own rank is exact up to 1000; beyond that, and for 0, the text is 1000+. The empty rows
    // also clear the earlier names.
    constexpr std::pair<int, const char*> ownRanks[] = {{1000, "1000"}, {1001, "1000+"}, {0, "1000+"}};
    for (const auto& [rank, shown] : ownRanks) {
        sandbox.answer(ArenaCmd::ARENA_RANK_SHOW, ranking(rank, {}));
        ask(1);
        EXPECT_TRUE(player.sees(shown)) << rank;
        EXPECT_FALSE(player.sees("Name4"));
    }
    player.savePicture("arena-room-ranking-empty");
}

TEST_F(RankingTest, TheWindowShowsBothKindsOfFight) {
    sandbox.answer(ArenaCmd::ARENA_RANK_SHOW, ranking(12, {{310, 0}, {0, 35}, {0, 0}, {5, 0}}));
    open();
    player.savePicture("arena-ranking-first");
    EXPECT_TRUE(player.sees("310"));
    EXPECT_TRUE(player.sees("35"));
    EXPECT_FALSE(player.sees("Rank 12")) << "nothing was known when it opened";

    pick("1V1", "2V2");
    pick("This server", "Cross-server");
    // Opening asked for type 1 and the choice of 2V2 for type 2; Cross-server asked for nothing.
    EXPECT_EQ(kindsAsked(), "12") << "there is one ranking for all servers";
    player.tap("close");
    player.wait(0.2);
    EXPECT_FALSE(player.sees("2V2"));

    open();
    // The model still holds the chosen ranking, so opening asks for nothing and the own rank is
    // there at once.
    EXPECT_EQ(kindsAsked(), "12");
    EXPECT_TRUE(player.sees("Rank 12"));
    EXPECT_TRUE(player.sees("Points：77"));
    player.savePicture("arena-ranking");
    player.tap("Server Ranking Reward");
    player.wait(0.2);
    player.savePicture("arena-ranking-rewards");
    EXPECT_TRUE(player.sees("To be announced"));
    player.tap("Cross-server Ranking Reward");
    player.wait(0.2);
    EXPECT_FALSE(player.sees("To be announced"));
    player.tap("close");

    // Leaves type 1 in the model while the window has 2V2 chosen, so opening asks for type 2 once
    // more.
    ask(1);
    open();
    EXPECT_EQ(kindsAsked(), "1212") << "the rows were those of another ranking than the chosen one";
}

TEST_F(RankingTest, TheChoiceTellsWhatTheRowsAreAfterAnAnswerIsMissing) {
    sandbox.answer(ArenaCmd::ARENA_RANK_SHOW, ranking(12, {{310, 0}}));
    open();
    sandbox.answer(ArenaCmd::ARENA_RANK_SHOW, nullptr);
    pick("1V1", "2V2");
    // The choice falls back to 1V1, the kind of the rows still shown, which also lets pick() start
    // from 1V1 below.
    EXPECT_TRUE(player.sees("1V1"));
    EXPECT_FALSE(player.sees("2V2"));
    EXPECT_TRUE(player.sees("310"));
    EXPECT_EQ(kindsAsked(), "12");

    sandbox.misbehave(ArenaCmd::ARENA_RANK_SHOW, sandbox::Fault::Refuse);
    pick("1V1", "2V2");
    EXPECT_TRUE(player.sees("Refused."));
    EXPECT_TRUE(player.sees("310"));
}

}
