/*
 * Runs a tower of fifty floors that the player climbs one fight at a time, together with its
 * tickets, resets and shop. A fight checks the floor, the deck and the entry fee, then starts a
 * battle whose end comes back through finishFight, which pays, prepares the card draw and moves
 * the player up. One entry lasts until a defeat or a reset. Progress is kept in the "tower.*"
 * state, while enemies, prices, prizes and goods come from tables. The current enemy group is
 * shared by the display, the fight and the prizes, so it may change only after those have used it.
 */
#include "sandbox/Calendar.h"
#include "sandbox/battle/Match.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/CardDraw.h"
#include "sandbox/messages/Decks.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/Shop.h"

#include <algorithm>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

constexpr int floors = 50;
/// The last of so many floors is a boss's.
constexpr int bandFloors = 5;
constexpr int ticketPrice = 30;
/// In percent: so much stronger are the soldiers with each floor.
constexpr int strengthPerFloor = 6;
constexpr int scene = 3109;
// These values go to the client as the "type" of a reset's price.
enum ResetPrice { Scroll = 0, Garnets = 1 };

int number(const World& world, const char* name) {
    return world.state.number(std::string("tower.") + name);
}

// Reads the given price column in the row for the player's current floor; 0 if no row has that
// floor.
int priceHere(World& world, const char* name) {
    for (const XmlElement& row : world.table("resetFloorGold").children())
        if (row.leadingInt("floor_id") == number(world, "floor"))
            return row.leadingInt(name);
    return 0;
}

// The climb

/// Each day begins with a free attempt.
void beginDay(World& world) {
    // Raises the attempts to one and does not add to them, so unused ones do not pile up: 0
    // becomes 1, and 1 stays 1.
    if (isNextDay(world.state, "tower.day"))
        world.state.set("tower.attempts", std::max(1, number(world, "attempts")));
}

Value tellClimb(World& world, const Value&) {
    beginDay(world);
    // The player is back, with the cards before him.
    draw::begin(world);
    // The "$" names stand for entries of the state, which world.fill puts in their place.
    return world.fill(Value::dictionary({{"babelTowerInfoVO", Value::dictionary({{"free_num", "$tower.attempts"},
                                                                                 {"current_floor", "$tower.floor"},
                                                                                 {"current_enemy_id", "$tower.enemies"},
                                                                                 {"btc_money", "$tower.tokens"},
                                                                                 {"kit_display", nullptr},
                                                                                 {"challenge_ticket", "$tower.tickets"},
                                                                                 {"alive_status", "$tower.isClimbing"},
                                                                                 {"is_top", "$tower.isTop"}})}}));
}

std::vector<XmlElement> enemyGroups(World& world) {
    return world.table("towerMainEnemy").children();
}

void changeEnemies(World& world) {
    const std::vector<XmlElement> groups = enemyGroups(world);
    const auto current = std::ranges::find(groups, number(world, "enemies"),
                                           [](const XmlElement& group) { return group.leadingInt("enemy_id"); });
    // The groups follow each other in table order. After the last one, or when the current id is
    // not in the table, the first comes next. The table needs at least one group, since front() is
    // taken from it.
    const bool hasNext = current != groups.end() && current + 1 != groups.end();
    world.state.set("tower.enemies", (hasNext ? *(current + 1) : groups.front()).leadingInt("enemy_id"));
}

Value tellResetPrice(World& world, const Value&) {
    // A scroll goes before garnets, in the same order in which resetClimb takes them.
    return Value::dictionary({{"type", static_cast<int>(number(world, "scrolls") > 0 ? Scroll : Garnets)}});
}

Value resetClimb(World& world, const Value&) {
    if (number(world, "scrolls") > 0)
        world.state.add("tower.scrolls", -1);
    else if (!bag::pay(world, priceHere(world, "reset_floor_gold")))
        return refusal("That needs more garnets.");
    // The price above depends on the floor, so the floor may go back to 1 only after paying.
    // Tokens and tickets are left as they are.
    world.state.set("tower.floor", 1);
    world.state.set("tower.isTop", 0);
    // With the climb ended and one attempt granted, the next fight uses up that attempt and needs
    // no ticket.
    world.state.set("tower.isClimbing", 0);
    world.state.set("tower.attempts", 1);
    changeEnemies(world);
    return head(1, "The stairs have forgotten you. Begin at the bottom.");
}

