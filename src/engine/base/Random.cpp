/*
 * Draws all chance from one generator, seeded from the system on first use unless seed() fixes it.
 */
#include "engine/base/Random.h"

#include <random>

namespace engine {

namespace {

std::mt19937& generator() {
    static std::mt19937 numbers(std::random_device{}());
    return numbers;
}

}

void Random::seed(std::uint32_t value) {
    generator().seed(value);
}

double Random::share() {
    // Dividing by 2^32, one more than the largest draw, keeps the result below 1.
    return static_cast<double>(generator()()) / (static_cast<double>(std::mt19937::max()) + 1);
}

std::size_t Random::below(std::size_t count) {
    return static_cast<std::size_t>(share() * static_cast<double>(count));
}

}
