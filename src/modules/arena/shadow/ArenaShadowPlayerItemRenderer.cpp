/*
 * Draws one shadow as a hero on a platform, with title, name, score and a button to challenge it.
 * `initialize` builds the fixed scene, and `commitData` fills in the `ShadowOpponentVO`, leaving
 * title and light to `showTier`. A tap sends the shadow's ids upwards in an event that bubbles.
 */
#include "modules/arena/shadow/ArenaShadowPlayerItemRenderer.h"

#include "modules/arena/shadow/ShadowOpponentVO.h"
#include "ui/cards/CardPictures.h"
#include "ui/controls/Centering.h"
#include "ui/controls/Parts.h"

namespace game {

namespace {

// The y at which the figure is put. The light ends there, reaching from 68 to 208, and the
// platform lies around it, from 170 to 226.
constexpr double ground = 208;

struct Tier {
    const char* title;
    std::uint32_t color;
    const char* light;
};
constexpr Tier tiers[] = {{"arena_xiaoshishenshou", 0x00C6FF, "arena/light-blue"},
                          {"arena_tiaozhanqiangdi", 0xFF00D2, "arena/light-purple"},
                          {"arena_dianfengduijue", 0xFFA800, "arena/light-orange"}};

// Sets the text and fits it into the cell's width. Shrinking works by scale, so the width seen is
// the product: a label 200 wide at scale 0.78 takes up 156 and starts at 0.
void show(CustomLabel& label, const std::string& text) {
    label.setText(text);
    shrinkToFit(label, ArenaShadowPlayerItemRenderer::WIDTH);
    label.setX(centered(ArenaShadowPlayerItemRenderer::WIDTH, label.width() * label.scaleX()));
}

}

ArenaShadowPlayerItemRenderer::ArenaShadowPlayerItemRenderer() {
    setSize(WIDTH, HEIGHT);
    setQuickHitArea(false);
    setTapEnabled(false);
}

void ArenaShadowPlayerItemRenderer::initialize() {
    _light = putPicture(*this, "arena/light-blue", "modulesUI");
    _light->setSize(WIDTH, 140);
    _light->setY(ground - 140);
    const auto platform = putPicture(*this, "arena/fight-platform", "modulesUI");
    platform->setSize(WIDTH, 56);
    platform->setY(ground - 38);
    _figure = put(*this, make<HeroFigure>(), WIDTH / 2, ground);
    _title = put(*this, make<CustomLabel>(), 0, 0);
    _name = put(*this, make<CustomLabel>(CustomLabel::FONT20_BOLD), 0, 24);
    _score = put(*this, make<CustomLabel>(CustomLabel::FONT18), 0, 48);
    _challenge = putButton(*this, CustomButton::RED40, text("rank_tiaozhan"),
                           {this, &ArenaShadowPlayerItemRenderer::onChallenge});
    _challenge->setWidth(130);
    _challenge->setPosition(centered(WIDTH, 130), HEIGHT - 40);
}

void ArenaShadowPlayerItemRenderer::commitData() {
    const auto shadow = data().as<ShadowOpponentVO>();
    if (!shadow)
        return;
    showTier(shadow->aliases);
    show(*_name, shadow->nickname);
    show(*_score, text("arena_jisha") + "+" + std::to_string(shadow->score) + text("arena_shadowPoints"));
    _figure->setHero(shadow->career_id, shadow->sex);
    // Also runs when the popup marks the shadow as too late, which is how the button goes dead.
    _challenge->setEnabled(shadow->time != ShadowOpponentVO::TOO_LATE);
}

void ArenaShadowPlayerItemRenderer::showTier(std::int32_t tier) {
    // The tiers count from 1 and the array from 0. For 0, 4 or any other value outside, title and
    // light are hidden, so that a cell used again does not keep those of its last shadow.
    const bool isKnown = tier >= 1 && tier <= std::ssize(tiers);
    _title->setVisible(isKnown);
    _light->setVisible(isKnown);
    if (!isKnown)
        return;
    const Tier& look = tiers[tier - 1];
    // The format must be set before `show`, as the width that it measures depends on the font.
    _title->setTextFormat(20, look.color, {.bold = true});
    show(*_title, text(look.title));
    _light->setTexture(getTexture(look.light, "modulesUI"));
}

void ArenaShadowPlayerItemRenderer::onChallenge() {
    const auto shadow = data().as<ShadowOpponentVO>();
    dispatchEventWith("shadowBattleStartRequest", true,
                      Value::dictionary({{"user_id", shadow->userid}, {"rid", shadow->rid}}));
}

}