Value sendForOthers(World& world, const Value&) {
    if (!bag::pay(world, priceHere(world, "npc_need_gold")))
        return refusal("That needs more garnets.");
    // Only the enemies change; the floor and a climb under way stay as they were.
    changeEnemies(world);
    return Value::dictionary(
        {{"actionResult", head(1, "Others have come down the stairs.")}, {"new_npc_id", number(world, "enemies")}});
}

Value buyTicket(World& world, const Value&) {
    if (!bag::pay(world, ticketPrice))
        return refusal("That needs more garnets.");
    world.state.add("tower.tickets", 1);
    return head(1);
}

// The fight

/// The group's three cards, led by the last of them.
Participant floorFighter(World& world, int floor) {
    const std::vector<XmlElement> groups = enemyGroups(world);
    // The "enemies" entry must name a row of the table, because the result is used without a
    // check. changeEnemies writes only ids taken from there.
    const auto group = std::ranges::find(groups, number(world, "enemies"),
                                         [](const XmlElement& row) { return row.leadingInt("enemy_id"); });
    // The fighter's own health grows with the floor as well: 28 on the first, 100 on the tenth.
    Participant fighter{.id = -1, .level = floor, .health = 20 + 8 * floor};
    // On floor 10 this is 160 percent, so an attack of 50 becomes 80. The growth counts from the
    // first floor on, which already has 106 percent, and fractions are cut off.
    const int strength = 100 + strengthPerFloor * floor;
    for (const char* name : {"card1", "card2", "card3"}) {
        Card card = readCard(world, group->leadingInt(name));
        card.attack = card.attack * strength / 100;
        card.health = card.health * strength / 100;
        fighter.deck.push_back(std::move(card));
    }
    const XmlElement leader = world.row("card", fighter.deck.back().id);
    fighter.name = leader.attribute("name");
    fighter.look = leader.attribute("res");
    return fighter;
}

/// What the preview promises: all of it on the boss's floor, else one thing or another.
void mixRewards(World& world, int floor) {
    // Five floors share one row, rounded up: floors 1 to 5 read row 1, floors 6 to 10 read row 2.
    const XmlElement row = world.row("tower", (floor + bandFloors - 1) / bandFloors);
    std::vector<Value> rewards = {draw::item(row.leadingInt("firstId"), row.leadingInt("firstTxt")),
                                  draw::item(row.leadingInt("secondId"), row.leadingInt("secondTxt")),
                                  draw::item(row.leadingInt("thirdId"))};
    // Turning by floor % 3 changes which prize stands first: floor 7 gives second, third, first,
    // and floor 9 leaves the order alone.
    std::ranges::rotate(rewards, rewards.begin() + floor % 3);
    // Counted before the enemies' cards join the list, so a boss's floor gives three free draws,
    // one for each prize, and other floors one.
    const int freeDraws = floor % bandFloors == 0 ? static_cast<int>(rewards.size()) : 1;
    for (const Card& enemy : floorFighter(world, floor).deck)
        rewards.push_back(draw::card(enemy.id));
    draw::mix(world, {{world.state.number("player.id"), world.state.get("player.playerName").toText(), freeDraws}},
              rewards);
    draw::wait(world);
}

