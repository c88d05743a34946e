#pragma once

#include "world/tools/Dice.h"

#include <cstdint>
#include <functional>
#include <numbers>
#include <vector>

namespace world {

constexpr int waveRate = 24000; // sample rate in Hz; sufficient for warm sounds
constexpr float circle = 2 * std::numbers::pi_v<float>;

// A stereo sound. In a loop, sounds that extend beyond its end continue at its start.
class Recording {
public:
    explicit Recording(double seconds, bool loops = false)
        : _loops(loops), _left(static_cast<std::size_t>(seconds * waveRate)), _right(_left.size()) {}

    bool Loops() const { return _loops; }
    double GetLength() const { return static_cast<double>(_left.size()) / waveRate; }
    void Add(const std::vector<float>& sound, double start, float volume, float pan); // `pan`: -1 is left
    void AddHall(float amount, float size);                                           // reverb; both from 0 to 1
    // Sets the loudness as heard, in LUFS: of a loop its mean, of other sounds their loudest fifth of a second.
    void SetLoudness(float loudness);
    void DropSilence(); // at the end
    std::vector<std::uint8_t> ToOgg(bool stereo) const;

private:
    float GetLoudness() const;

    bool _loops;
    std::vector<float> _left, _right;
};

// Filters a sound, sample by sample. `frequency` is the cutoff in hertz.
class LowPass {
public:
    explicit LowPass(float frequency) { Set(frequency); }
    void Set(float frequency);
    float operator()(float value) { return _value += (value - _value) * _part; }

private:
    float _part = 1, _value = 0;
};

std::vector<float> MakeSound(double seconds, const std::function<float(float time)>& formula);

} // namespace world
