/*
 * Checks the two ways a web page can be shown: in a view made by the WebView factory, placed under
 * a close button, or by a browser function that takes the address. Factory, browser and open page
 * are static and outlast a test, so the fixture's destructor resets them all.
 */
#include "ui/windows/WebCanvas.h"

#include "engine/net/SystemBrowser.h"
#include "support/ClientScreen.h"
#include "ui/theme/CustomMobileTheme.h"

using namespace game;

namespace {

/// What a phone's own view would be told.
struct PhoneView : WebView {
    void attach() override { isAttached = true; }
    void detach() override { isAttached = false; }
    void setRectangle(int x, int y, int width, int height) override { place = {x, y, width, height}; }
    void loadUrl(const std::string& url) override { page = url; }

    bool isAttached = false;
    std::array<int, 4> place{};
    std::string page;
};

struct WebCanvasTest : ClientScreen {
    ~WebCanvasTest() override {
        WebCanvas::reset();
        WebView::setFactory(nullptr);
        setBrowser(nullptr);
    }

    Ref<CustomMobileTheme> theme = make<CustomMobileTheme>();
};

TEST_F(WebCanvasTest, ShowsOnePageBelowItsCloseButton) {
    const auto view = make<PhoneView>();
    // Hands out the same view at each call, so the test can read what it was told.
    WebView::setFactory([&] { return view; });
    // Nothing has been shown yet, and remove has to cope with that.
    WebCanvas::remove();
    for (const char* page : {"http://a.example/", "http://b.example/"}) {
        WebCanvas::show(page);
        player.wait(0.1);
        EXPECT_EQ(view->page, page);
    }
    EXPECT_TRUE(view->isAttached);
    // The upper 60 units stay free for the close button, so the view is 60 lower than the screen.
    EXPECT_EQ(view->place, (std::array{0, 60, width, height - 60}));
    player.tap("close");
    EXPECT_FALSE(view->isAttached);
    EXPECT_FALSE(player.sees("close"));

    // Emptied because the same address was shown last and would satisfy the check below by itself.
    view->page.clear();
    WebCanvas::show("http://b.example/");
    player.wait(0.1);
    EXPECT_EQ(view->page, "http://b.example/") << "a closed page opens anew";
    WebCanvas::remove();
    EXPECT_FALSE(view->isAttached);
}

TEST_F(WebCanvasTest, LeavesTheGameAloneWhereTheBrowserShowsThePage) {
    std::vector<std::string> pages;
    setBrowser([&](const std::string& url) {
        pages.push_back(url);
        // True means that the browser has taken the page, so no view and no close button may
        // appear.
        return true;
    });
    WebCanvas::show("http://a.example/");
    WebCanvas::show("http://a.example/");
    player.wait(0.1);
    EXPECT_EQ(pages.size(), 2u) << "the player may have closed the first";
    EXPECT_FALSE(player.sees("close"));
}

}
