#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

class MasterInGameAdvertisingData;
struct InGameAdvertisingEvent;

// One banner that is still to be shown.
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
    std::string transitionPage; // the page or link that the banner leads to
};

// News and campaigns. No list means that none was fetched yet, an empty one that nothing is left to show.
class WebTopicList {
public:
    void Init() { needsRequest = true; } // at a login
    void ClearCache();
    void SetRequested() { needsRequest = false; }
    bool NeedsRequest() const { return needsRequest; }
    bool NeedsShowTopic() const { return !topicList || !topicList->empty(); }
    bool IsShowableTopic(std::int32_t topicId) const; // any, until there is a list
    void RemoveTopic(std::int32_t topicId);

    std::optional<std::vector<WebTopicInfo>> topicList;
    bool needsRequest = false;
};

// What greets a player who returns after a long absence. The server says who that is, and which topic is meant.
class ComebackTopicList : private WebTopicList {
public:
    void Init(); // at a login
    void ClearCache();
    void SetTargetInfo(bool target, std::int32_t topicId, std::int32_t days);
    std::int32_t GetElapsedDays() const { return elapsedDays; }
    using WebTopicList::RemoveTopic;
    using WebTopicList::SetRequested;
    bool NeedsRequest() const { return comebackTarget && needsRequest; }
    bool NeedsShowTopic() const { return comebackTarget && WebTopicList::NeedsShowTopic(); }
    bool IsShowableTopic(std::int32_t topicId) const; // the one that is meant, until there is a list

    using WebTopicList::topicList;
    bool comebackTarget = false;
    std::int32_t comebackTopicId = 0;
    std::int32_t elapsedDays = 0; // since the player was last here
};

// The page that an advertisement leads to afterwards.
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

// Advertisements that the game server named. Some are reserved for a popup that leads to a page afterwards.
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
    // The banners, without those that the table doesn't know; these are dropped here too.
    std::vector<WebTopicInfo> GetTopicList(const MasterInGameAdvertisingData& table);
    // None when nothing is reserved.
    std::optional<std::vector<WebTopicInfo>> GetReservedTopicList(const MasterInGameAdvertisingData& table);

    std::vector<std::int32_t> topicList; // ids
    std::vector<std::int32_t> reservedTopicList;
    AdvertisingResultType reservedResultType = AdvertisingResultType::NONE;
};

} // namespace game
