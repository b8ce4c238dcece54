/*
 * Plays a short tone through SDL_mixer and judges it by the samples that reach the end of the mix.
 * A hook set with Mix_SetPostMix sees each mixed buffer on the audio thread, while the test drives
 * the run loop until the "soundComplete" event arrives or the mixer falls silent. Hooks, the play
 * listener and the log sink are shared by the whole process and point at locals of a test, so they
 * are taken out again afterwards.
 */
#include "engine/sound/Sound.h"

#include "engine/base/Log.h"
#include "support/RunLoop.h"

#include <algorithm>
#include <atomic>
#include <span>

#include <SDL_mixer.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

/// An MP3 file: 0.3 seconds of one tone.
const std::vector<std::uint8_t> toneFile = {
#include "tone.inc"
};

// SetUpTestSuite runs before the first fixture is built, so the driver name is in place before the
// member tone is decoded. Each test gets a newly decoded sound, and the destructor clears the
// listener and the sink even if an assertion ended the test early.
class SoundTest : public testing::Test {
protected:
    /// The machine has no device at all: what works here works everywhere.
    static void SetUpTestSuite() { setenv("SDL_AUDIODRIVER", "no such driver", 1); }
    ~SoundTest() override {
        Sound::setPlayListener(nullptr);
        setLogSink(nullptr);
    }

    /// Plays to the end and counts the samples that were not silent.
    std::int64_t audibleSamples(double start, int loops, const SoundTransform& transform = {}) {
        // Atomic because the audio thread adds to it while this thread may still be waiting.
        std::atomic<std::int64_t> count = 0;
        const auto listen = [](void* count, Uint8* stream, int length) {
            // The length is in bytes and a sample has two, hence the half. Left and right samples
            // both count.
            const std::span samples(reinterpret_cast<const std::int16_t*>(stream),
                                    static_cast<std::size_t>(length / 2));
            *static_cast<std::atomic<std::int64_t>*>(count) +=
                std::ranges::count_if(samples, [](std::int16_t sample) { return sample != 0; });
        };
        // Set before play, so that the first buffer is counted too.
        Mix_SetPostMix(listen, &count);
        const auto channel = tone->play(start, loops, transform);
        int ends = 0;
        channel->addEventListener("soundComplete", [&] { ++ends; });
        EXPECT_TRUE(runLoopUntil([&] { return ends > 0; }));
        EXPECT_FALSE(channel->isPlaying());
        // The hook holds the address of count and must be gone before this function returns.
        Mix_SetPostMix(nullptr, nullptr);
        return count;
    }

    Ref<Sound> tone = Sound::decode(toneFile, "tone");
};

TEST_F(SoundTest, PlaysFromTheStartGivenAsOftenAsAsked) {
    ASSERT_TRUE(tone);
    EXPECT_NEAR(tone->length(), 300, 100);
    const std::int64_t once = audibleSamples(0, 0);
    EXPECT_GT(once, 0);
    // The number of loops means repeats after the first time, so 3 plays the tone four times.
    EXPECT_EQ(audibleSamples(0, 3), 4 * once);

    const double middle = tone->length() / 2;
    const std::int64_t rest = audibleSamples(middle, 0);
    EXPECT_NEAR(static_cast<double>(rest) / static_cast<double>(once), 0.5, 0.1);
    // A repeat begins at the start given and not at zero: two halves, not a half and a whole.
    EXPECT_EQ(audibleSamples(middle, 1), 2 * rest);
    // A start behind the end is silent whatever the loops, but the completion event still comes;
    // audibleSamples waits for it.
    EXPECT_EQ(audibleSamples(tone->length() + 1000, 5), 0);

    // Panned fully to the right, the left samples are zero and about half of the count is left.
    EXPECT_NEAR(audibleSamples(0, 0, {.pan = 1}), once / 2, 20);
    EXPECT_EQ(audibleSamples(0, 0, {.volume = 0}), 0);
    Sound::setMuted(true);
    EXPECT_EQ(audibleSamples(0, 0), 0);
    Sound::setMuted(false);
}

TEST_F(SoundTest, PlaysManyAtOnceAndStopsWithoutAWord) {
    ASSERT_TRUE(tone);
    std::vector<std::string> played;
    Sound::setPlayListener(
        [&](const Sound& sound, int loops) { played.push_back(sound.name() + ' ' + std::to_string(loops)); });
    std::vector<Ref<SoundChannel>> channels;
    int ends = 0;
    // Forty is far more than the eight channels SDL_mixer has by default. The first sound is
    // endless and the second is stopped below, which leaves 38 that end by themselves.
    for (int i = 0; i < 40; ++i) {
        channels.push_back(tone->play(0, i == 0 ? Sound::endless : 0, {.volume = 0.5, .pan = -1}));
        channels.back()->addEventListener("soundComplete", [&] { ++ends; });
    }
    channels[1]->stop();
    EXPECT_TRUE(runLoopUntil([&] { return ends == 38; }));
    EXPECT_TRUE(channels[0]->isPlaying());
    EXPECT_FALSE(channels[1]->isPlaying());
    EXPECT_EQ(played.size(), 40u);
    EXPECT_EQ(played[0], "tone 2147483647");

    // The sound may go while it plays, and its place is free again once it is stopped.
    tone = nullptr;
    channels[0]->stop();
    // Stopping twice does no harm, and neither call sends a completion event.
    channels[0]->stop();
    EXPECT_EQ(ends, 38);
}

TEST_F(SoundTest, FadesWhenItIsStopped) {
    ASSERT_TRUE(tone);
    const auto channel = tone->play(0, Sound::endless);
    int ends = 0;
    channel->addEventListener("soundComplete", [&] { ++ends; });
    channel->stop();
    // The channel counts as stopped at once, although the mixer goes on for the length of the
    // fade.
    EXPECT_FALSE(channel->isPlaying());
    std::vector<int> peaks;
    const auto listen = [](void* peaks, Uint8* stream, int length) {
        const std::span samples(reinterpret_cast<const std::int16_t*>(stream), static_cast<std::size_t>(length / 2));
        static_cast<std::vector<int>*>(peaks)->push_back(*std::ranges::max_element(samples));
    };
    Mix_SetPostMix(listen, &peaks);
    // The wait asks the mixer itself, since a stopped channel sends no event to wait for.
    EXPECT_TRUE(runLoopUntil([] { return Mix_Playing(-1) == 0; }));
    // The vector has no lock, so the audio thread must be done with it before it is read here.
    Mix_SetPostMix(nullptr, nullptr);
    ASSERT_GT(peaks.size(), 3u);
    // The last buffer must be below a quarter of the loudest. A sudden cut would leave the last
    // one about as loud as the rest.
    EXPECT_GT(std::ranges::max(peaks), 4 * peaks.back());
    EXPECT_EQ(ends, 0);
}

TEST_F(SoundTest, RefusesDamagedFilesWithOneLine) {
    std::vector<std::string> lines;
    setLogSink([&](std::string_view line) { lines.emplace_back(line); });
    auto noise = toneFile;
    // As long as the real file, but with the bytes 0, 7, 14 and so on, taken modulo 256.
    for (std::size_t i = 0; i < noise.size(); ++i)
        noise[i] = static_cast<std::uint8_t>(i * 7);
    EXPECT_FALSE(Sound::decode(noise, "noise"));
    EXPECT_FALSE(Sound::decode({}, "empty"));
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_NE(lines[0].find("noise"), std::string::npos);
}

}
