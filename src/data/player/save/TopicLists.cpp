#include "data/player/save/TopicLists.h"

namespace game {

void WebTopicList::ClearCache() {
    needsRequest = true;
    topicList.reset();
}

void ComebackTopicList::ClearCache() {
    needsRequest = true;
    comebackTarget = false;
    comebackTopicId = 0;
    elapsedDays = 0;
    topicList.reset();
}

void InGameTopicList::ClearReserve() {
    reservedTopicList.clear();
    reservedResultType = AdvertisingResultType::NONE;
}

void InGameTopicList::ClearCache() {
    topicList.clear();
    ClearReserve();
}

} // namespace game
