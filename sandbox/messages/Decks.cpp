/*
 * Keeps the player's decks and answers the requests to list, edit, fill and delete them. A deck
 * holds card ids with counts, while the cards that the player owns stand in a list of their own,
 * so a deck may name copies that are gone. That is put right when a deck is fetched through
 * current, defence or forWar, which trim the stored deck itself. A request usually finds its deck
 * by kid, checks or changes it, and sends it back through reply. Ordinary decks and the defence
 * may use the same copies of a card, but the war decks have to share them out.
 */
#include "sandbox/messages/Decks.h"

#include "engine/base/Strings.h"
#include "engine/formats/Md5.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Messages.h"

#include <algorithm>
#include <array>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

// Cards with a career below this are for everybody. From here on, the career has to be the
// player's own.
constexpr int firstClass = 51;
constexpr int firstExpCard = 20001;
// Counts the copies of all cards with the same set_type together, not those of one card.
constexpr int mostOfAFamily = 3;
/// A new player's first deck still has a free place.
constexpr int fewestToFight = 5;

std::vector<Value>& allDecks(World& world) {
    return world.state.list("decks.list");
}

// Compares addresses and not kids, so the deck has to be the stored one, as decks::find returns
// it. A copy would not be recognised.
bool isDefence(World& world, const Dictionary& deck) {
    return &deck == world.state.get("decks.defence").asDictionary();
}

int copies(const Value& cards) {
    int count = 0;
    for (const Value& card : listOf(cards))
        count += card["num"].toInt();
    return count;
}

/// One of the two with which the player goes to war with his guild.
bool isForWar(World& world, const Dictionary& deck) {
    return world.state.find("war.decks", "kid", deck.get("kid")) == &deck;
}

// The limit is the name of a column in the row of the player's level: cardLowerNum for a full
// deck, cardUpperNum for the most it may hold.
int sizeLimit(World& world, const char* limit) {
    return world.row("levelConfig", world.state.number("player.level")).wholeInt(limit);
}

int ownedCopies(World& world, int card) {
    const Dictionary* const found = world.state.find("cards", "cid", card);
    return found ? found->get("num").toInt() : 0;
}

/// These decks bind their cards together.
void dropSpentCards(World& world, const std::vector<Value>& decks) {
    // The count runs on through all the decks, so earlier ones have the first claim. If the player
    // owns 2 copies, and the first deck has 2 and the second 1, the first keeps both and the
    // second loses its entry, as min(2 - 2, 1) is 0.
    std::map<int, int> used;
    for (const Value& deck : decks) {
        std::vector<Value> cards;
        for (const Value& card : listOf(deck["kit_card"])) {
            const int id = card["cid"].toInt();
            const int count = std::min(ownedCopies(world, id) - used[id], card["num"].toInt());
            if (count <= 0)
                continue;
            used[id] += count;
            cards.push_back(Value::dictionary({{"cid", id}, {"num", count}}));
        }
        deck.asDictionary()->set("kit_card", Value::array(std::move(cards)));
    }
}

// Passes the deck as a list of one, so that it competes with no other deck for its cards. The
// stored deck is changed, not a copy.
Dictionary& withoutSpentCards(World& world, Dictionary& deck) {
    dropSpentCards(world, {Value(Ref<Dictionary>(&deck))});
    return deck;
}

int copiesIn(const Value& deck, int card) {
    int count = 0;
    for (const Value& entry : listOf(deck["kit_card"]))
        count += entry["cid"].toInt() == card ? entry["num"].toInt() : 0;
    return count;
}

// The count may be negative. Taking the last copy leaves an entry with 0, which dropSpentCards
// removes when it next goes over the deck.
void addCopies(std::vector<Value>& cards, int card, int count) {
    const auto known = std::ranges::find_if(cards, [card](const Value& entry) { return entry["cid"].toInt() == card; });
    if (known == cards.end())
        cards.push_back(Value::dictionary({{"cid", card}, {"num", count}}));
    else
        known->asDictionary()->set("num", (*known)["num"].toInt() + count);
}

