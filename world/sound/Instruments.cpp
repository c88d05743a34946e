/*
 * Synthesizes notes of named instruments as lists of samples. A table maps each name to a function
 * that passes pitch and length, with the instrument's own settings, to generators for plucked,
 * struck, blown, bowed and noisy sounds. The generators hand MakeSound a function of time; several
 * of these carry phases, filters or a vibrating string from one call to the next, so they need one
 * call per sample, in order. Random seeds are fixed or derived from the arguments.
 */
#include "world/sound/Instruments.h"

#include "world/sound/Recording.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <stdexcept>

namespace world {
namespace {

using Sound = std::vector<float>;

// The envelope of a wind instrument: fades in and out. The fade-out begins when the note ends.
float GetBreath(float time, float length, float rise, float fall) {
    const float up = std::min(time / rise, 1.f), down = std::clamp((length + fall - time) / fall, 0.f, 1.f);
    // The rise is quick at first, with 0.5 * 1.5 = 0.75 of the volume halfway; the fall is
    // squared, with 0.25 halfway. Silence comes at length + fall, so callers must make the sound
    // that long.
    return up * (2 - up) * down * down;
}

// A plucked string (Karplus-Strong): a feedback loop of noise, which gets duller with each round.
Sound Pluck(float frequency, float seconds, float brightness, float decay) {
    Dice dice(static_cast<std::uint32_t>(frequency * 100));
    // The averaging in the loop delays it by another half sample, which is subtracted here. For a
    // cycle of 100.25 samples, the period is 99.75: the string gets 100 values, and a rest of 0.75
    // blends delays of 100 and 99 samples. Without this, notes would snap to whole samples and be
    // out of tune.
    const float period = waveRate / frequency - 0.5f;
    const auto whole = static_cast<std::size_t>(period);
    const float rest = period - static_cast<float>(whole);
    std::vector<float> string(whole + 1);
    LowPass finger(frequency * brightness);
    float mean = 0;
    for (float& value : string)
        mean += value = finger(dice.Roll(-1, 1));
    // A constant offset would pass through the averaging undulled, so it is removed first. At this
    // point, mean holds the sum.
    for (float& value : string)
        value -= mean / static_cast<float>(string.size());
    // The loop runs about frequency times a second, and after decay seconds a thousandth is left:
    // at 100 Hz and 2.2 seconds, that is 220 rounds with a factor of about 0.969.
    const float keep = std::pow(0.001f, 1 / (decay * frequency));
    std::size_t at = 0;
    float last = 0;
    return MakeSound(seconds, [&](float time) {
        const std::size_t next = (at + 1) % string.size();
        const float now = string[at] * rest + string[next] * (1 - rest), out = string[at];
        string[at] = (now + last) / 2 * keep;
        last = now;
        at = next;
        // Fades of a millisecond at the start and a twelfth of a second at the end prevent clicks.
        return out * 1.6f * std::min({time * 1000, (seconds - time) * 12, 1.f});
    });
}

struct Partial {
    float ratio, strength, decay; // decay: seconds until silence
};
Sound Chime(float frequency, float seconds, const std::vector<Partial>& partials) {
    return MakeSound(seconds, [&](float time) {
        float sum = 0;
        // Leaves out partials close to or above half the sample rate, which would be heard as
        // wrong, lower pitches.
        for (const Partial& partial : partials)
            if (frequency * partial.ratio < waveRate * 0.45f)
                sum += partial.strength * std::sin(circle * frequency * partial.ratio * time) *
                       std::exp(-5 * time / partial.decay);
        return sum * std::min(time * 400, 1.f) * std::min((seconds - time) * 12, 1.f);
    });
}

// A sustained tone of harmonics, with slight irregularities of a human player.
struct Blown {
    std::vector<float> harmonics;
    float rise, fall, vibrato, air;
};
Sound Blow(float frequency, float length, const Blown& tone) {
    Dice dice(static_cast<std::uint32_t>(frequency * 7 + length * 100));
    LowPass air(frequency * 3), body(frequency * 0.7f);
    float phase = 0;
    return MakeSound(length + tone.fall, [&](float time) {
        // The vibrato sets in after 0.2 seconds and is at its full width from 0.6 seconds.
        const float swing = tone.vibrato * std::clamp((time - 0.2f) * 2.5f, 0.f, 1.f) * std::sin(circle * 5.1f * time);
        // The phase is summed up step by step because the pitch changes during the note. It starts
        // 1.2% flat; after 0.1 seconds, only about 0.06% of that is left.
        phase += circle * frequency * (1 + swing * 0.006f - 0.012f * std::exp(-time * 30)) / waveRate;
        float sum = 0;
        for (std::size_t i = 0; i < tone.harmonics.size(); ++i)
            sum += tone.harmonics[i] * std::sin(phase * static_cast<float>(i + 1));
        // Subtracting a second, lower low-pass from this one leaves a band of breath noise,
        // roughly between 0.7 and 3 times the note's frequency.
        const float noise = air(dice.Roll(-1, 1));
        return 0.55f * (sum * (1 + swing * 0.12f) + (noise - body(noise)) * tone.air) *
               GetBreath(time, length, tone.rise, tone.fall);
    });
}

// A string section: several players, slightly out of tune with each other.
Sound Bow(float frequency, float length, float rise, float fall, float brightness) {
    constexpr int players = 3;
    // Different starting phases keep the players from beginning as one louder voice. With the
    // tunings below, a note of 440 Hz is played at about 438.9, 440 and 441.2 Hz, which makes it
    // shimmer slowly.
    std::array<float, players> phases{0.1f, 2.3f, 4.4f};
    constexpr std::array<float, players> tunings{0.9975f, 1, 1.0028f};
    // Keeps the highest harmonic within 40% of the sample rate. A note above that limit gets no
    // harmonics and is silent.
    const int harmonics = std::min(9, static_cast<int>(waveRate * 0.4f / frequency));
    std::vector<float> strengths;
    // A higher brightness makes the harmonics weaken more slowly: the second has a strength of
    // 0.55 at 4, but 0.28 at 1.1.
    for (int i = 1; i <= harmonics; ++i)
        strengths.push_back(std::exp(-static_cast<float>(i - 1) / brightness) / std::sqrt(static_cast<float>(i)));
    return MakeSound(length + fall, [&](float time) {
        float sum = 0;
        for (int player = 0; player < players; ++player) {
            float& phase = phases[player];
            phase += circle * frequency * tunings[player] *
                     (1 + 0.002f * std::sin(time * (4.6f + static_cast<float>(player) * 0.5f))) / waveRate;
            // Keeps the phase small, where a float is precise. One subtraction is enough while a
            // step is shorter than a full circle.
            phase -= phase > circle ? circle : 0;
            // Calculates the sines of the harmonics recursively.
            const float sine = std::sin(phase), twice = 2 * std::cos(phase);
            // Uses sin((n+1)x) = 2 cos(x) sin(nx) - sin((n-1)x), starting with sin(0) and sin(x).
            // At a quarter circle, twice is 0 and the values run 1, 0, -1.
            float before = 0, now = sine;
            for (const float strength : strengths) {
                sum += strength * now;
                const float next = twice * now - before;
                before = now;
                now = next;
            }
        }
        return sum * 0.22f * GetBreath(time, length, rise, fall);
    });
}

Sound Hit(float seconds, float low, float high, float decay) { // band-limited noise
    Dice dice(static_cast<std::uint32_t>(low + high));
    LowPass top(high), bottom(low), soft(high);
    return MakeSound(seconds, [&](float time) {
        const float noise = soft(top(dice.Roll(-1, 1)));
        // Nothing fades out the end, so decay should be shorter than seconds: the snare, with 0.2
        // and 0.25, ends at about 0.2% of its volume.
        return (noise - bottom(noise)) * std::exp(-5 * time / decay) * std::min(time * 800, 1.f) * 1.8f;
    });
}

Sound Drum(float from, float to, float seconds, float noise) {
    Dice dice(5);
    LowPass skin(900);
    float phase = 0;
    return MakeSound(seconds, [&](float time) {
        // The pitch falls quickly towards its final value: for the drum, from 170 to about 88.5 Hz
        // within 0.1 seconds.
        phase += circle * (to + (from - to) * std::exp(-time * 26)) / waveRate;
        return std::sin(phase) * std::exp(-5 * time / seconds) * std::min(time * 500, 1.f) +
               noise * skin(dice.Roll(-1, 1)) * std::exp(-time * 60);
    });
}

// A whoosh through the air.
Sound Rush(float frequency, float length) {
    Dice dice(3);
    LowPass top(frequency), soft(frequency), bottom(frequency * 0.4f);
    return MakeSound(length, [&](float time) {
        // Over half a circle, the upper cutoff climbs to four times the frequency and returns,
        // such as 500, 2000, 500. The lower one stays fixed, so the band widens in the middle.
        const float part = time / length, pitch = frequency * (1 + 3 * std::sin(part * circle / 2));
        top.Set(pitch);
        soft.Set(pitch);
        const float noise = soft(top(dice.Roll(-1, 1)));
        return (noise - bottom(noise)) * std::pow(std::sin(part * circle / 2), 2.f) * 2;
    });
}

// The frequency is ignored but has to be there to fit the Player type.
Sound Splash(float, float length) {
    Sound splash = Hit(length + 0.2f, 500, 5200, length);
    Dice dice(9);
    for (int i = 0; i < 14; ++i) { // splashing drops
        const float pitch = dice.Roll(500, 1500), from = dice.Roll(0.04f, length);
        for (int at = 0; at < waveRate / 20; ++at)
            if (const std::size_t place = static_cast<std::size_t>(from * waveRate) + at; place < splash.size()) {
                const float time = static_cast<float>(at) / waveRate;
                // The volume follows half a sine over the twentieth of a second that a drop lasts.
                // The pitch climbs to 1.8 times its start, as the slope of time + 8 * time * time
                // reaches 1 + 16 * 0.05.
                splash[place] +=
                    0.2f * std::sin(circle * pitch * (1 + time * 8) * time) * std::sin(time * 20 * circle / 2);
            }
    }
    return splash;
}

using Player = Sound (*)(float frequency, float length);
// Lambdas without captures convert to plain function pointers, so they can stand beside Rush and
// Splash. Unnamed parameters show what an instrument ignores.
const std::map<std::string, Player> players{
    {"harp", [](float f, float) { return Pluck(f, 2.6f, 5, 3.2f); }},
    {"guitar", [](float f, float length) { return Pluck(f, std::min(length + 0.5f, 2.4f), 3.2f, 2.2f); }},
    {"pizzicato", [](float f, float) { return Pluck(f, 0.5f, 2.6f, 0.55f); }},
    {"bass",
     [](float f, float length) {
         return Chime(f, length + 0.25f, {{1, 0.8f, 2.2f}, {2, 0.3f, 1.1f}, {3, 0.1f, 0.5f}});
     }},
    {"musicbox",
     [](float f, float) {
         return Chime(f, 1.8f, {{1, 0.5f, 1.9f}, {2, 0.1f, 1}, {3.01f, 0.12f, 0.7f}, {6.3f, 0.06f, 0.15f}});
     }},
    {"marimba",
     [](float f, float) {
         return Chime(f, 0.9f, {{1, 0.8f, 0.9f}, {3.95f, 0.18f, 0.25f}, {9.2f, 0.05f, 0.07f}});
     }},
    {"bell",
     [](float f, float) {
         // Ratios such as 1.19 and 2.74 are not whole multiples, which gives the metallic sound.
         // The deepest partial would last 4.6 seconds, so the fade at the end of Chime cuts off
         // its remainder.
         return Chime(f, 4.5f,
                      {{0.5f, 0.18f, 4.6f},
                       {1, 0.4f, 4},
                       {1.19f, 0.12f, 3},
                       {2, 0.2f, 2.4f},
                       {2.74f, 0.1f, 1.4f},
                       {4.1f, 0.05f, 0.6f}});
     }},
    {"flute",
     [](float f, float length) {
         return Blow(f, length, {{0.6f, 0.2f, 0.07f, 0.02f}, 0.07f, 0.14f, 1, 0.35f});
     }},
    {"ocarina",
     [](float f, float length) {
         return Blow(f, length, {{0.75f, 0.05f, 0.04f}, 0.06f, 0.12f, 0.8f, 0.2f});
     }},
    {"clarinet",
     [](float f, float length) {
         return Blow(f, length, {{0.55f, 0.03f, 0.28f, 0.02f, 0.12f, 0.01f, 0.04f}, 0.05f, 0.1f, 0.4f, 0.08f});
     }},
    {"horn",
     [](float f, float length) {
         return Blow(f, length, {{0.45f, 0.34f, 0.22f, 0.12f, 0.06f, 0.03f}, 0.06f, 0.14f, 0.5f, 0.02f});
     }},
    {"strings", [](float f, float length) { return Bow(f, length, 0.35f, 0.5f, 2.6f); }},
    {"spiccato", [](float f, float) { return Bow(f, 0.1f, 0.012f, 0.14f, 4); }},
    {"choir", [](float f, float length) { return Bow(f, length, 0.6f, 0.9f, 1.1f); }},
    {"drum", [](float, float) { return Drum(170, 82, 0.45f, 0.5f); }},
    {"punch", [](float, float) { return Drum(420, 130, 0.2f, 1.5f); }},
    {"timpani", [](float f, float) { return Drum(f * 1.3f, f, 0.9f, 0.3f); }},
    {"snare", [](float, float) { return Hit(0.25f, 700, 7000, 0.2f); }},
    {"shaker", [](float, float) { return Hit(0.09f, 4200, 10000, 0.07f); }},
    {"clap", [](float, float) { return Hit(0.14f, 900, 3800, 0.12f); }},
    {"wood",
     [](float f, float) {
         return Chime(f, 0.16f, {{1, 0.6f, 0.15f}, {2.7f, 0.3f, 0.06f}, {5.1f, 0.15f, 0.03f}});
     }},
    {"coin",
     [](float f, float) {
         return Chime(f, 0.5f, {{1, 0.4f, 0.5f}, {1.47f, 0.25f, 0.4f}, {2.09f, 0.2f, 0.3f}, {2.9f, 0.1f, 0.2f}});
     }},
    {"whoosh", &Rush},
    {"splash", &Splash},
    {"cymbal", [](float, float) { return Hit(1.8f, 3800, 11000, 1.7f); }},
};

} // namespace

// The result need not last for the given length: a harp note takes 2.6 seconds in any case, and
// strings go on for half a second more. An unknown name throws instead of giving silence.
std::vector<float> PlayNote(const std::string& instrument, float frequency, float length) {
    const auto found = players.find(instrument);
    if (found == players.end())
        throw std::runtime_error("Unknown instrument: " + instrument);
    return found->second(frequency, length);
}

} // namespace world
