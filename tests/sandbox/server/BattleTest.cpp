#include "Client.h"
#include "sandbox/battle/ComputerPlayer.h"
#include "sandbox/battle/Match.h"

#include <set>

using sandbox::Battle;
using sandbox::Side;

namespace {

const std::filesystem::path application = std::filesystem::path(SANDBOX_DIRECTORY).parent_path();

/// A player in the game, who sees battles as a client does: every message once, in the order of its number.
struct BattleServer : testing::Test {
    Value command(int cmd, std::initializer_list<std::pair<std::string_view, Value>> fields = {}) {
        const Value reply = client->ask(2, cmd, Value::dictionary(fields));
        takeMessages();
        return reply;
    }
    void start(const std::string& battle) {
        server.startBattle(battle);
        EXPECT_TRUE(runLoopUntil([this] {
            takeMessages();
            return !stream.empty();
        }));
    }
    void takeMessages() {
        for (const Reply& reply : std::exchange(client->replies, {})) {
            if (reply.type.starts_with("100-10") && reply.type != "100-107")
                rewards.push_back(reply.type);
            if (!reply.type.starts_with("992-") || reply.value["sn_battle"].isAbsent())
                continue;
            EXPECT_EQ(reply.value["sn_battle"].toInt(), lastNumber + 1) << reply.type;
            lastNumber = reply.value["sn_battle"].toInt();
            stream.push_back(reply);
            if (reply.type == "992-24" || reply.type == "992-30") {
                EXPECT_EQ(rewards.size(), 1u) << "the panel needs its reward";
            }
            for (const Value& status : listOf(reply.value["list"]))
                if (status["id"].toInt() == playerId)
                    cards = status;
        }
    }
    /// What is sent from now on.
    std::vector<Reply> newMessages() { return std::exchange(stream, {}); }
    const Value* playableCard() const {
        for (const Value& card : listOf(cards["ready_list"]))
            if (card["round"].toInt() <= 0 && card["id"].toInt() < 11001)
                return &card;
        return nullptr;
    }
    Value play(const Value& card, const Value& column, const Value& row) {
        return command(3, {{"a1", playerId}, {"a2", card["tid"]}, {"a3", column}, {"a4", row}, {"a5", card["id"]}});
    }
    static const std::vector<Value>& listOf(const Value& value) {
        static const std::vector<Value> none;
        return value.asArray() ? value.asArray()->items : none;
    }

    Sandbox server{{.application = application}};
    const int playerId = server.state().get("player.id").toInt();
    const Ref<Client> client = make<Client>(server);
    std::vector<Reply> stream;
    std::vector<std::string> rewards;
    /// The player's hand as last told.
    Value cards;
    int lastNumber = 0;

    BattleServer() { client->ask(1, 2); }
};

TEST_F(BattleServer, TellsABattleFromItsOpeningToItsResult) {
    start("toll-bridge");
    const Value opening = newMessages().at(0).value;
    EXPECT_EQ(opening["ak_user"][0]["id"].toInt(), playerId);
    EXPECT_LT(opening["df_user"][0]["id"].toInt(), 0);
    EXPECT_EQ(opening["battle_vo"]["list"][0]["ak_list"].size(), 2u) << "both heroes";
    EXPECT_EQ(server.state().get("player.fight_flag").toInt(), 2);

    // Nothing happens before the screen is there.
    command(11);
    command(12);
    EXPECT_TRUE(newMessages().empty());
    command(16);
    const Value firstTurn = newMessages().at(0).value;
    EXPECT_EQ(firstTurn["list"].size(), 2u) << "a status for each participant";
    EXPECT_EQ(cards["side"].toInt(), 1);
    EXPECT_EQ(cards["round_num"].toInt(), 1);

    // The squares of a drop come as text.
    const Value first = *playableCard();
    const Value reply = play(first, "3", "1");
    EXPECT_EQ(reply["result"].toInt(), 1) << reply["msg"].text();
    const Reply played = newMessages().at(0);
    EXPECT_EQ(played.type, "992-23");
    const Value join = played.value["list"][0]["ak_list"][0];
    EXPECT_EQ(join["action"].toInt(), 0);
    EXPECT_EQ(join["tid"], first["tid"]);
    EXPECT_EQ(join["pos_x"].toInt(), 3);
    EXPECT_EQ(join["pos_y"].toInt(), 1);

    const auto isOver = [this] { return !stream.empty() && stream.back().type == "992-24"; };
    for (int turn = 0; turn < Battle::lastTurn && !isOver(); ++turn) {
        newMessages();
        command(4);
        // The player's fight, the opponent's turn, and the player's turn again.
        EXPECT_EQ(stream.at(0).type, "992-25");
        if (!isOver()) {
            EXPECT_EQ(cards["round_num"].toInt() % 2, 1);
        }
    }
    ASSERT_TRUE(isOver());
    EXPECT_EQ(server.state().get("player.fight_flag").toInt(), 0);
    EXPECT_EQ(command(4)["result"].toInt(), 0);
}

TEST_F(BattleServer, RefusesWhatTheRulesForbid) {
    start("toll-bridge");
    const auto isRefused = [](const Value& reply) {
        return reply["result"].toInt() == 0 && !reply["msg"].text().empty();
    };
    EXPECT_TRUE(isRefused(play(listOf(cards["ready_list"]).empty() ? Value() : cards["ready_list"][0], 1, 1)));
    command(16);
    newMessages();
    const Value card = *playableCard();
    EXPECT_TRUE(isRefused(play(card, 0, 1))) << "the hero's square";
    EXPECT_TRUE(isRefused(play(card, 6, 0))) << "too far away";
    EXPECT_TRUE(isRefused(play(card, 1, 7))) << "beside the field";
    EXPECT_TRUE(isRefused(play(Value::dictionary({{"tid", 999}}), 1, 1)));
    EXPECT_TRUE(newMessages().empty());
    play(card, 2, 0);
    EXPECT_TRUE(isRefused(play(card, 2, 1))) << "played already";
}

TEST(Battle, LastsAFewRoundsAndIsMostlyWon) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    int won = 0;
    int rounds = 0;
    constexpr int battles = 40;
    for (unsigned seed = 1; seed <= battles; ++seed) {
        Battle battle(3, seed);
        battle.add(sandbox::playerFighter(world), Side::Attackers);
        battle.add(sandbox::stageFighter(world, 162004, 1), Side::Defenders);
        for (Side side = Side::Attackers; !battle.winner(); side = opposite(side)) {
            battle.beginTurn(side);
            for (sandbox::Participant* const player : battle.players(side))
                while (playBestCard(battle, *player)) {
                }
            battle.fight();
        }
        won += battle.winner() == Side::Attackers;
        rounds += (battle.turn + 1) / 2;
    }
    EXPECT_GE(won, battles * 3 / 4);
    EXPECT_GE(rounds, battles * 4);
    EXPECT_LE(rounds, battles * 8);
}

}
