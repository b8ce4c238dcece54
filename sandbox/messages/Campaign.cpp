/*
 * Answers the map messages of the campaign: chapters, stages, fights, sweeps, stamina and cards
 * bought with stars. What is open is not stored. It is worked out from the records {stage, level}
 * in campaign.beaten and from the order of the rows in npcInfo. A fight takes its stamina at once
 * and leaves a callback with the battle; finishFight then gives the reward and raises the record.
 * A sweep has no battle and pays on the spot. player.order is only as fresh as the last
 * recoverStamina, so that must run before stamina is compared or spent.
 */
#include "sandbox/messages/Campaign.h"

#include "sandbox/Calendar.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Guild.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// Counted from 1. The number is built into column names such as army2, tepylevel_2 and lv2_card1.
constexpr int difficulties = 3;
constexpr int staminaPerFight = 2;
// One point in 900 seconds. Only whole points are credited.
constexpr int secondsPerStamina = 15 * 60;
/// What a purchase gives, and what the next one costs.
constexpr int staminaPerPurchase = 20;
// Indexed by the purchases already made today: the first costs 59, the fifth and all later ones
// 599.
constexpr std::array staminaPrices = {59, 149, 299, 449, 599};
/// In the head's `cold_time`: the client leads the player to where he can help himself.
constexpr int unfitDeck = 99999;
constexpr int outOfStamina = 99998;
/// A stage that is known gives this part of its first silver and experience.
constexpr int repeatedShare = 3;

// Hides the outer refusal for the rest of this unnamed namespace, so the variant without a code
// has to be called as sandbox::refusal.
Value refusal(std::string_view message, int code) {
    const Value reply = sandbox::refusal(message);
    // The code stands both in the nested head and at the top of the reply.
    reply["actionResult"].asDictionary()->set("cold_time", code);
    reply.asDictionary()->set("cold_time", code);
    return reply;
}

std::string numbered(const char* name, int number) {
    return name + std::to_string(number);
}

/// In the order in which they are played. The last one opens the next chapter.
std::vector<XmlElement> stagesOf(World& world, int chapter) {
    // The rows keep their order from the table, and callers rely on it: back() is taken as the
    // stage that ends the chapter. A chapter without rows gives an empty vector, so check for that
    // before calling back().
    std::vector<XmlElement> stages = world.table("npcInfo").children();
    std::erase_if(stages, [chapter](const XmlElement& stage) { return stage.leadingInt("map_id") != chapter; });
    return stages;
}

/// The highest difficulty at which the stage was beaten.
int beatenLevel(const World& world, int stage) {
    // There is one record for a stage, with the highest level only. Without a record the answer is
    // 0, which is below every difficulty.
    const Dictionary* const record = world.state.find("campaign.beaten", "stage", stage);
    return record ? record->get("level").toInt() : 0;
}

// Any difficulty will do for the last stage of the chapter before. Chapter 3 opens once the last
// stage of chapter 2 has a level of 1 or more.
bool isChapterOpen(World& world, int chapter) {
    // A chapter without stages is closed. Callers may therefore use back() on the stages of an
    // open chapter.
    if (stagesOf(world, chapter).empty())
        return false;
    // The first chapter has none before it. The empty list makes it open from the start.
    const std::vector<XmlElement> before = stagesOf(world, chapter - 1);
    return before.empty() || beatenLevel(world, before.back().leadingInt("id")) > 0;
}

// Walks through the chapter and remembers the level of the stage before. With stages 11, 12 and 13
// and only 11 beaten at level 2, stage 12 finds last = 2 and is open, while 13 finds last = 0 and
// is closed.
bool isStageOpen(World& world, int stage) {
    const int chapter = world.row("npcInfo", stage).leadingInt("map_id");
    // Starts at 1, as if something had been beaten, because the first stage of a chapter has no
    // predecessor in it.
    int last = 1;
    for (const XmlElement& row : stagesOf(world, chapter)) {
        if (row.leadingInt("id") == stage)
            return last > 0 && isChapterOpen(world, chapter);
        // Must come after the comparison above; otherwise a stage would be asked for a victory
        // over itself.
        last = beatenLevel(world, row.leadingInt("id"));
    }
    // Reached only when no row of the chapter carries this id.
    return false;
}

