#include "core/message/Message.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "engine/text/Utf.h"

#include <benchmark/benchmark.h>

namespace {

constexpr std::int32_t kTextCount = 100'000;

// Every third number is taken.
std::vector<std::uint8_t> BuildMessageTable() {
    const std::u16string text = engine::ToUtf16("勇者の剣を手に入れた！ <x0> を装備しますか？");
    const auto textSize = static_cast<std::int32_t>(text.size() * 2 + 2);
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(game::Message::Signature);
    out.WriteShort(game::Message::Version);
    out.WriteShort(1);
    out.WriteInt(kTextCount);
    for (std::int32_t i = 0; i < kTextCount; ++i)
        out.WriteInt(i * 3);
    for (std::int32_t i = 0; i < kTextCount; ++i)
        out.WriteInt(12 + 8 * kTextCount + i * textSize);
    for (std::int32_t i = 0; i < kTextCount; ++i) {
        for (const char16_t unit : text)
            out.WriteUShort(unit);
        out.WriteShort(0);
    }
    return buffer.ToArray();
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
        id = (id + 2654435761u) % (3 * kTextCount);
        benchmark::DoNotOptimize(message.GetMessage(static_cast<std::int32_t>(id)));
    }
}

BENCHMARK(MessageLoad)->Unit(benchmark::kMillisecond);
BENCHMARK(MessageFind);

} // namespace