Message finishFight(World& world, int floor, bool hasWon) {
    // On floor 10 a victory brings 200 experience and 1000 silver, and further down 30 tower
    // tokens. A defeat still sends the message, with zeros.
    const Value reward = Value::dictionary({{"win_flag", hasWon ? 1 : 0},
                                            {"exp", hasWon ? 20 * floor : 0},
                                            {"silver", hasWon ? 100 * floor : 0},
                                            {"card_info", Value::array()},
                                            {"item_info", Value::array()}});
    world.giveReward(reward);
    if (!hasWon) {
        // The floor is kept after a defeat, but going on from there costs another attempt or
        // ticket.
        world.state.set("tower.isClimbing", 0);
        return {BattleFinishCmd::FIGHT_NPC_FINISH, reward};
    }
    world.state.add("tower.tokens", 10 + 2 * floor);
    deeds::add(world, "floors");
    // After a reset the player wins on low floors again, which must not lower his record.
    world.state.set("deeds.highest_floor", std::max(floor, world.state.number("deeds.highest_floor")));
    // This must come before changeEnemies, because the draw offers the cards of the group that was
    // just beaten, and floorFighter looks that group up in the state.
    mixRewards(world, floor);
    // From the top there is no further floor: the number stays at 50, and "isTop" makes fight
    // refuse until a reset.
    if (floor == floors)
        world.state.set("tower.isTop", 1);
    else
        world.state.set("tower.floor", floor + 1);
    changeEnemies(world);
    return {BattleFinishCmd::FIGHT_NPC_FINISH, reward};
}

Value fight(World& world, const Value& request) {
    beginDay(world);
    const int floor = number(world, "floor");
    if (!request["floor_id"].looselyEquals(floor) || number(world, "isTop") != 0)
        return refusal("Nobody is waiting for you there.");
    // Checked before the entry is charged, so an unready deck costs no attempt.
    if (!decks::isReady(world))
        return refusal(decks::hindrance(world));
    if (number(world, "isClimbing") == 0) {
        // Attempts are used up first, tickets only when none is left. While a climb goes on,
        // neither is touched.
        const char* const entry = number(world, "attempts") > 0 ? "tower.attempts" : "tower.tickets";
        if (world.state.number(entry) <= 0)
            return refusal("The doorkeeper wants to see a ticket.");
        world.state.add(entry, -1);
        world.state.set("tower.isClimbing", 1);
    }
    // The floor is captured by value, so the outcome is settled for the floor that was fought on,
    // and after fight has returned the lambda still has it.
    startBattle(world, {.key = "BTTOWER_",
                        .background = scene,
                        .attackers = {playerFighter(world)},
                        .defenders = {floorFighter(world, floor)},
                        .reward = [floor](World& to, bool hasWon) { return finishFight(to, floor, hasWon); }});
    return head(1);
}

// The shop

std::vector<Value> offers(World& world) {
    std::vector<Value> offers;
    for (const XmlElement& row : world.table("towerShopItem").children())
        offers.push_back(Value::dictionary({{"shop_type", row.leadingInt("shop_type")},
                                            {"item_id", row.leadingInt("item_id")},
                                            {"need_money", row.leadingInt("need_money")}}));
    return offers;
}

Value openShop(World& world, const Value&) {
    return Value::dictionary({{"shopListVO", Value::array(offers(world))}});
}

Value buyGoods(World& world, const Value& request) {
    const std::vector<Value> goods = offers(world);
    const auto offer =
        std::ranges::find_if(goods, [&](const Value& one) { return one["item_id"].looselyEquals(request["item_id"]); });
    // The offer, price included, is the table's own row; the request only selects it. An unknown
    // item is passed on as an empty Value.
    return shop::sell(world, offer == goods.end() ? Value() : *offer, request, shop::tokens, "Well spent.");
}

}

const Handlers towerMessages = {
    {TowerCmd::OPEN_BABELTOWER, tellClimb},    {TowerCmd::PRE_RESET_TOWER_FLOOR, tellResetPrice},
    {TowerCmd::RESET_TOWER_FLOOR, resetClimb}, {TowerCmd::RESET_TOWER_NPC, sendForOthers},
    {TowerCmd::BUY_TICKET, buyTicket},         {TowerCmd::BUY_SHOP_ITEM, buyGoods},
    {TowerCmd::FIGHT_TOWER_NPC, fight},        {TowerCmd::OPEN_TOWER_SHOP, openShop}};

}