/// The simple one is open with the stage, the others after the one below and from a level on.
bool isDifficultyOpen(World& world, int stage, int difficulty) {
    const XmlElement row = world.row("npcInfo", stage);
    // The difficulty may come straight from a request. One for which the row has no army column
    // ends here.
    if (!row.has(numbered("army", difficulty).c_str()) || !isStageOpen(world, stage))
        return false;
    // Read for the simple difficulty too, but it has no say there.
    const int level = row.leadingInt(numbered("tepylevel_", difficulty).c_str());
    // Difficulty 3 needs a record of at least 2 and a player level of at least tepylevel_3.
    return difficulty == 1 ||
           (beatenLevel(world, stage) >= difficulty - 1 && world.state.number("player.level") >= level);
}

}

// campaign.rested is the moment up to which recovery has been paid out. After 2000 seconds two
// points are due and the moment moves on by 1800, so the other 200 seconds count towards the next
// point.
void recoverStamina(World& world) {
    const int since = world.state.number("campaign.rested");
    const int order = world.state.number("player.order");
    const int most = world.state.number("player.max_order");
    // Used only after the next check. That check restarts the clock when it was never set, when it
    // lies in the future and when stamina is full, so time spent at the maximum is not saved up.
    const int gained = (now() - since) / secondsPerStamina;
    // A moment that is still to come was written before the clock was set back.
    if (since == 0 || since > now() || order >= most)
        return world.state.set("campaign.rested", now());
    // The moment stays as it is. Moving it here would lose the part of a quarter of an hour
    // already waited, and frequent calls would stop recovery altogether.
    if (gained <= 0)
        return;
    world.state.set("player.order", std::min(most, order + gained));
    // Moves on by whole points, not to the present moment, to keep the remainder.
    world.state.set("campaign.rested", since + gained * secondsPerStamina);
}

