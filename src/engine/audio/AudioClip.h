#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

// A fully decoded sound. Must not be modified while a source uses it.
class AudioClip final : public Asset {
public:
    // Supports WAV and Ogg. Throws AssetError.
    static std::shared_ptr<AudioClip> Load(std::span<const std::uint8_t> bytes);

    std::int32_t channels = 1;
    std::int32_t frequency = 48000;
    std::vector<float> samples; // interleaved

    std::int64_t GetFrameCount() const { return static_cast<std::int64_t>(samples.size()) / channels; }
    double GetLength() const { return static_cast<double>(GetFrameCount()) / frequency; } // seconds
};

} // namespace engine
