/*
 * Compares ways of reading one large reply: as JSON with Boost, with and without a memory pool,
 * and as AMF3, with and without typed records at the end. Each benchmark encodes the same
 * generated reply before its loop, so the writing is not timed. The last one covers in a single
 * pass what the two before it measure separately.
 */
#include "engine/base/Record.h"
#include "engine/formats/Amf3.h"
#include "engine/formats/Json.h"

#include <benchmark/benchmark.h>
#include <boost/json.hpp>

// The largest reply there is: all cards of a player who has collected for years.

namespace engine {
namespace {

struct Card : Record {
    std::int32_t id, card_id, level, exp, hp, attack, defence, speed, star, place;
    bool locked;
    double power = NAN;
    std::string name, skills;
    Ref<Array> runes;
};
// Code that walks over the members sees just those listed here, so a new field has to be added to
// this list too. The names are the keys that reply() writes.
BOOST_DESCRIBE_STRUCT(Card, (Record),
                      (id, card_id, level, exp, hp, attack, defence, speed, star, place, locked, power, name, skills,
                       runes))

struct CardsReply : Record {
    std::int32_t result;
    std::vector<Ref<Card>> cards;
};
BOOST_DESCRIBE_STRUCT(CardsReply, (Record), (result, cards))

Value reply() {
    std::vector<Value> cards;
    // Remainders keep the values varied yet the same in every run: card 1234 gets card_id 1034,
    // level 34, exp 45658 and place 4, and is not locked.
    for (int i = 0; i < 2000; ++i)
        cards.push_back(Value::dictionary({{"id", 700'000 + i},
                                           {"card_id", 1000 + i % 300},
                                           {"level", i % 60},
                                           {"exp", i * 37},
                                           {"hp", 900 + i % 700},
                                           {"attack", 100 + i % 90},
                                           {"defence", 80 + i % 70},
                                           {"speed", i % 12},
                                           {"star", i % 6},
                                           {"place", i % 5},
                                           {"locked", i % 3 == 0},
                                           {"power", i * 1.37},
                                           {"name", "Guardian of the gate " + std::to_string(i % 300)},
                                           {"skills", std::to_string(i % 40) + "," + std::to_string(i % 55)},
                                           {"runes", Value::array({i % 7, i % 9, 0})}}));
    return Value::dictionary({{"result", 1}, {"cards", Value::array(std::move(cards))}});
}

void boostJsonParse(benchmark::State& state) {
    const std::string text = json::write(reply());
    // The parsed value is dropped at the end of the statement, so its release is timed as well.
    for (auto _ : state)
        benchmark::DoNotOptimize(boost::json::parse(text));
}
BENCHMARK(boostJsonParse)->Unit(benchmark::kMicrosecond);

/// The fastest that the library offers: all memory from one pool, freed together.
void boostJsonParsePooled(benchmark::State& state) {
    const std::string text = json::write(reply());
    for (auto _ : state) {
        // A monotonic resource gives nothing back before it is destroyed, so each pass needs its
        // own, or memory would grow with the passes. The parsed value lives in the pool and is
        // gone before it.
        boost::json::monotonic_resource pool;
        benchmark::DoNotOptimize(boost::json::parse(text, &pool));
    }
}
BENCHMARK(boostJsonParsePooled)->Unit(benchmark::kMicrosecond);

void amf3Decode(benchmark::State& state) {
    const auto data = amf3::encode(reply());
    for (auto _ : state)
        benchmark::DoNotOptimize(amf3::decode(data));
}
BENCHMARK(amf3Decode)->Unit(benchmark::kMicrosecond);

void recordsFromDecoded(benchmark::State& state) {
    // Decoded once ahead of the loop, which leaves the step from values to records as the thing
    // measured.
    const Value decoded = amf3::decode(amf3::encode(reply()));
    for (auto _ : state)
        benchmark::DoNotOptimize(toRecord<CardsReply>(decoded));
}
BENCHMARK(recordsFromDecoded)->Unit(benchmark::kMicrosecond);

void amf3DecodeToRecords(benchmark::State& state) {
    const auto data = amf3::encode(reply());
    // Unlike above, the decoded value is a temporary here, and making and freeing it belongs to
    // each pass.
    for (auto _ : state)
        benchmark::DoNotOptimize(toRecord<CardsReply>(amf3::decode(data)));
}
BENCHMARK(amf3DecodeToRecords)->Unit(benchmark::kMicrosecond);

}
}
