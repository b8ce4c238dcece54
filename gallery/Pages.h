/*
 * Ties the name of each page to the function that fills it, in one table that is fixed at compile
 * time. A builder takes a page that exists already, so whoever walks the table makes the page
 * first and then hands it to `build`.
 */
#pragma once

#include "gallery/Page.h"

namespace gallery {

void showObjects(Page& page);
void showFrames(Page& page);
void showMotion(Page& page);
void showFilters(Page& page);
void showText(Page& page);
void showInput(Page& page);
void showButtons(Page& page);
void showChoices(Page& page);
void showLists(Page& page);
void showTiles(Page& page);
void showScrolling(Page& page);
void showPopUps(Page& page);
void showDragging(Page& page);
void showTouches(Page& page);
void showSounds(Page& page);

// `build` is a plain function pointer and carries no state: what a builder needs has to come
// through the page.
struct PageEntry {
    const char* name;
    void (*build)(Page&);
};

/// A new page is a line here and a file in `pages/`.
inline constexpr std::array pages = {
    PageEntry{"Objects", showObjects},   PageEntry{"Frames", showFrames},       PageEntry{"Motion", showMotion},
    PageEntry{"Filters", showFilters},   PageEntry{"Text", showText},           PageEntry{"Input", showInput},
    PageEntry{"Buttons", showButtons},   PageEntry{"Choices", showChoices},     PageEntry{"Lists", showLists},
    PageEntry{"Tiles", showTiles},       PageEntry{"Scrolling", showScrolling}, PageEntry{"Pop-ups", showPopUps},
    PageEntry{"Dragging", showDragging}, PageEntry{"Touches", showTouches},     PageEntry{"Sounds", showSounds},
};

}
