/*
 * Plays the scripted guide against a sandbox server and checks that it comes to its end, also when
 * requests fail or the line is lost on the way. The player's behaviour sits in one base fixture:
 * playUntil() repeats follow() until a condition holds, and follow() reads the current script step
 * and does at most one thing about it. The fixtures built on it differ in the account they start
 * with, and that state has to be in the sandbox before "play" is tapped. One test needs no game
 * and walks through the script's numbers instead.
 */
#include "core/ModuleManager.h"
#include "core/ResourceManager.h"
#include "core/SharedObjects.h"
#include "data/BattleInfoData.h"
#include "data/DataManager.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "modules/battle/BattleModule.h"
#include "modules/newGuide/NewGuideModule.h"
#include "modules/newGuide/chapters/Chapters.h"
#include "platform/PlatformManager.h"
#include "support/PlayedGame.h"
#include "ui/hud/ScrollTip.h"
#include "ui/rewards/RewardListTip.h"
#include "ui/tips/CardTip.h"

#include <set>

using namespace game;

namespace {

/// Plays as the guide says: taps what she frames, drags cards as she shows it, and fights when she lets him. Where
/// nothing is framed or to be read, he waits.
struct GuidedGame : PlayedGame {
    using PlayedGame::PlayedGame;

    // Asks for the model anew at each call. It is static, so the conditions given to playUntil()
    // need no capture.
    static int stepNumber() {
        return static_cast<NewGuideModel*>(ModuleManager::getModelByName("NewGuide"))->guideStep;
    }
    // Both lookups are dereferenced unchecked, so the model has to stand at a step that the script
    // knows. The chapter is found by the number of a step within it, not just by its first.
    static const script::Step& step() { return *script::findChapter(stepNumber())->find(stepNumber()); }

    // Waits up to 600 times 0.1 seconds, a minute, for the module. It returns even if the guide
    // has not come; the test then fails at what it does next.
    void waitForGuide() {
        for (int i = 0; i < 600 && !ModuleManager::getModuleByName("NewGuide"); ++i)
            player->wait(0.1);
        player->wait(0.5);
    }

    // One round of the player's behaviour. The order of the checks is their priority: his own
    // answers, a drag, a tap into the frame, a move in battle, and last the tap that closes or
    // continues. If nothing fits he does nothing, and playUntil() asks again a little later.
    void follow() {
        // Choices of his own: a class, and what to say in the store.
        const char* const answer = stepNumber() == 17003 ? "role_comfirmChangeCareer" : "comment_cancel";
        if (player->sees(text(answer)))
            return player->tap(text(answer));
        // He pays for no class.
        if (stepNumber() == 17006)
            return player->sees(text("cancel")) ? player->tap(text("cancel")) : player->pressBack();
        const script::Step& now = step();
        // The script may name no place at all, and a named one may not be on the screen yet. Both
        // are checked before its area is used.
        const bool isFramed = now.frame.place && now.frame.place().isThere();
        // A slide that comes with text is not dragged yet: it falls through to the tap into the
        // frame below.
        if (isFramed && now.slide && !now.says.text)
            return drag(now.slide());
        if (isFramed) {
            const Point target = now.frame.place().area().center();
            return player->tapAt(target.x, target.y);
        }
        // Without a frame he fights freely, but just where the step leaves him all touches.
        if (now.touches == script::Touches::All && BattleInfoData::current().isInBattle)
            return fight();
        // Two texts ask for a tap, and a list of rewards or a unit's tip on the stage is tapped
        // away as well. The point lies near the left edge.
        const bool isToldToTap = player->sees(text("guide-jixu")) || player->sees(text("guide-close-tip"));
        const auto* const card = SharedObjects::find<CardTip>();
        if (isToldToTap || RewardListTip::shown() || (card && card->isOnStage()))
            player->tapAt(5, 300);
    }

