/*
 * Tests battles from two sides. The first half plays them through a server and a client, which
 * gathers numbered messages and checks that none is lost, repeated or out of order. The second
 * half uses the rules alone: it builds a Battle with a number of rows and a seed, puts
 * participants and soldiers on the field, runs beginTurn() and fight() for one side, and looks at
 * the units and at the events that clients would be told. The attackers' hero stands in column 0
 * and the defenders' in column 11. Cards come from the data files, or are written out where a test
 * needs exact numbers.
 */
#include "Client.h"
#include "engine/formats/Json.h"
#include "sandbox/Home.h"
#include "sandbox/battle/ComputerPlayer.h"
#include "sandbox/battle/Match.h"

#include <set>

#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>

using sandbox::Battle;
using sandbox::Side;

namespace {

const std::filesystem::path application = sandbox::home().parent_path();

/// A player in the game, who sees battles as a client does: every message once, in the order of its number.
struct BattleServer : testing::Test {
    // Sends a request and then sorts whatever was pushed along with the reply, so that a test can
    // look at the stream right away.
    Value command(MessageType type, std::initializer_list<std::pair<std::string_view, Value>> fields = {}) {
        const Value reply = client->ask(type, Value::dictionary(fields));
        takeMessages();
        return reply;
    }
    // Nothing is asked here, so the opening has to be waited for. The stream must be empty before,
    // or the wait would end at once.
    void start(const std::string& battle) {
        server.startBattle(battle);
        EXPECT_TRUE(runLoopUntil([this] {
            takeMessages();
            return !stream.empty();
        }));
    }
    /// The screen is there, and the hand is fine.
    void begin() {
        command(BattleCmd::LOAD_END);
        command(BattleCmd::USER_SHUFFLE, {{"a1", playerId}, {"a2", false}});
    }
    void takeMessages() {
        // Takes the replies out of the client, so that each is looked at once.
        for (const Reply& reply : std::exchange(client->replies, {})) {
            using namespace BattleFinishCmd;
            constexpr MessageType ends[] = {ARENA_FIGHT_FINISH, FIGHT_NPC_FINISH, ARENA_RANK_FINISH, SKY_CITY_FINISH};
            // Rewards are told outside the numbered stream and kept apart, to be compared with the
            // end of the battle.
            if (std::ranges::find(ends, reply.type) != std::end(ends))
                rewards.push_back(reply.type);
            if (reply.type == BattlePushCmd::BATTLE_SHUFFLE_CARD)
                offers.push_back(reply.value[0]);
            // The rest is about numbered battle messages; replies to requests and messages of
            // other parts of the game are passed over.
            if (reply.type.dest != BattlePushCmd::BATTLE_INIT.dest || reply.value["sn_battle"].isAbsent())
                continue;
            EXPECT_EQ(reply.value["sn_battle"].toInt(), lastNumber + 1) << reply.type;
            // Goes on from the number received, so one gap fails once and not at each message
            // after it.
            lastNumber = reply.value["sn_battle"].toInt();
            stream.push_back(reply);
            // A client shows the result with its reward, so the reward has to be there before the
            // end is told, and once. This also holds while a report is shown.
            if (reply.type == BattlePushCmd::BATTLE_FINISH || reply.type == BattlePushCmd::BATTLE_SURRENDER) {
                EXPECT_EQ(rewards.size(), 1u) << "the panel needs its reward";
            }
            // Keeps the player's own status; the same list has those of the other participants.
            for (const Value& status : listOf(reply.value["list"]))
                if (status["id"].toInt() == playerId)
                    cards = status;
        }
    }
    /// What is sent from now on.
    std::vector<Reply> newMessages() { return std::exchange(stream, {}); }
    // Points into cards, which the next status replaces, so callers copy the card before they send
    // anything. Ids from 11001 on are skills and are left out, since they need a target instead of
    // a free square.
    const Value* playableCard() const {
        for (const Value& card : listOf(cards["ready_list"]))
            if (card["round"].toInt() <= 0 && card["id"].toInt() < 11001)
                return &card;
        return nullptr;
    }
    // Column and row are passed on as they are, because a client may send them as text or as
    // numbers.
    Value play(const Value& card, const Value& column, const Value& row) {
        return command(BattleCmd::SEND_CARD,
                       {{"a1", playerId}, {"a2", card["tid"]}, {"a3", column}, {"a4", row}, {"a5", card["id"]}});
    }
    static const std::vector<Value>& listOf(const Value& value) {
        // Stands in for whatever is not a list, and is static because a reference to it is
        // returned.
        static const std::vector<Value> none;
        return value.asArray() ? value.asArray()->items : none;
    }

    Sandbox server{{.application = application}};
    const int playerId = server.state().get("player.id").toInt();
    const Ref<Client> client = make<Client>(server);
    std::vector<Reply> stream;
    std::vector<MessageType> rewards;
    std::vector<Value> offers;
    /// The player's hand as last told.
    Value cards;
    // Numbers begin at 1 in each battle, so this goes back to 0 before another one is watched.
    int lastNumber = 0;

