#pragma once

#include "charcreate/CharacterCreateColorType.h"
#include "charcreate/CharacterCreateModes.h"
#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

class HumanAvatarData;

constexpr CharacterCreateHairMode CharacterCreateHairs[] = {
    CharacterCreateHairMode::Hair, CharacterCreateHairMode::FrontHair, CharacterCreateHairMode::BackHair,
    CharacterCreateHairMode::AddHair};

// The shapes that the player can change, each by a slider.
enum class CharacterCreateShape {
    Age = 0,
    Weight,
    Height,
    BreastSize,
    MuscleMass,
    NoseSize,
    NosePosition,
    MouthWidthSize,
    MouthPosition,
    EyeHeightSize,
    EyeWidthSize,
    EyeDistance,
    EyeHeight,
    NoseShape1 = 13, // up to NoseShape4
    EyebrowShape1 = 17,
    HairAdjust1 = 21, // up to 4, and then 4 for each of the other hairs in CharacterCreateHairMode
    Max = 37,
};

// For shapes with numbers: NoseShape1 + 2 is the third nose shape.
constexpr CharacterCreateShape operator+(CharacterCreateShape first, std::int32_t index) {
    return static_cast<CharacterCreateShape>(static_cast<std::int32_t>(first) + index);
}
constexpr CharacterCreateShape GetHairAdjustShape(CharacterCreateHairMode hair, std::int32_t index) {
    return CharacterCreateShape::HairAdjust1 + (4 * static_cast<std::int32_t>(hair) + index);
}

// The colour of `hair` that corresponds to the colour `type` of any hair.
constexpr CharacterCreateColorType GetHairColorType(CharacterCreateHairMode hair, CharacterCreateColorType type) {
    return static_cast<CharacterCreateColorType>(3 * static_cast<std::int32_t>(hair) +
                                                 static_cast<std::int32_t>(type) % 3);
}

// What a slider of the shape goes from and to.
struct CharacterCreateRange {
    float min, max;
};
CharacterCreateRange GetRange(CharacterCreateShape shape);
// `axis` is hue, saturation, value or gloss.
CharacterCreateRange GetRange(CharacterCreateColorType color, std::int32_t axis);

// The field of a look for a colour, a shape or a hair.
engine::Color32& GetLookColor(HumanAvatarData& look, CharacterCreateColorType color);
std::int8_t& GetLookShape(HumanAvatarData& look, CharacterCreateShape shape);
std::int32_t& GetLookHair(HumanAvatarData& look, CharacterCreateHairMode hair);
engine::Color32 GetLookColor(const HumanAvatarData& look, CharacterCreateColorType color);
std::int8_t GetLookShape(const HumanAvatarData& look, CharacterCreateShape shape);
std::int32_t GetLookHair(const HumanAvatarData& look, CharacterCreateHairMode hair);

} // namespace game
