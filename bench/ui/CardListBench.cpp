#include "engine/lists/TiledLayout.h"
#include "support/SampleWorld.h"
#include "ui/cards/CardItemRenderer.h"
#include "ui/cards/CardList.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

struct World : SampleWorld {
    void TestBody() override {}
};

Ref<CardList> makeCollection(int size) {
    std::vector<Ref<CardData>> known;
    for (const Ref<CardData> card : DataManager::tables.cardMap)
        known.push_back(card);
    std::vector<Value> cards;
    for (int i = 0; i < size; ++i) {
        const auto card = make<CardItemData>();
        card->copy(*known[static_cast<std::size_t>(i) % known.size()]);
        card->num = i;
        cards.emplace_back(card);
    }
    const auto list = make<CardList>();
    const auto layout = make<TiledRowsLayout>();
    layout->setGap(6);
    list->setLayout(layout);
    list->setCellFactory([] { return make<CardItemRenderer>(); });
    list->setDataProvider(make<Collection>(cards));
    list->setSize(990, 740);
    return list;
}

/// One frame, drawn, of all owned cards on their way from the first to the last at the speed of a hard throw. "CPU" is
/// the program's own thread; without a graphics card it also does that one's work.
void scrollOwnedCards(benchmark::State& state) {
    World world;
    const Ref<CardList> list = makeCollection(static_cast<int>(state.range(0)));
    LayerManager::window()->addChild(list);
    world.player.wait(0.1);
    const bool isDrawing = state.range(1) != 0;
    world.application->stage().setVisible(isDrawing);
    for (auto _ : state) {
        const double next = list->verticalScrollPosition() + 90;
        list->setVerticalScrollPosition(next > list->maxVerticalScrollPosition() ? 0 : next);
        world.application->advance(1.0 / 60);
    }
}
BENCHMARK(scrollOwnedCards)
    ->ArgNames({"cards", "drawn"})
    ->Args({1000, 0})
    ->Args({1000, 1})
    ->Unit(benchmark::kMillisecond);

}
}