    BattleServer() { client->ask(LoginCmd::ENTER_GAME); }
};

TEST_F(BattleServer, TellsABattleFromItsOpeningToItsResult) {
    start("toll-bridge");
    const Value opening = newMessages().at(0).value;
    EXPECT_EQ(opening["ak_user"][0]["id"].toInt(), playerId);
    EXPECT_LT(opening["df_user"][0]["id"].toInt(), 0);
    EXPECT_EQ(opening["battle_vo"]["list"][0]["ak_list"].size(), 2u) << "both heroes";
    // Here the flag is 2, while a battle of the arena sets it to 1.
    EXPECT_EQ(server.state().get("player.fight_flag").toInt(), 2);

    // Nothing happens before the screen is there.
    command(BattleCmd::BEGIN_COUNT);
    // Both are sent before LOAD_END and must not move the battle on.
    command(BattleCmd::OWN_ROUND);
    EXPECT_TRUE(newMessages().empty());
    begin();
    const Value firstTurn = newMessages().at(0).value;
    EXPECT_EQ(firstTurn["list"].size(), 2u) << "a status for each participant";
    EXPECT_EQ(cards["side"].toInt(), 1);
    EXPECT_EQ(cards["round_num"].toInt(), 1);

    // The squares of a drop come as text.
    const Value first = *playableCard();
    const Value reply = play(first, "3", "1");
    EXPECT_EQ(reply["result"].toInt(), 1) << reply["msg"].text();
    const Reply played = newMessages().at(0);
    EXPECT_EQ(played.type, BattlePushCmd::BATTLE_ACTION);
    // The first action of the first entry is the soldier who joins. He keeps the number that his
    // card had in the hand.
    const Value join = played.value["list"][0]["ak_list"][0];
    EXPECT_EQ(join["action"].toInt(), 0);
    EXPECT_EQ(join["tid"], first["tid"]);
    EXPECT_EQ(join["pos_x"].toInt(), 3);
    EXPECT_EQ(join["pos_y"].toInt(), 1);

    // The end is the last message of the stream, which is why the loop looks for it before
    // newMessages() empties the stream.
    const auto isOver = [this] { return !stream.empty() && stream.back().type == BattlePushCmd::BATTLE_FINISH; };
    // Ends the player's turns without playing until the battle is decided; the limit keeps a
    // battle that does not end from hanging the test.
    for (int turn = 0; turn < Battle::lastTurn && !isOver(); ++turn) {
        newMessages();
        command(BattleCmd::END_ROUND);
        // The player's fight, the opponent's turn, and the player's turn again.
        EXPECT_EQ(stream.at(0).type, BattlePushCmd::BATTLE_LIST);
        if (!isOver()) {
            // Attackers have the odd turns, so after the opponent's turn the player is at 3, 5, 7
            // and so on.
            EXPECT_EQ(cards["round_num"].toInt() % 2, 1);
        }
    }
    ASSERT_TRUE(isOver());
    EXPECT_EQ(server.state().get("player.fight_flag").toInt(), 0);
    EXPECT_EQ(command(BattleCmd::END_ROUND)["result"].toInt(), 0);
}

TEST_F(BattleServer, RefusesWhatTheRulesForbid) {
    start("toll-bridge");
    const auto isRefused = [](const Value& reply) {
        return reply["result"].toInt() == 0 && !reply["msg"].text().empty();
    };
    // Before the screen is there no status may have come yet, so an empty card is sent instead of
    // the first of the hand.
    EXPECT_TRUE(isRefused(play(listOf(cards["ready_list"]).empty() ? Value() : cards["ready_list"][0], 1, 1)));
    begin();
    newMessages();
    const Value card = *playableCard();
    EXPECT_TRUE(isRefused(play(card, 0, 1))) << "the hero's square";
    EXPECT_TRUE(isRefused(play(card, 6, 0))) << "too far away";
    EXPECT_TRUE(isRefused(play(card, 1, 7))) << "beside the field";
    EXPECT_TRUE(isRefused(play(Value::dictionary({{"tid", 999}}), 1, 1)));
    // A refusal is told to the player alone and leaves no message in the battle, or the numbers
    // would go on.
    EXPECT_TRUE(newMessages().empty());
    play(card, 2, 0);
    EXPECT_TRUE(isRefused(play(card, 2, 1))) << "played already";
}

TEST_F(BattleServer, OffersOtherHandsBeforeTheFirstTurn) {
    start("toll-bridge");
    command(BattleCmd::LOAD_END);
    EXPECT_EQ(offers.back()["free_time"].toInt(), 2);
    const int gold = server.state().get("player.gold").toInt();
    // Two changes are free, which leaves 1 and then 0; the third is possible at 0, too, but takes
    // 20 garnets.
    for (const int left : {1, 0, 0}) {
        const Value reply = command(BattleCmd::USER_SHUFFLE, {{"a1", playerId}, {"a2", true}});
        EXPECT_EQ(reply["user_shuffle"]["free_time"].toInt(), left);
        EXPECT_EQ(reply["cardlist"]["ready_list"].size(), 4u);
    }
    EXPECT_EQ(server.state().get("player.gold").toInt(), gold - 20) << "the third one costs";
    server.state().set("player.gold", 0);
    EXPECT_EQ(command(BattleCmd::USER_SHUFFLE, {{"a1", playerId}, {"a2", true}})["actionresult"]["result"].toInt(), 0);
    newMessages();
    // Ends the choice and begins the first turn; from then on the hand stays as it is.
    command(BattleCmd::SHUFFLE_END);
    EXPECT_EQ(newMessages().at(0).type, BattlePushCmd::BATTLE_LIST);
    EXPECT_EQ(command(BattleCmd::USER_SHUFFLE, {{"a1", playerId}, {"a2", true}})["actionresult"]["result"].toInt(), 0);
}

TEST_F(BattleServer, PlaysForThePlayerFromTurnToTurn) {
    start("toll-bridge");
    begin();
    newMessages();
    // Empties the stream as it looks, so each call tells of the messages since the last one.
    const auto hasPlayed = [this] {
        return std::ranges::any_of(newMessages(), [this](const Reply& message) {
            return message.type == BattlePushCmd::BATTLE_ACTION &&
                   message.value["list"][0]["ak_list"][0]["userid"].toInt() == playerId;
        });
    };
    // Asked for while the client still shows an earlier turn, it begins with the next one shown.
    command(BattleCmd::SET_AUTO, {{"a1", playerId}, {"a2", 0}});
    EXPECT_FALSE(hasPlayed());
    command(BattleCmd::BEGIN_COUNT, {{"a1", playerId}, {"a2", 1}});
    EXPECT_TRUE(hasPlayed());
    // The computer has played turn 1 to its end, and the opponent has had turn 2.
    EXPECT_EQ(cards["round_num"].toInt(), 3);
    // Turn 2 was the opponent's, so its clock is no reason to play for the player.
    command(BattleCmd::BEGIN_COUNT, {{"a1", playerId}, {"a2", 2}});
    EXPECT_FALSE(hasPlayed());
    command(BattleCmd::SET_MANUAL, {{"a1", playerId}, {"a2", 2}});
    command(BattleCmd::BEGIN_COUNT, {{"a1", playerId}, {"a2", 3}});
    EXPECT_FALSE(hasPlayed());

    // Who lets the clock run out twice is away.
    command(BattleCmd::COUNT_DOWN, {{"a1", playerId}, {"a2", 2}});
    EXPECT_EQ(cards["round_num"].toInt(), 3) << "an old clock";
    command(BattleCmd::COUNT_DOWN, {{"a1", playerId}, {"a2", 3}});
    // The first time that the clock runs out, the turn ends without a card. Turn 5 is the second
    // time, and then the computer takes over.
    EXPECT_FALSE(hasPlayed());
    command(BattleCmd::COUNT_DOWN, {{"a1", playerId}, {"a2", 5}});
    EXPECT_TRUE(hasPlayed());
}

TEST_F(BattleServer, TellsWhoComesBackHowThingsStand) {
    start("toll-bridge");
    begin();
    const Value card = *playableCard();
    play(card, 3, 0);
    command(BattleCmd::END_ROUND);
    newMessages();

    const Value reply = command(BattleCmd::RELOAD_INFO, {{"a1", playerId}});
    const Value field = reply["fightinfo"];
    const Value turn = reply["cardinfo"];
    EXPECT_EQ(reply["bg_id"].toInt(), 3101);
    EXPECT_FALSE(field["shuffle_flag"].toBool());
    // Gathers the numbers of those on the field. There must be more than the two heroes, and the
    // soldier played before must still have his card's number.
    std::set<int> units;
    for (const Value& entry : listOf(field["battle_vo"]["list"]))
        units.insert(entry["ak_list"][0]["tid"].toInt());
    EXPECT_TRUE(units.contains(card["tid"].toInt()));
    EXPECT_GT(units.size(), 2u);
    EXPECT_EQ(turn["list"][0]["round_num"].toInt(), 3);
    EXPECT_EQ(turn["sn_battle"].toInt(), lastNumber) << "the next message follows it";
    // The screen is loaded once more, and the battle goes on from where it was instead of
    // beginning again. The numbers that follow are checked by takeMessages().
    command(BattleCmd::LOAD_END);
    command(BattleCmd::END_ROUND);
    EXPECT_FALSE(newMessages().empty());
}

TEST_F(BattleServer, LetsThePlayerGiveUpAndShowsItAgain) {
    start("toll-bridge");
    // The opening names the battle; its report is asked for with this key at the end.
    const std::string key = newMessages().at(0).value["key"].text();
    begin();
    const Value card = *playableCard();
    play(card, 2, 1);
    // Column 11 is the enemy hero's, and a player may take away his own soldiers only.
    EXPECT_EQ(command(BattleCmd::REMOVE_CARD, {{"a1", playerId}, {"a2", "11"}, {"a3", "1"}})["result"].toInt(), 0)
        << "not his own";
    newMessages();
    command(BattleCmd::REMOVE_CARD, {{"a1", playerId}, {"a2", "2"}, {"a3", "1"}});
    const Value removal = newMessages().at(0).value["list"][0]["ak_list"][0];
    EXPECT_EQ(removal["action"].toInt(), 23);
    // A unit that does not stay is to be taken off the field by the client.
    EXPECT_FALSE(removal["stay_flag"].toBool());
    EXPECT_EQ(command(BattleCmd::SURRENDER)["result"].toInt(), 1);
    const Reply end = newMessages().at(0);
    EXPECT_EQ(end.type, BattlePushCmd::BATTLE_SURRENDER);
    EXPECT_EQ(end.value["win_side"].toInt(), 2);
    EXPECT_EQ(end.value["df_round"].toInt(), 1) << "the loser is told this one, in his first round too";

    const int length = lastNumber;
    // The report begins at number 1 again. The rewards are not cleared, so a reward paid for the
    // second time would be noticed.
    lastNumber = 0;
    EXPECT_EQ(command(BattleCmd::REPORT, {{"a1", playerId}, {"a2", key}})["result"].toInt(), 1);
    EXPECT_EQ(lastNumber, length) << "every message again, from the first to the last";
    EXPECT_EQ(command(BattleCmd::REPORT, {{"a1", playerId}, {"a2", "BTMAP_999"}})["result"].toInt(), 0);
}

TEST_F(BattleServer, EndsEveryKindOfBattleWithItsReward) {
    for (const auto& [battle, reward] : {std::pair("teapot-cellar", BattleFinishCmd::FIGHT_NPC_FINISH),
                                         {"arena", BattleFinishCmd::ARENA_FIGHT_FINISH},
                                         {"guild-war", BattleFinishCmd::FIGHT_NPC_FINISH}}) {
        // Three battles share one fixture, so the numbers and rewards of the one before have to
        // go.
        lastNumber = 0;
        rewards.clear();
        start(battle);
        begin();
        // Asks for the computer in each of the player's turns, which are the odd ones, until the
        // battle ends.
        for (int turn = 1; turn < Battle::lastTurn && stream.back().type != BattlePushCmd::BATTLE_FINISH; turn += 2)
            command(BattleCmd::SET_AUTO, {{"a1", playerId}, {"a2", turn}});
        EXPECT_EQ(stream.back().type, BattlePushCmd::BATTLE_FINISH) << battle;
        EXPECT_EQ(rewards, std::vector{reward}) << battle;
        // Empties the stream, because start() takes any message in it for the opening of the next
        // battle.
        newMessages();
    }
}

TEST_F(BattleServer, ShowsEveryActionInOneBattle) {
    start("every-action");
    // This battle runs to its end by itself once the screen is there; no hand is chosen and no
    // card played.
    command(BattleCmd::LOAD_END);
    std::set<int> seen;
    for (const Reply& message : stream) {
        // A list of a turn has its entries one level deeper than the other messages.
        const Value& entries =
            message.type == BattlePushCmd::BATTLE_LIST ? message.value["battle"]["list"] : message.value["list"];
        for (const Value& entry : listOf(entries))
            for (const char* part : {"ak_list", "df_list"})
                for (const Value& action : listOf(entry[part]))
                    seen.insert(action["action"].toInt());
    }
    // Goes through the enumerators themselves, so an action added to Act fails here until the
    // battle shows it.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<sandbox::Act>>(
        [&](auto act) { EXPECT_TRUE(seen.contains(static_cast<int>(act.value))) << act.name; });
    EXPECT_EQ(stream.back().type, BattlePushCmd::BATTLE_FINISH);
    EXPECT_EQ(stream.back().value["win_side"].toInt(), 1);
}

