/*
 * Plays guild wars from signing up to the reward, through the guild's page and the view of the war
 * itself. The fixture founds the guild, and its helpers build on one another: openTab() leads to
 * the page, join() into the war, waitForWar() starts it, fight() enters a city and waits for a
 * battle, endFight() lets that run out. Tests move the war along by setting war.begins or war.left
 * in the sandbox and calling beat(), without which the change has no effect yet. They check who
 * sees which page, what is reported to the server, and what happens when answers fail or the line
 * is lost.
 */
#include "modules/armyGroupWar/ArmyGroupWarModule.h"
#include "modules/armyGroupWar/signUp/CorpsBattleWin.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/cards/CardModule.h"
#include "modules/corps/CorpsModule.h"
#include "modules/scene/SceneModule.h"
#include "support/BattleWorld.h"

using namespace game;

namespace {

/// A deputy whose guild goes to war.
struct ArmyGroupWarTest : BattleWorld {
    ArmyGroupWarTest()
        : BattleWorld({"guide", "modulesUI2", "modulesUI3", "modulesUI4", "modulesUI5"},
                      {{"corps", &ModuleManager::create<CorpsModule>}}) {
        ModuleManager::registerModule<SceneModule>();
        ModuleManager::registerModule<CardModule>();
        ModuleManager::registerModule<CardSetModule>();
        // The guild has to exist before family() can look it up by this name. It is completed with
        // a rank and members before the guild's and the war's modules are registered, so that they
        // start with the finished guild.
        ask(CorpsCmd::CREATE_CORPS, {{"family_name", "Test Pilots"}});
        sandbox.state().set("player.family_place", 2);
        for (const int member : {71050, 71051, 71052})
            family().get("members").asArray()->items.emplace_back(member);
        player.wait(2);
        ModuleManager::registerModule<CorpsModule>();
        war = ModuleManager::registerModule<ArmyGroupWarModule>();
    }

    // Looked up anew on each call. The result is dereferenced at once, so the guild must have been
    // founded before.
    Dictionary& family() { return *sandbox.state().find("guild.families", "family_name", "Test Pilots"); }
    ArmyGroupWarView& view() { return *static_cast<ArmyGroupWarView*>(war->view()); }
    CorpsView& guild() { return *static_cast<CorpsView*>(ModuleManager::getViewByName("corps")); }
    void openTab() {
        // Set before the view opens, because it tells the view to open on the war's tab.
        guild().flag = CorpsView::TO_BATTLE;
        ModuleManager::openByView(&guild(), false);
        player.wait(1);
    }
    void join() {
        openTab();
        player.tap("Join");
        player.wait(2);
    }
    /// News as the server would send them.
    void hear(const char* action, int type = 0, const char* words = "") {
        const auto news = make<FamilyComVO>();
        news->action = action;
        news->type = type;
        news->strAct = words;
        // Goes straight to the model, past the sandbox, whose own war stays as it was.
        war->model()->dispatchEventWith("PushFamilyStatusResult", news);
        player.wait(0.1);
    }
    void waitForWar() {
        sandbox.state().set("war.begins", 1);
        beat();
    }
    // Needs a war that has not begun, since it signs up first. The beats after entering the city
    // bring the battle. A failed ASSERT leaves only this helper and not the test that called it.
    void fight() {
        join();
        waitForWar();
        player.wait(2);
        player.tap("entry1101");
        player.wait(1);
        beat(3);
        ASSERT_TRUE(waitUntil([] { return isFighting(); }));
        player.wait(3);
    }
    void endFight() {
        // The limit keeps a battle that does not end from holding up the test for ever; the check
        // after the loop then reports it.
        for (int i = 0; i < 400 && isFighting(); ++i)
            player.wait(1);
        ASSERT_FALSE(isFighting());
        player.wait(1);
    }

