#include "sandbox/messages/GuildWar.h"

#include "AskedWorld.h"
#include "sandbox/battle/Match.h"

using namespace engine;

namespace {

/// A member whose guild goes to war.
struct GuildWarTest : AskedWorld {
    GuildWarTest() { sandbox::callToWar(world); }

    /// What the war tells of this came with the last reply; absent when it did not.
    Value news(const std::string& action) const {
        for (const sandbox::Message& push : pushes)
            if (push.type == "99-88" && push.value["action"].text() == action)
                return push.value;
        return {};
    }
    bool waitFor(const std::string& action) {
        for (int beats = 0; beats < 40; ++beats) {
            ask("1-99");
            if (!news(action).isNull())
                return true;
        }
        return false;
    }
    void goToWar() {
        ask("99-1");
        EXPECT_EQ(ask("99-2")["result"].toInt(), 1);
        EXPECT_FALSE(news("open").isNull());
        EXPECT_TRUE(waitFor("start"));
    }
    /// The army is sent to the first open city, where somebody waits for it.
    void beginFight() {
        const std::string city = world.state.get("war.open").toText().substr(0, 4);
        EXPECT_EQ(ask("99-4", R"({"areaid": )" + city + "}")["result"].toInt(), 1);
        EXPECT_EQ(news("area")["type"].toText(), city);
        ask("1-99");
        EXPECT_FALSE(sandbox::isFighting(world)) << "the client has yet to say that it is there";
        ask("99-15", R"({"battleAct": 1})");
        for (int beats = 0; beats < 3; ++beats)
            ask("1-99");
        EXPECT_TRUE(sandbox::isFighting(world));
    }
};

TEST_F(GuildWarTest, AFightCostsCardsAndTheWarPaysForThem) {
    const Value times = ask("99-1");
    EXPECT_GT(times["familyTime"].toInt(), 0);
    EXPECT_GE(times["familyTimeEnd"].toInt(), times["familyTime"].toInt() + 900);
    EXPECT_EQ(ask("99-4", R"({"areaid": 1101})")["result"].toInt(), 0) << "there is no war yet";
    world.state.set("player.hp", 9000);
    goToWar();
    beginFight();
    ask("2-16");
    world.battle->decide();
    pushes = world.takePushes();
    EXPECT_FALSE(news("faction").isNull());

    const auto cards = [this] {
        return ask("99-9", R"({"userid": )" + world.state.get("player.id").toText() + "}")["orgCard"]["curCard"];
    };
    EXPECT_EQ(cards().toInt(), 8);
    EXPECT_GT(ask("25-35", R"({"type": 2})")["cardList"].size(), 0u);
    EXPECT_EQ(cards().toInt(), 10);
    EXPECT_EQ(ask("25-35", R"({"type": 2})")["result"].toInt(), 0) << "there is no empty place";
    ask("99-15", R"({"battleAct": 3})");
    EXPECT_TRUE(waitFor("countdown"));

    const int valor = world.state.number("guild.valor");
    world.state.set("war.left", 1);
    EXPECT_TRUE(waitFor("end"));
    const int earned = ask("99-13")["socre"].toInt();
    EXPECT_GT(earned, 0);
    EXPECT_EQ(world.state.number("guild.valor"), valor + earned);
    EXPECT_GT(ask("99-1")["familyTime"].toInt(), 0) << "the next war follows";
}

TEST_F(GuildWarTest, WhoeverComesBackIsLedIntoTheRunningWar) {
    goToWar();
    beginFight();
    ask("1-2");
    EXPECT_FALSE(sandbox::isFighting(world)) << "a fight that he has left is gone";
    EXPECT_EQ(world.state.number("player.family_battle_online"), 1);
    // The program was started again.
    EXPECT_EQ(ask("99-15", R"({"battleAct": 2})")["cold_time"].toInt(), 30);
    EXPECT_FALSE(news("open").isNull());
    // Only the line was lost, so nobody asks.
    ask("1-2");
    ask("1-99");
    for (const char* const action : {"online", "open", "countdown"})
        EXPECT_FALSE(news(action).isNull()) << action;
    EXPECT_EQ(ask("99-3")["result"].toInt(), 1);
    ask("1-2");
    EXPECT_EQ(world.state.number("player.family_battle_online"), 0);
}

TEST_F(GuildWarTest, ACityPaysEachDay) {
    constexpr int pens = 1111342;
    const auto stock = [this] {
        ask("1-99");
        return world.state.find("guild.own.depot", "item_id", pens)->get("num").toInt();
    };
    const int before = stock();
    for (const Value& city : world.state.list("war.cities"))
        city.asDictionary()->set("owner", 0);
    world.state.find("war.cities", "id", 1101)->set("owner", world.state.get("player.family_id"));
    EXPECT_EQ(stock(), before);
    for (const int days : {1, 2}) {
        world.state.set("war.day", 20200101);
        EXPECT_EQ(stock(), before + days);
        EXPECT_EQ(stock(), before + days);
    }
}

TEST_F(GuildWarTest, TheWarDecksLeaveThePlayersOwnDeckAlone) {
    const std::string before = json::write(ask("4-1"));
    ask("4-5", R"({"kid": 2001})");
    EXPECT_EQ(json::write(ask("4-1")), before);
    EXPECT_EQ(ask("4-69")["familyKitInfoVO"].size(), 2u);
}

}
