#pragma once

#include "data/master/MasterTable.h"
#include "data/master/Period.h"
#include "data/player/save/TopicLists.h"

namespace game {

// The page that a shop banner opens.
enum class ShopBannerCategory {
    Gacha = 0,
    GoodsShop = 1,
    Change = 2,
    Gem = 3,
    Information = 4,
};

struct ShopBannerData : IdData, Period {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(bannerCategory);
        file.Int(viewId);
        file.Int(bannerId);
        Period::Serialize(file);
    }

    ShopBannerCategory bannerCategory{};
    std::int32_t viewId = 0;   // ID of the product that the page shows first
    std::int32_t bannerId = 0; // ID of the image
};

class MasterShopBannerData : public MasterTable<ShopBannerData> {
public:
    MasterShopBannerData();
};

using AdvertisingTransitionCategory = WebTopicInfo::TransitionCategory;

// An advertisement that the game server can refer to.
struct InGameAdvertisingData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(bannerId);
        file.Byte(transitionCategory);
        file.Utf8(transitionPage);
    }

    std::int32_t bannerId = 0;
    AdvertisingTransitionCategory transitionCategory{};
    std::string transitionPage;
};

class MasterInGameAdvertisingData : public MasterTable<InGameAdvertisingData> {
public:
    MasterInGameAdvertisingData();
};

} // namespace game