/// Puts another card where these decks together have one copy more than the player.
void replaceSpent(World& world, const std::vector<Value>& decks, int card, int next) {
    int held = 0;
    Value last;
    for (const Value& deck : decks)
        if (const int count = copiesIn(deck, card); count > 0) {
            held += count;
            last = deck;
        }
    // With both war decks holding one copy and one copy left to the player, 2 is more than 1, and
    // the later deck gets the other card. Where no deck has the card, held is 0 and last is still
    // null, so this return has to come before last is used.
    if (held <= ownedCopies(world, card))
        return;
    std::vector<Value>& cards = listOf(last["kit_card"]);
    addCopies(cards, card, -1);
    addCopies(cards, next, 1);
}

bool isOfOtherClass(World& world, const XmlElement& card) {
    const int career = card.wholeInt("career");
    return career >= firstClass && career != world.state.number("player.career_id");
}

/// The client sends a digest of the cards that it knows. It gets them anew when it has missed something.
Value openDeck(World& world, const Value& request) {
    Value reply = decks::reply(world);
    if (request["str"].isNull())
        return reply;
    // Sorts a copy, so the player's own list keeps its order. The digest depends on the order: two
    // copies of card 12 and one of card 7 have to give "7:1|12:2|", however they are stored.
    std::vector<Value> cards = world.state.list("cards");
    std::ranges::sort(cards, {}, [](const Value& card) { return card["cid"].toInt(); });
    std::string known;
    for (const Value& card : cards)
        known += card["cid"].toText() + ':' + card["num"].toText() + '|';
    if (request["str"].text() != md5(known))
        reply.asDictionary()->set("cardInfoListVO", Value::dictionary({{"listVO", world.state.get("cards")}}));
    return reply;
}

Value rowOf(World& world, const Value& deck, bool isOn) {
    const int career = decks::classOf(world, deck["kit_card"]);
    const bool isFull = copies(deck["kit_card"]) >= sizeLimit(world, "cardLowerNum");
    return Value::dictionary({{"tid", deck["kid"]},
                              {"kit_name", deck["kit_name"]},
                              {"career_id", career},
                              {"battle_num", decks::rating(world, deck["kit_card"])},
                              {"is_on", isOn ? 1 : 0},
                              {"flag", isFull ? 1 : 0},
                              {"career_flag", career == world.state.number("player.career_id") ? 1 : 0}});
}

Value listDecks(World& world, const Value&) {
    std::vector<Value> rows;
    for (const Value& deck : allDecks(world))
        rows.push_back(rowOf(world, deck, deck["kid"].looselyEquals(world.state.get("decks.current"))));
    return Value::dictionary({{"actionResult", head(1)}, {"kitInfoVoArray", Value::array(std::move(rows))}});
}

Value listDefence(World& world, const Value&) {
    const Value row = rowOf(world, Value(Ref<Dictionary>(&decks::defence(world))), true);
    return Value::dictionary({{"actionResult", head(1)}, {"kitInfoVoArray", Value::array({row})}});
}

Value createDeck(World& world, const Value& request) {
    const std::string name = request["name"].toText();
    if (name.empty())
        return refusal("A deck needs a name.");
    if (world.state.find("decks.list", "kit_name", name))
        return refusal("You have a deck of that name already.");
    // Adding a deck also makes it the current one, so the reply shows the new and still empty
    // deck.
    decks::add(world, name);
    return decks::reply(world);
}

// Returns the first fault as a text for the player, or an empty string if the cards will do. The
// limit comes from the caller, since war decks have another one than the rest. An empty deck
// passes here; whether it can fight is for hindrance to say.
std::string faultIn(World& world, const Value& cards, int limit) {
    if (copies(cards) > limit)
        return "That is more than a deck can hold.";
    // Adds up entries of the same card, so that a card cannot be split to get past the count: with
    // 2 owned, entries of 2 and 1 make 3 and are refused. Counts below 1 are refused before they
    // are added, as they would lower the sum.
    std::map<int, int> used;
    std::map<int, int> families;
    for (const Value& card : listOf(cards)) {
        const Dictionary* const owned = world.state.find("cards", "cid", card["cid"]);
        if (!owned || card["num"].toInt() < 1 ||
            (used[card["cid"].toInt()] += card["num"].toInt()) > owned->get("num").toInt())
            return "You do not own all of these cards.";
        const XmlElement row = world.row("card", card["cid"].toInt());
        if (isOfOtherClass(world, row))
            return row.attribute("name") + " is for another class.";
        if ((families[row.wholeInt("set_type")] += card["num"].toInt()) > mostOfAFamily)
            return "Three cards of a kind are enough.";
    }
    return {};
}

