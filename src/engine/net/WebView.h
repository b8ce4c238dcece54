#pragma once

#include "engine/base/Ref.h"

#include <functional>
#include <string>

namespace engine {

/// A web page over the program's own picture. Phones show it inside the program; a desktop opens the page in the
/// system's browser, and the view itself stays empty there.
class WebView : public RefCounted {
public:
    static Ref<WebView> create();
    /// Makes the views instead, for tests and platforms that show pages inside the program; null goes back.
    static void setFactory(std::function<Ref<WebView>()> factory);

    /// False where pages open elsewhere, so that no room need be made for them.
    virtual bool isInside() const { return true; }

    /// Puts the view on the screen, above everything else.
    virtual void attach() = 0;
    virtual void detach() = 0;
    /// Where it lies, in pixels of the device.
    virtual void setRectangle(int x, int y, int width, int height) = 0;
    /// Shows the page while attached. Only http and https; the page that is shown already is not loaded again.
    virtual void loadUrl(const std::string& url) = 0;
};

}
