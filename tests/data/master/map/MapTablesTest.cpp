/*
 * Checks that maps and the objects placed on them load the same way from different file layouts.
 * Old map rows carry their own settings, while newer files store settings once and let rows refer
 * to them by position, and both must produce equal data. Objects are tested in lists for one map
 * and in a combined table where the id names the map. The remaining tests save and reload action
 * flags, and convert old ambient sounds from a direction to a rotation.
 */
#include "core/BuildBytes.h"
#include "data/master/map/MasterMapActionEventData.h"
#include "data/master/map/MasterMapAmbientData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapNpcData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterMapData, ReadsOwnAndSharedSettings) {
    // Used for both layouts, so that the settings can be compared as a whole later.
    const auto writeSetting = [](ByteArrayOutputStream& out) {
        for (const char* text : {"town", "mini", "way"})
            out.WriteCompressedUTF8(text);
    };
    const auto writeExtent = [](ByteArrayOutputStream& out) {
        out.WriteVector3({1, 2, 3});
        out.WriteVector3({4, 5, 6});
        out.WriteShort(7);
        out.WriteShort(-8);
        out.WriteByte(24);
    };
    MasterMapData first;
    ASSERT_TRUE(first.LoadBinary(BuildBytes([&](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 1, 42, 10, 11, 12})
            out.WriteInt(value);
        out.WriteShort(-2);
        writeSetting(out);
        out.WriteInt(13);
        // Version 1 stores names as text, and the second one is the action event that
        // GetActionEventName returns unchanged.
        for (const char* text : {"g", "a", "n", "t", "d"})
            out.WriteCompressedUTF8(text);
        writeExtent(out);
        out.WriteShort(20);
        out.WriteShort(21);
    })));
    const MapData& town = *first.GetById(42);
    EXPECT_EQ(town.floor, -2);
    EXPECT_EQ(town.GetFullPath(), "models/map/town");
    EXPECT_EQ(town.GetActionEventName(), "a");
    EXPECT_EQ(town.dynamicsName, "d");
    EXPECT_EQ(town.mapSettingData.minimapPaddingY, -8);
    EXPECT_EQ(town.battleBGMId, 21);

    // Writes one shared setting followed by two rows that point to it by index. The first row uses
    // index 0, so only the second can be made invalid through the argument.
    const auto newest = [&](std::int16_t secondSetting) {
        return BuildBytes([&](ByteArrayOutputStream& out) {
            for (const std::int32_t value : {0, 5, 1})
                out.WriteInt(value);
            writeSetting(out);
            writeExtent(out);
            out.WriteInt(2);
            for (const std::int16_t setting : {std::int16_t{0}, secondSetting}) {
                // With setting 0 both rows get id 42, so the checks below reach the second row by
                // position and not by id.
                for (const std::int32_t value : {42 + setting, 10, 11, 12})
                    out.WriteInt(value);
                out.WriteShort(3);
                out.WriteShort(50);
                out.WriteInt(13);
                out.WriteShort(setting);
                for (const std::int32_t value : {31, 32, 33, 34, 35, 36})
                    out.WriteInt(value);
                out.WriteShort(20);
                out.WriteShort(21);
                out.WriteInt(14);
            }
        });
    };
    MasterMapData table;
    ASSERT_TRUE(table.LoadBinary(newest(0)));
    EXPECT_EQ(table.records[1].mapSettingData, town.mapSettingData);
    // No name is stored here, so it is built from the second of the six numbers, 32.
    EXPECT_EQ(table.records[1].GetActionEventName(), "map_32_action");
    EXPECT_EQ(table.records[1].intervalId, 14);
    // With one setting only index 0 exists. The values -1 and 1 lie just outside on either side
    // and must fail the load.
    for (const std::int16_t place : {-1, 1})
        EXPECT_FALSE(table.LoadBinary(newest(place))) << place;
}