/// War decks bind their cards together.
std::string warFaultOf(World& world, const Dictionary& deck, const Value& cards) {
    const int size = deck.get("max_num").toInt();
    if (copies(cards) > size)
        return "That is more than a deck can hold.";
    // First this deck alone has to fit its own max_num. Then its new cards are checked together
    // with those of the other war decks, against the sum of their sizes. So the copies owned and
    // the three of a family count across all of them: two of a family here and two in another deck
    // make 4 and are refused. The old cards of this deck stay out, since they are about to be
    // replaced.
    std::vector<Value> all = listOf(cards);
    int limit = size;
    for (const Value& other : decks::forWar(world))
        if (other.asDictionary() != &deck) {
            const std::vector<Value>& others = listOf(other["kit_card"]);
            all.insert(all.end(), others.begin(), others.end());
            limit += other["max_num"].toInt();
        }
    return faultIn(world, Value::array(std::move(all)), limit);
}

/// The cards come as "tid,num|tid,num".
Value saveDeck(World& world, const Value& request) {
    // The deck is changed after all checks have passed, so a refused request leaves it as it was.
    // An empty text is allowed and empties the deck.
    Dictionary* const deck = decks::find(world, request["kid"]);
    if (!deck)
        return head(0, "That deck is gone.");
    std::vector<Value> cards;
    const std::string text = request["str"].toText();
    for (const std::string& entry : text.empty() ? std::vector<std::string>() : split(text, "|")) {
        const std::vector<std::string> parts = split(entry, ",");
        // The client names an entry of the player's cards by its tid, while decks keep the cid. So
        // "8,2" becomes two copies of whichever card has the tid 8.
        const Dictionary* const owned = world.state.find("cards", "tid", parts.front());
        if (parts.size() != 2 || !owned)
            return head(0, "You do not own all of these cards.");
        cards.push_back(Value::dictionary({{"cid", owned->get("cid")}, {"num", Value(parts.back()).toInt()}}));
    }
    const Value saved = Value::array(std::move(cards));
    const std::string fault = isForWar(world, *deck) ? warFaultOf(world, *deck, saved) : decks::faultOf(world, saved);
    if (!fault.empty())
        return head(0, fault);
    deck->set("kit_card", saved);
    deeds::add(world, "deck_changes");
    return head(1);
}

/// Puts a deck on the player's screen. Those that defend him or go to war never become the one with which he goes out.
Value openForEditing(World& world, const Dictionary& deck) {
    // War decks were already trimmed when decks::find went through forWar. The defence is fetched
    // anew to be trimmed, and an ordinary deck is trimmed by the reply once it is the current one.
    if (isForWar(world, deck))
        return decks::reply(world, deck);
    if (isDefence(world, deck))
        return decks::reply(world, decks::defence(world));
    world.state.set("decks.current", deck.get("kid"));
    return decks::reply(world);
}

Value changeDeck(World& world, const Value& request) {
    const Dictionary* const deck = decks::find(world, request["kid"]);
    return deck ? openForEditing(world, *deck) : refusal("That deck is gone.");
}

Value deleteDeck(World& world, const Value& request) {
    const Dictionary* const deck = decks::find(world, request["kid"]);
    if (!deck)
        return refusal("That deck is gone.");
    if (isDefence(world, *deck) || isForWar(world, *deck))
        return refusal("Somebody has to mind the door.");
    std::vector<Value>& all = allDecks(world);
    if (all.size() == 1)
        return refusal("One deck has to stay.");
    // Has to be asked before the deck is erased. Afterwards current would fall back to the first
    // deck, the comparison would fail, and decks.current would keep the kid of a deck that is
    // gone.
    const bool isCurrent = deck == &decks::current(world);
    std::erase_if(all, [deck](const Value& entry) { return entry.asDictionary() == deck; });
    if (isCurrent)
        world.state.set("decks.current", all.front()["kid"]);
    return decks::reply(world);
}

