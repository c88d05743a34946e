#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

class MasterInGameAdvertisingData;
struct InGameAdvertisingEvent;

// A banner about news or a campaign.
struct WebTopicInfo {
    enum class TransitionCategory {
        Gacha = 0,
        GoodsShop = 1,
        ChangeShop = 2,
        Url = 4,
        PresentBox = 5,
        StoreReview = 6
    };

    std::int32_t topicId = 0;
    std::int32_t bannerId = 0;
    TransitionCategory transitionCategory = TransitionCategory::Gacha;
    std::string transitionPage; // the page or URL that the banner opens
};

// The list of banners to show. `topicList` is nullopt until the list has been fetched, and empty if there is nothing
// left to show.
class WebTopicList {
public:
    void Init() { needsRequest = true; } // call this at each login
    void ClearCache();
    void SetRequested() { needsRequest = false; }
    bool NeedsRequest() const { return needsRequest; }
    bool NeedsShowTopic() const { return !topicList || !topicList->empty(); }
    bool IsShowableTopic(std::int32_t topicId) const; // true for all banners until the list has been fetched
    void RemoveTopic(std::int32_t topicId);

    std::optional<std::vector<WebTopicInfo>> topicList;
    bool needsRequest = false;
};

// Banners that welcome a player back after a long absence. The server sends the banner's ID to these players.
class ComebackTopicList : private WebTopicList {
public:
    void Init(); // call this at each login
    void ClearCache();
    void SetTargetInfo(bool target, std::int32_t topicId, std::int32_t days);
    std::int32_t GetElapsedDays() const { return elapsedDays; }
    using WebTopicList::RemoveTopic;
    using WebTopicList::SetRequested;
    bool NeedsRequest() const { return comebackTarget && needsRequest; }
    bool NeedsShowTopic() const { return comebackTarget && WebTopicList::NeedsShowTopic(); }
    bool IsShowableTopic(std::int32_t topicId) const; // if the list hasn't been fetched, only true for comebackTopicId

    using WebTopicList::topicList;
    bool comebackTarget = false;
    std::int32_t comebackTopicId = 0;
    std::int32_t elapsedDays = 0; // days of absence before this login
};

// The kind of page that an advertisement opens.
enum class AdvertisingResultType {
    NONE = 0,
    GACHA = 1,
    GEM = 2,
    CHANGE = 3,
    GOODS = 4,
    PRESENT = 5,
    NAVI_MENU = 6,
    SHOP_MENU = 7,
    COURSE_MENU = 8,
};

// Stores the IDs of the advertisements that the client shows in a popup. For each ID passed to ReserveTopic, the client
// first requests the advertisements from the game server. If the player closes all banners without following one, the
// client then opens the page passed to ReserveResult.
class InGameTopicList {
public:
    void OnRecvInGameAdvertisingEvent(const InGameAdvertisingEvent& packet);
    void AddTopic(std::int32_t topicId) { topicList.push_back(topicId); }
    void RemoveTopic(std::int32_t topicId);
    void ReserveTopic(std::int32_t topicId) { reservedTopicList.push_back(topicId); }
    void ReserveResult(AdvertisingResultType resultType) { reservedResultType = resultType; }
    void ClearReserve();
    void ClearCache();

    bool NeedsShowTopic() const { return !topicList.empty(); }
    AdvertisingResultType GetReservedResultType() const { return reservedResultType; }
    // Returns the banners. IDs that the table doesn't contain are removed from the list.
    std::vector<WebTopicInfo> GetTopicList(const MasterInGameAdvertisingData& table);
    // Returns the banners of the reserved advertisements, or nullopt if there are none.
    std::optional<std::vector<WebTopicInfo>> GetReservedTopicList(const MasterInGameAdvertisingData& table);

    std::vector<std::int32_t> topicList; // IDs of the advertisements
    std::vector<std::int32_t> reservedTopicList;
    AdvertisingResultType reservedResultType = AdvertisingResultType::NONE;
};

} // namespace game
