#pragma once

#include "engine/net/WebView.h"
#include "ui/controls/CustomButton.h"

namespace game {

/// A web page over the game, with a button that closes it. Where the system shows no pages inside a program, the page
/// opens in the player's browser and the game stays as it is.
class WebCanvas : public Control {
public:
    /// Only http and https. A page that is open gives way to the new one.
    static void show(const std::string& url);
    /// Closes the page, if one is open.
    static void remove();
    static void reset();

    WebCanvas();

protected:
    void initialize() override;
    void draw() override;

private:
    void open(const std::string& url);
    void onRemoved();

    Ref<WebView> _view = WebView::create();
    Ref<CustomButton> _closeButton;
    std::string _url;
};

}
