/*
 * Keeps a ladder on which the player and generated rivals hold places, swap them by battle and
 * earn honour by rank. What lasts is in the world's state under "ladder." names, with honour in
 * "player.sum_score"; a rank is not stored but is a place in the order, and a rival's name, level
 * and deck are made again from his id. Battles start from the player's challenge or from a visit
 * by a rival below him. Either way a reward callback first notes the report and then changes the
 * order, because the report holds the ranks from before. Handlers that use the day's counters call
 * renewChallenges first.
 */
#include "sandbox/messages/RankedArena.h"

#include "sandbox/Calendar.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Defence.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Rivals.h"
#include "sandbox/messages/Rooms.h"
#include "sandbox/messages/Shop.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

constexpr int scene = 3109;
constexpr int challengesADay = 10;
// Length of one paying tick. Clock time divided by this gives the tick's number, which payHonour
// compares with the last one paid.
constexpr int secondsPerHonour = 10 * 60;

// Ranks

/// In the order of the ladder, the player has no number of his own: a character may be made anew.
const Value player = 0;

/// Who stands where, the first first.
std::vector<Value>& order(World& world) {
    // The list is built on first use and then lives in the state, so callers get a reference to
    // the real order and may swap in it. "ladder.start" is a rank counted from 1: with 5, four
    // rivals stand before the player. With him in it, the list has rivals::count + 1 entries.
    std::vector<Value>& all = world.state.list("ladder.order");
    if (all.empty()) {
        all = rivals::ids();
        all.insert(all.begin() + world.state.number("ladder.start") - 1, player);
    }
    return all;
}

// Ranks count from 1, so the first entry gives 1. An id that is not in the order gives one more
// than the last rank, which atRank would reject.
int rankOf(World& world, const Value& id) {
    return static_cast<int>(std::ranges::find(order(world), id) - order(world).begin()) + 1;
}

// The reverse of rankOf. A rank outside the ladder makes at() throw, and 0 does too, since it
// wraps to a huge index. The reference is to a place in the list, so after a swap it shows whoever
// stands there then.
const Value& atRank(World& world, int rank) {
    return order(world).at(static_cast<std::size_t>(rank - 1));
}

/// Who wins against somebody higher up takes his place.
void takePlace(World& world, const Value& winner, const Value& loser) {
    // Both ranks are read before anything moves. If the winner is 40th and the loser 34th, they
    // change places and ranks 35 to 39 stay as they are; beating somebody lower changes nothing.
    const int from = rankOf(world, winner);
    const int to = rankOf(world, loser);
    if (to < from)
        std::swap(order(world)[static_cast<std::size_t>(from - 1)], order(world)[static_cast<std::size_t>(to - 1)]);
}

/// What a rank earns every ten minutes.
int honourAt(int rank) {
    // Both divisions round down. The middle part grows by one for every four ranks climbed; the
    // last favours the very top, with 60 for rank 1, 30 for rank 2, 1 for rank 60 and nothing
    // below that. A rank of 0 would divide by zero.
    return 5 + (rivals::count + 1 - rank) / 4 + 60 / rank;
}

void payHonour(World& world) {
    // Ticks that went by since the last call are paid together, at the rank held now: from tick
    // 100 to 103 that is three times honourAt. A stored 0 means that nothing has been noted yet,
    // so the first call pays nothing.
    const int tick = now() / secondsPerHonour;
    // The last tick is still to come once the clock has been set back.
    if (const int last = world.state.number("ladder.paid"); last != 0 && last < tick)
        world.state.add("player.sum_score", (tick - last) * honourAt(rankOf(world, player)));
    // Stored even when nothing was paid. After the clock goes back from tick 500 to 498, counting
    // goes on from 498 instead of standing still until 501.
    world.state.set("ladder.paid", tick);
}

// The ladder

/// A new day begins with all challenges, at the first price for more.
void renewChallenges(World& world) {
    // Read before the next line overwrites it, as the comparison below needs the old day. Any
    // other day counts as new, even an earlier one.
    const int last = world.state.number("ladder.day");
    world.state.set("ladder.day", today());
    // The sample's player has begun his first day already.
    if (last == today() || last == 0)
        return;
    world.state.set("ladder.used", 0);
    world.state.set("ladder.bought", 0);
}

