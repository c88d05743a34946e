#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class MasterDatas;
struct EnemyData;
struct ItemData;
struct RecipeData;
struct SkillData;
struct TradeData;
struct TrophyData;

// A list row with one part of a reward.
struct UIQuestRewardItemData {
    enum class RewardItemType : std::int32_t {
        None = 0,
        Separator = 1, // a heading above other rows
        Item = 2,
        Gold = 3,
        Gem = 4,
        KariGold = 5,
        CasinoMedal = 6,
        Like = 7,
        Exp = 8,
        MarketExhibitQuota = 9,
        ComposeQuota = 10,
        BagQuota = 11,
        BondQuota = 12,
        WarehouseQuota = 13,
        Recipe = 14,
        Skill = 15,
        Trophy = 16,
        PaidPlatformPoint = 17,
        FreePlatformPoint = 18,
        BondHideoutPoint = 19,
        BondHideoutSoloPoint = 20,
        BondContribution = 21,
        BondHideoutExp = 22,
    };

    RewardItemType rewardItemType{};
    std::int32_t stack = 0; // quantity; 0 if the reward has none
    const ItemData* itemData = nullptr;
    std::int32_t buildup = 0;       // the item's enhancement level
    std::int32_t itemIconType = -1; // the item's icon; below 0 for none
    const RecipeData* recipeData = nullptr;
    const ItemData* recipeFinishedItemData = nullptr; // the recipe's product; null if none
    const SkillData* skillData = nullptr;
    const TrophyData* trophyData = nullptr;
    std::string name{};         // the heading's text
    std::string dropRateText{}; // shown on a badge; empty for none
};

// Creates the rows for all parts of a reward, in order of relevance to the player.
struct UIQuestRewardDataList {
    using Rows = std::vector<UIQuestRewardItemData>;

    static void AddData(Rows& rows, const TradeData& reward, const std::string& dropRateText,
                        const MasterDatas& masterDatas);
    void SetData(Rows rows) { dataList = std::move(rows); }
    void SetData(const TradeData& reward, const MasterDatas& masterDatas) {
        dataList.clear();
        AddData(dataList, reward, {}, masterDatas);
    }

    Rows dataList;
};

// A list row with an objective, or with an item to hand over.
struct UIQuestProgressItemData {
    enum class MaterialType : std::int32_t {
        Item = 0,
        Kill = 1,
        Battle = 2,
        Any = 3, // described by the members name and costName
    };

    MaterialType materialType{};
    std::int32_t needNum = 0, haveNum = 0;
    const ItemData* itemData = nullptr;
    std::int32_t itemIconType = -1; // below 0 for none
    const EnemyData* enemyData = nullptr;
    std::string name{}, costName{}; // only set for MaterialType::Any
};

} // namespace game
