/*
 * Changes a process-wide limit and signal handler, and restores both in the destructor, so nested
 * objects must end in reverse order.
 */
#pragma once

#include <csignal>

#include <sys/resource.h>

// Simulates a full disk: files can't grow beyond the given size.
class FullDisk {
public:
    // Otherwise, a write beyond the limit would end the process instead of failing.
    explicit FullDisk(rlim_t largestFile) : _oldHandler(std::signal(SIGXFSZ, SIG_IGN)) {
        getrlimit(RLIMIT_FSIZE, &_before);
        const rlimit full{largestFile, _before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &_before);
        std::signal(SIGXFSZ, _oldHandler);
    }
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;

private:
    void (*_oldHandler)(int);
    rlimit _before;
};
