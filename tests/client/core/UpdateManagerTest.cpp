/*
 * Adds and removes timer handlers from inside a running tick and records each call as a letter, to
 * show the order of calls and who is left out.
 */
#include "core/UpdateManager.h"

#include "support/ClientScreen.h"

using namespace game;

namespace {

using UpdateManagerTest = ClientScreen;

TEST_F(UpdateManagerTest, ATickCallsTheNewestFirstAndOnlyWhoIsStillThere) {
    UpdateManager& clock = UpdateManager::instance();
    std::string called;
    const Callback<> removed([&] { called += 'a'; });
    const Callback<> restarted([&] { called += 'b'; });
    const Callback<> added([&] { called += 'd'; });
    // Runs first as the newest: it takes away a before its turn, restarts b and adds d, so the
    // first tick calls c alone.
    const Callback<> first([&] {
        called += 'c';
        clock.removeTimerHandler(removed);
        clock.removeTimerHandler(restarted);
        clock.addTimerHandler(restarted);
        clock.addTimerHandler(added);
    });
    // Adding first twice still gives one call in the tick.
    for (const Callback<>& handler : {removed, restarted, first, first})
        clock.addTimerHandler(handler);
    player.wait(1.1);
    EXPECT_EQ(called, "c") << "a countdown that starts anew has a whole second";
    clock.removeTimerHandler(first);
    // d was added after b, so it is called before it.
    player.wait(1);
    EXPECT_EQ(called, "cdb");
    for (const Callback<>& handler : {restarted, added})
        clock.removeTimerHandler(handler);
}

}
