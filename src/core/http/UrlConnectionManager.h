#pragma once

#include <cstdint>
#include <vector>

namespace game {

class UrlConnection;

// Queue of the started connections. Runs two at a time, in the order in which they were started. A stalled one gives
// its slot to the next.
class UrlConnectionManager {
public:
    static void Initialize() {}
    static void Terminate() {}
    static void Update(); // once per frame

    static void Request(UrlConnection& connection) { _requestList.push_back(&connection); }
    static void Cancel(const UrlConnection& connection);
    static std::int32_t GetRequestCount() { return static_cast<std::int32_t>(_requestList.size()); }
    static void SetParallelCount(std::int32_t count) { _parallelCount = count; }
    static std::int32_t GetParallelCount() { return _parallelCount; }

private:
    static std::vector<UrlConnection*> _requestList;
    static std::int32_t _parallelCount;
};

} // namespace game
