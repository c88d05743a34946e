#pragma once

namespace game {

// The colour of an equipment slot for cores.
enum class ItemSlotType {
    All = -1, // only used by filters
    Random = 0,
    Red = 1,
    Blue = 2,
    Yellow = 3,
    Green = 4,
    White = 5,
};

// The kind of tool that opens a slot.
enum class ItemSlotExpandToolType {
    Basic = 1,
    Extension = 2,
};

} // namespace game
