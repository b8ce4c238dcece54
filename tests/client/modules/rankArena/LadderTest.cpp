/*
 * Plays through the window of the ranked arena: the choice between two arenas, the ladder,
 * challenges, buying further challenges and the honour shop. The sandbox holds the server's state
 * and can have an answer replaced, refused, held back or left out, while the tests watch the
 * screen, the models and the messages received. A challenge passes two messages,
 * ATHLETICS_FIGHT_NOTICE and then ATHLETICS_FIGHT, before a battle is awaited, and the tests break
 * that path at each step. FeatureLinks carries the wish where to open, and the static data it
 * shares with DataManager outlives a window, so tests set it before they rely on it.
 */
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/arena/ArenaModule.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/rankArena/RankArenaModule.h"
#include "modules/scene/SceneModule.h"
#include "support/BattleWorld.h"

using namespace game;

namespace {

using sandbox::Fault;
using Opening = FeatureLinks::RankArenaOpening;

/// The window of the ranked arena. The player holds place 150, and has fought three times today.
struct LadderTest : BattleWorld {
    LadderTest()
        : BattleWorld(
              {"guide", "modulesUI2", "modulesUI3", "modulesUI4"},
              {{"arena", &ModuleManager::create<ArenaModule>}, {"CardSet", &ModuleManager::create<CardSetModule>}}) {
        DataManager::isMultiuser = 1;
        ModuleManager::registerModule<SceneModule>();
        ModuleManager::registerModule<CardSetModule>();
    }

    // The wish is written after the module is opened and before time passes, so the window has to
    // take it up during the wait. That also gives the first requests time to be answered.
    void open(Opening opening = Opening::Ladder) {
        arena = ModuleManager::openByClass<RankArenaModule>(false);
        FeatureLinks::current().rankArenaOpening = opening;
        player.wait(0.8);
    }
    RankArenaModel& model() { return *static_cast<RankArenaModel*>(arena->model()); }
    Ref<DefianterInfoVO> row(int index) { return model().defianterInfoCollection()->get(index).as<DefianterInfoVO>(); }
    int ladder(const char* name) { return sandbox.state().get(std::string("ladder.") + name).toInt(); }
    // The battle module alone proves nothing: a battle counts as awaited when something also
    // listens for its "BattleFinish". Gives false when the module does not exist.
    static bool isAwaitingBattle() {
        const Module* const battle = ModuleManager::getModuleByName("battle");
        return battle && battle->hasEventListener("BattleFinish");
    }

