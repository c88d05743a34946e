/*
 * Loads a chain table built by hand in memory and checks that its flat rows come out as one record
 * per job, with the chain counts of each job in row order.
 */
#include "core/BuildBytes.h"
#include "data/master/skill/MasterChainData.h"

namespace game {
namespace {

TEST(MasterChainData, GroupsChainCountsOfOldFilesByJob) {
    MasterChainData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        // The last header value is the number of rows that follow, so it has to change together
        // with the job list below.
        for (const std::int32_t value : {0, 1, 4})
            out.WriteInt(value);
        std::int32_t count = 0;
        // Job 3 returns after job 5, so grouping merely adjacent rows would fail. As the count
        // runs on over all rows, job 3 gets 1, 2 and 4, and job 5 gets 3.
        for (const std::int16_t job : {3, 3, 5, 3}) {
            out.WriteInt(100);
            out.WriteInt(++count);
            out.WriteShort(job);
            for (int i = 0; i < 4; ++i)
                out.WriteByte(1);
            out.WriteInt(2000);
            out.WriteByte(1);
            out.WriteBool(true);
            out.WriteInt(3000);
            out.WriteBool(false);
            out.WriteByte(1);
            out.WriteInt(77);
            out.WriteCompressedUTF16("More");
        }
    })));
    ASSERT_EQ(table.records.size(), 2u);
    const std::vector<ChainCountData>& counts = table.GetById(3)->chainCounts;
    ASSERT_EQ(counts.size(), 3u);
    EXPECT_EQ(counts[2].chainCount, 4);
    EXPECT_EQ(counts[2].stopByTimeCoursePeriodMs, 3000);
    EXPECT_EQ(counts[2].explanation, "More");
    EXPECT_EQ(table.GetById(5)->chainCounts.at(0).chainCount, 3);
}

} // namespace
} // namespace game
