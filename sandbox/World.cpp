/*
 * Answers the client's messages and web requests out of the state and tells the client what has
 * changed by them. Both `answer` methods take the same path: they note what is `shown`, run a
 * handler, let `pushChanges` compare, and save. So handlers and helpers such as `addCard` or
 * `giveReward` only change the state, and numbers and cards reach the client by the comparison.
 * Where a message has no handler, or its handler returns nothing, a stored reply is filled in from
 * the state and the request. Exceptions on the way end as a refusal or as status 500.
 */
#include "sandbox/World.h"

#include "engine/formats/Json.h"
#include "engine/storage/Files.h"
#include "sandbox/Home.h"
#include "sandbox/messages/Activities.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/DailyChest.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/web/Web.h"

#include <stdexcept>

#include <fnmatch.h>

using namespace engine;
using namespace game;

namespace sandbox {

Value head(int result, std::string_view message) {
    return Value::dictionary({{"status", 0}, {"result", result}, {"msg", message}, {"cold_time", 0}});
}

// The same refusal is put in at the top and under three spellings, so a reader of any of these
// keys finds it.
Value refusal(std::string_view message) {
    const Value reply = head(0, message);
    for (const char* spelling : {"actionResult", "actionresult", "actiontresult"})
        reply.asDictionary()->set(spelling, head(0, message));
    return reply;
}

namespace {

// The order counts: "graduate" is laid over "new-player". An empty list means that the saved state
// is taken up.
std::vector<std::string> beginningsOf(const World::Options& options) {
    if (options.isGraduate)
        return {"new-player", "graduate"};
    return options.isNewPlayer ? std::vector<std::string>{"new-player"} : std::vector<std::string>{};
}

}

World::World(Options options)
    : state(options.stateFile, beginningsOf(options)), application(std::move(options.application)),
      _experience(options.experience), _log(std::move(options.log)) {
    for (const auto& file : files::list(home() / "replies")) {
        // A type may have one reply over all the files together. `emplace` keeps the first and
        // reports the second, and the server then does not start.
        const Value replies = json::parse(files::read(file).value_or(""));
        for (const auto& [type, reply] : replies.asDictionary()->fields)
            if (!_replies.emplace(MessageType(type.str()), reply).second)
                throw std::runtime_error(file.filename().string() + " answers " + type.str() + " a second time");
    }
    // States of older versions hold these apart from the bag.
    if (const Ref<Array> apart = state.get("luck_shop.materials").asArray()) {
        for (const Value& material : apart->items)
            bag::add(*this, material["item_id"].toInt(), material["cur_num"].toInt());
        // Without this the next start would put the same materials into the bag again. Null is set
        // instead of removing the field, because a removed field is not noticed when the state is
        // saved.
        state.set("luck_shop.materials", nullptr);
    }
    // What was spent before there were tokens for it brings none.
    if (state.get("token_ranking.spent_before").isAbsent())
        state.set("token_ranking.spent_before", state.number("deeds.spent"));
    countNewEvents(*this);
    markDailyChest(*this);
    deeds::renew(*this);
}

/// The part of the state that the client keeps a copy of.
struct World::Shown {
    // Only the whole numbers of `player`, by name; changes to its texts, lists and records are not
    // pushed by the comparison.
    std::map<std::string, int> numbers;
    /// Copies held and the mark of new cards, by card.
    std::map<int, std::pair<int, int>> cards;
};

World::Shown World::shown() const {
    Shown shown;
    for (const auto& [name, value] : state.get("player").asDictionary()->fields)
        // Clients count the stars themselves, as they fly in.
        if (value.kind() == Value::Kind::Integer && !(name == "star_num"))
            shown.numbers[name.str()] = value.toInt();
    for (const Value& card : state.list("cards"))
        shown.cards[card["cid"].toInt()] = {card["num"].toInt(), card["status"].toInt()};
    return shown;
}

void World::pushChanges(const Shown& before) {
    // Throws if the name was no whole number of the player's before.
    const auto gained = [&](const std::string& name) {
        return state.number("player." + name) - before.numbers.at(name);
    };
    // Both are worked out before the deeds are touched, so gold that these might move is not
    // counted as spent. If gold goes from 100 to 70, the gain is -30 and 30 are spent; `spent` is
    // below zero when gold has come in.
    const int recharged = gained("vip_point");
    const int spent = -gained("gold");
    // A new day may bring garnets of its own.
    deeds::renew(*this);
    deeds::add(*this, "recharged", recharged);
    deeds::add(*this, "spent", spent);
    // Taken after the deeds, so that whatever they change for the player is pushed as well.
    Shown now = shown();
    std::vector<Value> numbers;
    for (const auto& [name, value] : now.numbers)
        if (const auto old = before.numbers.find(name); old == before.numbers.end() || old->second != value)
            numbers.push_back(Value::dictionary({{"type", name}, {"value", value}}));
    if (!numbers.empty())
        push(SceneCmd::UPDATE_USER_INFO, Value::dictionary({{"list", Value::array(std::move(numbers))}}));

    // Cards that are gone are put in with no copies, or the loop below would pass them over.
    // `try_emplace` leaves those still held as they are. A card sold from its last copy thus goes
    // out with `num` 0.
    for (const auto& [id, card] : before.cards)
        now.cards.try_emplace(id, 0, 0);
    for (const auto& [id, card] : now.cards)
        if (const auto old = before.cards.find(id); old == before.cards.end() || old->second != card)
            push(CardPushCmd::UPDATE_CARD,
                 Value::dictionary({{"cid", id}, {"tid", id}, {"num", card.first}, {"status", card.second}}));
}

// A negative count takes copies away. Taking more than are held is no error: with two held, -3
// removes the card like -2, so callers have to check beforehand.
void World::addCard(int id, int count) {
    std::vector<Value>& cards = state.list("cards");
    const auto found = std::ranges::find_if(cards, [id](const Value& card) { return card["cid"].toInt() == id; });
    const int held = found == cards.end() ? 0 : (*found)["num"].toInt();
    if (held + count <= 0) {
        if (found != cards.end())
            cards.erase(found);
    } else if (found == cards.end()) {
        // Only a card that was not held gets status 1; further copies leave the mark as it is.
        cards.push_back(Value::dictionary({{"cid", id}, {"tid", id}, {"num", count}, {"status", 1}}));
    } else {
        found->asDictionary()->set("num", held + count);
    }
}

void World::addExperience(int amount) {
    state.add("player.exp", amount * _experience);
    // One gift may be enough for several levels. With `exp` 250 and `max_exp` 235 at level 4, the
    // player reaches level 5 with 15 left, and the new `max_exp` is 100 + 15 * 4 * 4 = 340, which
    // ends the loop.
    while (state.number("player.exp") >= state.number("player.max_exp")) {
        const int level = state.number("player.level") + 1;
        // A level without a row cannot be reached, so the experience stops one short of it;
        // otherwise the loop would go on. Without the tables this holds for every level.
        if (!row("levelConfig", level))
            return state.set("player.exp", state.number("player.max_exp") - 1);
        // Must come before the next line, as it takes off the old `max_exp`.
        state.add("player.exp", -state.number("player.max_exp"));
        state.set("player.max_exp", 100 + 15 * (level - 1) * (level - 1));
        // Never lowers `hp`: a player who has more than the new level gives keeps it.
        state.set("player.hp", std::max(row("levelConfig", level).leadingInt("hp"), state.number("player.hp")));
        state.set("player.level", level);
    }
}

// Experience goes through `addExperience`, so it is multiplied and can raise the level; silver is
// added as it stands.
void World::giveReward(const Value& reward) {
    state.add("player.silver", reward["silver"].toInt());
    addExperience(reward["exp"].toInt());
    if (const Array* const cards = reward["card_info"].asArray())
        for (const Value& card : cards->items)
            addCard(card["cid"].toInt(), card["num"].toInt());
    if (const Array* const items = reward["item_info"].asArray())
        for (const Value& item : items->items)
            bag::add(*this, item["equip_id"].toInt(), item["num"].toInt());
}

// Each file is read once and then kept, so later edits to it are not seen. A file that cannot be
// read counts as an empty table, and that is kept too.
const XmlElement& World::table(const std::string& file) {
    const auto [known, isNew] = _tables.try_emplace(file);
    if (isNew)
        known->second =
            XmlElement::parse(files::read(application / "assets/dataXML" / (file + ".xml")).value_or("<none/>"));
    return known->second;
}

// The first call for a file sorts its rows by number. A row with `item_id` goes by that even if it
// has an `id` as well, and of rows with the same number the first counts. An unknown number gives
// an empty element, which callers can test for.
XmlElement World::row(const std::string& file, int id) {
    const auto [known, isNew] = _rows.try_emplace(file);
    if (isNew)
        for (const XmlElement& row : table(file).children())
            known->second.try_emplace(row.leadingInt(row.has("item_id")  ? "item_id"
                                                     : row.has("pet_id") ? "pet_id"
                                                                         : "id"),
                                      row);
    const auto row = known->second.find(id);
    return row == known->second.end() ? XmlElement() : row->second;
}

// Copies a stored reply and puts values where texts begin with "$": "$player.gold" becomes the
// gold in the state, as a number, and "$request.cid" the field `cid` of the request. Only a whole
// text is replaced; "You have $player.gold" stays as it is, and so do the keys of records.
Value World::fill(const Value& pattern, const Value& request) const {
    if (const Array* list = pattern.asArray()) {
        std::vector<Value> items;
        for (const Value& item : list->items)
            items.push_back(fill(item, request));
        return Value::array(std::move(items));
    }
    if (const Dictionary* record = pattern.asDictionary()) {
        const auto filled = make<Dictionary>();
        for (const auto& [key, value] : record->fields)
            filled->fields.push_back({key, fill(value, request)});
        return filled;
    }
    constexpr std::string_view ofRequest = "$request.";
    const std::string_view text = pattern.text();
    if (!text.starts_with('$'))
        return pattern;
    const Value& value =
        text.starts_with(ofRequest) ? valueAt(request, text.substr(ofRequest.size())) : state.get(text.substr(1));
    // A wrong path is only logged; the reply still goes out, with the absent value in that place.
    if (value.isAbsent())
        log("There is no " + std::string(text));
    return value;
}

Value World::storedReply(MessageType type, const Value& request) const {
    const auto found = _replies.find(type);
    return found == _replies.end() ? Value() : fill(found->second, request);
}

void World::save() {
    try {
        // After one failure `_isKept` is false, so further ones in a row are not logged. The next
        // save that works makes it true again.
        state.save();
        _isKept = true;
    } catch (const std::exception& error) {
        // What was asked for is done. Refused, the player would ask again and pay twice.
        if (std::exchange(_isKept, false))
            log(std::string("Not saved: ") + error.what());
    }
}

Value World::answer(MessageType type, const Value& request) {
    try {
        // Has to be taken before the handler runs, or there would be nothing to compare with.
        const Shown before = shown();
        Value reply;
        if (const Handler handler = handlerOf(type))
            reply = handler(*this, request);
        pushChanges(before);
        save();
        // A handler may do its work and leave the reply to the stored one. That is filled in only
        // now, so it shows the state as the handler has left it.
        if (reply.isAbsent())
            reply = storedReply(type, request);
        if (!reply.isAbsent())
            return reply;
        log("Nothing answers " + type.text() + " yet");
        return refusal("The sample world does not know this yet.");
    } catch (const std::exception& error) {
        log(type.text() + " failed: " + error.what());
        return refusal("The sample world has tripped over this.");
    }
}

WebReply World::answer(const WebRequest& request) {
    try {
        // The first service whose pattern fits gets the request, so a narrow pattern has to stand
        // before a wider one. With flags of 0, "*" matches slashes too.
        for (const WebService& service : webServices())
            if (fnmatch(service.path, request.path.c_str(), 0) == 0) {
                const Shown before = shown();
                WebReply reply = service.handler(*this, request);
                pushChanges(before);
                save();
                return reply;
            }
        log("Nothing is at " + request.path);
        return {"There is nothing here.", 404};
    } catch (const std::exception& error) {
        log(request.path + " failed: " + error.what());
        return {"Something went wrong.", 500};
    }
}

}
