/*
 * Feeds a log view with successive server replies, newest line first, and checks how it joins them
 * to what it already shows.
 */
#include "ui/text/ScrollingLog.h"

#include "support/SampleWorld.h"
#include "ui/controls/Parts.h"

using namespace game;

namespace {

using ScrollingLogTest = SampleWorld;

TEST_F(ScrollingLogTest, GoesOnWhereTheServersLogDoesAndBeginsAnewWithIt) {
    const auto log = put(*LayerManager::window(), make<ScrollingLog>(ScrollingLog::Rules{.fullLog = 4}), 100, 100);
    // The order matters, as each reply builds on the text before it. Four lines count as full: "f
    // e d c" overlaps with "d c", so only f and e are added. "g f" is short and lacks the older
    // lines, so it starts anew although f is known. "m l k j" is full but shares nothing and also
    // starts anew.
    const struct {
        const char* what;
        std::vector<std::string> newestFirst;
        const char* shown;
    } replies[] = {
        {"the first lines", {"c", "b", "a"}, "c\nb\na\n"},
        {"a line more", {"d", "c", "b", "a"}, "d\nc\nb\na\n"},
        {"a full log that has lost its oldest", {"f", "e", "d", "c"}, "f\ne\nd\nc\nb\na\n"},
        {"a new log, with a line that the old one had", {"g", "f"}, "g\nf\n"},
        {"and that goes on", {"h", "g", "f"}, "h\ng\nf\n"},
        {"a full log of which nothing is known", {"m", "l", "k", "j"}, "m\nl\nk\nj\n"},
    };
    for (const auto& [what, newestFirst, shown] : replies) {
        log->setLines(newestFirst);
        player.wait(4.5);
        EXPECT_EQ(log->text(), shown) << what;
    }
}

}
