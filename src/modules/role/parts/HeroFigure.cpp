/*
 * Loads the standing frames for a class and sex as a clip, and keeps that clip registered for
 * updates while the figure is on stage.
 */
#include "modules/role/parts/HeroFigure.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"

namespace game {

void HeroFigure::setHero(int career, int sex) {
    const std::string hero = std::to_string(career) + "-" + std::to_string(sex);
    if (hero == name())
        return;
    setName(hero);
    if (_clip)
        _clip->removeFromParent(true);
    constexpr double framesPerSecond = 8;
    _clip = make<FrameClip>(
        ResourceManager::instance().getTextures(hero + "/stand", "biggerHero" + std::to_string(sex)), framesPerSecond);
    // Centres the clip and puts its lower edge at y 0: a clip 100 wide and 160 high goes to (-50,
    // -160).
    _clip->setPosition(-_clip->width() / 2, -_clip->height());
    addChild(_clip);
    // On stage, onAddedToStage has already run, so a clip made now has to be registered here.
    if (isOnStage())
        UpdateManager::instance().add(_clip);
}

void HeroFigure::onAddedToStage() {
    if (_clip)
        UpdateManager::instance().add(_clip);
}

void HeroFigure::onRemovedFromStage() {
    if (_clip)
        UpdateManager::instance().remove(_clip);
}

}