TEST(Battle, FollowsAScript) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = true, .log = nullptr});
    // The defenders begin, so the first, third and fifth turns are theirs. The player has the
    // second, in which he may play two cards, and the fourth, in which he may play none.
    const Value description = json::parse(R"({
        "key": "BTMAP_", "background": 3112, "rows": 2, "friends": [], "enemies": [{"stage": 162001, "difficulty": 3}],
        "script": {
            "begins": "defenders",
            "board": [{"card": 17, "column": 6, "row": 0}],
            "turns": [
                {"moves": [{"card": 415, "column": 8, "row": 1}]},
                {"hand": [{"card": 1, "wait": 0}, {"card": 104, "wait": 0}, {"card": 2, "wait": 1}], "cards": 2},
                {},
                {"cards": 0},
                {}
            ],
            "winner": "attackers"
        }})");
    startBattle(world, readBattle(world, description));
    using namespace BattlePushCmd;
    using Types = std::vector<MessageType>;
    // Takes the pushes away, so each call tells of the new ones; a call on its own just drops what
    // is there.
    const auto types = [&world] {
        Types types;
        for (const sandbox::Message& message : world.takePushes())
            types.push_back(message.type);
        return types;
    };
    const Value opening = world.reports.back().messages.front().value;
    EXPECT_EQ(opening["newer_line"].toInt(), 2);
    EXPECT_EQ(opening["count_down"].toInt(), 0);
    // Two heroes and the soldier whom the script puts on the board.
    EXPECT_EQ(opening["battle_vo"]["list"][0]["ak_list"].size(), 3u);
    EXPECT_EQ(world.state.get("player.fight_flag").toInt(), 0) << "the guide starts its battles anew";

    types();
    world.battle->showBegun();
    EXPECT_EQ(types(), (Types{BATTLE_LIST, BATTLE_ACTION, BATTLE_LIST}))
        << "the opponent's turn, his card, the player's turn";
    const Value hand = world.reports.back().messages.back().value["list"][0]["ready_list"];
    ASSERT_EQ(hand.size(), 3u);
    // play() returns an empty text if the card was played, and the reason otherwise. Column 6
    // would be too far away in a battle without a script.
    EXPECT_EQ(world.battle->play(hand[0]["tid"].toInt(), 6, 1), "") << "any square will do";
    EXPECT_NE(world.battle->play(hand[2]["tid"].toInt(), 3, 1), "") << "still waiting";
    types();
    // A second card is all that the script allows here, so the turn ends without a request to end
    // it.
    EXPECT_EQ(world.battle->play(hand[1]["tid"].toInt(), 3, 0), "");
    // The turn is over after the second card, and nobody is asked in the next one.
    EXPECT_EQ(types(),
              (Types{BATTLE_ACTION, BATTLE_READY, BATTLE_LIST, BATTLE_LIST, BATTLE_LIST, BATTLE_LIST, BATTLE_FINISH}));
    EXPECT_EQ(world.reports.back().messages.back().value["win_side"].toInt(), 1);
}

