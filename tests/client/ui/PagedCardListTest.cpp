/*
 * Pages through a card list with the buttons of two page columns, and drags a card from the list
 * onto a canvas. The columns follow the list by themselves: their caption and enabled buttons
 * change when a page turns and also when the data is replaced. Thirty cards fill four pages, and a
 * card's number shows as its count, which lets the tests find it by text.
 */
#include "ui/cards/PagedCardList.h"

#include "support/SampleWorld.h"
#include "ui/cards/DragCardItemRenderer.h"
#include "ui/controls/Parts.h"
#include "ui/lists/PageColumn.h"
#include "ui/windows/DropCanvas.h"

using namespace game;

namespace {

/// Thirty owned cards, and a place to drop them.
struct PagedCardListTest : SampleWorld {
    PagedCardListTest() {
        std::vector<Ref<CardItemData>> cards;
        for (int i = 0; i < 30; ++i) {
            cards.push_back(make<CardItemData>());
            // Odd places get card 17 and even ones card 208. Copying keeps the number set next out
            // of the shared card table.
            cards.back()->copy(*DataManager::getCardByID(i % 2 ? 17 : 208));
            cards.back()->num = i;
        }
        list->setDataProvider(make<Collection>(cards));
        // The drag type given here must match the one that the canvas accepts, or the drop finds
        // no handler.
        list->setCellFactory([] { return make<DragCardItemRenderer>("PickDragCard"); });
        put(*LayerManager::window(), list, 480, 110);
        put(*LayerManager::window(), make<PageColumn>(list, PageColumn::Caption::Page), 410, 220);
        put(*LayerManager::window(), make<PageColumn>(list), 925, 220);
        player.wait(0.1);
    }

    bool isEnabled(const char* button) const { return static_cast<PageButton*>(player.find(button))->isEnabled(); }

    Ref<PagedCardList> list = make<PagedCardList>();
};

TEST_F(PagedCardListTest, ATapTurnsOnePage) {
    EXPECT_FALSE(isEnabled("pageUp"));
    player.tap("pageDown");
    player.tap("pageDown");
    player.wait(0.3);
    // The second tap adds a page to the target of the first instead of being lost: 2 * 510 = 1020.
    EXPECT_EQ(list->verticalScrollPosition(), 2 * 510) << "the second tap came while the first page was on its way";
    EXPECT_TRUE(player.sees("3\n/\n4"));
    player.savePicture("paged card list");
    player.tap("pageUp");
    player.wait(0.3);
    EXPECT_TRUE(player.sees("x9"));

    // A filter leaves one page.
    list->dataProvider()->setItems({list->dataProvider()->get(0)});
    player.wait(0.1);
    // The list stood on its second page when the filter left a single card. It must fall back to
    // the first, with nowhere to turn in either direction.
    EXPECT_TRUE(player.sees("1\n/\n1"));
    EXPECT_FALSE(isEnabled("pageUp"));
    EXPECT_FALSE(isEnabled("pageDown"));
}

TEST_F(PagedCardListTest, HoldingTurnsPageAfterPageUpToTheLast) {
    player.press("pageDown");
    player.wait(0.3);
    // The hold has a delay before its first turn, between 0.3 and 0.5 seconds. A shorter press
    // therefore cannot run through pages.
    EXPECT_EQ(list->pageIndex(), 0);
    player.wait(0.2);
    EXPECT_EQ(list->pageIndex(), 1);
    player.savePicture("page number over a held list");
    player.wait(2);
    EXPECT_EQ(list->pageIndex(), 3);
    EXPECT_TRUE(player.sees("pageNumber"));
    EXPECT_FALSE(isEnabled("pageDown"));
    player.release();
    EXPECT_FALSE(player.sees("pageNumber"));
    EXPECT_EQ(list->pageIndex(), 3);

    player.press("pageUp");
    // With the button gone no release arrives, so its removal has to stop the repeated turning.
    player.find("pageUp")->removeFromParent();
    player.wait(2);
    EXPECT_EQ(list->pageIndex(), 3) << "a button that has gone turns nothing";
}

TEST_F(PagedCardListTest, ACardIsDroppedAlsoWhereTheCanvasIsEmpty) {
    const auto canvas = make<DropCanvas>();
    canvas->setName("here");
    canvas->setSize(300, 200);
    put(*LayerManager::window(), canvas, 20, 300);
    // Without a background nothing is drawn on the canvas, so its size of 300 by 200 alone must
    // catch the drop.
    canvas->setBackground(nullptr);
    int dropped = -1;
    // Tells the outcomes apart: -1 means no drop at all, -2 the wrong handler, and 4 the number of
    // the dragged card.
    canvas->acceptDrops("Pet", [&dropped] { dropped = -2; });
    canvas->acceptDrops("PickDragCard", [&dropped](const Ref<CardItemData>& card) { dropped = card->num; });
    player.drag("x4", "here");
    EXPECT_EQ(dropped, 4);
    // Dragging a card out of the list must not scroll it to another page.
    EXPECT_EQ(list->pageIndex(), 0);
}

}
