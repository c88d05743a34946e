/*
 * Holds two fixed palettes and picks one by the kind of colour.
 */
#include "charcreate/CharacterCreateConstant.h"

namespace game {

namespace {

using Byte = engine::Color32;

// The gloss in the last component never falls along the list, going from 7 to 255.
constexpr CharacterCreatePalette SkinColors{
    Byte(254, 254, 254, 7),   Byte(254, 254, 254, 7),   Byte(255, 234, 211, 7),
    Byte(252, 217, 194, 50),  Byte(249, 199, 164, 50),  Byte(243, 187, 149, 140),
    Byte(209, 162, 130, 152), Byte(192, 156, 132, 160), Byte(192, 150, 121, 255)};
constexpr CharacterCreatePalette OtherColors{Byte(72, 72, 72, 0),   Byte(248, 186, 69, 0),  Byte(103, 50, 0, 0),
                                             Byte(57, 113, 229, 0), Byte(250, 106, 159, 0), Byte(137, 127, 109, 0),
                                             Byte(21, 166, 46, 0),  Byte(145, 23, 207, 0),  Byte(194, 0, 0, 0)};

} // namespace

// Eyes, eyebrows and hair all share OtherColors, whose gloss is 0. The reference is to a constant,
// so copy the palette to change an entry.
const CharacterCreatePalette& GetPalette(CharacterCreateColorType color) {
    return color == CharacterCreateColorType::SkinColor ? SkinColors : OtherColors;
}

} // namespace game
