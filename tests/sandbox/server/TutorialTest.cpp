/*
 * Plays a new player through the prologue, the first stages and the chapters of the guide, and
 * checks that he has what each of them needs. A battle starts with enter() or fight(), goes on
 * with play() and may be cut short with wins(). All of these read the newest report through
 * news(), which turns messages into short words and keeps the player's hand up to date, so a
 * battle must have begun before a card can be played. The building chapters at the end use a world
 * of their own, with a player who has finished the tutorial.
 */
#include "engine/formats/Json.h"
#include "sandbox/Home.h"
#include "sandbox/battle/Match.h"
#include "support/PrintedTypes.h"

#include <gtest/gtest.h>

using namespace engine;
using namespace game;
using sandbox::Act;

namespace {

/// A new player who does what the guide shows him.
struct TutorialTest : testing::Test {
    Value ask(MessageType type, const std::string& request = "{}") { return world.answer(type, json::parse(request)); }
    /// Enters the battle that the message begins, and tells how it goes until the player is asked for something.
    std::string enter(MessageType type, const std::string& request = "{}") {
        // A new battle has a new report, so reading starts at its first message again.
        _told = 0;
        const Value reply = ask(type, request);
        // Some replies carry the result at the top, others inside "actionResult"; both kinds can
        // begin a battle.
        const Value& head = reply["actionResult"].isNull() ? reply : reply["actionResult"];
        EXPECT_EQ(head["result"].toInt(), 1) << head["msg"].text();
        ask(BattleCmd::LOAD_END);
        return news();
    }
    std::string fight(int stage) {
        return enter(MapCmd::FIGHT_NPC, R"({"type_army": 1, "hero_order_id": )" + std::to_string(stage) + "}");
    }
    /// Plays the first card of the hand, and tells what comes of it.
    std::string play(int row, int column) {
        // A copy, because news() takes the card out of _hand while it is still in use here.
        const Value card = _hand[0];
        EXPECT_EQ(card["round"].toInt(), 0);
        // The battle takes the column first, while this method and the news name the row first. An
        // empty text means that the move was accepted.
        EXPECT_EQ(world.battle->play(card["tid"].toInt(), column, row), "");
        const std::string news = this->news();
        EXPECT_TRUE(news.starts_with("Join " + std::to_string(row) + ',' + std::to_string(column))) << news;
        return news;
    }
    // Lets the battle run to its end without further moves by the player. The blank in "won "
    // belongs to the word, as every word of the news ends in one.
    bool wins() {
        world.battle->decide();
        return news().ends_with("won ");
    }

    sandbox::World world{{.application = sandbox::home().parent_path(), .isNewPlayer = true}};

protected:
    /// The hand as last told.
    Value _hand;

private:
    /// In the words for which the guide listens.
    std::string news() {
        std::string news;
        // Goes on where the last call stopped, so each message is told once and the text holds
        // only what is new.
        for (const auto& messages = world.reports.back().messages; _told < messages.size(); ++_told) {
            const auto& [type, message] = messages[_told];
            // A BATTLE_LIST keeps its events one level deeper, since its own "list" tells whose
            // turn it is.
            const Value& events = type == BattlePushCmd::BATTLE_LIST ? message["battle"]["list"] : message["list"];
            for (std::size_t i = 0; type != BattlePushCmd::BATTLE_INIT && i < events.size(); ++i)
                news += wordFor(events[i]["ak_list"][0]);
            // A turn begins: the side is named and the hand is replaced by the one in the message.
            // When the news ends in "own ", the hand is therefore the player's.
            if (type == BattlePushCmd::BATTLE_LIST && message["list"].size() > 0) {
                news += message["list"][0]["side"].toInt() == 1 ? "own " : "other ";
                _hand = message["list"][0]["ready_list"];
            }
            // No new hand is sent between two cards of the same turn, so the played one is removed
            // here; otherwise play() would take it again as the first. A tid that is not in the
            // hand changes nothing.
            if (type == BattlePushCmd::BATTLE_ACTION && !events[0].isAbsent())
                dropFromHand(events[0]["ak_list"][0]["tid"]);
            if (type == BattlePushCmd::BATTLE_FINISH)
                news += message["win_side"].toInt() == 1 ? "won " : "lost ";
        }
        return news;
    }
    static std::string wordFor(const Value& action) {
        switch (static_cast<Act>(action["action"].toInt())) {
        case Act::Join:
            // pos_y is the row and pos_x the column, so a unit in row 0 and column 3 gives "Join
            // 0,3 ".
            return "Join " + action["pos_y"].toText() + ',' + action["pos_x"].toText() + ' ';
        case Act::Walk:
        case Act::Fly:
            return "walk ";
        case Act::Attack:
            return "hit ";
        default:
            // Other actions add no word, so the tests can compare whole texts without naming them.
            return {};
        }
    }
    // Builds a new array from the cards that stay; a hand that was never told is no array and is
    // left alone.
    void dropFromHand(const Value& tid) {
        if (const Array* const hand = _hand.asArray()) {
            std::vector<Value> left = hand->items;
            std::erase_if(left, [&](const Value& card) { return card["tid"] == tid; });
            _hand = Value::array(std::move(left));
        }
    }