    // tapAt() takes stage coordinates, so the button's bounds are converted to the stage first.
    void tapOn(const CustomButton& button) {
        const Point middle = button.boundsIn(button.stage()).center();
        player->tapAt(middle.x, middle.y);
    }

    void drag(const script::Slide& slide) {
        // Shifts both ends alike, from a card's origin onto the card, so the path keeps its
        // direction and length. A slide from (100, 300) to (400, 200) is swiped from (152, 371) to
        // (452, 271).
        constexpr Point middle{52, 71};
        player->swipe({slide.from.x + middle.x, slide.from.y + middle.y},
                      {slide.to.x + middle.x, slide.to.y + middle.y}, 0.5);
    }

    // Does one thing per call: leaves by the finish panel, waits for a locked hand, switches to
    // automatic, plays a card or ends the round. The battle view has to exist, since it is
    // dereferenced unchecked.
    void fight() {
        const auto& battle = *static_cast<BattleView*>(ModuleManager::getViewByName("battle"));
        if (battle.finishPanel())
            return tapOn(*battle.finishPanel()->exitButton());
        if (battle.cardList()->isLock())
            return;
        if (BattleInfoData::current().isOpenMenu) {
            // Tapped just while it is not selected, so that the next rounds do not tap it again.
            if (!battle.buttons()->btnManualOrAuto().isSelected())
                player->tap("manualOrAuto");
            return;
        }
        const BattleFormation& field = *battle.formation();
        // The hand ends at the first index without a card. The Ref keeps the card alive through
        // the drags and waits below, because it is asked again after it may have been played.
        for (std::size_t i = 0; const Ref<BattleCard> card{battle.cardList()->getCardByIndex(i)}; ++i) {
            if (!card->isPlayable())
                continue;
            // Tries up to six places for the card, column 3 with rows 0 and 1 first, then columns
            // 2 and 1, as it is not known beforehand which of them takes it.
            for (const int column : {3, 2, 1})
                for (const int row : {0, 1}) {
                    // Asked before each try: a card off the stage was taken by the last one, and a
                    // locked hand means that the battle is busy.
                    if (!card->isOnStage() || battle.cardList()->isLock())
                        return;
                    drag({{}, card->localToGlobal({0, 0}), field.getDropPos(row, column)});
                    player->wait(0.3);
                }
            return;
        }
        // Reached when no card in the hand is playable; a playable card returns above, whether or
        // not it found a place.
        const CustomButton& end = battle.buttons()->btnEndRound();
        if (end.isEnabled())
            tapOn(end);
    }

