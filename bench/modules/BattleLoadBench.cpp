#include "core/SoundManager.h"
#include "modules/battle/BattleModule.h"
#include "support/OnlineWorld.h"

#include <ctime>

#include <benchmark/benchmark.h>

namespace game {
namespace {

/// Of this thread, so that a busy machine does not count.
double milliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

struct Device : OnlineWorld {
    Device() { loadAtlases({"hero", "effect"}); }
    void TestBody() override {}
};

/// From the server's opening message to the battle that runs. "longest" is the worst frame on the way, in milliseconds:
/// that long the screen stands still. Without a graphics card that reads compressed pictures nearly all of it is their
/// decoding.
void loadBattle(benchmark::State& state) {
    Device device;
    double longest = 0;
    for (auto _ : state) {
        bool isStarted = false;
        Module* const battle = ModuleManager::registerModule<BattleModule>();
        battle->addEventListener("BattleStart", EventCallback([&isStarted] { isStarted = true; }));
        device.sandbox.startBattle("teapot-cellar");
        while (!isStarted) {
            const double before = milliseconds();
            device.application->advance(1.0 / 60);
            longest = std::max(longest, milliseconds() - before);
        }
        ModuleManager::removeModule<BattleModule>();
    }
    state.counters["longest"] = longest;
}
BENCHMARK(loadBattle)->Unit(benchmark::kMillisecond)->Iterations(5);

}
}