namespace {

// The map

Value openWorld(World& world, const Value&) {
    std::vector<Value> chapters;
    for (const XmlElement& row : world.table("worldMap").children()) {
        const int chapter = row.leadingInt("id");
        chapters.push_back(Value::dictionary({{"map_id", chapter}, {"open", isChapterOpen(world, chapter) ? 1 : 0}}));
    }
    return Value::dictionary({{"worldMapListArray", Value::array(std::move(chapters))}});
}

// A stage lists only the difficulties that have an army column, so type_army can be shorter than
// three entries.
Value stageEntry(World& world, const XmlElement& row) {
    const int stage = row.leadingInt("id");
    // One number answers for all levels: with 2, the first and second are shown as beaten and the
    // third is not.
    const int beaten = beatenLevel(world, stage);
    std::vector<Value> levels;
    for (int i = 1; i <= difficulties; ++i)
        if (row.has(numbered("army", i).c_str()))
            levels.push_back(Value::dictionary({{"army_type_level", i},
                                                {"is_open", isDifficultyOpen(world, stage, i) ? 1 : 0},
                                                {"is_beat", beaten >= i ? 1 : 0},
                                                {"open_type", 0}}));
    return Value::dictionary({{"id", stage},
                              {"is_beat", beaten > 0 ? 1 : 0},
                              {"open", isStageOpen(world, stage) ? 1 : 0},
                              {"type_army", Value::array(std::move(levels))}});
}

Value openChapter(World& world, const Value& request) {
    recoverStamina(world);
    const int chapter = request["map_id"].toInt();
    // This also turns away chapters without stages, so stages.back() below has an element to read.
    if (!isChapterOpen(world, chapter))
        return sandbox::refusal("The road there is still closed.");
    std::vector<Value> stages;
    for (const XmlElement& row : stagesOf(world, chapter))
        stages.push_back(stageEntry(world, row));
    // 0 tells that no chapter follows.
    const int next = stagesOf(world, chapter + 1).empty() ? 0 : chapter + 1;
    // Has to be built before the return moves the stages away, since it reads the last one. That
    // is the same stage isChapterOpen asks for before it opens the next chapter.
    const Value map =
        Value::dictionary({{"map_id", chapter},
                           {"next_map_id", next},
                           {"pre_map_id", chapter - 1},
                           {"map_name", world.row("worldMap", chapter).attribute("name")},
                           {"next_map_condition", Value::dictionary({{"open_hero_id", stages.back()["id"]}})},
                           {"star_num", world.state.get("player.star_num")}});
    return Value::dictionary(
        {{"actionResult", head(1)}, {"mapData", map}, {"armyInfo", Value::array(std::move(stages))}});
}

// A stage

std::string reportSubject(int stage, int difficulty) {
    // Stage 12 at difficulty 3 gives "12-3". finishFight writes this into the report and replays
    // searches for it, so both must build it here.
    return std::to_string(stage) + '-' + std::to_string(difficulty);
}

/// The battles that won the stage, as far as they are remembered. The newest comes first.
Value replays(World& world, int stage, int difficulty) {
    const Value& player = world.state.get("player");
    std::vector<Value> recent;
    // Reports are walked from the front and each match is put before the earlier ones, which turns
    // the order round.
    for (const BattleReport& report : world.reports)
        if (report.subject == reportSubject(stage, difficulty))
            recent.insert(recent.begin(), Value::dictionary({{"fight_time", 0},
                                                             {"nickname", player["playerName"]},
                                                             {"report_key", report.key},
                                                             {"career_id", player["career_id"]},
                                                             {"level", player["level"]}}));
    return Value::dictionary({{"fast", nullptr}, {"qucik", nullptr}, {"recent", Value::array(std::move(recent))}});
}

// Both lists have one entry for each difficulty, with difficulty 1 at index 0. The flag is 1 up to
// the highest level beaten.
Value openStage(World& world, const Value& request) {
    const int stage = request["hero_order_id"].toInt();
    std::vector<Value> claims;
    std::vector<Value> reports;
    for (int i = 1; i <= difficulties; ++i) {
        claims.push_back(Value::dictionary({{"flag", beatenLevel(world, stage) >= i ? 1 : 0}}));
        reports.push_back(replays(world, stage, i));
    }
    return Value::dictionary(
        {{"awardList", Value::array(std::move(claims))}, {"fightReport", Value::array(std::move(reports))}});
}

// A stage without a row yields an empty element, not an error.
XmlElement awardsOf(World& world, int stage) {
    for (const XmlElement& row : world.table("mapAwardList").children())
        if (row.leadingInt("npc_id") == stage)
            return row;
    return {};
}

/// What a victory brings, in the fields of a reward message. Cards and items come with the first one only.
Value rewardFor(World& world, int stage, int difficulty, bool isFirst) {
    const XmlElement row = awardsOf(world, stage);
    const std::string prefix = numbered("lv", difficulty) + '_';
    const auto text = [&](const char* name, int i) { return row.attribute((prefix + numbered(name, i)).c_str()); };
    const auto number = [&](const char* name, int i) { return row.leadingInt((prefix + numbered(name, i)).c_str()); };
    // Both start at 0, so the message has the two fields even when the row names neither resource.
    const Value reward = Value::dictionary({{"exp", 0}, {"silver", 0}});
    for (int i = 1; i <= 2; ++i)
        if (const std::string kind = text("resource", i); !kind.empty()) {
            // Only "E" means experience. Every other kind that is not empty counts as silver.
            const bool isExperience = kind == "E";
            // The division drops the rest and comes before the guild's raise: 100 becomes 33 when
            // repeated, and the guild raises the 33.
            const int amount = number("resourcenum", i) / (isFirst ? 1 : repeatedShare);
            reward.asDictionary()->set(isExperience ? "exp" : "silver",
                                       guild::raised(world, isExperience ? guild::Experience : guild::Silver, amount));
        }
    std::vector<Value> cards;
    std::vector<Value> items;
    // A repeated victory skips the loop, and the two lists below go out empty.
    for (int i = 1; isFirst && i <= 5; ++i) {
        // An id of 0 marks an empty slot. The slots after it are still read.
        if (const int card = number("card", i))
            cards.push_back(Value::dictionary({{"cid", card}, {"num", number("cardnum", i)}}));
        if (const int item = number("item", i))
            items.push_back(Value::dictionary({{"equip_id", item}, {"num", number("itemnum", i)}}));
    }
    reward.asDictionary()->set("card_info", Value::array(std::move(cards)));
    reward.asDictionary()->set("item_info", Value::array(std::move(items)));
    return reward;
}

// Runs as the reward callback of the battle. Whether the victory is a first one has to be settled
// before the record is raised at the end, since reward, stars and record all depend on it.
Message finishFight(World& world, int stage, int difficulty, bool hasWon) {
    // First means first at this difficulty or above. After a win at level 1, a win at level 2
    // counts as first again; a later one at level 1 does not.
    const bool isFirst = hasWon && beatenLevel(world, stage) < difficulty;
    // Repeated victories count here as well.
    if (hasWon)
        deeds::add(world, "campaign_wins");
    const Value reward =
        hasWon ? rewardFor(world, stage, difficulty, isFirst)
               : Value::dictionary(
                     {{"exp", 0}, {"silver", 0}, {"card_info", Value::array()}, {"item_info", Value::array()}});
    const int stars = isFirst ? world.row("npcInfo", stage).leadingInt("typeArmy") : 0;
    reward.asDictionary()->set("win_flag", hasWon ? 1 : 0);
    // Won stars have the sign of spent ones.
    reward.asDictionary()->set("star_num", -stars);
    world.giveReward(reward);
    // The state takes the positive number, the opposite of the field in the message.
    world.state.add("player.star_num", stars);
    // Expects the report of this battle to be the last in the list already. A lost battle gets no
    // subject here and so does not appear among the replays.
    if (hasWon)
        world.reports.back().subject = reportSubject(stage, difficulty);
    // Defeats leave here too, since isFirst includes hasWon.
    if (!isFirst)
        return {BattleFinishCmd::FIGHT_NPC_FINISH, reward};
    // An existing record is raised, so a stage never gets a second one. The level cannot fall,
    // because a first victory is always above it.
    if (Dictionary* const record = world.state.find("campaign.beaten", "stage", stage))
        record->set("level", difficulty);
    else
        world.state.list("campaign.beaten").push_back(Value::dictionary({{"stage", stage}, {"level", difficulty}}));
    return {BattleFinishCmd::FIGHT_NPC_FINISH, reward};
}

/// Why the player cannot fight so often; nothing when he can.
Value hindrance(World& world, int runs) {
    // Stamina that is due counts at once. For a full player this also restarts the clock, so
    // recovery begins with the moment he spends some.
    recoverStamina(world);
    // The deck comes before stamina, so a player who lacks both hears of the deck.
    if (!decks::isReady(world))
        return refusal(decks::hindrance(world), unfitDeck);
    if (world.state.number("player.order") < runs * staminaPerFight)
        return refusal("You are too tired to fight.", outOfStamina);
    // An absent value means that nothing is in the way; callers test for it with isAbsent.
    return {};
}

/// The first stages go as the new-player guide explains them. The others are as the data files have them.
BattleSetup battleOf(World& world, int stage, int difficulty) {
    // The lesson replaces the usual battle only if all three hold: the tutorial is running, the
    // stage has an entry and the difficulty is the simple one.
    const Dictionary* const lesson = world.state.find("campaign.lessons", "stage", stage);
    if (world.isInTutorial() && lesson && difficulty == 1)
        return readBattle(world, lesson->get("battle").text());
    return {.attackers = {playerFighter(world)}, .defenders = {stageFighter(world, stage, difficulty)}};
}

Value fight(World& world, const Value& request) {
    const int stage = request["hero_order_id"].toInt();
    const int difficulty = request["type_army"].toInt();
    if (!isDifficultyOpen(world, stage, difficulty))
        return sandbox::refusal("Nobody is waiting for you there yet.");
    if (const Value reason = hindrance(world, 1); !reason.isAbsent())
        return reason;
    // Taken before the battle, so a defeat costs as much as a victory.
    world.state.add("player.order", -staminaPerFight);
    BattleSetup setup = battleOf(world, stage, difficulty);
    // Set after the setup is chosen, so lessons get the background of their stage too.
    setup.background = world.row("npcInfo", stage).leadingInt("res");
    // Keeps its own copies of the two numbers and gets the world as an argument, so it does not
    // refer to anything local to this call.
    setup.reward = [stage, difficulty](World& to, bool hasWon) { return finishFight(to, stage, difficulty, hasWon); };
    startBattle(world, std::move(setup));
    // Says only that the battle has begun. The outcome comes with finishFight.
    return Value::dictionary({{"actionResult", head(1)}});
}

// Sweeps

Value openSweep(World& world, const Value& request) {
    // Shows what one run would bring. No reward is given and no stamina spent.
    const int stage = request["hero_order_id"].toInt();
    const int difficulty = request["type_army"].toInt();
    // The test for less than 1 is needed: a stage never beaten has level 0, and difficulty 0 would
    // pass the second test.
    if (difficulty < 1 || beatenLevel(world, stage) < difficulty)
        return sandbox::refusal("Win here once before you send others.");
    if (const Value reason = hindrance(world, 1); !reason.isAbsent())
        return reason;
    // Counts as a repeated victory, so there are no cards or items to show.
    const Value reward = rewardFor(world, stage, difficulty, false);
    return Value::dictionary(
        {{"actionResult", head(1)},
         {"quickRewardListVO",
          Value::dictionary({{"silver", reward["silver"]}, {"exp", reward["exp"]}, {"prestige", Value::array()}})}});
}

Value sweep(World& world, const Value& request) {
    const int stage = request["hero_order_id"].toInt();
    const int difficulty = request["type_army"].toInt();
    const int runs = request["num"].toInt();
    // The number of runs comes from the client and is multiplied into the cost. With -5 runs, ten
    // points would be added instead of taken, so only 1 and 5 go through.
    if (difficulty < 1 || beatenLevel(world, stage) < difficulty || (runs != 1 && runs != 5))
        return sandbox::refusal("Win here once before you send others.");
    // All the runs must be affordable together: five need ten points.
    if (const Value reason = hindrance(world, runs); !reason.isAbsent())
        return reason;
    world.state.add("player.order", -runs * staminaPerFight);
    // Each run is worked out and rounded by itself. A first silver of 100 makes 5 times 33, or 165
    // before the guild's raise, not 166.
    for (int i = 0; i < runs; ++i)
        world.giveReward(rewardFor(world, stage, difficulty, false));
    return head(1);
}

// Stamina

/// The reply is the state's.
Value tellStamina(World& world, const Value&) {
    recoverStamina(world);
    return {};
}

/// Today's.
int purchasesOfStamina(World& world) {
    // The count is reset when somebody asks on another day, so read it through this function and
    // not from the state.
    if (isNextDay(world.state, "campaign.day"))
        world.state.set("campaign.purchases", 0);
    return world.state.number("campaign.purchases");
}

Value tellPurchases(World& world, const Value&) {
    return Value::dictionary({{"proc", purchasesOfStamina(world)}});
}

Value buyStamina(World& world, const Value&) {
    // Recovery comes first, since the check for room below needs the present stamina.
    recoverStamina(world);
    const int purchases = purchasesOfStamina(world);
    // The sixth purchase has index 5, is held at 4 and costs 599 again.
    const int price = staminaPrices.at(std::min(static_cast<std::size_t>(purchases), staminaPrices.size() - 1));
    // With a maximum of 50, a player with 30 may still buy and one with 31 may not.
    const int order = world.state.number("player.order");
    // What went beyond the maximum would be paid for in vain.
    if (order > world.state.number("player.max_order") - staminaPerPurchase)
        return sandbox::refusal("You are not tired enough for all of it.");
    if (world.state.number("player.gold") < price)
        return sandbox::refusal("That needs more garnets.");
    world.state.add("player.gold", -price);
    // The check above has made sure that this stays within the maximum.
    world.state.set("player.order", order + staminaPerPurchase);
    world.state.add("campaign.purchases", 1);
    const Value reply = head(1);
    reply.asDictionary()->set("gold", price);
    // Bought stamina has the sign of spent stamina.
    reply.asDictionary()->set("orders", -staminaPerPurchase);
    return reply;
}

// Cards for stars

enum OfferState { Locked = 0, Available = 1, Taken = 2, Hidden = 3 };

// The order of the checks matters. A card once taken stays Taken whatever the chapter's state; a
// closed chapter hides the rest; an open one offers them after its last stage is beaten.
OfferState stateOf(World& world, const Value& chapter, const Value& card) {
    if (!card["taken"].isNull())
        return Taken;
    const int id = chapter["map_id"].toInt();
    if (!isChapterOpen(world, id))
        return Hidden;
    // back() needs a chapter with stages, which isChapterOpen has just established.
    return beatenLevel(world, stagesOf(world, id).back().leadingInt("id")) > 0 ? Available : Locked;
}

Value openStars(World& world, const Value&) {
    std::vector<Value> chapters;
    for (const Value& chapter : world.state.list("campaign.offers")) {
        std::vector<Value> cards;
        // p is the price in stars, the same field that takeCard subtracts.
        for (const Value& card : listOf(chapter["cards"]))
            cards.push_back(Value::dictionary(
                {{"cid", card["cid"]}, {"p", card["p"]}, {"flag", static_cast<int>(stateOf(world, chapter, card))}}));
        chapters.push_back(
            Value::dictionary({{"map_id", chapter["map_id"]}, {"card_list", Value::array(std::move(cards))}}));
    }
    return Value::dictionary({{"actionResult", head(1)}, {"starListVO", Value::array(std::move(chapters))}});
}

Value takeCard(World& world, const Value& request) {
    for (const Value& chapter : world.state.list("campaign.offers"))
        for (const Value& card : listOf(chapter["cards"])) {
            // Chapter and card must both match, so an offer in another chapter does not answer for
            // this one.
            if (chapter["map_id"] != request["map_id"] || card["cid"] != request["cid"])
                continue;
            if (stateOf(world, chapter, card) != Available)
                return sandbox::refusal("This card is not to be had.");
            if (world.state.number("player.star_num") < card["p"].toInt())
                return sandbox::refusal("That needs more stars.");
            // Stars are spent like money. The records of beaten stages stay as they are.
            world.state.add("player.star_num", -card["p"].toInt());
            world.addCard(card["cid"].toInt(), 1);
            // Marks the offer itself. stateOf asks only whether the field is null, so from now on
            // the card is Taken.
            card.asDictionary()->set("taken", 1);
            return head(1);
        }
    return sandbox::refusal("Nobody offers this card.");
}

}

// Later means further down in npcInfo, not a higher id. For a stage that is not in the table the
// search ends at the end, and the answer is false.
bool hasPassed(World& world, int stage) {
    const std::vector<XmlElement> stages = world.table("npcInfo").children();
    const auto first = std::ranges::find(stages, stage, [](const XmlElement& row) { return row.leadingInt("id"); });
    return std::any_of(first, stages.end(),
                       [&](const XmlElement& row) { return beatenLevel(world, row.leadingInt("id")) > 0; });
}

const Handlers campaignMessages = {{MapCmd::OPEN_WORLD_MAP, openWorld},     {MapCmd::OPEN_MAP, openChapter},
                                   {MapCmd::OPEN_AWARD_LIST, openStage},    {MapCmd::FIGHT_NPC, fight},
                                   {MapCmd::PRE_BUY_ORDERS, tellPurchases}, {MapCmd::BUY_ORESERS, buyStamina},
                                   {MapCmd::PRE_FAST_BATTLE, openSweep},    {MapCmd::FAST_BATTLE, sweep},
                                   {MapCmd::OPEN_STAR, openStars},          {MapCmd::CHANGE_CARD, takeCard},
                                   {MapCmd::UPDATE_ORDER, tellStamina}};

}
