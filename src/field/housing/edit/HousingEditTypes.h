#pragma once

#include "data/master/HousingObjectShapeData.h"
#include "field/housing/HousingRoom.h"

#include <cstdint>
#include <string>

namespace game {

struct HousingObjectData;
struct ItemData;

// The plane of cells that is worked on. It is named for the axis across it, along which it can be moved: Y lies flat.
enum class HousingEditGridType { Y = 0, Z = 1, X = 2 };

// What taps and drags on the cells do.
enum class EditLocateMode { Default = 0, ContinuousLocate = 1, ContinuousDelete = 2 };

// Whether something fits where the cursor is, or stands there already.
enum class CursorState { Locatable = 0, Unlocatable = 1, Select = 2 };

// What the player has of one kind to furnish with.
struct HousingBlockItemData {
    std::int32_t stack = 0; // how many the player has that aren't in the room
    const ItemData* masterItemData = nullptr;
    const HousingObjectData* objData = nullptr;
};

// Something in the room, as it is saved and as it comes back when its removal is undone.
struct HousingEditObjectData {
    bool operator==(const HousingEditObjectData&) const = default;

    std::int32_t objId = 0;
    HousingGridPosition gridPos;
    std::int32_t rotY = 0; // in quarters
    HousingGridPosition adjust = {};
    bool enableFallOff = false;
};

// What can be changed about the room itself.
struct HousingEditRoomSettings {
    bool operator==(const HousingEditRoomSettings&) const = default;

    std::string roomName;
    HousingRoomSizeFlag roomSize = HousingRoomSizeFlag::S;
    HousingRoomId roomId;
};

} // namespace game
