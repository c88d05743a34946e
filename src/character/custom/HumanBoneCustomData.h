#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// Bone scales for the lowest and highest values of the sliders for age, height and weight. There is one file for each
// gender. A bone has the same index in all tables.
class HumanBoneCustomData {
public:
    static constexpr std::int32_t Signature = 0x73756362; // "bcus"
    static constexpr std::int32_t Version = 1;

    // These functions replace the tables. If the file is invalid or incomplete, they return false and leave the tables
    // empty.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Unload() { *this = {}; }

    using Scales = std::vector<engine::Vector3>;
    std::vector<std::string> boneNameTable;
    Scales youngScales, adultScales;
    // Scales for the middle, lowest and highest age.
    Scales middleSmallScales, middleTallScales, middleThinScales, middleFatScales;
    Scales youngSmallScales, youngTallScales, youngThinScales, youngFatScales;
    Scales adultSmallScales, adultTallScales, adultThinScales, adultFatScales;
};

} // namespace game
