#pragma once

#include <atomic>
#include <deque>
#include <memory>
#include <mutex>
#include <semaphore>
#include <thread>
#include <vector>

namespace game {

class ParallelJob;

// One worker thread for each processor, taking jobs in the order they were added.
class ParallelJobThreadPool {
public:
    ~ParallelJobThreadPool() { Terminate(); }

    void Initialize();
    void AddJob(std::shared_ptr<ParallelJob> job);
    void Terminate(); // waits for the jobs that run, and drops the others

private:
    void Run();

    std::vector<std::thread> _threads;
    std::counting_semaphore<> _semaphore{0};
    std::atomic<bool> _exit = false;
    std::mutex _jobListLock;
    std::deque<std::shared_ptr<ParallelJob>> _jobList;
};

} // namespace game
