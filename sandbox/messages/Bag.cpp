/*
 * Answers the client's requests about the bag and supplies the bag functions that other messages
 * can call. Everything works on the one list in the state, where worn pieces stay among the rest
 * and differ by is_on alone. An entry holds what varies, such as number, wear and intensifying,
 * while prices, types and base values come from the item table by item_id. Handlers make their
 * checks first, then take payment, then change the entry, so a refusal leaves the state as it was.
 * Answers that carry userInfo work out the fighting values afresh from what is worn.
 */
#include "sandbox/messages/Bag.h"

#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Guild.h"
#include "sandbox/messages/Mail.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// changeClass lets through the classes from here to lastClass, and giveFirstSkill uses the
// distance from here as an index. A new class needs a card in firstSkills too.
constexpr int firstClass = 51;
constexpr int lastClass = 54;
constexpr int classChange = 5;
constexpr int chest = 6;
constexpr int treasureMap = 7;
constexpr int stone = 1111057;
constexpr int classChangeGem = 1111201;
// The distance from here, plus one, is the career whose cards a letter offers: 1111429 offers
// those of career 3.
constexpr int firstLetter = 1111427;
constexpr int lastLetter = 1111434;
constexpr int firstMap = 1111301;
// Caves are numbered in runs of three, one run for each quality of map. useItem goes from map to
// cave and bag::mapTo goes back, so both rely on the same numbering.
constexpr int firstCave = 171001;
/// Each kind of map has so many.
constexpr int cavesOfAMap = 3;

XmlElement itemOf(World& world, const Value& entry) {
    return world.row("item", entry["item_id"].toInt());
}

bool isWorn(const Value& entry) {
    return entry["is_on"].toInt() != 0;
}

// Item type 0 is equipment, which takes an entry for each piece because wear and intensifying
// belong to the single piece.
bool isStacked(const XmlElement& item) {
    return item.leadingInt("item_type") != 0;
}

bool hasFreeCell(World& world, int leaving = 0) {
    const auto used = std::ranges::count_if(bag::items(world), std::not_fn(isWorn));
    // Worn pieces take no cell. With 20 cells and 20 unworn entries there is no room, but with one
    // of them leaving 19 < 20 holds.
    return used - leaving < world.state.number("player.bag_num");
}

int valueWith(const XmlElement& item, const Value& entry, const std::string& field) {
    // The item table keeps the gain per level under the same name with "i_" in front: hp 100 and
    // i_hp 10 at intensifyLv 3 give 130.
    return item.leadingInt(field.c_str()) + entry["intensifyLv"].toInt() * item.leadingInt(("i_" + field).c_str());
}

Value userInfo(World& world) {
    const Value& player = world.state.get("player");
    const bag::Prowess prowess = bag::prowess(world);
    // Dividing by 12.0 keeps the fraction: 30 points give 2.5.
    const auto rate = [](int points) { return points / 12.0; };
    const Value user = Value::dictionary({{"nickname", player["playerName"]},
                                          {"hp", prowess.health},
                                          {"hbaoji", prowess.heroCritical},
                                          {"hbaoji_rate", rate(prowess.heroCritical)},
                                          {"sbaoji", prowess.soldierCritical},
                                          {"sbaoji_rate", rate(prowess.soldierCritical)},
                                          {"gedang", prowess.soldierDefence},
                                          {"gedang_rate", rate(prowess.soldierDefence)}});
    for (const char* field :
         {"id", "level", "exp", "max_exp", "career_id", "sex", "gold", "silver", "family_id", "family_name"})
        user.asDictionary()->set(field, player[field]);
    return user;
}

Value reply(World& world) {
    return Value::dictionary({{"actionResult", head(1)}, {"userInfo", userInfo(world)}});
}

Value openBag(World& world, const Value&) {
    const Value answer = reply(world);
    answer.asDictionary()->set("itemInfoArray", world.state.get("bag"));
    return answer;
}

Value sortBag(World& world, const Value&) {
    // This sorts the state's own list, so the new order lasts. Better quality comes first within a
    // kind, hence the minus sign, and equal items keep their order.
    std::ranges::stable_sort(bag::items(world), {}, [&](const Value& entry) {
        const XmlElement item = itemOf(world, entry);
        return std::tuple(item.leadingInt("item_type"), item.leadingInt("equip_type"), -item.leadingInt("quality"),
                          entry["item_id"].toInt());
    });
    return openBag(world, {});
}

