/*
 * Plays two steps of animation on a shield as large as the window: one swing, then a hit on each
 * target at the same time. play starts the swing, its end calls hit, and the end of each hit calls
 * finish, which counts _hitsLeft down. The callback runs after the last hit, so the caller hears
 * once, however many targets there were.
 */
#include "modules/explore/ExploreHunter.h"

#include "core/GameConfig.h"
#include "ui/effects/EffectManager.h"

namespace game {

ExploreHunter::ExploreHunter() {
    setSize(GameConfig::winWidth, GameConfig::winHeight);
}

void ExploreHunter::play(Point place, std::vector<Point> targets, Callback<> onComplete) {
    constexpr double pictureWidth = 240;
    constexpr double pictureHeight = 190;
    _onComplete = std::move(onComplete);
    // Mirrored, so that he looks at the treasures.
    EffectManager::showDynamicEffect(this,
                                     {.name = "attack",
                                      .atlasName = "2208",
                                      .x = place.x + pictureWidth / 2,
                                      .y = place.y - pictureHeight / 2,
                                      .fps = 8,
                                      .onComplete = {this, [this, targets = std::move(targets)] { hit(targets); }},
                                      .isMirrored = true});
}

// Needs at least one target, since only the end of a hit leads to finish.
void ExploreHunter::hit(const std::vector<Point>& targets) {
    constexpr double size = 150;
    _hitsLeft = static_cast<int>(targets.size());
    for (const Point& target : targets)
        EffectManager::showDynamicEffect(this, {.name = "hit",
                                                .atlasName = "10004",
                                                .x = target.x - size / 2,
                                                .y = target.y - size / 2,
                                                .fps = 10,
                                                .onComplete = {this, &ExploreHunter::finish}});
}

void ExploreHunter::finish() {
    if (--_hitsLeft > 0 || !isOnStage())
        return;
    // Leaves the stage first, so that the callback can show something else without the shield in
    // the way.
    removeFromParent();
    _onComplete();
}

}
