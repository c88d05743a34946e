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

// Something that quests and the like bring.
struct UIQuestRewardItemData {
    enum class RewardItemType : std::int32_t {
        None = 0,
        Separator = 1, // a heading above others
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
    std::int32_t stack = 0; // how much of it; 0 where there is only one
    const ItemData* itemData = nullptr;
    std::int32_t buildup = 0;       // of the item, as the next
    std::int32_t itemIconType = -1; // none below 0
    const RecipeData* recipeData = nullptr;
    const ItemData* recipeFinishedItemData = nullptr; // what it makes; may be null
    const SkillData* skillData = nullptr;
    const TrophyData* trophyData = nullptr;
    std::string name{};         // of a separator
    std::string dropRateText{}; // on a badge; none when it is empty
};

// The rows for all that a reward consists of, in the order in which players look for it.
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

// Something that is to be done or brought.
struct UIQuestProgressItemData {
    enum class MaterialType : std::int32_t {
        Item = 0,
        Kill = 1,
        Battle = 2,
        Any = 3, // said in words
    };

    MaterialType materialType{};
    std::int32_t needNum = 0, haveNum = 0;
    const ItemData* itemData = nullptr;
    std::int32_t itemIconType = -1; // none below 0
    const EnemyData* enemyData = nullptr;
    std::string name{}, costName{}; // the words
};

} // namespace game