/// What was worn takes the place of what is put on, as on the player's screen.
Value putOn(World& world, const Value& request) {
    std::vector<Value>& items = bag::items(world);
    const auto piece = std::ranges::find_if(items, [&](const Value& entry) { return entry["tid"] == request["tid"]; });
    if (piece == items.end() || isWorn(*piece))
        return refusal("That piece is not in your bag.");
    const XmlElement item = itemOf(world, *piece);
    if (item.leadingInt("use_level") > world.state.number("player.level"))
        return refusal("You need to reach Lvl." + item.attribute("use_level") + " to wear this.");
    // The search has to run before the new piece is marked as worn, or it could find that very
    // piece, which has the same equip_type.
    const auto worn = std::ranges::find_if(items, [&](const Value& entry) {
        return isWorn(entry) && itemOf(world, entry).leadingInt("equip_type") == item.leadingInt("equip_type");
    });
    piece->asDictionary()->set("is_on", 1);
    if (worn != items.end()) {
        worn->asDictionary()->set("is_on", 0);
        // The two entries trade places in the list: with the new piece at 7 and the old one at 2,
        // the new one ends at 2 and the old one at 7. No free cell is asked for, since one piece
        // leaves its cell as the other needs one.
        std::swap(*piece, *worn);
    }
    deeds::add(world, "changes_of_dress");
    return reply(world);
}

Value takeOff(World& world, const Value& request) {
    std::vector<Value>& items = bag::items(world);
    const auto piece = std::ranges::find_if(items, [&](const Value& entry) { return entry["tid"] == request["tid"]; });
    if (piece == items.end() || !isWorn(*piece))
        return refusal("You are not wearing that.");
    // A worn piece takes no cell but an unworn one does, so taking off needs room where putting on
    // does not.
    if (!hasFreeCell(world))
        return refusal("Your bag is full.");
    piece->asDictionary()->set("is_on", 0);
    // Moves the piece to the end and keeps the order of the others: taking off b in a, b, c, d
    // leaves a, c, d, b.
    std::rotate(piece, piece + 1, items.end());
    return reply(world);
}

Value repair(World& world, const Value& request) {
    Dictionary* const piece = bag::find(world, request["tid"]);
    if (!piece)
        return refusal("That piece is gone.");
    const bool isLarge = request["charge_type"].toInt() == 2;
    const XmlElement item = world.row("item", piece->get("item_id").toInt());
    const int durable = piece->get("durable").toInt();
    const int most = item.leadingInt("naijiu");
    // Stops before payment when nothing can be gained. An item without wear, with naijiu and
    // durable both 0, ends here too.
    if (durable >= most)
        return refusal("There is nothing to repair.");
    if (!bag::pay(world, item.leadingInt(isLarge ? "repric2" : "repric1")))
        return refusal("That needs more garnets.");
    // The small repair gives 7 and the large one 30, never beyond the item's most: 25 of 30
    // becomes 30 after a small one, at the full price.
    piece->set("durable", std::min(durable + (isLarge ? 30 : 7), most));
    // Built after the repair, because prowess leaves out worn pieces that are broken. One that was
    // at 0 counts again in this answer.
    const Value answer = reply(world);
    answer.asDictionary()->set("actionResult", head(1, "As good as almost new."));
    answer.asDictionary()->set("itemInfoArray",
                               Value::array({Value::dictionary({{"tid", piece->get("tid")},
                                                                {"durable", piece->get("durable")},
                                                                {"equip_type", item.leadingInt("equip_type")}})}));
    return answer;
}

Value sell(World& world, const Value& request) {
    const Dictionary* const entry = bag::find(world, request["tid"]);
    const int count = request["num"].toInt();
    // Worn pieces cannot be sold; they have to be taken off first.
    if (!entry || count < 1 || count > entry->get("num").toInt() || entry->get("is_on").toInt() != 0)
        return refusal("You do not have that many.");
    // The price is read before the removal, which may take the entry out of the bag.
    const int price = world.row("item", entry->get("item_id").toInt()).leadingInt("sell_price");
    bag::remove(world, request["tid"], count);
    world.state.add("player.silver", price * count);
    return head(1);
}

