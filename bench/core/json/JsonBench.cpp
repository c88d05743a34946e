/*
 * Compares the game's JSON decoder with nlohmann's parser on the same generated text of 2000
 * items. The text is built before the loop, so only parsing is timed.
 */
#include "core/json/JsonDecoder.h"

#include <string>

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

namespace {

// Makes a list of shop items like those in responses of the web API.
std::string MakeReply() {
    std::string text = R"({"status":200,"items":[)";
    for (int i = 0; i < 2000; ++i)
        text +=
            (i ? "," : "") + std::string(R"({"item_id":)") + std::to_string(100000 + i) +
            R"(,"name":"ブライトソード\u3042","price":1280,"rate":0.125,"limited":false,"tags":["new","sale"],"until":null})";
    return text + "]}";
}

void BM_JsonDecoder(benchmark::State& state) {
    const std::string text = MakeReply();
    for (auto _ : state)
        benchmark::DoNotOptimize(game::JsonDecoder::Decode(text));
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * text.size()));
}
BENCHMARK(BM_JsonDecoder);

void BM_JsonNlohmann(benchmark::State& state) {
    const std::string text = MakeReply();
    for (auto _ : state)
        benchmark::DoNotOptimize(nlohmann::json::parse(text));
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * text.size()));
}
BENCHMARK(BM_JsonNlohmann);

} // namespace
