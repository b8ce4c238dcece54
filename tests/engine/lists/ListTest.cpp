/*
 * Checks `List` as a whole: which cells it builds, how it follows its collection, and how taps,
 * scrolling and selection act on each other. Most tests show a list 100 wide and 200 high, change
 * the collection or move the finger, let a frame pass and compare the cells in use with the items.
 * Changes to the collection become visible in the cells with the next frame, which is why `frame`
 * stands before most comparisons. A randomized test near the end mixes all of these changes.
 */
#include "Finger.h"
#include "engine/controls/ThemeBase.h"
#include "engine/lists/DefaultListCell.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/ListPageIndicator.h"
#include "engine/lists/TiledLayout.h"

#include <random>

namespace engine {
namespace {

class ListTest : public Finger {
protected:
    /// 100 by 200, with rows 50 high.
    Ref<List> showList(const Ref<Collection>& items) {
        auto list = make<List>();
        list->setCellFactory([] { return make<TestCell>(); });
        list->setDataProvider(items);
        list->setSize(100, 200);
        show(list);
        // Counting starts after the first showing, so the cells built for it are not included.
        TestCell::made = TestCell::drawn = 0;
        return list;
    }

    /// Items of the cells in use, from the top.
    static std::string shown(const List& list) {
        std::string all;
        for (const auto& cell : list.cells())
            all += (all.empty() ? "" : " ") + cell->data().toText();
        return all;
    }

