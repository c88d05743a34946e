#include "core/http/UrlConnectionManager.h"

#include "core/http/UrlConnection.h"

#include <algorithm>

namespace game {

std::vector<UrlConnection*> UrlConnectionManager::_requestList;
std::int32_t UrlConnectionManager::_parallelCount = 2;

void UrlConnectionManager::Update() {
    for (std::int32_t i = 0, places = _parallelCount; i < GetRequestCount() && places > 0;) {
        UrlConnection* connection = _requestList[i];
        const bool finished = connection->Update();
        // The callback may have cancelled this request or others. The next one in the queue starts in the same frame.
        if (i >= GetRequestCount() || _requestList[i] != connection)
            continue;
        if (finished) {
            _requestList.erase(_requestList.begin() + i);
            continue;
        }
        ++i;
        if (!connection->IsStalled())
            --places;
    }
}

void UrlConnectionManager::Cancel(const UrlConnection& connection) { std::erase(_requestList, &connection); }

} // namespace game
