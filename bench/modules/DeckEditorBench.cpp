/*
 * Measures opening the deck editor, filtering its cards and turning its pages. Editor first fills
 * the card table, then the local server's list of owned cards, then loads that list into the
 * client, and registers the modules last. Each timed step is followed by one frame, so the work
 * that the change causes in that frame is included.
 */
#include "data/DataManager.h"
#include "modules/cardSet/CardSetModule.h"
#include "modules/cards/CardModule.h"
#include "support/OnlineWorld.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

/// The deck editor of a player with 1,000 kinds of cards. "CPU" is the program's own thread, in which the local server
/// works as well.
struct Editor : OnlineWorld {
    Editor() {
        const Ref<CardData> soldier = DataManager::getCardByID(1);
        std::vector<Value> owned;
        for (int id = 1; id <= 1000; ++id) {
            // Each id needs a card of its own, since id, set_type and level are written into it.
            // Id 1 replaces the very card that is copied, which the reference above keeps alive.
            const Ref<CardData> card = clone(soldier);
            card->id = card->set_type = id;
            card->lv = 1 + id % 6;
            DataManager::tables.cardMap.set(id, card);
            owned.push_back(Value::dictionary({{"cid", id}, {"tid", id}, {"num", 3}, {"status", 0}}));
        }
        sandbox.state().set("cards", Value::array(std::move(owned)));
        // Loaded from the server's state, so that both sides start with the same cards.
        DataManager::ownedCards.load(sandbox.state().get("cards"));
        ModuleManager::registerModule<CardModule>();
        module = ModuleManager::registerModule<CardSetModule>();
        player.wait(0.5);
    }
    void TestBody() override {}
    void open() { ModuleManager::openByClass<CardSetModule>(); }
    void frame() { application->advance(1.0 / 60); }

    CardSetModule* module = nullptr;
};

void openDeckEditor(benchmark::State& state) {
    Editor editor;
    for (auto _ : state) {
        editor.open();
        editor.frame();
        // Closing is not timed, but has to happen, so that the next pass opens the editor anew.
        state.PauseTiming();
        editor.player.wait(0.2);
        ModuleManager::closeAllModule();
        editor.player.wait(0.2);
        state.ResumeTiming();
    }
}
BENCHMARK(openDeckEditor)->Unit(benchmark::kMillisecond);

void filterOwnedCards(benchmark::State& state) {
    Editor editor;
    editor.open();
    // Lets the opening run its course before the timing begins.
    editor.player.wait(0.5);
    auto* const model = static_cast<CardSetModel*>(editor.module->model());
    int quality = 0;
    for (auto _ : state) {
        // Runs through 1 to 6 and then 0, so no pass repeats the filter before it.
        model->pickCardSet({.quality = quality = (quality + 1) % 7});
        editor.frame();
    }
}
BENCHMARK(filterOwnedCards)->Unit(benchmark::kMillisecond);

void turnPageOfOwnedCards(benchmark::State& state) {
    Editor editor;
    editor.open();
    editor.player.wait(0.5);
    auto* const cards = dynamic_cast<List*>(editor.player.find("owned"));
    int page = 0;
    for (auto _ : state) {
        // Goes from page 1 to 99 and back to 0, so each pass asks for another page.
        cards->scrollToPage(0, page = (page + 1) % 100);
        editor.frame();
    }
}
BENCHMARK(turnPageOfOwnedCards)->Unit(benchmark::kMillisecond);

}
}
