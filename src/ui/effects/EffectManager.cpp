/*
 * Runs short effects on the stage or in a given container. A picture sequence becomes a clip that
 * is put into its parent and on the update clock, and its "complete" event takes it off both
 * before the caller's callback runs. The success picture is a still image moved by two chained
 * tweens instead. Effects that name their own atlas pass through a loading step first, which goes
 * straight on when nothing is missing.
 */
#include "ui/effects/EffectManager.h"

#include "core/CustomPopUpManager.h"
#include "core/ResourceManager.h"
#include "core/SoundManager.h"
#include "core/UpdateManager.h"
#include "engine/controls/ImageLoader.h"
#include "engine/display/FrameClip.h"
#include "ui/loading/LoadServiceBar.h"

namespace game {

namespace {

void removeFromScreen(const Ref<FrameClip>& clip) {
    UpdateManager::instance().remove(clip);
    clip->removeFromParent(true);
}

/// Plays the pictures once, then takes the clip away and calls back.
void playOnce(const std::vector<Ref<Texture>>& frames, double fps, Container& parent, Point position, Point scale,
              const Callback<>& onComplete) {
    // The callback then runs before this function returns, so a caller must be ready for it that
    // early.
    if (frames.empty())
        return onComplete();
    const auto clip = make<FrameClip>(frames, fps);
    clip->setLoop(false);
    clip->setTouchable(false);
    clip->setPosition(position.x, position.y);
    clip->setScaleX(scale.x);
    clip->setScaleY(scale.y);
    // The listener belongs to the clip, so it holds a plain pointer: a Ref in it would make the
    // clip own itself and never be freed.
    clip->addEventListener("complete", clip.get(), [clip = clip.get(), onComplete] {
        removeFromScreen(clip);
        onComplete();
    });
    parent.addChild(clip);
    UpdateManager::instance().add(clip);
}

}

void EffectManager::showSuccessEffect(const std::string& name, double offsetX, double offsetY) {
    Stage* const stage = CustomPopUpManager::stage();
    const auto picture = make<ImageLoader>(getTexture(name, "effect"));
    picture->setTextureScale(ResourceManager::TEXTURE_SCALE);
    picture->setTouchable(false);
    stage->addChild(picture);
    // Width and height are read for the pivot next, so the picture has to be measured by now.
    picture->validate();
    // It grows around its middle, which stays where it is.
    picture->setPivot(picture->width() / 2, picture->height() / 2);
    picture->setPosition(stage->stageWidth() / 2 + offsetX, stage->stageHeight() / 2 + offsetY);

    // Made first because the pop needs it as its follower. Only the pop goes on the clock: 0.2 s
    // up to double size, 0.2 s back, then 0.5 s of rest and 0.5 s of fading, 1.4 s in all.
    const auto fade = make<Tween>(picture, 0.5);
    fade->setDelay(0.5)->animate(property::alpha, 0.0);
    fade->onComplete({picture.get(), [picture = picture.get()] { picture->removeFromParent(true); }});
    const auto pop = make<Tween>(picture, 0.2);
    pop->animate(property::scale, 2.0)->setRepeatCount(2)->setReverse(true)->setNext(fade);
    UpdateManager::instance().add(pop);
    SoundManager::playEffect("succeed");
}

void EffectManager::showEffect(const std::string& name, double x, double y, double fps) {
    const double scale = ResourceManager::TEXTURE_SCALE;
    playOnce(ResourceManager::instance().getTextures(name, "effect"), fps, *CustomPopUpManager::stage(), {x, y},
             {scale, scale}, {});
}

// The closure keeps the parent alive and copies the effect, since it may run only after a load,
// when the caller's own are gone. Textures are looked up inside it for the same reason: before the
// load there may be none. A mirrored effect of scale 2 gets the scales -2 and 2.
void EffectManager::showDynamicEffect(const Ref<Container>& parent, const DynamicEffect& effect) {
    const auto play = [parent, effect] {
        playOnce(ResourceManager::instance().getTextures(effect.name, effect.atlasName), effect.fps, *parent,
                 {effect.x, effect.y}, {effect.isMirrored ? -effect.scale : effect.scale, effect.scale},
                 effect.onComplete);
    };
    loadAtlases({effect.atlasName}, play);
}

// An empty list, or one whose atlases are all there, calls back before this returns. Otherwise
// only the missing ones are queued and one load fetches them together.
void EffectManager::loadAtlases(const std::vector<std::string>& names, const Callback<>& onReady) {
    ResourceManager& assets = ResourceManager::instance();
    bool isAllThere = true;
    for (const std::string& name : names) {
        if (assets.getTextureAtlas(name))
            continue;
        assets.enqueueBattleAtlas(name);
        isAllThere = false;
    }
    if (isAllThere)
        return onReady();
    // Whoever waits for an answer goes on waiting.
    const bool isOwn = !LoadServiceBar::instance().isOnStage();
    // Whether the bar was on stage had to be read before this call, which would blur whose bar it
    // is.
    LoadServiceBar::instance().show();
    assets.loadQueue(Callback<double>([onReady, isOwn](double ratio) {
        if (ratio < 1)
            return;
        // Hidden before the callback, so that a bar which the callback itself brings up is not
        // taken away again.
        if (isOwn)
            LoadServiceBar::instance().hide();
        onReady();
    }));
}

}
