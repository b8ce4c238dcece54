#pragma once

#include "ui/figures/Animation.h"

namespace game {

/// Lies over the battlefield, with the same origin, and shows what flies and flashes there: the pictures of skills, hit
/// marks, skill titles, damage numbers. Everything plays once and leaves nothing behind.
///
/// `dir` is the side of the unit that acts, 1 for the attackers and -1 for the defenders. What has no pictures is not
/// shown and gives null.
class BattleEffect : public Control {
public:
    static constexpr const char* RELEASE = "release";
    static constexpr const char* TRACK = "track";
    static constexpr const char* HIT = "hit";

    BattleEffect();

    /// `res` names the atlas of a skill's pictures. Here and below, the figure sends "complete" when it has played.
    Animation* showReleaseEffect(const std::string& res, Point pos, int dir = 1);
    /// The caller removes it when it reports "MoveComplete".
    Animation* showTrackEffect(const std::string& res, Point startPos, Point endPos, int dir = 1);
    Animation* showHitEffect(const std::string& res, Point pos, int dir = 1);
    Animation* showNormalHitEffect(Point pos, int dir = 1);
    /// A unit arrives; `lv` is its card's stars.
    Animation* showJoinEffect(Point pos, int lv);
    /// Marks a critical hit.
    Animation* baojiEffect(Point pos);
    /// Marks a parried hit.
    Animation* gedangEffect(Point pos);

    /// A gain is green and a loss red; the colour, "gre" or "red", matters for 0 only.
    void showNumberEffect(int num, Point pos, int dir = 1, const std::string& color = {}, bool isCrit = false);
    /// Shakes the parent, which is the whole battle screen. One shake at a time.
    void showShake(int dir = 1);
    /// A skill card's title slides in over its hero.
    void showSkillName(const std::string& res, Point pos, int dir);
    void showPetSKillName(const std::string& res, Point pos, int dir);

    void dispose() override;

private:
    struct Look {
        std::string atlas;
        std::string frames;
        /// Under which the data may tell its place.
        std::string name;
        /// At the battle's pace.
        double fps;
    };
    Ref<Animation> show(const Look& look, Point pos, int dir);
    Animation* playOnce(const Look& look, Point pos, int dir);

    Ref<Tween> _endOfShake;
};

}
