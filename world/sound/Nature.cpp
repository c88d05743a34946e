/*
 * Builds a set of ambient loops and a footstep purely from code, and lists them with their cue
 * IDs, names and volumes. Each maker creates a Recording, fills it with filtered noise, gliding
 * tones or instrument notes, in some cases adds a hall, and returns it. A loop has no audible seam
 * because sounds that run past its end wrap to its start and because the slow volume curves go
 * through whole cycles. The dice have fixed seeds, so changing the number or order of rolls in a
 * maker changes what follows. Callers reach the makers through the function pointers in the table.
 */
#include "world/sound/Nature.h"

#include "core/const/SoundConstant.h"
#include "world/sound/Instruments.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

// Loopable band-limited noise. `swell` returns the volume at each fraction of its length.
template <class Swell>
void AddNoise(Recording& wave, std::uint32_t seed, float low, float high, float volume, float pan, Swell swell) {
    const auto length = static_cast<float>(wave.GetLength());
    // The noise is one second longer than the loop. `wave` must loop, so that Add lays this extra
    // second over the first one and the two crossfade.
    constexpr float seam = 1;
    Dice dice(seed);
    // Two low-passes in a row cut more steeply above `high`. What `bottom` lets through is
    // subtracted below, which removes the range under `low`.
    LowPass top(high), soft(high), bottom(low);
    std::vector<float> noise = MakeSound(length + seam, [&](float time) {
        const float value = soft(top(dice.Roll(-1, 1))), part = time / length;
        // Rises in the first second and falls in the extra one. At 0.25 s the start of the loop
        // has 0.25 and the end laid over it 0.75, together 1. The square root turns these shares
        // of power into volumes, as unrelated noises add by power; without it the seam would be
        // quieter.
        const float blend = std::min({time / seam, (length + seam - time) / seam, 1.f});
        // In the extra second `part` exceeds 1, and dropping its whole number gives the
        // overlapping end the same swell as the start. A swell needs whole cycles, or the volume
        // jumps where the loop restarts.
        return (value - bottom(value)) * std::sqrt(blend) * swell(part - std::floor(part));
    });
    wave.Add(noise, 0, volume, pan);
}

// A tone with a gliding pitch, used for bubbles, birds and crickets.
std::vector<float> Glide(float from, float to, float seconds, float wobble = 0) {
    float phase = 0;
    return MakeSound(seconds, [&](float time) {
        const float part = time / seconds;
        // The phase is summed because the pitch changes: a sine of pitch times time would glide
        // twice as far. This needs one call for each sample, in order of time, as MakeSound makes
        // them.
        phase += circle * (from + (to - from) * part) * (1 + wobble * std::sin(circle * 28 * time)) / waveRate;
        // The squared half sine is 0 at both ends and 1 in the middle, so even a very short tone
        // doesn't click.
        return std::sin(phase) * std::sin(part * circle / 2) * std::sin(part * circle / 2);
    });
}

Recording HearLake() {
    Recording wave(12, true);
    AddNoise(wave, 1, 90, 420, 0.5f, 0, [](float part) { return 0.6f + 0.4f * std::sin(circle * part * 3); });
    // The power keeps this layer faint for much of each cycle and leaves short surges: where the
    // sine is 0, the factor is 0.5^4, about 0.06.
    AddNoise(wave, 2, 500, 1900, 0.35f, -0.4f,
             [](float part) { return std::pow(0.5f + 0.5f * std::sin(circle * part * 3 + 1), 4.f); });
    AddNoise(wave, 3, 600, 2400, 0.3f, 0.4f,
             [](float part) { return std::pow(0.5f + 0.5f * std::sin(circle * part * 4 + 3), 5.f); });
    Dice dice(4);
    for (int i = 0; i < 26; ++i) {
        const float pitch = dice.Roll(260, 620);
        wave.Add(Glide(pitch, pitch * 1.5f, dice.Roll(0.04f, 0.09f)), dice.Roll(0, 12), dice.Roll(0.02f, 0.07f),
                 dice.Roll(-0.7f, 0.7f));
    }
    return wave;
}

Recording HearWind() {
    Recording wave(14, true);
    // Two and five cycles in one loop combine into gusts that seem irregular but still meet at the
    // seam.
    AddNoise(wave, 5, 120, 520, 0.7f, -0.2f, [](float part) {
        return 0.45f + 0.3f * std::sin(circle * part * 2) + 0.2f * std::sin(circle * part * 5 + 1);
    });
    AddNoise(wave, 6, 700, 1800, 0.16f, 0.3f,
             [](float part) { return std::pow(0.5f + 0.5f * std::sin(circle * part * 2 - 0.4f), 2.f); });
    return wave;
}

Recording HearSea() {
    Recording wave(16, true);
    AddNoise(wave, 7, 60, 380, 0.7f, 0, [](float part) { return 0.5f + 0.4f * std::sin(circle * part * 2); });
    // The phase of 0.8 puts the hiss ahead of the rumble: with 8 seconds to a wave, it peaks about
    // one second earlier.
    AddNoise(wave, 8, 400, 5200, 0.4f, 0.1f,
             [](float part) { return std::pow(0.5f + 0.5f * std::sin(circle * part * 2 + 0.8f), 3.f); });
    return wave;
}

