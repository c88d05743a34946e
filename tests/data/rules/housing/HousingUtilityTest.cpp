/*
 * Checks how a housing object's cell turns into a place in the room and how cells survive being
 * packed into numbers. One test adds the centre offset of the turned shape to the cell's place and
 * tries the room's limits; the other converts there and back.
 */
#include "data/rules/housing/HousingUtility.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(HousingGrid, PlacesObjectsAtTheirCells) {
    const HousingGridPosition room(HousingRoomSizeFlag::M);
    const auto getPlace = [&](const HousingGridPosition& cell, const HousingObjectShapeData& shape, int turn) {
        return HousingUtility::CalcPlace(cell, room) +
               HousingUtility::CalcShapeOffsetPosition(HousingUtility::RotationShape(shape, turn));
    };
    const HousingObjectShapeData bed(2, 1, 4);
    // A cell measures 0.6. One turn makes the 2 by 4 bed 4 by 2, so from z cell 28 its centre is
    // at -9 + 28 * 0.6 + 0.6 = 8.4.
    const engine::Vector3 corner = getPlace({0, 0, 0}, bed, 0), turned = getPlace({38, 3, 29 - 1}, bed, 1);
    EXPECT_NEAR(corner.x, -12 + 0.6f, 1e-4f);
    EXPECT_NEAR(corner.z, -9 + 1.2f, 1e-4f);
    EXPECT_NEAR(turned.y, 1.8f, 1e-4f);
    EXPECT_NEAR(turned.z, 9 - 0.6f, 1e-4f);
    // From z cell 26 the bed fills cells 26 to 29, the last of the 30; from 27 it would need one
    // more.
    EXPECT_TRUE(HousingUtility::IsInGrid({38, 0, 26}, bed, room));
    EXPECT_FALSE(HousingUtility::IsInGrid({38, 0, 27}, bed, room));
    EXPECT_FALSE(HousingUtility::IsInGrid({-1, 0, 0}, bed, room));
}

TEST(HousingGrid, ConvertsCellsToNumbersAndBack) {
    for (const HousingRoomSizeFlag size : {HousingRoomSizeFlag::S, HousingRoomSizeFlag::M, HousingRoomSizeFlag::L}) {
        const HousingGridPosition room(size);
        for (const HousingGridPosition& cell :
             {HousingGridPosition{0, 0, 0}, {3, 7, 11}, room - HousingGridPosition(1, 1, 1)})
            EXPECT_EQ(HousingUtility::ObjPosNumberToGridPosition(HousingUtility::GridPositionToObjPosNumber(cell, room),
                                                                 room),
                      cell);
    }
    EXPECT_EQ(HousingUtility::AdjustValuePacketToBlock(HousingUtility::AdjustValueBlockToPacket({-30, 0, 12})),
              HousingGridPosition(-30, 0, 12));
    EXPECT_EQ(HousingUtility::AdjustValuePacketToBlock({}), HousingGridPosition(0, 0, 0));
}

} // namespace
} // namespace game
