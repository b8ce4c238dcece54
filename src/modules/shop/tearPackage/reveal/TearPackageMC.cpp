/*
 * Plays the frames of a pack and, over them, a light at double scale, both moved by UpdateManager
 * from startMC() on. The pack's clip alone decides when it ends: its "complete" leads to finish(),
 * which takes the whole from its parent, and that removal stops both clips.
 */
#include "modules/shop/tearPackage/reveal/TearPackageMC.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "modules/shop/tearPackage/reveal/TearCanvas.h"

namespace game {

TearPackageMC::TearPackageMC(const std::string& src, double fps, double light) {
    setTouchable(false);
    _pack = addClip(src, fps, 1);
    _light = addClip(tearEffects::LIGHT, fps, 2);
    _light->setAlpha(light);
    _pack->addEventListener("complete", this, &TearPackageMC::finish);
    addEventListener("removedFromStage", this, &TearPackageMC::stop);
}

Ref<FrameClip> TearPackageMC::addClip(const std::string& src, double fps, double scale) {
    const auto clip = make<FrameClip>(ResourceManager::instance().getTextures(src, src), fps);
    clip->setLoop(false);
    clip->setScale(scale);
    // Centres the clip in 280 by 442: one that is 200 wide stands at x 40.
    clip->setPosition((WIDTH - clip->width()) / 2, (HEIGHT - clip->height()) / 2);
    addChild(clip);
    return clip;
}

void TearPackageMC::startMC() {
    if (_pack->frameCount() == 0)
        return finish();
    UpdateManager::instance().add(_pack);
    UpdateManager::instance().add(_light);
}

void TearPackageMC::finish() {
    // The parent may hold the last reference; without this one the object could be gone before the
    // event is sent.
    const Ref<TearPackageMC> keepAlive(this);
    removeFromParent();
    dispatchEventWith("FinishTear");
}

void TearPackageMC::stop() {
    UpdateManager::instance().remove(_pack);
    UpdateManager::instance().remove(_light);
}

void TearPackageMC::dispose() {
    stop();
    Container::dispose();
}

}
