/*
 * Runs the guilds: founding, joining and leaving them, their members and applicants, the emblem,
 * and what happens without the player. Each guild has a record in guild.families, while guild.own
 * holds what is kept only for the player's guild, such as techs, depot, applicants and gifts. The
 * player is not among a record's members; his membership lies in guild.own and the player's family
 * fields, which join and leave change together. Handlers look up guild::own and the player's rank
 * before they change anything. letGuildsLive moves applications, newcomers and donations on by one
 * beat at a time.
 */
#include "sandbox/messages/Guild.h"

#include "engine/base/Strings.h"
#include "sandbox/messages/Bag.h"
#include "sandbox/messages/Messages.h"
#include "sandbox/messages/People.h"
#include "sandbox/messages/Rivals.h"

#include <random>

using namespace engine;
using namespace game;

namespace sandbox {

namespace {

constexpr int price = 100000;
constexpr int forgePrice = 50;
constexpr int layers = 4;
constexpr int partsPerLayer = 10;
// Compared with the size of a std::string, so it counts bytes and not letters, as does the limit
// for texts.
constexpr std::size_t longestName = 20;
/// Has room for the eighty words that the player is promised.
constexpr std::size_t longestText = 1000;

std::vector<Value>& families(World& world) {
    return world.state.list("guild.families");
}

// Gives the list inside the record itself, not a copy, so changes made through it stay in the
// guild.
std::vector<Value>& list(Dictionary& record, const char* field) {
    return listOf(record.get(field));
}

std::vector<Value>& ownList(World& world, const char* field) {
    return world.state.list(std::string("guild.own.") + field);
}

// The player is added by hand because the members list leaves him out. With six members and the
// player a guild counts seven, which fills one of level 1 that he has founded.
int headCount(World& world, const Value& family) {
    return static_cast<int>(family["members"].size()) +
           (family["family_id"].toInt() == world.state.number("player.family_id") ? 1 : 0);
}

bool isFull(World& world, const Value& family) {
    return headCount(world, family) >= family["max_player"].toInt();
}

/// The guild that somebody is in; absent for none.
Value familyOf(World& world, const Value& id) {
    // Finds members by their id in the lists, so it does not find the guild of the player, who is
    // in none of them.
    for (const Value& family : families(world))
        if (std::ranges::find(listOf(family["members"]), id) != listOf(family["members"]).end())
            return family;
    return {};
}

bool isLeader(World& world) {
    return world.state.number("player.family_place") == guild::Leader;
}

std::string leaderName(World& world, const Value& family) {
    const bool isPlayer = family["family_id"].toInt() == world.state.number("player.family_id") && isLeader(world);
    // The first member is the leader wherever the player is not. handOver keeps to this by moving
    // the heir to the front. A guild without members can only be named after the player.
    if (isPlayer || family["members"].size() == 0)
        return world.state.get("player.playerName").toText();
    return guild::person(world, family["members"][0]).name;
}

// In and out

void leave(World& world) {
    world.state.set("player.family_id", 0);
    world.state.set("player.family_name", "");
    world.state.set("player.family_place", 0);
    // This is what makes guild::own return null; the player's fields above serve the rank checks
    // and the head count.
    world.state.set("guild.own", nullptr);
}

/// Nobody's member, in an order that changes.
Value somebodyFree(World& world) {
    std::vector<Value> free;
    for (const Value& id : rivals::ids())
        if (familyOf(world, id).isNull() &&
            std::ranges::find(ownList(world, "applicants"), id) == ownList(world, "applicants").end())
            free.push_back(id);
    // The test for an empty list is needed because chance divides by the count.
    return free.empty() ? Value() : free[static_cast<std::size_t>(guild::chance(world, static_cast<int>(free.size())))];
}

// The list

Value listFamilies(World& world, const Value&) {
    std::vector<Value> rows;
    for (const Value& family : families(world)) {
        const Value row = guild::describe(world, family);
        const bool hasApplied = world.state.find("guild.applied", "family_id", family["family_id"]);
        // describe builds a new dictionary for each call, so the flag goes into the reply and not
        // into the stored guild.
        row.asDictionary()->set("have_apply", hasApplied ? 1 : 0);
        rows.push_back(row);
    }
    return guild::agreed({{"can_create", guild::own(world) ? 0 : 1},
                          {"spend_list", Value::dictionary({{"money", price}, {"type", "S"}})},
                          {"listVO", Value::array(std::move(rows))}});
}

Value found(World& world, const Value& request) {
    const std::string name = request["family_name"].toText();
    if (guild::own(world))
        return refusal("You have a Legion already. One is plenty.");
    if (name.find_first_not_of(' ') == std::string::npos || name.size() > longestName)
        return refusal("That name would not fit on a banner.");
    if (world.state.find("guild.families", "family_name", name))
        return refusal("There is a Legion of that name already, and they are touchy about it.");
    // The silver is tested last and taken after that, so none of the refusals costs anything.
    if (world.state.number("player.silver") < price)
        return refusal("That needs more silver.");
    world.state.add("player.silver", -price);
    // The members start empty although the founder is in the guild. Seven places at level 1 and
    // one more for each level gained make 16 at level 10.
    const Value family = Value::dictionary({{"family_id", world.state.add("guild.next_id", 1)},
                                            {"family_name", name},
                                            {"huid", "1,1,1,1"},
                                            {"level", 1},
                                            {"max_player", 7},
                                            {"outside_desc", ""},
                                            {"members", Value::array()}});
    // Has to be in the list for guild::own to find it, since that looks the guild up there by its
    // id.
    families(world).push_back(family);
    guild::join(world, family, guild::Leader);
    // The first one finds a full depot, the next ones have to fill theirs.
    if (world.state.get("guild.isSupplied").toBool())
        world.state.list("guild.own.depot").clear();
    // Set after the test above, so that the first founding keeps the depot that join has filled.
    world.state.set("guild.isSupplied", true);
    return guild::agreed();
}

Value dressUp(World& world, const Value& request) {
    Dictionary* const family = guild::own(world);
    if (!family || !isLeader(world))
        return refusal("Only the leader may do that.");
    if (request["desc"].toText().size() > longestText)
        return refusal("Nobody would read all that.");
    family->set("outside_desc", request["desc"].toText());
    // Only the first of the four parts can be chosen here. The range matches the eight bodies that
    // isForged gives to everybody, so a request for 12 becomes "8,1,1,1".
    family->set("huid", std::to_string(std::clamp(request["hnum"].toInt(), 1, 8)) + ",1,1,1");
    return head(1);
}

Value apply(World& world, const Value& request) {
    const Dictionary* const family = world.state.find("guild.families", "family_id", request["family_id"]);
    if (!family || guild::own(world))
        return refusal("They look puzzled.");
    if (isFull(world, family))
        return refusal("They are full to the rafters.");
    // answerApplications takes one off before it looks, so 2 means an answer on the second beat
    // from now. Applying again to the same guild neither adds an entry nor starts the wait anew.
    const Value application = Value::dictionary({{"family_id", request["family_id"]}, {"beats", 2}});
    if (!world.state.find("guild.applied", "family_id", request["family_id"]))
        world.state.list("guild.applied").push_back(application);
    return head(1, "Your application is on its way.");
}

Value withdraw(World& world, const Value& request) {
    std::erase_if(world.state.list("guild.applied"),
                  [&](const Value& application) { return application["family_id"] == request["family_id"]; });
    return head(1, "They never saw it.");
}

// The player's own

Value openOwn(World& world, const Value&) {
    Dictionary* const family = guild::own(world);
    if (!family)
        return guild::notAMember();
    const Value rows = guild::members(world);
    // guild::members puts in a row with the player's id, so this search has something to find and
    // the result can be used without a test.
    const auto player = std::ranges::find_if(
        listOf(rows), [&](const Value& row) { return row["user_id"] == world.state.get("player.id"); });
    return guild::agreed({{"detailInfo", guild::describe(world, family)},
                          {"userfamily", *player},
                          {"familyInfo", rows},
                          {"num", guild::isOfficer(world) ? ownList(world, "applicants").size() : 0}});
}

Value quit(World& world, const Value&) {
    Dictionary* const family = guild::own(world);
    if (!family)
        return guild::notAMember();
    // A guild whose leader quits is dissolved, and its members are free for others. It is found by
    // the address of its dictionary, so no other record can match. If a member quits, the guild
    // lives on and keeps his guild.own, which join gives back should he return.
    if (isLeader(world))
        std::erase_if(families(world), [&](const Value& other) { return other.asDictionary() == family; });
    else
        family->set("own", world.state.get("guild.own"));
    // Comes last because it empties guild.own, which has just been stored with the guild.
    leave(world);
    return head(1);
}

Value askForPromotion(World& world, const Value&) {
    if (!guild::own(world))
        return guild::notAMember();
    if (guild::isOfficer(world))
        return refusal("There is only one chair above yours.");
    // Asking is enough: a plain member becomes a deputy at once, whatever he has contributed. The
    // test above keeps a leader from lowering himself this way.
    world.state.set("player.family_place", static_cast<int>(guild::Deputy));
    return head(1, "You are a deputy now. There is a hat.");
}

Value writeNotices(World& world, const Value& request) {
    Dictionary* const family = guild::own(world);
    if (!family || !guild::isOfficer(world))
        return refusal("Only officers may write on the board.");
    if (std::max(request["desc"].toText().size(), request["inner_desc"].toText().size()) > longestText)
        return refusal("Nobody would read all that.");
    // The two texts live apart: the outer one belongs to the guild's record, the inner one to
    // guild.own.
    family->set("outside_desc", request["desc"].toText());
    world.state.set("guild.own.inner_desc", request["inner_desc"].toText());
    return head(1);
}

/// The member's place in the list; refused to all but the leader.
std::vector<Value>::iterator subject(World& world, const Value& request) {
    // Needs a player who is in a guild, so callers test that first. The end of the list stands
    // both for a player who does not lead and for an id that is not a member. The iterator belongs
    // to the very list that the callers hold, so they may compare it with their own end and change
    // the list through it.
    std::vector<Value>& members = list(*guild::own(world), "members");
    return isLeader(world) ? std::ranges::find(members, request["member_id"]) : members.end();
}

Value handOver(World& world, const Value& request) {
    if (!guild::own(world))
        return guild::notAMember();
    std::vector<Value>& members = list(*guild::own(world), "members");
    const auto heir = subject(world, request);
    if (heir == members.end())
        return refusal("That is not yours to give.");
    // Moves the heir to the front and keeps the others in order: A, B, C with C as heir becomes C,
    // A, B. Being first is what makes a member the leader, so a plain swap of ranks would not do.
    std::rotate(members.begin(), heir, heir + 1);
    world.state.set("player.family_place", static_cast<int>(guild::Member));
    return head(1);
}

Value expel(World& world, const Value& request) {
    if (!guild::own(world))
        return guild::notAMember();
    std::vector<Value>& members = list(*guild::own(world), "members");
    const auto member = subject(world, request);
    if (member == members.end())
        return refusal("They are not going anywhere.");
    members.erase(member);
    return head(1);
}

/// The best that the shops have for somebody of this level.
Value equipmentFor(World& world, int level) {
    std::map<int, XmlElement> best;
    // A later row replaces an earlier one of the same type, so the best is the last that fits the
    // level. This relies on the table listing better equipment further down. Items whose
    // equip_type is 0 are not worn and are passed over.
    for (const XmlElement& item : world.table("item").children()) {
        const int type = item.leadingInt("equip_type");
        if (type > 0 && item.leadingInt("use_level") <= level)
            best[type] = item;
    }
    std::vector<Value> worn;
    // The map yields one piece for each type, ordered by type. Strengthening follows the level in
    // whole tens, so level 37 gives 3.
    for (const auto& [type, item] : best)
        worn.push_back(Value::dictionary({{"tid", type},
                                          {"item_id", item.leadingInt("item_id")},
                                          {"is_on", 1},
                                          {"num", 1},
                                          {"durable", 100},
                                          {"intensifyLv", level / 10}}));
    return Value::array(std::move(worn));
}

Value inspect(World& world, const Value& request) {
    const Dictionary* const family = guild::own(world);
    if (!family)
        return guild::notAMember();
    const guild::Person person = guild::person(world, request["member_id"]);
    // Nobody but the player has real values, so these follow from the level. Level 20 makes 60
    // points and 300 hp, with hbaoji 60 at 5.0, sbaoji 30 at 2.5 and gedang 20 at about 1.67.
    const int points = 3 * person.level;
    return guild::agreed({{"userInfo", Value::dictionary({{"id", person.id},
                                                          {"nickname", person.name},
                                                          {"level", person.level},
                                                          {"career_id", person.career},
                                                          {"sex", person.sex},
                                                          {"family_id", family->get("family_id")},
                                                          {"family_name", family->get("family_name")},
                                                          {"hp", 60 + 12 * person.level},
                                                          {"hbaoji", points},
                                                          {"hbaoji_rate", points / 12.0},
                                                          {"sbaoji", points / 2},
                                                          {"sbaoji_rate", points / 24.0},
                                                          {"gedang", points / 3},
                                                          {"gedang_rate", points / 36.0}})},
                          {"itemInfoArray", equipmentFor(world, person.level)}});
}

// Those who want to join

Value listApplicants(World& world, const Value&) {
    if (!guild::own(world) || !guild::isOfficer(world))
        return refusal("That list is for officers.");
    std::vector<Value> rows;
    for (const Value& id : ownList(world, "applicants")) {
        const guild::Person person = guild::person(world, id);
        // Strength and state are derived from level and id, so an applicant looks the same each
        // time the list is opened. An even id gives state 1, an odd one 2.
        rows.push_back(Value::dictionary({{"user_id", id},
                                          {"nickname", person.name},
                                          {"career_id", person.career},
                                          {"level", person.level},
                                          {"fight_var", 120 * person.level},
                                          {"state", 1 + id.toInt() % 2},
                                          {"sex", person.sex}}));
    }
    return guild::agreed({{"listInfo", Value::array(std::move(rows))}});
}

// Serves both answers, for one applicant or for all at once. A batch is accepted whole or not at
// all.
Value answerApplicants(World& world, const Value& request, bool isAccepted) {
    Dictionary* const family = guild::own(world);
    if (!family || !guild::isOfficer(world))
        return refusal("That is for officers to decide.");
    std::vector<Value>& applicants = ownList(world, "applicants");
    const bool isBatch = request["is_batch"].toInt() == 1;
    // Has to be a copy, because the loop below erases from the applicants while it goes through
    // the chosen ones.
    const std::vector<Value> chosen = isBatch ? applicants : std::vector{request["apply_id"]};
    if (!isBatch && std::ranges::find(applicants, chosen.front()) == applicants.end())
        return refusal("They have changed their mind.");
    // With five people in a guild for seven, a batch of three is refused, since 8 is more than 7,
    // and all three go on waiting. Rejecting needs no beds and skips this.
    if (isAccepted && headCount(world, family) + static_cast<int>(chosen.size()) > family->get("max_player").toInt())
        return refusal("There are not enough beds.");
    for (const Value& id : chosen) {
        // Taken off the list whether accepted or not, so that nobody can be answered twice.
        std::erase(applicants, id);
        if (isAccepted)
            list(*family, "members").push_back(id);
    }
    if (isAccepted)
        return head(1, isBatch ? "10" : "1");
    return head(1, isBatch ? "They leave together, and seem to get on." : "They take it with dignity.");
}

Value accept(World& world, const Value& request) {
    return answerApplicants(world, request, true);
}

Value reject(World& world, const Value& request) {
    return answerApplicants(world, request, false);
}

// Rivals are searched before friends, so a rival wins if both have the same name. The result is
// absent if neither list knows it.
Value idByName(World& world, const Value& name) {
    if (const Value rival = rivals::named(world, name.text()); !rival.isNull())
        return rival;
    const Dictionary* const friendly = world.state.find("friends.friend_list", "nick_name", name);
    return friendly ? friendly->get("user_id") : Value();
}

Value invite(World& world, const Value& request) {
    const Dictionary* const family = guild::own(world);
    if (!family || !guild::isOfficer(world))
        return refusal("Only officers send invitations.");
    const Value id = idByName(world, request["nickname"]);
    if (id.isNull())
        return refusal("Nobody here goes by that name.");
    // This covers the player's own guild too, so a member cannot be invited a second time.
    if (const Value other = familyOf(world, id); !other.isNull())
        return refusal(request["nickname"].toText() + " is happy with " + other["family_name"].toText() + '.');
    if (isFull(world, family))
        return refusal("There are not enough beds.");
    // Only notes the invitation, once for each person. Whether they come is decided later in
    // letNewcomersIn, which tests for room again.
    if (std::ranges::find(ownList(world, "invited"), id) == ownList(world, "invited").end())
        ownList(world, "invited").push_back(id);
    return head(1);
}

// The emblem

bool isForged(World& world, int layer, int part) {
    // Needs a player in a guild, as the level is read from its techs. In layers 2 to 4 the level
    // is also the number of known parts: level 3 opens parts 1 to 3. In layer 1 part 9 opens at
    // level 5 and part 10 at level 9.
    const int level = guild::techLevel(world, guild::Emblem);
    if (layer > 1)
        return part <= level;
    // Bodies are hard to make: eight are known to everybody, the last two come late.
    constexpr int common = 8;
    return part <= common || level >= (part == common + 1 ? 5 : 9);
}

Value openForge(World& world, const Value&) {
    const Dictionary* const family = guild::own(world);
    if (!family)
        return guild::notAMember();
    std::vector<Value> all;
    // Layers and parts count from 1 as in the emblem's text, so the flag of part 1 comes first in
    // its list.
    for (int layer = 1; layer <= layers; ++layer) {
        std::vector<Value> parts;
        for (int part = 1; part <= partsPerLayer; ++part)
            parts.emplace_back(isForged(world, layer, part) ? 1 : 0);
        all.push_back(Value::array(std::move(parts)));
    }
    return guild::agreed({{"huid", family->get("huid")},
                          {"huiList", Value::array(std::move(all))},
                          {"can_build", 1},
                          {"spend_list", Value::dictionary({{"money", forgePrice}, {"type", "G"}})}});
}

Value forge(World& world, const Value& request) {
    Dictionary* const family = guild::own(world);
    if (!family || !guild::isOfficer(world))
        return refusal("Only officers may touch the hammer.");
    std::string huid;
    // All four layers are tested before the garnets are taken, so one unknown part refuses the
    // whole emblem free of charge. Parts 3, 1, 2 and 1 become "3,1,2,1", the form in which found
    // and dressUp store it too.
    for (int layer = 1; layer <= layers; ++layer) {
        const int part = request["pos" + std::to_string(layer)].toInt();
        if (part < 1 || part > partsPerLayer || !isForged(world, layer, part))
            return refusal("The smith has never heard of such a shape.");
        huid += (layer > 1 ? "," : "") + std::to_string(part);
    }
    if (!bag::pay(world, forgePrice))
        return refusal("That needs more garnets.");
    family->set("huid", huid);
    return head(1);
}

// What happens by itself

void answerApplications(World& world) {
    // All waiting applications grow older together, but one beat answers at most one of them.
    // Others that are due stay in the list, which is why the test is for 0 or less.
    std::vector<Value>& applied = world.state.list("guild.applied");
    for (const Value& application : applied)
        application.asDictionary()->set("beats", application["beats"].toInt() - 1);
    const auto due =
        std::ranges::find_if(applied, [](const Value& application) { return application["beats"].toInt() <= 0; });
    if (due == applied.end())
        return;
    // Kept before the erasure, which makes the iterator invalid.
    const Value application = *due;
    applied.erase(due);
    const Dictionary* const family = world.state.find("guild.families", "family_id", application["family_id"]);
    // The guild may have been dissolved since the player applied; then the application lapses
    // without news.
    if (!family)
        return;
    // A few want to be among themselves.
    constexpr int grumpy = 6;
    const std::string name = family->get("family_name").toText();
    // The refusal hangs on the id and not on luck, so guilds 6 and 12 turn the player down however
    // often he applies. Fullness is tested again, as the guild may have changed since apply
    // looked.
    if (isFull(world, family) || application["family_id"].toInt() % grumpy == 0)
        return spreadNews(world, name + " would rather not, but wish you well.");
    guild::join(world, family, guild::Member);
    spreadNews(world, name + " have taken you in. Mind the step.");
}

// Handles one invitation a beat, oldest first, and now and then adds an applicant. Needs a player
// in a guild, which letGuildsLive makes sure of.
void letNewcomersIn(World& world, int beat) {
    constexpr int beatsBetweenApplicants = 6;
    constexpr std::size_t mostApplicants = 5;
    Dictionary* const family = guild::own(world);
    std::vector<Value>& invited = ownList(world, "invited");
    if (!invited.empty()) {
        // One in four has something better to do.
        if (!isFull(world, family) && guild::chance(world, 4) > 0)
            list(*family, "members").push_back(invited.front());
        // Removed whether they came or not, so an invitation gets a single chance, and one to a
        // full guild is lost.
        invited.erase(invited.begin());
    }
    std::vector<Value>& applicants = ownList(world, "applicants");
    // A new applicant comes at most on each sixth beat and only while fewer than five wait, so an
    // unanswered list stops growing.
    if (beat % beatsBetweenApplicants == 0 && applicants.size() < mostApplicants)
        if (const Value newcomer = somebodyFree(world); !newcomer.isNull())
            applicants.push_back(newcomer);
}

void letMembersDonate(World& world) {
    const std::vector<Value>& members = list(*guild::own(world), "members");
    // Without this, chance would divide by zero in a guild whose only person is the player.
    if (members.empty())
        return;
    constexpr int amount = 10;
    const Value donor = members[static_cast<std::size_t>(guild::chance(world, static_cast<int>(members.size())))];
    std::vector<Value>& techs = ownList(world, "techs");
    guild::contribute(
        world, *techs[static_cast<std::size_t>(guild::chance(world, static_cast<int>(techs.size())))].asDictionary(),
        amount);
    // Kept for each donor by id, so that guild::members can add it to the contribution shown. The
    // donation itself has already gone to a tech and to the guild's score.
    world.state.add("guild.own.gifts." + donor.toText(), amount);
}

}

// What the rest of the server needs to know

guild::Person guild::person(World& world, const Value& id) {
    // Tries rivals first, then friends, and ends with a stranger, so that callers get a person for
    // whatever id they pass.
    if (rivals::isOne(id)) {
        const rivals::Rival rival = rivals::find(world, id);
        return {rival.id, rival.name, rival.career, rival.sex, rival.level};
    }
    const Dictionary* const friendly = world.state.find("friends.friend_list", "user_id", id);
    if (!friendly)
        return {.id = id.toInt(), .name = "A stranger", .career = 51};
    return {id.toInt(), friendly->get("nick_name").toText(), friendly->get("career_id").toInt(),
            friendly->get("sex").toInt(), friendly->get("level").toInt()};
}

// Null means that the player is in no guild, and handlers use it as that test. The pointer leads
// into the stored record, so changes through it last, but it must not be used after the guild has
// been erased, as quit does for a leader.
Dictionary* guild::own(World& world) {
    const Value& id = world.state.get("guild.own.family_id");
    return id.isNull() ? nullptr : world.state.find("guild.families", "family_id", id);
}

// Makes the player a member in the given rank, with new contents for guild.own or those he left
// behind. The guild has to be in guild.families already, or guild::own will not find it
// afterwards.
void guild::join(World& world, const Value& family, Place place) {
    const int level = family["level"].toInt();
    std::vector<Value> techs;
    for (const int tech : {Shop, Emblem, Attack, Defence, Silver, Experience}) {
        // Spreads the techs around the guild's level: one below, level with it or one above, by
        // the remainder of the hundreds by 3. In a guild of level 1 a remainder of 0 would give 0,
        // which the clamp lifts to 1, and a remainder of 2 gives 2.
        const int techLevel = std::clamp(level + (tech / 100 % 3) - 1, 1, 10);
        techs.push_back(Value::dictionary({{"tid", tech}, {"lv", techLevel}, {"cur", 40 * level}, {"day", 0}}));
    }
    world.state.set("player.family_id", family["family_id"]);
    world.state.set("player.family_name", family["family_name"]);
    world.state.set("player.family_place", static_cast<int>(place));
    // Whoever is taken in has no use for his other applications, so all of them go.
    world.state.list("guild.applied").clear();
    // Who comes back finds what he has given.
    if (const Value& known = family["own"]; !known.isNull())
        return world.state.set("guild.own", known);
    // Only somebody without a past in this guild gets here. The score begins at a third of what
    // the next level needs, 2000 of 6000 at level 3.
    world.state.set("guild.own",
                    Value::dictionary({{"family_id", family["family_id"]},
                                       {"inner_desc", place == Leader ? Value("") : world.state.get("guild.bulletin")},
                                       {"score", scoreForLevel(level) / 3},
                                       {"techs", Value::array(std::move(techs))},
                                       {"depot", world.fill(world.state.get("guild.depot"))},
                                       {"log", Value::array()},
                                       {"applicants", Value::array()},
                                       {"invited", Value::array()},
                                       {"gifts", Value::dictionary()}}));
}

// Lists the player and the members, with ranks that come from the order of the stored list rather
// than from the members themselves. Needs a player in a guild.
Value guild::members(World& world) {
    const Dictionary& family = *own(world);
    const int level = family.get("level").toInt();
    const auto row = [](const Value& id, const Value& name, int level, Place place, int contribution, int valor) {
        const char* const title = place == Leader ? "Leader" : place == Deputy ? "Deputy" : "Member";
        return Value::dictionary({{"user_id", id},
                                  {"nickname", name},
                                  {"level", level},
                                  {"family_place", static_cast<int>(place)},
                                  {"place_name", title},
                                  {"contribute", contribution},
                                  {"family_score", valor}});
    };
    std::vector<Value> rows = {row(world.state.get("player.id"), world.state.get("player.playerName"),
                                   world.state.number("player.level"),
                                   static_cast<Place>(world.state.number("player.family_place")),
                                   world.state.number("guild.contribute"), world.state.number("guild.valor"))};
    // If the player leads, the first member is a deputy and the rest are plain members. If not,
    // the first is the leader and the second a deputy.
    Place place = isLeader(world) ? Deputy : Leader;
    for (const Value& id : listOf(family.get("members"))) {
        const Person member = person(world, id);
        const int gifts = world.state.number("guild.own.gifts." + id.toText());
        // Made up from level and id, so the figures do not jump between two openings. A member of
        // level 20 with id 10 in a guild of level 3 shows 20 * 3 * 4 = 240 plus gifts, and a valor
        // of 20.
        rows.push_back(row(id, member.name, member.level, place, member.level * level * (1 + id.toInt() % 7) + gifts,
                           member.level * (id.toInt() % 9)));
        place = place == Leader ? Deputy : Member;
    }
    // Orders by the number of the rank, then by contribution; the minus sign puts the largest
    // first.
    std::ranges::stable_sort(rows, {}, [](const Value& member) {
        return std::pair(member["family_place"].toInt(), -member["contribute"].toInt());
    });
    return Value::array(std::move(rows));
}

bool guild::isOfficer(World& world) {
    const int place = world.state.number("player.family_place");
    return place == Leader || place == Deputy;
}

// What a guild needs to rise from this level to the next: 2000 at level 1, 6000 at level 3.
int guild::scoreForLevel(int level) {
    return 2000 * level;
}

// The same for a single tech, so 600 points lead from level 2 to 3.
int guild::techScoreForLevel(int level) {
    return 300 * level;
}

Value guild::describe(World& world, const Value& family) {
    return Value::dictionary({{"family_id", family["family_id"]},
                              {"family_name", family["family_name"]},
                              {"huid", family["huid"]},
                              {"level", family["level"]},
                              {"cur_player", headCount(world, family)},
                              {"max_player", family["max_player"]},
                              {"owner_name", leaderName(world, family)},
                              {"outside_desc", family["outside_desc"]},
                              {"desc", family["outside_desc"]},
                              {"inner_desc", world.state.get("guild.own.inner_desc").toText()},
                              {"allscore", world.state.number("guild.own.score")}});
}

// Needs a player in a guild and a tech that join has put into its list, as the result of the
// search is used without a test.
int guild::techLevel(World& world, int tech) {
    return world.state.find("guild.own.techs", "tid", tech)->get("lv").toInt();
}

// Gives a tech's bonus in percent at its present level. The test for a guild must come first,
// because techLevel relies on one.
int guild::bonus(World& world, Tech tech, std::size_t kind) {
    // Only these four techs have a column; asking for Shop or Emblem makes at() throw.
    static const std::map<Tech, const char*> columns = {
        {Attack, "attack"}, {Defence, "defense"}, {Silver, "silver"}, {Experience, "experience"}};
    if (!own(world))
        return 0;
    // Kinds are separated by bars and the two values of a kind by a comma. From "5,8|10,12" kind 1
    // takes "10,12" and of that the 10.
    for (const XmlElement& row : world.table("corpsTechs").child("corpsTechs").children())
        // Each kind has the next level's value behind its own.
        if (row.leadingInt("level") == techLevel(world, tech))
            return Value(split(split(row.attribute(columns.at(tech)), "|").at(kind), ",").front()).toInt();
    return 0;
}

// Whole numbers drop the fraction: 250 with a bonus of 5 becomes 262. Outside a guild the bonus is
// 0 and the amount comes back as it was.
int guild::raised(World& world, Tech tech, int amount) {
    return amount + amount * bonus(world, tech) / 100;
}

// Counts the amount twice, once for the tech and once for the guild's score. The tech has to be
// one of the player's own guild, since the score goes there.
void guild::contribute(World& world, Dictionary& tech, int amount) {
    constexpr int lastLevel = 10;
    const int level = tech.get("lv").toInt();
    const int progress = tech.get("cur").toInt() + amount;
    // One call raises a tech by at most one level and carries the rest over: at level 2 with 595
    // points, 10 more make level 3 with 5 points. At level 10 the points go on growing without
    // effect on the level.
    const bool isNext = level < lastLevel && progress >= techScoreForLevel(level);
    tech.set("lv", isNext ? level + 1 : level);
    tech.set("cur", isNext ? progress - techScoreForLevel(level) : progress);

    Dictionary& family = *own(world);
    const int familyLevel = family.get("level").toInt();
    const int goal = scoreForLevel(familyLevel);
    const int score = world.state.number("guild.own.score") + amount;
    // The smaller of the two matters only at level 10, where the score stops at the goal of 20000.
    if (familyLevel >= lastLevel || score < goal)
        return world.state.set("guild.own.score", std::min(score, goal));
    // The surplus carries over here too, and each level brings room for one more. A guild of level
    // 3 with 5995 points and a gift of 10 reaches level 4 with 5 points.
    world.state.set("guild.own.score", score - goal);
    family.set("level", familyLevel + 1);
    family.set("max_player", family.get("max_player").toInt() + 1);
}

Value guild::notAMember() {
    return refusal("You are in no Legion.");
}

Value guild::agreed(std::initializer_list<std::pair<std::string_view, Value>> fields) {
    const Value reply = Value::dictionary(fields);
    reply.asDictionary()->set("actionResult", head(1));
    return reply;
}

// Gives a number from 0 to count - 1, so the count must be above 0. The seed comes from a counter
// in the state, which moves on with each call, so the same state leads to the same numbers.
int guild::chance(World& world, int count) {
    std::minstd_rand random(static_cast<unsigned>(world.state.add("turns.guild", 1)) * 7919U);
    // The first values of this generator are closely related for neighbouring seeds, so a few are
    // thrown away.
    random.discard(3);
    return static_cast<int>(random() % static_cast<unsigned>(count));
}

void letGuildsLive(World& world) {
    constexpr int beatsBetweenDonations = 3;
    // Counts on without a guild as well, so after joining, the first donation or applicant may
    // come sooner than a full interval.
    const int beat = world.state.add("turns.guild_beats", 1);
    if (!guild::own(world))
        return answerApplications(world);
    // Newcomers are looked at on each beat and donations on each third. Every sixth beat has both,
    // and somebody who joins on it may already be the donor.
    letNewcomersIn(world, beat);
    if (beat % beatsBetweenDonations == 0)
        letMembersDonate(world);
}

const Handlers guildMessages = {{CorpsCmd::OPEN_CORPS_RANK, listFamilies},
                                {CorpsCmd::CREATE_CORPS, found},
                                {CorpsCmd::CREATE_CORPS_BADGE, dressUp},
                                {CorpsCmd::APPLY_FAMILY, apply},
                                {CorpsCmd::FORCE_OUT_FAMILY, expel},
                                {CorpsCmd::GET_OUT_FAMILY, quit},
                                {CorpsCmd::AGREE_APPLY, accept},
                                {CorpsCmd::REFUSE_APPLY, reject},
                                {CorpsCmd::CANCEL_APPLY, withdraw},
                                {CorpsCmd::OPEN_USER_FAMILY, openOwn},
                                {CorpsCmd::UPDATE_DESC_INNER, writeNotices},
                                {CorpsCmd::GET_APPLY_LIST, listApplicants},
                                {CorpsCmd::CHECK_FAMILY_USER, inspect},
                                {CorpsCmd::CHANGE_LEADER, handOver},
                                {CorpsCmd::INVITE_USER, invite},
                                {CorpsCmd::UP_FAMILY_PLACE, askForPromotion},
                                {CorpsCmd::OPEN_HUI_LIST, openForge},
                                {CorpsCmd::BUILD_NEWHUI, forge}};

}
