/*
 * Times loading a master table of 50000 records, copying its file as plain bytes and finding rows
 * by ID. The copy gives a yardstick for the load, since both work on the same file contents.
 */
#include "data/master/MasterAbilityEffect.h"

#include <vector>

#include <benchmark/benchmark.h>

namespace game {
namespace {

std::vector<std::uint8_t> MakeTableFile() {
    MasterAbilityEffect table;
    table.records.resize(50'000);
    // Halving the index gives two neighbouring records the same ID, so the IDs run from 0 to
    // 24999.
    for (std::size_t i = 0; i < table.records.size(); ++i)
        table.records[i].id = static_cast<std::int32_t>(i / 2);
    return table.SaveBinary();
}

void LoadTable(benchmark::State& state) {
    const std::vector<std::uint8_t> file = MakeTableFile();
    MasterAbilityEffect table;
    for (auto _ : state)
        table.LoadBinary(file);
}
void CopyTableFile(benchmark::State& state) {
    const std::vector<std::uint8_t> file = MakeTableFile();
    for (auto _ : state)
        benchmark::DoNotOptimize(std::vector<std::uint8_t>(file).data());
}
void FindTableRow(benchmark::State& state) {
    MasterAbilityEffect table;
    table.LoadBinary(MakeTableFile());
    std::int32_t id = 0;
    // The step shares no factor with 25000, so the lookups jump about and reach each ID before
    // repeating: 7919, 15838, 23757, 6676.
    for (auto _ : state)
        benchmark::DoNotOptimize(table.GetById(id = (id + 7919) % 25'000));
}
BENCHMARK(LoadTable)->Unit(benchmark::kMicrosecond);
BENCHMARK(CopyTableFile)->Unit(benchmark::kMicrosecond);
BENCHMARK(FindTableRow);

} // namespace
} // namespace game
