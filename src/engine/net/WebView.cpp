/*
 * Makes web views, by default ones that pass their page on to the system's browser and draw
 * nothing. A factory given from outside is used for views created after that.
 */
#include "engine/net/WebView.h"

#include "engine/net/SystemBrowser.h"

namespace engine {

namespace {

class BrowserWebView : public WebView {
public:
    bool isInside() const override { return false; }
    void attach() override { _isAttached = true; }
    void detach() override {
        _isAttached = false;
        _url.clear();
    }
    void setRectangle(int, int, int, int) override {}
    void loadUrl(const std::string& url) override {
        // Detaching forgets the address, so the same page opens again after the next attach, but
        // not twice in between.
        if (!_isAttached || url == _url)
            return;
        _url = url;
        openInBrowser(url);
    }

private:
    std::string _url;
    bool _isAttached = false;
};

std::function<Ref<WebView>()> givenFactory;

}

Ref<WebView> WebView::create() {
    if (givenFactory)
        return givenFactory();
    return make<BrowserWebView>();
}

void WebView::setFactory(std::function<Ref<WebView>()> factory) {
    givenFactory = std::move(factory);
}

}
