/*
 * Keeps the lists of banner topics for three sources: plain web topics, comeback topics and
 * in-game advertisements. The web lists hold complete rows and tell "not fetched" (nullopt) from
 * "fetched but empty", while the in-game list holds bare IDs that are turned into rows through the
 * master table when they are read. The comeback list builds on the web list and adds a target flag
 * that must be set before it asks for a request.
 */
#include "data/player/save/TopicLists.h"

#include "data/master/shop/MasterShopBannerData.h"
#include "net/message/activity/CollectionMessages.h"

#include <algorithm>

namespace game {
namespace {

// Returns the banners with these IDs, and removes IDs that the table doesn't contain.
std::vector<WebTopicInfo> FindTopics(std::vector<std::int32_t>& ids, const MasterInGameAdvertisingData& table) {
    // Erases from the caller's own list first, so the loop below can dereference each GetById
    // result without a null check.
    std::erase_if(ids, [&](std::int32_t id) { return !table.GetById(id); });
    std::vector<WebTopicInfo> topics;
    for (const std::int32_t id : ids) {
        const InGameAdvertisingData& row = *table.GetById(id);
        const auto category = static_cast<std::int32_t>(row.transitionCategory);
        // A category outside 1 to 6 falls back to Gacha, so 9 becomes Gacha while 5 is kept.
        const bool isKnown = category >= 1 && category <= 6;
        topics.push_back({row.id, row.bannerId, isKnown ? row.transitionCategory : AdvertisingTransitionCategory::Gacha,
                          row.transitionPage});
    }
    return topics;
}

} // namespace

void WebTopicList::ClearCache() {
    needsRequest = true;
    topicList.reset();
}

bool WebTopicList::IsShowableTopic(std::int32_t topicId) const {
    return !topicList || std::ranges::find(*topicList, topicId, &WebTopicInfo::topicId) != topicList->end();
}

void WebTopicList::RemoveTopic(std::int32_t topicId) {
    if (!topicList)
        return;
    const auto topic = std::ranges::find(*topicList, topicId, &WebTopicInfo::topicId);
    if (topic != topicList->end())
        topicList->erase(topic);
}

void ComebackTopicList::Init() {
    WebTopicList::Init();
    // Login resets the target, so NeedsRequest() stays false until SetTargetInfo() passes true.
    // Calling Init() after SetTargetInfo() would discard that target.
    SetTargetInfo(false, 0, 0);
}

void ComebackTopicList::ClearCache() {
    WebTopicList::ClearCache();
    SetTargetInfo(false, 0, 0);
}

void ComebackTopicList::SetTargetInfo(bool target, std::int32_t topicId, std::int32_t days) {
    comebackTarget = target;
    comebackTopicId = topicId;
    elapsedDays = days;
}

bool ComebackTopicList::IsShowableTopic(std::int32_t topicId) const {
    return topicList ? WebTopicList::IsShowableTopic(topicId) : topicId == comebackTopicId;
}

void InGameTopicList::OnRecvInGameAdvertisingEvent(const InGameAdvertisingEvent& packet) {
    topicList.insert(topicList.end(), packet.MstAdvertisingIds.begin(), packet.MstAdvertisingIds.end());
}

void InGameTopicList::RemoveTopic(std::int32_t topicId) {
    // Only the first match is removed. IDs are appended without a duplicate check, so removing 5
    // from {5, 7, 5} leaves {7, 5}.
    const auto topic = std::ranges::find(topicList, topicId);
    if (topic != topicList.end())
        topicList.erase(topic);
}

std::vector<WebTopicInfo> InGameTopicList::GetTopicList(const MasterInGameAdvertisingData& table) {
    return FindTopics(topicList, table);
}

std::optional<std::vector<WebTopicInfo>> InGameTopicList::GetReservedTopicList(
    const MasterInGameAdvertisingData& table) {
    if (reservedTopicList.empty())
        return std::nullopt;
    // If the table knows none of the reserved IDs, this call returns an empty list and the next
    // one nullopt, because the lookup has emptied reservedTopicList.
    return FindTopics(reservedTopicList, table);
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
