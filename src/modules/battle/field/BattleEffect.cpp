/*
 * Draws the passing effects of a battle: figures, flying shots, numbers, skill names and the
 * shake. show builds a figure from its frames, and playOnce also sees to its removal after one
 * run; the track effect is moved instead and stays until its caller removes it. The functions that
 * return a figure give null when its pictures are missing, so callers have to check. Speeds and
 * frame rates of the figures are scaled by the battle's play rate.
 */
#include "modules/battle/field/BattleEffect.h"

#include "core/ResourceManager.h"
#include "core/UpdateManager.h"
#include "modules/battle/BattleState.h"
#include "modules/battle/field/BattleDamageNumber.h"

namespace game {

namespace {

constexpr double playRate = BattleState::playRate;
constexpr double trackSpeed = 900 * playRate;
constexpr const char* marks = "battleEffect";

ResourceManager& assets() {
    return ResourceManager::instance();
}

}

BattleEffect::BattleEffect() {
    // Touches go through to what lies beneath.
    setTouchable(false);
}

Ref<Animation> BattleEffect::show(const Look& look, Point pos, int dir) {
    if (look.atlas.empty())
        return nullptr;
    const std::vector<Ref<Texture>> frames = assets().getTextures(look.frames, look.atlas);
    if (frames.empty())
        return nullptr;
    auto figure = make<Animation>(look.name, KeyFrame{look.frames, frames}, look.fps * playRate, dir,
                                  ResourceManager::TEXTURE_SCALE);
    figure->setPosition(pos.x, pos.y);
    addChild(figure);
    return figure;
}

// The returned pointer is not counted: the figure belongs to this layer and is gone once it has
// completed, so it must not be kept beyond that.
Animation* BattleEffect::playOnce(const Look& look, Point pos, int dir) {
    const Ref<Animation> figure = show(look, pos, dir);
    if (!figure)
        return nullptr;
    figure->setLoop(false);
    figure->addEventListener("complete", figure.get(), [figure = figure.get()] { figure->removeFromParent(true); });
    return figure.get();
}

Animation* BattleEffect::showReleaseEffect(const std::string& res, Point pos, int dir) {
    return playOnce({res, RELEASE, res + "/" + RELEASE, 10}, pos, dir);
}

Animation* BattleEffect::showHitEffect(const std::string& res, Point pos, int dir) {
    return playOnce({res, HIT, res + "/" + HIT, 10}, pos, dir);
}

// The figure faces against the given direction, which TargetList takes from the target, because it
// flies towards that unit. It has no "complete" listener to remove it; TargetList::throwAt does so
// when the move ends.
Animation* BattleEffect::showTrackEffect(const std::string& res, Point startPos, Point endPos, int dir) {
    const Ref<Animation> figure = show({res, TRACK, res + "/" + TRACK, 10}, startPos, -dir);
    if (figure)
        figure->move(endPos, trackSpeed, true);
    return figure.get();
}

Animation* BattleEffect::showNormalHitEffect(Point pos, int dir) {
    return playOnce({marks, "shouji/hit", "shouji", 10}, pos, dir);
}

// The level picks the frames: 2 plays "join2/release".
Animation* BattleEffect::showJoinEffect(Point pos, int lv) {
    return playOnce({marks, "join" + std::to_string(lv) + "/release", "join", 15}, pos, 1);
}

Animation* BattleEffect::baojiEffect(Point pos) {
    return playOnce({marks, "baoji/release", "baoji", 12}, pos, 1);
}

Animation* BattleEffect::gedangEffect(Point pos) {
    return playOnce({marks, "gedang/hit", "gedang", 12}, pos, 1);
}

void BattleEffect::showNumberEffect(int num, Point pos, int dir, const std::string& color, bool isCrit) {
    BattleDamageNumber::fly(num, *this, pos, dir, color, isCrit);
}

void BattleEffect::showShake(int dir) {
    // One shake at a time: a call during a running one is ignored, which the state of its last
    // tween tells.
    if (!parent() || (_endOfShake && !_endOfShake->isComplete()))
        return;
    const auto step = [this](double x, double seconds) {
        auto tween = make<Tween>(Ref(parent()), seconds / playRate);
        tween->animate(property::x, x);
        return tween;
    };
    // The tweens are made from last to first so that each can be linked to its successor, and just
    // the first is given to the update manager. For dir 1 the parent goes to -15, then to 15, then
    // back to 0, in 0.18 seconds divided by the play rate. The end is a fixed 0, so the parent's
    // resting place has to be x 0.
    _endOfShake = step(0, 0.05);
    const auto there = step(15 * dir, 0.08);
    there->setNext(_endOfShake);
    const auto away = step(-15 * dir, 0.05);
    away->setNext(there);
    UpdateManager::instance().add(away);
}

// Without a picture for the skill nothing is shown.
void BattleEffect::showSkillName(const std::string& res, Point pos, int dir) {
    const Ref<Texture> picture = assets().findTexture("name/" + res, marks);
    if (!picture)
        return;
    const auto title = make<Image>(picture);
    title->setScale(ResourceManager::TEXTURE_SCALE);
    // From behind the hero's back, on either side.
    title->setPosition(std::trunc(pos.x) + (dir == 1 ? -215 : 215 - title->width()), std::trunc(pos.y) - 90);
    addChild(title);

    const auto fade = make<Tween>(title, 0.3 / playRate);
    // Linked behind the slide, so the name rests for 1 second after it has arrived and then fades;
    // the removal follows when the fade is complete.
    fade->setDelay(1)->animate(property::alpha, 0);
    fade->onComplete({title.get(), [title = title.get()] { title->removeFromParent(true); }});
    const auto slide = make<Tween>(title, 0.3 * playRate, transition::easeOutBack);
    slide->animate(property::x, title->x() + 200 * dir)->setNext(fade);
    UpdateManager::instance().add(slide);
}

// Plays a burst first, then shows the name for half a second and removes both. If either the
// picture or the frames are missing, neither is shown.
void BattleEffect::showPetSKillName(const std::string& res, Point pos, int dir) {
    const Ref<Texture> picture = assets().findTexture(res, "battle");
    const std::vector<Ref<Texture>> frames = assets().getTextures("pet-skill-effect", "battle");
    if (!picture || frames.empty())
        return;
    const auto name = make<Image>(picture);
    name->setPosition(pos.x + (dir == -1 ? -50 - name->width() : 50), pos.y - 85);
    name->setVisible(false);
    const auto burst = make<FrameClip>(frames, 12);
    burst->setLoop(false);
    burst->setPosition(pos.x - 80, pos.y - 80);
    if (dir == -1) {
        // A scale of -1 mirrors the clip about its x, so it then reaches to the left from there.
        // With a width of 240 and a place at 500, x goes from 420 to 580, and the clip covers 340
        // to 580 instead of 420 to 660.
        burst->setX(burst->x() + burst->width() - 80);
        burst->setScaleX(-1);
    }
    addChild(burst);
    addChild(name);
    UpdateManager::instance().add(burst);
    burst->addEventListener("complete", this, [name, burst = burst.get()] {
        name->setVisible(true);
        // The burst stays on the layer until this call, and the counted reference keeps it valid
        // for its removal.
        UpdateManager::instance().delayCall({name.get(),
                                             [name = name.get(), burst = Ref(burst)] {
                                                 burst->removeFromParent(true);
                                                 name->removeFromParent(true);
                                             }},
                                            0.5);
    });
}

void BattleEffect::dispose() {
    // Kept just to tell whether a shake is running, which no longer matters here.
    _endOfShake = nullptr;
    Control::dispose();
}

}
