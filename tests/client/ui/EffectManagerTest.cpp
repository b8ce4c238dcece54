/*
 * Plays effects on the stage and in the window layer, and watches them by counting children and
 * measuring bounds at chosen moments. The fixture first loads the effect atlas, which the effects
 * and the looping clip draw from. Further tests cover what callers rely on: a completion call even
 * when nothing can be shown, and a loading bar that is left alone when somebody else has opened
 * it.
 */
#include "ui/effects/EffectManager.h"

#include "support/SampleWorld.h"
#include "ui/effects/LoopingClip.h"
#include "ui/loading/LoadServiceBar.h"

using namespace game;

namespace {

struct EffectManagerTest : SampleWorld {
    EffectManagerTest() {
        ResourceManager::instance().enqueue(GameConfig::preloadAtlasAtfUrl + std::string("effect.atf"));
        ResourceManager::instance().enqueue(GameConfig::preloadAtlasXmlUrl + std::string("effect.xml"));
        loadQueue();
    }
    // Counts direct children of the stage. An effect shows up as one more, and its end as a return
    // to the earlier number.
    std::size_t parts() const { return application->stage().childCount(); }
};

TEST_F(EffectManagerTest, SuccessPopsInTheMiddleAndFades) {
    const std::size_t before = parts();
    EffectManager::showSuccessEffect("strengthen-succ", 0, -100);
    // The old child count is the index of the newly added picture, provided that it is added on
    // top.
    DisplayObject* const picture = application->stage().childAt(before);
    const auto place = [&] { return picture->boundsIn(&application->stage()); };
    const auto expectMiddle = [&] {
        // The vertical centre of 284 includes the offset of -100 passed above; without it, it
        // would be 384.
        EXPECT_NEAR(place().x + place().width / 2, 512, 1);
        EXPECT_NEAR(place().y + place().height / 2, 284, 1);
    };
    const double width = place().width;
    expectMiddle();
    player.wait(0.2);
    player.savePicture("effect-success");
    // Times add up from the start: about double width at 0.2 seconds, the first width again at
    // 0.7, half faded at 1.2 and removed by 1.5.
    EXPECT_NEAR(place().width, 2 * width, width * 0.2);
    expectMiddle();
    player.wait(0.5);
    EXPECT_NEAR(place().width, width, 1);
    EXPECT_EQ(picture->alpha(), 1);
    player.wait(0.5);
    EXPECT_LT(picture->alpha(), 0.7);
    player.wait(0.3);
    EXPECT_EQ(parts(), before);
}

TEST_F(EffectManagerTest, SequencesPlayOnceAndLeaveNothing) {
    const std::size_t before = parts();
    EffectManager::showEffect("no such effect", 0, 0);
    EXPECT_EQ(parts(), before);
    EffectManager::showEffect("level-up", 300, 200);
    player.wait(0.2);
    player.savePicture("effect-sequence");
    EXPECT_EQ(parts(), before + 1);
    player.wait(0.3);
    EXPECT_EQ(parts(), before);
}

TEST_F(EffectManagerTest, CallersGoOnAlsoWhenThereIsNothingToShow) {
    struct Case {
        const char* name;
        const char* atlas;
    };
    // One effect that exists, one missing from a loaded atlas, and one whose atlas is missing too.
    // Each must report its end exactly once, or a caller that waits for it would hang or go on
    // twice.
    for (const Case& effect : {Case{"level-up", "effect"}, {"missing", "effect"}, {"missing", "no such atlas"}}) {
        int ends = 0;
        EffectManager::showDynamicEffect(
            LayerManager::window(),
            {.name = effect.name, .atlasName = effect.atlas, .onComplete = Callback<>([&] { ++ends; })});
        player.wait(1);
        EXPECT_EQ(ends, 1) << effect.name << " of " << effect.atlas;
        EXPECT_EQ(LayerManager::window()->childCount(), 0u);
        EXPECT_FALSE(LoadServiceBar::instance().isOnStage());
    }
}

TEST_F(EffectManagerTest, WhoeverWaitsForAnAnswerGoesOnWaiting) {
    LoadServiceBar::instance().show();
    // No completion callback is given here, and the bar was opened before the effect. A failed
    // load must not hide it.
    EffectManager::showDynamicEffect(LayerManager::window(), {.name = "missing", .atlasName = "no such atlas"});
    player.wait(1);
    EXPECT_TRUE(LoadServiceBar::instance().isOnStage());
}

TEST_F(EffectManagerTest, HiddenDecorationLetsTheProgramSleep) {
    const auto glow = make<LoopingClip>(ResourceManager::instance().getTextures("level-up", "effect"));
    LayerManager::window()->addChild(glow);
    EXPECT_LT(glow->timeToNextChange(), 1);
    glow->setVisible(false);
    // Infinity means that no change is due, so a hidden clip gives no reason to wake up.
    EXPECT_EQ(glow->timeToNextChange(), std::numeric_limits<double>::infinity());
}

}
