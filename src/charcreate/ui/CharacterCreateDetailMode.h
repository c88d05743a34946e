#pragma once

namespace game {

// The settings on the three pages of details, five on each.
enum class CharacterCreateDetailMode {
    None = -1,
    HairColor = 0,
    EyeColor = 1,
    SkinColor = 2,
    BreastSize = 3,
    MuscleMass = 4,
    HairSubColor = 5,
    HairShadeAddColor = 6,
    HairAdjust = 7,
    NoseAdjust = 8,
    NoseShape = 9,
    EyeSize = 10,
    EyePosition = 11,
    EyebrowColor = 12,
    EyebrowPosition = 13,
    MouthAdjust = 14,
    Max = 15,
};

} // namespace game