/// Two small armies meet, most of whom know this; the story of it.
std::string skirmish(const sandbox::Ability& ofSoldiers, const sandbox::Ability& ofPets = {}) {
    // A fixed seed makes two runs alike but for the abilities, so a difference in the story comes
    // from them.
    Battle battle(3, 7);
    for (const Side side : {Side::Attackers, Side::Defenders}) {
        // Without a talent there is no pet at all, which a kind of 0 says.
        const sandbox::Pet pet{.kind = ofPets.id > 0 ? 1 : 0, .talent = ofPets};
        const std::vector<sandbox::Card> deck(9, {.id = 1, .wait = 9, .health = 20, .attack = 5});
        battle.add({.id = side == Side::Attackers ? 1 : -1, .level = 8, .health = 60, .pet = pet, .deck = deck}, side);
        const sandbox::Participant& player = battle.participants.back();
        // Heroes are hurt from the start, or those who heal them would have nothing to do.
        battle.unit(player.heroTid)->health -= 10;
        // Each side has two soldiers in its rear column and one in front, and the defenders are
        // mirrored: columns 4 and 5 become 7 and 6. The rows give them different attacks, 9 and
        // 10, so that it shows who was chosen.
        for (const auto& [column, row] : {std::pair(4, 0), {5, 1}, {4, 1}}) {
            sandbox::Card card{.id = 1, .health = 30, .attack = 9 + row};
            // Who stands in front is merely poisonous.
            card.abilities = {{.id = 1, .op = "poison", .power = 1}};
            if (column == 4)
                card.abilities.insert(card.abilities.begin(), ofSoldiers);
            battle.join(card, battle.newTid(), player, side == Side::Attackers ? column : 11 - column, row);
        }
    }
    // Six turns for each side are the limit, for an ability that takes long to show.
    for (Side side = Side::Attackers; !battle.winner() && battle.turn < 12; side = opposite(side)) {
        battle.beginTurn(side);
        battle.fight();
    }
    std::string story;
    for (const sandbox::Event& event : battle.events) {
        // Writes who did what, and then the act and the health of each target. Two battles with
        // the same text have gone the same way as far as these can tell.
        story += std::to_string(static_cast<int>(event.by.act)) + ':' + std::to_string(event.by.tid);
        for (const sandbox::Action& target : event.targets)
            story += ' ' + std::to_string(static_cast<int>(target.act)) + '/' + std::to_string(target.health);
        story += '\n';
    }
    return story;
}

