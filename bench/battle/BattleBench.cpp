/*
 * Measures a frame of a crowded battle and counts the heap allocations per frame. The global new
 * and delete are replaced to feed the counter. World does its whole set-up in the constructor: it
 * queues and loads the atlases, settles the field, then places soldiers, heroes and pets. The
 * timed loop moves the stage on by a sixtieth of a second and, in a fight, adds an arrow and a
 * number in every second frame.
 */
#include "modules/battle/BattleState.h"
#include "modules/battle/field/BattleEffect.h"
#include "modules/battle/field/BattleFormation.h"
#include "support/SampleWorld.h"

#include <atomic>
#include <cstdlib>

#include <benchmark/benchmark.h>

namespace {
// Atomic, because operator new may be called from several threads at once.
std::atomic<std::size_t> allocations = 0;
}

void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
// Both forms of delete have to be replaced along with new, since the memory comes from malloc and
// must go back through free.
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

namespace game {
namespace {

constexpr int rows = 3;
constexpr int firstColumn = 1;
constexpr int lastColumn = 10;

struct World : SampleWorld {
    void TestBody() override {}

    World() {
        loadAtlases({"hero"});
        // Up to eight kinds of soldiers. At least one must be found, since the columns pick theirs
        // by the remainder of the list's size.
        for (const Ref<CardData> card : DataManager::tables.cardMap)
            if (!card->isSkill && soldiers.size() < 8)
                soldiers.push_back(card);
        ResourceManager& assets = ResourceManager::instance();
        for (const char* atlas : {"battle", "battleEffect", "fx-arrow", "1001", "1002"})
            assets.enqueueBattleAtlas(atlas);
        for (const Ref<CardData>& soldier : soldiers)
            assets.enqueueBattleAtlas(soldier->res);
        loadQueue();
        for (const int side : {1, 2}) {
            const auto user = make<BattleUserData>();
            user->id = side;
            user->name = "Marlow";
            user->img_id = "51-0";
            (side == 1 ? battle.akUsers : battle.dfUsers).push_back(user);
        }
        battle.rowNum = rows;
        field->settle(&battle);
        LayerManager::battle()->addChild(field);
        LayerManager::battle()->addChild(effect);
        for (int row = 0; row < rows; ++row)
            for (int column = firstColumn; column <= lastColumn; ++column)
                field->joinAction(unit(soldiers[static_cast<std::size_t>(column) % soldiers.size()]->id, row, column));
        // Hero and pet share the middle row, just outside the soldiers: column 0 on one side, 11
        // on the other.
        for (const int side : {1, -1}) {
            const auto hero = unit(0, 1, side == 1 ? 0 : lastColumn + 1);
            hero->card_type = CardType::HERO;
            hero->userid = side == 1 ? 1 : 2;
            field->joinAction(hero);
            const auto pet = unit(side == 1 ? 1001 : 1002, 1, side == 1 ? 0 : lastColumn + 1);
            pet->card_type = CardType::PET;
            pet->userid = hero->userid;
            field->petJoinAction(pet);
        }
        player.wait(1);
    }
    Ref<BattleActionData> unit(int id, int row, int column) {
        const auto action = make<BattleActionData>();
        action->id = id;
        // Counts on over soldiers, heroes and pets, so no two units of a world share a tid.
        action->tid = ++lastUnit;
        action->card_type = CardType::SOLDIER;
        action->pos_x = column;
        action->pos_y = row;
        // Columns up to 5 face 1 and belong to user 1, those from 6 on face -1 and belong to user
        // 2.
        action->direction = column <= lastColumn / 2 ? 1 : -1;
        action->userid = action->direction == 1 ? 1 : 2;
        action->hp = action->ak_demage = 20;
        return action;
    }

    // The field is given a pointer to this. Declared first, it is destroyed after the reference to
    // the field.
    BattleState battle;
    std::vector<Ref<CardData>> soldiers;
    // The ten columns of soldiers and one more on either side for hero and pet.
    Ref<BattleFormation> field = make<BattleFormation>(rows, lastColumn + 2);
    Ref<BattleEffect> effect = make<BattleEffect>();
    int lastUnit = 0;
};

/// One frame of a full battlefield: thirty soldiers, two heroes and two pets, all of them moving in their places. In a
/// fight twenty arrows and twenty numbers are in the air besides. "CPU" is the program's own thread; without a graphics
/// card it also does that one's work.
void battlefield(benchmark::State& state) {
    World world;
    const bool isFighting = state.range(0) != 0;
    world.application->stage().setVisible(state.range(1) != 0);
    int frame = 0;
    // Taken after the set-up, so that loading and placing do not count.
    const std::size_t before = allocations;
    for (auto _ : state) {
        if (isFighting && ++frame % 2 == 0) {
            // Frames 2, 4 and 6 shoot from rows 1, 2 and 0. The target row is mirrored: row 0 aims
            // at row 2, row 1 at itself.
            const int row = frame / 2 % rows;
            const Point from = BattleFormation::getPos(row, firstColumn);
            const Point to = BattleFormation::getPos(rows - 1 - row, lastColumn);
            // An arrow leaves the field once it has arrived; otherwise they would pile up and make
            // later frames dearer than earlier ones.
            if (Animation* const arrow = world.effect->showTrackEffect("fx-arrow", from, to))
                arrow->listenOnce(Animation::MOVE_COMPLETE, arrow, [arrow] { arrow->removeFromParent(true); });
            // The minus binds first: frame 2 shows -2, frame 98 shows -98 and frame 100 starts
            // again at 0.
            world.effect->showNumberEffect(-frame % 100, to);
        }
        world.application->advance(1.0 / 60);
    }
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}
BENCHMARK(battlefield)
    ->ArgNames({"fight", "drawn"})
    ->Args({0, 0})
    ->Args({0, 1})
    ->Args({1, 0})
    ->Args({1, 1})
    ->Unit(benchmark::kMillisecond);

}
}
