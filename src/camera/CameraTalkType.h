#pragma once

namespace game {

// Framing of a character.
enum class CameraTalkType {
    Center = 0,
    Right = 1, // in landscape, the character is right of the centre
    FishingWait = 2,
    FishingFight = 3,
    FishingExtraLarge = 4, // with an extra-large catch
    FishingLarge = 5,
    FishingMiddle = 6,
    FishingSmall = 7,
    FishingTreasure = 8,
};

} // namespace game
