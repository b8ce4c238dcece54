/*
 * Plays a guild war against the sandbox world by sending client requests and checking both the
 * replies and the news that comes with them. The helpers build on one another: joining and waiting
 * for the start must come before the army is sent out, and a fight begins only after the client
 * reports that it has arrived. Where a test would otherwise have to play or wait for long, it
 * writes straight into the world's state, and the next request shows what the server makes of it.
 */
#include "sandbox/messages/GuildWar.h"

#include "AskedWorld.h"
#include "sandbox/battle/Match.h"

using namespace engine;
using namespace game;

namespace {

/// A member whose guild goes to war.
struct GuildWarTest : AskedWorld {
    GuildWarTest() { sandbox::callToWar(world); }

    /// What the war tells of this came with the last reply; absent when it did not.
    Value news(const std::string& action) const {
        // If several pieces of news carry the same action, the first one counts.
        for (const sandbox::Message& push : pushes)
            if (push.type == FamilyCmd::FAMILY && push.value["action"].text() == action)
                return push.value;
        // The empty value is null, and callers test for that with isNull.
        return {};
    }
    // Sends at least one heartbeat and at most 40. It stops at the first one that brings the
    // action, so the caller can still read that news from the pushes.
    bool waitFor(const std::string& action) {
        for (int beats = 0; beats < 40; ++beats) {
            ask(LoginCmd::HEARTBEAT);
            if (!news(action).isNull())
                return true;
        }
        return false;
    }
    // The news of the opening has to come with the reply to joining itself, while the start may
    // take some heartbeats. Further requests in between would replace the pushes that are read
    // here.
    void goToWar() {
        ask(FamilyCmd::GET_AREAINFO);
        EXPECT_EQ(ask(FamilyCmd::JOIN_FAMILY)["result"].toInt(), 1);
        EXPECT_FALSE(news("open").isNull());
        EXPECT_TRUE(waitFor("start"));
    }
    /// The army is sent to the first open city, where somebody waits for it.
    void beginFight() {
        // Four characters are enough for a city number such as 1101; a longer number would be cut.
        const std::string city = world.state.get("war.open").toText().substr(0, 4);
        EXPECT_EQ(ask(FamilyCmd::ENTRY_AREA, R"({"areaid": )" + city + "}")["result"].toInt(), 1);
        EXPECT_EQ(news("area")["type"].toText(), city);
        // Arriving in the city is not enough: a heartbeat at this point must not start the fight.
        // Only battle action 1 allows it, and it then has three heartbeats to begin.
        ask(LoginCmd::HEARTBEAT);
        EXPECT_FALSE(sandbox::isFighting(world)) << "the client has yet to say that it is there";
        ask(FamilyCmd::BATTLE_ACTION, R"({"battleAct": 1})");
        for (int beats = 0; beats < 3; ++beats)
            ask(LoginCmd::HEARTBEAT);
        EXPECT_TRUE(sandbox::isFighting(world));
    }
};

TEST_F(GuildWarTest, AFightCostsCardsAndTheWarPaysForThem) {
    const Value times = ask(FamilyCmd::GET_AREAINFO);
    EXPECT_GT(times["familyTime"].toInt(), 0);
    EXPECT_EQ(times["familyTimeEnd"].toInt(), times["familyTime"].toInt() + 400);
    EXPECT_EQ(ask(FamilyCmd::ENTRY_AREA, R"({"areaid": 1101})")["result"].toInt(), 0) << "there is no war yet";
    world.state.set("player.hp", 9000);
    goToWar();
    beginFight();
    ask(BattleCmd::LOAD_END);
    world.battle->decide();
    // The battle is decided directly and not by a request, so its messages have to be fetched by
    // hand before news can find them.
    pushes = world.takePushes();
    EXPECT_FALSE(news("faction").isNull());

    const auto cards = [this] {
        return ask(FamilyCmd::BATTLE_FACTION_INFO,
                   R"({"userid": )" + world.state.get("player.id").toText() + "}")["orgCard"]["curCard"];
    };
    // The fight leaves 8 cards, and battle action 3 brings the deck back to 10.
    EXPECT_EQ(cards().toInt(), 8);
    ask(FamilyCmd::BATTLE_ACTION, R"({"battleAct": 3})");
    EXPECT_EQ(cards().toInt(), 10) << "the captured ones fill it up";
    // Taking a card out of the state makes one empty place. The first replacement fills it, so the
    // second is refused.
    world.state.list("war.own.main").pop_back();
    EXPECT_GT(ask(CorpsCmd::REPLACE_CARD, R"({"type": 2})")["cardList"].size(), 0u);
    EXPECT_EQ(cards().toInt(), 10);
    EXPECT_EQ(ask(CorpsCmd::REPLACE_CARD, R"({"type": 2})")["result"].toInt(), 0) << "there is no empty place";
    EXPECT_TRUE(waitFor("countdown"));

    // Read before the war ends, so that the reward is part of the difference checked below.
    const int valor = world.state.number("guild.valor");
    // Shortens the war, since waitFor gives up after 40 heartbeats.
    world.state.set("war.left", 1);
    EXPECT_TRUE(waitFor("end"));
    const int earned = ask(FamilyCmd::BATTLE_REWARD)["socre"].toInt();
    EXPECT_GT(earned, 0);
    EXPECT_EQ(world.state.number("guild.valor"), valor + earned);
    EXPECT_GT(ask(FamilyCmd::GET_AREAINFO)["familyTime"].toInt(), 0) << "the next war follows";
}

TEST_F(GuildWarTest, WhoeverComesBackIsLedIntoTheRunningWar) {
    goToWar();
    beginFight();
    // Entering the game again in the middle of a fight drops the fight, but the war goes on and
    // the player is marked as belonging to it.
    ask(LoginCmd::ENTER_GAME);
    EXPECT_FALSE(sandbox::isFighting(world)) << "a fight that he has left is gone";
    EXPECT_EQ(world.state.number("player.family_battle_online"), 1);
    // The program was started again.
    EXPECT_EQ(ask(FamilyCmd::BATTLE_ACTION, R"({"battleAct": 2})")["cold_time"].toInt(), 30);
    EXPECT_FALSE(news("open").isNull());
    // Only the line was lost, so nobody asks.
    ask(LoginCmd::ENTER_GAME);
    ask(LoginCmd::HEARTBEAT);
    // The pushes hold what came with one reply, so a single heartbeat has to bring these three
    // together.
    for (const char* const action : {"online", "open", "countdown"})
        EXPECT_FALSE(news(action).isNull()) << action;
    // A reference into the state: the card that the server puts in later is seen through it
    // without asking for the list again.
    std::vector<Value>& deck = world.state.list("war.own.main");
    deck.pop_back();
    world.state.set("war.own.captured", json::parse(R"([{"cid": 415, "num": 1}])"));
    ask(FamilyCmd::BATTLE_ACTION, R"({"battleAct": 1})");
    EXPECT_EQ(deck.back().toInt(), 415) << "captured before the line was lost";
    const int valor = world.state.number("guild.valor");
    // Earned in the war but not yet paid out. Leaving the guild in the middle of the war has to
    // add these 12 to the guild's valor.
    world.state.set("war.own.core", 12);
    EXPECT_EQ(ask(FamilyCmd::CANCEL_FAMILY)["result"].toInt(), 1);
    EXPECT_EQ(world.state.number("guild.valor"), valor + 12) << "what he has earned stays his";
    ask(LoginCmd::ENTER_GAME);
    EXPECT_EQ(world.state.number("player.family_battle_online"), 0);
}

TEST_F(GuildWarTest, ACityPaysEachDay) {
    constexpr int pens = 1111342;
    // The heartbeat comes first because the payment is made there. The depot must already have an
    // entry for this item, as the result of find is used unchecked.
    const auto stock = [this] {
        ask(LoginCmd::HEARTBEAT);
        return world.state.find("guild.own.depot", "item_id", pens)->get("num").toInt();
    };
    const int before = stock();
    // With every city ownerless and one then given to the player's guild, the payment can come
    // from city 1101 alone.
    for (const Value& city : world.state.list("war.cities"))
        city.asDictionary()->set("owner", 0);
    world.state.find("war.cities", "id", 1101)->set("owner", world.state.get("player.family_id"));
    EXPECT_EQ(stock(), before);
    // An old day makes one payment due, however many days have passed: the first heartbeat gives
    // before + 1 and the second, on the same day, nothing more. The next round ends at before + 2.
    for (const int days : {1, 2}) {
        world.state.set("war.day", 20200101);
        EXPECT_EQ(stock(), before + days);
        EXPECT_EQ(stock(), before + days);
    }
}

TEST_F(GuildWarTest, TheWarDecksLeaveThePlayersOwnDeckAlone) {
    // The whole reply is compared as text, so any change to the ordinary deck that the client
    // could see would show.
    const std::string before = json::write(ask(CardSetCmd::OPEN_CARD));
    ask(CardSetCmd::CHANGE_KIT, R"({"kid": 2001})");
    EXPECT_EQ(json::write(ask(CardSetCmd::OPEN_CARD)), before);
    EXPECT_EQ(ask(CardSetCmd::OPEN_FAMILY_KIT)["familyKitInfoVO"].size(), 2u);
}

}