TEST(Battle, KnowsEveryAbilityOfTheDataFiles) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    for (const XmlElement& row : world.table("skill").children()) {
        const bool isOnlyHeard = row.attribute("op").empty();
        if (isOnlyHeard)
            continue;
        const auto ability = sandbox::readAbility(world, "skill", row.leadingInt("id"));
        // An ability that nobody has programmed would change nothing, and the story would be that
        // of soldiers without it.
        EXPECT_NE(skirmish(ability), skirmish({})) << row.attribute("name") << ": " << ability.op;
    }
    // A pet may leave traces just by being there, so talents are compared with a pet that idles
    // and not with no pet.
    const std::string idlePets = skirmish({}, {.id = 1, .op = "idle"});
    for (const XmlElement& row : world.table("petSkill").children()) {
        const auto ability = sandbox::readAbility(world, "petSkill", row.leadingInt("id"));
        EXPECT_NE(skirmish({}, ability), idlePets) << row.attribute("name") << ": " << ability.op;
    }
    for (const XmlElement& row : world.table("active_skill").children()) {
        const sandbox::Card card = sandbox::readCard(world, row.leadingInt("id"));
        Battle battle(3, 7);
        for (const Side side : {Side::Attackers, Side::Defenders})
            battle.add({.id = static_cast<int>(side), .health = 60}, side);
        battle.beginTurn(Side::Attackers);
        sandbox::Participant& caster = battle.participants.front();
        const bool isFriendly = card.aim.hitsFriends;
        // Each skill gets a target that it may hit: a hero if it is for heroes, otherwise a
        // soldier of the side that it is meant for.
        sandbox::Unit* target = battle.unit(battle.participants[isFriendly ? 0 : 1].heroTid);
        if (!card.aim.isForHeroes)
            target =
                &battle.place({.id = 1, .health = 50, .attack = 10}, 99, battle.participants[isFriendly ? 0 : 1], 5, 1);
        // The target is hurt and has a status, so that healing and the removal of a status show as
        // well as harm does.
        target->health -= 20;
        target->statuses = {{.id = 1, .rounds = 3}};
        // A copy, as the target itself is changed by the card.
        const sandbox::Unit before = *target;
        // A card in the hand is its number, the card and its wait; 0 lets it be played at once.
        caster.hand = {{5, card, 0}};
        EXPECT_EQ(battle.play(caster, 5, target->column, target->row), "") << row.leadingInt("id");
        EXPECT_TRUE(target->health != before.health || target->statuses.size() != before.statuses.size())
            << card.abilities.front().op;
    }
}

TEST(Battle, ShowsWithABlowWhatHarms) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    Battle battle(3, 7);
    for (const int id : {1, 2})
        battle.add({.id = id, .health = 60}, static_cast<Side>(id));
    const sandbox::Card enemy{.id = 1, .health = 99};
    // Stands next to the attackers' hero, so that the hero strikes as well.
    battle.place(enemy, battle.newTid(), battle.participants[1], 1, 0);
    // An archer, a healer and a shaman who encourages friends and frightens enemies.
    int row = 0;
    // Each of them has a row of his own, with an enemy right in front of him.
    for (const int card : {71, 225, 978}) {
        battle.place(sandbox::readCard(world, card), battle.newTid(), battle.participants[0], 5, row);
        battle.place(enemy, battle.newTid(), battle.participants[1], 6, row++);
    }
    battle.beginTurn(Side::Attackers);
    battle.fight();
    std::map<int, std::vector<int>> shown;
    for (const sandbox::Event& event : battle.events)
        if (event.by.act == sandbox::Act::Attack)
            shown[event.by.card] = event.by.skills;
    const int hero = battle.unit(battle.participants[0].heroTid)->card.id;
    // Only skills that harm go with the blow: the healer has none to show, and the shaman shows
    // the one that frightens but not the one that encourages.
    EXPECT_EQ(shown, (std::map<int, std::vector<int>>{{71, {1121}}, {225, {}}, {978, {1161}}, {hero, {1301}}}));
}

TEST(Battle, AlertSoldiersLandBehindTheLastEnemyOfTheirRow) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    // He starts in column 3. Behind the last of 5 and 7 is 8; behind 10 would be the hero's
    // square, so he stays where he is and strikes the first one. With nobody in the row he walks
    // two squares, to 5.
    const struct {
        const char* standing;
        std::vector<int> enemies;
        int landing;
        int struck;
    } cases[] = {{"two in a row", {5, 7}, 8, 7},
                 {"one who would hold others up", {5}, 6, 5},
                 {"one in front of his hero", {5, 10}, 3, 5},
                 {"nobody", {}, 5, 0}};
    for (const auto& [standing, enemies, landing, struck] : cases) {
        Battle battle(3, 1);
        battle.add({.id = 1, .health = 60}, Side::Attackers);
        battle.add({.id = -1, .health = 60}, Side::Defenders);
        battle.place(sandbox::readCard(world, 17), 99, battle.participants[0], 3, 1);
        // Each enemy has his column for a number, so he can be found by it below. A struck column
        // of 0 is nobody's.
        for (const int column : enemies)
            battle.place({.id = 1, .health = 50}, column, battle.participants[1], column, 1);
        battle.beginTurn(Side::Attackers);
        battle.fight();
        EXPECT_EQ(battle.unit(99)->column, landing) << standing;
        for (const int column : enemies)
            EXPECT_EQ(battle.unit(column)->health < 50, column == struck) << standing << ": " << column;
    }
}

TEST(Battle, ADrumIsHeardBesideARally) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    Battle battle(3, 1);
    battle.add({.id = 1, .health = 60}, Side::Attackers);
    battle.add({.id = -1, .health = 60}, Side::Defenders);
    battle.beginTurn(Side::Attackers);
    sandbox::Participant& drummer = battle.participants[0];
    battle.join(sandbox::readCard(world, 2), 98, drummer, 2, 1);
    battle.join({.id = 1, .health = 50, .attack = 4}, 99, drummer, 3, 1);
    // Measured with card 2 beside him, so this is his own 4 and what the neighbour adds.
    const int rallied = battle.attackOf(*battle.unit(99));
    EXPECT_GT(rallied, 4);
    drummer.hand = {{5, sandbox::readCard(world, 11001), 0}};
    EXPECT_EQ(battle.play(drummer, 5, 3, 1), "");
    // The skill's 3 come on top of the neighbour's share and do not replace it.
    EXPECT_EQ(battle.attackOf(*battle.unit(99)), rallied + 3);
}