Value enlarge(World& world, const Value&) {
    const int size = world.state.number("player.bag_num");
    for (const XmlElement& row : world.table("expandBag").children("expandBag")) {
        // The table has a price for each size that can still grow. A size without a row falls
        // through to the refusal at the end.
        if (row.leadingInt("nowBagNum") != size)
            continue;
        if (!bag::pay(world, row.leadingInt("cost")))
            return refusal("That needs more garnets.");
        // The new size picks the row for the next purchase, so this step has to agree with the
        // nowBagNum values in the table.
        world.state.add("player.bag_num", 5);
        return head(1, "Five more pockets.");
    }
    return refusal("Your bag cannot grow any more.");
}

/// Three ways to pay: nothing while the guide leads a new player, a gem if there is one, else garnets.
int priceOfClassChange(World& world) {
    // 99 matches neither of the prices that changeClass tests for, so nothing is taken.
    if (world.isInTutorial())
        return 99;
    return bag::count(world, classChangeGem) > 0 ? 2 : 1;
}

Value priceClassChange(World& world, const Value&) {
    return Value::dictionary({{"actionResult", head(1)}, {"type", priceOfClassChange(world)}});
}

/// The guide shows a new player what his class is good for. It comes once, however often he changes his mind.
void giveFirstSkill(World& world, int career) {
    constexpr std::array firstSkills = {11022, 12001, 13001, 14045};
    // Class 53 gives index 2 and so card 13001. at() throws for a class out of range, so the
    // caller has to check the range first.
    const int card = firstSkills.at(static_cast<std::size_t>(career - firstClass));
    if (world.isInTutorial() && !world.state.find("cards", "cid", card))
        world.addCard(card, 1);
}

Value changeClass(World& world, const Value& request) {
    constexpr int garnets = 199;
    const int career = request["career_id"].toInt();
    if (career < firstClass || career > lastClass)
        return refusal("Nobody has heard of that class.");
    const int price = priceOfClassChange(world);
    // Garnets are tried before the class is set, so a player with too few keeps his old class.
    if (price == 1 && !bag::pay(world, garnets))
        return refusal("That needs more garnets.");
    if (price == 2)
        bag::spend(world, classChangeGem, 1);
    world.state.set("player.career_id", career);
    giveFirstSkill(world, career);
    const Value answer = head(1);
    // Tells the client how many garnets were spent, which is 0 when a gem or the guide covered it.
    answer.asDictionary()->set("gold", price == 1 ? garnets : 0);
    return answer;
}

std::vector<Value> offeredCards(World& world, int letter) {
    std::vector<Value> cards;
    // Takes the first 24 fitting cards in table order, none above lv 4. offerCards shows this list
    // and useItem checks the choice against it, so both must come from here.
    for (const XmlElement& card : world.table("card").children("card"))
        if (card.leadingInt("career") == letter - firstLetter + 1 && card.leadingInt("lv") <= 4 && cards.size() < 24)
            cards.emplace_back(card.leadingInt("id"));
    return cards;
}

Value offerCards(World& world, const Value& request) {
    return Value::dictionary(
        {{"actionResult", head(1)}, {"listvo", Value::array(offeredCards(world, request["item_id"].toInt()))}});
}

/// One row of what came out of an item. The client shows it; silver, garnets and cards reach it by themselves.
Value give(World& world, const std::string& type, int id, int count) {
    int tid = 0;
    if (type == "item")
        tid = bag::add(world, id, count)["tid"].toInt();
    else if (type == "card")
        world.addCard(id, count);
    else
        world.state.add(type == "g" ? "player.gold" : "player.silver", count);
    return Value::dictionary({{"type", type}, {"id", id}, {"num", count}, {"tid", tid}});
}