    /// False when the guide does not get on.
    bool playUntil(const std::function<bool()>& isReached) {
        int last = 0;
        for (int patience = 0; !isReached(); ++patience) {
            if (std::exchange(last, stepNumber()) != last) {
                log("Step " + std::to_string(last));
                patience = 0;
            }
            // A round waits at least 0.3 seconds, so 600 of them are 180 seconds or more. That
            // leaves time for steps that wait for a battle or an answer.
            if (patience > 600)
                return false;
            follow();
            player->wait(0.3);
        }
        return true;
    }
};

// Comes from the very beginning: a new player has to create a character with "join" before the
// guide appears.
struct TutorialTest : GuidedGame {
    TutorialTest() : GuidedGame({.application = application, .isNewPlayer = true}) {
        player->tap("play");
        // An EXPECT, because ASSERT returns from the function, which a constructor does not allow.
        EXPECT_TRUE(player->waitFor("join"));
        player->wait(0.5);
        player->tap("join");
        waitForGuide();
    }
};

TEST_F(TutorialTest, LeadsFromTheFirstCardToTheEnd) {
    ASSERT_TRUE(playUntil([] { return stepNumber() == 10031; })) << "stuck at " << stepNumber();
    EXPECT_TRUE(player->waitFor(text("guide-talk1020"))) << "the story's second line";
    ASSERT_TRUE(playUntil([] { return stepNumber() == 12019; })) << "stuck at " << stepNumber();
    player->pressBack();
    player->wait(0.2);
    // The step before left the tip of a unit open, and the back key has to close it although the
    // guide is acting.
    EXPECT_FALSE(player->sees(text("guide-close-tip"))) << "the unit's tip is closed";
    // Ends on the client's own flag. The server is asked further down, after a wait in which the
    // news can reach it.
    ASSERT_TRUE(playUntil([] { return DataManager::userData->is_newer != 0; })) << "stuck at " << stepNumber();
    EXPECT_FALSE(FeatureLinks::current().isGuideActing);
    player->wait(0.5);
    EXPECT_EQ(sandbox.state().get("player.is_newer").toInt(), 1);
    EXPECT_EQ(DataManager::userData->career_id, 51) << "the first class that he was offered";
    EXPECT_TRUE(sandbox.state().find("cards", "cid", 11022)) << "and a card of it";
}

TEST_F(TutorialTest, LeadsOnFromTheFirstVictoryByHerself) {
    ASSERT_TRUE(playUntil([] { return stepNumber() == 11024; })) << "stuck at " << stepNumber();
    player->wait(1);
    // Answers take half a second, as they do on the road.
    sandbox.misbehave(sandbox::Fault::Late, 0);
    // This is all that the player does here. From now on just time passes, and the guide has to go
    // on by herself.
    follow();
    // Step 12000 itself is not enough: she must have moved on from it and framed something that is
    // there.
    const auto leadsOn = [] { return stepNumber() > 12000 && step().frame.place && step().frame.place().isThere(); };
    // Lets the held answers go every half second, for five seconds at most. One release would not
    // do, as an answer may lead to another request that is held in turn.
    for (int i = 0; i < 10 && !leadsOn(); ++i) {
        player->wait(0.5);
        sandbox.release();
    }
    EXPECT_TRUE(leadsOn()) << "waits at " << stepNumber();
}

TEST_F(TutorialTest, AnEmptyHandLeavesTheStoryToThePlayer) {
    ASSERT_TRUE(playUntil([] { return stepNumber() == 10009; }));
    // Takes the cards away behind the script's back, so what it wants to show next has nothing to
    // point at.
    static_cast<BattleView*>(ModuleManager::getViewByName("battle"))->cardList()->removeAllCard();
    follow();
    // The next chapter may begin its own battle right away.
    const auto isOver = [] { return stepNumber() >= 11000; };
    for (int i = 0; i < 200 && BattleInfoData::current().isInBattle && !isOver(); ++i) {
        // Called directly and not through follow(), which fights just where the step leaves him
        // all touches.
        fight();
        player->wait(0.3);
    }
    EXPECT_TRUE(playUntil(isOver)) << "stuck at " << stepNumber();
}

// Checks the script as data. Chapters lie a thousand apart, 10000 to 31000, and are named by their
// first step; a `next` of 0 means that no chapter follows.
TEST(GuideScriptTest, EveryWayLeadsToAStep) {
    for (int number = 10000; number <= 31000; number += 1000) {
        const script::Chapter* const chapter = script::findChapter(number);
        ASSERT_NE(chapter, nullptr) << number;
        EXPECT_EQ(chapter->steps.front().number, number);
        EXPECT_TRUE(chapter->next == 0 || script::findChapter(chapter->next)) << number;
        std::set<int> numbers;
        for (const script::Step& step : chapter->steps) {
            EXPECT_TRUE(numbers.insert(step.number).second) << step.number << " is there twice";
            // Integer division drops the last three digits: 16005 / 1000 * 1000 is 16000, the
            // chapter it has to be in.
            EXPECT_EQ(step.number / 1000 * 1000, number) << step.number;
            // A step can be left in three ways: to the next one, to the other one, or by a cue.
            std::vector<int> ways{step.next, step.otherwise};
            for (const script::Cue& cue : step.until)
                ways.push_back(cue.next);
            // Zero and negative numbers name no step and pass. Others must be found in the same
            // chapter, so 16005 may lead to 16006 but not to 17000; the change of chapter is left
            // to the chapter's own `next`.
            for (const int way : ways)
                EXPECT_TRUE(way <= 0 || chapter->find(way)) << step.number << " leads to " << way;
        }
    }
}

/// A player who has just left the tutorial and reaches this level.
struct Opening {
    int level;
    int chapter;
};
// Logs in one level below the one under test, so that the rise in the test is the single new
// thing.
struct OpeningTest : GuidedGame, testing::WithParamInterface<Opening> {
    OpeningTest() : GuidedGame({.application = application, .isGraduate = true}) {
        // What lower levels open is known already.
        sandbox.state().set("player.level", GetParam().level - 1);
        player->tap("play");
        waitForGuide();
    }
};

TEST_P(OpeningTest, ShowsWhatTheLevelHasOpened) {
    // The server's state and the client's data are raised together, so that later answers fit the
    // level the guide reacts to.
    sandbox.state().set("player.level", GetParam().level);
    DataManager::userData->updateValue("level", GetParam().level);
    // What lies open would cover what she shows.
    ModuleManager::openByName("noticeBoard", false);
    ModuleEvents::OPEN_CHAT.send();
    ScrollTip::instance().show();
    const auto isOver = [] { return !FeatureLinks::current().isGuideActing; };
    ASSERT_TRUE(playUntil(isOver)) << "stuck at " << stepNumber();
    // A guide that never began would fulfil isOver at once. The number of the last step proves
    // that the chapter was walked to its end.
    EXPECT_EQ(stepNumber(), script::findChapter(GetParam().chapter)->steps.back().number);
    EXPECT_FALSE(ScrollTip::instance().isOnStage());
}

// One case for each chapter from 21000 to 31000. They do not rise with the levels: 18 opens 26000,
// and 28 opens 25000. The level alone makes up the test's name, so it may appear just once here.
INSTANTIATE_TEST_SUITE_P(Levels, OpeningTest,
                         testing::Values(Opening{8, 21000}, Opening{11, 22000}, Opening{13, 23000}, Opening{14, 24000},
                                         Opening{16, 29000}, Opening{18, 26000}, Opening{28, 25000}, Opening{32, 31000},
                                         Opening{35, 30000}, Opening{37, 28000}, Opening{40, 27000}),
                         [](const auto& test) { return "Level" + std::to_string(test.param.level); });

struct GraduateTest : GuidedGame {
    GraduateTest() : GuidedGame({.application = application, .isGraduate = true}) {
        player->tap("play");
        waitForGuide();
    }
};

TEST_F(GraduateTest, SeesWhatBroughtTheLevelBeforeItIsExplained) {
    RewardListTip::show({}, {.silver = 500});
    DataManager::userData->updateValue("level", 8);
    // The list of rewards is still open. Six seconds go by to show that neither the level's panel
    // nor the lesson comes up over it.
    player->wait(6);
    EXPECT_FALSE(player->sees("levelUpPanel"));
    EXPECT_FALSE(player->sees(text("guide-copy")));
    // Closes the rewards, which makes way for the panel; the second tap closes that and makes way
    // for the lesson.
    player->tapAt(5, 300);
    EXPECT_TRUE(player->waitFor("levelUpPanel", 1));
    EXPECT_FALSE(player->sees(text("guide-copy")));
    player->tapAt(5, 300);
    EXPECT_TRUE(player->waitFor(text("guide-copy"), 2));
}

TEST_F(GraduateTest, DecidesWhatAVictoryAsksBeforeHisLevelIsExplained) {
    const auto draw = [] { ModuleEvents::DRAW_CARDS.send(); };
    const auto share = [] { PlatformManager::sharing().offer("Tell them?", "map", {"Turnip Marches", "a card"}); };
    // The first entry settles the type of the list, so it spells out std::function; the plain
    // lambda of the second converts to it.
    for (const auto& [level, lesson, ask, leave] :
         {std::tuple(8, "guide-copy", std::function<void()>(draw), "close"), {11, "guide-arena", share, "Cancel"}}) {
        // The question is on the screen before the level rises, as after a victory that brings
        // both.
        ask();
        DataManager::userData->updateValue("level", level);
        player->wait(0.7);
        // Answers the news of the level but not the question, so the lesson still has to wait.
        player->tapAt(5, 300);
        player->wait(1);
        EXPECT_FALSE(player->sees(text(lesson)));
        player->tap(leave);
        EXPECT_TRUE(player->waitFor(text(lesson), 2));
        player->wait(0.5);
        // Ends the lesson, so that the second round starts with the guide at rest.
        player->tapAt(5, 300);
        player->wait(0.5);
        EXPECT_FALSE(FeatureLinks::current().isGuideActing);
    }
}

/// A player who has not finished the tutorial.
struct ResumedTest : GuidedGame {
    // Does not tap "play" yet, so a test can still change the sandbox's state or set up a fault
    // before the login.
    ResumedTest() : GuidedGame({.application = application, .isGraduate = true}) {}