TEST(MapObjects, AreTheSameInMapListsAndCombinedTable) {
    MasterMapNpcList list;
    for (const std::int32_t npcId : {7, 5, 7}) {
        MapNpcData& npc = list.records.emplace_back();
        npc.npcId = npcId;
        // The size is taken after the row was added, so the rows are numbered 1, 2 and 3, which
        // tells the two rows with npcId 7 apart.
        npc.nameId = static_cast<std::int32_t>(list.records.size());
        // This is above 32767, so a reader that took it for a signed 16-bit number would return
        // -5536.
        npc.scale = 60000;
    }
    MasterMapNpcList read;
    ASSERT_TRUE(read.LoadBinary(list.SaveBinary()));
    // In a list for one map the key is npcId, and the first of two equal keys is returned.
    EXPECT_EQ(read.GetById(7)->nameId, 1);
    EXPECT_EQ(read.GetById(5)->scale, 60000);
    EXPECT_EQ(read.GetById(0), nullptr);

    MasterMapNpcData all;
    all.records = read.records;
    // Integer division gives the ids 0, 0 and 1, which the combined table treats as map ids: two
    // rows on map 0 and one on map 1.
    for (std::int32_t i = 0; i < 3; ++i)
        all.records[static_cast<std::size_t>(i)].id = i / 2;
    ASSERT_TRUE(all.LoadBinary(all.SaveBinary()));
    EXPECT_EQ(all.GetListByMapId(0).size(), 2u);
    EXPECT_EQ(all.GetListByMapId(1)[0].nameId, 3);
    EXPECT_TRUE(all.GetListByMapId(2).empty());
}

TEST(MapObjects, ActionFlagsAreSavedAndLoaded) {
    MasterMapActionEventList list;
    MapActionEventData& action = list.records.emplace_back();
    action.actionMoveFlag = action.notifyExclusive = true;
    // The load replaces the records, so the reference above must not be used after this point.
    ASSERT_TRUE(list.LoadBinary(list.SaveBinary()));
    EXPECT_TRUE(list.records[0].actionMoveFlag);
    EXPECT_TRUE(list.records[0].notifyExclusive);
    // Flags that were not set must stay false, which would reveal bits that are swapped between
    // saving and loading.
    EXPECT_FALSE(list.records[0].actionGravityFlag);
    EXPECT_FALSE(list.records[0].warpToStart);
}

TEST(MapObjects, OldAmbientSoundsBecomeCones) {
    MasterMapAmbientList list;
    ASSERT_TRUE(list.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 2})
            out.WriteInt(value);
        // The first direction points along x with length 2, so the conversion must not depend on
        // unit length. The second is zero, has no angle, and must become a zero rotation.
        for (const engine::Vector3 direction : {engine::Vector3{2, 0, 0}, engine::Vector3{}}) {
            out.WriteInt(3);
            out.WriteVector3({1, 2, 3});
            out.WriteVector3(direction);
            out.WriteInt(9);
            for (const float value : {1.f, 2.f, 30.f, 60.f, 0.5f, 0.25f})
                out.WriteFloat(value);
            out.WriteByte(1);
        }
    })));
    const MapAmbientData& sound = list.records[0];
    EXPECT_NEAR(sound.rotation.y, 90, 1e-3);
    EXPECT_EQ(list.records[1].rotation, engine::Vector3());
    // The six numbers are regrouped: 1 and 30 form the minimum, 2 and 60 the maximum, and the last
    // one, 0.25, becomes the Doppler factor.
    EXPECT_EQ(sound.minExtent, (engine::Vector3{1, 30, 0}));
    EXPECT_EQ(sound.maxExtent, (engine::Vector3{2, 60, 0}));
    EXPECT_EQ(sound.dopplerFactor, 0.25f);
    EXPECT_EQ(sound.shapeType, AmbientEmitterShapeType::Cone);
    EXPECT_EQ(sound.dayNightCycleFlags & 31, 31);
}

} // namespace
} // namespace game
