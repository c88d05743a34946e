#pragma once

#include "data/master/HousingObjectShapeData.h"
#include "engine/math/Matrix.h"

#include <array>
#include <cstdint>
#include <span>

namespace game {

struct HousingObjectData;

// The rules of rooms: limits for objects and names, the score, and coordinates. A room is a box of cubic cells around
// the world's origin, with its floor at height 0: north is +Z and east is +X. Objects are rotated in quarter turns; one
// turn takes north to east.
class HousingUtility {
public:
    static constexpr float GRID_DISTANCE = 0.6f; // edge length of a cell
    static constexpr std::int32_t ROTATE_DIVIDE = 4;
    static constexpr std::int32_t ROTATE_INITIALIZE_VALUE = 0;
    static constexpr float ROTATE_ANGLE = 90;
    static constexpr std::int32_t INVALID_HOUSING_OBJECT_ID = 0;
    // Object IDs of the portals to adjacent rooms. Warp requests use the same IDs for the portal where the player
    // enters.
    static constexpr std::int32_t WARP_POINT_EAST_OBJECT_ID = 1, WARP_POINT_WEST_OBJECT_ID = 2,
                                  WARP_POINT_SOUTH_OBJECT_ID = 3, WARP_POINT_NORTH_OBJECT_ID = 4;
    // In the entrance room, this portal leads out of the house.
    static constexpr std::int32_t ENTRANCE_PORTAL_ID = WARP_POINT_SOUTH_OBJECT_ID;
    static constexpr std::int32_t INVALID_ROOM_ID = 0;
    static constexpr float BLOCK_ADJUST_POW = 0.01f; // step size for moving objects within their cells
    static constexpr std::int32_t ADJUST_VALUE_BASE = 128;
    static constexpr engine::Vector3 GRID_WORLD_POSITION{0, 0, 0};
    static constexpr std::int32_t LOCATABLE_LIMIT_BLOCK = 2000, TYPE_LIMIT_BLOCK = 100;
    static constexpr std::int32_t LOCATABLE_LIMIT_FURNITURE = 100, TYPE_LIMIT_FURNITURE = 50;
    static constexpr std::int32_t DEFAULT_ROOM_EXTERIOR_FLOOR_ID = 10'000'001;
    static constexpr std::int32_t DEFAULT_ROOM_EXTERIOR_WALL_ID = 20'000'001;
    static constexpr std::int32_t DEFAULT_ROOM_EXTERIOR_CEILING_ID = 30'000'001;
    static constexpr std::int32_t DEFAULT_ROOM_EXTERIOR_LANDSCAPE_ID = 40'000'001;
    static constexpr std::int32_t RoomNameMaxLength = 20; // half-width characters

    static HousingRoomSizeFlag HousingRoomGradeToSizeFlag(HousingRoomGrade grade);
    static HousingRoomGrade HousingRoomSizeFlagToGrade(HousingRoomSizeFlag size);

    // Returns the bottom centre of a cell, in a room of the given number of cells.
    static engine::Vector3 CalcPlace(const HousingGridPosition& cell, const HousingGridPosition& room);
    // Returns the offset from the cell's bottom centre to that of the object.
    static engine::Vector3 CalcShapeOffsetPosition(const HousingObjectShapeData& shape);
    static engine::Vector3 CalcBlockAdjustPosition(const HousingGridPosition& steps, std::int32_t rotY);
    static engine::Vector3 RoundBlockPosition(engine::Vector3 position);
    static std::int32_t ModRotate(std::int32_t rotation) { return rotation & (ROTATE_DIVIDE - 1); }
    static float CalcAngle(std::int32_t rotY) { return static_cast<float>(ModRotate(rotY)) * ROTATE_ANGLE; }
    static engine::Quaternion CalcRotation(std::int32_t rotY) {
        return engine::Quaternion::Euler({0, CalcAngle(rotY), 0});
    }
    static HousingObjectShapeData RotationShape(const HousingObjectShapeData& shape, std::int32_t rotY);
    static bool IsInGrid(const HousingGridPosition& cell, const HousingObjectShapeData& shape,
                         const HousingGridPosition& room);
    // Returns the default cell of a portal that the owner hasn't placed: the middle of its side of the room.
    static HousingGridPosition GetDefaultPortalPlace(std::int32_t portalId, const HousingObjectShapeData& shape,
                                                     const HousingGridPosition& room);
    static std::uint8_t GetPortalRotation(std::int32_t portalId); // in quarter turns; portals face their wall
    static bool IsWarpPointObject(std::int32_t objectId) {
        return objectId >= WARP_POINT_EAST_OBJECT_ID && objectId <= WARP_POINT_NORTH_OBJECT_ID;
    }

    static std::int32_t CalcScore(const HousingObjectData& object); // the object's contribution to the room's score

    // The number of a cell in messages and files. It is only valid for the same room size.
    static std::int32_t GridPositionToObjPosNumber(const HousingGridPosition& cell, const HousingGridPosition& room) {
        return cell.X + (cell.Y + cell.Z * room.Y) * room.X;
    }
    static HousingGridPosition ObjPosNumberToGridPosition(std::int32_t number, const HousingGridPosition& room);
    // Returns the ID shared by all action points and triggers of the object in that cell.
    static std::int32_t GridPositionToGimmickId(const HousingGridPosition& cell);

    static std::array<std::uint8_t, 3> AdjustValueBlockToPacket(const HousingGridPosition& steps);
    static HousingGridPosition AdjustValuePacketToBlock(std::span<const std::uint8_t> bytes); // 0 for missing bytes
};

} // namespace game