int challengePrice(World& world) {
    // The price climbs with each purchase of the day: 20, 30, 40 and so on.
    return 20 + 10 * world.state.number("ladder.bought");
}

/// In percent, as far as the reports go back.
int winRate(World& world) {
    // Attacks and defences count alike. The share is rounded down, so 2 wins out of 3 give 66, and
    // an empty log gives 0 rather than a division by zero.
    const std::vector<Value>& all = world.state.list("ladder.reports");
    const auto won = std::ranges::count_if(all, [](const Value& report) { return report["is_won"].toInt() == 1; });
    return all.empty() ? 0 : static_cast<int>(won * 100 / static_cast<std::ptrdiff_t>(all.size()));
}

// Builds the row of whoever holds the rank, with the fields common to both kinds first. The row is
// const, but tell writes into the dictionary it refers to, so the added fields are there when it
// is returned.
Value rowAt(World& world, int rank, bool isTop = false) {
    const Value& id = atRank(world, rank);
    const Value row = Value::dictionary({{"order_num", rank}, {"score", honourAt(rank)}, {"top_flag", isTop ? 1 : 0}});
    const auto tell = [&](std::initializer_list<std::pair<std::string_view, Value>> fields) {
        for (const auto& [name, value] : fields)
            row.asDictionary()->set(name, value);
        return row;
    };
    // In the order the player is 0, so his real id is sent instead; showDeck knows him by it. His
    // strength and win rate come from his current deck and his reports, while a rival's are
    // derived from his id.
    if (id == player)
        return tell({{"userid", world.state.get("player.id")},
                     {"nickname", world.state.get("player.playerName")},
                     {"career_id", world.state.get("player.career_id")},
                     {"battle_num", decks::rating(world, decks::current(world).get("kit_card"))},
                     {"win_rate", winRate(world)}});
    const rivals::Rival rival = rivals::find(world, id);
    return tell({{"userid", rival.id},
                 {"nickname", rival.name},
                 {"career_id", rival.career},
                 {"battle_num", decks::rating(world, rivals::deckOf(world, rival))},
                 {"win_rate", rival.winRate}});
}

/// The player's own rank, six above him and two below, further apart the lower he is.
std::vector<int> offeredRanks(int own) {
    constexpr int above = 6;
    constexpr std::size_t most = 9;
    // Integer division: ranks 1 to 49 are offered one by one, 50 to 99 two apart, 100 to 149 three
    // apart.
    const int distance = 1 + own / 50;
    std::vector<int> ranks;
    // Starts at most six steps up, or fewer so as not to pass rank 1. Rank 120 has distance 3 and
    // gets 102, 105 and so on to 126; rank 3 starts at 1 and gets 1 to 9. Whole steps from his own
    // rank make sure that it is among them. Near the bottom the list is shorter.
    for (int rank = own - std::min(above, (own - 1) / distance) * distance;
         rank <= rivals::count + 1 && ranks.size() < most; rank += distance)
        ranks.push_back(rank);
    return ranks;
}

void receiveVisitor(World& world);

Value openLadder(World& world, const Value&) {
    renewChallenges(world);
    // From the beginning there is a defence to be watched.
    if (world.state.number("ladder.visits") == 0)
        receiveVisitor(world);
    // Read after the visit above, since a visitor who wins takes the player's place.
    const int own = rankOf(world, player);
    std::vector<Value> top;
    for (int rank = 1; rank <= 3; ++rank)
        top.push_back(rowAt(world, rank, true));
    std::vector<Value> challengers;
    for (const int rank : offeredRanks(own))
        challengers.push_back(rowAt(world, rank));
    return Value::dictionary(
        {{"athleticsVO", Value::dictionary({{"order_num", own},
                                            {"score", honourAt(own)},
                                            {"cur_fight_count", world.state.number("ladder.used")},
                                            {"max_fight_count", challengesADay},
                                            {"sum_score", world.state.get("player.sum_score")},
                                            {"buy_gold", challengePrice(world)},
                                            {"battlefield", world.state.number("ladder.unread")}})},
         {"topInfoVO", Value::array(std::move(top))},
         {"defianterInfoVO", Value::array(std::move(challengers))}});
}

