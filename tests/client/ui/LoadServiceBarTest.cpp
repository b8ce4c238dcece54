/*
 * Follows the bar that blocks the screen while the client waits for a server. It takes touches
 * from the start but shows its text only after a delay, and a message on screen postpones that
 * text further.
 */
#include "ui/loading/LoadServiceBar.h"

#include "support/ClientScreen.h"
#include "ui/alerts/CustomAlert.h"

using namespace game;

namespace {

struct LoadServiceBarTest : ClientScreen {
    LoadServiceBarTest() { addTexts({{"lianjiezhong", "Connecting."}}); }
    LoadServiceBar& bar = LoadServiceBar::instance();
};

TEST_F(LoadServiceBarTest, IsSeenOnlyWhenTheAnswerTakesTime) {
    for (int i = 0; i < 3; ++i) {
        bar.show();
        player.wait(0.3);
        EXPECT_TRUE(bar.isOnStage()) << "touches would pass";
        EXPECT_FALSE(player.sees("Connecting."));
        bar.hide();
    }
    // The three short rounds above add up to 0.9 seconds without text, so the delay starts anew
    // with each show.
    bar.show();
    player.wait(0.45);
    EXPECT_TRUE(player.sees("Connecting."));
}

TEST_F(LoadServiceBarTest, LetsAMessageBeReadFirst) {
    CustomAlert::show("It is all yours.");
    bar.show();
    player.wait(1);
    EXPECT_FALSE(player.sees("Connecting."));
    player.wait(1.5);
    EXPECT_TRUE(player.sees("Connecting."));
}

TEST_F(LoadServiceBarTest, OneHideClosesManyShows) {
    bar.show();
    bar.show("Reconnecting.");
    player.wait(0.45);
    EXPECT_TRUE(player.sees("Reconnecting."));
    // Shows are not counted: one hide ends both, and another hide does no harm.
    bar.hide();
    EXPECT_FALSE(bar.isOnStage());
    bar.hide();
}

TEST_F(LoadServiceBarTest, GrowsDotsAndGivesUpAfterTwentySeconds) {
    bar.show();
    player.wait(1.1);
    EXPECT_TRUE(player.sees("Connecting..."));
    // 19.6 seconds after the show the bar is still up, and at 20.6 it has closed itself.
    player.wait(18.5);
    EXPECT_TRUE(bar.isOnStage());
    player.wait(1);
    EXPECT_FALSE(bar.isOnStage());
}

}
