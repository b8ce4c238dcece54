#pragma once

#include "engine/app/Application.h"
#include "engine/controls/TabBar.h"
#include "engine/storage/Files.h"
#include "gallery/Page.h"

namespace gallery {

/// The whole program: a tab for each page at the left, and the chosen page beside them.
class Gallery : public RefCounted {
public:
    explicit Gallery(Application& application);
    ~Gallery() override;

    /// Writes each page as a PNG file with the page's name; false when that fails.
    bool writePictures(const files::Path& folder);

private:
    void showPage();

    Application& _application;
    Ref<GalleryTheme> _theme;
    Ref<TabBar> _tabs;
    /// Made anew each time it is shown.
    Ref<Page> _page;
};

}
