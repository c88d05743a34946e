#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <memory>
#include <span>
#include <stop_token>
#include <vector>

namespace engine {

class DecodingBudget;

// A fully decoded sound. Must not be modified while a source uses it.
class AudioClip final : public Asset {
public:
    // Supports WAV and Ogg with one or two channels. Thread-safe. Throws AssetError, also when it is cancelled.
    static std::shared_ptr<AudioClip> Load(std::span<const std::uint8_t> bytes, DecodingBudget& budget,
                                           const std::stop_token& stop = {});

    std::int32_t channels = 1;
    std::int32_t frequency = 48000;
    std::vector<float> samples; // interleaved

    std::int64_t GetFrameCount() const { return static_cast<std::int64_t>(samples.size()) / channels; }
    double GetLength() const { return static_cast<double>(GetFrameCount()) / frequency; } // seconds
};

} // namespace engine
