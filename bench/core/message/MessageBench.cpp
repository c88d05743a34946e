/*
 * Times loading a binary message table and looking up single texts in it. The table is built
 * outside the timed loops.
 */
#include "core/BuildMessage.h"

#include <benchmark/benchmark.h>

namespace {

constexpr std::int32_t kTextCount = 100'000;

// Builds a message table with a text for every third ID.
std::vector<std::uint8_t> BuildMessageTable() {
    std::map<std::int32_t, std::string> texts;
    for (std::int32_t i = 0; i < kTextCount; ++i)
        texts.emplace(i * 3, "勇者の剣を手に入れた！ <x0> を装備しますか？");
    return BuildMessageFile(texts);
}

void MessageLoad(benchmark::State& state) {
    const std::vector<std::uint8_t> file = BuildMessageTable();
    game::Message message;
    for (auto _ : state)
        message.LoadBinary(file);
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * file.size()));
}

void MessageFind(benchmark::State& state) {
    game::Message message;
    message.LoadBinary(BuildMessageTable());
    std::uint32_t id = 0;
    for (auto _ : state) {
        // Modulo 300000, each step adds 35761, which shares no factor with 300000, so every ID
        // comes up before one repeats. One in three is in the table. The sum stays below 2^32.
        id = (id + 2654435761u) % (3 * kTextCount);
        benchmark::DoNotOptimize(message.GetMessage(static_cast<std::int32_t>(id)));
    }
}

BENCHMARK(MessageLoad)->Unit(benchmark::kMillisecond);
BENCHMARK(MessageFind);

} // namespace
