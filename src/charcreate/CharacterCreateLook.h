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
    NoseShape1 = 13, // to 4
    EyebrowShape1 = 17,
    HairAdjust1 = 21, // to 4, and then those of the other hairs by CharacterCreateHairMode
    Max = 37,
};

// Of those that come in rows, such as the third nose shape.
constexpr CharacterCreateShape operator+(CharacterCreateShape first, std::int32_t index) {
    return static_cast<CharacterCreateShape>(static_cast<std::int32_t>(first) + index);
}
constexpr CharacterCreateShape GetHairAdjustShape(CharacterCreateHairMode hair, std::int32_t index) {
    return CharacterCreateShape::HairAdjust1 + (4 * static_cast<std::int32_t>(hair) + index);
}

// The colour of one hair that another hair has as `type`.
constexpr CharacterCreateColorType GetHairColorType(CharacterCreateHairMode hair, CharacterCreateColorType type) {
    return static_cast<CharacterCreateColorType>(3 * static_cast<std::int32_t>(hair) +
                                                 static_cast<std::int32_t>(type) % 3);
}

// What a slider of the shape goes from and to.
struct CharacterCreateRange {
    float min, max;
};
CharacterCreateRange GetRange(CharacterCreateShape shape);
// The same for hue, saturation, value and gloss.
CharacterCreateRange GetRange(CharacterCreateColorType color, std::int32_t axis);

// Where a look keeps them.
engine::Color32& GetLookColor(HumanAvatarData& look, CharacterCreateColorType color);
std::int8_t& GetLookShape(HumanAvatarData& look, CharacterCreateShape shape);
std::int32_t& GetLookHair(HumanAvatarData& look, CharacterCreateHairMode hair);
engine::Color32 GetLookColor(const HumanAvatarData& look, CharacterCreateColorType color);
std::int8_t GetLookShape(const HumanAvatarData& look, CharacterCreateShape shape);
std::int32_t GetLookHair(const HumanAvatarData& look, CharacterCreateHairMode hair);

} // namespace game
