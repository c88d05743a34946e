#include "server/ErrorLog.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <mutex>
#include <set>

namespace server {

void ReportError(std::string line) {
    static std::mutex mutex;
    static std::set<std::string> reported; // errors of the current minute
    static std::chrono::steady_clock::time_point end;
    constexpr std::size_t longest = 1000, most = 1000;
    line.resize(std::min(line.size(), longest));
    // The text may come from a client and contain control sequences for the terminal.
    std::ranges::replace_if(
        line, [](unsigned char character) { return character < ' ' || character == 0x7F; }, ' ');
    const std::lock_guard lock(mutex);
    const auto now = std::chrono::steady_clock::now();
    if (now >= end) {
        reported.clear();
        end = now + std::chrono::minutes(1);
    }
    if (reported.size() < most && reported.insert(line).second)
        std::fprintf(stderr, "%s\n", line.c_str());
}

} // namespace server
