/*
 * Checks that old job files load with sensible defaults, and that level limits and job families
 * are looked up correctly when rows are missing. The first test goes through the binary loader,
 * while the others fill the records directly.
 */
#include "core/BuildBytes.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobStatusData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterJobData, ReadsOldJobs) {
    for (const std::int32_t version : {1, 2}) {
        MasterJobData table;
        ASSERT_TRUE(table.LoadBinary(BuildBytes([=](ByteArrayOutputStream& out) {
            for (const std::int32_t value : {0, version, 1, 42})
                out.WriteInt(value);
            out.WriteCompressedUTF16("Knight");
            // Version 1 has a single byte where version 2 has the explanation, and it ends with an
            // extra string that must be consumed as well.
            version == 1 ? out.WriteByte(9) : out.WriteCompressedUTF16("Protects");
            out.WriteInt(30);
            out.WriteByte(3);
            if (version == 1)
                out.WriteCompressedUTF8("knight");
        })));
        const JobData& job = *table.GetById(42);
        EXPECT_EQ(job.jobExplanation, version == 1 ? "" : "Protects");
        EXPECT_EQ(job.jobQuestExplanation, job.jobExplanation);
        EXPECT_EQ(job.levelFreeRevive, 30);
        EXPECT_EQ(job.rank, 3);
        EXPECT_EQ(job.weaponLimit, 0);
    }
}

TEST(JobData, MaximumLevelComesFromStatusTable) {
    MasterJobStatusData statuses;
    statuses.records.resize(2);
    statuses.records[0].id = 1;
    statuses.records[1].id = 2;
    // Job 2 ends at level 60. Job 1 has a row without levels and job 0 has no row, and both must
    // fall back to 1.
    statuses.records[1].levels = {{1, 10, {}}, {60, 0, {}}};
    JobData job;
    for (const std::int32_t id : {0, 1, 2}) {
        job.id = id;
        EXPECT_EQ(job.GetLevelMax(statuses), id == 2 ? 60 : 1) << id;
    }
}

TEST(MasterJobFamilyRelationData, ReturnsTheFirstFamilyOfAJob) {
    MasterJobFamilyRelationData table;
    for (const std::int32_t family : {3, 5}) {
        JobFamilyRelationData& row = table.records.emplace_back();
        row.id = family;
        row.jobId = 10;
    }
    EXPECT_EQ(table.GetJobFamilyId(10), 3);
    EXPECT_EQ(table.GetJobFamilyId(11), 0);
    // Family 0 sets no restriction, so even a job without a row passes.
    EXPECT_TRUE(table.CheckUsableJob(0, 11));
    // Job 10 belongs to families 3 and 5. The check must look for the exact pair, because
    // GetJobFamilyId would return only 3.
    EXPECT_TRUE(table.CheckUsableJob(5, 10));
    EXPECT_FALSE(table.CheckUsableJob(5, 11));
}

} // namespace
} // namespace game
