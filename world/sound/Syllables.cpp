/*
 * Builds short utterances of meaningless syllables. Speak picks a row of the voice table, seeds
 * the dice from its arguments alone and lets Say make one wave per syllable. Say sends a buzzing
 * source through three resonances that slide from one vowel to another. The waves are laid one
 * after another on a single recording, which then gets its hall, trimming and loudness, in that
 * order.
 */
#include "world/sound/Syllables.h"

#include <array>
#include <cmath>

namespace world {
namespace {

// A resonance filter for a formant of the voice.
class Resonance {
public:
    // Works on a stream: the two previous results feed into the next, so one object must get the
    // samples of one sound in order.
    float operator()(float value, float frequency, float width) {
        const float decay = std::exp(-circle / 2 * width / waveRate);
        const float sound = value * (1 - decay) + 2 * decay * std::cos(circle * frequency / waveRate) * _last -
                            decay * decay * _beforeLast;
        _beforeLast = _last;
        return _last = sound;
    }

private:
    float _last = 0, _beforeLast = 0;
};

using Vowel = std::array<float, 3>;
constexpr Vowel vowels[] = {
    {780, 1250, 2550}, {310, 2250, 3000}, {360, 1250, 2300}, {500, 1850, 2500}, {490, 860, 2500}};

struct Voice {
    float pitch, size, breath; // `size` scales the formants of all vowels
};
constexpr Voice voices[2][3] = {{{155, 1.04f, 0.05f}, {122, 0.97f, 0.03f}, {98, 0.9f, 0.08f}},
                                {{265, 1.18f, 0.05f}, {222, 1.1f, 0.03f}, {305, 1.27f, 0.09f}}};

std::vector<float> Say(const Voice& voice, Vowel from, Vowel to, float pitch, float glide, float seconds, Dice& dice) {
    std::array<Resonance, 3> mouth;
    float phase = 0;
    return MakeSound(seconds + 0.05, [&](float time) {
        const float part = std::min(time / seconds, 1.f);
        // Adding up the phase keeps the wave continuous while glide and vibrato change the pitch.
        phase += pitch * (1 + glide * part + 0.012f * std::sin(circle * 5.5f * time)) / waveRate;
        phase -= std::floor(phase);
        // The cords are open for 60% of a cycle. Subtracting 0.38, about the mean of that half
        // wave, centres the sound on zero.
        const float cords = phase < 0.6f ? std::sin(phase / 0.6f * circle / 2) - 0.38f : -0.38f;
        const float loud = std::min(time / 0.02f, 1.f) * std::min((seconds + 0.05f - time) / 0.07f, 1.f);
        const float source = (cords + voice.breath * dice.Roll(-1, 1)) * loud;
        float sound = 0;
        constexpr float widths[] = {80, 100, 150}, volumes[] = {1, 0.55f, 0.25f};
        for (std::size_t i = 0; i < mouth.size(); ++i) {
            const float blend = std::min(part * 4, 1.f);
            sound += volumes[i] * mouth[i](source, (from[i] + (to[i] - from[i]) * blend) * voice.size, widths[i]);
        }
        return sound;
    });
}

} // namespace

Recording Speak(bool isWoman, int voice, int number) {
    const Voice& speaker = voices[isWoman][voice];
    // For example, number 3 with a woman's voice 2 gives 48 + 4 + 1 = 53.
    Dice dice(Mix(static_cast<std::uint32_t>(number * 16 + voice * 2 + int{isWoman})));
    const auto pickVowel = [&dice] { return vowels[static_cast<int>(dice.Roll() * 4.99f)]; };
    Recording wave(2.5);
    const int syllables = 2 + number % 3;
    const bool asks = number % 4 == 1; // a question: the pitch rises at the end
    double at = 0;
    for (int i = 0; i < syllables; ++i) {
        const bool isLast = i == syllables - 1;
        const float seconds = dice.Roll(0.1f, 0.16f) * (isLast ? 1.9f : 1);
        const float pitch = speaker.pitch * dice.Roll(0.94f, 1.16f) * (isLast && !asks ? 0.95f : 1.05f);
        const Vowel vowel = pickVowel();
        wave.Add(Say(speaker, pickVowel(), vowel, pitch, isLast ? (asks ? 0.28f : -0.14f) : 0.02f, seconds, dice), at,
                 1, 0);
        // The gap is at most 0.03 seconds, but Say's wave lasts 0.05 longer than `seconds`, so
        // neighbouring syllables overlap.
        at += seconds + dice.Roll(0.005f, 0.03f);
    }
    wave.AddHall(0.05f, 0.15f);
    wave.DropSilence();
    wave.SetLoudness(-11.5f);
    return wave;
}

} // namespace world
