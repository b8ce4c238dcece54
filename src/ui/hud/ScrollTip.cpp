/*
 * Rotates three hints through a clipped window that is one row high. A delayed call starts a
 * slide, the end of the slide reorders the hints and starts the next delay, and so the cycle feeds
 * itself. It stops when a delay ends while the panel has no parent, and show() starts it again.
 * Tapping a hint closes the panel and opens the module named in the table.
 */
#include "ui/hud/ScrollTip.h"

#include "core/GameConfig.h"
#include "core/LayerManager.h"
#include "core/ModuleManager.h"
#include "core/UpdateManager.h"
#include "data/FeatureLinks.h"
#include "data/ModuleEvents.h"
#include "ui/controls/CustomButton.h"
#include "ui/controls/Parts.h"
#include "ui/windows/Window.h"

namespace game {

namespace {

constexpr double secondsInSight = 3;
constexpr double rowHeight = 80;

/// A hint's name, its text, and the feature to which it leads.
struct Hint {
    const char* name;
    const char* textKey;
    const char* module;
};
constexpr std::array<Hint, 3> hints = {
    {{"tear-package", "sibao", "shop"}, {"card-set", "zupai", "CardSet"}, {"strategy", "gonglue", "map"}}};

}

ScrollTip::ScrollTip() {
    setSize(434, 101);
}

void ScrollTip::initialize() {
    addChild(make<Image>(getTexture("tip/background", "scene")));
    const auto window = make<Container>();
    window->setPosition(12, 10);
    window->setClip({0, 0, 350, rowHeight});
    addChild(window);
    for (std::size_t i = 0; i < hints.size(); ++i) {
        const auto data = make<ScrollTipData>();
        data->name = hints[i].name;
        data->desc = text(hints[i].textKey);
        _hints[i] = make<ScrollTipContains>();
        _hints[i]->setData(data);
        _hints[i]->setY(rowHeight * static_cast<double>(i));
        // The listener holds the hint itself and not its index, because each slide changes the
        // order of the array.
        _hints[i]->addEventListener("touch", this, [this, hint = _hints[i].get()](TouchEvent& event) {
            if (event.getTouch(hint, TouchPhase::Ended))
                follow(*hint);
        });
        window->addChild(_hints[i]);
    }
    const Ref<CustomButton> close = putCloseButton(*this, {this, &ScrollTip::hide});
    close->setMinTouchSize(90, height());
    close->setPosition(372, (height() - close->height()) / 2);
}

void ScrollTip::show() {
    removeFromParent();
    setPosition((GameConfig::gameWidth - width()) / 2, (GameConfig::gameHeight - height()) / 2);
    LayerManager::battle()->addChildAt(this, 0);
    // During a slide no delay is needed here, since finishSlide() starts one.
    if (!_isSliding)
        waitForSlide();
}

void ScrollTip::waitForSlide() {
    // Dropping the earlier call keeps a single delay pending, so showing the panel again begins
    // the full three seconds anew.
    UpdateManager::instance().remove(_wait);
    _wait = UpdateManager::instance().delayCall({this, &ScrollTip::slide}, secondsInSight);
}

void ScrollTip::slide() {
    if (!parent() || _isSliding)
        return;
    _isSliding = true;
    const auto tween = make<Tween>(_hints[0], 1);
    tween->animate(property::y, -rowHeight);
    // Only the first hint is animated; the second follows one row below, at 60 when the first is
    // at -20.
    tween->onUpdate({this, [this] { _hints[1]->setY(_hints[0]->y() + rowHeight); }});
    tween->onComplete({this, &ScrollTip::finishSlide});
    UpdateManager::instance().add(tween);
}

void ScrollTip::finishSlide() {
    // The hint that slid out becomes the last: A, B, C turns into B, C, A, placed at 0, 80 and
    // 160. B is already at 0 by then, so nothing jumps in sight.
    std::ranges::rotate(_hints, _hints.begin() + 1);
    for (std::size_t i = 0; i < _hints.size(); ++i)
        _hints[i]->setY(rowHeight * static_cast<double>(i));
    _isSliding = false;
    waitForSlide();
}

void ScrollTip::follow(const ScrollTipContains& hint) {
    // The name must come from the table, as initialize() sees to, because the result is used
    // without a check for the end.
    const auto target = std::ranges::find(hints, hint.data()->name, &Hint::name);
    hide();
    // A battle that still shows its result ends as with its own button.
    ModuleEvents::CLOSE_RESULT.send();
    ModuleManager::closeAllModule();
    // The map's opening mode is set before the module is opened.
    if (std::string_view(target->module) == "map")
        FeatureLinks::current().mapOpening = FeatureLinks::MapOpening::NewestStage;
    Module* const module = ModuleManager::openByName(target->module, false);
    if (module && std::string_view(target->module) == "shop")
        if (auto* const shop = dynamic_cast<Window*>(module->view()))
            shop->setTabIndex(0);
}

}