TEST(Battle, ARallyIsOverForWhoeverRisesAgain) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    Battle battle(3, 1);
    battle.add({.id = 1, .health = 60}, Side::Attackers);
    battle.add({.id = -1, .health = 60}, Side::Defenders);
    // A blow of 90 with a splash of 100 reaches the soldier behind the one who is struck, and that
    // one is sure to rise again.
    battle.place({.id = 1, .health = 50, .attack = 90, .abilities = {{.op = "splash", .power = 100}}}, 97,
                 battle.participants[0], 4, 1);
    battle.join(sandbox::readCard(world, 2), 98, battle.participants[1], 5, 1);
    battle.join({.id = 1, .health = 5, .abilities = {{.op = "revive", .power = 100}}}, 99, battle.participants[1], 6,
                1);
    // Makes sure that the rally has reached him; otherwise its absence later on would prove
    // nothing.
    ASSERT_FALSE(battle.unit(99)->statuses.empty());
    battle.beginTurn(Side::Attackers);
    battle.fight();
    // He is found under his old number, so clients would keep his old statuses, too, unless they
    // are told to remove them.
    ASSERT_TRUE(battle.unit(99));
    EXPECT_TRUE(battle.unit(99)->statuses.empty());
    EXPECT_TRUE(std::ranges::any_of(battle.events, [](const sandbox::Event& event) {
        return event.by.act == sandbox::Act::RemoveHalo && event.by.tid == 99;
    })) << "clients would go on showing it";
}

TEST(Battle, AFetchedCardComesSooner) {
    for (const int wait : {0, 1, 2, 3}) {
        Battle battle(3, 1);
        const sandbox::Pet pet{.kind = 1, .talent = {.id = 30002, .op = "wait", .power = 1}};
        battle.add({.id = 1, .health = 60, .pet = pet}, Side::Attackers);
        battle.add({.id = -1, .health = 60}, Side::Defenders);
        battle.place({.id = 1, .health = 50}, 99, battle.participants[0], 1, 1);
        battle.turn = 2;
        battle.beginTurn(Side::Attackers);
        // The hand is filled after the turn has begun, since the beginning of a turn shortens the
        // waits. It is the wait of the hand that counts, not the card's own 5.
        battle.participants[0].hand = {{5, {.id = 1, .wait = 5}, wait}};
        battle.fight();
        battle.beginTurn(Side::Defenders);
        battle.beginTurn(Side::Attackers);
        // The pet takes one off and the next turn another: 3 becomes 1, while 0 and 1 stop at 0.
        EXPECT_EQ(battle.participants[0].hand[0].wait, std::max(0, wait - 2)) << wait;
    }
}

TEST(Battle, NoCardIsSpentOnAStatusThatIsThereAlready) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    using sandbox::Act;
    using sandbox::Status;
    constexpr int caltrops = 12002;
    constexpr int holdFast = 11003;
    constexpr int badOmen = 13003;
    const Status caltropped{.id = Status::Poisoned, .rounds = 3, .harm = 3};
    const Status held{.id = Status::Braced, .rounds = 2, .armour = 5};
    // An after without an id means that the card must be refused. A stronger poison is kept, but
    // Hold Fast replaces even a better armour, 6 by 5, and is refused only where it would change
    // nothing.
    const struct {
        const char* now;
        Status before;
        int card;
        Status after;
    } cases[] = {
        {"a weak poison", {.id = Status::Poisoned, .rounds = 2, .harm = 2}, caltrops, caltropped},
        {"a strong poison", {.id = Status::Poisoned, .rounds = 2, .harm = 5}, caltrops, {}},
        {"Stand Guard", {.id = Status::Braced, .rounds = 1, .armour = 2}, holdFast, held},
        {"Stand Guard of an old pet", {.id = Status::Braced, .rounds = 1, .armour = 6}, holdFast, held},
        {"Hold Fast, a turn ago", {.id = Status::Braced, .rounds = 1, .armour = 5}, holdFast, held},
        {"Hold Fast, just now", held, holdFast, {}},
        {"no attack that could be less", held, badOmen, {}},
    };
    for (const auto& [now, before, card, after] : cases) {
        SCOPED_TRACE(now);
        Battle battle(3, 1);
        battle.add({.id = 1, .health = 60}, Side::Attackers);
        battle.add({.id = -1, .health = 60}, Side::Defenders);
        battle.beginTurn(Side::Attackers);
        sandbox::Participant& caster = battle.participants[0];
        // Hold Fast is for one's own soldiers, and the other two cards are for enemies. The
        // soldier has no attack, which is why the bad omen cannot lessen it.
        sandbox::Unit& target =
            battle.place({.id = 1, .health = 50}, 99, battle.participants[card == holdFast ? 0 : 1], 5, 1);
        target.statuses = {before};
        caster.hand = {{5, sandbox::readCard(world, card), 0}};
        // canPlay() has to agree with play(): if it said yes for a card that is then refused, the
        // turn would wait for a card that cannot come.
        EXPECT_EQ(battle.canPlay(caster), after.id != 0) << "his turn would end, or not";
        const bool isPlayed = battle.play(caster, 5, 5, 1).empty();
        EXPECT_EQ(isPlayed, after.id != 0);
        // A refused card stays in the hand.
        EXPECT_EQ(caster.hand.empty(), isPlayed);
        // The new status takes the place of the old one, so there is one in either case.
        EXPECT_EQ(target.statuses, std::vector{isPlayed ? after : before});
        if (!isPlayed)
            continue;
        // Clients take off the one that they know, and put the new one on.
        std::vector<std::pair<Act, int>> told;
        for (const sandbox::Action& action : battle.events.at(0).targets)
            told.emplace_back(action.act, action.rounds);
        // The old status has to be named with its own rounds, and before the new one.
        EXPECT_EQ(told, (std::vector{std::pair(Act::RemoveBuff, before.rounds), {Act::Buff, after.rounds}}));
    }
}

