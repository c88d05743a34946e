#pragma once

namespace game {

// The pages of character creation.
enum class CharacterCreateMode {
    None = -1,
    Gender = 0,
    Preset = 1,
    ModeSelect = 2,
    Age = 3,
    Shape = 4,
    Face = 5,
    Hair = 6,
    Voice = 7,
    Detail = 8,
    Detail1 = 9,
    Detail2 = 10,
    NameInput = 11,
    FinalConfirm = 12,
    Max = 13,
};

// A head has either a complete hairstyle, or layers that form one together.
enum class CharacterCreateHairMode { None = -1, Hair = 0, FrontHair = 1, BackHair = 2, AddHair = 3, Max = 4 };

} // namespace game
