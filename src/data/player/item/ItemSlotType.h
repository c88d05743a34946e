#pragma once

namespace game {

// The colour of a slot that equipment has for cores.
enum class ItemSlotType {
    All = -1, // only to filter by
    Random = 0,
    Red = 1,
    Blue = 2,
    Yellow = 3,
    Green = 4,
    White = 5,
};

// What opens a slot.
enum class ItemSlotExpandToolType {
    Basic = 1,
    Extension = 2,
};

} // namespace game
