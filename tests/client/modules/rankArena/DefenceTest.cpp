/*
 * Drives the defence page of the ranked arena against a sandboxed server: events, taps and drags
 * go in, and what the page shows, what the models hold and which messages the server received are
 * checked. The card editor's own model and the deck kept by the arena's model are looked at side
 * by side, because an edit to one must not reach the other. Opening the page also clears the
 * record of messages, so later counts start from there. Steps within a test build on the state
 * left by earlier ones and cannot be reordered freely.
 */
#include "modules/cardSet/CardSetModule.h"
#include "modules/rankArena/RankArenaModule.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

using sandbox::Fault;

/// The defence of a player of level 20, without boosts. Her own deck is "Harbour"; "Doorstep" defends.
struct DefenceTest : OnlineWorld {
    DefenceTest() {
        loadAtlases({"modulesUI3"});
        editor = ModuleManager::registerModule<CardSetModule>();
        arena = ModuleManager::openByClass<RankArenaModule>(false);
        player.wait(0.5);
    }

    // The record is cleared after the wait, so the requests that opening makes are not counted by
    // asked().
    void open() {
        view().dispatchEventWith("openDefence");
        player.wait(0.5);
        sandbox.forgetReceived();
    }
    void tap(const char* what) {
        player.tap(what);
        player.wait(0.5);
    }
    RankArenaView& view() { return *static_cast<RankArenaView*>(arena->view()); }
    /// The player's own decks, and the one that defends.
    CardSetModel& own() { return *static_cast<CardSetModel*>(editor->model()); }
    CardSetModel& defence() { return *static_cast<RankArenaModel*>(arena->model())->defence->deck; }

    CardSetModule* editor = nullptr;
    RankArenaModule* arena = nullptr;
};

TEST_F(DefenceTest, TheDeckThatDefendsIsEditedApartFromThePlayersOwn) {
    open();
    tap("DEF Set");
    player.savePicture("defence-deck");
    EXPECT_EQ(defence().currentKit()->kit_name, "Doorstep");
    EXPECT_EQ(own().currentKit()->kit_name, "Harbour");
    const int size = defence().kitCardNum();
    const Rectangle name = player.find("Doorstep")->boundsIn(view().stage());
    player.tapAt(name.x + name.width / 2, name.y + name.height / 2);
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Harbour")) << "there is no other deck to choose";
    tap("close");
    // No card was moved, so closing the editor sends no save. The single OPEN_DEFEND_LIST was sent
    // after open() had cleared the record, so it belongs to the visit to the editor.
    EXPECT_EQ(asked(CardSetCmd::ADD_CARD_TO_KIT), 0u);
    EXPECT_EQ(asked(CardSetCmd::OPEN_DEFEND_LIST), 1u) << "boosts are fresh after the editor";

    tap("DEF Set");
    player.drag("Venom II", "owned");
    EXPECT_EQ(defence().kitCardNum(), size - 1);
    // The offered cards are marked with status 1 by hand before a card is dragged in, so the check
    // afterwards can tell whether editing this deck clears marks.
    const std::vector<Value>& offered = defence().pickCardCollection()->items();
    for (const Value& card : offered)
        card.as<CardItemData>()->status = 1;
    player.drag("Rally II", "deck");
    EXPECT_EQ(defence().kitCardNum(), size);
    EXPECT_TRUE(std::ranges::all_of(offered, [](const Value& card) { return card.as<CardItemData>()->status == 1; }))
        << "a new card stays marked for her own decks";
    tap("close");
    // One card went out and one came in, yet a single save is sent, on closing, and it names deck
    // 1000. The player's own decks must have nothing left to save.
    ASSERT_EQ(asked(CardSetCmd::ADD_CARD_TO_KIT), 1u);
    EXPECT_EQ(last(CardSetCmd::ADD_CARD_TO_KIT)["kid"].toInt(), 1000);
    EXPECT_FALSE(own().isNeedSave());
}

