#include "server/game/MarketOrder.h"

#include <cstdint>

#include <benchmark/benchmark.h>

namespace server {
namespace {

// Finds a page in the middle of the list. With 100,000 offers, this should take little longer than with 100.
void FindPageOfMarket(benchmark::State& state) {
    constexpr std::int32_t item = 1, length = 10;
    const auto count = static_cast<std::int32_t>(state.range(0));
    MarketOrder order;
    for (std::int32_t i = 0; i < count; ++i)
        order.Add({i, item, 1 + i % 9, i * 7919 % count});
    for (auto _ : state)
        benchmark::DoNotOptimize(
            order.GetPage(item, game::SortCategoryParameter::AscendPrice, count / length / 2, length));
}
BENCHMARK(FindPageOfMarket)->Arg(100)->Arg(100'000);

} // namespace
} // namespace server
