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

// How far the age, the height and the weight of a character scale its bones, at the ends of their sliders. There is one
// for each gender. A bone has the same index in every table.
class HumanBoneCustomData {
public:
    static constexpr std::int32_t Signature = 0x73756362; // "bcus"
    static constexpr std::int32_t Version = 1;

    // Both replace the tables. They return false and leave the tables empty if this isn't a complete file of this kind.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Unload() { *this = {}; }

    using Scales = std::vector<engine::Vector3>;
    std::vector<std::string> boneNameTable;
    Scales youngScales, adultScales;
    // The scales at the middle age, at the lowest and at the highest one.
    Scales middleSmallScales, middleTallScales, middleThinScales, middleFatScales;
    Scales youngSmallScales, youngTallScales, youngThinScales, youngFatScales;
    Scales adultSmallScales, adultTallScales, adultThinScales, adultFatScales;
};

} // namespace game
