#include "core/asset/RequestAsyncList.h"

#include "core/asset/IRequestAsync.h"

namespace game {

void RequestAsyncList::Update() {
    // When a request finishes, the next one takes its slot within the same call.
    for (std::int32_t i = 0; i < std::ssize(_asyncList) && i < _parallelCount;) {
        // Keep the request alive, since it may change the list while it runs.
        const std::shared_ptr<IRequestAsync> request = _asyncList[i];
        if (request->Update())
            _asyncList.erase(_asyncList.begin() + i);
        else
            ++i;
    }
}

} // namespace game
