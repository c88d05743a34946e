/*
 * Saves a set of hideout tables into one file of chunks, one table to a chunk, and loads it back.
 * The second test then alters single bytes of that file to see which tables change. Because it
 * reuses one object for several loads, each check depends on what the load before it left behind,
 * and the order of the steps matters.
 */
#include "data/master/guild/MasterBondHideoutData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

MasterBondHideoutData MakeHideoutTables() {
    MasterBondHideoutData tables;
    tables.masterBondHideoutLevelData.records.resize(3);
    for (const std::int32_t id : {5, 6}) {
        BondHideoutSupportData& support = tables.masterBondHideoutSupportData.records.emplace_back();
        support.id = id;
        support.buffTime = 30;
        support.buffMaxTime = 90;
        support.levels.resize(3);
        // The levels are learned at 1, 5 and 10. The gaps allow lookups between two steps.
        for (std::size_t i = 0; i < 3; ++i)
            support.levels[i].learningLevel = std::array{1, 5, 10}[i];
    }
    BondHideoutMissionData& mission = tables.masterBondHideoutMissionData.records.emplace_back();
    mission.id = 8;
    mission.levels.resize(2);
    mission.levels[1].titleMsgId = 77;
    tables.masterBondHideoutPointExchangeData.records.resize(1);
    return tables;
}

TEST(MasterBondHideoutData, ReadsAllItsTables) {
    MasterBondHideoutData tables;
    ASSERT_TRUE(tables.LoadBinary(MakeHideoutTables().SaveBinary()));
    EXPECT_EQ(tables.masterBondHideoutLevelData.records.size(), 3u);
    EXPECT_EQ(tables.masterBondHideoutPointExchangeData.records.size(), 1u);
    EXPECT_EQ(tables.masterBondHideoutMissionData.GetById(8)->levels.at(1).titleMsgId, 77);
    const BondHideoutSupportData& support = *tables.masterBondHideoutSupportData.GetById(6);
    EXPECT_EQ(support.buffMaxTime, 90);
    EXPECT_EQ(support.GetByLevel(0), nullptr);
    // Level 7 gets the highest step already learned, the one for 5. Its number 2 is not set by the
    // helper: after loading, steps are numbered from 1 by position.
    EXPECT_EQ(support.GetByLevel(7)->buffLevel, 2);
    EXPECT_EQ(support.GetByLevel(10)->buffLevel, 3);
}

TEST(MasterBondHideoutData, SkipsUnknownChunks) {
    std::vector<std::uint8_t> file = MakeHideoutTables().SaveBinary();
    // Offsets of the first chunk's kind, and of the version of the table in it.
    constexpr std::size_t kKind = 9, kVersion = 14;
    MasterBondHideoutData tables;
    ASSERT_TRUE(tables.LoadBinary(file));
    // No table has kind 99, so the chunk is passed over and the chunks after it are still read.
    file[kKind] = 99;
    ASSERT_TRUE(tables.LoadBinary(file));
    EXPECT_EQ(tables.masterBondHideoutLevelData.records.size(), 3u); // a table without a chunk is unchanged
    EXPECT_EQ(tables.masterBondHideoutSupportData.records.size(), 2u);
    file[kKind] = 1;
    // A chunk of a known kind but with another table version does not fail the file. It does empty
    // its table, unlike a chunk of unknown kind.
    file[kVersion] = 2;
    ASSERT_TRUE(tables.LoadBinary(file));
    EXPECT_TRUE(tables.masterBondHideoutLevelData.records.empty());
    EXPECT_EQ(tables.masterBondHideoutSupportData.records.size(), 2u);
    // Losing one byte at the end fails the whole load, and the support table does not keep its
    // earlier records.
    file.pop_back();
    EXPECT_FALSE(tables.LoadBinary(file));
    EXPECT_TRUE(tables.masterBondHideoutSupportData.records.empty());
    MasterBondHideoutData first; // loads a file that lacks a table, then an invalid one
    file = MakeHideoutTables().SaveBinary();
    file[kKind] = 99;
    for (const bool whole : {true, false}) {
        EXPECT_EQ(first.LoadBinary(std::span(file).first(whole ? file.size() : 3)), whole);
        // A table counts as ready after a load even if it got no chunk, and a failed load after
        // that does not undo it.
        EXPECT_TRUE(first.masterBondHideoutLevelData.IsReady());
    }
}

} // namespace
} // namespace game
