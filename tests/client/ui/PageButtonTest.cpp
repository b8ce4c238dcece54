/*
 * Turns the pages of a card list with a back and a forward button, by single taps and by holding.
 * Both buttons act on the same list and share one panel for the page number. Thirty cards at nine
 * to a page make four pages, with indices 0 to 3, and each page is 510 high like the list itself.
 */
#include "ui/lists/PageButton.h"

#include "engine/lists/TiledLayout.h"
#include "support/SampleWorld.h"
#include "ui/cards/CardItemRenderer.h"

using namespace game;

namespace {

/// Owned cards on pages of nine, which only the buttons turn.
struct PageButtonTest : SampleWorld {
    PageButtonTest() {
        const auto layout = make<TiledRowsLayout>();
        layout->setPaging(Paging::Vertical);
        layout->setHorizontalGap(20);
        layout->setVerticalGap(5);
        list->setLayout(layout);
        list->setSnapToPages(true);
        list->setVerticalScrollPolicy(ScrollPolicy::Off);
        list->setCellFactory([] { return make<CardItemRenderer>(); });
        std::vector<Value> cards;
        for (int i = 0; i < 30; ++i) {
            cards.emplace_back(make<CardItemData>());
            // The number doubles as a marker: the card shows it as its count, so "x9" proves that
            // the tenth card is visible.
            cards.back().as<CardItemData>()->num = i;
        }
        list->setDataProvider(make<Collection>(std::move(cards)));
        list->setPosition(300, 110);
        list->setSize(440, 510);
        LayerManager::window()->addChild(list);
        const auto panel = make<CardSetPagePanel>();
        add("back", make<PageButton>(list, PageButton::Direction::Back, panel), 359);
        add("forward", make<PageButton>(list, PageButton::Direction::Forward, panel), 558);
        // Gives the list time to lay out its pages before a test asks for button states.
        player.wait(0.1);
    }

    void add(const char* name, const Ref<PageButton>& button, double y) {
        button->setName(name);
        button->setPosition(750, y);
        LayerManager::window()->addChild(button);
    }

    // The cast is unchecked, so the name must belong to one of the page buttons added above.
    bool isEnabled(const char* button) const { return static_cast<PageButton*>(player.find(button))->isEnabled(); }

    Ref<List> list = make<List>();
};

TEST_F(PageButtonTest, ATapTurnsOnePage) {
    EXPECT_FALSE(isEnabled("back"));
    player.tap("forward");
    player.tap("forward");
    player.wait(0.3);
    // Both taps count although the first turn is still moving: 2 * 510 = 1020.
    EXPECT_EQ(list->verticalScrollPosition(), 2 * 510) << "the second tap came while the first page was on its way";
    EXPECT_TRUE(isEnabled("back"));
    player.tap("back");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("x9"));
}

TEST_F(PageButtonTest, HoldingTurnsPageAfterPageUpToTheLast) {
    player.press("forward");
    player.wait(0.3);
    // A hold turns nothing for the first 0.3 seconds. The first turn comes before 0.5, and the
    // following ones repeat until the last page.
    EXPECT_EQ(list->verticalPageIndex(), 0);
    player.wait(0.2);
    EXPECT_EQ(list->verticalPageIndex(), 1);
    player.savePicture("page number over a held list");
    player.wait(2);
    EXPECT_EQ(list->verticalPageIndex(), 3);
    // The panel counts from one, so index 3 reads as 4. It is visible only while the button is
    // held.
    EXPECT_TRUE(player.sees("4"));
    EXPECT_FALSE(isEnabled("forward"));
    player.release();
    EXPECT_FALSE(player.sees("4"));
    EXPECT_EQ(list->verticalPageIndex(), 3);

    player.press("back");
    // Removing the button in the middle of a press must end the repeating, since no release will
    // reach it.
    player.find("back")->removeFromParent();
    player.wait(2);
    EXPECT_EQ(list->verticalPageIndex(), 3) << "a button that has gone turns nothing";
}

}
