/*
 * Shows tiled layouts in two uses. A list spreads card cells over pages that can be swiped, with
 * an indicator attached to it, and below it plain scroll containers arrange coloured rectangles by
 * rows, by columns, or gathered at the bottom. The list makes its cells through a factory, and
 * each cell draws itself from its data and selection.
 */
#include "engine/controls/ImageLoader.h"
#include "engine/display/Quad.h"
#include "engine/lists/List.h"
#include "engine/lists/ListPageIndicator.h"
#include "engine/lists/ScrollContainer.h"
#include "engine/lists/TiledLayout.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

/// Shows the card whose number is its data, larger while it is selected.
class CardCell : public ListCell {
public:
    CardCell() {
        setSize(110, 150);
        addChild(_picture);
    }

protected:
    // A cell without data has its picture cleared, so no earlier card stays in it.
    void commitData() override { _picture->setSource(data().isAbsent() ? nullptr : Page::card(data().toInt())); }
    void commitSelection() override {
        // Unselected, the picture is 94 by 134 and stands at 8, 8. Selected, it fills the 110 by
        // 150, and its centre stays in place.
        const double rim = isSelected() ? 0 : 8;
        _picture->setPosition(rim, rim);
        _picture->setSize(width() - 2 * rim, height() - 2 * rim);
    }

private:
    const Ref<ImageLoader> _picture = make<ImageLoader>();
};

void putPagedCards(Page& page) {
    page.note(0, 0, "Tiles on pages: swipe, or tap a dot");
    const auto layout = make<TiledRowsLayout>(8, Align::Center, Paging::Horizontal);
    layout->setVerticalAlign(Align::Center);

    std::vector<Value> numbers;
    // The remainder starts the cards over when there are fewer than 30.
    for (int i = 0; i < 30; ++i)
        numbers.emplace_back(Page::cards[static_cast<std::size_t>(i) % Page::cards.size()]);
    List* const list = page.put(0, 28, make<List>());
    list->setName("cards");
    list->setLayout(layout);
    list->setCellFactory([] { return make<CardCell>(); });
    list->setDataProvider(make<Collection>(std::move(numbers)));
    // Works together with Paging::Horizontal in the layout, which forms the pages.
    list->setSnapToPages(true);
    list->setScrollBarDisplay(ScrollBarDisplay::None);
    list->setSize(776, 340);
    list->setSelectedIndex(1);

    page.put(330, 374, make<ListPageIndicator>(Ref(list)));
}

void putGrid(Page& page, double x, const char* name, const Ref<TiledLayout>& layout) {
    page.note(x, 430, name);
    // Replaces the gap given to the layout's constructor, such as the 0 for the centred grid.
    layout->setGap(6);
    layout->setPadding(Padding::all(10));
    ScrollContainer* const grid = page.put(x, 458, make<ScrollContainer>());
    grid->setBackground(page.theme.frame("panel2-background"));
    grid->setLayout(layout);
    grid->setSize(248, 220);
    // Each step adds 14 to the red part, from 36 up to 218 at the last tile. It stays below 256,
    // so nothing carries beyond red.
    for (int i = 0; i < 14; ++i)
        grid->items().addChild(make<Quad>(50, 36, 0x2468DC + static_cast<std::uint32_t>(i) * 0x0E0000));
}

}

void showTiles(Page& page) {
    putPagedCards(page);
    putGrid(page, 0, "Row by row", make<TiledRowsLayout>());
    putGrid(page, 264, "Column by column", make<TiledColumnsLayout>());
    const auto centered = make<TiledRowsLayout>(0, Align::Center);
    centered->setVerticalAlign(Align::End);
    putGrid(page, 528, "Centred at the bottom", centered);
}

}
