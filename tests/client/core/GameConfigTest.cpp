/*
 * Feeds screen sizes and system names to GameConfig::initialize and compares the stage size and
 * platform name that it leaves in static fields. Each case calls initialize anew, since the
 * results of the last call stay until then.
 */
#include "core/GameConfig.h"

#include <gtest/gtest.h>

using game::GameConfig;

namespace {

TEST(GameConfig, FitsTheStageToTheScreen) {
    struct Case {
        int width, height;
        const char* system;
        int gameWidth, gameHeight;
    };
    // Fractions are dropped: 800 by 480 brought to a height of 640 is 1066.67 wide, which is kept
    // as 1066. The same 1280 by 720 gives 1136 by 639 on Android but 1024 by 768 on Windows.
    for (const Case& screen : {
             Case{480, 320, "Android", 960, 640},
             {800, 480, "Android", 1066, 640},
             {854, 480, "Android", 1138, 640},
             {1024, 600, "Android", 1092, 640},
             {1024, 768, "Android", 1024, 768},
             {1280, 720, "Android", 1136, 639},
             {2208, 1242, "iOS", 1136, 638},
             {1280, 800, "Android", 1136, 710},
             {2048, 1536, "iOS", 1024, 768},
             {1280, 720, "Windows", 1024, 768},
             {1136, 640, "Windows", 1136, 640},
             // Wider than any window is high enough for: bars at the sides instead of buttons off the screen.
             {2340, 1080, "Android", 1136, 640},
         }) {
        GameConfig::initialize(screen.width, screen.height, screen.system);
        EXPECT_EQ(GameConfig::gameWidth, screen.gameWidth) << screen.width << " by " << screen.height;
        EXPECT_EQ(GameConfig::gameHeight, screen.gameHeight) << screen.width << " by " << screen.height;
    }
}

TEST(GameConfig, TellsThePlatform) {
    for (const auto& [system, os] : {std::pair{"Windows", "pc"}, {"iOS", "ios"}, {"Linux", "android"}}) {
        GameConfig::initialize(1024, 768, system);
        EXPECT_EQ(GameConfig::os, os);
    }
}

}
