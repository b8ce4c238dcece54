/*
 * Keeps the player's mailbox: letters come in at the front, can be read, emptied of what they
 * hold, and deleted. `postLetter` is the one way in, used for answers and small talk by
 * `letPeopleWrite`. What is enclosed can be accepted once, and until then neither the player nor a
 * full mailbox removes the letter. Letters that the player sends are not kept; just the name of
 * whoever owes an answer waits in `mail.unanswered`.
 */
#include "sandbox/messages/Mail.h"

#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Deeds.h"
#include "sandbox/messages/Gifts.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/People.h"

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

constexpr std::size_t mostLetters = 100;
/// In a letter's `status`.
constexpr int unanswerable = 3;
/// In the news by which the city's badges are lit.
constexpr int mailNews = 2;

std::vector<Value>& letters(World& world) {
    return world.state.list("mail.letters");
}

bool holdsSomething(const Value& letter) {
    // A letter that was emptied keeps its type and amount, so the status has to be asked as well.
    return letter["attachment_type"].toInt() > 0 && letter["attachment_status"].toInt() == 0;
}

Value openMailbox(World& world, const Value&) {
    return Value::dictionary({{"actionResult", head(1)},
                              {"friendInfo", world.state.get("friends.friend_list")},
                              {"mailInfoVO", world.state.get("mail.letters")}});
}

Value readLetter(World& world, const Value& request) {
    Dictionary* const letter = world.state.find("mail.letters", "id", request["id"]);
    if (!letter)
        return refusal("The wind has taken this letter.");
    // New letters start with 0 here, and `letPeopleWrite` counts those as unread.
    letter->set("mtype", 1);
    return head(granted);
}

Value sendLetter(World& world, const Value& request) {
    const std::string name = request["name"].toText();
    if (name == world.state.get("player.playerName").toText())
        return refusal("The postman refuses to carry a letter around you.");
    if (!isPlayer(world, name))
        return refusal("Nobody here goes by that name.");
    // A name is added for each letter, so two letters to one person bring two answers, on later
    // beats and in the order of sending.
    world.state.list("mail.unanswered").push_back(name);
    return head(granted, "Your letter is on its way.");
}

void give(World& world, const Value& letter) {
    const auto kind = static_cast<Enclosed>(letter["attachment_type"].toInt());
    const int num = letter["attachment_num"].toInt();
    // Honour and tower tokens are plain numbers in the state and are added directly; the other
    // kinds go through the gifts, under the types below.
    if (kind == Enclosed::Honour)
        return void(world.state.add("player.sum_score", num));
    if (kind == Enclosed::TowerTokens)
        return void(world.state.add("tower.tokens", num));
    static const std::map<Enclosed, const char*> types = {
        {Enclosed::Experience, "E"}, {Enclosed::Silver, "S"},  {Enclosed::Garnets, "G"},
        {Enclosed::Sapphires, "B"},  {Enclosed::Item, "item"}, {Enclosed::Card, "card"},
        {Enclosed::Medals, "H"},     {Enclosed::Pet, "pet"},   {Enclosed::Stars, "STAR"}};
    // `at` throws for a kind that is not in the table, such as `Nothing`, so callers first make
    // sure that the letter holds something.
    gifts::give(world, Value::dictionary({{"type", types.at(kind)}, {"id", letter["attachment_value"]}, {"num", num}}));
}

Value acceptEnclosed(World& world, const Value& request) {
    const Value letter = world.state.find("mail.letters", "id", request["id"]);
    // A letter that is gone and one that was already emptied get the same answer.
    if (letter.isNull() || !holdsSomething(letter))
        return refusal("There is nothing in this letter any more.");
    // Only items are checked for room, and before anything is given, so a refused item stays in
    // the letter for later.
    const bool isItem = letter["attachment_type"].toInt() == static_cast<int>(Enclosed::Item);
    if (isItem && !bag::hasRoom(world, letter["attachment_value"].toInt()))
        return refusal("Your bag is full.");
    give(world, letter);
    // From here on `holdsSomething` is false: a second request is refused, and the letter may be
    // deleted or make room for others.
    letter.asDictionary()->set("attachment_status", 1);
    deeds::add(world, "parcels");
    return head(granted);
}

