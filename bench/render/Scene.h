#pragma once

#include "engine/display/Geometry.h"

#include <cstdint>
#include <string>

#include <benchmark/benchmark.h>

/// What every library draws: 10,000 sprites in containers that lie three deep, ten in each container, and texts that
/// change with every frame. SFML needs a display, such as xvfb-run gives. Where a software driver stands in for the
/// graphics chip, GALLIUM_NOOP=1 leaves out its drawing, so that only the program's own share is measured.
///
/// Where neighbours share an atlas, the plain SDL loop is as fast as the engine, and that is fine: SDL gathers such
/// calls as well. The engine's lead is for neighbours from different atlases.
namespace scene {

constexpr int width = 1024;
constexpr int height = 768;
constexpr int fanOut = 10;
constexpr int spriteCount = 10'000;
constexpr int atlasCount = 4;
constexpr int atlasSize = 256;
constexpr int spriteSize = 16;
constexpr int fontSize = 18;

/// Neighbours come from one atlas or, as the worst case, each from another one.
inline int atlasOf(int sprite, bool isMixed) {
    return (isMixed ? sprite : sprite / fanOut) % atlasCount;
}

constexpr int columns = atlasSize / spriteSize;
constexpr int partCount = columns * columns;
inline engine::Point partOf(int sprite) {
    return {double(sprite % columns * spriteSize), double(sprite / columns % columns * spriteSize)};
}

inline std::uint32_t colorOf(int sprite) {
    return 0x808080u | static_cast<std::uint32_t>(sprite) * 2654435761u >> 8;
}

/// Where a container or sprite lies in its parent, and how it is turned there.
struct Pose {
    double x, y, angle;
};

inline Pose containerPose(int depth, int index) {
    constexpr double spread[]{90, 25, 8};
    return {spread[depth] * (index + 0.5), spread[depth] * ((index * 7) % fanOut) * 0.7, 0.01 * index};
}

inline Pose spritePose(int sprite, int frame) {
    return {double((sprite * 13 + frame) % 50), double((sprite * 7 + frame * 2) % 40), 0.01 * (sprite + frame)};
}

inline std::string label(int index, int frame) {
    return "Score " + std::to_string(index * 1000 + frame);
}
inline engine::Point labelPlace(int index) {
    return {double(index % 8 * 125 + 5), double(index / 8 * 30 + 5)};
}

/// Measures a frame. The first ones make shaders, send textures and find memory, and do not count.
template <class DrawFrame>
void measure(benchmark::State& state, DrawFrame drawFrame) {
    constexpr int warmUp = 20;
    int frame = 0;
    while (frame < warmUp)
        drawFrame(frame++);
    for (auto _ : state)
        drawFrame(frame++);
}

/// The arguments of every benchmark here: whether neighbours use different atlases, and how many texts there are.
inline bool isMixed(const benchmark::State& state) {
    return state.range(0) != 0;
}
inline int labels(const benchmark::State& state) {
    return static_cast<int>(state.range(1));
}
inline void arguments(benchmark::internal::Benchmark* benchmark) {
    benchmark->ArgNames({"mixed", "labels"})->Args({0, 0})->Args({1, 0})->Args({0, 200})->Unit(benchmark::kMillisecond);
}

}
