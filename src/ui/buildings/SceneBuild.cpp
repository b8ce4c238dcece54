/*
 * Draws a map building from three pictures: a highlight that takes the touches, a plate, and a
 * light for the opening. setData() and hide() mark the data invalid, and the next draw commits
 * pictures, size and plate. show() does not wait for that draw: it validates at once, swaps the
 * plate and starts the fade and the opening effect. Touches go through onTouch(), which lights the
 * building and reports a tap.
 */
#include "ui/buildings/SceneBuild.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "ui/effects/EffectManager.h"

namespace game {

namespace {

constexpr double lightSeconds = 1.5;
// Serves to centre the opening effect on the building.
constexpr Point openingSize{154, 180};
constexpr double openingFps = 10;

}

void SceneBuild::setData(Ref<SceneBuildData> data) {
    if (_data == data)
        return;
    _data = std::move(data);
    invalidate(Invalid::Data);
}

void SceneBuild::initialize() {
    _imgTouch = make<SceneNavitionImage>();
    // Alpha hides the highlight, not visibility, because this picture has to go on receiving
    // touches.
    _imgTouch->setAlpha(0);
    _imgTouch->addEventListener(TouchEvent::type, this, [this](TouchEvent& event) { onTouch(event.touch); });
    addChild(_imgTouch);
    _imgName = make<ImageLoader>();
    _imgName->setTouchable(false);
    addChild(_imgName);
    _imgLight = make<ImageLoader>();
    _imgLight->setTouchable(false);
    _imgLight->setVisible(false);
    addChild(_imgLight);
}

void SceneBuild::draw() {
    if (_data && isInvalid(Invalid::Data))
        commitData();
}

void SceneBuild::commitData() {
    _imgTouch->setSource(picture(_data->res + "_navition"));
    _imgTouch->setName(_data->name);
    // Gives the picture the size that the building takes as its own on the next line.
    _imgTouch->validate();
    setMeasuredSize(_imgTouch->width(), _imgTouch->height());
    showPlate();
    // After the opening fade the light is gone for good, while new data may still come in.
    if (!_imgLight)
        return;
    _imgLight->setSource(picture(_data->res + "_light"));
    _imgLight->setPosition(_data->nameX, _data->nameY);
}

Ref<Texture> SceneBuild::picture(const std::string& name) const {
    return getTexture(name, "scene");
}

void SceneBuild::showPlate() {
    // A locked building with openLV 12 takes "open-level12"; an open one with the res "shop" takes
    // "shop_name".
    _imgName->setSource(picture(_isLocked ? "open-level" + std::to_string(_data->openLV) : _data->res + "_name"));
    _imgName->setPosition(_isLocked ? _data->openX : _data->nameX, _isLocked ? _data->openY : _data->nameY);
}

void SceneBuild::onTouch(const Touch& touch) {
    const bool isUnderFinger = _imgTouch->isUnder(touch);
    const bool isEnded = touch.phase == TouchPhase::Ended;
    _imgTouch->setAlpha(isUnderFinger && !isEnded ? 1 : 0);
    // A tap counts only when the finger is lifted over the picture. Sliding off first puts the
    // light out and sends nothing.
    if (isUnderFinger && isEnded)
        dispatchEventWith("TapBuild", _imgTouch->name());
}

void SceneBuild::hide() {
    _isOpen = false;
    _isLocked = true;
    invalidate(Invalid::Data);
}

void SceneBuild::show() {
    // Sets the flag and tells in one step whether it was set before, so a second call does not
    // play the opening again.
    if (std::exchange(_isOpen, true))
        return;
    _isLocked = false;
    // Brings the pictures and sizes up to date, since the steps below use them right away. The
    // data must have been set by then.
    validate();
    // Changing _isLocked does not invalidate anything, so the plate is swapped here by hand.
    showPlate();
    _imgLight->setVisible(true);
    const auto fade = make<Tween>(_imgLight, lightSeconds);
    // The field is emptied as the light is removed, which is how commitData() knows that it has
    // gone.
    fade->animate(property::alpha, 0.0)->onComplete({this, [this] {
                                                         if (const Ref<ImageLoader> light =
                                                                 std::exchange(_imgLight, nullptr))
                                                             light->removeFromParent(true);
                                                     }});
    UpdateManager::instance().add(fade);
    // An effect wider than the building juts out evenly: for a place at x 300 with a width of 100
    // it starts at 300 + (100 - 154) / 2 = 273.
    const Rectangle place = _imgTouch->boundsIn(stage());
    EffectManager::showEffect("build-open", static_cast<int>(place.x + (place.width - openingSize.x) / 2),
                              static_cast<int>(place.y + (place.height - openingSize.y) / 2), openingFps);
}

}
