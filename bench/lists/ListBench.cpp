#include "engine/controls/ValidationQueue.h"
#include "engine/display/Stage.h"
#include "engine/lists/DefaultListCell.h"
#include "engine/lists/List.h"
#include "engine/text/FontLibrary.h"

#include <benchmark/benchmark.h>

namespace engine {
namespace {

/// Rows of text, all alike or each of its own height.
Ref<List> makeList(int rows, bool differ) {
    std::vector<Value> items;
    for (int i = 0; i < rows; ++i)
        items.emplace_back("Row " + std::to_string(i));
    auto list = make<List>();
    list->setDataProvider(make<Collection>(std::move(items)));
    list->setCellFactory([differ] {
        auto cell = make<DefaultListCell>();
        cell->setHeight(60);
        if (differ)
            cell->setLabelFunction([cell = cell.get()](const Value& item) {
                cell->setHeight(40 + static_cast<double>(item.text().back() - '0') * 5);
                return item.text();
            });
        return cell;
    });
    list->setSize(400, 600);
    return list;
}

/// One frame of a list on its way from top to bottom at the speed of a hard throw, without the drawing: what is drawn
/// is the same few rows however long the list is.
void flingThroughRows(benchmark::State& state) {
    FontLibrary::setDirectory(FONT_DIRECTORY);
    const auto stage = make<Stage>(960, 640);
    const auto list = makeList(static_cast<int>(state.range(0)), state.range(1) != 0);
    stage->addChild(list);
    ValidationQueue::validate();
    for (auto _ : state) {
        const double next = list->verticalScrollPosition() + 90;
        list->setVerticalScrollPosition(next > list->maxVerticalScrollPosition() ? 0 : next);
        ValidationQueue::validate();
    }
    stage->removeChildren(true);
}
BENCHMARK(flingThroughRows)
    ->ArgNames({"rows", "differ"})
    ->ArgsProduct({{100, 10'000, 100'000}, {0, 1}})
    ->Unit(benchmark::kMicrosecond);

/// Showing a long list for the first time.
void openList(benchmark::State& state) {
    FontLibrary::setDirectory(FONT_DIRECTORY);
    const auto stage = make<Stage>(960, 640);
    const auto items = makeList(static_cast<int>(state.range(0)), false)->dataProvider();
    for (auto _ : state) {
        auto list = makeList(0, false);
        list->setDataProvider(items);
        stage->addChild(list);
        ValidationQueue::validate();
        stage->removeChildren(true);
    }
}
BENCHMARK(openList)->ArgName("rows")->Arg(100)->Arg(10'000)->Unit(benchmark::kMicrosecond);

}
}
