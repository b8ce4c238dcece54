/*
 * Serves the smith: enchanting a piece with stones, combining copies into a better item, and
 * selling stones. Everything works on the bag, whose entries are told apart by the type of their
 * item in the "item" table. Enchanting and combining follow the same order: look up and check
 * everything, take the garnets, roll the dice, and only then change the pieces. Paying is the last
 * step that can refuse, so a refused request leaves the bag as it was.
 */
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>
#include <random>
#include <set>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

constexpr int equipment = 0;
constexpr int material = 2;
/// With the price of one.
constexpr std::array<std::pair<int, int>, 5> stones = {
    {{1111057, 2}, {1111058, 5}, {1111059, 15}, {1111060, 40}, {1111080, 120}}};

int typeOf(World& world, const Value& entry) {
    return world.row("item", entry["item_id"].toInt()).leadingInt("item_type");
}

std::vector<Value> itemsOf(World& world, int type) {
    std::vector<Value> found;
    std::ranges::copy_if(bag::items(world), std::back_inserter(found),
                         [&](const Value& entry) { return typeOf(world, entry) == type; });
    return found;
}

// The roll is from 0 up to 100, so a rate of 100 or more succeeds for certain and 0 fails. The
// generator is static, so it is seeded once and goes on from call to call.
bool succeeds(double percent) {
    static std::mt19937 random{std::random_device()()};
    return std::uniform_real_distribution<>(0, 100)(random) < percent;
}

Value openEnchanting(World& world, const Value&) {
    std::vector<Value> offered;
    for (const Value& entry : itemsOf(world, material)) {
        // A new dictionary, so that the quality from the item table goes to the client without
        // being written into the bag's entry.
        const Value stone =
            Value::dictionary({{"quality", world.row("item", entry["item_id"].toInt()).leadingInt("quality")}});
        for (const char* field : {"tid", "item_id", "num"})
            stone.asDictionary()->set(field, entry[field]);
        offered.push_back(stone);
    }
    return Value::dictionary(
        {{"equipVO", Value::array(itemsOf(world, equipment))}, {"stuffVO", Value::array(std::move(offered))}});
}

/// The row of a level in a part of the smith's table.
XmlElement smithyRow(World& world, const char* part, int level) {
    for (const XmlElement& row : world.table("smithy").child(part).children())
        if (row.leadingInt("level") == level)
            return row;
    return {};
}

// A stone's position in `stones` picks the column: 1111059 is third and reads "threeStone". Both
// lists must keep the same order and length. An unknown stone adds 0.
double rateOf(const XmlElement& row, int stone) {
    constexpr std::array columns = {"oneStone", "twoStone", "threeStone", "fourStone", "fiveStone"};
    const auto kind = std::ranges::find(stones, stone, &std::pair<int, int>::first) - stones.begin();
    return kind < std::ssize(stones) ? Value(row.attribute(columns[static_cast<std::size_t>(kind)])).toNumber() : 0;
}

Value enchant(World& world, const Value& request) {
    Dictionary* const piece = bag::find(world, request["eid"]);
    if (!piece)
        return refusal("That piece is gone.");
    const int level = piece->get("intensifyLv").toInt();
    if (level >= world.row("item", piece->get("item_id").toInt()).leadingInt("max_lv"))
        return refusal("Any more and it would start talking.");
    const XmlElement rates = smithyRow(world, "Material", level);
    // Counts the same stone across the three fields. If two fields name one stone, the bag needs
    // two of it, which a check of each field alone would miss.
    std::map<int, int> used;
    double rate = 0;
    for (const char* field : {"sid1", "sid2", "sid3"}) {
        if (const int stone = request[field].toInt(); stone != 0) {
            rate += rateOf(rates, stone);
            ++used[stone];
        }
    }
    int count = 0;
    for (const auto& [stone, number] : used) {
        if (bag::count(world, stone) < number)
            return refusal("You do not have that many stones.");
        count += number;
    }
    if (count == 0)
        return refusal("The smith looks at his empty hand.");
    // The price is per stone, and the level decides how much. The bonus multiplies the summed
    // rate, so 60 percent becomes 78.
    if (request["gold_up"].toInt() == 1) {
        if (!bag::pay(world, count * smithyRow(world, "Gold", level).leadingInt("gold")))
            return refusal("That needs more garnets.");
        rate *= 1.3;
    }
    // Stones are used up whether or not the enchantment succeeds. A failure does not lower the
    // piece's level.
    for (const auto& [stone, number] : used)
        bag::spend(world, stone, number);
    if (succeeds(rate)) {
        piece->set("intensifyLv", level + 1);
        deeds::add(world, "enchantments");
    }
    return Value::dictionary({{"actionResult", head(1)}, {"itemInfoArray", Value::array({piece})}});
}

Value openCrafting(World& world, const Value&) {
    std::vector<Value> items = itemsOf(world, equipment);
    std::ranges::copy(itemsOf(world, material), std::back_inserter(items));
    return Value::dictionary({{"actionResult", head(1)}, {"itemInfoArray", Value::array(std::move(items))}});
}

/// Equipment comes by its `tid`, everything else by its item's id.
Dictionary* findCopy(World& world, const Value& id) {
    if (Dictionary* const piece = bag::find(world, id))
        return piece;
    return world.state.find("bag", "item_id", id);
}

