/*
 * Checks that the client notices a new day from the time in the heartbeat's answers, and then
 * renews what a day gives. The fixture logs in with everything already taken; a test feeds it
 * clock times through hearTime() and looks at the marks in the city, the list of activities and
 * the requests for the lottery.
 */
#include "modules/activities/ActivitiesModule.h"
#include "modules/luckyDraw/LuckyDrawModule.h"
#include "modules/scene/SceneModule.h"
#include "sandbox/Calendar.h"
#include "support/OnlineWorld.h"

using namespace game;

namespace {

/// A city in which the player has taken all that the day gives.
struct MidnightTest : OnlineWorld {
    MidnightTest() {
        loadAtlases({"guide", "effect", "modulesUI3"});
        // The state is changed before leaving and entering again, because the login hands it to
        // the client.
        sandbox.state().set("lottery.free", 0);
        sandbox.state().set("lottery.day", sandbox::today());
        sandbox.state().set("player.ext_flag.4", 0);
        leave();
        enter();
        setPlayer({{"level", 25}});
        ModuleManager::registerModule<SceneModule>();
        ModuleManager::registerModule<LuckyDrawModule>();
        SocketManager::startHeartbeat();
        player.wait(0.5);
    }
    // The prepared answer is fetched by the beat that follows, so the client has heard the time
    // when this returns.
    void hearTime(const char* time) {
        sandbox.answer(LoginCmd::HEARTBEAT, std::string("pong|") + time);
        beat();
    }
    auto marks() { return std::ranges::count(player.texts(), "!"); }
    // The activities module must be registered before this is called, since its model is used
    // unchecked.
    static bool isChestMarked() {
        const auto* const hub = static_cast<ActivitiesModel*>(ModuleManager::getModelByName("activities"));
        return std::ranges::any_of(hub->listCollection()->items(), [](const Value& item) {
            const auto tab = item.as<ActivityTabData>();
            return tab->module == "vipDayReward" && tab->getState == 1;
        });
    }
};

TEST_F(MidnightTest, MarksFreeDrawsAndTheDailyChest) {
    // Opening the window once creates the module, which stays after closing. Its chest must be
    // marked at midnight without being looked at.
    ModuleManager::openByClass<ActivitiesModule>();
    player.wait(0.5);
    ModuleManager::closeAllModule();
    hearTime("23:59");
    const auto before = marks();
    EXPECT_FALSE(isChestMarked());
    // With the last draw dated yesterday, a fresh request finds a free one, which adds exactly one
    // mark.
    sandbox.state().set("lottery.day", sandbox::today() - 1);
    hearTime("00:00");
    player.savePicture("city-midnight");
    EXPECT_EQ(marks(), before + 1);
    EXPECT_TRUE(isChestMarked());

    // Whoever looks there for the first time finds it, too.
    ModuleManager::removeModule("activities");
    ModuleManager::openByClass<ActivitiesModule>();
    player.wait(0.5);
    EXPECT_TRUE(isChestMarked());
}

TEST_F(MidnightTest, IsNoticedByADeviceThatHasSlept) {
    struct Sleep {
        const char* from;
        double hours;
        const char* until;
        std::size_t newDays;
    };
    // The clock alone is not enough. From 08:00, 24 hours lead to 08:00 again, so the elapsed time
    // has to count, too. From 00:50, 23.4 hours lead to 00:14 of the next day.
    for (const Sleep& sleep : {Sleep{"10:59", 2.1, "13:05", 0},
                               {"21:50", 22.5, "20:20", 1},
                               {"00:50", 23.4, "00:14", 1},
                               {"08:00", 24, "08:00", 1}}) {
        hearTime(sleep.from);
        // Stepping from one case to the next, such as from 20:20 to 00:50, can itself look like a
        // midnight, so its requests are dropped first.
        sandbox.forgetReceived();
        Timer::advanceTo(Timer::now() + sleep.hours * 3600 * 1000);
        hearTime(sleep.until);
        EXPECT_EQ(asked(CardSetCmd::GET_LOTTERY_INFO), sleep.newDays) << sleep.from << " to " << sleep.until;
    }
}

}
