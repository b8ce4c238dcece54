/*
 * Puts a column of tabs and a framed area on the stage and shows the page of the chosen tab inside
 * the frame. A change of tab leads to showPage, which throws the old page away and builds a new
 * one. writePictures goes the same way: it selects one tab after another, lets time pass and
 * captures the result.
 */
#include "gallery/Gallery.h"

#include "engine/base/Log.h"
#include "engine/display/SlicedImage.h"
#include "gallery/Pages.h"

namespace gallery {

Gallery::Gallery(Application& application)
    : _application(application), _theme(make<GalleryTheme>()), _tabs(make<TabBar>()) {
    Stage& stage = application.stage();
    stage.setColor(0x0E0924);

    _tabs->setDirection(TabBar::Direction::Vertical);
    _tabs->setGap(4);
    _tabs->setPosition(12, 12);
    _tabs->setSize(156, stage.stageHeight() - 24);
    std::vector<std::string> names;
    // The tabs stand in the order of pages, since showPage uses the selected index to look up the
    // page.
    for (const PageEntry& page : pages)
        names.emplace_back(page.name);
    _tabs->setCaptions(names);
    _tabs->addEventListener("change", this, &Gallery::showPage);
    stage.addChild(_tabs);

    const auto frame = make<SlicedImage>(_theme->frame("popup-background"));
    // The tabs end at 12 + 156 = 168, and 12 more make 180. Taking 192 from the width leaves the
    // same margin at the right.
    frame->setPosition(180, 12);
    frame->setSize(stage.stageWidth() - 192, stage.stageHeight() - 24);
    stage.addChild(frame);
}

Gallery::~Gallery() {
    // The stage belongs to the application. This empties it entirely, including anything that
    // others have put there.
    _application.stage().removeChildren(true);
}

void Gallery::showPage() {
    if (_page)
        _page->removeFromParent(true);
    const auto page = make<Page>(*_theme);
    page->setPosition(208, 36);
    _page = page;
    // On screen first: a control takes the theme's look when it is shown, and what is set afterwards wins.
    _application.stage().addChild(page);
    // The index must be that of a page: a negative one would turn into a huge number in the cast.
    pages[static_cast<std::size_t>(_tabs->selectedIndex())].build(*page);
}

bool Gallery::writePictures(const files::Path& folder) {
    if (const auto error = files::createDirectory(folder)) {
        log("Cannot write to " + folder.string() + ": " + error.message());
        return false;
    }
    for (std::size_t i = 0; i < pages.size(); ++i) {
        // The page is used below through _page, so the selection must have run showPage by then.
        _tabs->setSelectedIndex(static_cast<int>(i));
        // Some pages begin to move; a picture shows them under way.
        for (int frame = 0; frame < 25; ++frame)
            _application.advance(1.0 / 60);
        // A page may bring a pose of its own for the picture. Advancing by 0 then brings out a
        // frame without letting time move on.
        if (_page->pose) {
            _page->pose();
            _application.advance(0);
        }
        // The first failure ends the whole run; pictures written before it stay.
        if (!_application.capture().writePng((folder / (std::string(pages[i].name) + ".png")).string()))
            return false;
    }
    return true;
}

}
