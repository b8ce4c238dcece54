/*
 * Answers what a guild member asks about techs, wheel, shop and depot. Each handler first turns
 * away a player without a guild, then checks the request, and changes the state only after that.
 * Donations turn garnets or silver into progress for a tech and into points, the wheel spends the
 * points on random awards, and the shop takes valor. The depot is open to all members, but only
 * the leader hands things out, and each gift leaves a line in the log. The table at the end ties
 * the handlers to the client's commands.
 */
#include "engine/base/Strings.h"
#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Guild.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Pets.h"
#include "sandbox/messages/Shop.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// The first part is where the state keeps the player's valor, the money of the guild's shop. The
// guild war pays it in, when a war ends or the player leaves one.
constexpr shop::Currency valor = {"guild.valor", "valor"};
/// The depot's word for pets.
constexpr int petEntry = 4;
// In guild.points, which donate earns: a gift of type 3 brings 20 and so pays for exactly one
// draw.
constexpr int drawPrice = 20;
constexpr int drawsPerDay = 20;

// Techs

struct Donation {
    int type;
    int contribution;
    const char* currency;
    int cost;
};
// Type 1 turns 50 garnets into 200 contribution, type 3 turns 5000 silver into 20. donate looks a
// row up by its type, so the types must stay distinct. openTechs sends the same rows to the
// client, so a price changed here changes in both places.
constexpr Donation donations[] = {{1, 200, "G", 50}, {2, 60, "G", 20}, {3, 20, "S", 5000}};

Value openTechs(World& world, const Value&) {
    const Dictionary* const family = guild::own(world);
    if (!family)
        return guild::notAMember();
    std::vector<Value> techs;
    for (const Value& tech : world.state.list("guild.own.techs")) {
        const int level = tech["lv"].toInt();
        // The status comes from the same day mark that donate checks. From level 10 on max is 0
        // instead of a score to reach.
        techs.push_back(Value::dictionary({{"tid", tech["tid"]},
                                           {"lv", level},
                                           {"cur", tech["cur"]},
                                           {"max", level < 10 ? guild::techScoreForLevel(level) : 0},
                                           {"status", tech["day"].toInt() == today() ? 1 : 0}}));
    }
    std::vector<Value> spend;
    for (const Donation& donation : donations)
        spend.push_back(Value::dictionary({{"type", donation.type},
                                           {"give", donation.contribution},
                                           {"spend_type", donation.currency},
                                           {"consume", donation.cost}}));
    return guild::agreed({{"familyVO", guild::describe(world, family)},
                          {"max_exp", guild::scoreForLevel(family->get("level").toInt())},
                          {"techList", Value::array(std::move(techs))},
                          {"spend_list", Value::array(std::move(spend))}});
}

/// Once a day for each tech.
Value donate(World& world, const Value& request) {
    if (!guild::own(world))
        return guild::notAMember();
    // This is the state's own entry, so the day set on it below stays. The limit hangs on the
    // single tech: a gift to one leaves the others open for the day.
    Dictionary* const tech = world.state.find("guild.own.techs", "tid", request["tid"]);
    const auto donation = std::ranges::find(donations, request["type"].toInt(), &Donation::type);
    if (!tech || donation == std::end(donations))
        return refusal("The collector has no box for that.");
    if (tech->get("day").toInt() == today())
        return refusal("You have given already. Come back tomorrow.");
    // The currency is a plain char pointer, and comparing that with a literal would compare
    // addresses; the string_view makes it a comparison of text. Garnets are taken by bag::pay
    // within the condition, silver by hand after its check.
    if (donation->currency == std::string_view("G")) {
        if (!bag::pay(world, donation->cost))
            return refusal("That needs more garnets.");
    } else if (world.state.number("player.silver") < donation->cost) {
        return refusal("That needs more silver.");
    } else {
        world.state.add("player.silver", -donation->cost);
    }
    // Reached only once the price is paid, so a refused gift neither uses up the day nor moves the
    // tech.
    tech->set("day", today());
    guild::contribute(world, *tech, donation->contribution);
    // Both counters rise by the same amount, but spinWheel takes its price from guild.points
    // alone.
    world.state.add("guild.contribute", donation->contribution);
    world.state.add("guild.points", donation->contribution);
    return head(1);
}

// The wheel

int drawsLeft(World& world) {
    // The count goes back to 0 when it is first asked for on a new day, so whoever reads
    // guild.draws.used should come through here. After 15 draws 5 are left.
    if (isNewDay(world.state, "guild.draws.day"))
        world.state.set("guild.draws.used", 0);
    return drawsPerDay - world.state.number("guild.draws.used");
}

