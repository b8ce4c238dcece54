/*
 * Steps a FrameClip through a Clock and checks which picture is current and how often the clip
 * completes. The fixture gives it four pictures at 10 per second, so a pass takes 0.4 seconds.
 * after() advances the clock and reports the frame, and the time adds up over the calls within a
 * test. Handlers of "complete" run inside that step, where the last test lets them stop, restart
 * or release the clip.
 */
#include "engine/display/FrameClip.h"

#include "engine/display/Stage.h"

#include <gtest/gtest.h>

namespace engine {

class Clips : public testing::Test {
protected:
    Clips() {
        for (int i = 0; i < 4; ++i)
            textures.push_back(Texture::fromBitmap(Bitmap(10 + i, 10)));
        clip = make<FrameClip>(textures, 10);
        clip->addEventListener("complete", [this] { ++completions; });
        clock->add(clip);
    }
    std::size_t after(double seconds) {
        clock->advanceTime(seconds);
        // A handler may have let go of the clip during the step.
        return clip ? clip->currentFrame() : 0;
    }

    std::vector<Ref<Texture>> textures;
    Ref<FrameClip> clip;
    Ref<Clock> clock = make<Clock>();
    int completions = 0;
};

TEST_F(Clips, ShowEachPictureForItsTimeAndLoop) {
    EXPECT_EQ(clip->width(), 10);
    EXPECT_EQ(after(0.09), 0u);
    EXPECT_EQ(after(0.01), 1u);
    EXPECT_EQ(clip->texture(), textures[1]);
    EXPECT_EQ(after(0.2), 3u);
    EXPECT_EQ(after(0.09), 3u);
    EXPECT_EQ(completions, 0) << "the last picture has its time, too";
    EXPECT_NEAR(clip->timeToNextChange(), 0.01, 1e-9);
    EXPECT_EQ(after(0.01), 0u);
    EXPECT_EQ(completions, 1);
    // 0.9 is two passes of 0.4 and 0.1 more, hence picture 1 and two more completions.
    EXPECT_EQ(after(0.9), 1u);
    EXPECT_EQ(completions, 3) << "two passes in one step";
}

TEST_F(Clips, EndOnTheLastPictureWithoutALoop) {
    clip->setLoop(false);
    EXPECT_EQ(after(5), 3u);
    EXPECT_EQ(after(5), 3u);
    EXPECT_EQ(completions, 1);
    EXPECT_TRUE(clip->isComplete());
    EXPECT_FALSE(clip->isPlaying());
    EXPECT_EQ(clip->timeToNextChange(), std::numeric_limits<double>::infinity());
    clip->play();
    EXPECT_EQ(clip->currentFrame(), 0u);
    EXPECT_EQ(after(0.15), 1u);
    clip->pause();
    EXPECT_EQ(after(1), 1u);
    clip->play();
    EXPECT_EQ(after(0.05), 2u) << "goes on within the picture";
    clip->stop();
    EXPECT_EQ(after(1), 0u);
}

TEST_F(Clips, LetTheirFramesChange) {
    clip->setFrameDuration(0, 0.5);
    clip->setFrameTexture(0, textures[3]);
    EXPECT_EQ(clip->texture(), textures[3]);
    EXPECT_EQ(after(0.4), 0u);
    EXPECT_EQ(after(0.1), 1u);
    // The current index drops from 1 to 0 along with its picture, so what is shown does not jump.
    clip->removeFrameAt(0);
    EXPECT_EQ(clip->currentFrame(), 0u);
    EXPECT_EQ(clip->texture(), textures[1]);
    clip->addFrame(textures[0], 0.3);
    clip->addFrameAt(0, textures[0]);
    EXPECT_EQ(clip->frameCount(), 5u);
    // Doubling the speed halves the durations and does not level them: 0.3 becomes 0.15 and 0.1
    // becomes 0.05.
    clip->setFps(20);
    EXPECT_NEAR(clip->frameDuration(4), 0.15, 1e-9);
    EXPECT_NEAR(clip->frameDuration(1), 0.05, 1e-9);
    while (clip->frameCount() > 0)
        clip->removeFrameAt(clip->frameCount() - 1);
    EXPECT_EQ(after(1), 0u);
    EXPECT_FALSE(clip->texture());
}

TEST_F(Clips, MayBeStoppedRestartedOrGivenUpInTheirOwnHandler) {
    const auto stage = make<Stage>(10, 10);
    stage->addChild(clip);
    const auto onceComplete = [&](auto action) {
        clip->removeEventListeners("complete");
        clip->addEventListener("complete", [this, action] {
            ++completions;
            action();
        });
        completions = 0;
        clip->setCurrentFrame(0);
        clip->play();
        // One second holds two full passes, so a looping clip left alone would complete twice. A
        // count of 1 shows that the handler's action took effect at once.
        after(1);
        return completions;
    };
    EXPECT_EQ(onceComplete([&] { clip->stop(); }), 1);
    EXPECT_EQ(clip->currentFrame(), 0u);

    clip->setLoop(false);
    EXPECT_EQ(onceComplete([&] { clip->play(); }), 2) << "restarted by hand, it uses up the whole step";
    clip->setLoop(true);
    EXPECT_EQ(onceComplete([&] { clock->remove(clip); }), 1);
    clock->add(clip);

    // The handler drops the test's own reference in the middle of the clip's step; afterwards
    // neither the clock nor the stage may keep the clip alive.
    const WeakRef<FrameClip> gone = clip;
    EXPECT_EQ(onceComplete([&] {
                  if (clip)
                      clip->removeFromParent(true);
                  clip = nullptr;
              }),
              1);
    EXPECT_TRUE(clock->isEmpty());
    EXPECT_FALSE(gone);
}

}
