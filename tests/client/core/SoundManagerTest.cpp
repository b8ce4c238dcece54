/*
 * Plays real sound files through SoundManager and compares the names of those that start with what
 * the switches for music and effects let through. The fixture loads the files first and listens to
 * Sound for each start. The tests then take that list piece by piece with heard, which empties it.
 */
#include "core/SoundManager.h"

#include "support/BuiltFiles.h"
#include "support/ClientScreen.h"
#include "support/RunLoop.h"

using namespace game;

namespace {

/// Plays the shipped sounds and writes down what starts.
struct SoundManagerTest : ClientScreen {
    SoundManagerTest() {
        files::directories().application = builtApplication();
        for (const char* sound : {"scene", "battle", "win", "click"})
            ResourceManager::instance().enqueue(GameConfig::soundUrl + std::string(sound) + ".mp3");
        bool isLoaded = false;
        ResourceManager::instance().loadQueue(Callback<double>([&](double ratio) { isLoaded = ratio == 1; }));
        while (!isLoaded)
            player.wait(0.02);
        Sound::setPlayListener([this](const Sound& sound, int loops) {
            played.push_back(sound.name() + (loops == SoundManager::endless ? " for ever" : ""));
        });
    }
    ~SoundManagerTest() override {
        SoundManager::reset();
        // The listener holds this fixture, so it must not outlive it.
        Sound::setPlayListener(nullptr);
    }
    std::vector<std::string> heard() { return std::exchange(played, {}); }

    std::vector<std::string> played;
};

using Names = std::vector<std::string>;

TEST_F(SoundManagerTest, TheLastMusicComesBackWithItsSwitch) {
    SoundManager::playMusic("scene");
    EXPECT_EQ(heard(), Names()) << "all is off before the settings are known";
    SoundManager::init(1, 0);
    SoundManager::playMusic("scene");
    SoundManager::setIsMusic(1);
    SoundManager::setIsMusic(0);
    // Asked for while music is off, battle neither starts nor becomes the tune that the switch
    // brings back: scene starts a second time.
    SoundManager::playMusic("battle");
    SoundManager::setIsMusic(1);
    EXPECT_EQ(heard(), (Names{"scene for ever", "scene for ever"}));
    SoundManager::playMusic("win", 0, 0);
    SoundManager::playMusic("no such music");
    SoundManager::setIsMusic(0);
    EXPECT_EQ(heard(), Names{"win"});
}

TEST_F(SoundManagerTest, AClashingEffectWaitsForItsEnd) {
    SoundManager::playEffect("click");
    SoundManager::init(0, 1);
    SoundManager::playEffect("click");
    // A call with true keeps the same effect from starting again until it ends, even for a plain
    // call. So the four calls after init start two sounds: this one and the plain one before it.
    SoundManager::playEffect("click", true);
    SoundManager::playEffect("click", true);
    SoundManager::playEffect("click");
    EXPECT_EQ(heard(), (Names{"click", "click"}));
    // Forgets the running click, so the next one starts at once.
    SoundManager::resetEffectMap();
    SoundManager::playEffect("click", true);
    EXPECT_EQ(heard(), Names{"click"});
    EXPECT_TRUE(runLoopUntil([&] {
        SoundManager::playEffect("click");
        return !played.empty();
    }));
}

}