Value openWheel(World& world, const Value&) {
    const Dictionary* const family = guild::own(world);
    if (!family)
        return guild::notAMember();
    // Slots above the guild's level are told too, with status 0 and the level that they need.
    std::vector<Value> slots;
    for (const Value& slot : world.state.list("guild.wheel"))
        slots.push_back(Value::dictionary({{"aw_id", slot["icon"]},
                                           {"status", family->get("level").toInt() >= slot["level"].toInt() ? 1 : 0},
                                           {"level_limit", slot["level"]}}));
    return guild::agreed({{"dayChooseVO", Value::array(std::move(slots))},
                          {"cur", world.state.get("guild.points")},
                          {"count", drawsLeft(world)},
                          {"spend", drawPrice}});
}

// The type of an award is either a word, card or item, or a number: 1 pays silver and anything
// else pays medals.
void giveAward(World& world, const Value& award) {
    constexpr int silver = 1;
    const int count = award["num"].toInt();
    if (award["type"].toText() == "card")
        world.addCard(award["id"].toInt(), count);
    else if (award["type"].toText() == "item")
        bag::add(world, award["id"].toInt(), count);
    else
        world.state.add(award["type"].toInt() == silver ? "player.silver" : "player.medal", count);
}

Value spinWheel(World& world, const Value& request) {
    const Dictionary* const family = guild::own(world);
    if (!family)
        return guild::notAMember();
    // Anything but 10 counts as a single turn. Ten turns need ten free draws and 200 points at
    // once: with 5 draws left they are refused as a whole, not cut down to 5.
    const int times = request["choose_type"].toInt() == 10 ? 10 : 1;
    if (drawsLeft(world) < times)
        return refusal("The wheel needs a rest. Come back tomorrow.");
    if (world.state.number("guild.points") < times * drawPrice)
        return refusal("That needs more contribution. The techs are always hungry.");
    world.state.add("guild.points", -times * drawPrice);
    world.state.add("guild.draws.used", times);

    const std::vector<Value>& slots = world.state.list("guild.wheel");
    // Only the number of open slots is counted, and the draw takes an index below it. So
    // guild.wheel must list its slots by rising level, with at least one open. With levels 1, 1,
    // 3, 5 and a guild of level 3, open is 3 and the draw picks among the first three.
    const auto open = static_cast<int>(std::ranges::count_if(
        slots, [&](const Value& slot) { return slot["level"].toInt() <= family->get("level").toInt(); }));
    std::vector<Value> won;
    for (int i = 0; i < times; ++i) {
        const int slot = guild::chance(world, open);
        const Value& award = slots[static_cast<std::size_t>(slot)];
        giveAward(world, award);
        won.push_back(Value::dictionary(
            {{"tid", slot + 1}, {"type", award["type"]}, {"id", award["id"]}, {"num", award["num"]}}));
    }
    return guild::agreed({{"getList", Value::array(std::move(won))}});
}

// The shop

/// What is always there, and what the shop's level has added.
std::vector<Value> offers(World& world) {
    // A copy, so that what the levels add does not get into the state's own list.
    std::vector<Value> goods = world.state.list("guild.goods");
    for (const XmlElement& section : world.table("corpsTechs").children())
        for (const XmlElement& row : section.children()) {
            // Rows count only below the level of the shop's tech: at level 3 those of levels 1 and
            // 2 add their goods.
            const int level = row.leadingInt("level");
            if (level < 1 || level >= guild::techLevel(world, guild::Shop))
                continue;
            // Bars part the groups, and each group is a kind and an id: "2,415" would unlock card
            // 415. From a row of level 2 a card costs 500 and anything else 60.
            for (const std::string& group : split(row.attribute("quartermaster"), "|")) {
                const std::vector<std::string> unlock = split(group, ",");
                const bool isCard = unlock.front() == "2";
                // What is always there keeps its price.
                if (unlock.size() > 1 && !world.state.find("guild.goods", "item_id", Value(unlock[1]).toInt()))
                    goods.push_back(Value::dictionary({{"shop_type", isCard ? 1 : 2},
                                                       {"item_id", Value(unlock[1]).toInt()},
                                                       {"need_money", (isCard ? 250 : 30) * level},
                                                       {"need_lv", 0}}));
            }
        }
    return goods;
}

Value openShop(World& world, const Value&) {
    if (!guild::own(world))
        return guild::notAMember();
    return guild::agreed({{"cur", world.state.get("guild.valor")}, {"shopListVO", Value::array(offers(world))}});
}

Value buy(World& world, const Value& request) {
    if (!guild::own(world))
        return guild::notAMember();
    // The list is built anew, so goods and price are those of the moment and the request only
    // points at one of them. Id and shop_type must both match, since cards and items are numbered
    // apart.
    const std::vector<Value> goods = offers(world);
    const auto offer = std::ranges::find_if(goods, [&](const Value& one) {
        return one["item_id"] == request["item_id"] && one["shop_type"] == request["shop_type"];
    });
    return shop::sell(world, offer == goods.end() ? Value() : *offer, request, valor,
                      "Wrapped in an old flag, with compliments.");
}

