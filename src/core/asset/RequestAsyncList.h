#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class IRequestAsync;

// Runs requests in the order in which they were added, with a limit on concurrent ones.
class RequestAsyncList {
public:
    void Add(std::shared_ptr<IRequestAsync> request) { _asyncList.push_back(std::move(request)); }
    void SetParallelCount(std::int32_t count) { _parallelCount = count; }
    void Update(); // once per frame

private:
    std::vector<std::shared_ptr<IRequestAsync>> _asyncList;
    std::int32_t _parallelCount = 2;
};

} // namespace game
