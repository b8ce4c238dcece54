/*
 * Keeps one shared canvas that carries a web view over the game. show() makes it on first use and
 * puts it up as a dimmed pop-up, while the page itself is attached, placed and loaded in draw().
 * However the canvas leaves the stage, onRemoved() detaches the page and forgets its address.
 */
#include "ui/windows/WebCanvas.h"

#include "core/CustomPopUpManager.h"
#include "core/GameConfig.h"
#include "engine/app/Application.h"
#include "engine/net/SystemBrowser.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

/// Above the page, for the close button.
constexpr double barHeight = 60;

Ref<WebCanvas> canvas;

}

void WebCanvas::show(const std::string& url) {
    if (!canvas)
        canvas = make<WebCanvas>();
    canvas->open(url);
}

void WebCanvas::remove() {
    if (canvas)
        canvas->removeFromParent();
}

void WebCanvas::reset() {
    remove();
    canvas = nullptr;
}

WebCanvas::WebCanvas() {
    // The page lies above everything that the game draws, so it must go however this leaves the screen.
    addEventListener("removedFromStage", this, &WebCanvas::onRemoved);
}

void WebCanvas::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    _closeButton = putCloseButton(*this, Callback<>(&WebCanvas::remove));
    _closeButton->setMinTouchSize(100, 60);
    _closeButton->setPosition(width() - _closeButton->width() - 10, 10);
}

void WebCanvas::open(const std::string& url) {
    if (!_view->isInside()) {
        openInBrowser(url);
        return;
    }
    // The address is emptied on removal, so a page that was closed counts as new when it is asked
    // for again.
    if (_url != url) {
        _url = url;
        invalidate(Invalid::Data);
    }
    CustomPopUpManager::addDimmed(this);
}

void WebCanvas::draw() {
    if (_url.empty())
        return;
    const Application& application = *Application::current();
    const Rectangle& screen = application.viewport();
    // The bar is scaled like the game: at a content scale of 2 the page starts 120 below the
    // viewport's top and is 120 shorter.
    const double bar = barHeight * application.contentScale();
    _view->attach();
    _view->setRectangle(static_cast<int>(screen.x), static_cast<int>(screen.y + bar), static_cast<int>(screen.width),
                        static_cast<int>(screen.height - bar));
    _view->loadUrl(_url);
}

void WebCanvas::onRemoved() {
    _view->detach();
    _url.clear();
}

}