    ArmyGroupWarModule* war = nullptr;
};

TEST_F(ArmyGroupWarTest, ThePageTellsWhatThereIsToWinAndKeepsTheWarDecks) {
    openTab();
    player.savePicture("war-tab");
    EXPECT_TRUE(player.sees("Sign Up has begun"));
    // The capital, which pays most.
    player.tapAt(380, 350);
    player.wait(0.5);
    player.savePicture("war-city-reward");
    // Looks for the heading on each call, since its place on the stage is what the swipe should
    // change.
    const auto heading = [this] { return player.find("Every day")->localToGlobal({}).y; };
    const double before = heading();
    player.swipe({512, 330}, {512, 230});
    // The finger moves up by 100. Half of that is enough to show that the page has followed.
    EXPECT_LT(heading(), before - 50) << "no list within the page keeps it from moving";
    player.wait(1);
    player.savePicture("war-city-reward-daily");
    player.tap("OK");
    player.tap("Rules");
    player.wait(0.3);
    player.savePicture("war-rules");
    player.tap("OK");
    player.tap("warRank");
    player.wait(0.5);
    player.savePicture("war-ranking");
    player.tap("close");
    player.tap("War decks");
    player.wait(0.5);
    player.savePicture("war-decks");
    EXPECT_TRUE(player.sees("Vanguard"));
    player.tap("Second Wind");
    player.tap("Edit");
    player.wait(1);
    player.savePicture("war-deck-editor");
    EXPECT_TRUE(player.sees("/ 20"));
    // The war decks have a card list of their own. The check after it makes sure that editing one
    // has not switched the player's own deck, which is still number 1.
    const auto& kits = static_cast<ArmyGroupWarModel*>(war->model())->kits();
    EXPECT_GT(kits.cardSetModel().pickCardCollection()->length(), 0) << "there are cards to choose from";
    EXPECT_EQ(static_cast<CardSetModel*>(ModuleManager::getModelByName("CardSet"))->currentKit()->kid, 1)
        << "the player's own deck stays what it is";
    player.tap("close");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Second Wind"));
    player.tap("Edit");
    player.wait(1);
    EXPECT_TRUE(player.sees("/ 20")) << "the deck that was edited last is still chosen";
}

TEST_F(ArmyGroupWarTest, AWholeWarIsFoughtAndBringsItsReward) {
    join();
    player.savePicture("war-waiting");
    EXPECT_TRUE(player.sees("Legion Battle Begins in"));
    // The number of players is shown once a city can be chosen, so it must be missing here and
    // present after the war has begun.
    EXPECT_FALSE(player.sees("0 players"));
    waitForWar();
    player.wait(1);
    player.savePicture("war-choice");
    EXPECT_TRUE(player.sees("0 players"));
    EXPECT_TRUE(player.sees("Choose a city within"));
    player.wait(3);
    player.tap("entry1101");
    player.wait(3);
    player.savePicture("war-in-city");
    EXPECT_EQ(last(FamilyCmd::BATTLE_ACTION)["battleAct"].toInt(), ArmyGroupWarModel::IN_CITY);
    EXPECT_FALSE(player.sees("Choose a city within"));
    EXPECT_TRUE(player.sees("fightFlag"));

    beat(3);
    ASSERT_TRUE(waitUntil([] { return isFighting(); }));
    endFight();
    player.savePicture("war-after-fight");
    // Whoever has won reads it, over the tabs.
    player.wait(3);
    player.tap("family_judianzhanling");
    player.wait(0.5);
    player.savePicture("war-occupation");
    player.tap("family_judianbudui");
    player.wait(0.5);
    player.savePicture("war-troops");
    // Both the occupation page and the troops page have been opened by now, and together they
    // caused one request.
    EXPECT_EQ(asked(FamilyCmd::BATTLE_FACTION_INFO), 1u);

    sandbox.state().set("war.left", 1);
    beat();
    player.wait(3);
    // How the last fight ended is not fixed, so the notice of a defeat is closed only if it has
    // come.
    if (player.sees("You were defeated"))
        player.tap("OK");
    player.wait(0.5);
    player.savePicture("war-winner");
    EXPECT_FALSE(player.sees("fightFlag")) << "nobody fights over the cities any more";
    // Closes the ranking, after which the reward appears. The next OK leads back to the guild's
    // page.
    player.tap("OK");
    player.wait(0.5);
    player.savePicture("war-reward");
    EXPECT_TRUE(player.sees("My Legion Reward"));
    player.tap("OK");
    player.wait(1);
    EXPECT_TRUE(guild().isOnStage());
    EXPECT_EQ(guild().tabIndex(), CorpsView::BATTLE);
    EXPECT_TRUE(player.sees("Sign Up has begun")) << "the next war follows";
}

TEST_F(ArmyGroupWarTest, TheEndWaitsForTheFightThatIsOn) {
    fight();
    // The war ends in the middle of the fight. Had the end been handled at once, the area would
    // have been asked for a second time, so a count of one shows that it waits until the fight is
    // over.
    sandbox.state().set("war.left", 1);
    beat();
    EXPECT_TRUE(isFighting());
    EXPECT_EQ(asked(FamilyCmd::GET_AREAINFO), 1u) << "only by the guild's page";
    endFight();
    player.wait(3);
    EXPECT_FALSE(player.sees("lost an attempt"));
    EXPECT_TRUE(player.sees("Name")) << "the ranking after the war";
    EXPECT_FALSE(player.sees("Move again"));
}

TEST_F(ArmyGroupWarTest, ALostLineLeadsBackIntoTheWar) {
    fight();
    sandbox.disconnect();
    ASSERT_TRUE(player.waitFor("Reconnect"));
    player.tap("Reconnect");
    player.wait(2);
    EXPECT_FALSE(isFighting());
    // Counted after the line is back, so that the comparison below covers only what the return
    // into the war might send.
    const std::size_t told = asked(FamilyCmd::BATTLE_ACTION);
    beat(2);
    player.wait(1);
    player.savePicture("war-back");
    EXPECT_TRUE(view().isOnStage());
    EXPECT_EQ(asked(FamilyCmd::BATTLE_ACTION), told) << "the fight has no result to report";
    EXPECT_TRUE(player.sees("Choose a city within"));
    // The player is not tied to the city of the lost fight and can enter another one.
    player.tap("entry1102");
    player.wait(1);
    EXPECT_EQ(last(FamilyCmd::ENTRY_AREA)["areaid"].toInt(), 1102);
}

TEST_F(ArmyGroupWarTest, WhoeverIsCalledBackSeesWhereTheFightIsOn) {
    join();
    waitForWar();
    ModuleManager::closeAllModule();
    // The war's view was closed before, and this news alone has to bring it back.
    hear("online");
    player.wait(1);
    ASSERT_TRUE(view().isOnStage());
    player.savePicture("war-called-back");
    EXPECT_TRUE(player.sees("fightFlag"));
    EXPECT_FALSE(player.sees("zhangu"));
}

TEST_F(ArmyGroupWarTest, TheGuildsPageLearnsOfTheEnd) {
    join();
    waitForWar();
    ModuleManager::closeAllModule();
    openTab();
    EXPECT_TRUE(player.sees("Time Left"));
    // Ends the war while the guild's page is open and the war's view is not. The page has to
    // change from the time left to the next signing up by itself.
    sandbox.state().set("war.left", 1);
    beat();
    player.wait(1);
    EXPECT_TRUE(player.sees("Sign Up has begun"));
}

TEST_F(ArmyGroupWarTest, TheGuildsPageStaysThoughItsDecksNeverCome) {
    sandbox.misbehave(CardSetCmd::OPEN_FAMILY_KIT, sandbox::Fault::Silent);
    openTab();
    // Long enough for the waiting for the decks to be given up. The page must neither close nor
    // change its tab because of it, and joining works without the decks.
    player.wait(21);
    EXPECT_EQ(guild().tabIndex(), CorpsView::BATTLE);
    player.tap("Join");
    player.wait(1);
    EXPECT_EQ(asked(FamilyCmd::JOIN_FAMILY), 1u);
}

TEST_F(ArmyGroupWarTest, NobodyEditsAnotherDeckThanHeHasChosen) {
    openTab();
    player.tap("War decks");
    player.wait(0.5);
    // The first deck is edited beforehand, so that the editor has something it could wrongly show
    // when the cards of the second do not come.
    player.tap("Edit");
    player.wait(1);
    player.tap("close");
    player.wait(0.5);
    player.tap("Second Wind");
    sandbox.misbehave(CardSetCmd::OPEN_FAMILY_KIT, sandbox::Fault::Silent);
    player.tap("Edit");
    player.wait(21);
    EXPECT_FALSE(player.sees("owned"));
    // The fault was used up by the try before, so this one loads the chosen deck.
    player.tap("Edit");
    player.wait(1);
    EXPECT_TRUE(player.sees("/ 20"));
}

TEST_F(ArmyGroupWarTest, ABattleOfAnotherFeatureIsNoFightOfTheWar) {
    join();
    hear("countdown");
    sandbox.disconnect();
    ASSERT_TRUE(player.waitFor("Reconnect"));
    player.tap("Reconnect");
    player.wait(2);
    const std::size_t told = asked(FamilyCmd::BATTLE_ACTION);
    std::string outcome;
    // Waits for a battle that has nothing to do with the war. It has to hear the outcome, while
    // the war, which the player has joined, must not report it as its own.
    const auto other = make<AwaitedBattle>();
    other->addEventListener("BattleFinish", EventCallback([&](const std::string& result) { outcome = result; }));
    other->prepare({});
    sandbox.startBattle("toll-bridge");
    waitForFight();
    // Side 2 wins, which is a defeat for the player.
    sandbox.push(BattlePushCmd::BATTLE_SURRENDER, Value::dictionary({{"win_side", 2}, {"sn_battle", 99}}));
    player.wait(2);
    player.tap("OK");
    player.wait(1);
    EXPECT_EQ(outcome, "lose");
    EXPECT_EQ(asked(FamilyCmd::BATTLE_ACTION), told);
    EXPECT_FALSE(player.sees("lost an attempt"));
}

TEST_F(ArmyGroupWarTest, NobodyJoinsBeforeTheTimeIsKnown) {
    // The request that tells the times of the war fails. Joining is then turned down with a
    // notice, as the page cannot know whether signing up has begun.
    sandbox.misbehave(FamilyCmd::GET_AREAINFO, sandbox::Fault::Status);
    openTab();
    player.wait(3);
    player.tap("Join");
    EXPECT_TRUE(player.waitFor("not open yet", 1));
}

TEST_F(ArmyGroupWarTest, WhoeverComesLateLooksOn) {
    openTab();
    waitForWar();
    // The page was opened before the war began. It is closed and opened again so that it learns
    // that signing up is over.
    guild().dispatchEventWith("Close");
    openTab();
    player.tap("Join");
    player.wait(0.5);
    EXPECT_TRUE(player.sees("Enter as a spectator?"));
    player.tap("Enter");
    player.wait(1);
    ASSERT_TRUE(view().isOnStage());
    player.savePicture("war-spectator");
    EXPECT_FALSE(player.sees("entry1101"));
    EXPECT_FALSE(player.sees("family_geren")) << "a spectator has no page of his own";
    sandbox.state().set("war.left", 1);
    beat();
    player.wait(3);
    // Closes what follows the war. A player who took part would now see a reward, but a spectator
    // is back on the guild's page after this one tap.
    player.tap("OK");
    player.wait(1);
    EXPECT_TRUE(guild().isOnStage()) << "there is nothing to be won by looking on";
}

TEST_F(ArmyGroupWarTest, ARefusalAfterTheWarKeepsNobodyInIt) {
    // Three requests follow the end of a war, and each round lets another one fail. The rounds
    // share one world, so every round also shows that the next war can be joined after such a
    // failure.
    for (const MessageType step : {FamilyCmd::GET_AREAINFO, FamilyCmd::BATTLE_RANK, FamilyCmd::BATTLE_REWARD}) {
        join();
        waitForWar();
        // Set only after joining, because the guild's page asks for the area as well when it opens
        // and would use up the fault.
        sandbox.misbehave(step, sandbox::Fault::Status);
        sandbox.state().set("war.left", 1);
        beat();
        player.wait(3);
        // How far the war's view gets depends on the request that failed, so there may or may not
        // be something left to close.
        if (view().isOnStage())
            player.tap("OK");
        player.wait(2);
        EXPECT_TRUE(guild().isOnStage()) << step;
        player.wait(2);
    }
}

}