/// One more challenge is one less that counts as used.
Value buyChallenge(World& world, const Value&) {
    // Needed before the check: if the day has turned since the ladder was opened, the counter is 0
    // again and there is nothing to buy back.
    renewChallenges(world);
    // Keeps the counter from going below 0, and comes before paying so that this refusal costs
    // nothing.
    if (world.state.number("ladder.used") == 0)
        return refusal("You have not been in a single fight today. Start with those.");
    if (!bag::pay(world, challengePrice(world)))
        return refusal("That needs more garnets.");
    // With 10 used and none bought, the player pays 20 and has 9 used; the reply then names 30 as
    // the next price, because it is worked out after "ladder.bought" has gone up.
    world.state.add("ladder.used", -1);
    world.state.add("ladder.bought", 1);
    return Value::dictionary({{"actionResult", head(1)},
                              {"cun_num", world.state.number("ladder.used")},
                              {"next_gold", challengePrice(world)}});
}

Value showDeck(World& world, const Value& request) {
    const Value& id = request["userid"];
    const bool isOwn = id.looselyEquals(world.state.get("player.id"));
    if (!isOwn && !rivals::isOne(id))
        return refusal("Nobody on the ladder goes by that name.");
    // For himself the player sees the deck that defends his place, not the one he attacks with.
    const Value cards = isOwn ? decks::defence(world).get("kit_card") : rivals::deckOf(world, rivals::find(world, id));
    return Value::dictionary(
        {{"actionResult", head(granted)}, {"currentKitInfoVO", Value::dictionary({{"kit_card", cards}})}});
}

// Reports

constexpr std::size_t mostReports = 100;
// Counted from the newest report, attacks and defences together.
constexpr std::size_t mostReplays = 10;

// The link between a log entry and its recorded battle: report() puts it on the BattleReport,
// openReports sends it as the battle key, and showReport looks the battle up by it.
std::string subjectOf(const Value& report) {
    return "ladder-" + report["key"].toText();
}

/// Notes a battle that ends just now. The ranks are those before it.
void report(World& world, const Value& rival, bool isAttack, bool isWon) {
    // The number keeps rising when old entries are dropped, so that keys in the log stay distinct.
    world.state.add("ladder.last_report", 1);
    std::vector<Value>& all = world.state.list("ladder.reports");
    // The newest goes to the front, which the trimming below and the replay limit in openReports
    // rely on. Both ranks are read from the order as it stands, so this has to run before
    // takePlace.
    all.insert(all.begin(), Value::dictionary({{"key", world.state.number("ladder.last_report")},
                                               {"rival", rival},
                                               {"is_attack", isAttack ? 1 : 0},
                                               {"is_won", isWon ? 1 : 0},
                                               {"own", rankOf(world, player)},
                                               {"other", rankOf(world, rival)}}));
    all.resize(std::min(all.size(), mostReports));
    // What has dropped out of the log is not there to be read.
    const auto defences = std::ranges::count(all, 0, [](const Value& one) { return one["is_attack"].toInt(); });
    // Fights that the player started himself are not news to him, so just defences add to the
    // number. The cap matters when the log is full and an old unread defence falls off its end.
    const int unread = world.state.number("ladder.unread") + (isAttack ? 0 : 1);
    world.state.set("ladder.unread", std::min(unread, static_cast<int>(defences)));
    // Relies on the battle just fought being the last in world.reports, so this has to be called
    // from that battle's reward.
    world.reports.back().subject = subjectOf(all.front());
}