    // The account is a graduate's and has its character, so "play" leads straight in. With
    // is_newer at 0 it counts as still in the tutorial, and new_step_point names the chapter to
    // begin with.
    void resumeAt(int chapter) {
        sandbox.state().set("player.is_newer", 0);
        sandbox.state().set("player.new_step_point", chapter);
        player->tap("play");
        waitForGuide();
    }
    void reconnect() {
        ASSERT_TRUE(player->waitFor("Reconnect"));
        // Counted before the tap, so that the loop waits for a further entry and is not content
        // with an earlier one. It gives up after 500 waits of 0.02, ten seconds.
        const std::size_t entries = sandbox.received(LoginCmd::ENTER_GAME).size();
        player->tap("Reconnect");
        // A connection takes real time.
        for (int i = 0; i < 500 && sandbox.received(LoginCmd::ENTER_GAME).size() == entries; ++i)
            player->wait(0.02);
        player->wait(1);
    }
};

TEST_F(ResumedTest, ALessonLeavesTheRoom) {
    sandbox.state().set("player.level", 10);
    player->tap("play");
    waitForGuide();
    ModuleManager::closeAllModule();
    ModuleManager::openByName("copy", false);
    player->wait(1);
    player->tap("Create");
    player->wait(0.5);
    player->tap("OK");
    player->wait(1);
    // Makes sure that there is a room to leave; otherwise the last check would say nothing about
    // the lesson.
    EXPECT_EQ(sandbox.received(CopyCmd::COPY_MAKE_ROOM).size(), 1u);
    DataManager::userData->updateValue("level", 11);
    player->wait(1);
    player->tapAt(5, 300);
    EXPECT_TRUE(player->waitFor(text("guide-arena"), 2));
    EXPECT_EQ(sandbox.received(CopyCmd::COPY_LEFT_ROOM).size(), 1u) << "else others wait there for him";
}

TEST_F(ResumedTest, ARefusedPrologueIsAskedForAgain) {
    sandbox.misbehave(BattleCmd::GUIDE_BATTLE, sandbox::Fault::Refuse);
    // Nothing here calls behave() or taps for a new try, so 10001 is reached only if the guide
    // gets over the refusal and asks again.
    resumeAt(10000);
    EXPECT_TRUE(playUntil([] { return stepNumber() == 10001; })) << "stuck at " << stepNumber();
}

TEST_F(ResumedTest, TheDetailOfARefusedPieceLeavesTheWayOut) {
    // Takes the piece off, so that the lesson has something to put on.
    sandbox.state().set("bag.0.is_on", 0);
    sandbox.misbehave(RoleCmd::SET_UP_ITEM, sandbox::Fault::Refuse);
    resumeAt(15000);
    ASSERT_TRUE(playUntil([] { return stepNumber() == 15005; }));
    // A second tap would put it on without its detail.
    player->wait(1);
    // A single round instead of playUntil(), which could tap twice.
    follow();
    player->wait(1);
    ASSERT_EQ(stepNumber(), 15006);
    ASSERT_TRUE(playUntil([] { return stepNumber() == 15008; }));
    player->savePicture("guide-refused-piece");
    EXPECT_TRUE(playUntil([] { return stepNumber() == 16000; })) << "stuck at " << stepNumber();
}

TEST_F(ResumedTest, AClassThatNobodyHeardOfIsKept) {
    resumeAt(17000);
    ASSERT_TRUE(playUntil([] { return stepNumber() == 17003; }));
    // Close ends the line without the change being made; Cut, further down, makes the change and
    // loses just the answer. That is why the guide stands at 17003 after the one and at 17004
    // after the other.
    sandbox.misbehave(RoleCmd::CHANGE_CAREER, sandbox::Fault::Close);
    follow();
    reconnect();
    ASSERT_TRUE(playUntil([] { return stepNumber() == 17003; })) << "it was not changed, so he chooses again";
    sandbox.misbehave(RoleCmd::CHANGE_CAREER, sandbox::Fault::Cut);
    follow();
    reconnect();
    player->savePicture("guide-class-kept");
    ASSERT_EQ(stepNumber(), 17004);
    EXPECT_TRUE(playUntil([] { return stepNumber() == 18000; })) << "stuck at " << stepNumber();
    // One request for each fault. A third would mean that the guide asked for a change that had
    // already been made.
    EXPECT_EQ(sandbox.received(RoleCmd::CHANGE_CAREER).size(), 2u);
}

TEST_F(ResumedTest, AClassThatNobodyHeardOfIsKeptOverARestart) {
    resumeAt(17000);
    ASSERT_TRUE(playUntil([] { return stepNumber() == 17003; }));
    sandbox.misbehave(RoleCmd::CHANGE_CAREER, sandbox::Fault::Cut);
    follow();
    ASSERT_TRUE(player->waitFor("Reconnect"));
    // Opens the game again where the test above reconnects, so the player comes back through the
    // login screen.
    start();
    player->tap("play");
    waitForGuide();
    player->wait(1);
    player->savePicture("guide-class-restart");
    ASSERT_EQ(stepNumber(), 17004);
    EXPECT_TRUE(playUntil([] { return stepNumber() == 18000; })) << "stuck at " << stepNumber();
}

TEST_F(ResumedTest, TheServerHearsOfTheEndOverANewLine) {
    resumeAt(20000);
    ASSERT_TRUE(playUntil([] { return stepNumber() == 20007; })) << "stuck at " << stepNumber();
    player->wait(0.5);
    sandbox.disconnect();
    reconnect();
    // Client and server have to agree: with is_newer at 0 on the server, the next login would lead
    // back into the tutorial.
    EXPECT_EQ(sandbox.state().get("player.is_newer").toInt(), 1);
    EXPECT_EQ(DataManager::userData->is_newer, 1);
    EXPECT_FALSE(FeatureLinks::current().isGuideActing);
}

/// Something goes wrong at this step, to which the player is just about to come.
struct Trouble {
    // Becomes part of the test's name, so it must be unique and made of letters and digits.
    const char* name;
    int chapter;
    // The test stops at the number before this one, so that has to be a step of the chapter too.
    int step;
    std::function<void(sandbox::Sandbox&)> happen;
    /// The player loses the line as well and gets a new one.
    bool isLineLost = false;
    /// The guide goes on there, without another fight; at 0 a chapter of the tutorial begins anew, and any other is
    /// over.
    int goesOn = 0;
    /// What the game opens for him then. He takes his time, and closes it.
    const char* help = "";
};
/// The server does not begin the fight, and says what is missing.
void refuseFight(sandbox::Sandbox& server, int reason) {
    // In this answer cold_time carries the reason for the refusal and not a time.
    server.answer(MapCmd::FIGHT_NPC,
                  Value::dictionary({{"result", 0}, {"msg", "Not like this."}, {"cold_time", reason}}));
}
struct TroubleTest : GuidedGame, testing::WithParamInterface<Trouble> {
    // Chapters below 21000 belong to the tutorial and resume from new_step_point; the later ones
    // are opened by a level.
    bool isTutorial() const { return GetParam().chapter < 21000; }
    /// What opens this chapter.
    int level() const {
        // Has to agree with the levels that OpeningTest lists. A tutorial chapter takes the
        // default as well, which just gives its account level 17. A new case for a chapter that
        // opens at another level needs an entry here.
        switch (GetParam().chapter) {
        case 23000:
            return 13;
        case 24000:
            return 14;
        case 31000:
            return 32;
        default:
            return 18;
        }
    }