Recording HearBirds() {
    Recording wave(20, true);
    Dice dice(12);
    for (int bird = 0; bird < 5; ++bird) { // each has a different song
        const float pitch = dice.Roll(2100, 4300), pan = dice.Roll(-0.8f, 0.8f), volume = dice.Roll(0.05f, 0.14f);
        // Gives 2, 3, 4, 5 and 2 tones. There are four steps, so the remainders below lead a fifth
        // tone back to the first step.
        const int tones = 2 + bird % 4;
        const float steps[] = {dice.Roll(0.8f, 1.25f), dice.Roll(0.8f, 1.25f), dice.Roll(0.8f, 1.25f), 1};
        for (int song = 0; song < 4; ++song) {
            double at = dice.Roll(0, 19);
            for (int repeat = 0; repeat < 1 + song % 2; ++repeat)
                for (int tone = 0; tone < tones; ++tone) {
                    // Each tone glides to the pitch at which the next one begins, which ties the
                    // song together.
                    wave.Add(Glide(pitch * steps[tone % 4], pitch * steps[(tone + 1) % 4],
                                   0.09f + 0.03f * static_cast<float>(bird % 3), bird == 2 ? 0.03f : 0),
                             at, volume, pan);
                    // This distance exceeds the length of the bird's tones, so they don't overlap:
                    // bird 2 has tones of 0.15 s every 0.17 s.
                    at += 0.13 + 0.02 * bird;
                }
        }
    }
    // Comes last, since the hall affects what the recording already contains.
    wave.AddHall(0.25f, 0.8f);
    return wave;
}

Recording HearCrickets() {
    Recording wave(8, true);
    Dice dice(22);
    for (int cricket = 0; cricket < 4; ++cricket) {
        const float pitch = dice.Roll(3600, 4700), pan = dice.Roll(-0.8f, 0.8f), volume = dice.Roll(0.05f, 0.12f);
        // 6, 8, 10 and 12 songs are spread evenly over the same 8 seconds: the first cricket sings
        // every 1.33 s, the last every 0.67 s. They drift against each other and yet fit the loop.
        const int songs = 6 + cricket * 2;
        for (int song = 0; song < songs; ++song)
            for (int pulse = 0; pulse < 4; ++pulse)
                wave.Add(Glide(pitch, pitch * 1.01f, 0.028f), 8. * (song + 0.17 * cricket) / songs + 0.045 * pulse,
                         volume, pan);
    }
    return wave;
}

Recording HearBrook() {
    Recording wave(9, true);
    AddNoise(wave, 31, 500, 2600, 0.22f, 0, [](float part) { return 0.85f + 0.15f * std::sin(circle * part * 4); });
    Dice dice(32);
    // About 37 bubbles a second, enough for them to overlap and merge into a babble.
    for (int i = 0; i < 330; ++i) {
        const float pitch = dice.Roll(420, 1500);
        wave.Add(Glide(pitch, pitch * dice.Roll(1.2f, 1.8f), dice.Roll(0.02f, 0.07f)), dice.Roll(0, 9),
                 dice.Roll(0.02f, 0.12f), dice.Roll(-0.7f, 0.7f));
    }
    return wave;
}

Recording HearDrips() {
    Recording wave(15, true);
    Dice dice(41);
    for (int i = 0; i < 11; ++i) {
        const float pitch = dice.Roll(850, 1900), pan = dice.Roll(-0.8f, 0.8f), at = dice.Roll(0, 15);
        wave.Add(Glide(pitch, pitch * 1.7f, 0.05f), at, 0.4f, pan);
        // A lower and fainter tone sets in as the first one ends, 0.05 s later.
        wave.Add(Glide(pitch * 0.6f, pitch * 0.8f, 0.08f), at + 0.05f, 0.2f, pan);
    }
    wave.AddHall(0.9f, 1);
    // Added after the hall, so this noise stays dry.
    AddNoise(wave, 42, 50, 160, 0.2f, 0, [](float) { return 1.f; });
    return wave;
}

Recording HearLeaves() {
    Recording wave(12, true);
    // The 0.25 keeps some rustling between the gusts.
    AddNoise(wave, 51, 2200, 8000, 0.3f, -0.3f,
             [](float part) { return 0.25f + 0.75f * std::pow(0.5f + 0.5f * std::sin(circle * part * 2), 3.f); });
    AddNoise(wave, 52, 1500, 6000, 0.25f, 0.4f,
             [](float part) { return 0.25f + 0.75f * std::pow(0.5f + 0.5f * std::sin(circle * part * 3 + 2), 3.f); });
    return wave;
}