Value openReports(World& world, const Value&) {
    std::vector<Value> attacks;
    std::vector<Value> defences;
    for (std::size_t i = 0; const Value& one : world.state.list("ladder.reports")) {
        const std::string subject = subjectOf(one);
        // A replay is offered if the entry is among the newest ten and its battle is still held in
        // world.reports. The counter goes up for each entry, whichever log it ends up in.
        const bool isRemembered =
            i++ < mostReplays && std::ranges::count(world.reports, subject, &BattleReport::subject) > 0;
        const rivals::Rival rival = rivals::find(world, one["rival"]);
        std::vector<Value>& log = one["is_attack"].toInt() == 1 ? attacks : defences;
        log.push_back(Value::dictionary({{"battle_key", subject},
                                         {"battle_flag", one["is_attack"]},
                                         {"battle_type", one["is_won"]},
                                         {"my_order_num", one["own"]},
                                         {"defiant_order_num", one["other"]},
                                         {"defiant_name", rival.name},
                                         {"defiant_career_id", rival.career},
                                         {"defiant_userid", rival.id},
                                         {"play_back", isRemembered ? 1 : 0}}));
    }
    // Opening the log counts as reading all of it, and the ladder then shows no unread defences.
    world.state.set("ladder.unread", 0);
    return Value::dictionary({{"actionResult", head(granted)},
                              {"ak_all", Value::array(std::move(attacks))},
                              {"def_all", Value::array(std::move(defences))}});
}

Value showReport(World& world, const Value& request) {
    return replay(world, &BattleReport::subject, request["battle_key"]);
}

// Challenges

/// Asks back where the player may not have looked closely.
Value announceChallenge(World& world, const Value& request) {
    const Value& id = request["defense_userid"];
    renewChallenges(world);
    // Whoever cannot challenge anybody is told so right after this, without a question before it.
    if (!rivals::isOne(id) || world.state.number("ladder.used") >= challengesADay)
        return head(granted);
    const rivals::Rival rival = rivals::find(world, id);
    const int own = decks::rating(world, decks::current(world).get("kit_card"));
    // Asks when the player's deck is rated below three quarters of the rival's. Against 1000, a
    // 749 gets the question and a 750 does not; multiplying avoids rounding.
    if (own * 4 < decks::rating(world, rivals::deckOf(world, rival)) * 3)
        return head(0, rival.name + " has a much stronger deck, and has heard about yours. Go anyway?");
    return head(granted);
}

Message finishChallenge(World& world, const Value& rival, bool hasWon) {
    constexpr int victoryShare = 6;
    // Comes before takePlace so that the log shows the ranks at which the two met. A defeat is
    // logged as well, but moves nobody.
    report(world, rival, true, hasWon);
    if (!hasWon)
        return {BattleFinishCmd::ARENA_RANK_FINISH, Value::dictionary({{"score", 0}})};
    deeds::add(world, "ladder_wins");
    takePlace(world, player, rival);
    // Worked out after the swap, so a win over somebody higher pays six ticks' worth at the rank
    // just gained, and a win over somebody lower pays at the rank kept.
    const int honour = victoryShare * honourAt(rankOf(world, player));
    world.state.add("player.sum_score", honour);
    return {BattleFinishCmd::ARENA_RANK_FINISH, Value::dictionary({{"score", honour}})};
}

Value challenge(World& world, const Value& request) {
    // Taken as a number, so that the reward passes on a value of the same kind as the ids in the
    // order, where rankOf has to find it.
    const int id = request["defense_userid"].toInt();
    if (!rivals::isOne(id))
        return refusal("Nobody on the ladder goes by that name.");
    renewChallenges(world);
    if (world.state.number("ladder.used") >= challengesADay)
        return refusal("That was enough for one day. Even the ladder wants to lie down.");
    if (!decks::isReady(world))
        return rooms::unfitDeck(world);
    // Counted once nothing can refuse the challenge any more, but before the outcome is known: a
    // lost fight uses one up too.
    world.state.add("ladder.used", 1);
    deeds::add(world, "challenges");
    // The reward holds its own copy of the id, as the request may be gone by the time the battle
    // ends.
    startBattle(world, {.key = "BTRANK_",
                        .background = scene,
                        .attackers = {playerFighter(world)},
                        .defenders = {rivals::fighter(world, rivals::find(world, id))},
                        .reward = [id](World& to, bool hasWon) { return finishChallenge(to, id, hasWon); }});
    return head(1);
}

