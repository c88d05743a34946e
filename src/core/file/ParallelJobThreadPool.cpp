/*
 * Passes jobs from a locked queue to worker threads. AddJob queues a job and then releases the
 * semaphore once, and a worker acquires it before looking into the queue. Terminate joins the
 * workers, after which Initialize can start new ones.
 */
#include "core/file/ParallelJobThreadPool.h"

#include "core/file/ParallelJob.h"

#include <algorithm>

namespace game {

void ParallelJobThreadPool::Initialize() {
    _exit = false;
    // hardware_concurrency() may return 0 if the number is unknown.
    for (unsigned i = std::max(1u, std::thread::hardware_concurrency()); i > 0; --i)
        _threads.emplace_back([this] { Run(); });
}

void ParallelJobThreadPool::AddJob(std::shared_ptr<ParallelJob> job) {
    {
        const std::scoped_lock lock(_jobListLock);
        _jobList.push_back(std::move(job));
    }
    _semaphore.release();
}

void ParallelJobThreadPool::Terminate() {
    _exit = true;
    {
        const std::scoped_lock lock(_jobListLock);
        _jobList.clear();
    }
    // Workers may be blocked in acquire(), where they don't see the exit flag, so wake each of
    // them.
    _semaphore.release(std::ssize(_threads));
    for (std::thread& thread : _threads)
        thread.join();
    _threads.clear();
    while (_semaphore.try_acquire()) {
    } // drop unused wake-ups, so that they don't reach the next workers
}

void ParallelJobThreadPool::Run() {
    while (!_exit) {
        _semaphore.acquire();
        std::shared_ptr<ParallelJob> job;
        {
            const std::scoped_lock lock(_jobListLock);
            // Terminate has cleared the queue; go back to check the exit flag.
            if (_jobList.empty())
                continue;
            job = std::move(_jobList.front());
            _jobList.pop_front();
        }
        job->Run();
    }
}

} // namespace game
