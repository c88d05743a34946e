/*
 * Times the check of a chat line against a word list and the lookup of a reading in an input
 * dictionary. Both benchmarks write their data in the binary form that the loaders read, using
 * MakeKanaWord for the entries, and report an error instead of a time if loading fails.
 */
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "core/text/IMEDictionary.h"
#include "core/text/NgWord.h"
#include "engine/text/Utf.h"

#include <benchmark/benchmark.h>

namespace {

// Makes a unique word for each number. Words sort like their numbers.
std::string MakeKanaWord(std::int32_t number) {
    std::u16string word;
    // Writes the number as four digits in base 64, highest first, which keeps the order. 77777
    // becomes the digits 0, 18, 63 and 17, each added to the first character.
    for (std::int32_t place = 64 * 64 * 64; place > 0; place /= 64)
        word += static_cast<char16_t>(u'ァ' + number / place % 64);
    return engine::ToUtf8(word);
}

void NgWordCheck(benchmark::State& state) {
    const auto count = static_cast<std::int32_t>(state.range(0));
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(game::NgWordList::Signature);
    out.WriteInt(game::NgWordList::Version);
    out.WriteInt(count);
    for (std::int32_t i = 0; i < count; ++i)
        out.WriteCompressedUTF8(MakeKanaWord(i * 25));
    if (!game::NgWord::ngWordList.LoadBinary(buffer.ToArray()))
        state.SkipWithError("the list doesn't load");
    for (auto _ : state)
        benchmark::DoNotOptimize(game::NgWord::CheckNgWord("こんばんは！ 今日はどこへ冒険に行きますか？ Let's go!"));
    // The list is static, so it is emptied here before the next run loads a list of another size.
    game::NgWord::ngWordList.Unload();
}
BENCHMARK(NgWordCheck)->Arg(100)->Arg(10'000);

void KanaConversion(benchmark::State& state) {
    constexpr std::int32_t count = 100'000;
    std::vector<std::u16string> texts;
    // The second half repeats the first, so each of the 100000 words stands once in either half
    // and the check below expects exactly one phrase.
    for (std::int32_t i = 0; i < 2 * count; ++i)
        texts.push_back(engine::ToUtf16(MakeKanaWord(i % count)));
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(game::IMEDictionary::Signature);
    out.WriteShort(game::IMEDictionary::Version);
    out.WriteShort(0);
    out.WriteInt(count);
    // The header takes 4 + 2 + 2 + 4 = 12 bytes and is followed by 200000 offsets of 4 bytes, so
    // the first text starts at 800012. Four units and a closing zero take 10 bytes, which puts the
    // next at 800022.
    auto offset = static_cast<std::int32_t>(12 + 4 * texts.size());
    for (const std::u16string& text : texts) {
        out.WriteInt(offset);
        offset += static_cast<std::int32_t>(text.size() + 1) * 2;
    }
    for (const std::u16string& text : texts) {
        for (const char16_t unit : text)
            out.WriteUShort(unit);
        out.WriteShort(0);
    }
    game::IMEDictionary dictionary;
    if (!dictionary.LoadBinary(buffer.ToArray()))
        state.SkipWithError("the dictionary doesn't load");
    const std::string typed = MakeKanaWord(77'777);
    if (dictionary.GetPhraseList(typed).size() != 1)
        state.SkipWithError("the reading isn't found");
    for (auto _ : state)
        benchmark::DoNotOptimize(dictionary.GetPhraseList(typed));
}
BENCHMARK(KanaConversion);

} // namespace