Value useItem(World& world, const Value& request) {
    const Dictionary* const entry = bag::find(world, request["tid"]);
    const int count = request["num"].toInt();
    if (!entry || count < 1 || count > entry->get("num").toInt())
        return refusal("You do not have that many.");
    const int id = entry->get("item_id").toInt();
    const XmlElement item = world.row("item", id);
    const int type = item.leadingInt("item_type");
    const int quality = item.leadingInt("quality");
    // Equipment and other types below 4 cannot be used, nor can the class change gem, which
    // changeClass spends by itself.
    if (type < 4 || type == classChange)
        return refusal("It does nothing. It looks at you.");
    // The client puts what comes out of it straight into the bag.
    if (type == chest && !bag::hasRoom(world, stone))
        return refusal("Your bag is full.");
    std::vector<Value> rewards;
    if (type == treasureMap) {
        constexpr int levelTooLow = 88888;
        const bool isReady = item.leadingInt("use_level") <= world.state.number("player.level");
        // Quality 2 gives 171001 + 3 * 1 = 171004, the first cave of the second map. The tid
        // carries no entry here: it is 1 when the level suffices, else levelTooLow.
        rewards.push_back(Value::dictionary(
            {{"type", "CANGB"}, {"id", firstCave + cavesOfAMap * (quality - 1)}, {"tid", isReady ? 1 : levelTooLow}}));
    } else if (id >= firstLetter && id <= lastLetter) {
        const std::vector<Value> offered = offeredCards(world, id);
        // The choice comes from the client, so it has to be among the cards that this letter
        // offers. Using several letters at once gives as many copies of that one card.
        if (std::ranges::find(offered, request["schang"]) == offered.end())
            return refusal("That card is not on the list.");
        rewards.push_back(give(world, "card", request["schang"].toInt(), count));
    } else {
        // Two items of quality 3 give 6000 silver. Chests give this as well as their stones and
        // cards.
        rewards.push_back(give(world, "s", 0, 1000 * quality * count));
        if (type == chest) {
            rewards.push_back(give(world, "item", stone, count));
            const std::vector<int> recruits{17, 2, 3};
            const std::vector<int> hero{31};
            // Clients show one card for each reward, whatever its number.
            for (const int card : quality > 4 ? hero : recruits)
                for (int copy = 0; copy < count; ++copy)
                    rewards.push_back(give(world, "card", card, 1));
        }
    }
    // A treasure map is not used up here. Other items go after the rewards are made, when no
    // refusal can follow.
    if (type != treasureMap)
        bag::remove(world, request["tid"], count);
    return Value::dictionary({{"actionResult", head(1)}, {"returnItemVO", Value::array(std::move(rewards))}});
}

}

bag::Prowess bag::prowess(World& world) {
    const int level = world.state.number("player.level");
    // The base grows with the level: at level 20 and without guild bonuses it is 30, 25 and 25
    // points. Health starts from the player's own hp.
    Prowess prowess{.health = world.state.number("player.hp") + guild::bonus(world, guild::Defence, 0),
                    .heroCritical = 10 + level + guild::bonus(world, guild::Attack, 0),
                    .soldierCritical = 5 + level + guild::bonus(world, guild::Attack, 1),
                    .soldierDefence = 5 + level + guild::bonus(world, guild::Defence, 1)};
    for (const Value& entry : items(world)) {
        const XmlElement item = itemOf(world, entry);
        // A naijiu of 0 means that the item does not wear out, so its durable is ignored.
        // Otherwise a piece at 0 stays on but gives nothing.
        if (!isWorn(entry) || (item.leadingInt("naijiu") > 0 && entry["durable"].toInt() <= 0))
            continue;
        prowess.health += valueWith(item, entry, "hp");
        prowess.heroCritical += valueWith(item, entry, "h_baoji");
        prowess.soldierCritical += valueWith(item, entry, "s_baoji");
        prowess.soldierDefence += valueWith(item, entry, "s_gedang");
    }
    return prowess;
}

int bag::wings(World& world) {
    constexpr int wings = 5;
    const auto worn = std::ranges::find_if(items(world), [&](const Value& entry) {
        // Wear is not looked at, so broken wings are still told here although prowess leaves them
        // out.
        return isWorn(entry) && itemOf(world, entry).leadingInt("equip_type") == wings;
    });
    return worn == items(world).end() ? 0 : (*worn)["item_id"].toInt();
}

// Returns the state's list itself, so what callers do to it changes the bag at once.
std::vector<Value>& bag::items(World& world) {
    return world.state.list("bag");
}

Dictionary* bag::find(World& world, const Value& tid) {
    return world.state.find("bag", "tid", tid);
}

int bag::count(World& world, int itemId) {
    int count = 0;
    // Adds up all entries of the item, worn ones included.
    for (const Value& entry : items(world))
        if (entry["item_id"].toInt() == itemId)
            count += entry["num"].toInt();
    return count;
}

