#include "sandbox/Calendar.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <random>

using namespace engine;
using namespace game;

/// Packs of cards, those of the shop and those of an event, and posts about what was in them.
namespace sandbox {

namespace {

constexpr int cardsInPack = 3;
constexpr int firstClass = 51;
constexpr int sigilDust = 1111169;
/// The first pack that new players buy, and what they pay for it.
constexpr int guidePack = 2;
constexpr int guidePrice = 2000;
enum Currency { Silver = 1, Garnets = 2 };

/// The packs of one page. The numbers of an event's packs begin anew.
struct Page {
    const char* packs;
    int firstId;
    /// The packs that give a point or a shard.
    int best;
};
constexpr Page shop = {"packs.shop", 0, 5};
constexpr Page event = {"packs.event", 5, 2};

Value offer(World& world, const Page& page) {
    Value ten = Value::dictionary({{"detail", "Ten packs leave some dust."}});
    std::vector<Value> packs;
    for (const Value& pack : world.state.list(page.packs)) {
        const bool isBest = pack["id"].looselyEquals(page.best);
        if (pack["ten"].toInt() > 0)
            ten.asDictionary()->set(isBest ? "price" : "tenalma", pack["ten"]);
        const auto shown = make<Dictionary>(*pack.asDictionary());
        if (world.isInTutorial() && pack["id"].looselyEquals(guidePack))
            shown->set("sliver", guidePrice);
        packs.emplace_back(shown);
    }
    return Value::dictionary(
        {{"actionResult", head(1)}, {"detailInfoVO", ten}, {"shopPackageListVO", Value::array(std::move(packs))}});
}

/// How often a line of the pack comes true: "Epic (med)".
int chance(const std::string& output) {
    if (output.find("high") != std::string::npos)
        return 70;
    if (output.find("med") != std::string::npos)
        return 25;
    return output.find("low") != std::string::npos ? 7 : 1000;
}

/// A card with so many stars that the album knows to be in packs. The first ones are soldiers, whom every class can
/// use.
int cardOf(World& world, int stars, std::minstd_rand& random) {
    std::vector<int> cards;
    for (const XmlElement& card : world.table("card").children("card"))
        if (card.leadingInt("lv") == stars && card.attribute("output").starts_with('1') &&
            (!world.isInTutorial() || card.leadingInt("career") < firstClass))
            cards.push_back(card.leadingInt("id"));
    return cards.at(random() % cards.size());
}

/// What is in a pack, as the client reads it. The player has it now. The first one of its kind surely has a card of its
/// best quality, as the badge beside it says.
std::string tear(World& world, int packageId, bool isFirst = false) {
    deeds::add(world, "packs");
    // Every pack is another one, and the same one again after a new start.
    std::minstd_rand random(static_cast<unsigned>(world.state.add("packs.draws", 1)) * 7919U);
    random.discard(3);
    XmlElement pack;
    for (const XmlElement& row : world.table("tearPackageItem").children("item"))
        if (row.leadingInt("package_id") == packageId)
            pack = row;
    const int chances[] = {chance(pack.attribute("firstOutput")), chance(pack.attribute("secondOutput")),
                           chance(pack.attribute("thirdOutput"))};
    const int qualities[] = {pack.leadingInt("firstQuality"), pack.leadingInt("secondQuality"),
                             pack.leadingInt("thirdQuality")};
    std::discrete_distribution<std::size_t> line(std::begin(chances), std::end(chances));
    std::string cards;
    for (int i = 0; i < cardsInPack; ++i) {
        const bool isBest = isFirst && i == 0;
        const int card = cardOf(world, isBest ? *std::ranges::max_element(qualities) : qualities[line(random)], random);
        world.addCard(card, 1);
        cards += (cards.empty() ? "" : ",") + std::to_string(card);
    }
    return cards;
}

int priceOf(World& world, const Value& pack, const Value& request) {
    if (request["is_ten"].toInt() == 1)
        return pack["ten"].toInt();
    if (request["b_type"].toInt() == Silver)
        return world.isInTutorial() && pack["id"].looselyEquals(guidePack) ? guidePrice : pack["sliver"].toInt();
    const int price = pack["gold"].toInt();
    return pack["first"].toInt() == 1 ? price * 8 / 10 : price;
}

/// Takes the money for the pack, and tells whether that went well.
Value pay(World& world, Dictionary* pack, const Value& request) {
    const int currency = request["b_type"].toInt();
    const int price = pack ? priceOf(world, pack, request) : 0;
    if (price <= 0 || (currency != Silver && currency != Garnets))
        return refusal("That pack is not on the shelf.");
    const char* const purse = currency == Silver ? "player.silver" : "player.gold";
    if (world.state.number(purse) < price)
        return refusal(currency == Silver ? "That needs more silver." : "That needs more garnets.");
    world.state.add(purse, -price);
    pack->set("has", 1);
    pack->set("first", 0);
    return head(1);
}

/// The best packs of the shop give points for the slot machine, those of the event shards.
void reward(World& world, const Page& page, const Value& request, int packs) {
    if (request["p_id"].looselyEquals(page.best))
        world.state.add(&page == &shop ? "slot_machine.points" : "packs.shards.cur_num", packs);
}

Value tearOne(World& world, const Page& page, const Value& request) {
    Dictionary* const pack = world.state.find(page.packs, "id", request["p_id"]);
    const bool isFirst = pack && pack->get("has").toInt() == 0;
    const Value paid = pay(world, pack, request);
    if (paid["result"].toInt() != 1)
        return paid;
    reward(world, page, request, 1);
    return Value::dictionary(
        {{"actionResult", paid}, {"cardStrInfoVO", tear(world, request["p_id"].toInt() + page.firstId, isFirst)}});
}

Value tearTen(World& world, const Page& page, const Value& request) {
    constexpr int packs = 10;
    constexpr int bestFirst = 2;
    const Value paid = pay(world, world.state.find(page.packs, "id", request["p_id"]), request);
    if (paid["result"].toInt() != 1)
        return paid;
    reward(world, page, request, packs);
    bag::add(world, sigilDust, 1);
    std::vector<Value> cards;
    for (int i = 0; i < packs; ++i)
        cards.push_back(Value::dictionary({{"str", tear(world, request["p_id"].toInt() + page.firstId)}}));
    return Value::dictionary(
        {{"actionResult", paid}, {"type", bestFirst}, {"cardStrInfoVO", Value::array(std::move(cards))}});
}

Value openShop(World& world, const Value&) {
    return offer(world, shop);
}

Value tearShopPack(World& world, const Value& request) {
    return tearOne(world, shop, request);
}

Value tearTenShopPacks(World& world, const Value& request) {
    return tearTen(world, shop, request);
}

Value openEvent(World& world, const Value&) {
    const Value reply = offer(world, event);
    reply.asDictionary()->set("extListVO", world.state.get("packs.shards"));
    return reply;
}

Value tearEventPack(World& world, const Value& request) {
    return tearOne(world, event, request);
}

Value tearTenEventPacks(World& world, const Value& request) {
    return tearTen(world, event, request);
}

Value exchangeShards(World& world, const Value&) {
    const int price = world.state.number("packs.shards.cvalue");
    if (world.state.number("packs.shards.cur_num") < price)
        return refusal("Some pieces are missing. Look under the table.");
    world.state.add("packs.shards.cur_num", -price);
    world.addCard(world.state.number("packs.shards.ccid"), 1);
    return head(1);
}

// The micro-blog

constexpr int postReward = 500;
constexpr int postsPerDay = 3;

/// An account that is not bound yet is bound on a page.
Value confirmPost(World& world, const Value& request) {
    const bool isBound = world.state.number("micro_blog") != 0;
    const std::string cards = request["content"].toText();
    return Value::dictionary({{"actionResult", head(isBound ? 1 : 0)},
                              {"num", postsPerDay},
                              {"sivler", postReward},
                              {"content", "Look what I found in a pack: " + cards + "! #Sigilfall"},
                              {"url", isBound ? "" : "http://" + world.webHost + "/pages/micro-blog"},
                              {"type", request["stype"]}});
}

Value post(World& world, const Value&) {
    if (world.state.number("micro_blog") == 0)
        return head(0, "Nobody there knows you yet.");
    if (isNewDay(world.state, "posts.day"))
        world.state.set("posts.made", 0);
    const int silver = world.state.add("posts.made", 1) > postsPerDay ? 0 : postReward;
    world.state.add("player.silver", silver);
    const Value reply = head(1, "Posted. Three people have already misread it.");
    reply.asDictionary()->set("silver", silver);
    return reply;
}

Value forgetAccount(World& world, const Value&) {
    world.state.set("micro_blog", 0);
    return {};
}

}

const Handlers cardPackMessages = {{CardSetCmd::OPEN_TEAR_PACKAGE, openShop},
                                   {CardSetCmd::TEAR_PACKAGE, tearShopPack},
                                   {CardSetCmd::TEAR_TEN_PACKAGE, tearTenShopPacks},
                                   {CardSetCmd::UNDEAD_OPEN_TEAR_PACKAGE, openEvent},
                                   {CardSetCmd::UNDEAD_TEAR_PACKAGE, tearEventPack},
                                   {CardSetCmd::UNDEAD_TEAR_TEN_PACKAGE, tearTenEventPacks},
                                   {CardSetCmd::UNDEAD_EXCHANGES, exchangeShards},
                                   {WeiboCmd::WEIBO_CONFIRM, confirmPost},
                                   {WeiboCmd::WEIBO_SHARE, post},
                                   {WeiboCmd::WEIBO_CANCEL, forgetAccount}};

}