TEST(Battle, ComputersHushFriendsInNeedAndFoesInLuck) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    using sandbox::Status;
    for (const Side side : {Side::Attackers, Side::Defenders})
        for (const int status : {Status::Encore, Status::Poisoned}) {
            Battle battle(3, 1);
            battle.add({.id = 1, .health = 60}, Side::Attackers);
            battle.add({.id = -1, .health = 60}, Side::Defenders);
            battle.beginTurn(Side::Attackers);
            battle.place({.id = 1, .health = 50}, 99, *battle.players(side)[0], 5, 1).statuses = {
                {.id = status, .rounds = 2, .attack = 1}};
            battle.participants[0].hand = {{5, sandbox::readCard(world, 14010), 0}};
            // Two of the four cases are worth the card: a poisoned friend and an enemy with an
            // encore. In the other two it would help the enemy or harm a friend, so it stays in
            // the hand.
            EXPECT_EQ(playBestCard(battle, battle.participants[0]),
                      (side == Side::Attackers) == (status == Status::Poisoned))
                << static_cast<int>(side) << ' ' << status;
        }
}

TEST(Battle, ThornsDefeatAsABlowDoes) {
    Battle battle(3, 1);
    battle.add({.id = 1, .health = 60}, Side::Attackers);
    battle.add({.id = -1, .health = 60}, Side::Defenders);
    // His 10 hit the one in front, and the splash goes on to the one behind, whose 5 health it
    // uses up. Thorns of 5 then defeat the striker himself.
    const sandbox::Card striker{
        .id = 1, .health = 5, .attack = 10, .abilities = {{.op = "splash", .power = 100}, {.op = "spite", .power = 4}}};
    const sandbox::Card thorny{
        .id = 1, .health = 50, .attack = 1, .abilities = {{.op = "thorns", .power = 5}, {.op = "feast", .power = 3}}};
    const sandbox::Card frail{.id = 1, .health = 5, .abilities = {{.op = "spite", .power = 1}}};
    battle.place(striker, 97, battle.participants[0], 4, 1);
    // This reference is used after another soldier has come and the fight is over, so units may
    // not move in memory while they live.
    const sandbox::Unit& victor = battle.place(thorny, 98, battle.participants[1], 5, 1);
    battle.place(frail, 99, battle.participants[1], 6, 1);
    battle.beginTurn(Side::Attackers);
    battle.fight();
    EXPECT_FALSE(battle.unit(97) || battle.unit(99));
    EXPECT_EQ(victor.attack, 1 + 3) << "it feasts";
    // 50 less the blow of 10, 3 from the feast and less the striker's spite of 4 leaves 39.
    EXPECT_EQ(victor.health, 50 - 10 + 3 - 4) << "and is spited";
    // Makes a test for the last act of the one with this number.
    const auto bears = [](int tid) {
        return [tid](const sandbox::Event& event) {
            return event.by.act == sandbox::Act::AutoSkill && event.by.tid == tid;
        };
    };
    EXPECT_TRUE(std::ranges::any_of(battle.events, bears(99))) << "who fell first spites a striker who still stands";
}

TEST(Battle, GuardsEncourageOneAnother) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    Battle battle(3, 1);
    const sandbox::Card sergeant = sandbox::readCard(world, 2);
    // A guard is a card with its column and row. The first two stand side by side; the third has
    // the same column as the first but is two rows away.
    battle.add({.id = 1, .health = 60, .guards = {{sergeant, 1, 0}, {sergeant, 2, 0}, {sergeant, 1, 2}}},
               Side::Defenders);
    std::vector<int> attacks;
    for (const sandbox::Unit& unit : battle.units)
        if (!unit.isHero())
            attacks.push_back(battle.attackOf(unit) - unit.attack);
    // The first guard gains from the second, who was placed after him, so the order in which they
    // come must not matter. The third has no neighbour and gains nothing.
    EXPECT_EQ(attacks, (std::vector{1, 1, 0}));
}

/// What a client knows of the field from the events alone. Whoever acts or suffers must be there, and alone on his
/// square.
void follow(const std::vector<sandbox::Event>& events, std::map<int, std::pair<int, int>>& field) {
    using sandbox::Act;
    const auto see = [&field](const sandbox::Action& action) {
        // These say nothing about a place on the field, or are about somebody who has none, so
        // they are passed over.
        if (action.tid == 0 || action.kind == sandbox::UnitKind::Pet || action.act == Act::PlaySkill ||
            action.act == Act::UpdateCard)
            return;
        const std::pair square(action.column, action.row);
        // A last act of spite comes from where the soldier fell.
        const bool isNew = action.act == Act::Join || action.act == Act::AutoSkill;
        EXPECT_TRUE(isNew || field.contains(action.tid)) << static_cast<int>(action.act);
        // Nobody else may be known on this square. A last act is excused, as another may have
        // stepped there since.
        for (const auto& [tid, taken] : field)
            EXPECT_FALSE(tid != action.tid && taken == square && action.act != Act::AutoSkill)
                << static_cast<int>(action.act);
        // Somebody who has fallen must not be put back on the field by his last act.
        if (action.act == Act::AutoSkill && !field.contains(action.tid))
            return;
        // Notes where the unit stands now; one that does not stay must not appear again unless it
        // joins.
        if (action.stays)
            field[action.tid] = square;
        else
            field.erase(action.tid);
    };
    for (const sandbox::Event& event : events) {
        // The one who acts is taken before those he acts on, as he may leave a square that one of
        // them needs.
        see(event.by);
        std::ranges::for_each(event.targets, see);
    }
}

