/*
 * Checks what card requests do to a player's decks: saving, switching, creating and deleting them,
 * and how they follow when owned cards are spent or turned into others. The tests put cards and
 * money straight into the world's state, send requests through the fixture and compare the deck
 * that a reply tells or the state that is left. Since the world lives through a whole test, later
 * steps build on what earlier ones did.
 */
#include "AskedWorld.h"
#include "engine/formats/Md5.h"
#include "sandbox/battle/BattleSetup.h"

using namespace engine;
using namespace game;

namespace {

struct DecksTest : AskedWorld {
    /// The kit that a reply tells as the current one.
    Value kitOf(MessageType type, const char* request) { return ask(type, request)["currentKitInfoVO"]; }
};

TEST_F(DecksTest, SavesOnlyWhatTheRulesAllow) {
    // Requests name cards by tid, so "501,2" means two copies of the card whose cid is 1, and
    // "1,1" is refused because no tid is 1. Three copies of 501 are refused although five are
    // owned, and 503 may not get round its two copies by being listed twice.
    world.state.set("cards", json::parse(R"([{"cid": 1, "tid": 501, "num": 5}, {"cid": 2, "tid": 502, "num": 1},
                                             {"cid": 17, "tid": 503, "num": 2}, {"cid": 12001, "tid": 504, "num": 2}])"));
    const struct {
        const char* cards;
        bool isAllowed;
    } cases[] = {{"501,2|502,1|503,2", true}, {"", true},        {"501,3|502,1", false}, {"503,3", false},
                 {"503,1|503,2", false},      {"503,-1", false}, {"1,1", false},         {"504,1", false},
                 {"rubbish", false}};
    for (const auto& [cards, isAllowed] : cases) {
        // The decks are compared as text, so a refusal has to leave them entirely as they were. An
        // allowed row must in turn differ from what the row before it has left.
        const std::string before = json::write(world.state.get("decks"));
        const Value reply = world.answer(CardSetCmd::ADD_CARD_TO_KIT, Value::dictionary({{"kid", 1}, {"str", cards}}));
        EXPECT_EQ(reply["result"].toInt(), isAllowed) << cards;
        EXPECT_EQ(reply["msg"].text().empty(), isAllowed) << cards;
        EXPECT_EQ(json::write(world.state.get("decks")) != before, isAllowed) << cards;
    }
}

TEST_F(DecksTest, TheCurrentDeckIsAlwaysOneThatIsThere) {
    EXPECT_EQ(kitOf(CardSetCmd::CHANGE_KIT, R"({"kid": 2})")["kit_name"].text(), "Drizzle");
    // A new deck becomes the current one at once. Deleting deck 2 afterwards therefore leaves
    // "Third" current, while deleting "Third" itself falls back to "Harbour", the last one, which
    // cannot be deleted.
    EXPECT_EQ(kitOf(CardSetCmd::CREATE_NEW_KIT, R"({"name": "Third"})")["kid"].toInt(), 3);
    EXPECT_EQ(ask(CardSetCmd::CREATE_NEW_KIT, R"({"name": "Third"})")["result"].toInt(), 0);
    EXPECT_EQ(kitOf(CardSetCmd::DELETE_KIT, R"({"kid": 2})")["kit_name"].text(), "Third");
    EXPECT_EQ(kitOf(CardSetCmd::DELETE_KIT, R"({"kid": 3})")["kit_name"].text(), "Harbour");
    EXPECT_EQ(ask(CardSetCmd::DELETE_KIT, R"({"kid": 1})")["result"].toInt(), 0);
    EXPECT_EQ(ask(CardSetCmd::CHANGE_KIT, R"({"kid": 9})")["result"].toInt(), 0);
    const Value rows = ask(CardSetCmd::OPEN_KIT_LIST, "{}")["kitInfoVoArray"];
    EXPECT_EQ(rows.size(), 1u);
    EXPECT_EQ(rows[0]["is_on"].toInt(), 1);
}

TEST_F(DecksTest, SpentCardsLeaveTheDeck) {
    ask(CardSetCmd::CHANGE_KIT, R"({"kid": 2})");
    world.addCard(208, -3);
    world.addCard(225, -2);
    // A deck holds no more copies than are still owned: 208 is cut down to two, and 225 loses its
    // entry instead of staying with a count of 0.
    EXPECT_EQ(json::write(kitOf(CardSetCmd::OPEN_CARD, "{}")["kit_card"]), R"([{"cid":208,"num":2}])");
}

TEST_F(DecksTest, ACardThatChangesKeepsItsPlace) {
    // Asks for the current deck at each call, so it counts what a client would see after the
    // latest change.
    const auto has = [&](int card) {
        int copies = 0;
        for (const Value& entry : kitOf(CardSetCmd::OPEN_CARD, "{}")["kit_card"].asArray()->items)
            copies += entry["cid"].toInt() == card ? entry["num"].toInt() : 0;
        return copies;
    };
    world.state.set("alchemy.pool", 1000000);
    world.state.set("player.silver", 1000000);
    world.addCard(17001, -1);
    world.addCard(829, -2);
    // A refused change comes first: the message names the card that is lacking, and the rows below
    // still find 104 in the deck.
    EXPECT_EQ(ask(CardSetCmd::CARD_WAKE, R"({"cid": 104, "scid": 31})")["msg"].text(),
              "Your deck needs Unpaid Knight.");
    const struct {
        MessageType type;
        const char* request;
        int before;
        // The order matters: the first row makes the 17001 that the second turns back into 104.
        int after;
    } changes[] = {{CardSetCmd::CARD_WAKE, R"({"cid": 104, "scid": 311})", 104, 17001},
                   {CardSetCmd::CARD_REDUCTION_PRO, R"({"cid": 17001})", 17001, 104},
                   {CardSetCmd::CARD_EVOLUTION, R"({"cid": 829})", 829, 830}};
    for (const auto& [type, request, before, after] : changes) {
        const int copies = has(before);
        ask(type, request);
        EXPECT_EQ(has(before), copies - 1) << request;
        EXPECT_EQ(has(after), 1) << request;
    }
}

TEST_F(DecksTest, TheWarDecksShareWhatIsOwned) {
    const auto cardsOf = [this](const char* deck) {
        return json::write(kitOf(CardSetCmd::CHANGE_KIT, deck)["kit_card"]);
    };
    world.state.set("cards", json::parse(R"([{"cid": 829, "tid": 1, "num": 3}])"));
    world.state.set("war.decks.0.kit_card", json::parse(R"([{"cid": 829, "num": 2}])"));
    world.state.set("war.decks.1.kit_card", json::parse(R"([{"cid": 829, "num": 1}])"));
    world.state.set("alchemy.pool", 1000000);
    world.state.set("player.silver", 1000000);
    // One of three copies becomes 830. The two that remain are just enough for the first war deck,
    // so the second one gives up its copy and takes the 830. When another 829 goes, the first deck
    // has to shrink to one.
    ask(CardSetCmd::CARD_EVOLUTION, R"({"cid": 829})");
    EXPECT_EQ(cardsOf(R"({"kid": 2001})"), R"([{"cid":829,"num":2}])");
    EXPECT_EQ(cardsOf(R"({"kid": 2002})"), R"([{"cid":830,"num":1}])");
    world.addCard(829, -1);
    EXPECT_EQ(cardsOf(R"({"kid": 2001})"), R"([{"cid":829,"num":1}])");
}

TEST_F(DecksTest, SkillsOfAnotherClassKeepADeckFromFighting) {
    // What cold_time holds when the deck does not let the player fight.
    constexpr int toTheEditor = 99999;
    // Takes the place in the list, counted from 0, whereas requests name decks by kid, counted
    // from 1.
    const auto fits = [this](std::size_t deck) {
        return ask(CardSetCmd::OPEN_KIT_LIST)["kitInfoVoArray"][deck]["career_flag"].toInt() == 1;
    };
    const auto fight = [this] { return ask(MapCmd::FIGHT_NPC, R"({"hero_order_id": 162001, "type_army": 1})"); };
    // Taken before the change of career, to show that fewer cards fight for him afterwards.
    const std::size_t cards = sandbox::playerFighter(world).deck.size();
    ASSERT_TRUE(fits(0));
    world.state.set("player.gold", 1000);
    ASSERT_EQ(ask(RoleCmd::CHANGE_CAREER, R"({"career_id": 53})")["result"].toInt(), 1);
    EXPECT_FALSE(fits(0));
    EXPECT_TRUE(fits(1)) << "soldiers follow everybody";
    // The deck keeps the career it was made for, 51, although the player now has 53; this is why
    // it no longer fits.
    EXPECT_EQ(kitOf(CardSetCmd::OPEN_CARD, "{}")["career_id"].toInt(), 51);
    EXPECT_EQ(fight()["cold_time"].toInt(), toTheEditor);
    EXPECT_LT(sandbox::playerFighter(world).deck.size(), cards) << "nor do the skills help to defend him";

    // Filling the deck anew makes it fit the new career, and the very fight refused above now
    // begins.
    ask(CardSetCmd::AUTO_CHOOSE_CARD, R"({"kid": 1})");
    EXPECT_TRUE(fits(0));
    EXPECT_EQ(fight()["actionResult"]["result"].toInt(), 1);
}

TEST_F(DecksTest, AFilledDeckCanBeSaved) {
    const Value kit = kitOf(CardSetCmd::AUTO_CHOOSE_CARD, R"({"kid": 2})");
    int copies = 0;
    std::string saved;
    for (const Value& card : kit["kit_card"].asArray()->items) {
        copies += card["num"].toInt();
        // Joins the pairs as a save request wants them, for example "208,2|225,1", with no bar
        // before the first.
        saved += (saved.empty() ? "" : "|") + card["cid"].toText() + ',' + card["num"].toText();
    }
    EXPECT_EQ(copies, 30);
    // More than 4500 in all, so the filled deck must average above 150 for each of its 30 cards.
    EXPECT_GT(kit["battle_num"].toInt(), 30 * 150);
    EXPECT_EQ(
        world.answer(CardSetCmd::ADD_CARD_TO_KIT, Value::dictionary({{"kid", 2}, {"str", saved}}))["result"].toInt(),
        1);
}

TEST_F(DecksTest, SendsTheCardsToAClientThatHasMissedSome) {
    world.state.set("cards", json::parse(R"([{"cid": 7, "tid": 2, "num": 1}, {"cid": 1, "tid": 1, "num": 3}])"));
    // The client sends a digest of "cid:num|" for each card it knows, in ascending order of cid,
    // though the state above lists 7 before 1. If the digest matches, no cards are sent; otherwise
    // the whole list comes, not just what is missing.
    const auto cardsFor = [&](const std::string& known) {
        return world.answer(CardSetCmd::OPEN_CARD, Value::dictionary({{"str", md5(known)}}))["cardInfoListVO"]["listVO"]
            .size();
    };
    EXPECT_EQ(cardsFor("1:3|7:1|"), 0u);
    EXPECT_EQ(cardsFor("1:3|"), 2u);
}

}