/// Takes the cards with the most stars.
Value fillDeck(World& world, const Value& request) {
    Dictionary* const deck = decks::find(world, request["kid"]);
    if (!deck)
        return refusal("That deck is gone.");
    std::vector<Value> owned = world.state.list("cards");
    std::erase_if(owned, [](const Value& card) { return card["cid"].toInt() >= firstExpCard; });
    // The sort is stable, so cards with equally many stars stay in the order in which the player
    // has them. The order matters because fitting serves the first wishes first.
    std::ranges::stable_sort(owned, std::ranges::greater(), [&world](const Value& card) {
        return world.row("card", card["cid"].toInt()).wholeInt("lv");
    });
    deck->set("kit_card", decks::fitting(world, owned));
    return openForEditing(world, *deck);
}

/// 1 tells that the player has seen all new cards.
Value setStatus(World& world, const Value& request) {
    if (request["cid"].toInt() == 1)
        for (const Value& card : world.state.list("cards"))
            card.asDictionary()->set("status", 0);
    return head(1);
}

}

namespace decks {

// Looks at the defence, then at the war decks, then at the ordinary ones, and the first match
// wins. Returns null for an unknown kid. Any search that gets past the defence also trims the war
// decks.
Dictionary* find(World& world, const Value& kid) {
    if (world.state.get("decks.defence.kid").looselyEquals(kid))
        return world.state.get("decks.defence").asDictionary();
    for (const Value& deck : forWar(world))
        if (deck["kid"].looselyEquals(kid))
            return deck.asDictionary();
    return world.state.find("decks.list", "kid", kid);
}

// Falls back to the first deck if decks.current names none. There has to be at least one, or at(0)
// throws; deleteDeck therefore refuses to take the last.
Dictionary& current(World& world) {
    Dictionary* const chosen = world.state.find("decks.list", "kid", world.state.get("decks.current"));
    return withoutSpentCards(world, chosen ? *chosen : *allDecks(world).at(0).asDictionary());
}

Dictionary& defence(World& world) {
    return withoutSpentCards(world, *world.state.get("decks.defence").asDictionary());
}

// Trims the war decks in one go, so that a copy in the first is no longer free for the next. The
// result is the stored list itself.
const std::vector<Value>& forWar(World& world) {
    const std::vector<Value>& decks = world.state.list("war.decks");
    dropSpentCards(world, decks);
    return decks;
}

int rating(World& world, const Value& cards) {
    // The stars are the index: two cards with 3 stars and one with 5 give 2 * 150 + 210 = 510.
    // More than 6 stars make at() throw.
    constexpr std::array pointsByStars = {0, 100, 120, 150, 180, 210, 250};
    int sum = 0;
    for (const Value& card : listOf(cards)) {
        const int stars = world.row("card", card["cid"].toInt()).wholeInt("lv");
        sum += card["num"].toInt() * pointsByStars.at(static_cast<std::size_t>(stars));
    }
    return sum;
}

// The new kid is one above the highest in the list, so decks with 1 and 4 are followed by 5. The
// caller gets the stored deck and can go on to fill it.
Dictionary& add(World& world, const Value& name) {
    int last = 0;
    for (const Value& deck : allDecks(world))
        last = std::max(last, deck["kid"].toInt());
    const Value deck = Value::dictionary({{"kid", last + 1}, {"kit_name", name}, {"kit_card", Value::array()}});
    allDecks(world).push_back(deck);
    world.state.set("decks.current", last + 1);
    return *deck.asDictionary();
}

// The first card that belongs to a class decides. A deck without one, even an empty deck, counts
// as the player's own class, so hindrance does not refuse it for its class.
int classOf(World& world, const Value& cards) {
    for (const Value& card : listOf(cards))
        if (const int career = world.row("card", card["cid"].toInt()).wholeInt("career"); career >= firstClass)
            return career;
    return world.state.number("player.career_id");
}

Value usable(World& world, const Value& cards) {
    std::vector<Value> usable = listOf(cards);
    std::erase_if(
        usable, [&world](const Value& card) { return isOfOtherClass(world, world.row("card", card["cid"].toInt())); });
    return Value::array(std::move(usable));
}

bool isReady(World& world) {
    return hindrance(world).empty();
}

// An empty text means that the deck can fight. It is trimmed by current first, so copies that the
// player no longer has do not count towards the five.
std::string hindrance(World& world) {
    const Value& cards = current(world).get("kit_card");
    if (classOf(world, cards) != world.state.number("player.career_id"))
        return "Your deck has skills of another class.";
    return copies(cards) < fewestToFight ? "Your deck has too few cards to fight." : "";
}

std::string faultOf(World& world, const Value& cards) {
    return faultIn(world, cards, sizeLimit(world, "cardUpperNum"));
}

// Takes the copies to be given away by cid, and names the cards of the current deck that would
// then be short. With 3 owned, 2 in the deck and 2 to go, 1 is left, which is fewer than 2, so the
// card is named.
std::string missedWithout(World& world, const std::map<int, int>& spent) {
    std::string names;
    for (const Value& card : listOf(current(world).get("kit_card"))) {
        const int id = card["cid"].toInt();
        const auto taken = spent.find(id);
        if (taken != spent.end() && ownedCopies(world, id) - taken->second < card["num"].toInt())
            names += (names.empty() ? "" : ", ") + world.row("card", id).attribute("name");
    }
    return names;
}

// Swaps one copy of a card for another in the player's cards and then in his decks. The cards come
// first, because replaceSpent compares the decks with what is left.
void change(World& world, int card, int next) {
    world.addCard(card, -1);
    world.addCard(next, 1);
    // Takes the stored decks as they are, since forWar and defence would drop the spent copy
    // before it could be replaced. The war decks go in together because they share their copies.
    // The others go in one by one, so a single copy left can stay in several of them.
    replaceSpent(world, world.state.list("war.decks"), card, next);
    replaceSpent(world, {world.state.get("decks.defence")}, card, next);
    for (const Value& deck : allDecks(world))
        replaceSpent(world, {deck}, card, next);
}

// Makes a deck from the wishes in their order and leaves out what does not fit, without an error.
// It changes no stored deck.
Value fitting(World& world, const std::vector<Value>& wishes) {
    int room = sizeLimit(world, "cardUpperNum");
    std::map<int, int> families;
    std::map<int, int> used;
    std::vector<Value> cards;
    for (const Value& wish : wishes) {
        const int id = wish["cid"].toInt();
        const Dictionary* const owned = world.state.find("cards", "cid", id);
        const XmlElement row = world.row("card", id);
        if (!owned || isOfOtherClass(world, row))
            continue;
        int& held = families[row.wholeInt("set_type")];
        // The tightest limit wins: with room for 4, one of the family already in, 3 wished for and
        // 5 owned, it takes min(4, 3 - 1, 3, 5) = 2. Once the deck is full, room is 0 and the
        // remaining wishes are skipped.
        const int count =
            std::min({room, mostOfAFamily - held, wish["num"].toInt(), owned->get("num").toInt() - used[id]});
        if (count <= 0)
            continue;
        held += count;
        used[id] += count;
        room -= count;
        addCopies(cards, id, count);
    }
    return Value::array(std::move(cards));
}

Value reply(World& world) {
    return reply(world, current(world));
}

Value reply(World& world, const Dictionary& deck) {
    // The class and the rating are worked out for the client and set on a new dictionary, so they
    // are not stored with the deck, where they would go stale when its cards change.
    const auto sent = make<Dictionary>();
    sent->fields = deck.fields;
    sent->set("career_id", classOf(world, deck.get("kit_card")));
    sent->set("battle_num", rating(world, deck.get("kit_card")));
    return Value::dictionary({{"actionResult", head(1)}, {"currentKitInfoVO", sent}});
}

}

const Handlers deckMessages = {{CardSetCmd::OPEN_CARD, openDeck},         {CardSetCmd::OPEN_KIT_LIST, listDecks},
                               {CardSetCmd::CREATE_NEW_KIT, createDeck},  {CardSetCmd::ADD_CARD_TO_KIT, saveDeck},
                               {CardSetCmd::CHANGE_KIT, changeDeck},      {CardSetCmd::DELETE_KIT, deleteDeck},
                               {CardSetCmd::AUTO_CHOOSE_CARD, fillDeck},  {CardSetCmd::SET_STATUS, setStatus},
                               {CardSetCmd::OPEN_DEFEND_KIT, listDefence}};

}
