/*
 * Shows the prizes for each rank, pays the weekly ones by letter and runs the medal shop. Prizes
 * are looked up in one place: tellOwnAwards finds the tier for the player's present rank, and
 * letArenaPay takes the week's tier out of that same reply. In the shop "arena.open_goods" tells
 * how many offers are open, counted from the top of the list, and buying the last open one opens
 * the next.
 */
#include "sandbox/messages/ArenaRewards.h"

#include "engine/base/Strings.h"
#include "sandbox/Calendar.h"
#include "sandbox/messages/ArenaStanding.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Shop.h"

#include <algorithm>

using namespace engine;
using namespace game;

/// What the encounter arena pays for a rank, and sells for medals.
namespace sandbox {

namespace {

// The hour at which a span ends, both in what tellAwards announces and in when letArenaPay pays.
constexpr int payHour = 4;

const std::vector<Value>& tiersOf(const Value& award) {
    return listOf(award["tiers"]);
}

/// What every rank is paid for the day, the week and the month.
Value tellAwards(World& world, const Value&) {
    constexpr int monday = 1;
    // Matched with the awards by position, so these must be stored as day, week and month, in that
    // order. A fourth award would make at() throw.
    const std::vector<int> times = {next(payHour), next(payHour, monday), next(payHour, -1, 1)};
    std::vector<Value> spans;
    for (const Value& award : world.state.list("arena.awards")) {
        const Value span = Value::dictionary(
            {{"type_id", award["type_id"]}, {"mtime", times.at(spans.size())}, {"active_desc", award["active_desc"]}});
        // Tiers go out as award_1, award_2 and so on, in stored order.
        int place = 0;
        for (const Value& tier : tiersOf(award))
            span.asDictionary()->set("award_" + std::to_string(++place), tier);
        spans.push_back(span);
    }
    return Value::dictionary({{"actionResult", head(1)}, {"awardListVO", Value::array(std::move(spans))}});
}

/// What the player would be paid now, and what a better rank would bring him.
Value tellOwnAwards(World& world, const Value&) {
    // Prizes go by the rank in single fights alone. Rank 0 means no points.
    const int own = arena::rank(world, arena::OneAgainstOne);
    if (own == 0)
        return refusal("No points, no prizes. There is soup, though.");
    const Value list =
        Value::dictionary({{"score", world.state.get("arena.point1v1")}, {"myRank", own}, {"light", ""}});
    for (const Value& award : world.state.list("arena.awards")) {
        constexpr int within = 5;
        const std::string span = award["span"].text();
        // The first tier whose last place is not better than the player's own, so tiers must run
        // from the best down. With last places 1, 3 and 10, rank 5 falls into the third.
        const auto tier =
            std::ranges::find_if(tiersOf(award), [&](const Value& one) { return own <= one["last"].toInt(); });
        const Value none = Value::dictionary();
        // The better tier is the one just before. Somebody behind all tiers has one too, namely
        // the last; at the top, or with no tiers at all, there is none and tier - 1 must not be
        // touched.
        const bool hasNext = tier != tiersOf(award).begin();
        list.asDictionary()->set("cur_" + span, tier == tiersOf(award).end() ? none : *tier);
        list.asDictionary()->set("next_" + span, hasNext ? *(tier - 1) : none);
        // Collects the type_id of each span in which the next tier is at most five places away.
        // Rank 5 with a next tier ending at 3 is 2 away and counts; types 1 and 3 together give
        // "13".
        if (hasNext && own - (*(tier - 1))["last"].toInt() <= within)
            list.asDictionary()->set("light", list["light"].toText() + award["type_id"].toText());
    }
    return Value::dictionary({{"actionResult", head(1)}, {"awardListVO", list}});
}

// The medal shop, whose offers open one after the other

Value openShop(World& world, const Value&) {
    // Locked offers are shown as well. The number of goods listed so far is the place of the
    // current one: with 2 open, places 0 and 1 are open and the rest are not.
    const int openGoods = world.state.number("arena.open_goods");
    std::vector<Value> goods;
    for (const Value& offer : world.state.list("arena.goods")) {
        const Value shown = world.fill(offer);
        shown.asDictionary()->set("open", static_cast<int>(goods.size()) < openGoods ? 1 : 0);
        goods.push_back(shown);
    }
    return Value::dictionary({{"actionResult", head(1)},
                              {"medal", world.state.get("player.medal")},
                              {"shopListVO", Value::array(std::move(goods))}});
}

Value buyGoods(World& world, const Value& request) {
    const std::vector<Value>& goods = world.state.list("arena.goods");
    // The search ends where the locked offers begin, so a locked one is as good as unknown. The
    // count must not exceed the list.
    const auto end = goods.begin() + world.state.number("arena.open_goods");
    const auto offer = std::find_if(goods.begin(), end, [&](const Value& one) {
        return one["item_id"].looselyEquals(request["item_id"]) && one["shop_type"].looselyEquals(request["shop_type"]);
    });
    // An offer that was not found goes in as a null value, and shop::sell makes the answer for
    // that as well.
    const Value reply =
        shop::sell(world, offer == end ? Value() : *offer, request, shop::medals, "Well earned. It is yours.");
    // Only a successful purchase of the last open offer opens another, and only if one is left:
    // with 3 open, the third raises the count to 4, while the first changes nothing.
    if (reply["result"].toInt() == 1 && offer + 1 == end && end != goods.end())
        world.state.add("arena.open_goods", 1);
    return reply;
}

}

// Meant to be called often: nothing happens until isNextWeek finds that a new week has begun.
void letArenaPay(World& world) {
    if (!isNextWeek(world.state, "arena.week", payHour))
        return;
    // The rank at the moment of payment decides, not one saved at the end of the week.
    const Value tier = tellOwnAwards(world, {})["awardListVO"]["cur_week"];
    // Each kind of prize gets its own letter, and an amount of 0 gets none. That also keeps a tier
    // from sending empty letters for what it does not pay.
    const auto post = [&](Enclosed kind, int num, int id = 0) {
        if (num > 0)
            postLetter(world, {.from = "Arena Office",
                               .subject = "Ordeal Arena",
                               .text = tier["awardD"].toText() + ": your prize for the week that is over.",
                               .enclosed = kind,
                               .num = num,
                               .id = id});
    };
    post(Enclosed::Silver, tier["awardS"].toInt());
    post(Enclosed::Garnets, tier["awardG"].toInt());
    post(Enclosed::Medals, tier["awardM"].toInt());
    // An item is written as id and number with a comma: "1111169,5" posts five of 1111169. Note
    // that post wants the number first. Text without exactly two parts is passed over.
    if (const std::vector<std::string> item = split(tier["awardE"].text(), ","); item.size() == 2)
        post(Enclosed::Item, Value(item[1]).toInt(), Value(item[0]).toInt());
}

const Handlers arenaRewardMessages = {{ArenaCmd::SPORT_AWARD, tellAwards},
                                      {ArenaCmd::OPEN_MEDAL_SHOP, openShop},
                                      {ArenaCmd::BUY_MEDAL_ITEM, buyGoods},
                                      {ArenaCmd::GET_RANK_AWARD, tellOwnAwards}};

}