    RankArenaModule* arena = nullptr;
};

/// Somebody on the ladder.
Value entry(int id, int place, const std::string& name, int topFlag = 0) {
    return Value::dictionary({{"userid", id},
                              {"order_num", place},
                              {"nickname", name},
                              {"career_id", 51 + id % 4},
                              {"battle_num", 9000 - place},
                              {"win_rate", 50},
                              {"score", 500 - place},
                              {"top_flag", topFlag}});
}

// Place 87 with 3 of 10 challenges used, which the window shows as 7/10. The honour alone varies
// between calls.
Value standing(int honour) {
    return Value::dictionary({{"order_num", 87},
                              {"score", 413},
                              {"cur_fight_count", 3},
                              {"max_fight_count", 10},
                              {"sum_score", honour},
                              {"buy_gold", 20},
                              {"battlefield", 12}});
}

TEST_F(LadderTest, ShowsThePlayerAmongTheOthers) {
    const Value best =
        Value::array({entry(1, 1, "Marigold", 1), entry(2, 2, "Wolfgang the Unforgettable", 1), entry(3, 3, "Pim", 1)});
    // The places come unsorted, 70, 87, 75, 80, 84, and the player's own entry carries his real
    // user id, so the test shows both that the list is sorted and that he is recognised.
    const Value others =
        Value::array({entry(4, 70, "Hollyhock"), entry(DataManager::userData->id, 87, "Marlow"), entry(5, 75, "Quill"),
                      entry(6, 80, "WWWWWWWWWWWWWWWWWWWW"), entry(7, 84, "Sorrel")});
    sandbox.answer(
        RankArenaCmd::LOAD_DEFIANT,
        Value::dictionary({{"athleticsVO", standing(12345)}, {"topInfoVO", best}, {"defianterInfoVO", others}}));
    open();
    player.savePicture("ranked-ladder");
    for (const char* text : {"87", "7/10", "12", "12.345k", "Honor Points received per 10 min:413"})
        EXPECT_TRUE(player.sees(text)) << text;
    std::string places;
    std::string counts;
    // Reading past the end must give an empty reference, which ends the loop. The two lists are
    // joined by a row with place 0, and count starts again there: 0 1 2 for the best, 0 for the
    // row between, then 1 to 5 for places 70 to 87.
    for (int i = 0; row(i); ++i) {
        places += std::to_string(row(i)->order_num) + ' ';
        counts += std::to_string(row(i)->count);
    }
    EXPECT_EQ(places, "1 2 3 0 70 75 80 84 87 ");
    EXPECT_EQ(counts, "012012345");
    const std::vector<std::string> texts = player.texts();
    // The second list has five people and one of them is the player, which leaves four buttons.
    EXPECT_EQ(std::ranges::count(texts, "Challenge"), 4) << "nobody challenges himself";

    sandbox.forgetReceived();
    player.swipe({400, 300}, {400, 600});
    player.wait(1);
    player.savePicture("ranked-best");
    EXPECT_TRUE(player.sees("Marigold"));

    // Whatever goes wrong, the player keeps what he has seen.
    for (const Fault fault : {Fault::Refuse, Fault::Status, Fault::Silent}) {
        sandbox.misbehave(RankArenaCmd::LOAD_DEFIANT, fault);
        // The request goes straight to the model, so the window stays open and its nine rows can
        // be compared before and after the fault.
        model().request("openRankArena");
        player.wait(fault == Fault::Silent ? 21 : 1);
        EXPECT_EQ(model().defianterInfoCollection()->length(), 9);
    }
    // The standing leaves out cur_fight_count and allows no challenges, and the best are missing
    // altogether. The window must show 0/0 instead of failing on the gaps.
    const Value resting = Value::dictionary({{"order_num", 86}, {"max_fight_count", 0}});
    sandbox.answer(RankArenaCmd::LOAD_DEFIANT,
                   Value::dictionary({{"athleticsVO", resting}, {"defianterInfoVO", others}}));
    model().request("openRankArena");
    player.wait(0.8);
    EXPECT_TRUE(player.sees("0/0")) << "a day without challenges";
    // A good answer that names nobody does empty the list, unlike the faults above. Honour below a
    // thousand is still written in thousands, so 500 becomes 0.5k.
    sandbox.answer(RankArenaCmd::LOAD_DEFIANT, Value::dictionary({{"athleticsVO", standing(500)}}));
    model().request("openRankArena");
    player.wait(0.8);
    EXPECT_TRUE(model().defianterInfoCollection()->isEmpty());
    EXPECT_TRUE(player.sees("0.5k"));
}

TEST_F(LadderTest, OpensWhereTheCallerWants) {
    // The two flags say where the player should end up: on the ladder, or in the window of the
    // encounter arena. With both false he stays at the choice.
    struct Case {
        Opening opening;
        int isMultiuser;
        bool isLadder;
        bool isEncounter;
    };
    // In the last case the player asks for rewards with isMultiuser at 0. He lands in the
    // encounter arena without a ladder request, one MAKE_ARENA_ROOM is sent, isArenaOpeningRewards
    // is set, and the wish falls back to Choice.
    for (const Case& way : {Case{Opening::Choice, 1, false, false}, Case{Opening::Ladder, 1, true, false},
                            Case{Opening::Encounter, 1, false, true}, Case{Opening::Rewards, 0, false, true}}) {
        // Static data and the message record survive from one round to the next, so they are reset
        // before the window opens.
        ModuleManager::closeAllModule();
        FeatureLinks::current().isArenaOpeningRewards = false;
        DataManager::isMultiuser = way.isMultiuser;
        sandbox.forgetReceived();
        std::vector<Value> rooms;
        // The listener has to be in place before open(), during which the event may already be
        // sent.
        ModuleManager::registerModule("arena")->addEventListener(
            ModuleEvents::MAKE_ARENA_ROOM, EventCallback([&rooms](const Value& room) { rooms.push_back(room); }));
        // A level that is too low bars the button, not the other ways in.
        sandbox.answer(ArenaCmd::ARENA_NORMAL_ENTER, Value::dictionary({{"result", 0}, {"level", 25}}));
        open(way.opening);
        EXPECT_EQ(asked(RankArenaCmd::LOAD_DEFIANT), way.isLadder ? 1u : 0u);
        EXPECT_EQ(asked(RankArenaCmd::ATHLETICS_OPEN_SHOP), way.isLadder ? 1u : 0u);
        EXPECT_EQ(ModuleManager::showingFullWindow() == ModuleManager::getViewByName("arena"), way.isEncounter);
        EXPECT_EQ(rooms.size(), way.isMultiuser == 0 ? 1u : 0u);
        EXPECT_EQ(FeatureLinks::current().isArenaOpeningRewards, way.opening == Opening::Rewards);
        // Being led on to the encounter arena uses up the wish, so the next visit starts at the
        // choice. A wish for the choice or the ladder is kept.
        const Opening next = way.isEncounter ? Opening::Choice : way.opening;
        EXPECT_EQ(FeatureLinks::current().rankArenaOpening, next) << "whoever has left comes back by the door";
        // The listener holds a reference to this round's rooms, which are destroyed at the end of
        // the round, so it must be removed first.
        ModuleManager::getModuleByName("arena")->removeEventListeners(ModuleEvents::MAKE_ARENA_ROOM);
    }
}

TEST_F(LadderTest, TheEncounterArenaHasItsHours) {
    // The level bars the way here, and a cold_time of 2 seconds is sent along. The wait outlasts
    // it, yet no second question may follow.
    sandbox.answer(ArenaCmd::ARENA_NORMAL_ENTER, Value::dictionary({{"result", 0}, {"level", 25}, {"cold_time", 2}}));
    open(Opening::Choice);
    player.savePicture("ranked-choice");
    player.tap("Opens at lvl.25");
    player.wait(3);
    EXPECT_EQ(asked(ArenaCmd::ARENA_NORMAL_ENTER), 1u) << "the level does not change by waiting";
    EXPECT_EQ(ModuleManager::showingFullWindow(), arena->view());

    ModuleManager::closeAllModule();
    sandbox.forgetReceived();
    sandbox.answer(ArenaCmd::ARENA_NORMAL_ENTER, Value::dictionary({{"result", 1}, {"cold_time", 3}}));
    open(Opening::Choice);
    // Replaced after the first answer was taken, so the question asked when the 3 seconds are over
    // hears of a cold_time of 0. That makes two questions, and a third would mean that 0 starts
    // another countdown.
    sandbox.answer(ArenaCmd::ARENA_NORMAL_ENTER, Value::dictionary({{"result", 1}, {"cold_time", 0}}));
    player.wait(4);
    EXPECT_EQ(asked(ArenaCmd::ARENA_NORMAL_ENTER), 2u);
    player.wait(3);
    EXPECT_EQ(asked(ArenaCmd::ARENA_NORMAL_ENTER), 2u) << "without an hour there is nothing to wait for";
    player.tap("enterArena");
    player.wait(0.5);
    EXPECT_EQ(ModuleManager::showingFullWindow(), ModuleManager::getViewByName("arena"));
}

TEST_F(LadderTest, OnlyTheHourLeadsFromTheLadderBackToTheChoice) {
    sandbox.answer(ArenaCmd::ARENA_NORMAL_ENTER, Value::dictionary({{"result", 1}, {"cold_time", 3}}));
    // The answer is held back until release(). In between the player moves on to the ladder, so it
    // arrives when the choice is no longer shown.
    sandbox.misbehave(ArenaCmd::ARENA_NORMAL_ENTER, Fault::Late);
    open(Opening::Choice);
    player.wait(21);
    player.tap("enterRankArena");
    player.wait(0.5);
    sandbox.release();
    player.wait(1);
    EXPECT_TRUE(player.sees("Challenge")) << "a late answer changes nothing";
    // The 3 seconds are counted from the late answer. One second after it the ladder still stands;
    // after three more the time is over and the choice is back.
    player.wait(3);
    EXPECT_FALSE(player.sees("Challenge"));
    EXPECT_TRUE(player.sees("Enter"));
}

TEST_F(LadderTest, AChallengeIsFoughtToItsEnd) {
    open();
    // Relies on the player's own row being the last, so that the one before it is the lowest
    // opponent. The fight must name the same user.
    const int weakest = row(model().defianterInfoCollection()->length() - 2)->userid;
    player.tap("Challenge");
    ASSERT_NO_FATAL_FAILURE(waitForFight());
    EXPECT_EQ(asked(RankArenaCmd::ATHLETICS_FIGHT_NOTICE), 1u);
    EXPECT_EQ(last(RankArenaCmd::ATHLETICS_FIGHT)["defense_userid"].toInt(), weakest);
    player.tap("manualOrAuto");
    // Cleared during the battle, so the one LOAD_DEFIANT counted below is the reload that follows
    // it. The shop's data is not fetched again.
    sandbox.forgetReceived();
    ASSERT_TRUE(player.waitFor("Reward", 300));
    player.wait(1);
    player.savePicture("ranked-won");
    player.tap("OK");
    player.wait(1);
    player.savePicture("ranked-after");
    // Three of ten were used before, which left seven; this fight leaves six.
    EXPECT_TRUE(player.sees("6/10"));
    EXPECT_EQ(asked(RankArenaCmd::LOAD_DEFIANT), 1u);
    EXPECT_TRUE(sandbox.received(RankArenaCmd::ATHLETICS_OPEN_SHOP).empty());
}

TEST_F(LadderTest, AChallengeMayEndWithoutABattle) {
    open();
    const Value warning = sandbox::head(0, "Are you sure?");
    // Starts from an empty record, so that what is read afterwards belongs to this challenge
    // alone.
    const auto challenge = [this] {
        sandbox.forgetReceived();
        player.tap("Challenge");
        player.wait(0.5);
    };
    // A notice with head 0 and a text puts a question to the player. Until he says OK, neither a
    // fight may be sent nor a battle awaited.
    sandbox.answer(RankArenaCmd::ATHLETICS_FIGHT_NOTICE, warning);
    challenge();
    player.savePicture("ranked-question");
    EXPECT_FALSE(isAwaitingBattle()) << "nothing begins before he insists";
    player.tap("Cancel");
    player.wait(0.5);
    EXPECT_FALSE(isAwaitingBattle());
    EXPECT_TRUE(sandbox.received(RankArenaCmd::ATHLETICS_FIGHT).empty());

    // A lost line takes all windows away, and the question with them.
    challenge();
    ModuleManager::closeAllModule();
    player.wait(0.3);
    EXPECT_FALSE(player.sees("Are you sure?"));
    EXPECT_FALSE(isAwaitingBattle());
    open();

    // The player insists, but the server does not let him.
    sandbox.state().set("ladder.used", 10);
    sandbox.forgetReceived();
    // Sent as a view event, since this user need not be in a row on the screen. Both the user and
    // the revenge mark must reach the fight message unchanged, although the question comes
    // between.
    arena->view()->dispatchEventWith("challengeHandler",
                                     Value::dictionary({{"defense_userid", 71166}, {"revenge", 1}}));
    player.wait(0.5);
    player.tap("OK");
    EXPECT_TRUE(player.waitFor("That was enough for one day. Even the ladder wants to lie down.", 1));
    player.wait(0.5);
    EXPECT_FALSE(isAwaitingBattle());
    EXPECT_EQ(asked(RankArenaCmd::LOAD_DEFIANT), 1u);
    EXPECT_TRUE(player.sees("0/10"));
    EXPECT_EQ(last(RankArenaCmd::ATHLETICS_FIGHT)["defense_userid"].toInt(), 71166);
    EXPECT_EQ(last(RankArenaCmd::ATHLETICS_FIGHT)["revenge"].toInt(), 1);
    player.wait(3);

    // From here the notice passes without a question, so that a fault in the fight message itself
    // can be reached too.
    sandbox.answer(RankArenaCmd::ATHLETICS_FIGHT_NOTICE, sandbox::head(2));
    for (const MessageType type : {RankArenaCmd::ATHLETICS_FIGHT_NOTICE, RankArenaCmd::ATHLETICS_FIGHT})
        for (const Fault fault : {Fault::Status, Fault::Silent}) {
            sandbox.misbehave(type, fault);
            challenge();
            player.wait(fault == Fault::Silent ? 21 : 0.5);
            EXPECT_FALSE(isAwaitingBattle()) << type;
            EXPECT_TRUE(player.sees("Challenge"));
        }

    // With challenges left again, an empty deck is what stops the fight. The player is taken to
    // the deck editor, the ranked arena is no longer the full window, and the ladder is not loaded
    // anew.
    sandbox.state().set("ladder.used", 0);
    sandbox.state().find("decks.list", "kid", 1)->set("kit_card", Value::array());
    challenge();
    player.wait(0.5);
    EXPECT_EQ(ModuleManager::showingWindow(), ModuleManager::getViewByName("CardSet"));
    EXPECT_EQ(ModuleManager::showingFullWindow(), nullptr);
    EXPECT_EQ(asked(RankArenaCmd::LOAD_DEFIANT), 0u);
}

TEST_F(LadderTest, ALateAnswerStillLeadsToABattle) {
    open();
    sandbox.answer(RankArenaCmd::ATHLETICS_FIGHT_NOTICE, sandbox::head(2));
    sandbox.answer(RankArenaCmd::ATHLETICS_FIGHT, sandbox::head(1));
    // A message is held back beyond the 21 seconds, by which time nothing is awaited any more, and
    // its release must still lead to a battle. The second round begins while the first still
    // awaits one, so that wait has to lapse as well before the check for false.
    for (const MessageType type : {RankArenaCmd::ATHLETICS_FIGHT_NOTICE, RankArenaCmd::ATHLETICS_FIGHT}) {
        sandbox.misbehave(type, Fault::Late);
        player.tap("Challenge");
        player.wait(21);
        EXPECT_FALSE(isAwaitingBattle());
        sandbox.release();
        player.wait(0.5);
        EXPECT_TRUE(isAwaitingBattle()) << type;
    }

    // Who has left fights nobody.
    sandbox.misbehave(RankArenaCmd::ATHLETICS_FIGHT_NOTICE, Fault::Late);
    player.tap("Challenge");
    player.wait(21);
    ModuleManager::closeAllModule();
    // Cleared before the release, so a fight message found below could only come from the late
    // notice.
    sandbox.forgetReceived();
    sandbox.release();
    player.wait(0.5);
    EXPECT_TRUE(sandbox.received(RankArenaCmd::ATHLETICS_FIGHT).empty());
}

TEST_F(LadderTest, MoreChallengesCanBeBought) {
    // The refusal is spent on opening the window. The request after it succeeds and brings the
    // price, and with it the button.
    sandbox.misbehave(RankArenaCmd::LOAD_DEFIANT, Fault::Refuse);
    open();
    EXPECT_FALSE(player.sees("buyChallenge")) << "nobody knows the price yet";
    model().request("openRankArena");
    player.wait(3);
    const int garnets = DataManager::userData->gold;
    // Opens the offer, checks the price it names and presses the given button. The price is the
    // one expected before this purchase: 20 for the first, 30 after it.
    const auto buy = [this](const char* price, const char* answer) {
        player.tap("buyChallenge");
        player.wait(0.3);
        EXPECT_TRUE(player.sees(price));
        player.savePicture("ranked-buy");
        player.tap(answer);
        player.wait(0.5);
    };
    buy("20", "Exit");
    EXPECT_TRUE(player.sees("7/10"));
    buy("20", "Buy");
    EXPECT_TRUE(player.sees("8/10"));
    EXPECT_EQ(DataManager::userData->gold, garnets - 20);
    // A head of 0 with a text and nothing else is a refusal, so the count stays at 8/10 and the
    // price at 30.
    sandbox.answer(RankArenaCmd::ATHLETICS_BUY_VIP_NUM, Value::dictionary({{"actionResult", sandbox::head(0, "No.")}}));
    buy("30", "Buy");
    EXPECT_TRUE(player.sees("No."));
    EXPECT_TRUE(player.sees("8/10"));
    player.wait(3);
    // The head is 0 as in the refusal before, but cun_num 1 and next_gold 40 come with it. That
    // counts as a sale, and 8/10 becomes 9/10.
    sandbox.answer(RankArenaCmd::ATHLETICS_BUY_VIP_NUM,
                   Value::dictionary({{"actionResult", sandbox::head(0)}, {"cun_num", 1}, {"next_gold", 40}}));
    buy("30", "Buy");
    EXPECT_TRUE(player.sees("9/10")) << "the number tells it, too";
}

TEST_F(LadderTest, TheNextChallengeIsForSaleOnceItsPriceIsKnown) {
    open();
    // While the answer is held back the next price is unknown, so the button is gone. It returns
    // with the release.
    sandbox.misbehave(RankArenaCmd::ATHLETICS_BUY_VIP_NUM, Fault::Late);
    player.tap("buyChallenge");
    player.wait(0.3);
    player.tap("Buy");
    player.wait(0.3);
    EXPECT_FALSE(player.sees("buyChallenge"));
    sandbox.release();
    player.wait(0.3);
    EXPECT_TRUE(player.sees("buyChallenge"));
}

TEST_F(LadderTest, TheShopTakesHonour) {
    open();
    player.tap("openRankArenaShop");
    player.wait(1);
    player.savePicture("ranked-shop");
    // The honour of 1.2k buys eight pieces at 150 with "Max", since 8 times 150 is 1200. That
    // leaves 0k on the screen and 0 on the server.
    EXPECT_TRUE(player.sees("1.2k"));
    player.tap("150");
    player.wait(0.3);
    player.tap("Max");
    player.wait(0.3);
    player.savePicture("ranked-shop-count");
    player.tap("OK");
    player.wait(1);
    EXPECT_TRUE(player.sees("Honorably acquired."));
    EXPECT_FALSE(player.sees("Quantity:"));
    EXPECT_TRUE(player.sees("0k"));
    EXPECT_EQ(sandbox.state().get("player.sum_score").toInt(), 0);
    player.wait(3);
    player.tap("close");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("Challenge"));

    // Who leaves from the shop begins at the door again.
    player.tap("openRankArenaShop");
    player.wait(0.3);
    ModuleManager::closeAllModule();
    open(Opening::Choice);
    EXPECT_FALSE(player.sees("Spend Honor to buy items"));
    EXPECT_FALSE(player.sees("Challenge"));
    EXPECT_TRUE(player.sees("Enter"));
}

}
