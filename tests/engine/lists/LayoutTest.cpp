/*
 * Checks where layouts place items, how large the whole becomes and which items they report as
 * visible. No list takes part: sizes go in as `ItemSizes` together with a view, and places come
 * out. Fixed examples cover linear and tiled layouts, and a randomized test then compares
 * `visible` with the places that `place` gives for the same items.
 */
#include "engine/lists/LinearLayout.h"
#include "engine/lists/TiledLayout.h"

#include <random>

#include <gtest/gtest.h>

namespace engine {
namespace {

// NaN stands for a side of the view that is not fixed yet.
constexpr double open = NAN;

ItemSizes sizes(std::vector<Point> all) {
    ItemSizes items;
    items.assign(std::move(all));
    return items;
}

TEST(LayoutTest, PlacesItemsOneAfterTheOther) {
    const ItemSizes items = sizes({{100, 20}, {60, 30}, {80, 40}});
    VerticalLayout rows;
    rows.setGap(5);
    rows.setPadding({1, 2, 3, 4});
    // The padding counts from the top clockwise: 100 + 4 + 2 wide, and 20 + 30 + 40 plus two gaps
    // of 5 plus 1 + 3 high. The third row starts at 1 + 20 + 5 + 30 + 5 = 61.
    EXPECT_EQ(rows.contentSize(items, {open, open}), (Point{106, 104}));
    EXPECT_EQ(rows.place(items, {200, 300}, 2), (Rectangle{4, 61, 80, 40}));

    // Free space goes where the alignment says; a row never starts outside a view that is too small.
    rows.setHorizontalAlign(Align::Center);
    rows.setVerticalAlign(Align::End);
    // The view is 100 wider and 200 higher than the content: half of the width goes to the left, 4
    // + 50 = 54, and all of the height above, 1 + 200 = 201.
    EXPECT_EQ(rows.place(items, {206, 304}, 0), (Rectangle{54, 201, 100, 20}));
    EXPECT_EQ(rows.place(items, {50, 50}, 0), (Rectangle{4, 1, 100, 20}));

    HorizontalLayout columns;
    // A negative gap makes items overlap: 100 + 60 + 80 - 20 = 220, and the second starts at 90.
    columns.setGap(-10);
    columns.setVerticalAlign(Align::Stretch);
    EXPECT_EQ(columns.contentSize(items, {open, open}), (Point{220, 40}));
    EXPECT_EQ(columns.place(items, {300, 90}, 1).x, 90);
    // Stretching fixes the height for the items; their width remains their own.
    EXPECT_EQ(columns.givenSize({300, 90}).y, 90);
    EXPECT_TRUE(std::isnan(columns.givenSize({300, 90}).x));
}

TEST(LayoutTest, TilesFillTheViewOnPages) {
    struct Case {
        const char* name;
        bool rows;
        Paging paging;
        Point view, tile, gap;
        int count;
        Point content;
        int index;
        Point place;
    };
    // In the first case three tiles fit across, 3 * 290 + 2 * 10 = 890 of 910, and three down, so
    // a page holds nine. Eleven tiles need two pages, 2 * 910 = 1820 wide. Item 10 is the second
    // on page two: 910 + 290 + 10 = 1210. If not even one tile fits, one is still placed per row,
    // and an open view puts all tiles in a single row.
    for (const Case& test : {
             Case{"three by three, page beside page",
                  true,
                  Paging::Horizontal,
                  {910, 520},
                  {290, 160},
                  {10, 10},
                  11,
                  {1820, 500},
                  10,
                  {1210, 0}},
             {"the same, second row of the first page",
              true,
              Paging::Horizontal,
              {910, 520},
              {290, 160},
              {10, 10},
              11,
              {1820, 500},
              4,
              {300, 170}},
             {"page below page", true, Paging::Vertical, {430, 510}, {104, 165}, {20, 5}, 10, {352, 1020}, 9, {0, 510}},
             {"rows without end", true, Paging::None, {450, 100}, {82, 82}, {5, 5}, 12, {430, 256}, 11, {87, 174}},
             {"columns without end", false, Paging::None, {100, 200}, {82, 82}, {5, 5}, 5, {256, 169}, 3, {87, 87}},
             {"a tile larger than the view", true, Paging::None, {50, 50}, {82, 82}, {0, 0}, 2, {82, 164}, 1, {0, 82}},
             {"overlapping tiles", false, Paging::None, {100, 82}, {82, 82}, {-5, 0}, 3, {236, 82}, 2, {154, 0}},
             {"a view that is still open",
              true,
              Paging::None,
              {open, open},
              {82, 82},
              {5, 5},
              3,
              {256, 82},
              2,
              {174, 0}},
         }) {
        SCOPED_TRACE(test.name);
        // One branch is converted by hand because the two pointer types have no common type
        // otherwise.
        const Ref<TiledLayout> layout =
            test.rows ? Ref<TiledLayout>(make<TiledRowsLayout>()) : make<TiledColumnsLayout>();
        layout->setHorizontalGap(test.gap.x);
        layout->setVerticalGap(test.gap.y);
        layout->setPaging(test.paging);
        const ItemSizes items = sizes(std::vector(static_cast<std::size_t>(test.count), test.tile));
        EXPECT_EQ(layout->contentSize(items, test.view), test.content);
        const Rectangle place = layout->place(items, test.view, test.index);
        // Only the position is compared; the size is not part of the table.
        EXPECT_EQ((Point{place.x, place.y}), test.place);
    }
}

// A list builds only what the layout calls visible: whatever can be seen must be among it, and little else.
TEST(LayoutTest, FindsWhatCanBeSeen) {
    // The fixed seed starts each run with the same sequence, so a failing round can be repeated.
    std::mt19937 random(7);
    const auto number = [&](int from, int to) { return std::uniform_int_distribution(from, to)(random); };
    for (int round = 0; round < 300; ++round) {
        // The round picks the layout: 0 is vertical, 1 horizontal, 2 and 3 are tiled.
        const Ref<Layout> layouts[] = {make<VerticalLayout>(), make<HorizontalLayout>(), make<TiledRowsLayout>(),
                                       make<TiledColumnsLayout>()};
        const Ref<Layout> layout = layouts[round % 4];
        const Point view{double(number(50, 300)), double(number(50, 300))};
        ItemSizes items;
        items.assign(number(1, 60), {40, 30});
        const int gap = number(-10, 20);
        if (auto* tiles = dynamic_cast<TiledLayout*>(layout.get())) {
            tiles->setGap(gap);
            tiles->setPaging(static_cast<Paging>(number(0, 2)));
        } else {
            dynamic_cast<LinearLayout&>(*layout).setGap(gap);
            // Only linear layouts get items of different sizes; tiles keep the common 40 by 30.
            for (int i = 0; i < items.count(); ++i)
                items.set(i, {double(number(20, 90)), double(number(20, 90))});
        }
        const Point content = layout->contentSize(items, view);
        // Across a row of items everything counts as seen.
        const bool isTiled = dynamic_cast<TiledLayout*>(layout.get()) != nullptr;
        // Starts up to 40 before the content, as when a list is pulled beyond its beginning, and
        // goes as far as its end. Linear layouts move along their own axis only.
        const double x = isTiled || round % 4 == 1 ? number(-40, int(content.x)) : 0;
        const double y = isTiled || round % 4 == 0 ? number(-40, int(content.y)) : 0;
        const Rectangle area{x, y, view.x, view.y};
        const IndexRange range = layout->visible(items, view, area);
        int seen = 0;
        for (int i = 0; i < items.count(); ++i) {
            // `place` serves as the measure: what meets the area must be in the range.
            if (layout->place(items, view, i).intersection(area).isEmpty())
                continue;
            ++seen;
            ASSERT_TRUE(range.contains(i)) << "round " << round << ", item " << i;
        }
        ASSERT_LE(range.first, range.end);
        ASSERT_LE(range.end, items.count());
        // The range is one run of indices, which for tiles can take in some beside the area. The
        // tight bound of three extra items is therefore asked of linear layouts only.
        if (!isTiled) {
            ASSERT_LE(range.end - range.first, seen + 3) << "round " << round;
        }
    }
}

}
}
