/*
 * Counts the garnets spent today as tokens, ranks the player against made-up competitors at each
 * tally and pays out rewards. countTokens is the way in: it closes a finished day first, then
 * fixes the rank for the tallies whose hour has come. A tally moves from untallied (null "tokens")
 * to Waiting or Nothing, and from Waiting to Claimed when pay runs, either through claim or at the
 * change of day. Claiming and the reward preview read the tallies as they stand, while the other
 * two messages count first.
 */
#include "sandbox/messages/TokenRanking.h"

#include "sandbox/Calendar.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rivals.h"

#include <algorithm>
#include <cmath>

using namespace engine;
using namespace game;

/// The ranking of those who spend the most. It is tallied at fixed hours, and the best ten are rewarded.
namespace sandbox {

namespace {

constexpr int fewestTokens = 50;
constexpr int ranks = 10;
constexpr int others = 19;
constexpr int garnetsPerToken = 2;
constexpr int silverPerToken = 100;
enum Flag { Waiting = 0, Claimed = 1, Nothing = 2 };

/// Those of today.
int tokens(World& world) {
    // Only spending since the mark "spent_before" counts, and the division rounds down: 125
    // garnets spent against a mark of 100 make 12 tokens, and the odd garnet counts once another
    // joins it.
    return world.state.number("token_ranking.tokens") +
           (world.state.number("deeds.spent") - world.state.number("token_ranking.spent_before")) / garnetsPerToken;
}

/// Those of the others, the best first.
int tokensOf(int other) {
    // This falls from 260 for the first to 44 for the last of the nineteen, with the tenth at 152.
    return 260 - 12 * other;
}

/// The player's; 0 for one without a reward.
int rankOfPlayer(World& world) {
    const int own = tokens(world);
    // Only those with strictly more tokens stand ahead, so the player wins ties. With 200 tokens
    // five others are ahead (260 to 212) and the rank is 6; with 151 it would be 11, which counts
    // as no reward.
    int rank = 1;
    while (rank <= others && tokensOf(rank - 1) > own)
        ++rank;
    return rank <= ranks && own >= fewestTokens ? rank : 0;
}

/// A rank has all that the tally gives, and the better ones get more of it.
std::vector<Value> rewardsOf(const Value& tally, int rank) {
    std::vector<Value> rewards;
    for (const Value& gift : listOf(tally["reward_data"])) {
        const std::string& type = gift["type"].text();
        const int num = gift["num"].toInt();
        // For "G" this is a share and not a count, from 0.5 at rank 1 down to 0.23 at rank 10; pay
        // turns it into garnets. Cards double for the winner alone. Anything else shrinks by
        // tenths but never below 1: 20 pieces become 14 at rank 4.
        const Value amount = type == "G"      ? Value(0.5 - 0.03 * (rank - 1))
                             : type == "card" ? Value(rank == 1 ? 2 * num : num)
                                              : Value(std::max(1, num * (ranks + 1 - rank) / ranks));
        rewards.push_back(Value::dictionary({{"type", type}, {"id", gift["id"]}, {"num", amount}}));
    }
    return rewards;
}

/// Fixes the player's rank at each tally whose hour has come.
void tallyUp(World& world, bool isDayOver) {
    // Sums the tokens that earlier tallies in the list have already been credited with, so the
    // list's order matters. With 160 tokens at the first tally and 210 at the second, the second
    // records 50, though its rank comes from all 210. A tally without a rank records 0 and leaves
    // its tokens to a later one.
    int rewarded = 0;
    for (const Value& tally : world.state.list("token_ranking.tallies")) {
        const bool hasCome = isDayOver || today(tally["curTime"].toInt()) == today();
        // States of older versions do not tell how many tokens a claimed reward was for.
        if (hasCome && tally["tokens"].isNull() && tally["flag"].toInt() != Claimed) {
            const int rank = rankOfPlayer(world);
            tally.asDictionary()->set("num", rank);
            tally.asDictionary()->set("flag", rank > 0 ? Waiting : Nothing);
            // Each token brings garnets back once.
            tally.asDictionary()->set("tokens", rank > 0 ? tokens(world) - rewarded : 0);
        }
        rewarded += tally["tokens"].toInt();
    }
}

void pay(World& world, const Value& tally) {
    // Marked before anything is given, so that neither claim nor the change of day finds this
    // tally Waiting again.
    tally.asDictionary()->set("flag", Claimed);
    // 100 tokens have cost 200 garnets, so rank 3 with its share of 0.44 gets 88 back.
    const int cost = garnetsPerToken * tally["tokens"].toInt();
    for (const Value& reward : rewardsOf(tally, tally["num"].toInt())) {
        // A share of what the tokens have cost.
        if (reward["type"].text() == "G")
            reward.asDictionary()->set("num", static_cast<int>(std::lround(reward["num"].toNumber() * cost)));
        gifts::give(world, reward);
    }
}

void beginDay(World& world) {
    if (!isNextDay(world.state, "token_ranking.day"))
        return;
    // Who was not there at the hour has his rewards all the same. A new player has none to come.
    tallyUp(world, true);
    // The payments must come after the last tally and before the resets below, which wipe the
    // ranks and token counts that pay reads.
    bool isPaid = false;
    for (const Value& tally : world.state.list("token_ranking.tallies"))
        if (tally["flag"].toInt() == Waiting && tokens(world) > 0) {
            pay(world, tally);
            isPaid = true;
        }
    if (isPaid)
        postLetter(world, {.from = "Events Office",
                           .subject = "Blessed Tokens",
                           .text = "You did not come for your rewards, so they have come to you."});
    // Every token of the day becomes silver, rewarded or not: 12 tokens give 1200. This has to
    // precede the new mark, because tokens() is worked out from it.
    world.state.add("player.silver", silverPerToken * tokens(world));
    world.state.set("token_ranking.tokens", 0);
    world.state.set("token_ranking.spent_before", world.state.number("deeds.spent"));
    for (const Value& tally : world.state.list("token_ranking.tallies")) {
        tally.asDictionary()->set("num", 0);
        tally.asDictionary()->set("flag", Nothing);
        // Null, unlike 0, means not yet tallied, and so opens the tally for the new day.
        tally.asDictionary()->set("tokens", nullptr);
    }
}

Value tell(World& world, const Value&) {
    countTokens(world);
    return Value::dictionary({{"actionResult", head(granted)},
                              {"nvShenDescVO", world.state.get("token_ranking.about")},
                              {"nvShenAwardListVO", world.state.get("token_ranking.tallies")}});
}

Value tellRewards(World& world, const Value& request) {
    const Dictionary* const tally = world.state.find("token_ranking.tallies", "curTime", request["cur_time"]);
    if (!tally)
        return refusal("Nobody counts at that hour. Nobody is awake.");
    std::vector<Value> rows;
    // The preview covers each rewarded rank, whatever the player's own is. Garnet rewards stay
    // shares here, since no token count belongs to them.
    for (int rank = 1; rank <= ranks; ++rank)
        rows.push_back(
            Value::dictionary({{"order", rank}, {"reward", Value::array(rewardsOf(tally, rank))}, {"flag", Nothing}}));
    return Value::dictionary(
        {{"actionResult", head(granted)}, {"limit", fewestTokens}, {"rewardListVO", Value::array(std::move(rows))}});
}

Value tellRanking(World& world, const Value&) {
    countTokens(world);
    const int own = tokens(world);
    const auto row = [](const Value& name, int tokens) {
        return Value::dictionary({{"order", ""}, {"user_name", name}, {"career_id", 0}, {"total_gold", tokens}});
    };
    const Value player = row(world.state.get("player.playerName"), own);
    // The player goes in first: the stable sort below then keeps him ahead of an equal competitor,
    // in agreement with rankOfPlayer.
    std::vector<Value> rows = {player};
    for (int place = 0; place < others; ++place)
        rows.push_back(
            row(rivals::find(world, rivals::ids()[static_cast<std::size_t>(13 * place % rivals::count)]).name,
                tokensOf(place)));
    std::ranges::stable_sort(rows, std::greater<>(), [](const Value& one) { return one["total_gold"].toInt(); });
    for (std::size_t place = 0; place < rows.size(); ++place)
        rows[place].asDictionary()->set("order", std::to_string(place + 1));
    return Value::dictionary({{"actionResult", head(granted)},
                              {"nvShenOurOrderVO", player},
                              {"nvShenNameListVO", Value::array(std::move(rows))}});
}

Value claim(World& world, const Value& request) {
    Dictionary* const tally = world.state.find("token_ranking.tallies", "curTime", request["cur_time"]);
    // Only a tally whose rank was fixed and not yet paid is Waiting, so one whose hour is still to
    // come is refused as well.
    if (!tally || tally->get("flag").toInt() != Waiting)
        return refusal("There is nothing for you in that tally.");
    pay(world, tally);
    return head(granted, "The goddess nods. Your bag is heavier.");
}

}

void countTokens(World& world) {
    // Yesterday has to be closed first; otherwise its tallies would still be filled in when
    // today's hours are checked.
    beginDay(world);
    tallyUp(world, false);
}

const Handlers tokenRankingMessages = {{GoddessRockCmd::OPEN_GODDESS_ROCK, tell},
                                       {GoddessRockCmd::OPEN_RULE, tellRewards},
                                       {GoddessRockCmd::CHECK_ORDER, tellRanking},
                                       {GoddessRockCmd::GET_REWARD, claim}};

}
