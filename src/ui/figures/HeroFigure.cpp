/*
 * Builds a standing hero from a body clip and, if there is a record for them, a wings clip. The
 * look is written into the object's name, and setHero rebuilds the clips only when that differs.
 * Clips are on the update clock only while the figure is on stage, so they are registered either
 * when added or when the figure enters.
 */
#include "ui/figures/HeroFigure.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "data/DataManager.h"

namespace game {

void HeroFigure::setHero(int career, int sex, int wings) {
    const std::string hero = std::to_string(career) + "-" + std::to_string(sex);
    const Ref<AssetConfig> offset =
        wings == 0 ? nullptr : DataManager::tables.battleAssetConfig.find(hero + "-wing-" + std::to_string(wings));
    // Career 1, sex 2 and wings 5 give "1-2-5", but "1-2" if those wings have no record.
    const std::string look = offset ? hero + "-" + std::to_string(wings) : hero;
    if (look == name())
        return;
    clear();
    setName(look);
    // Added before the body, so that the wings lie behind it. They are placed only afterwards,
    // since their offset counts from the body's corner.
    const Ref<FrameClip> back = offset ? addClip("wing/" + std::to_string(wings) + "/wing", "hero", 4) : nullptr;
    const Ref<FrameClip> body =
        addClip(hero + "/stand", _size == Size::Large ? "biggerHero" + std::to_string(sex) : "hero", 8);
    if (back)
        back->setPosition(body->x() + offset->offsetX, body->y() + offset->offsetY);
}

Ref<FrameClip> HeroFigure::addClip(const std::string& pictures, const std::string& atlas, double framesPerSecond) {
    const auto clip = make<FrameClip>(ResourceManager::instance().getTextures(pictures, atlas), framesPerSecond);
    // A picture of 100 by 160 goes to (-50, -160), which puts the middle of its lower edge on the
    // figure's position.
    clip->setPosition(-clip->width() / 2, -clip->height());
    addChild(clip);
    _clips.push_back(clip);
    if (isOnStage())
        UpdateManager::instance().add(clip);
    return clip;
}

void HeroFigure::clear() {
    // The member list is emptied before the loop, which works on its own copy.
    for (const Ref<FrameClip>& clip : std::exchange(_clips, {})) {
        UpdateManager::instance().remove(clip);
        clip->removeFromParent(true);
    }
    // With the look forgotten, the same hero is built afresh next time.
    setName({});
}

void HeroFigure::onAddedToStage() {
    for (const Ref<FrameClip>& clip : _clips)
        UpdateManager::instance().add(clip);
}

void HeroFigure::onRemovedFromStage() {
    for (const Ref<FrameClip>& clip : _clips)
        UpdateManager::instance().remove(clip);
}

}