TEST_F(DefenceTest, WithoutTheDeckNothingIsEdited) {
    open();
    // Gives true if the editor has left the stage while the defence page is still on it. The deck
    // is checked straight after the tap, before time passes, because an edit made while the answer
    // is awaited would otherwise have somewhere to go.
    const auto isClosedAfter = [this](double seconds) {
        player.tap("DEF Set");
        EXPECT_FALSE(defence().currentKit()) << "no deck is open that edits could go to";
        player.wait(seconds);
        return !view().defence->cardSet->isOnStage() && view().defence->isOnStage();
    };
    // Opening the deck can fail at either message. Silence gets 21 seconds, since there is no
    // answer to react to, and the other faults get 3.
    for (const MessageType type : {CardSetCmd::OPEN_DEFEND_KIT, CardSetCmd::CHANGE_KIT}) {
        for (const Fault fault : {Fault::Refuse, Fault::Status, Fault::Silent}) {
            sandbox.misbehave(type, fault);
            EXPECT_TRUE(isClosedAfter(fault == Fault::Silent ? 21 : 3)) << type;
        }
    }
    // This answer has a head but no deck, which must close the editor as well and say why.
    sandbox.answer(CardSetCmd::OPEN_DEFEND_KIT, Value::dictionary({{"actionResult", sandbox::head(1)}}));
    EXPECT_TRUE(isClosedAfter(0.5));
    EXPECT_TRUE(player.sees("No defense deck yet"));
    EXPECT_EQ(asked(CardSetCmd::ADD_CARD_TO_KIT), 0u);
}

TEST_F(DefenceTest, EditsSurviveALostLine) {
    open();
    for (const bool isSilent : {false, true}) {
        tap("DEF Set");
        player.drag("Venom II", "owned");
        // Clearing after the edit makes sure that the save awaited below was sent once the line
        // was lost.
        sandbox.forgetReceived();
        // After silence the old connection is still there.
        if (isSilent)
            SocketConnection::instance().dispatchEventWith("close");
        else
            sandbox.disconnect();
        ASSERT_TRUE(player.waitFor("Reconnect"));
        player.tap("Reconnect");
        // Both halves are needed: the message may have reached the server while the model still
        // counts the edit as unsaved.
        EXPECT_TRUE(waitUntil([this] { return asked(CardSetCmd::ADD_CARD_TO_KIT) > 0 && !defence().isNeedSave(); }));
        EXPECT_EQ(last(CardSetCmd::ADD_CARD_TO_KIT)["kid"].toInt(), 1000);
        ModuleManager::openByClass<RankArenaModule>(false);
        open();
    }
}

TEST_F(DefenceTest, BoostsLastForATime) {
    open();
    player.savePicture("defence-no-boosts");
    EXPECT_TRUE(player.sees("Buy +DEF first"));
    EXPECT_FALSE(player.sees("Unactivated"));

    tap("arenaRank/attack-up");
    player.savePicture("defence-buy");
    tap("Buy");
    EXPECT_TRUE(player.sees("Left: "));
    EXPECT_TRUE(player.sees("Unactivated"));
    EXPECT_FALSE(player.sees("Buy +DEF first"));
    player.savePicture("defence");
    // The first boost is bought and the second is not, so "Unactivated" belongs to the second.
    // Without garnets it must stay there after the refusal.
    sandbox.state().set("player.gold", 0);
    tap("arenaRank/hp-up");
    tap("Buy");
    EXPECT_TRUE(player.sees("That needs more garnets."));
    EXPECT_TRUE(player.sees("Unactivated"));
    player.wait(3);

    // Prepares the next answer: the attack boost is over, the life boost has the given seconds
    // left, and level 45 is demanded. The page learns of it when it next asks, hence the close and
    // open that follow.
    const auto endIn = [this](int seconds) {
        const auto boosts = Value::dictionary({{"attack_last_time", 0}, {"life_last_time", seconds}});
        sandbox.answer(
            CardSetCmd::OPEN_DEFEND_LIST,
            Value::dictionary({{"actionResult", sandbox::head(2)}, {"level", 45}, {"timeLastListVO", boosts}}));
    };
    // Two units are shown, the largest first. 90061 seconds are 1 day, 1 hour, 1 minute and 1
    // second, of which the last two are dropped; 3661 lose their last second; 3 still show their 0
    // minutes.
    for (const auto& [seconds, text] :
         {std::pair(90061, "Left: 1 days 1 hours"), {3661, "Left: 1 hours 1 mins"}, {3, "Left: 0 mins 3 secs"}}) {
        endIn(seconds);
        tap("close");
        open();
        EXPECT_TRUE(player.sees(text)) << text;
    }
    EXPECT_TRUE(player.sees("Opens at lvl.45"));
    player.savePicture("defence-locked");
    // The last round left a boost of 3 seconds on the page. When it runs out, the page asks once
    // by itself and now hears of 0.
    endIn(0);
    player.wait(3);
    EXPECT_EQ(asked(CardSetCmd::OPEN_DEFEND_LIST), 1u) << "the boost has run out";
    EXPECT_TRUE(player.sees("Buy +DEF first"));

    // The same with 2 seconds, but the page is closed before they are over, so the 3 seconds of
    // waiting must bring no request.
    endIn(2);
    tap("close");
    open();
    tap("close");
    player.wait(3);
    EXPECT_EQ(asked(CardSetCmd::OPEN_DEFEND_LIST), 0u) << "nobody looks";
}

}
