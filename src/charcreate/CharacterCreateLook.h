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

// Shapes that the player can adjust, each with a slider.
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
    HairAdjust1 = 21, // four for each hair type, in the order of CharacterCreateHairMode
    Max = 37,
};

// For numbered shapes: NoseShape1 + 2 is the third nose shape.
constexpr CharacterCreateShape operator+(CharacterCreateShape first, std::int32_t index) {
    return static_cast<CharacterCreateShape>(static_cast<std::int32_t>(first) + index);
}
constexpr CharacterCreateShape GetHairAdjustShape(CharacterCreateHairMode hair, std::int32_t index) {
    return CharacterCreateShape::HairAdjust1 + (4 * static_cast<std::int32_t>(hair) + index);
}

// Returns the colour of the `hair` layer that corresponds to `type`, a colour of any layer.
constexpr CharacterCreateColorType GetHairColorType(CharacterCreateHairMode hair, CharacterCreateColorType type) {
    return static_cast<CharacterCreateColorType>(3 * static_cast<std::int32_t>(hair) +
                                                 static_cast<std::int32_t>(type) % 3);
}

// The range of a shape's slider.
struct CharacterCreateRange {
    float min, max;
};
CharacterCreateRange GetRange(CharacterCreateShape shape);
// `axis` is hue, saturation, value or gloss.
CharacterCreateRange GetRange(CharacterCreateColorType color, std::int32_t axis);

// These return the field of an appearance for a colour, a shape or a hair.
engine::Color32& GetLookColor(HumanAvatarData& look, CharacterCreateColorType color);
std::int8_t& GetLookShape(HumanAvatarData& look, CharacterCreateShape shape);
std::int32_t& GetLookHair(HumanAvatarData& look, CharacterCreateHairMode hair);
engine::Color32 GetLookColor(const HumanAvatarData& look, CharacterCreateColorType color);
std::int8_t GetLookShape(const HumanAvatarData& look, CharacterCreateShape shape);
std::int32_t GetLookHair(const HumanAvatarData& look, CharacterCreateHairMode hair);

} // namespace game