Value deleteLetter(World& world, const Value& request) {
    const Value letter = world.state.find("mail.letters", "id", request["id"]);
    if (letter.isNull())
        return refusal("The wind has taken this letter.");
    if (holdsSomething(letter))
        return refusal("Look inside before you throw it away.");
    std::erase_if(letters(world), [&](const Value& other) { return other["id"] == letter["id"]; });
    return head(granted);
}

// With no silver, the letter comes with `Nothing` enclosed, so it counts as empty from the start
// and can be thrown away at once.
void postFrom(World& world, const std::string& name, const Value& words, int silver = 0) {
    postLetter(world, {.from = name,
                       .subject = words["subject"].toText(),
                       .text = words["text"].toText(),
                       .enclosed = silver > 0 ? Enclosed::Silver : Enclosed::Nothing,
                       .num = silver,
                       .canBeAnswered = true});
}

}

void postLetter(World& world, const Letter& letter) {
    // The newest letter is in front, so the search for one to drop runs from the back. If all of
    // them hold something, none is dropped and the mailbox grows past its hundred.
    std::vector<Value>& mailbox = letters(world);
    // Presents stay, however full it is.
    if (mailbox.size() >= mostLetters)
        if (const auto oldest = std::find_if_not(mailbox.rbegin(), mailbox.rend(), holdsSomething);
            oldest != mailbox.rend())
            mailbox.erase(std::next(oldest).base());
    // Raised before the letter is made, so each gets a number of its own, by which the other
    // messages find it.
    world.state.add("mail.last_id", 1);
    mailbox.insert(mailbox.begin(), Value::dictionary({{"id", world.state.get("mail.last_id")},
                                                       {"src_name", letter.from},
                                                       {"mtitle", letter.subject},
                                                       {"mtype", 0},
                                                       {"text", letter.text},
                                                       {"status", letter.canBeAnswered ? 0 : unanswerable},
                                                       {"attachment_type", static_cast<int>(letter.enclosed)},
                                                       {"attachment_value", letter.id},
                                                       {"attachment_num", letter.num},
                                                       {"attachment_status", 0}}));
    world.push(SceneCmd::NEW_NOTIFICATION, Value::dictionary({{"type", mailNews}}));
}

void letPeopleWrite(World& world) {
    constexpr int beatsBetweenLetters = 90;
    constexpr int enclosedSilver = 200;
    // Counts every call, also those that bring an answer or nothing.
    world.state.add("turns.post", 1);
    std::vector<Value>& unanswered = world.state.list("mail.unanswered");
    if (!unanswered.empty()) {
        // Copied, because the next line removes the entry from the list.
        const std::string name = unanswered.front().toText();
        unanswered.erase(unanswered.begin());
        // One answer per call, and it goes before small talk. If one is due on the 90th call, the
        // small talk of that call is left out until the 180th.
        return postFrom(world, name, world.state.next("mail.answers"));
    }
    if (world.state.number("turns.post") % beatsBetweenLetters != 0)
        return;
    // A daily task wants something to be accepted.
    const bool isAnythingLeft = std::ranges::any_of(letters(world), holdsSomething);
    // Who is away all night finds a few letters, not a full box.
    constexpr int mostUnread = 10;
    const auto isUnread = [](const Value& letter) { return letter["mtype"].toInt() == 0; };
    // The limit on unread letters holds only while something can still be accepted. With nothing
    // left, even ten unread ones don't keep away a letter with 200 silver.
    if (isAnythingLeft && std::ranges::count_if(letters(world), isUnread) >= mostUnread)
        return;
    if (const std::string name = somebodysName(world); !name.empty())
        postFrom(world, name, world.state.next("mail.small_talk"), isAnythingLeft ? 0 : enclosedSilver);
}

const Handlers mailMessages = {{MailCmd::GET_MAIL_LIST, openMailbox},
                               {MailCmd::OPEN_MAIL, readLetter},
                               {MailCmd::SEND_NEW_MAIL, sendLetter},
                               {MailCmd::GET_MAIL_REWARD, acceptEnclosed},
                               {MailCmd::DELETE_MAIL, deleteLetter}};

}
