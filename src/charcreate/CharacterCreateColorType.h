#pragma once

namespace game {

// The editable colours. Those of each hair layer are adjacent.
enum class CharacterCreateColorType {
    HairColor = 0,
    HairSubColor = 1,
    HairShadeAddColor = 2,
    FrontHairColor = 3,
    FrontHairSubColor = 4,
    FrontHairShadeAddColor = 5,
    BackHairColor = 6,
    BackHairSubColor = 7,
    BackHairShadeAddColor = 8,
    AddHairColor = 9,
    AddHairSubColor = 10,
    AddHairShadeAddColor = 11,
    LeftEyeColor = 12,
    RightEyeColor = 13,
    EyebrowColor = 14,
    SkinColor = 15,
    Max = 16,
};

} // namespace game
