/*
 * Checks mounts, their appearances and their seats. The first test reads the oldest file layout,
 * the second looks up rows by two different keys, and the third saves seats, reloads them and then
 * changes them in place to see how bone names and the seat count react.
 */
#include "core/BuildBytes.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideCoordinateData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterRideCharacterData, ReadsTheFirstVersion) {
    MasterRideCharacterData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 1, 42})
            out.WriteInt(value);
        out.WriteCompressedUTF16("Horse");
        out.WriteCompressedUTF16("It runs.");
        for (const std::int32_t value : {1, 2, 3, 4, 5, 6, 7})
            out.WriteInt(value);
    })));
    const RideCharacterData& horse = *table.GetById(42);
    EXPECT_EQ(horse.explanation, "It runs.");
    // Version 1 has no detailed explanation and no flags, so both must come back empty.
    EXPECT_EQ(horse.detailExplanation, "");
    EXPECT_EQ(horse.itemCount, 7);
    EXPECT_FALSE(horse.HasFlag(RideCharacterFlag::RideListForceShowEnabled));
}

TEST(MasterRideOpenLookData, ListsAppearancesOfAMount) {
    MasterRideOpenLookData table;
    for (const std::int32_t ride : {7, 5, 7}) {
        RideOpenLookData& look = table.records.emplace_back();
        look.id = static_cast<std::int32_t>(table.records.size());
        look.rideMasterId = ride;
    }
    // The list is looked up by mount and GetById by the appearance's own id. Mount 7 has the
    // appearances 1 and 3, while id 2 belongs to mount 5.
    EXPECT_EQ(table.GetListById(7).size(), 2u);
    EXPECT_EQ(table.GetListById(7)[1]->id, 3);
    EXPECT_TRUE(table.GetListById(1).empty());
    EXPECT_EQ(table.GetById(2)->rideMasterId, 5);
}

TEST(RideCoordinateData, NamesTheBonesOfSeats) {
    MasterRideCoordinateData table;
    RideSeatData& seat = table.records.emplace_back().seats[0];
    seat.boneType = EquipmentBoneType::MainWeapon;
    // Index 1 is the rotation for female characters, as the check after the reload shows.
    seat.rotations[1].y = -90;
    ASSERT_TRUE(table.LoadBinary(table.SaveBinary()));
    // Loading replaces the records, so the seat is reached anew and not through the earlier
    // reference.
    RideCoordinateData& ride = table.records[0];
    EXPECT_EQ(ride.seats[0].GetBoneName(), "Weapon");
    EXPECT_EQ(ride.seats[0].GetRotation(GenderType::Female).y, -90);
    EXPECT_EQ(ride.seats[1].GetBoneName(), "");
    EXPECT_TRUE(ride.IsSingleSeat());
    // A seat's own bone name is returned as it is, whereas the first seat's name came from its
    // bone type.
    ride.seats[1].boneName = "Saddle";
    ride.seats[1].animBlendTreeId = 3;
    EXPECT_EQ(ride.seats[1].GetBoneName(), "Saddle");
    EXPECT_FALSE(ride.IsSingleSeat());
}

} // namespace
} // namespace game