/// A success gives the better item with the highest enchant level of the copies; else the best copy is left.
Value craft(World& world, const Value& request) {
    // For a stack, several fields can lead to the same entry, so this may hold one pointer more
    // than once.
    std::vector<Dictionary*> copies;
    for (const char* field : {"tid1", "tid2", "tid3", "tid4"})
        if (request[field].toInt() != 0)
            copies.push_back(findCopy(world, request[field]));
    const bool isFilled = request["is_full"].toInt() == 1;
    // Copies that the player pays to fill in make a single real one enough. The check for null has
    // to come before the copies are read below.
    if (copies.size() < (isFilled ? 1 : 2) || std::ranges::count(copies, nullptr) > 0)
        return refusal("That is not enough to work with.");
    const int itemId = copies.front()->get("item_id").toInt();
    const XmlElement item = world.row("item", itemId);
    const bool isStacked = item.leadingInt("item_type") != equipment;
    const int used = static_cast<int>(copies.size());
    // An item without a "combine_new_id" cannot be improved. For a stack, finding the entry is not
    // enough; it must also hold as many as are used.
    if (item.leadingInt("combine_new_id") == 0 || (isStacked && bag::count(world, itemId) < used))
        return refusal("That is not enough to work with.");
    // Tells whether success frees the copy's cell for the new item. With three used, an unworn
    // stack of 3 frees its cell and one of 5 does not.
    const auto leavesItsCell = [used](const Dictionary* copy) {
        return copy->get("is_on").toInt() == 0 && copy->get("num").toInt() <= used;
    };
    // Those of a stack are one entry. Bags of older versions may hold more than they have cells.
    const std::set<const Dictionary*> entries(copies.begin(), copies.end());
    const auto leaving = static_cast<int>(std::ranges::count_if(entries, leavesItsCell));
    if (!bag::hasRoom(world, item.leadingInt("combine_new_id"), leaving))
        return refusal("Your bag is full.");
    // Copies are filled up to four. With two real ones, two are missing: the price is twice
    // "upg_full", and the bonus adds four times "upg_gold", as it is paid for the filled-in copies
    // too.
    const int missing = isFilled ? 4 - used : 0;
    const bool isBonusPaid = request["used_gold"].toInt() == 1;
    if (!bag::pay(world, missing * item.leadingInt("upg_full") +
                             (isBonusPaid ? (used + missing) * item.leadingInt("upg_gold") : 0)))
        return refusal("That needs more garnets.");

    // Each copy adds "upg_num" percent, filled-in ones included. At 20, three copies give 60, or
    // 78 with the bonus.
    const double rate = Value(item.attribute("upg_num")).toNumber() * (used + missing) * (isBonusPaid ? 1.3 : 1);
    // Among equal levels, the first copy named in the request wins. The level is read here because
    // a success removes this copy before the new item exists.
    const Value best =
        *std::ranges::max_element(copies, {}, [](const Dictionary* copy) { return copy->get("intensifyLv").toInt(); });
    const int level = best["intensifyLv"].toInt();
    const bool isSuccess = succeeds(rate);
    if (isStacked) {
        // A failure leaves one of the stack, just as it leaves the best piece of equipment. If
        // only one was used, nothing is taken.
        bag::spend(world, itemId, isSuccess ? used : used - 1);
    } else {
        // The ids are gathered first, so that the loop that removes entries no longer reads
        // through the pointers in `copies`.
        std::vector<Value> spent;
        for (const Dictionary* copy : copies)
            if (isSuccess || copy != best.asDictionary())
                spent.push_back(copy->get("tid"));
        for (const Value& tid : spent)
            bag::remove(world, tid, 1);
    }
    Value result = best;
    if (isSuccess) {
        result = bag::add(world, item.leadingInt("combine_new_id"), 1);
        // Only equipment takes over the level of its best copy.
        if (!isStacked)
            result.asDictionary()->set("intensifyLv", level);
    }
    return Value::dictionary({{"actionResult", head(1)}, {"itemInfoArray", Value::array({result})}});
}

Value sellStones(World&, const Value&) {
    std::vector<Value> offers;
    for (const auto& [stone, price] : stones)
        offers.push_back(
            Value::dictionary({{"item_id", stone}, {"price", price}, {"discount", stone == 1111059 ? "0.8" : "1"}}));
    return Value::dictionary({{"actionResult", head(1)}, {"stoneListVO", Value::array(std::move(offers))}});
}

Value buyStone(World& world, const Value& request) {
    const auto offer = std::ranges::find(stones, request["item_id"].toInt(), &std::pair<int, int>::first);
    const int count = request["num"].toInt();
    // The limits also keep the price positive, so a count below 1 cannot turn the purchase into a
    // payment to the player.
    if (offer == stones.end() || count < 1 || count > 10)
        return refusal("That is not for sale.");
    if (!bag::pay(world, offer->second * count))
        return refusal("That needs more garnets.");
    bag::add(world, offer->first, count);
    return head(1);
}

}

const Handlers smithyMessages = {{SmithyCmd::SMITHY_OPEN_STRENGTHEN, openEnchanting},
                                 {SmithyCmd::SMITHY_START_STRENGTHEN, enchant},
                                 {SmithyCmd::SMITHY_OPEN_MIX, openCrafting},
                                 {SmithyCmd::SMITHY_START_MIX, craft},
                                 {SmithyCmd::GET_STONE_LIST, sellStones},
                                 {SmithyCmd::BUY_STONE, buyStone}};

}
