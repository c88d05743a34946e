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

// The values of a face that may give way to an expression. Missing bits are reserved.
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

    std::string name;            // of the expression's morph
    std::uint32_t customBit = 0; // the values that must make way for it
    std::int32_t leftEyeWeight = 100, rightEyeWeight = 100;
};

// What a face's expressions do to it.
class HumanFacialList {
public:
    // Both replace the list. They return false and leave it empty if this isn't a complete file of this kind.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Unload() { records.clear(); }
    const HumanFacialData* GetByName(std::string_view name) const; // null when there is none

    std::vector<HumanFacialData> records;
};

} // namespace game
