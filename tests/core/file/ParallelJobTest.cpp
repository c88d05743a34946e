/*
 * Checks that the thread pool runs, drops and restarts jobs as expected, and that the semaphore's
 * count follows its posts and waits.
 */
#include "core/file/NoLockSemaphore.h"
#include "core/file/ParallelJob.h"
#include "core/file/ParallelJobThreadPool.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(ParallelJobThreadPool, RunsEveryJobOnceAndCanStartAgain) {
    ParallelJobThreadPool pool;
    for (int round = 0; round < 3; ++round) {
        pool.Initialize();
        std::atomic<int> runs = 0;
        std::vector<std::shared_ptr<ParallelJob>> jobs(1000);
        for (auto& job : jobs) {
            job = std::make_shared<ParallelJob>([&] { ++runs; });
            pool.AddJob(job);
        }
        // Terminate drops waiting jobs, so each one has to be done before the count is compared.
        for (const auto& job : jobs) {
            while (!job->IsDone())
                std::this_thread::yield();
        }
        EXPECT_EQ(runs, 1000);
        pool.Terminate();
    }
}

TEST(ParallelJobThreadPool, TerminateFinishesRunningJobsAndDropsTheRest) {
    ParallelJobThreadPool pool;
    pool.Initialize();
    std::atomic<int> started = 0, finished = 0;
    // The jobs sleep for 5 seconds in total, so many are still waiting when Terminate is called.
    for (int i = 0; i < 1000; ++i) {
        pool.AddJob(std::make_shared<ParallelJob>([&] {
            ++started;
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            ++finished;
        }));
    }
    while (started == 0)
        std::this_thread::yield();
    pool.Terminate();
    // Equal counts show that Terminate waited for running jobs, which also use these local
    // counters by reference.
    EXPECT_EQ(started, finished);
    EXPECT_LT(finished, 1000);
}

TEST(NoLockSemaphore, CountsPostsAndWaits) {
    NoLockSemaphore semaphore(1);
    EXPECT_TRUE(semaphore.TryWait());
    // At zero, TryWait returns false and leaves the count alone.
    EXPECT_FALSE(semaphore.TryWait());
    semaphore.Post();
    EXPECT_TRUE(semaphore.TryWait());
    EXPECT_EQ(semaphore.GetValue(), 0);
}

} // namespace
} // namespace game
