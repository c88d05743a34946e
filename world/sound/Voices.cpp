/*
 * Turns a line of text into a sung recording and a matching file of lip movements. Spell converts
 * the text into timed vowels and pauses, and both outputs are made from that one list, so mouth
 * and sound stay together. Sing synthesises each vowel at a pitch that depends on the speaker and
 * the position in the line, while MakeLipsync writes the same entries as binary data.
 */
#include "world/sound/Voices.h"

#include "core/sound/Lipsync.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "engine/text/Utf.h"
#include "world/sound/Recording.h"
#include "world/tables/Ids.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string_view>

namespace world {
namespace {

using Vowel = game::LipsyncVowelType;

// AddVoice recognises pauses by their length, so syllableTime has to stay below pauseTime.
constexpr float syllableTime = 0.115f, pauseTime = 0.24f; // seconds

struct Syllable {
    Vowel vowel;
    float start, length;
};

// Vowels of the kana in Unicode order, from the small a on. Kana without a vowel have closed lips.
constexpr std::string_view kanaVowels =
    "aaiiuueeooaaiiuueeooaaiiuueeooaaii-uueeooaiueoaaaiiiuuueeeoooaiueoaauuooaiueoaaieo-u";
static_assert(kanaVowels.size() == 84);

// The position in "-aiueo" becomes the enum's value, so closed lips are 0 and the order must match
// LipsyncVowelType. Sing's table of resonances relies on the same order.
Vowel ToVowel(char letter) {
    constexpr std::string_view vowels = "-aiueo";
    return static_cast<Vowel>(vowels.find(letter));
}

// Characters that fit no branch take no time. For example, "か、" gives the vowel a from 0.05 to
// 0.165 seconds, and a pause until 0.405.
std::vector<Syllable> Spell(const std::string& text) {
    std::vector<Syllable> syllables;
    float time = 0.05f;
    const auto add = [&](Vowel vowel, float length) {
        syllables.push_back({vowel, time, length});
        time += length;
    };
    for (char32_t letter : engine::ToUtf32(text)) {
        constexpr char32_t firstHiragana = 0x3041, firstKatakana = 0x30A1, firstKanji = 0x4E00;
        // Both kana blocks have the same order, so katakana are shifted onto hiragana and share
        // one table.
        if (letter >= firstKatakana && letter < firstKatakana + kanaVowels.size())
            letter -= firstKatakana - firstHiragana;
        if (letter >= firstHiragana && letter < firstHiragana + kanaVowels.size()) {
            add(ToVowel(kanaVowels[letter - firstHiragana]), syllableTime);
        } else if (letter >= firstKanji && letter < 0xA000) { // most kanji are read as two syllables
            // The reading is made up from the code point but is the same each time: U+4E00 is
            // 19968, which gives e (19968 % 5 = 3) and then o (3993 % 5 = 3).
            add(ToVowel("aiueo"[letter % 5]), syllableTime);
            add(ToVowel("iueoa"[letter / 5 % 5]), syllableTime);
        } else if (letter == U'ー' && !syllables.empty()) {
            add(syllables.back().vowel, syllableTime);
        } else if (std::u32string_view(U"、。！？…").find(letter) != std::u32string_view::npos) {
            add(Vowel::Invalid, pauseTime);
        }
    }
    return syllables;
}

float GetPitch(std::int32_t speaker) {
    switch (speaker) {
        case Finn:
            return 390;
        case Tobin:
        case Garrick:
        case Aldo:
            return 135;
        case Orla:
            return 215;
        default:
            return 260;
    }
}

// Synthesises a sung syllable: harmonics of the pitch, amplified at the formants of the vowel. Returns its samples.
std::vector<float> Sing(const Syllable& syllable, float pitch) {
    constexpr std::array<std::array<float, 2>, 6> resonances{
        {{300, 900}, {800, 1250}, {320, 2400}, {340, 1100}, {500, 2000}, {480, 850}}};
    const auto& mouth = resonances[static_cast<std::size_t>(syllable.vowel)];
    std::array<float, 14> loudness{};
    for (std::size_t i = 0; i < loudness.size(); ++i) {
        const float frequency = pitch * static_cast<float>(i + 1);
        for (const float resonance : mouth) {
            // A bell curve: a harmonic right on a resonance gains 1, and one 260 Hz away gains
            // about 0.37.
            const float away = (frequency - resonance) / 260;
            loudness[i] += std::exp(-away * away);
        }
        // The 0.12 keeps harmonics audible that are far from both resonances.
        loudness[i] = (loudness[i] + 0.12f) / std::sqrt(static_cast<float>(i + 1));
    }
    // The extra 12% lets a syllable fade out while the next one begins.
    const float length = syllable.length * 1.12f;
    return MakeSound(length, [&](float time) {
        const float part = time / length, swell = std::min({part * 9, (1 - part) * 5, 1.f});
        const float phase = circle * pitch * (time + 0.0006f * std::sin(circle * 5.5f * time));
        float value = 0;
        for (std::size_t i = 0; i < loudness.size(); ++i)
            value += loudness[i] * std::sin(phase * static_cast<float>(i + 1));
        return value * swell;
    });
}

// After the header, each entry takes eight bytes: start, vowel, feeling and two zero bytes. Pauses
// are written too. The order and width of the fields are the file format.
std::vector<std::uint8_t> MakeLipsync(const std::vector<Syllable>& syllables, float duration) {
    constexpr std::int8_t feeling = 50; // the strength of the speaker's emotion
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(game::Lipsync::Signature);
    out.WriteShort(game::Lipsync::Version);
    out.WriteShort(0);
    out.WriteFloat(duration);
    out.WriteInt(static_cast<std::int32_t>(syllables.size()));
    for (const Syllable& syllable : syllables) {
        out.WriteFloat(syllable.start);
        out.WriteByte(static_cast<std::uint8_t>(syllable.vowel));
        out.WriteByte(feeling);
        out.WriteShort(0);
    }
    return buffer.ToArray();
}

} // namespace

void AddVoice(Files& files, const std::string& pack, const std::string& name, std::int32_t speaker,
              const std::string& text) {
    const std::vector<Syllable> syllables = Spell(text);
    const float duration = syllables.empty() ? 0.1f : syllables.back().start + syllables.back().length;
    // The additional 0.3 seconds hold the end of the last syllable, which outlasts `duration`, and
    // the hall.
    Recording wave(duration + 0.3);
    std::size_t number = 0;
    for (const Syllable& syllable : syllables) {
        // The pitch sways by 7% from entry to entry and sinks by up to 10% over the line. Pauses
        // advance `number` as well.
        const float melody =
            1 + 0.07f * std::sin(static_cast<float>(number++) * 1.9f) - 0.1f * syllable.start / duration;
        if (syllable.length < pauseTime)
            wave.Add(Sing(syllable, GetPitch(speaker) * melody), syllable.start, 0.5f, 0);
    }
    wave.AddHall(0.05f, 0.2f);
    wave.SetLoudness(-13.5f);
    files.Add("sounds/voice/ja/" + pack + "/" + name + ".ogg", wave.ToOgg(false));
    files.Add("lipsync/ja/" + pack + "/" + name + ".lip.bytes", MakeLipsync(syllables, duration));
}

} // namespace world
