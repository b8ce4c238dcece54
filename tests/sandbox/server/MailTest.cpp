/*
 * Follows letters from the moment they are posted until they are collected or deleted, mostly
 * through the same requests that the client sends. The mailbox lists the newest letter first, and
 * many checks rely on that order. What a letter brings is measured in the player's state before
 * and after, so a payment that is missing or made twice shows up as a wrong difference.
 */
#include "sandbox/messages/Mail.h"

#include "AskedWorld.h"
#include "sandbox/messages/Bag.h"

#include <set>

using namespace engine;
using namespace game;

namespace {

using sandbox::Enclosed;

struct PostTest : AskedWorld {
    // Asks for the list anew, which also replaces the pushes; whoever wants to look at the badge
    // has to do so before.
    Value newest() { return ask(MailCmd::GET_MAIL_LIST)["mailInfoVO"][0]; }
    static std::string about(const Value& letter) { return R"({"id": )" + letter["id"].toText() + '}'; }
    bool isGranted(MessageType type, const Value& letter) { return ask(type, about(letter))["result"].toInt() != 0; }
    bool hasBadge() const {
        return std::ranges::any_of(pushes, [](const sandbox::Message& push) {
            return push.type == SceneCmd::NEW_NOTIFICATION && push.value["type"].toInt() == 2;
        });
    }
};

TEST_F(PostTest, WhatComesWithALetterIsPaidOnce) {
    // Something the player does not own yet has no entry and counts as 0, so the difference is
    // right for new things too.
    const auto held = [this](const char* list, const char* key, int id) {
        const Dictionary* const entry = world.state.find(list, key, id);
        return entry ? entry->get("num").toInt() : 0;
    };
    // Gives back a function and not a number, because the same value is read once before and once
    // after collecting.
    const auto number = [this](const char* path) { return [this, path] { return world.state.number(path); }; };
    const struct {
        Enclosed kind;
        int id;
        // Pets have no number to add up, so their list is counted: a letter with 3 of them has to
        // make it longer by 3.
        std::function<int()> owned;
    } cases[] = {
        {Enclosed::Experience, 0, number("player.exp")},
        {Enclosed::Silver, 0, number("player.silver")},
        {Enclosed::Honour, 0, number("player.sum_score")},
        {Enclosed::TowerTokens, 0, number("tower.tokens")},
        {Enclosed::Garnets, 0, number("player.gold")},
        {Enclosed::Sapphires, 0, number("player.gold_ticket")},
        {Enclosed::Item, 1111058, [&] { return held("bag", "item_id", 1111058); }},
        {Enclosed::Card, 829, [&] { return held("cards", "cid", 829); }},
        {Enclosed::Medals, 0, number("player.medal")},
        {Enclosed::Pet, 1002, [this] { return static_cast<int>(world.state.list("pets.owned").size()); }},
        {Enclosed::Stars, 0, number("player.star_num")},
    };
    for (const auto& [kind, id, owned] : cases) {
        SCOPED_TRACE(static_cast<int>(kind));
        sandbox::postLetter(world, {.from = "Office", .subject = "Prize", .enclosed = kind, .num = 3, .id = id});
        const Value letter = newest();
        // Taken after the letter was posted, so the difference comes from collecting alone. The
        // second attempt below is refused, and the difference has to be 3 and not 6.
        const int before = owned();
        EXPECT_FALSE(isGranted(MailCmd::DELETE_MAIL, letter)) << "it would be lost";
        EXPECT_TRUE(isGranted(MailCmd::GET_MAIL_REWARD, letter));
        EXPECT_FALSE(isGranted(MailCmd::GET_MAIL_REWARD, letter));
        EXPECT_EQ(owned() - before, 3);
        EXPECT_TRUE(isGranted(MailCmd::DELETE_MAIL, letter));
        EXPECT_NE(newest()["id"], letter["id"]);
    }
}

TEST_F(PostTest, WhoeverIsWrittenToAnswers) {
    EXPECT_EQ(ask(MailCmd::SEND_NEW_MAIL, R"({"name": "Nobody", "title": "Hm", "content": "Hm?"})")["result"].toInt(),
              0);
    // An answer would come with a later heartbeat and not with the reply to sending. The letter to
    // an unknown name is refused and so brings none.
    ask(LoginCmd::HEARTBEAT);
    EXPECT_FALSE(hasBadge());
    EXPECT_NE(ask(MailCmd::SEND_NEW_MAIL, R"({"name": "Tam", "title": "Soup", "content": "Yes!"})")["result"].toInt(),
              0);
    ask(LoginCmd::HEARTBEAT);
    EXPECT_TRUE(hasBadge());
    EXPECT_EQ(newest()["src_name"].toText(), "Tam");
    EXPECT_EQ(newest()["mtype"].toInt(), 0);
    // The badge is announced once and not repeated with the following heartbeat.
    ask(LoginCmd::HEARTBEAT);
    EXPECT_FALSE(hasBadge());
}

TEST_F(PostTest, WhoeverHasNothingToAcceptIsSentSomething) {
    world.state.list("mail.letters").clear();
    // Letters come by chance or in time, so this waits for two of them but gives up after 200
    // heartbeats.
    for (int beats = 0; beats < 200 && world.state.list("mail.letters").size() < 2; ++beats)
        ask(LoginCmd::HEARTBEAT);
    const Value letters = ask(MailCmd::GET_MAIL_LIST)["mailInfoVO"];
    // Entry 0 is the later of the two letters and has nothing enclosed; the present is in entry 1,
    // which came first.
    EXPECT_EQ(letters[0]["attachment_type"].toInt(), 0) << "one present is enough";
    const int silver = world.state.number("player.silver");
    EXPECT_TRUE(isGranted(MailCmd::GET_MAIL_REWARD, letters[1]));
    EXPECT_GT(world.state.number("player.silver"), silver);
}

TEST_F(PostTest, WhoeverIsAwayForANightFindsNoLetterTwice) {
    // Eight hours are 28800 seconds, which at one round every four seconds makes 7200 rounds.
    constexpr int beats = 8 * 60 * 60 / 4;
    for (int beat = 0; beat < beats; ++beat)
        sandbox::letPeopleWrite(world);
    std::set<std::string> texts;
    // Inserting a text that is already in the set reports false, and the failure then prints the
    // repeated text.
    for (const Value& letter : world.state.list("mail.letters"))
        EXPECT_TRUE(texts.insert(letter["text"].toText()).second) << letter["text"].toText();
}

TEST_F(PostTest, AFullMailboxLosesNoPresents) {
    sandbox::postLetter(world, {.from = "Office", .subject = "Prize", .enclosed = Enclosed::Garnets, .num = 500});
    const Value present = newest();
    // Together with the present that makes 121 letters for a box that shows 100. The present is
    // the oldest of them, so dropping letters purely by age would lose it.
    for (int i = 0; i < 120; ++i)
        sandbox::postLetter(world, {.from = "Office", .subject = "Form"});
    EXPECT_EQ(ask(MailCmd::GET_MAIL_LIST)["mailInfoVO"].size(), 100u);
    EXPECT_TRUE(isGranted(MailCmd::GET_MAIL_REWARD, present));
}

TEST_F(PostTest, WhatFindsNoCellComesByPostAndWaitsThere) {
    constexpr int mail = 1111010;
    constexpr int stone = 1111057;
    const std::vector<Value>& bag = world.state.list("bag");
    // Leaves the bag without a free cell. What is worn takes up no cell: with 40 entries of which
    // 6 are worn, the size becomes 34.
    const auto fill = [&] {
        const auto worn = std::ranges::count_if(bag, [](const Value& entry) { return entry["is_on"].toInt() != 0; });
        world.state.set("player.bag_num", static_cast<int>(std::ssize(bag) - worn));
    };
    fill();
    const std::size_t size = bag.size();
    const int stones = sandbox::bag::count(world, stone);
    ASSERT_GT(stones, 0);
    // A stack that is already there takes more stones even when no cell is free.
    sandbox::bag::add(world, stone, 3);
    EXPECT_EQ(sandbox::bag::count(world, stone), stones + 3) << "there is a stack of them";

    const int owned = sandbox::bag::count(world, mail);
    // Two pieces without a cell go to the post and leave the bag as it was. They come as separate
    // letters, as the counts below show: owned + 1, then owned + 2.
    sandbox::bag::add(world, mail, 2);
    EXPECT_EQ(bag.size(), size);
    EXPECT_FALSE(isGranted(MailCmd::GET_MAIL_REWARD, newest())) << "there is no room for it yet";
    // The refusal must not mark the letter as collected, or its contents would be lost.
    EXPECT_EQ(newest()["attachment_status"].toInt(), 0);

    // One free cell is enough for one letter. The next request for the newest letter has to find
    // the one that is still uncollected, and it gets a cell of its own.
    world.state.add("player.bag_num", 1);
    EXPECT_TRUE(isGranted(MailCmd::GET_MAIL_REWARD, newest()));
    EXPECT_EQ(sandbox::bag::count(world, mail), owned + 1);
    world.state.add("player.bag_num", 1);
    EXPECT_TRUE(isGranted(MailCmd::GET_MAIL_REWARD, newest())) << "the second one";
    EXPECT_EQ(sandbox::bag::count(world, mail), owned + 2);
}

}
