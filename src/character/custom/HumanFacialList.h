#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// Slider values of a face that an expression can override. Missing bits are reserved.
enum class HumanFacialCustomBit {
    EyebrowShape1 = 0,
    EyebrowShape2 = 1,
    EyeHeight = 2,
    EyeDistance = 3,
    EyeWidthSize = 4,
    EyeHeightSize = 5,
    NosePosition = 6,
    NoseSize = 7,
    NoseShape1 = 8,
    NoseShape2 = 9,
    NoseShape3 = 10,
    MouthPosition = 11,
    MouthWidthSize = 12,
    NpcEyebrow = 16,
    NpcEye = 17,
    NpcNose = 18,
    NpcMouth = 19,
    Max = 20,
};

struct HumanFacialData {
    bool IsAdjust(HumanFacialCustomBit bit) const { return customBit >> static_cast<int>(bit) & 1; }
    bool IsEyeBlinkEnabled() const { return leftEyeWeight + rightEyeWeight > 0; }

    std::string name;            // name of the expression's morph
    std::uint32_t customBit = 0; // HumanFacialCustomBit flags of the slider values that the expression overrides
    std::int32_t leftEyeWeight = 100, rightEyeWeight = 100;
};

// Lists the expressions of a face, and which slider values they override.
class HumanFacialList {
public:
    // These functions replace the list. If the file is invalid or incomplete, they return false and leave the list
    // empty.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Unload() { records.clear(); }
    const HumanFacialData* GetByName(std::string_view name) const; // null if not found

    std::vector<HumanFacialData> records;
};

} // namespace game
