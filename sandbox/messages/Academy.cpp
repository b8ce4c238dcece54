/*
 * Answers the messages of the card manual and the card academy from the card tables and the
 * player's state. The manual sorts cards into categories and shows which are owned. For the
 * academy, cardsOf expands a series into the cards it calls for, and that one list feeds the
 * progress display, the decks formed from a series and the check before a reward is paid. Claimed
 * rewards are kept in `academy.claimed`, one list of series ids for each tier.
 */
#include "engine/base/Strings.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>

using namespace engine;
using namespace game;

/// The card manual and the card academy.
namespace sandbox {

namespace {

// showAcademy divides the series by these bounds: ids up to 100 go into the first list, 101 to
// 1000 into the second, and from 1001 on they are guides.
constexpr int firstAdvancedSeries = 101;
constexpr int firstGuide = 1001;
// Careers from here on belong to one class; a lower one fits every deck and counts as a soldier in
// a guide.
constexpr int firstClass = 51;
// Bounds of card ids. categoryOf tests them from the highest down, since an id of 17500 would pass
// the test for 16001 as well.
constexpr int firstCompanion = 16001;
constexpr int firstAwakened = 17001;
constexpr int firstStudyCard = 20001;
constexpr int cardsPerRow = 6;

/// 27 holds the special cards, 29 the awakened elites and 30 the awakened heroes; the others are races and classes.
int categoryOf(const XmlElement& card) {
    const int id = card.wholeInt("id");
    const int career = card.wholeInt("career");
    if (id >= firstStudyCard)
        return 0;
    if (id >= firstAwakened)
        return card.wholeInt("hero_type") > 1000 ? 30 : 29;
    // Career 8, or a companion's id, leads to 27 unless the card belongs to a class: career 3 with
    // id 16010 gives 27, but career 52 with the same id stays 52.
    return career < firstClass && (career == 8 || id >= firstCompanion) ? 27 : career;
}

/// The client knows a category again by its first card, so they stand in the order of their ids.
Value showCategory(World& world, const Value& request) {
    std::vector<int> ids;
    for (const XmlElement& card : world.table("card").children())
        if (categoryOf(card) == request["rid"].toInt())
            ids.push_back(card.wholeInt("id"));
    std::ranges::sort(ids);
    std::vector<Value> rows;
    int owned = 0;
    for (const int id : ids) {
        const bool isOwned = world.state.find("cards", "cid", id) != nullptr;
        owned += isOwned ? 1 : 0;
        // A row is begun when there is none yet or the last one is full, so eight cards make a row
        // of six and a row of two, and an empty category has no rows.
        if (rows.empty() || rows.back().size() == cardsPerRow)
            rows.push_back(Value::array());
        listOf(rows.back()).push_back(Value::dictionary({{"cid", id}, {"flag", isOwned ? 1 : 0}}));
    }
    // The share is rounded down, 5 of 8 being 62, and a category without cards gives 0 instead of
    // a division by zero.
    return Value::dictionary({{"actionResult", head(1)},
                              {"cardListVO", Value::array(std::move(rows))},
                              {"total", ids.empty() ? 0 : 100 * owned / static_cast<int>(ids.size())}});
}

/// What a series calls for: {cid, ser_num, my_num}. A deck holds three cards of a family, and one hero is enough.
std::vector<Value> cardsOf(World& world, const XmlElement& series) {
    const std::vector<std::string> ids = split(series.attribute("cards"), ",");
    const auto rowOf = [&world](const std::string& id) { return world.row("card", Value(id).toInt()); };
    std::vector<Value> cards;
    for (const std::string& id : ids) {
        const XmlElement row = rowOf(id);
        // Counts how many cards of the series share this one's `set_type`. The card finds itself
        // too, so the count is at least 1 and can be divided by.
        const auto family = std::ranges::count(
            ids, row.wholeInt("set_type"), [&](const std::string& other) { return rowOf(other).wholeInt("set_type"); });
        const Dictionary* const owned = world.state.find("cards", "cid", row.wholeInt("id"));
        // The three copies are shared out among the family: a lone card is wanted three times,
        // each of two once, since 3 / 2 is 1. With four the division gives 0, which is raised to
        // 1. From level 5 on one copy is enough in any case.
        cards.push_back(Value::dictionary({{"cid", row.wholeInt("id")},
                                           {"ser_num", row.wholeInt("lv") >= 5 ? 1 : std::max<int>(1, 3 / family)},
                                           {"my_num", owned ? owned->get("num") : Value(0)}}));
    }
    return cards;
}

/// A series with how much of it the player owns.
Value summary(World& world, const XmlElement& series) {
    int wanted = 0;
    int owned = 0;
    for (const Value& card : cardsOf(world, series)) {
        wanted += card["ser_num"].toInt();
        // Spare copies do not make up for other cards: whoever owns five where three are wanted
        // has three counted. This also keeps the rate from passing 100.
        owned += std::min(card["ser_num"].toInt(), card["my_num"].toInt());
    }
    // With 8 copies wanted and 6 owned the rate is 75. A series that wants nothing is divided by 1
    // and has a rate of 0.
    return Value::dictionary({{"type_id", series.wholeInt("id")},
                              {"type_rate", 100 * owned / std::max(1, wanted)},
                              {"ser_num", wanted},
                              {"my_num", owned}});
}

/// A guide's soldiers are half core, half auxiliary cards.
Value guide(World& world, const XmlElement& series) {
    std::vector<Value> cards = cardsOf(world, series);
    const auto isSoldier = [&world](const Value& card) {
        return world.row("card", card["cid"].toInt()).wholeInt("career") < firstClass;
    };
    // Soldiers move to the front and the rest behind them, both in the order of the series. The
    // iterator returned is the first card that is no soldier.
    const auto skills = std::ranges::stable_partition(cards, isSoldier).begin();
    // The core gets the odd one: five soldiers are split into three and two.
    const auto middle = cards.begin() + (skills - cards.begin() + 1) / 2;
    return Value::dictionary({{"type_id", series.wholeInt("id")},
                              {"core_list", Value::array({cards.begin(), middle})},
                              {"alter_list", Value::array({middle, skills})},
                              {"skill_list", Value::array({skills, cards.end()})}});
}

Value showAcademy(World& world, const Value&) {
    // Basic series, advanced series and guides, in this order. The first two travel together in
    // `type_list`, the guides in `new_list`.
    std::array<std::vector<Value>, 3> lists;
    for (const XmlElement& series : world.table("cardSchool").children()) {
        const int id = series.wholeInt("id");
        if (id >= firstGuide)
            lists[2].push_back(guide(world, series));
        else
            lists[id >= firstAdvancedSeries ? 1 : 0].push_back(summary(world, series));
    }
    return Value::dictionary({{"actionResult", head(1)},
                              {"type_list", Value::array({Value::array(lists[0]), Value::array(lists[1])})},
                              {"new_list", Value::array(lists[2])}});
}

Value showSeries(World& world, const Value& request) {
    const XmlElement series = world.row("cardSchool", request["ser_id"].toInt());
    if (!series)
        return refusal("Nobody teaches that here.");
    const Value reply = summary(world, series);
    reply.asDictionary()->set("list", Value::array(cardsOf(world, series)));
    return reply;
}

/// The copies that the series calls for, as a deck lists them.
std::vector<Value> wishes(World& world, const Value& seriesId) {
    std::vector<Value> cards = cardsOf(world, world.row("cardSchool", seriesId.toInt()));
    // `num` is the number that the series asks for, not the number that the player owns.
    for (const Value& card : cards)
        card.asDictionary()->set("num", card["ser_num"]);
    return cards;
}

/// The series comes first; of the deck's old cards stays what still fits.
Value putIntoDeck(World& world, const Value& request) {
    std::vector<Value> cards = wishes(world, request["ser_id"]);
    // All cards are looked at before the deck is touched, so a refusal leaves it as it was.
    for (const Value& card : cards) {
        const XmlElement row = world.row("card", card["cid"].toInt());
        const int career = row.wholeInt("career");
        if (career >= firstClass && career != world.state.number("player.career_id"))
            return head(0, row.attribute("name") + " is for another class. Form a deck with the others?");
    }
    Dictionary& deck = decks::current(world);
    // A card may now stand in the list twice, once for the series and once from the old deck. The
    // series must stay in front for its cards to be considered first.
    std::ranges::copy(listOf(deck.get("kit_card")), std::back_inserter(cards));
    deck.set("kit_card", decks::fitting(world, cards));
    return head(1, "The cards are in your deck " + deck.get("kit_name").toText() + ".");
}

// Common end of both ways to form a deck: formNamedDeck brings a name from the player,
// formGuideDeck the name of the series. No two decks may be formed under one name, so the same
// guide cannot be used again while its first deck still bears that name.
Value formDeck(World& world, const std::string& name, const Value& seriesId) {
    if (name.empty())
        return head(0, "A deck needs a name.");
    if (world.state.find("decks.list", "kit_name", name))
        return head(0, "You have a deck of that name already.");
    // The deck is added before its cards are chosen, and the cards are then set through the
    // reference that add returns.
    decks::add(world, name).set("kit_card", decks::fitting(world, wishes(world, seriesId)));
    return head(1, "Your new deck is " + name + ".");
}

Value formNamedDeck(World& world, const Value& request) {
    return formDeck(world, request["set_name"].toText(), request["ser_id"]);
}

Value formGuideDeck(World& world, const Value& request) {
    return formDeck(world, world.row("cardSchool", request["ser_id"].toInt()).attribute("name"), request["ser_id"]);
}

// Tier 0 is the reward for three quarters, tier 1 the one for the whole series.
bool isClaimed(World& world, int tier, const Value& seriesId) {
    const std::vector<Value>& claimed = listOf(world.state.get("academy.claimed")[tier]);
    return std::ranges::find(claimed, seriesId) != claimed.end();
}

/// The rewards for three quarters of a series and for all of it; 3 marks those that were claimed.
Value showRewards(World& world, const Value& request) {
    std::vector<Value> tiers;
    // A 1 says merely that the reward is unclaimed. Whether enough of the series is owned is
    // decided in claimReward.
    for (const int tier : {0, 1})
        tiers.push_back(Value::dictionary({{"award_list", world.state.get("academy.rewards")[tier]},
                                           {"can_get", isClaimed(world, tier, request["ser_id"]) ? 3 : 1}}));
    return Value::array(std::move(tiers));
}

Value claimReward(World& world, const Value& request) {
    const Value seriesId = request["ser_id"];
    // The request does not say which tier is meant; it follows from what was claimed. Someone who
    // owns a whole series therefore collects twice, first tier 0 and then tier 1.
    const int tier = isClaimed(world, 0, seriesId) ? 1 : 0;
    const int rate = summary(world, world.row("cardSchool", seriesId.toInt()))["type_rate"].toInt();
    // The second condition matters for tier 1: once both are claimed, tier is still 1 and must not
    // be paid again.
    if (rate < (tier == 0 ? 75 : 100) || isClaimed(world, tier, seriesId))
        return head(0, "There is nothing to collect.");
    for (const Value& award : listOf(world.state.get("academy.rewards")[tier])) {
        // A card's id for type 2, otherwise an amount: of silver for type 1, of gold for the rest.
        const int what = award["award_id"].toInt();
        if (award["award_type"].toInt() == 2)
            world.addCard(what, 1);
        else
            world.state.add(award["award_type"].toInt() == 1 ? "player.silver" : "player.gold", what);
    }
    // Noted under its tier, which is what moves the next claim on to the following one.
    listOf(world.state.get("academy.claimed")[tier]).push_back(seriesId);
    return head(1);
}

}

const Handlers academyMessages = {{CardSetCmd::OPEN_COLLECTION_CARD, showCategory},
                                  {CardSetCmd::GET_CARD_COLLEGE, showAcademy},
                                  {CardSetCmd::GET_SER_LIST, showSeries},
                                  {CardSetCmd::PUT_CARD_IN, putIntoDeck},
                                  {CardSetCmd::GET_COLLEGE_AWARD_INFO, showRewards},
                                  {CardSetCmd::GET_COLLEGE_AWARD, claimReward},
                                  {CardSetCmd::BUILD_SET_AND_PUT, formNamedDeck},
                                  {CardSetCmd::NEW_CARD_SET_UP, formGuideDeck}};

}