Recording HearFire() {
    Recording wave(8, true);
    AddNoise(wave, 61, 70, 380, 0.4f, 0, [](float part) { return 0.8f + 0.2f * std::sin(circle * part * 9); });
    Dice dice(62);
    // The cube makes many crackles faint and a few loud: a roll of 0.5 gives a volume of 0.04, a
    // roll of 0.9 gives 0.22.
    for (int i = 0; i < 90; ++i)
        wave.Add(PlayNote("clap", 440, 0.1f), dice.Roll(0, 8), std::pow(dice.Roll(), 3.f) * 0.3f,
                 dice.Roll(-0.4f, 0.4f));
    return wave;
}

Recording HearMill() { // passing sails and creaking wood
    Recording wave(8, true);
    // Four swells in 8 seconds, each strongest 0.5 s into its 2 seconds. The notes below repeat
    // every 2 seconds to match.
    AddNoise(wave, 71, 160, 800, 0.4f, 0,
             [](float part) { return std::pow(0.5f + 0.5f * std::sin(circle * part * 4), 3.f); });
    for (int i = 0; i < 4; ++i) {
        wave.Add(PlayNote("marimba", 98, 0.3f), 2 * i + 0.4, 0.3f, 0.1f);
        wave.Add(Glide(240, 310, 0.35f, 0.05f), 2 * i + 1.1, 0.05f, -0.1f);
    }
    return wave;
}

Recording HearCrystal() {
    Recording wave(12, true);
    // These tones last exactly as long as the loop. Rounding a pitch to a twelfth of a hertz gives
    // it a whole number of waves in 12 s: 987.77 becomes 987.75, which is 11853 waves. Otherwise
    // the wave would break at the seam and click. The beats are whole numbers for the same reason.
    for (const auto& [pitch, beats] : {std::pair(659.25f, 2), {987.77f, 3}, {1318.5f, 5}, {1479.98f, 4}})
        wave.Add(MakeSound(12,
                           [pitch = std::round(pitch * 12) / 12, beats = static_cast<float>(beats)](float time) {
                               return std::sin(circle * pitch * time) *
                                      (0.5f + 0.5f * std::sin(circle * beats * time / 12));
                           }),
                 0, 0.1f, beats % 2 ? -0.4f : 0.4f);
    wave.AddHall(0.5f, 1);
    return wave;
}

Recording HearMoonbells() { // each flower rings when a breath of wind reaches it
    Recording wave(18, true);
    Dice dice(81);
    // A breath just before 17 s can have notes that ring past 18 s; the loop continues them at its
    // start.
    for (double breath = 0.5; breath < 17; breath += dice.Roll(2.2f, 3.6f))
        for (const float pitch : {1174.66f, 1479.98f, 1760.f, 2349.32f}) // D, F sharp, A, D
            wave.Add(PlayNote("bell", pitch, 0.5f), breath + dice.Roll(0, 1.1f), dice.Roll(0.04f, 0.2f),
                     dice.Roll(-0.6f, 0.6f));
    wave.AddHall(0.6f, 1);
    return wave;
}

// A shoe on gravel or paving: the heel, then the toe.
Recording HearStep() {
    Recording wave(0.2);
    Dice dice(120);
    LowPass top(2200), soft(2200), bottom(160);
    wave.Add(MakeSound(0.19,
                       [&](float time) {
                           // The heel is loudest at 0 and has nearly faded when the toe peaks at
                           // 0.06 s.
                           const float noise = soft(top(dice.Roll(-1, 1))), heel = std::exp(-time * 60),
                                       toe = 0.6f * std::exp(-std::abs(time - 0.06f) * 60);
                           // The last factor reaches 1 after 2.5 ms; this short rise prevents a
                           // click.
                           return (noise - bottom(noise)) * (heel + toe) * std::min(time * 400, 1.f);
                       }),
             0, 1, 0);
    return wave;
}

// The loops are much quieter than the music, which plays at the same time.
constexpr NatureSound natureSounds[] = {
    {game::SoundConstant::AMB_FOOT_PC_SOIL_01, "step", 0.35f, &HearStep}, // on all kinds of ground
    {game::SoundConstant::AMB_WATER, "lake", 0.31f, &HearLake},
    {game::SoundConstant::AMB_WIND, "wind", 0.27f, &HearWind},
    {game::SoundConstant::AMB_SEA, "sea", 0.31f, &HearSea},
    {8111, "birds", 0.31f, &HearBirds},
    {8106, "crickets", 0.23f, &HearCrickets},
    {8104, "brook", 0.31f, &HearBrook},
    {8105, "drips", 0.28f, &HearDrips},
    {8107, "leaves", 0.25f, &HearLeaves},
    {8108, "fire", 0.35f, &HearFire},
    {8109, "mill", 0.35f, &HearMill},
    {8110, "crystal", 0.28f, &HearCrystal},
    {8112, "moonbells", 0.31f, &HearMoonbells},
};

} // namespace

// The table exists as long as the program, so callers may keep the span.
std::span<const NatureSound> GetNatureSounds() { return natureSounds; }

} // namespace world