TEST(Battle, TellsOnlyOfWhoIsThere) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    for (int stage = 162001; stage <= 162018; ++stage)
        for (const int difficulty : {1, 2, 3}) {
            Battle battle(4, static_cast<unsigned>(stage));
            // Picks the other fighter from the same 18 stages: for stage 162001 at difficulty 1
            // the remainder is 8, which gives 162009.
            battle.add(sandbox::stageFighter(world, 162001 + (stage * 7 + difficulty) % 18, 3), Side::Attackers);
            // Both fighters come from stages, so this one gets an id of its own, and his hero, who
            // has number 1, has to carry the same one. It is done before the second is added, as
            // back() means the last.
            battle.participants.back().id = -2;
            battle.unit(1)->player = -2;
            battle.add(sandbox::stageFighter(world, stage, difficulty), Side::Defenders);
            std::map<int, std::pair<int, int>> field;
            // Whoever stands there from the beginning was not told by an event, so the client's
            // view starts with them.
            for (const sandbox::Unit& hero : battle.units)
                field[hero.tid] = {hero.column, hero.row};
            for (Side side = Side::Attackers; !battle.winner(); side = opposite(side)) {
                battle.beginTurn(side);
                for (sandbox::Participant* const player : battle.players(side))
                    while (playBestCard(battle, *player)) {
                    }
                battle.fight();
                // The events are taken out after each turn, so that none is followed twice.
                follow(std::exchange(battle.events, {}), field);
            }
            // Ends at the first stage that fails and names it; the checks in follow() do not know
            // which one it is.
            if (HasFailure())
                FAIL() << stage << '/' << difficulty;
        }
}

TEST(Battle, CountsWhatThePlayerWears) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    const sandbox::Participant dressed = sandbox::playerFighter(world);
    // Takes off everything in the bag. The state changes in place, so the fighter read before
    // keeps what he wore.
    for (const Value& piece : world.state.get("bag").asArray()->items)
        piece.asDictionary()->set("is_on", 0);
    sandbox::Participant bare = sandbox::playerFighter(world);
    // Without equipment the health is that of the player's state alone.
    EXPECT_EQ(bare.health, world.state.get("player.hp").toInt());
    EXPECT_EQ(dressed.health - bare.health, 42 + 48 + 24) << "helm, armour and wings";
    EXPECT_EQ(dressed.heroCritical - bare.heroCritical, 36 + 4) << "axe and wings";
    EXPECT_TRUE(dressed.wings != 0 && bare.wings == 0);
    EXPECT_EQ(dressed.soldierDefence - bare.soldierDefence, 14 + 4 + 4) << "helm, armour and wings";

    // High enough that the critical blow always comes, and the same number in defence always stops
    // it; no seed can change the result.
    constexpr int certain = 1200;
    for (const bool isDefended : {false, true}) {
        Battle battle(3, 1);
        bare.soldierCritical = certain;
        battle.add(bare, Side::Attackers);
        sandbox::Participant enemy = sandbox::stageFighter(world, 162004, 2);
        enemy.soldierDefence = isDefended ? certain : 0;
        battle.add(enemy, Side::Defenders);
        const sandbox::Card soldier{.id = 17, .health = 50, .attack = 3};
        battle.join(soldier, 100, battle.participants[0], 5, 1);
        battle.join(soldier, 101, battle.participants[1], 6, 1);
        // Joining leaves events as well, and the blow has to be the first one.
        battle.events.clear();
        battle.beginTurn(Side::Attackers);
        battle.fight();
        const sandbox::Action& blow = battle.events.at(0).targets.at(0);
        EXPECT_EQ(blow.isBlocked, isDefended);
        EXPECT_EQ(blow.isCritical, !isDefended);
        // A critical blow doubles the attack of 3 and leaves 44 of 50; a blocked one does no harm
        // at all.
        EXPECT_EQ(blow.health, isDefended ? 50 : 44);
    }
}

TEST(Battle, EndsWhenNobodyIsLeftToDecideIt) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    // With no soldiers on the field, a battle goes on as long as a card is left that could still
    // do something. Whether a cure can depends on the hero being hurt: at 50 of 60 it can, at 60
    // it cannot.
    const struct {
        const char* left;
        int card;
        int health;
        bool isOver;
    } cases[] = {{"a soldier", 17, 60, false},
                 {"a blow for heroes", 11022, 60, false},
                 {"a cure for the hurt", 14045, 50, false},
                 {"a cure for nobody", 14045, 60, true},
                 {"a skill for soldiers", 11001, 60, true}};
    for (const auto& [left, card, health, isOver] : cases) {
        Battle battle(3, 1);
        battle.add({.id = 1, .health = 60, .deck = {sandbox::readCard(world, card)}}, Side::Attackers);
        battle.add({.id = 2, .health = 60}, Side::Defenders);
        battle.unit(battle.participants[0].heroTid)->health = health;
        // With 60 health against 30 the attackers are ahead, so a battle that is over is theirs.
        battle.unit(battle.participants[1].heroTid)->health = 30;
        EXPECT_EQ(battle.winner(), isOver ? std::optional(Side::Attackers) : std::nullopt) << left;
        battle.place({.id = 17, .health = 50, .attack = 3}, 99, battle.participants[1], 5, 1);
        // A soldier can still strike a hero, so even the battles that were over are open again.
        EXPECT_FALSE(battle.winner()) << "somebody stands there";
    }
}

TEST(Battle, LastsAFewRoundsAndIsMostlyWon) {
    sandbox::World world({.application = application, .stateFile = {}, .isNewPlayer = false, .log = nullptr});
    int won = 0;
    int rounds = 0;
    constexpr int battles = 40;
    // The seeds are fixed, so the 40 battles go the same way each time and the limits below cannot
    // fail by chance.
    for (unsigned seed = 1; seed <= battles; ++seed) {
        Battle battle(3, seed);
        battle.add(sandbox::playerFighter(world), Side::Attackers);
        battle.add(sandbox::stageFighter(world, 162004, 2), Side::Defenders);
        for (Side side = Side::Attackers; !battle.winner(); side = opposite(side)) {
            battle.beginTurn(side);
            for (sandbox::Participant* const player : battle.players(side))
                while (playBestCard(battle, *player)) {
                }
            battle.fight();
        }
        won += battle.winner() == Side::Attackers;
        // Two turns make a round, and one that has begun counts in full: 7 turns are 4 rounds.
        rounds += (battle.turn + 1) / 2;
    }
    EXPECT_GE(won, battles * 3 / 4);
    // The limits are for the sum, 160 to 320 rounds; a single battle may be shorter than four
    // rounds or longer than eight.
    EXPECT_GE(rounds, battles * 4);
    EXPECT_LE(rounds, battles * 8);
}

}
