/*
 * Plays the card draw from the player's side, with the fixture standing in for the server.
 * Listeners on the window note each request for a card as text, while roll and tellDrawn hand in
 * the rewards and the news of who drew what. The window has to be on the stage before time passes
 * and cards are tapped, since its state moves on with the clock. The last test needs no window and
 * checks which dungeon suits a level.
 */
#include "modules/copy/choice/CopyCreateRoomWin.h"
#include "modules/copy/draw/DrawCardsWin.h"
#include "support/SampleWorld.h"

using namespace game;

namespace {

constexpr const char* me = "Marlow";
constexpr const char* friendly = "Tam";
constexpr int silver = 1111118;

/// The draw, with a server that says what the test wants.
struct CardDrawTest : SampleWorld {
    CardDrawTest() {
        DataManager::userData->playerName = me;
        for (const char* event : {"openFreeCard", "openGoldCard"})
            window->addEventListener(event, EventCallback([this, event](Event&, const Value& card) {
                                         asked.push_back(std::string(event) + ' ' + card["x_pos"].toText());
                                     }));
    }
    /// Rewards with these owners, then some without.
    void roll(const std::vector<std::string>& owners, int freeTimes, int goldTimes, int rewards = 21) {
        const auto all = make<CardRollVO>();
        all->openTime = 5;
        all->freeTimes = freeTimes;
        all->goldTimes = goldTimes;
        all->openGold = 20;
        for (int i = 0; i < rewards; ++i) {
            const auto reward = make<UnitRollVO>();
            reward->id = 100 + i;
            reward->type = 1;
            reward->itemId = silver;
            // The amount equals the index, so under() tells which reward lies beneath a card:
            // reward 101 shows as 1.
            reward->adwardNum = i;
            // Rewards past the end of the owners get an empty name; with two owners and 21
            // rewards, 102 to 120 belong to nobody.
            reward->userName = static_cast<std::size_t>(i) < owners.size() ? owners[static_cast<std::size_t>(i)] : "";
            all->unitRolls.push_back(reward);
        }
        window->setData(all, 42);
    }
    void tellDrawn(int reward, int card, const char* userName) {
        const auto news = make<RoomAction>();
        news->pos = reward;
        news->posTarget = card;
        news->userName = userName;
        window->drawCard(news);
        player.wait(0.1);
    }
    /// The amount of silver under a card; -1 while it is turned over.
    int under(int card) const {
        // A card that isn't found or isn't a cell also gives -1, just like one without data.
        const auto* const cell = dynamic_cast<ListCell*>(player.find("card" + std::to_string(card)));
        const auto item = cell ? cell->data().as<LuckyItemData>() : nullptr;
        return item ? item->num : -1;
    }
    bool canLeave() const { return player.sees("close"); }

    Ref<DrawCardsWin> window = make<DrawCardsWin>();
    std::vector<std::string> asked;
};

TEST_F(CardDrawTest, ThePlayerDrawsFreeCardsAndThenBuys) {
    LayerManager::window()->addChild(window);
    player.wait(0.1);
    EXPECT_TRUE(canLeave()) << "nothing to wait for";
    roll({me, friendly}, 1, 1);
    player.wait(0.1);
    EXPECT_FALSE(canLeave());
    // A partner who is faster than this screen.
    tellDrawn(101, 4, friendly);
    // The news about card 4 came before this wait; the amount read after it shows that it was
    // kept.
    player.wait(11.5);
    EXPECT_EQ(under(4), 1);

    // Card 4 is taken, so only the tap on card 5 may lead to a request.
    player.tap("card4");
    player.tap("card5");
    EXPECT_EQ(asked, std::vector<std::string>({"openFreeCard 5"}));
    player.tap("card5");
    EXPECT_EQ(asked.size(), 1u) << "the answer is owed";
    player.tap("card7");
    // Frees card 5 alone: the second tap on card 7 still adds nothing, while card 5 can ask again
    // and makes it three.
    window->resetDrawCard(5);
    player.tap("card7");
    EXPECT_EQ(asked.size(), 2u) << "its answer still is";
    player.tap("card5");
    EXPECT_EQ(asked.size(), 3u);
    // Reward 100 has the amount 0, which means a card turned up and not the -1 of a hidden one.
    tellDrawn(100, 5, me);
    EXPECT_EQ(under(5), 0);
    // The one free draw is used, so the price from openGold appears and the next request is for
    // gold.
    EXPECT_TRUE(player.sees("20"));
    player.tap("card6");
    EXPECT_EQ(asked.back(), "openGoldCard 6");

    player.wait(10);
    EXPECT_TRUE(canLeave());
    for (int i = 0; i < DrawCardsListCanvas::CARDS; ++i)
        EXPECT_GE(under(i), 0) << i;
    player.tap("close");
    EXPECT_FALSE(window->isOnStage());
}

TEST_F(CardDrawTest, WhatNobodyDrewGoesWhereTheRoomSays) {
    LayerManager::window()->addChild(window);
    // More than there are cards: the rest is dropped.
    roll(std::vector<std::string>(25, me), 1, 0, 25);
    player.wait(21);
    // Room 42 has the first row of the table, "0|2|…", and both are the first of the list when their turn comes.
    EXPECT_EQ(under(0), 0);
    EXPECT_EQ(under(1), 1);
    EXPECT_EQ(under(20), 20);
    EXPECT_TRUE(canLeave());
}

TEST_F(CardDrawTest, ARewardThatNobodyKnowsIsAnEmptyCard) {
    LayerManager::window()->addChild(window);
    const auto all = make<CardRollVO>();
    all->openTime = 5;
    all->freeTimes = 1;
    all->goldTimes = 1;
    all->openGold = 20;
    for (const auto& [type, id] : {std::pair(2, 99999999), {1, 5}, {9, silver}, {1, silver}}) {
        const auto reward = make<UnitRollVO>();
        reward->id = static_cast<int>(all->unitRolls.size());
        reward->type = type;
        // The same number goes into both fields, so it counts whichever one the type reads.
        reward->cardId = reward->itemId = id;
        reward->userName = reward->id == 0 ? me : "";
        all->unitRolls.push_back(reward);
    }
    window->setData(all, 42);
    player.wait(0.5);
    player.savePicture("draw-unknown");
    player.wait(11);
    tellDrawn(0, 5, me);
    player.savePicture("draw-empty");
    EXPECT_EQ(under(5), 0) << "it is turned up";
    player.tap("card5");
    EXPECT_TRUE(asked.empty()) << "and cannot be bought";
    player.wait(10);
    player.tap("card5");
    player.wait(0.3);
    player.savePicture("draw-empty-end");
    EXPECT_TRUE(canLeave());
}

TEST_F(CardDrawTest, TheSuitableDungeonGoesWithTheLevel) {
    // The 0 stands for no suitable dungeon: at level 9 suitableCopy returns null. The step from
    // level 14 to 15 moves the choice from 170001 to 170003.
    for (const auto& [level, copy] : {std::pair(9, 0), {14, 170001}, {15, 170003}, {54, 170019}, {99, 170021}}) {
        DataManager::userData->level = level;
        const Ref<CopyData> suitable = CopyCreateRoomWin::suitableCopy();
        EXPECT_EQ(suitable ? suitable->id : 0, copy) << level;
    }
}

}
