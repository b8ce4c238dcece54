/*
 * Measures a frame of a full battle and the allocations made while the stage advances. The Battle
 * constructor queues the atlases, enters a user for each side, settles the field, and then lets
 * heroes, pets and soldiers join. When fighting, every sixth frame first starts an attack with its
 * effects; this counts towards the time, but not towards the allocations.
 */
#include "modules/battle/BattleState.h"
#include "modules/battle/field/BattleEffect.h"
#include "modules/battle/field/BattleFormation.h"
#include "modules/battle/records/ActionStatus.h"
#include "support/SampleWorld.h"

#include <cstdlib>
#include <new>

#include <benchmark/benchmark.h>

namespace {

std::size_t allocations = 0;

}

// Inlined, they would look to the compiler like a mismatch of allocation and release.
[[gnu::noinline]] void* operator new(std::size_t size) {
    ++allocations;
    if (void* const memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}
// Both forms of delete are replaced together with new, because what malloc gave must be released
// by free.
[[gnu::noinline]] void operator delete(void* memory) noexcept {
    std::free(memory);
}
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}

namespace game {
namespace {

/// A field of three rows with 2 heroes, 2 pets and 30 units.
struct Battle : SampleWorld {
    Battle() {
        std::vector<int> cards;
        for (const Ref<CardData> card : DataManager::tables.cardMap)
            if (!card->isSkill && cards.size() < 30) {
                // Kept for the soldiers placed further down, whose pictures are queued here along
                // with the ids.
                cards.push_back(card->id);
                ResourceManager::instance().enqueueBattleAtlas(card->res);
            }
        for (const char* const atlas : {"battle", "battleEffect", "fx-fire", "1001", "1002"})
            ResourceManager::instance().enqueueBattleAtlas(atlas);
        loadAtlases({"hero"});

        for (const int side : {1, -1}) {
            const auto user = make<BattleUserData>();
            // The same 1 and -1 that unit() writes as userid, which ties the units to their side's
            // user.
            user->id = side;
            user->name = "Somebody";
            user->img_id = "52-1";
            (side == 1 ? state.akUsers : state.dfUsers).push_back(user);
        }
        field->settle(&state);
        for (const Ref<Control>& layer : {Ref<Control>(field), Ref<Control>(effects)})
            LayerManager::battle()->addChild(layer);
        for (const int side : {1, -1}) {
            // The columns next to the soldiers, who fill 1 to 10.
            const int column = side == 1 ? 0 : 11;
            // Heroes get tid 101 and 99, pets 201 and 199, clear of the soldiers' 0 to 29.
            field->joinAction(unit(100 + side, 0, CardType::HERO, 1, column));
            field->petJoinAction(unit(200 + side, side == 1 ? 1001 : 1002, CardType::PET, 1, column));
        }
        // Soldier 23 stands in row 2, column 4. With fewer than 30 cards the kinds repeat, but
        // there must be at least one.
        for (int i = 0; i < 30; ++i)
            field->joinAction(unit(i, cards[i % cards.size()], CardType::SOLDIER, i / 10, 1 + i % 10));
        player.wait(1);
    }
    void TestBody() override {}

    static Ref<BattleActionData> unit(int tid, int id, int kind, int row, int column) {
        const auto data = make<BattleActionData>();
        data->tid = tid;
        data->id = id;
        data->card_type = kind;
        data->pos_x = column;
        data->pos_y = row;
        // Columns 0 to 5 belong to side 1, the rest to side -1.
        data->userid = data->direction = column < 6 ? 1 : -1;
        data->hp = 20 + tid;
        data->ak_demage = tid;
        return data;
    }

    // The field holds on to no copy made here: settle() is handed the address, so this is declared
    // ahead of it.
    BattleState state;
    Ref<BattleFormation> field = make<BattleFormation>(3);
    Ref<BattleEffect> effects = make<BattleEffect>();
};

/// One frame of a full battlefield, standing or in the thick of it. Not drawn, "CPU" is what the game itself takes;
/// drawn, it is also the painter and, without a graphics card, that one's work.
void battle(benchmark::State& state) {
    Battle world;
    const bool isFighting = state.range(0) != 0;
    world.application->stage().setVisible(state.range(1) != 0);
    int frame = 0;
    std::size_t allocated = 0;
    for (auto _ : state) {
        if (isFighting && ++frame % 6 == 0) {
            // The soldiers take turns: frame 6 is number 1, frame 174 number 29 and frame 180
            // number 0.
            const int tid = frame / 6 % 30;
            // The same sum as when the soldiers were placed, so the effects start where the
            // attacker stands. Number 13 is in row 1, column 4, and its mirrored target in row 1,
            // column 7.
            const Point place = BattleFormation::getPos(tid / 10, 1 + tid % 10);
            const Point target = BattleFormation::getPos(2 - tid / 10, 10 - tid % 10);
            world.field->attackAction(world.field->getAnimation(tid)->data());
            world.effects->showNumberEffect(-12, place);
            world.effects->showNormalHitEffect(place);
            Animation* const track = world.effects->showTrackEffect("fx-fire", place, target);
            // Removed on arrival, or finished tracks would gather on the field and slow the later
            // frames.
            track->addEventListener("MoveComplete", track, [track] { track->removeFromParent(true); });
        }
        // Read after the attack has been started, so that just the allocations within advance()
        // are added up.
        const std::size_t before = allocations;
        world.application->advance(1.0 / 60);
        allocated += allocations - before;
    }
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocated), benchmark::Counter::kAvgIterations);
}
BENCHMARK(battle)->ArgNames({"fighting", "drawn"})->ArgsProduct({{0, 1}, {0, 1}})->Unit(benchmark::kMillisecond);

}
}
