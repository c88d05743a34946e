#pragma once

#include "data/master/HousingObjectShapeData.h"

#include <cstdint>
#include <string>

namespace game {

struct HousingObjectData;
struct ItemData;

// The grid plane that is edited. It is named after its normal, along which it can be moved: Y is horizontal.
enum class HousingEditGridType { Y = 0, Z = 1, X = 2 };

// The effect of taps and drags on cells.
enum class EditLocateMode { Default = 0, ContinuousLocate = 1, ContinuousDelete = 2 };

// Whether the block fits at the cursor, or is an existing one that is selected.
enum class CursorState { Locatable = 0, Unlocatable = 1, Select = 2 };

// The player's stock of one type of object.
struct HousingBlockItemData {
    std::int32_t stack = 0; // owned, but not placed in this room
    const ItemData* masterItemData = nullptr;
    const HousingObjectData* objData = nullptr;
};

// An object in the room, as it is saved and as it is restored by undo.
struct HousingEditObjectData {
    bool operator==(const HousingEditObjectData&) const = default;

    std::int32_t objId = 0;
    HousingGridPosition gridPos;
    std::int32_t rotY = 0; // in quarter turns
    HousingGridPosition adjust = {};
    bool enableFallOff = false;
};

// Editable properties of the room itself.
struct HousingEditRoomSettings {
    bool operator==(const HousingEditRoomSettings&) const = default;

    std::string roomName;
    HousingRoomSizeFlag roomSize = HousingRoomSizeFlag::S;
    HousingRoomId roomId;
};

} // namespace game
