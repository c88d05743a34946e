/*
 * Loads housing tables and checks how rows become objects, rooms and unlock lists. Object rows
 * hold optional fields chosen by flags, room rows with the same ID are merged into one room, and
 * unlock rows are also indexed by category. The lookups return pointers to entries held by the
 * table, or null when no entry fits.
 */
#include "core/BuildBytes.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/housing/MasterHousingRoomData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterHousingObjectData, ReadsFieldsSelectedByFlags) {
    MasterHousingObjectData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 2, 2})
            out.WriteInt(value);
        for (const std::int32_t id : {42, 43}) {
            out.WriteInt(id);
            out.WriteInt(500);
            out.WriteByte(2);
            out.WriteCompressedUTF8("chair");
            // The size is 2 by 1 by 3, which gives six cells. The flags 2 and 8 decide which
            // optional fields follow, and a wrong choice would misread the next row.
            for (const std::uint8_t value : {1, 2, 1, 3, 2 | 8}) // collider type, size (x, y, z) and flags
                out.WriteByte(value);
            out.WriteInt(77);
            for (const std::uint8_t limit : {10, 20, 30})
                out.WriteByte(limit);
            out.WriteInt(id + 100);
        }
    })));
    // The second row is checked because it is read correctly only if the first one was consumed in
    // full.
    const HousingObjectData& chair = *table.GetById(43);
    EXPECT_EQ(chair.adjustLimitZ, 30);
    EXPECT_EQ(chair.triggerId, 143);
    // The flags select no gimmick, so its ID stays 0.
    EXPECT_EQ(chair.gimmickId, 0);
    const std::vector<HousingGridPosition> cells = chair.shapeData.GetArrayGridPos();
    ASSERT_EQ(cells.size(), 6u);
    EXPECT_EQ(cells[1], (HousingGridPosition{0, 0, 1}));
    // Cells run along z first, then x: index 5 = 1 * 3 + 2, so x is 1 and z is 2.
    EXPECT_EQ(cells[5], (HousingGridPosition{1, 0, 2}));
}

TEST(MasterHousingRoomData, GroupsModelsByRoom) {
    MasterHousingRoomData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 3})
            out.WriteInt(value);
        const auto add = [&](std::int32_t id, const char* name, HousingRoomSizeFlag size) {
            out.WriteInt(id);
            out.WriteCompressedUTF16(name);
            out.WriteByte(static_cast<std::uint8_t>(size));
            out.WriteCompressedUTF8(std::string("model") + name);
        };
        add(7, "A", HousingRoomSizeFlag::S);
        add(7, "B", HousingRoomSizeFlag::M);
        add(9, "C", HousingRoomSizeFlag::L);
    })));
    ASSERT_EQ(table.records.size(), 2u);
    // Two rows share room 7, and the name of the later one wins.
    EXPECT_EQ(table.GetById(7)->viewName, "B");
    EXPECT_EQ(table.GetModelById(7, HousingRoomSizeFlag::M)->modelName, "modelB");
    EXPECT_EQ(table.GetModelById(7, HousingRoomSizeFlag::L), nullptr);
    EXPECT_EQ(table.GetModelById(8, HousingRoomSizeFlag::S), nullptr);

    table.records[1].modelDataList[0].sizeFlag = 7; // a model for all sizes
    // The size is a set of bits, so a model marked 7 also answers a request for M.
    EXPECT_EQ(table.GetModelById(9, HousingRoomSizeFlag::M)->modelName, "modelC");
}

TEST(MasterHousingRoomUnlockData, GroupsRowsByCategory) {
    const auto file = [](std::uint8_t category) {
        return BuildBytes([=](ByteArrayOutputStream& out) {
            for (const std::int32_t value : {0, 1, 2})
                out.WriteInt(value);
            for (const std::int32_t id : {1, 2}) {
                // Row 1 costs 10 and row 2 costs 20. Below, they name the targets 49 and 48, so
                // target IDs fall as row IDs rise.
                for (const std::int32_t value : {id, 10 * id, 2})
                    out.WriteInt(value);
                out.WriteByte(category);
                out.WriteInt(50 - id);
                out.WriteByte(0);
                out.WriteInt(id);
            }
        });
    };
    MasterHousingRoomUnlockData table;
    EXPECT_FALSE(table.IsReady());
    ASSERT_TRUE(table.LoadBinary(file(5)));
    const HousingRoomUnlockElem* music = table.GetByIdWithCategory(48, HousingUnlockCategory::BGM);
    ASSERT_TRUE(music);
    // Compares addresses: the entry points at the table's own record and not at a copy, so it
    // depends on that record staying in place.
    EXPECT_EQ(music->unlockData, table.GetById(2));
    EXPECT_EQ(music->unlockData->unlockCost, 20);
    // Target 48 comes from the second row but is first in its list, so the lists are ordered by
    // target ID and not by file order.
    EXPECT_EQ(music, table.recordLists[5].data());
    EXPECT_EQ(table.GetByIdWithCategory(48, HousingUnlockCategory::Floor), nullptr);
    EXPECT_EQ(table.GetByIdWithCategory(1, HousingUnlockCategory::RoomOpen), nullptr);

    // Category 11 has no list, so the load fails. The table still counts as ready from the load
    // before.
    EXPECT_FALSE(table.LoadBinary(file(11)));
    EXPECT_TRUE(table.IsReady());
    EXPECT_TRUE(table.recordLists[0].empty());
}

} // namespace
} // namespace game
