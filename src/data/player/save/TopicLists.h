#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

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
    void ClearCache();

    std::optional<std::vector<WebTopicInfo>> topicList;
    bool needsRequest = false;
};

// What greets a player who returns after a long absence.
class ComebackTopicList {
public:
    void ClearCache();

    std::optional<std::vector<WebTopicInfo>> topicList;
    bool needsRequest = false;
    bool comebackTarget = false;
    std::int32_t comebackTopicId = 0;
    std::int32_t elapsedDays = 0;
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
};

// Advertisements that the game server named.
class InGameTopicList {
public:
    void ClearReserve();
    void ClearCache();

    std::vector<std::int32_t> topicList;
    std::vector<std::int32_t> reservedTopicList;
    AdvertisingResultType reservedResultType = AdvertisingResultType::NONE;
};

} // namespace game