/// Somebody from further down tries his luck against the player's defence.
void receiveVisitor(World& world) {
    const int own = rankOf(world, player);
    const int last = rivals::count + 1;
    // At the last rank there is nobody below who could come. Turning back here leaves
    // "ladder.visits" as it is, so a first visit that could not take place is tried again when the
    // ladder is next opened.
    if (isFighting(world) || world.isInTutorial() || own == last)
        return;
    const auto visit = static_cast<std::size_t>(world.state.number("ladder.visits"));
    constexpr std::array distances = {7, 4, 9, 2, 16};
    // The first has not thought it through.
    const int distance = visit == 0 ? 60 : distances.at(visit % distances.size());
    // Cut off at the last rank, which is still below the player after the check above, so he
    // cannot meet himself. It is a copy, because the place in the list may hold somebody else
    // after a swap.
    const Value rival = atRank(world, std::min(last, own + distance));
    world.state.add("ladder.visits", 1);
    fightUnseen(world, {.key = "BTRANK_",
                        .background = scene,
                        .attackers = {rivals::fighter(world, rivals::find(world, rival))},
                        .defenders = {defendingFighter(world)},
                        .reward = [rival](World& to, bool hasWon) {
                            // Here hasWon speaks for the player although he defends, so it is his
                            // defeat that gives the rival his place. The report again comes before
                            // the swap.
                            report(to, rival, false, hasWon);
                            if (!hasWon)
                                takePlace(to, rival, player);
                            return Message{};
                        }});
}

Value buyGoods(World& world, const Value& request) {
    return shop::sell(world, world.state.find("ladder.goods", "item_id", request["item_id"]), request, shop::honour,
                      "Honorably acquired.");
}

}

void letLadderLive(World& world) {
    constexpr int beatsBetweenVisits = 120;
    // Paid before a visitor can come, so that the time gone by is paid at the rank held until now.
    payHonour(world);
    // The beats are counted in the state, and every 120th brings a visit. One that receiveVisitor
    // turns down is not made up for; the next chance is 120 beats later.
    if (world.state.add("ladder.beats", 1) % beatsBetweenVisits == 0)
        receiveVisitor(world);
}

// The number of rows must not exceed the length of the ladder, or atRank throws.
Value ladderLeaderboard(World& world, int rows) {
    const auto columns = [&](int rank) {
        const Value row = rowAt(world, rank);
        return std::vector<Value>{rank, row["career_id"], row["nickname"], row["battle_num"], row["win_rate"]};
    };
    std::vector<Value> best;
    for (int rank = 1; rank <= rows; ++rank)
        best.push_back(Value::array(columns(rank)));
    const std::vector<Value> own = columns(rankOf(world, player));
    // The player's own entry leaves out career and nickname: positions 0, 3 and 4 are rank, deck
    // rating and win rate.
    return Value::dictionary(
        {{"user_data", Value::array({own[0], own[3], own[4]})}, {"world_data", Value::array(std::move(best))}});
}

// The notice and the fight are separate requests, so challenge makes its own checks and does not
// count on announceChallenge having been asked.
const Handlers rankedArenaMessages = {{RankArenaCmd::LOAD_DEFIANT, openLadder},
                                      {RankArenaCmd::ATHLETICS_FIGHT, challenge},
                                      {RankArenaCmd::ATHLETICS_OPEN_SHOP, inReplies},
                                      {RankArenaCmd::ATHLETICS_BUY_SHOP, buyGoods},
                                      {RankArenaCmd::ATHLETICS_BUY_VIP_NUM, buyChallenge},
                                      {RankArenaCmd::ATHLETICS_SEE_CARD, showDeck},
                                      {RankArenaCmd::BATTLEFIEID_SEE, openReports},
                                      {RankArenaCmd::READ_REPORT, showReport},
                                      {RankArenaCmd::ATHLETICS_FIGHT_NOTICE, announceChallenge}};

}