    std::string drawnBy(const std::function<void()>& change) {
        // Counts the cells that take their data anew during one change and the frame after it.
        TestCell::drawn = 0;
        change();
        frame();
        return std::to_string(TestCell::drawn);
    }
};

TEST_F(ListTest, BuildsOnlyWhatIsSeen) {
    const auto list = showList(numbers(10000));
    EXPECT_EQ(list->maxVerticalScrollPosition(), 10000 * 50 - 200);
    std::size_t most = 0;
    // Steps of 37 do not divide the row height of 50, so the view cuts the rows at many different
    // places.
    for (double position = 0; position < 3000; position += 37) {
        list->setVerticalScrollPosition(position);
        frame();
        most = std::max(most, list->cells().size());
        for (const auto& cell : list->cells()) {
            ASSERT_EQ(cell->data(), Value(cell->index()));
            ASSERT_EQ(cell->y(), cell->index() * 50);
        }
        // The first cell begins at or above the upper edge and the last one reaches the lower
        // edge, so no part of the view is empty.
        ASSERT_LE(list->cells().front()->y(), position);
        ASSERT_GE(list->cells().back()->y() + 50, position + 200);
    }
    // At most five rows of 50 touch a view of 200, and one more is tolerated.
    EXPECT_LE(most, 6u);
    // The first cells existed before counting began; scrolling reuses them and adds two at most.
    EXPECT_LE(TestCell::made, 2);
    // Far beyond the end; the position is limited, so the last row shows.
    list->setVerticalScrollPosition(1e9);
    frame();
    EXPECT_EQ(list->cells().back()->index(), 9999);
}

TEST_F(ListTest, FollowsTheCollection) {
    const auto items = numbers(3);
    const auto list = showList(items);
    // Only the changed row is drawn again, not its neighbors.
    EXPECT_EQ(drawnBy([&] { items->updateItemAt(1); }), "1");
    EXPECT_EQ(drawnBy([&] { items->set(0, "x"); }), "1");
    EXPECT_EQ(shown(*list), "x 1 2");
    items->push(3);
    frame();
    EXPECT_EQ(shown(*list), "x 1 2 3");
    items->removeAt(1);
    frame();
    EXPECT_EQ(shown(*list), "x 2 3");
    EXPECT_EQ(list->cells()[2]->y(), 100);
    // The same records may come back with other content.
    EXPECT_EQ(drawnBy([&] { items->setItems(items->items()); }), "3");
    items->removeAll();
    frame();
    EXPECT_EQ(shown(*list), "");
    items->insert(0, "new");
    items->insert(0, "newer");
    frame();
    EXPECT_EQ(shown(*list), "newer new");
    // The three cells of the first showing are not counted. The fourth item needed the only new
    // one, and even emptying the list kept the cells for reuse.
    EXPECT_EQ(TestCell::made, 1);
}

TEST_F(ListTest, ATapSelectsOnce) {
    const auto list = showList(numbers(10));
    record(list.get(), "change");
    // Rows are 50 high, so 75 lies in row 1.
    tap({50, 75});
    EXPECT_EQ(list->selectedIndex(), 1);
    EXPECT_EQ(heard(), "change");
    tap({50, 75});
    EXPECT_EQ(heard(), "");
    tap({50, 125});
    EXPECT_EQ(heard(), "change");
    EXPECT_EQ(list->selectedItem(), Value(2));
    EXPECT_FALSE(list->cellAt(1)->isSelected());

    // Row 2 is already selected by the tap, so nothing is announced.
    list->setSelectedIndex(2);
    EXPECT_EQ(heard(), "");
    // An index beyond the end clears the selection, which counts as a change.
    list->setSelectedIndex(99);
    EXPECT_EQ(list->selectedIndex(), -1);
    EXPECT_TRUE(list->selectedItem().isAbsent());
    EXPECT_EQ(heard(), "change");
    list->setSelectedItem(3);
    EXPECT_TRUE(list->cellAt(3)->isSelected());
    EXPECT_EQ(heard(), "change");

    // Switching selection off also drops the current one, hence the `change`.
    list->setSelectable(false);
    EXPECT_EQ(heard(), "change");
    tap({50, 75});
    EXPECT_EQ(list->selectedIndex(), -1);
    EXPECT_FALSE(list->cellAt(1)->isSelected());
    EXPECT_EQ(heard(), "");
}

TEST_F(ListTest, TellsWhatWasTappedAlsoWithoutASelection) {
    const auto list = showList(numbers(10));
    list->setSelectable(false);
    std::string tapped;
    list->addEventListener("itemTapped", [&tapped](const std::string& item) { tapped += item; });
    tap({50, 75});
    tap({50, 75});
    // The finger starts on row 2 but scrolls, so no third item is added.
    swipe({50, 125}, {50, 75}, 0.2);
    EXPECT_EQ(tapped, "11");
}

TEST_F(ListTest, APageIndicatorFollowsTheContentsAndTurnsThePages) {
    const auto items = numbers(16);
    const auto list = showList(items);
    list->setSnapToPages(true);
    const auto pages = make<ListPageIndicator>(list);
    const auto dot = Texture::fromBitmap(Bitmap(10, 10));
    pages->setSymbols(dot, dot);
    show(pages, 200, 0);
    // 16 rows of 50 make 800, four views of 200.
    EXPECT_EQ(pages->pageCount(), 4);
    // The indicator stands at 200 and its dots are 10 wide, so 235 is the middle of the fourth.
    tap({235, 5});
    EXPECT_EQ(pages->selectedIndex(), 3) << "at once, not at the end of the way";
    rest();
    EXPECT_EQ(list->verticalScrollPosition(), 600);

    // Five rows are 250 high and need a second page, on which the list now ends up.
    while (items->length() > 5)
        items->removeAt(0);
    frame();
    EXPECT_EQ(pages->pageCount(), 2);
    EXPECT_EQ(pages->selectedIndex(), 1);
    list->setDataProvider(numbers(12));
    frame();
    rest();
    EXPECT_EQ(pages->pageCount(), 3);
    EXPECT_EQ(pages->selectedIndex(), 0);
    EXPECT_EQ(list->verticalScrollPosition(), 0) << "new contents are shown from their begin";
}

TEST_F(ListTest, TheSelectionMayBeClearedInItsOwnChange) {
    const auto list = showList(numbers(10));
    std::string tapped;
    list->addEventListener("change", [&tapped, list = list.get()] {
        // Clearing the selection below sends another `change` while this one is still running;
        // that inner call ends here.
        if (list->selectedIndex() < 0)
            return;
        tapped += list->selectedItem().toText();
        list->setSelectedIndex(-1);
    });
    tap({50, 75});
    tap({50, 75});
    tap({50, 125});
    // The same row counts twice because its selection was cleared in between.
    EXPECT_EQ(tapped, "112");
    for (const auto& cell : list->cells())
        EXPECT_FALSE(cell->isSelected());
}

TEST_F(ListTest, TheSelectionStaysWithItsItemAndEndsWithIt) {
    const auto items = numbers(10);
    const auto list = showList(items);
    list->setSelectedIndex(2);
    record(list.get(), "change");
    // The index moves from 2 to 3, back to 2 and again to 3, while the item stays the same. No
    // `change` is due, as none has happened to the selected item.
    items->insert(0, "first");
    items->removeAt(1);
    items->insert(1, "second");
    EXPECT_EQ(list->selectedItem(), Value(2));
    EXPECT_EQ(list->selectedIndex(), 3);
    frame();
    EXPECT_TRUE(list->cellAt(3)->isSelected());
    EXPECT_EQ(heard(), "");

    // Removing, replacing, resetting and exchanging the collection each end the selection, the
    // reset even with the same values. The last one must stay last: afterwards the list no longer
    // shows `items`, on which the others work.
    const std::function<void()> ends[] = {[&] { items->removeAt(3); }, [&] { items->set(3, "other"); },
                                          [&] { items->setItems(items->items()); },
                                          [&] { list->setDataProvider(numbers(10)); }};
    for (const auto& end : ends) {
        list->setSelectedIndex(3);
        // Discards the event of the selection just made, so only the one caused by `end` is
        // compared.
        heard();
        end();
        frame();
        EXPECT_EQ(list->selectedIndex(), -1);
        EXPECT_EQ(heard(), "change");
        EXPECT_FALSE(list->cellAt(3)->isSelected());
    }
}

TEST_F(ListTest, AScrollIsNoTap) {
    const auto list = showList(numbers(100));
    press({50, 175});
    moveTo({50, 150}, 0.1);
    // The scroll has taken the touch away from the cell, so coming back to the starting point does
    // not make it a tap again.
    EXPECT_EQ(list->cellAt(3)->touchId(), -1);
    moveTo({50, 175}, 0.1);
    release();
    EXPECT_EQ(list->selectedIndex(), -1);

    // A finger that stops a thrown list only stops it.
    swipe({50, 190}, {50, 50}, 0.08);
    pass(0.1);
    // The list is still moving here, so this touch stops it and selects nothing; the next one
    // finds it at rest and selects.
    tap({50, 100});
    EXPECT_EQ(list->selectedIndex(), -1);
    EXPECT_FALSE(list->isScrolling());
    tap({50, 100});
    EXPECT_GT(list->selectedIndex(), 0);
}

/// As high as its item says.
class TallCell : public ListCell {
    // The height is known only once the cell has its data, so the list must guess for rows it has
    // not built yet.
    void commitData() override { setSize(100, std::max(10, data().toInt())); }
};

TEST_F(ListTest, RowsMayDifferInHeight) {
    std::vector<Value> heights;
    // Heights from 20 to 109 in a mixed order: 20, 57, 94, 41 and so on.
    for (int i = 0; i < 200; ++i)
        heights.emplace_back(20 + i * 37 % 90);
    const auto items = make<Collection>(heights);
    auto list = make<List>();
    list->setCellFactory([] { return make<TallCell>(); });
    list->setDataProvider(items);
    list->setSize(100, 200);
    show(list);
    const auto expectGapless = [&] {
        // Each cell must begin exactly where the one before it ends.
        for (std::size_t i = 1; i < list->cells().size(); ++i)
            ASSERT_EQ(list->cells()[i]->y(), list->cells()[i - 1]->y() + list->cells()[i - 1]->height());
    };
    list->setVerticalScrollPosition(1e9);
    frame();
    expectGapless();
    EXPECT_EQ(list->cells().back()->index(), 199);
    EXPECT_EQ(list->verticalScrollPosition(), list->maxVerticalScrollPosition());

    // Rows that are met for the first time on the way up push nothing away.
    while (list->verticalScrollPosition() > 0) {
        const Ref<ListCell> top = list->cells().front();
        const int index = top->index();
        // Measured from the upper edge of the view, as the player sees it. Positions within the
        // content may shift when a row above turns out higher or lower than guessed.
        const double before = top->y() - list->verticalScrollPosition();
        list->setVerticalScrollPosition(list->verticalScrollPosition() - 15);
        frame();
        expectGapless();
        ASSERT_EQ(list->cellAt(index), top.get());
        // At the top the position is limited to 0, so the last step may be shorter than 15.
        if (list->verticalScrollPosition() > 0) {
            ASSERT_NEAR(top->y() - list->verticalScrollPosition(), before + 15, 1e-6) << index;
        }
    }
    EXPECT_EQ(list->cells().front()->index(), 0);
    EXPECT_EQ(list->cells().front()->y(), 0);

    // However wrong the guess at the whole length was, a throw ends at the true end.
    list->setTypicalSize(100, 25);
    // The guess of 25 is far below the average height, so the content grows with the rows that are
    // met on the way down.
    list->setVerticalScrollPosition(0);
    for (int i = 0; i < 30; ++i) {
        swipe({50, 190}, {50, 10}, 0.05);
        pass(0.5);
    }
    rest();
    EXPECT_EQ(list->cells().back()->index(), 199);
    EXPECT_EQ(list->verticalScrollPosition(), list->maxVerticalScrollPosition());
    // The lower edge of the last row meets the lower edge of the view: neither a gap nor a hidden
    // rest remains.
    EXPECT_EQ(list->cells().back()->y() + list->cells().back()->height(), list->verticalScrollPosition() + 200);
}

TEST_F(ListTest, WhatChangesBehindTheScenesShowsWithTheNextShowing) {
    const auto items = numbers(3);
    const auto list = showList(items);
    list->removeFromParent();
    items->setItems(numbers(100)->items());
    list->setSelectedIndex(50);
    list->scrollToItem(50);
    show(list);
    // Scrolls just far enough to bring the whole row in: row 50 ends at 51 * 50, which is then the
    // lower edge of the view.
    EXPECT_EQ(list->verticalScrollPosition(), 51 * 50 - 200);
    EXPECT_TRUE(list->cellAt(50)->isSelected());
    list->removeFromParent();
    list->setVerticalScrollPosition(0);
    EXPECT_EQ(list->verticalScrollPosition(), 0);
    items->push("more");
    // The new item counts at once, although the list is off the stage: the end now lies behind
    // "more".
    list->setVerticalScrollPosition(1e9);
    show(list);
    EXPECT_EQ(shown(*list), "97 98 99 more");
}

TEST_F(ListTest, ItemsThatGoWhileTheListIsMovingLeaveNoEmptyView) {
    const auto items = numbers(1000);
    const auto list = showList(items);
    list->setVerticalScrollPosition(20000);
    swipe({50, 190}, {50, 10}, 0.05);
    pass(0.1);
    items->setItems(numbers(6)->items());
    frame();
    // Six rows are 300 high, so 100 is the farthest position left, although the list was still in
    // motion near 20000.
    EXPECT_EQ(list->verticalScrollPosition(), 100);
    EXPECT_EQ(shown(*list), "2 3 4 5");
    pass(frameTime);
    EXPECT_FALSE(list->isScrolling());
}

TEST_F(ListTest, PagesOfTiles) {
    auto list = make<List>();
    list->setCellFactory([] { return make<TestCell>(290, 160); });
    auto tiles = make<TiledRowsLayout>();
    tiles->setGap(10);
    tiles->setPaging(Paging::Horizontal);
    list->setLayout(tiles);
    list->setSnapToPages(true);
    list->setSize(910, 520);
    list->setDataProvider(numbers(11));
    show(list);
    // Three by three tiles of 290 by 160 fit into 910 by 520 with gaps of 10, so nine make a page
    // and two remain for the next.
    EXPECT_EQ(shown(*list), "0 1 2 3 4 5 6 7 8");
    EXPECT_EQ(list->horizontalPageCount(), 2);
    EXPECT_EQ(list->verticalPageCount(), 1);
    swipe({600, 100}, {300, 100}, 0.1);
    rest();
    EXPECT_EQ(shown(*list), "9 10");
    EXPECT_EQ(list->horizontalPageIndex(), 1);
    // Without a duration the page changes at once, so no time has to pass before the check.
    list->scrollToItem(3);
    EXPECT_EQ(list->horizontalPageIndex(), 0);
}

TEST_F(ListTest, CellsOfDifferentKinds) {
    // Looks the same as a row; only its type shows which factory made it.
    struct Heading : TestCell {};
    auto list = make<List>();
    list->setCellFactory([] { return make<TestCell>(); }, "row");
    list->setCellFactory([] { return make<Heading>(); }, "heading");
    list->setCellKind([](const Value& item) { return item.isText() ? "heading" : "row"; });
    list->setSize(100, 200);
    const auto items = make<Collection>(std::vector<Value>{"A", 1, 2, "B", 3, 4, 5});
    list->setDataProvider(items);
    show(list);
    // Cells are reused while scrolling, but a cell may only take items of its own kind.
    const auto expectKinds = [&] {
        for (const auto& cell : list->cells())
            EXPECT_EQ(dynamic_cast<Heading*>(cell.get()) != nullptr, cell->data().isText());
    };
    expectKinds();
    list->setVerticalScrollPosition(150);
    frame();
    expectKinds();
    // Replaces the number 3 by a text, so a visible position changes its kind.
    items->set(4, "C");
    frame();
    expectKinds();
}

// Whatever model and player do at the same time, the cells show the items that are there, and the selection is true.
TEST_F(ListTest, StaysTrueUnderAnyMixOfChanges) {
    std::mt19937 random(3);
    // Both ends are included, so `number(items->length())` may be one past the last item: a valid
    // place to insert, and nothing to remove or set.
    const auto number = [&](int to) { return std::uniform_int_distribution(0, to)(random); };
    const auto items = numbers(30);
    auto list = make<List>();
    list->setCellFactory([] { return make<TallCell>(); });
    list->setDataProvider(items);
    list->setSize(100, 200);
    show(list);
    int next = 30;
    Value selected;
    // Follows the selection through events alone. If one were missing, the comparison with the
    // list below would fail.
    list->addEventListener("change", [&, list = list.get()] { selected = list->selectedItem(); });
    // Rare steps hide behind a number that is zero only now and then: new contents come in one of
    // 21 cases, leaving the stage in one of 6. Selected indices run from -1 to two past the last
    // item, so invalid ones are tried as well.
    const std::function<void()> changes[] = {
        [&] { items->insert(number(items->length()), next++); },
        [&] { items->removeAt(number(items->length())); },
        [&] { items->set(number(items->length()), next++); },
        [&] { list->setSelectedIndex(number(items->length() + 2) - 1); },
        [&] { list->setVerticalScrollPosition(number(2000)); },
        [&] { list->scrollToItem(number(items->length()), 0.1 * number(3)); },
        [&] { swipe({50, double(number(199))}, {50, double(number(199))}, 0.05); },
        [&] { tap({50, double(number(199))}); },
        [&] { number(20) ? pass(0.1) : items->setItems(numbers(number(40))->items()); },
        [&] { number(5) ? pass(0.02) : list->removeFromParent(); },
    };
    for (int step = 0; step < 4000; ++step) {
        // One to four changes pile up before the frame, so the list has to cope with several at
        // once.
        for (int i = number(3); i >= 0; --i)
            changes[number(std::size(changes) - 1)]();
        if (!list->isOnStage())
            stage->addChild(list);
        frame();
        // -1 means that no cell has been looked at yet, so the first one is not compared with a
        // predecessor.
        double bottom = -1;
        for (const auto& cell : list->cells()) {
            ASSERT_EQ(cell->data(), items->get(cell->index())) << step;
            ASSERT_EQ(cell->isSelected(), cell->index() == list->selectedIndex()) << step;
            ASSERT_TRUE(bottom < 0 || cell->y() == bottom) << step;
            bottom = cell->y() + cell->height();
        }
        ASSERT_EQ(list->selectedItem(), selected) << step;
        if (!list->isScrolling() && items->length() > 0) {
            ASSERT_FALSE(list->cells().empty()) << step;
            ASSERT_LE(list->cells().front()->y(), list->verticalScrollPosition()) << step;
            // The cells must reach the lower edge of the view, with half a unit of tolerance. If
            // they end above 200, as with few rows, the position itself must be about 0: with an
            // end at 120 it may be 0.5 at most.
            ASSERT_GE(bottom, std::min(200.0, bottom) + list->verticalScrollPosition() - 0.5) << step;
        }
    }
}

TEST_F(ListTest, ItsOwnHandlersMayTakeItApart) {
    const auto items = numbers(10);
    const auto list = showList(items);
    list->addEventListener("change", [&] {
        // Removing the selected item clears the selection and calls this handler again from
        // within; the inner call must do nothing.
        if (list->selectedIndex() >= 0)
            items->removeAt(list->selectedIndex());
    });
    tap({50, 75});
    EXPECT_EQ(shown(*list), "0 2 3 4");
    // Otherwise the first handler would still remove items during the next tap.
    list->removeEventListeners("change");
    list->addEventListener("change", [&] { list->removeFromParent(true); });
    tap({50, 75});
    EXPECT_FALSE(list->isOnStage());
}

TEST_F(ListTest, RowsAsWideAsTheListNeverScrollSideways) {
    const auto list = showList(numbers(100));
    const auto layout = make<VerticalLayout>();
    layout->setHorizontalAlign(Align::Stretch);
    list->setLayout(layout);
    frame();
    // The rows were laid out 100 wide; they must follow the narrower list instead of sticking out
    // by 20.
    list->setWidth(80);
    frame();
    EXPECT_EQ(list->cells().front()->width(), 80);
    EXPECT_EQ(list->maxHorizontalScrollPosition(), 0);
}

TEST_F(ListTest, TheLookOfRowsIsNotCoveredByThatOfButtons) {
    // Gives buttons and rows different gaps, so the result shows which look reached the face of
    // the row.
    struct Theme : ThemeBase {
        Theme() {
            setLook<Button>([](Button& button) { button.setGap(1); });
            setLook<DefaultListCell>([](DefaultListCell& row) { row.face().setGap(2); });
        }
    };
    // Made before the list and held until the end, but not handed to it anywhere.
    const auto theme = make<Theme>();
    const auto list = make<List>();
    list->setDataProvider(numbers(1));
    show(list);
    // The cast holds because no cell factory was set, so the list makes its default cells.
    EXPECT_EQ(static_cast<DefaultListCell*>(list->cellAt(0))->face().gap(), 2);
}

TEST_F(ListTest, TakesTheSizeOfItsRowsUpToALimit) {
    const auto items = numbers(2);
    auto list = make<List>();
    list->setCellFactory([] { return make<TestCell>(); });
    list->setDataProvider(items);
    // No size is set, so the list takes that of its rows, up to these limits.
    list->setMaxSize(1000, 150);
    show(list);
    EXPECT_EQ(list->width(), 100);
    EXPECT_EQ(list->height(), 100);
    for (int i = 0; i < 5; ++i)
        items->push(i);
    frame();
    EXPECT_EQ(list->height(), 150);
    // Seven rows are 350 high, of which 150 are visible.
    EXPECT_EQ(list->maxVerticalScrollPosition(), 200);
}

}
}