// The depot

Value openDepot(World& world, const Value&) {
    if (!guild::own(world))
        return guild::notAMember();
    // The field "have" is 1 for the leader alone, by the same test that give makes before it hands
    // anything out.
    return guild::agreed({{"listVO", guild::members(world)},
                          {"itemListVO", world.state.get("guild.own.depot")},
                          {"have", world.state.number("player.family_place") == guild::Leader ? 1 : 0}});
}

std::string nameOf(World& world, const Value& entry) {
    const int id = entry["item_id"].toInt();
    if (entry["ftype"].toInt() != petEntry)
        return world.row("item", id).attribute("item_name");
    // A pet that the table lacks still gets some name, so that the log line is complete.
    for (const XmlElement& row : world.table("pet").children())
        if (row.leadingInt("pet_id") == id)
            return row.attribute("pet_name");
    return "a pet";
}

/// "1111390:3,0:0,…", as {entry, count} of what there is enough of; empty when something is missing.
std::vector<std::pair<Value, int>> readParcel(World& world, const std::string& text) {
    std::vector<std::pair<Value, int>> parcel;
    for (const std::string& place : split(text, ",")) {
        const std::vector<std::string> parts = split(place, ":");
        // A place that is not an id and a positive count is passed over, such as the 0:0 of an
        // empty one. A single entry that is lacking empties the whole parcel, so give does not
        // hand out a part of it.
        const int count = parts.size() == 2 ? Value(parts[1]).toInt() : 0;
        if (count <= 0)
            continue;
        Dictionary* const entry = world.state.find("guild.own.depot", "item_id", Value(parts[0]).toInt());
        if (!entry || entry->get("num").toInt() < count)
            return {};
        // This refers to the depot's entry itself and is no copy, which lets give lower its number
        // in place.
        parcel.emplace_back(entry, count);
    }
    return parcel;
}

void take(World& world, const Value& entry, int count) {
    if (entry["ftype"].toInt() != petEntry)
        return void(bag::add(world, entry["item_id"].toInt(), count));
    for (int i = 0; i < count; ++i)
        pets::add(world, entry["item_id"].toInt());
}

Value give(World& world, const Value& request) {
    if (!guild::own(world))
        return guild::notAMember();
    if (world.state.number("player.family_place") != guild::Leader)
        return refusal("Only the leader has the key.");
    // Kept in a variable because target points into it until the reply is written.
    const Value rows = guild::members(world);
    const auto target =
        std::ranges::find_if(listOf(rows), [&](const Value& row) { return row["user_id"] == request["to_userid"]; });
    const auto parcel = readParcel(world, request["reward_str"].toText());
    // Both checks come before the first change, so a refused parcel leaves depot and log as they
    // were.
    if (target == listOf(rows).end() || parcel.empty())
        return refusal("That parcel does not add up.");
    const bool isForPlayer = request["to_userid"] == world.state.get("player.id");
    for (const auto& [entry, count] : parcel) {
        // Things arrive somewhere only when the player gives them to himself. For other members
        // they just leave the depot, and the log tells of it.
        entry.asDictionary()->set("num", entry["num"].toInt() - count);
        if (isForPlayer)
            take(world, entry, count);
        const std::string line = "<font color='#00C6FF'>" + (*target)["nickname"].toText() + "</font> got " +
                                 std::to_string(count) + " x <font color='#FFA800'>" + nameOf(world, entry) + "</font>";
        std::vector<Value>& log = world.state.list("guild.own.log");
        // New lines go to the front, so the log reads from the newest back.
        log.insert(log.begin(), Value::dictionary({{"log_detail", line}}));
    }
    // Entries that are used up go, or openDepot would list them with nothing left.
    std::erase_if(world.state.list("guild.own.depot"), [](const Value& entry) { return entry["num"].toInt() <= 0; });
    return head(1, (*target)["nickname"].toText() + " is delighted.");
}

Value tellRecords(World& world, const Value&) {
    if (!guild::own(world))
        return guild::notAMember();
    return guild::agreed({{"listVO", world.state.get("guild.own.log")}});
}

}

const Handlers guildSupplyMessages = {{CorpsCmd::FAMILY_GET_TECHS, openTechs}, {CorpsCmd::FAMILY_DEVOTE_TECH, donate},
                                      {CorpsCmd::FAMILY_GET_DAYS, openWheel},  {CorpsCmd::FAMILY_DAY_CHOOSE, spinWheel},
                                      {CorpsCmd::FAMILY_SHOP, openShop},       {CorpsCmd::FAMILY_BUY_SHOP, buy},
                                      {CorpsCmd::FAMILY_DEPOT, openDepot},     {CorpsCmd::GIVE_ITEM_PLAYER, give},
                                      {CorpsCmd::GET_GIVE_DATA, tellRecords}};

}