bool bag::hasRoom(World& world, int itemId, int leaving) {
    // A stack that exists already takes more without a cell; equipment always needs a free one.
    return hasFreeCell(world, leaving) || (isStacked(world.row("item", itemId)) && bag::count(world, itemId) > 0);
}

Value bag::add(World& world, int itemId, int count) {
    const XmlElement item = world.row("item", itemId);
    if (Dictionary* const stack = isStacked(item) ? world.state.find("bag", "item_id", itemId) : nullptr) {
        // Growing a stack needs no cell, so this succeeds even with a full bag.
        stack->set("num", stack->get("num").toInt() + count);
        return stack;
    }
    int last = 0;
    // New entries are numbered on from the highest tid present, which keeps tids unique within the
    // bag. An empty bag starts at 1.
    for (const Value& entry : items(world))
        last = std::max(last, entry["tid"].toInt());
    Value entry;
    int left = count;
    // The room is measured again on each pass, as each new entry fills a cell. Three helmets with
    // two free cells make two entries and leave one for the letter; a stack goes in whole in one
    // pass.
    while (left > 0 && hasFreeCell(world)) {
        const int num = isStacked(item) ? left : 1;
        entry = Value::dictionary({{"tid", ++last},
                                   {"item_id", itemId},
                                   {"num", num},
                                   {"is_on", 0},
                                   {"intensifyLv", 0},
                                   {"durable", item.leadingInt("naijiu")}});
        items(world).push_back(entry);
        left -= num;
    }
    if (left > 0)
        postLetter(world, {.from = "City Porters",
                           .subject = "Your bag was full",
                           .text = "We have carried this for you as far as we could. Make some room, and it is yours.",
                           .enclosed = Enclosed::Item,
                           .num = left,
                           .id = itemId});
    // After several pieces this is the entry of the last one.
    return entry;
}

void bag::remove(World& world, const Value& tid, int count) {
    Dictionary* const entry = find(world, tid);
    if (!entry)
        return;
    // Asking for more than there is empties the entry and is no error, so callers who care must
    // compare the numbers first.
    const int left = entry->get("num").toInt() - count;
    entry->set("num", left);
    // Matches the dictionary itself, so exactly the entry found above goes.
    if (left <= 0)
        std::erase_if(items(world), [&](const Value& other) { return other.asDictionary() == entry; });
}

void bag::spend(World& world, int itemId, int count) {
    // Takes from the first entry of that item, which suffices for stacks because add keeps them in
    // one. Without an entry nothing happens.
    if (const Dictionary* const entry = world.state.find("bag", "item_id", itemId))
        remove(world, entry->get("tid"), count);
}

Value bag::stock(World& world, std::initializer_list<int> itemIds) {
    std::vector<Value> stock;
    for (const int id : itemIds)
        stock.push_back(Value::dictionary({{"item_id", id}, {"cur_num", count(world, id)}}));
    return Value::array(std::move(stock));
}

int bag::mapTo(int cave) {
    // Whole division sends the three caves of a run to one map: 171004, 171005 and 171006 all give
    // 1111302.
    return firstMap + (cave - firstCave) / cavesOfAMap;
}

bool bag::pay(World& world, int garnets) {
    // Having exactly the price is enough. On false nothing was taken, so a handler can refuse at
    // once.
    if (world.state.number("player.gold") < garnets)
        return false;
    world.state.add("player.gold", -garnets);
    return true;
}

const Handlers bagMessages = {{RoleCmd::SET_UP_ITEM, putOn},           {RoleCmd::SET_DOWN_ITEM, takeOff},
                              {RoleCmd::SELL_ONE_ITEM, sell},          {RoleCmd::SORT_OUT, sortBag},
                              {RoleCmd::OPEN_USER_BAG_ITEM, openBag},  {RoleCmd::EXPAND_BAG, enlarge},
                              {RoleCmd::PRE_CHANGE, priceClassChange}, {RoleCmd::CHANGE_CAREER, changeClass},
                              {RoleCmd::USED_ITEM, useItem},           {RoleCmd::CHARGE_ITEM_TIME, repair},
                              {RoleCmd::AP_CARD_CHOOSE, offerCards}};

}
