/*
 * Builds a page of scrolling examples: an enlarged picture that moves both ways, a long marked-up
 * text, and a row of button columns that differ in their alignment. Each helper places its own
 * heading and controls at fixed coordinates, so the helpers share nothing but the page. The right
 * edge of the text and of the last column both lie at 776.
 */
#include "engine/controls/Button.h"
#include "engine/lists/LinearLayout.h"
#include "engine/lists/ScrollContainer.h"
#include "engine/lists/ScrollText.h"
#include "gallery/Pages.h"

namespace gallery {

namespace {

void putPicture(Page& page) {
    page.note(0, 0, "A picture larger than its window, both ways");
    ScrollContainer* const view = page.put(0, 28, make<ScrollContainer>());
    view->setName("large picture");
    view->setScrollBarDisplay(ScrollBarDisplay::Always);
    view->setSize(380, 300);
    const auto picture = make<Image>(Page::card(Page::foxCard));
    picture->setScale(3);
    // Content goes into items(), not into the container itself, which is the window onto it.
    view->items().addChild(picture);

    Label* const position = page.note(0, 384, "");
    // The label stays empty until the first scroll. The casts cut off fractions, so 12.9 is shown
    // as 12.
    view->addEventListener("scroll", [view, position] {
        position->setText("At " + std::to_string(static_cast<int>(view->horizontalScrollPosition())) + ", " +
                          std::to_string(static_cast<int>(view->verticalScrollPosition())));
    });
    page.put(0, 336, make<Button>("To the eyes"))->addEventListener("triggered", [view] {
        view->scrollToPosition(250, 200, 0.6);
    });
}

void putText(Page& page) {
    page.note(396, 0, "A long text");
    std::string chapter;
    for (int i = 1; i <= 12; ++i)
        chapter += "<font color='#f2a01c'>Day " + std::to_string(i) +
                   "</font>\nWe went on along the river. Nobody spoke before noon, and then all spoke at once. "
                   "我们沿着河继续走。\n\n";
    ScrollText* const text = page.put(396, 28, make<ScrollText>(chapter));
    // The chapter colours its headings with font tags, which would otherwise be read as plain
    // text.
    text->setMarkup(true);
    text->setFormat(make<TextFormat>(18, 0xF0EAF8));
    text->setBackground(page.theme.frame("panel2-background"));
    text->setPadding(Padding::all(14));
    text->setScrollBarDisplay(ScrollBarDisplay::Always);
    text->setSize(380, 300);
}

/// A layout also places controls that are not rows of a list.
void putColumn(Page& page, double x, const char* name, Align align) {
    page.note(x, 430, name);
    const auto layout = make<VerticalLayout>(8, align);
    layout->setPadding(Padding::all(12));
    ScrollContainer* const column = page.put(x, 458, make<ScrollContainer>());
    column->setBackground(page.theme.frame("panel2-background"));
    column->setLayout(layout);
    // With a padding of 12 on both sides, 158 remain for the buttons. Columns start 198 apart,
    // which leaves 16 between them.
    column->setSize(182, 220);
    // Labels of different lengths make the alignments tell apart, and Align::Stretch evens the
    // widths out.
    for (const char* label : {"Go", "Rest here", "Look", "Turn back"})
        column->items().addChild(make<Button>(label));
}

}

void showScrolling(Page& page) {
    putPicture(page);
    putText(page);
    putColumn(page, 0, "At the left", Align::Start);
    putColumn(page, 198, "Centred", Align::Center);
    putColumn(page, 396, "At the right", Align::End);
    putColumn(page, 594, "As wide as there is room", Align::Stretch);
}

}
