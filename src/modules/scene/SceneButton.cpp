#include "modules/scene/SceneButton.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"

namespace game {

namespace {

/// How far the badge's left edge lies from the button's right one.
constexpr double badgeInset = 30;
/// The middle of the round part, over the caption.
constexpr double iconCenter = 38;

}

SceneButton::SceneButton(const std::string& key, const char* picture) : PictureButton(getTexture(picture, "scene")) {
    setName(key);
}

void SceneButton::setBadge(const std::string& text) {
    if (!_flag)
        _flag = CustomFlag::show(this, width() - badgeInset);
    _flag->setData(text);
}

void SceneButton::setGlowing(bool isGlowing) {
    if (!_glow) {
        _glow = make<FrameClip>(ResourceManager::instance().getTextures("node-effect", "effect"));
        _glow->setPosition(width() / 2, iconCenter);
        _glow->setPivot(50, 50);
        _glow->setScale(1.15);
        _glow->setTouchable(false);
        addChild(_glow);
        invalidate(Invalid::State);
    }
    _glow->setVisible(isGlowing);
    if (isGlowing)
        UpdateManager::instance().ornaments().add(_glow);
    else
        UpdateManager::instance().ornaments().remove(_glow);
}

void SceneButton::draw() {
    CustomButton::draw();
    // Beneath the picture, so that its caption stays readable.
    if (_glow)
        setChildIndex(_glow.get(), 0);
}

void SceneButton::dispose() {
    if (_glow)
        UpdateManager::instance().ornaments().remove(_glow);
    CustomButton::dispose();
}

}