    // How many messages of the newest report news() has told already.
    std::size_t _told = 0;
};

TEST_F(TutorialTest, ThePrologueLeavesEverySquareThatTheGuideTakes) {
    for (int i = 0; i < 20; ++i) {
        // Each battle rolls other dice.
        EXPECT_TRUE(enter(BattleCmd::GUIDE_BATTLE).ends_with("own "));
        // These three cards go down in one turn. Only the first pair names its type, and the
        // others take theirs from it.
        for (const auto& [row, column] : {std::pair(0, 3), {1, 3}, {0, 1}})
            play(row, column);
        EXPECT_TRUE(play(1, 1).ends_with("own "));
        EXPECT_TRUE(play(0, 6).ends_with("own "));
        // Square 1,3 was taken in the first turn too, so this move works only if it has become
        // free in the meantime.
        EXPECT_TRUE(play(1, 3).ends_with("won "));
    }
    EXPECT_EQ(world.state.number("player.silver"), 1000) << "it is only a story";
}

TEST_F(TutorialTest, TheFirstFightShowsAWalkAndTwoHits) {
    EXPECT_EQ(fight(162001), "own ");
    // The whole battle in words, each turn opening with its side. Comparing all of it means that
    // one more or one missing walk, hit or turn fails the test.
    EXPECT_EQ(play(0, 3), "Join 0,3 walk hit other hit own walk hit other own walk hit won ");
}

TEST_F(TutorialTest, EveryStageCanBeWonWithWhatANewPlayerHas) {
    fight(162001);
    play(0, 3);
    std::map<int, int> victories;
    constexpr int fights = 40;
    for (int i = 0; i < fights; ++i) {
        // Set again before each fight, so that earlier ones cannot use up what the next one needs.
        world.state.set("player.order", 200);
        fight(162002);
        play(1, 2);
        // The card that comes to the front after the first move must be this one, as the guide
        // speaks about a certain card.
        EXPECT_EQ(_hand[0]["id"].toInt(), 16002);
        play(1, 3);
        victories[162002] += wins();
    }
    // Changed between the two stages, so 162003 and those after it are fought with these cards.
    ask(CardSetCmd::ADD_CARD_TO_KIT, R"({"kid": 1, "str": "1,3|17,3|71,1|16002,1"})");
    for (int i = 0; i < fights; ++i) {
        world.state.set("player.order", 200);
        fight(162003);
        play(0, 3);
        play(1, 3);
        victories[162003] += wins();
    }
    // Here no card is played by hand; the battle is decided straight from its opening.
    for (const int stage : {162004, 162005, 162006})
        for (int i = 0; i < fights; ++i) {
            world.state.set("player.order", 200);
            fight(stage);
            victories[stage] += wins();
        }
    // 40 * 9 / 10 is 36, so up to four defeats by bad dice are allowed for each stage. Multiplying
    // first matters, as 9 / 10 alone would be 0 in whole numbers. A stage without a victory still
    // has its entry with 0 and is checked too.
    for (const auto& [stage, count] : victories)
        EXPECT_GE(count, fights * 9 / 10) << stage;
}

TEST_F(TutorialTest, TheFifthStageBringsTheHelpThatIsSpokenOf) {
    // Marks the four stages before it as beaten without fighting them.
    for (int stage = 162001; stage < 162005; ++stage)
        world.state.list("campaign.beaten").push_back(Value::dictionary({{"stage", stage}, {"level", 1}}));
    fight(162005);
    // The first message of the report shows the field before any move; the second user in it is
    // the helper.
    const Value opening = world.reports.back().messages.front().value;
    ASSERT_EQ(opening["ak_user"].size(), 2u);
    EXPECT_EQ(opening["ak_user"][1]["name"].text(), "Elvish Warrior");
    EXPECT_GE(opening["battle_vo"]["list"][0]["ak_list"].size(), 3u + 3u) << "there are more of them";
    EXPECT_EQ(_hand.size(), 6u) << "only its field is prepared";
}

/// A chapter that ends in a battle is over when that is won.
TEST_F(TutorialTest, TheTutorialResumesAtTheFirstChapterThatIsNotDone) {
    // The step that the client reports, the last stage won, and the step at which the tutorial
    // goes on. Step 10015 shows why both are needed: without a victory chapter 11000 is repeated,
    // but once 162001 is beaten it goes on at 12000.
    struct Case {
        int reported;
        int lastStage;
        int resumed;
    };
    const Case cases[] = {
        {10010, 0, 10000},      {10011, 0, 11000},      {10015, 0, 11000},      {10015, 162001, 12000},
        {10024, 162001, 12000}, {10024, 162002, 13000}, {10027, 162002, 14000}, {10036, 162002, 14000},
        {10036, 162003, 15000}, {10044, 162003, 16000}, {10044, 162004, 17000}, {10045, 162004, 18000},
        {10050, 162004, 18000}, {10052, 162005, 19000}, {10053, 162005, 20000}, {10061, 162005, 20000}};
    for (const auto& [reported, lastStage, resumed] : cases) {
        // Replaces the list, so victories of earlier rows do not count; 0 is no stage and stands
        // for none won.
        world.state.list("campaign.beaten") = {Value::dictionary({{"stage", lastStage}, {"level", 1}})};
        ask(LoginCmd::SET_USER_STEP, R"({"step_id": )" + std::to_string(reported) + "}");
        EXPECT_EQ(world.state.number("player.new_step_point"), resumed) << reported << " after " << lastStage;
        EXPECT_TRUE(world.isInTutorial());
    }
    // One step after the last row of the table: 10061 still resumes at 20000, while 10062 ends the
    // tutorial.
    ask(LoginCmd::SET_USER_STEP, R"({"step_id": 10062})");
    EXPECT_FALSE(world.isInTutorial());
}

TEST_F(TutorialTest, ANewPlayerBeginsWithNothingDone) {
    struct Case {
        MessageType message;
        // A path into the reply, with dots between the names and numbers for places in a list:
        // "reward.0.status" is the status of the first reward.
        const char* shown;
        int value;
    };
    constexpr Case cases[] = {{LoginRawardCmd::LOGIN_AWARD_INFO, "curDay", 1},
                              {OperatingActivitiesCmd::GET_OPEN_AC, "pay_gold", 0},
                              {OperatingActivitiesCmd::GET_OPEN_AC, "reward.0.status", 0},
                              {TowerCmd::OPEN_BABELTOWER, "babelTowerInfoVO.current_floor", 1},
                              {TowerCmd::OPEN_BABELTOWER, "babelTowerInfoVO.btc_money", 0},
                              {MotorcadeCmd::OPEN_TRADE, "trade_score", 0},
                              {GoddessRockCmd::OPEN_GODDESS_ROCK, "nvShenAwardListVO.0.num", 0},
                              {GoddessRockCmd::CHECK_ORDER, "nvShenOurOrderVO.total_gold", 0},
                              {LevyActivityCmd::OPEN_COLL_COUNT, "userdata.col_pro", 0},
                              {ExploreCmd::OPEN_DISCOVERY, "distime", 0},
                              {MidasTouchCmd::OPEN_MIDAS_TOUCH, "midasTouchVO.gold", 0},
                              {AdventureCmd::SEE_LOVE_LETTER_GIRL, "loveLetterInfoVO.letter", 0},
                              {AstrologyCmd::OPEN_DIVINE_LIST, "pieceInfoVO.piece1", 0}};
    for (const Case& one : cases)
        EXPECT_EQ(sandbox::valueAt(ask(one.message), one.shown), Value(one.value)) << one.message << ' ' << one.shown;
    // Checked after all the screens were opened, so opening one must not pay anything out either.
    EXPECT_EQ(world.state.number("player.silver"), 1000) << "nobody pays for tokens that he never had";
    EXPECT_EQ(world.state.number("sky_city.beaten"), 0);
}

/// What the chapters of the tutorial and of the buildings take for granted.
TEST_F(TutorialTest, APlayerOwnsWhatTheGuideUses) {
    // Winning the first stage is what finishes the first task and brings the player to the state
    // in which the guide goes on.
    fight(162001);
    play(0, 3);
    EXPECT_EQ(ask(TaskCmd::OPEN_MAIN_TASK)["mainTaskVO"][0]["task_status"].toInt(), 2)
        << "the first task can be collected";
    EXPECT_EQ(ask(RoleCmd::OPEN_USER_BAG_ITEM)["itemInfoArray"][0]["item_id"].toInt(), 1111001)
        << "the first cell holds equipment";
    // The career begins below 51, so choosing 53 is a real change and must bring the card of that
    // class.
    EXPECT_LT(world.state.number("player.career_id"), 51) << "every class is a change";
    ask(RoleCmd::CHANGE_CAREER, R"({"career_id": 53})");
    EXPECT_TRUE(world.state.find("cards", "cid", 13001)) << "a card of the new class";
}

TEST(BuildingChapters, AreAllReachedWithTwoVictories) {
    // Not the fixture's world, because that one holds a new player who is still in the tutorial.
    sandbox::World world{{.application = sandbox::home().parent_path(), .isGraduate = true, .experience = 3000}};
    const auto ask = [&world](MessageType type, const std::string& request) {
        const Value reply = world.answer(type, json::parse(request));
        // Replies wrap their result under one of two spellings, so both are looked at. A head that
        // a reply does not have is not 0 and passes; only an explicit refusal fails.
        for (const char* head : {"actionResult", "actiontresult"})
            EXPECT_NE(reply[head]["result"], Value(0)) << type << ": " << json::write(reply);
        return reply;
    };
    // Fights the last stage of the tutorial once and returns the level that the player has
    // afterwards.
    const auto win = [&] {
        ask(MapCmd::FIGHT_NPC, R"({"type_army": 1, "hero_order_id": 162006})");
        ask(BattleCmd::LOAD_END, "{}");
        ask(BattleCmd::SHUFFLE_END, "{}");
        world.battle->decide();
        return world.state.number("player.level");
    };
    // The chapter of the luck shop ends without a successor; another level brings the others.
    const int first = win();
    EXPECT_GE(first, 28);
    // The second victory must reach 40 and also raise the level: after 28 it takes 40, but after
    // 41 it takes 42.
    EXPECT_GE(win(), std::max(40, first + 1));

    // The smithy: three stones on the first piece. Alchemy: four copies of the first card, and what is left evolves.
    ask(SmithyCmd::SMITHY_START_STRENGTHEN, R"({"eid": 1, "sid1": 1111057, "sid2": 1111057, "sid3": 1111057})");
    // The pair is the card and the number of copies, so four of card 1 are given up. This comes
    // before the evolution, which needs what the alchemy yields and a copy that is left.
    ask(CardSetCmd::CARD_EXP_DISPEL, R"({"card_str": "1,4"})");
    ask(CardSetCmd::CARD_EVOLUTION, R"({"cid": 1})");
    ask(MotorcadeCmd::BEGIN_TRADE, "{}");
    ask(AstrologyCmd::DIVINE_DEAL, "{}");
    ask(AstrologyCmd::DIVINE_DEAL, "{}");
    // Getting a pet does not call it: pets.on stays 0 until SET_PET_UP names pet 1.
    ask(PetCmd::GET_PET, R"({"type": 1})");
    EXPECT_EQ(world.state.number("pets.on"), 0) << "the guide has the player call his pet";
    ask(PetCmd::SET_PET_UP, R"({"pet_id": 1})");
    EXPECT_EQ(world.state.number("pets.on"), 1);
}

}
