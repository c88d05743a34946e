/*
 * Converts between the cells of a room, world positions and the compact numbers used in messages
 * and files, and answers questions about shapes, scores and portals. All functions are pure and
 * most take the room size as an argument, so callers must pass the same room to both directions of
 * a conversion. Shapes store their highest cell offset, not their size: an object that is 2 cells
 * wide has a maxPos of 1.
 */
#include "data/rules/housing/HousingUtility.h"

#include "data/master/housing/MasterHousingObjectData.h"

#include <cmath>
#include <utility>

namespace game {
namespace {

constexpr float halfCell = HousingUtility::GRID_DISTANCE / 2;

} // namespace

// Any grade other than Large and Medium becomes S.
HousingRoomSizeFlag HousingUtility::HousingRoomGradeToSizeFlag(HousingRoomGrade grade) {
    return grade == HousingRoomGrade::Large    ? HousingRoomSizeFlag::L
           : grade == HousingRoomGrade::Medium ? HousingRoomSizeFlag::M
                                               : HousingRoomSizeFlag::S;
}
HousingRoomGrade HousingUtility::HousingRoomSizeFlagToGrade(HousingRoomSizeFlag size) {
    return size == HousingRoomSizeFlag::L   ? HousingRoomGrade::Large
           : size == HousingRoomSizeFlag::M ? HousingRoomGrade::Medium
                                            : HousingRoomGrade::Small;
}

engine::Vector3 HousingUtility::CalcPlace(const HousingGridPosition& cell, const HousingGridPosition& room) {
    const auto place = [](std::int32_t at, std::int32_t count) {
        // Centres the row of cells on the origin: with 4 cells, cell 0 is at 0 + 0.3 - 1.2 = -0.9
        // and cell 3 at 1.8 + 0.3 - 1.2 = 0.9.
        return static_cast<float>(at) * GRID_DISTANCE + halfCell - static_cast<float>(count) * halfCell;
    };
    return {place(cell.X, room.X), static_cast<float>(cell.Y) * GRID_DISTANCE, place(cell.Z, room.Z)};
}

engine::Vector3 HousingUtility::CalcShapeOffsetPosition(const HousingObjectShapeData& shape) {
    return {static_cast<float>(shape.maxPosX) * halfCell, 0, static_cast<float>(shape.maxPosZ) * halfCell};
}

// The steps are along the object's own axes, so they turn with it: 10 steps along Z at one quarter
// turn become 0.1 along +X.
engine::Vector3 HousingUtility::CalcBlockAdjustPosition(const HousingGridPosition& steps, std::int32_t rotY) {
    return CalcRotation(rotY) *
           (engine::Vector3{static_cast<float>(steps.X), static_cast<float>(steps.Y), static_cast<float>(steps.Z)} *
            BLOCK_ADJUST_POW);
}

engine::Vector3 HousingUtility::RoundBlockPosition(engine::Vector3 position) {
    // The 100 is the inverse of BLOCK_ADJUST_POW and must change with it. 0.1234 becomes 12.34,
    // then 12, then 0.12.
    const auto round = [](float value) { return std::round(value / BLOCK_ADJUST_POW) / 100; };
    return {round(position.x), round(position.y), round(position.z)};
}

HousingObjectShapeData HousingUtility::RotationShape(const HousingObjectShapeData& shape, std::int32_t rotY) {
    HousingObjectShapeData turned = shape;
    // Half turns leave the footprint as it is; odd quarter turns exchange width and depth. This
    // also works for negative rotations.
    if (rotY & 1)
        std::swap(turned.maxPosX, turned.maxPosZ);
    return turned;
}

// The cell is the lowest corner of the object, and the shape must already be turned. In a room 10
// cells wide, a shape with maxPosX 1 fits at X = 8 (8 + 1 < 10) but not at 9.
bool HousingUtility::IsInGrid(const HousingGridPosition& cell, const HousingObjectShapeData& shape,
                              const HousingGridPosition& room) {
    return cell.X >= 0 && cell.Y >= 0 && cell.Z >= 0 && cell.X + shape.maxPosX < room.X &&
           cell.Y + shape.maxPosY < room.Y && cell.Z + shape.maxPosZ < room.Z;
}

std::int32_t HousingUtility::CalcScore(const HousingObjectData& object) {
    constexpr std::int32_t block = 5, furniture = 60, npc = 50;
    return object.point + (object.category == HousingObjectCategory::Block       ? block
                           : object.category == HousingObjectCategory::Furniture ? furniture
                           : object.category == HousingObjectCategory::Npc       ? npc
                                                                                 : 0);
}

HousingGridPosition HousingUtility::ObjPosNumberToGridPosition(std::int32_t number, const HousingGridPosition& room) {
    // Reverses GridPositionToObjPosNumber. In a room of 10 by 5 by 10 cells, 123 gives z = 123 /
    // 10 / 5 = 2 and rest = 23, hence the cell {3, 2, 2}. A number that is too large gives a Z
    // outside the room, which IsInGrid rejects.
    const std::int32_t z = number / room.X / room.Y, rest = number - room.Y * room.X * z;
    return {rest % room.X, rest / room.X, z};
}

std::int32_t HousingUtility::GridPositionToGimmickId(const HousingGridPosition& cell) {
    // Adding 1 keeps the ID of cell {0, 0, 0} different from 0. Coordinates up to 254 stay
    // distinct; 255 would wrap to 0.
    const auto byte = [](std::int32_t at) { return (at + 1) & 0xFF; };
    return byte(cell.X) | byte(cell.Y) << 8 | byte(cell.Z) << 16;
}

std::array<std::uint8_t, 3> HousingUtility::AdjustValueBlockToPacket(const HousingGridPosition& steps) {
    // Holds -128 to 127 steps: -10 is sent as 118. Values beyond that wrap around.
    const auto byte = [](std::int32_t value) { return static_cast<std::uint8_t>(value + ADJUST_VALUE_BASE); };
    return {byte(steps.X), byte(steps.Y), byte(steps.Z)};
}

HousingGridPosition HousingUtility::AdjustValuePacketToBlock(std::span<const std::uint8_t> bytes) {
    if (bytes.size() < 3)
        return {};
    return {bytes[0] - ADJUST_VALUE_BASE, bytes[1] - ADJUST_VALUE_BASE, bytes[2] - ADJUST_VALUE_BASE};
}

HousingGridPosition HousingUtility::GetDefaultPortalPlace(std::int32_t portalId, const HousingObjectShapeData& shape,
                                                          const HousingGridPosition& room) {
    // Takes the unturned shape: its depth points away from the wall on every side. With maxPosX 1
    // and maxPosZ 0 in a room of 10 by 10, the east portal starts at {9, 0, 4} and covers Z 4 and
    // 5.
    const std::int32_t half = (shape.maxPosX + 1) / 2, depth = shape.maxPosZ + 1;
    switch (portalId) {
        case WARP_POINT_EAST_OBJECT_ID:
            return {room.X - depth, 0, room.Z / 2 - half};
        case WARP_POINT_WEST_OBJECT_ID:
            return {0, 0, room.Z / 2 - half};
        case WARP_POINT_SOUTH_OBJECT_ID:
            return {room.X / 2 - half, 0, 0};
        default:
            return {room.X / 2 - half, 0, room.Z - depth};
    }
}

std::uint8_t HousingUtility::GetPortalRotation(std::int32_t portalId) {
    constexpr std::uint8_t rotations[] = {1, 3, 2, 0};
    // The ID is used as an index, so it must satisfy IsWarpPointObject. The order is east, west,
    // south, north.
    return rotations[portalId - WARP_POINT_EAST_OBJECT_ID];
}

} // namespace game