    TroubleTest() : GuidedGame({.application = application, .isGraduate = true}) {
        sandbox.state().set("player.level", level() - 1);
        if (isTutorial()) {
            sandbox.state().set("player.is_newer", 0);
            sandbox.state().set("player.new_step_point", GetParam().chapter);
        }
        player->tap("play");
        waitForGuide();
    }
};

TEST_P(TroubleTest, NobodyIsStuck) {
    const Trouble& trouble = GetParam();
    if (!isTutorial()) {
        sandbox.state().set("player.level", level());
        DataManager::userData->updateValue("level", level());
    }
    ASSERT_TRUE(playUntil([&] { return stepNumber() == trouble.step - 1; }));
    // Counted before the trouble, to tell later whether the guide went on without another fight.
    const std::size_t fights = sandbox.received(MapCmd::FIGHT_NPC).size();
    trouble.happen(sandbox);
    if (trouble.isLineLost) {
        ASSERT_TRUE(player->waitFor("Reconnect"));
        player->tap("Reconnect");
    } else {
        follow();
        // Long enough for the client to give up on a silent server. Just then does the server
        // behave again, so the way out is found while the trouble lasts.
        pass(25);
        sandbox.behave();
    }
    if (*trouble.help) {
        EXPECT_TRUE(player->sees(text(trouble.help)));
        player->pressBack();
    }
    player->wait(2);
    if (!isTutorial() && trouble.goesOn == 0) {
        EXPECT_FALSE(FeatureLinks::current().isGuideActing);
        return;
    }
    // A tutorial chapter that begins anew comes by its second step again. With trouble at 16005
    // that is 16002, which lay behind him already, so reaching it proves the new start.
    const int next = trouble.goesOn != 0 ? trouble.goesOn : trouble.chapter + 2;
    EXPECT_TRUE(playUntil([&] { return stepNumber() == next; })) << "stuck at " << stepNumber();
    if (trouble.goesOn != 0) {
        EXPECT_EQ(sandbox.received(MapCmd::FIGHT_NPC).size(), fights);
    }
}

// The values stand in the order of the fields: name, chapter, step, what happens, lost line, where
// it goes on, help. "TooFewCopies" leads the player to 24003, pushes the new number of cards, and
// expects him at 24009 without another fight.
INSTANTIATE_TEST_SUITE_P(
    All, TroubleTest,
    testing::Values(
        Trouble{"Refusal", 26000, 26002,
                [](auto& server) { server.misbehave(AdventureCmd::GET_ADV_TYPE, sandbox::Fault::Refuse); }},
        Trouble{"Silence", 26000, 26002,
                [](auto& server) { server.misbehave(AdventureCmd::GET_ADV_TYPE, sandbox::Fault::Silent); }},
        Trouble{"ClosedWindow", 26000, 26006, [](auto&) { ModuleManager::closeAllModule(); }},
        Trouble{"LostLine", 26000, 26006, [](auto& server) { server.disconnect(); }, true},
        // The notice board comes up when there is no battle to go on with.
        Trouble{"LineLostAtAnnouncement", 26000, 26001,
                [](auto& server) {
                    // Set before the line is cut, so that it stands when the connection is lost.
                    DataManager::reConectFight_flag = 1;
                    server.disconnect();
                },
                true, 26003},
        // Below its level the city does not open a window.
        Trouble{"MissingPage", 31000, 31002, [](auto&) { DataManager::userData->level = 31; }},
        Trouble{"NothingToEnchant", 23000, 23002, [](auto& server) { server.state().set("bag", Value::array({})); },
                false, 23015},
        Trouble{"TooFewCopies", 24000, 24004,
                [](auto& server) {
                    server.push(CardPushCmd::UPDATE_CARD, Value::dictionary({{"cid", 1}, {"tid", 1}, {"num", 2}}));
                },
                false, 24009},
        Trouble{"RefusedEvolution", 24000, 24015,
                [](auto& server) { server.misbehave(CardSetCmd::CARD_EVOLUTION, sandbox::Fault::Refuse); }},
        Trouble{"RefusedFight", 16000, 16005,
                [](auto& server) { server.misbehave(MapCmd::FIGHT_NPC, sandbox::Fault::Refuse); }},
        Trouble{"SilentFight", 16000, 16005,
                [](auto& server) { server.misbehave(MapCmd::FIGHT_NPC, sandbox::Fault::Silent); }},
        Trouble{"TooLittleStamina", 16000, 16005,
                [](auto& server) { refuseFight(server, ActionResult::OUT_OF_STAMINA); }, false, 0, "map_buyOrder1"},
        Trouble{"TooSmallDeck", 16000, 16005, [](auto& server) { refuseFight(server, ActionResult::DECK_UNFIT); },
                false, 0, "cardSet_autoChoose"},
        Trouble{"BattleThatNeverBegins", 16000, 16005,
                [](auto& server) { server.misbehave(BattleCmd::LOAD_END, sandbox::Fault::Silent); }},
        Trouble{"HandThatHasToWait", 16000, 16007,
                [](auto&) {
                    const auto& battle = *static_cast<BattleView*>(ModuleManager::getViewByName("battle"));
                    // Changes the cards in the hand themselves, up to the first index without one,
                    // so that the guide finds none to play at once.
                    for (std::size_t i = 0; const BattleCard* const card = battle.cardList()->getCardByIndex(i); ++i)
                        card->card()->round = 1;
                },
                false, 16009},
        Trouble{"ClosedMap", 16000, 16003, [](auto&) { ModuleManager::closeAllModule(); }},
        Trouble{"RewardThatNobodyHeardOf", 15000, 15002,
                [](auto& server) { server.misbehave(TaskCmd::GET_REWARD, sandbox::Fault::Silent); }, false, 15003},
        Trouble{"AutomaticFightThatIsNotHeard", 18000, 18013,
                [](auto& server) { server.misbehave(BattleCmd::BEGIN_COUNT, sandbox::Fault::Silent, 0); }, false,
                18013},
        Trouble{"LineLostInBattle", 16000, 16009, [](auto& server) { server.disconnect(); }, true},
        Trouble{"LineLostAtResult", 12000, 12030, [](auto& server) { server.disconnect(); }, true, 13000},
        Trouble{"ClassThatCosts", 17000, 17002,
                [](auto& server) {
                    // The server names a price for the class. follow() declines at 17006, and the
                    // guide has to go on with the next chapter all the same.
                    server.answer(
                        RoleCmd::PRE_CHANGE,
                        Value::dictionary({{"actionResult", Value::dictionary({{"result", 1}})}, {"type", 1}}));
                },
                false, 18000},
        Trouble{"TooLittleSilver", 19000, 19003, [](auto& server) { server.state().set("player.silver", 0); }, false,
                20000}),
    [](const auto& test) { return test.param.name; });

}
